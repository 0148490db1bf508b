// Writes every picture that the modules of a folder describe, one line of JSON each, for the packer to draw.
import fs from 'node:fs';
import path from 'node:path';
import { pathToFileURL } from 'node:url';

const folder = path.resolve(process.argv[2]);
const owners = new Map();
let faults = 0;

function complain(text) {
  console.error(text);
  faults++;
}

function problemOf({ path: name, width, height, borders: [left, bottom, right, top], svg }) {
  if (!/^Assets\/[^\t\n]+$/.test(name ?? '')) return `"${name}" is no content path`;
  if (owners.has(name)) return `${name} is already in ${owners.get(name)}`;
  if (!(Number.isInteger(width) && Number.isInteger(height) && width > 0 && height > 0)) return `${name} has the size ${width} x ${height}`;
  if (left + right >= width || bottom + top >= height) return `${name} has borders that leave nothing to stretch`;
  return /NaN|undefined|Infinity/.test(svg) ? `${name} has a hole in its drawing: ${svg.match(/.{0,40}(?:NaN|undefined|Infinity).{0,20}/)}` : '';
}

for (const file of fs.readdirSync(folder).filter(name => name.endsWith('.mjs')).sort()) {
  try {
    const { group, pictures } = await import(pathToFileURL(path.join(folder, file)));
    if (!/^[a-z][a-z0-9-]*$/.test(group ?? '')) throw new Error(`its group is "${group}"`);
    const lines = [];
    for (const picture of pictures) {
      const problem = problemOf(picture);
      if (problem) complain(`${file}: ${problem}`);
      owners.set(picture.path, file);
      lines.push(JSON.stringify({ group, ...picture }));
    }
    process.stdout.write(lines.join('\n') + '\n');
  } catch (error) {
    const place = error.stack?.match(new RegExp(`${file}:\\d+`))?.[0] ?? file;
    complain(`${place}: ${error.message}`);
  }
}
process.exitCode = faults ? 1 : 0;
