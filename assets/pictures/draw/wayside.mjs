// What lies along the lanes of a battlefield. A lane is one piece, laid again and again.
import { box, mix, oval, place, randomNumbers } from './base.mjs';
import { blob } from './ground.mjs';
import { d, some } from './underfoot.mjs';

// A lane is drawn from left to right and turned the way it goes. Each piece covers all of the one before but so much:
const seen = 80, half = 75, edge = 58;
const strip = (height, tint) => box(0, 0, 3 * half, 2 * height, 0, tint);
const tufts = [[16, 17], [38, 10], [62, 13]];  // along the edge: where, and how wide

// Earth that many wheels have worn, with grass hanging over its edge; on floors and on water stones and mats to step on.
function worn(tint, { dark, mark, ground }) {
  const lip = mix(dark, mark, 0.6), shade = mix(tint, '#8A5A28', 0.3);
  return [strip(edge + 5, lip), strip(edge, shade), strip(edge - 7, tint), [-25, 25].map(y => box(0, y, 3 * half, 15, 0, mix(tint, '#8A5A28', 0.07))),
    [[12, -44, 5], [40, 3, 4], [62, 42, 6]].map(([x, y, size]) => oval(x - half, y, size, size * 0.7, shade)),
    [[3, lip], [8, ground]].map(([out, fill]) => [-1, 1].map(side => tufts.map(([x, size]) => oval(x - half + side * 4, side * (edge + out), size, size * 0.6, fill))))];
}
const laid = (tint, { dark, shade }) => [d(blob(37, 31, randomNumbers(4), 8, 0.16), mix(dark, shade, 0.5), 'opacity=".5"'), place(0, -1, d(blob(33, 27, randomNumbers(4), 8, 0.16), mix(tint, '#33284E', 0.16))), d(blob(29, 23, randomNumbers(4), 8, 0.16), mix(tint, '#FFFBE6', 0.2))];

/** A piece of the way through that ground. */
export const laneOn = (look, tint, isLaid) => (isLaid ? laid : worn)(tint, look);

/** Where people stand about: trodden earth. */
export const yardOn = ({ dark, mark }, tint) => [[1, mix(dark, mark, 0.5)], [0.965, mix(tint, '#8A5A28', 0.3)], [0.93, tint]].map(([grow, fill]) => d(blob(230 * grow, 76 * grow, randomNumbers(6), 14, 0.2), fill));

/** What gathers at the edges of things: the marks of that ground, close together. */
export function verge(look) {
  const random = randomNumbers(21), lying = look.marks.filter(([, , reach]) => reach <= 54), clear = { ...look, mark: mix(look.mark, look.shade, 0.15) };
  return [d(blob(104, 36, randomNumbers(3), 12), look.dark, 'opacity=".7"'), lying.length > 0 && some(8, i => {
    const turn = random() * 2 * Math.PI, away = Math.sqrt(random());
    return place(Math.cos(turn) * away * 80, Math.sin(turn) * away * 28, lying[i % lying.length][0](random, clear));
  })];
}
