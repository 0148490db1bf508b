import { readFileSync } from 'node:fs';

const texts = readFileSync(new URL('../texts/en.tsv', import.meta.url), 'utf8');
const numbers = [...texts.matchAll(/^TipsTable\.Name\.(\d+)\t/gm)].map(([, number]) => Number(number));

// A tip is nothing but its text: each that stands among the English texts is there.
export default { TipsTable: () => numbers.sort((a, b) => a - b).map(Id => ({ Id })) };
