// All common complaints and elites, as assets/Juese/families.xml lists them.
import { readFileSync } from 'node:fs';
import { picture } from './draw/base.mjs';
import { bosses } from './draw/bosses.mjs';
import { figure } from './draw/figures.mjs';
import { body, feet, inkRing, placards } from './draw/monsters.mjs';

const attributesOf = element => Object.fromEntries([...element.matchAll(/(\w+)="([^"]*)"/g)].map(([, name, value]) => [name, value]));

function lookOfRow(row, { moves }) {
  const { who, eyes, down = 0, ...look } = attributesOf(row);
  return [who, { ...look, eyes: eyes?.split(' ').map(Number), down: Number(down), flies: moves === 'crowd/flutter' }];
}

const families = readFileSync(new URL('../Juese/families.xml', import.meta.url), 'utf8').split('<Family ')
  .map(family => ({ rows: family.match(/<Row .*looks=.*?>/g) ?? [], pattern: attributesOf(family.match(/<Object .*/)?.[0] ?? '') }));
const ofRank = wanted => Object.fromEntries(families.filter(({ pattern }) => pattern.rank === wanted)
  .flatMap(({ rows, pattern }) => rows.map(row => lookOfRow(row, pattern))));

const crowd = ofRank('crowd'), elites = ofRank('elite');

export const lookOf = name => crowd[name] ?? elites[name] ?? bosses[name];

const ranks = [['crowd', 90, crowd], ['elite', 108, elites]];

export const group = 'crowd';
export const pictures = [
  ranks.map(([rank, height, monsters]) => [
    Object.entries(feet).map(([part, drawing]) => figure(`monsters/${rank}/${part}`, height, drawing)),
    Object.entries(monsters).map(([name, look]) => figure(`monsters/${name}`, height, body(look))),
  ]),
  placards.map((drawing, i) => figure(`monsters/placard-${i + 1}`, 90, drawing)),
  picture('Assets/figures/monsters/ring.png', 128, 64, inkRing()),
].flat(3);
