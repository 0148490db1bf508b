// Writes all rows of all tables, a table a line: ["ItemTable",[{"Id":1,...},...]]. `pack` runs this.
import { readdirSync } from 'node:fs';
import { authored } from './authored.mjs';
import './checkFaces.mjs';
import { checkSources } from './checkSources.mjs';

const here = new URL('.', import.meta.url);
const isTable = name => /^[A-Z]/.test(name);  // the others are for the curves only

const curves = await Promise.all(readdirSync(new URL('curves/', here)).sort()
  .map(async file => (await import(new URL(`curves/${file}`, here))).default));
const tables = new Map(readdirSync(here).filter(file => isTable(file) && file.endsWith('.tsv'))
  .map(file => file.slice(0, -'.tsv'.length)).map(name => [name, authored(name)]));
for (const [name, rows] of curves.flatMap(Object.entries)) tables.set(name, rows(authored(name)));
checkSources(tables);

// What a formula could not reckon is written, too, so that it is noticed.
const lines = [...tables].map(table => JSON.stringify(table, (_, value) => value ?? null));
process.stdout.write(lines.join('\n'));
