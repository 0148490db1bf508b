import { existsSync, readFileSync } from 'node:fs';

const isNumber = cell => cell !== '' && String(Number(cell)) === cell;

function read(name) {
  const file = new URL(`${name}.tsv`, import.meta.url);
  if (!existsSync(file)) return [];
  const lines = readFileSync(file, 'utf8').split('\n').filter(line => line.trim() && !line.startsWith('#'));
  const [columns = [], ...rows] = lines.map(line => line.split('\t'));
  return rows.map(cells => {
    if (cells.length > columns.length) throw new Error(`${name}.tsv: more cells than columns in "${cells.join(' ')}"`);
    return Object.fromEntries(cells.map((cell, place) => [columns[place], isNumber(cell) ? Number(cell) : cell]));
  });
}

const known = new Map();

/** The rows of a .tsv beside this file, as { column: value }; none when there is no such file. */
export function authored(name) {
  if (!known.has(name)) known.set(name, read(name));
  return known.get(name);
}

const texts = new Map(readFileSync(new URL('texts/en.tsv', import.meta.url), 'utf8').split('\n').map(line => line.split('\t')));

/** An English text by its name. */
export const english = name => texts.get(name);
