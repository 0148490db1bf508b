// A look at the field for each card of a battle: what a skill does, seen from above. On the others lies the icon of what they are about.
import { colour, define, glow, oval, picture, place } from './draw/base.mjs';
import { answer, skills } from './draw/attacks.mjs';
import { field } from './draw/ground.mjs';
import { whole } from './draw/monsters.mjs';
import { lookOf } from './monsters.mjs';

const [width, height] = [216, 186];
const window = define('peek', id => `<clipPath id="${id}"><rect x="${-width / 2}" y="${-height / 2}" width="${width}" height="${height}"/></clipPath>`);
export const inWindow = (name, things) => picture(`Assets/peeks/${name}.png`, width, height, [`<g clip-path="url(#${window})">`, things, '</g>'], { margin: 0 });
const peek = (name, things) => inWindow(name, [field(0, width, height, 3), things]);
const light = (x, y, size) => oval(x, y, size, size, glow('#FFE27A'));
const monsters = [[34, -8, 'fibber'], [82, 26, 'mutterCap'], [44, 78, 'fibber']];

// What it throws flies at them, larger than life.
const shown = ({ kind, trail }) => [monsters.map(([x, y, name]) => place(x, y, whole(lookOf(name)), { scale: 0.42 })), place(16, 4, trail(), { scale: 1.05 }),
  light(16, 4, 58), place(16, 4, answer({ kind }, 0), { scale: 1.1 })];

export const group = 'peeks';
export const pictures = [
  skills.filter(({ kind }) => answer({ kind }, 0)).map(skill => peek(`skill-${skill.kind}`, shown(skill))),
  peek('habit', light(46, 0, 76)),
  peek('tower', [oval(0, 44, 84, 34, colour.ink, 'opacity=".16"'), oval(0, 38, 84, 34, '#E2D2A8'), light(0, -10, 92)]),
].flat();
