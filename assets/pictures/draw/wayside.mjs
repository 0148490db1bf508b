// What lies along the lanes of a battlefield. A lane is one piece, laid again and again.
import { box, line, mix, oval, place, randomNumbers } from './base.mjs';
import { blob } from './ground.mjs';
import { d, some } from './underfoot.mjs';

// A lane is drawn from left to right and turned the way it goes. Its ends are round, so it bends smoothly, and each piece leaves but a
// step of the one before to be seen. All edges lie below all surfaces: where ways meet, they are one.
const step = 60, half = step / 2, wide = 51;
const way = (width, tint) => line(`M${-half} 0H${half}`, 2 * width, tint);

// Earth that many wheels have worn; on floors and on water stones and mats to step on.
const shaded = tint => mix(tint, '#8A5A28', 0.3), grassy = ({ dark, mark }) => mix(dark, mark, 0.6);
const worn = tint => [way(wide, tint), [[-70, -21, 30], [-64, 21, 24]].map(([x, y, length]) => line(`M${x} ${y}h${length}`, 6, mix(tint, '#8A5A28', 0.13))),
  [[-58, 3, 4], [-24, -37, 5], [-44, 36, 3.4]].map(([x, y, size]) => oval(x, y, size, size * 0.7, mix(tint, '#8A5A28', 0.2)))];
const tufts = [[-half, 9], [-11, 13], [10, 8], [half, 11]];  // where, and how wide
const verges = (tint, look) => [box(0, 0, step + 4, 2 * wide + 22, 0, grassy(look)), [-1, 1].map(side => tufts.map(([x, size]) => oval(x * side, side * (wide + 11), size, size * 0.5, grassy(look)))),
  way(wide + 6, shaded(tint))];

const pebble = grow => d(blob(25 * grow, 27 * grow, randomNumbers(4), 8, 0.16), '#000');
const dyed = (drawn, tint) => drawn.replace('#000', tint);
const laid = tint => [place(0, -1, dyed(pebble(1), mix(tint, '#33284E', 0.16))), dyed(pebble(0.88), mix(tint, '#FFFBE6', 0.2))];
const sunk = (tint, { dark, shade }) => dyed(pebble(1.12), mix(dark, shade, 0.3));

/** A piece of the way through that ground, and what lies below it. */
export const laneOn = (look, tint, isLaid) => (isLaid ? laid : worn)(tint);
export const laneEdge = (look, tint, isLaid) => (isLaid ? sunk : verges)(tint, look);

/** Where people stand about: trodden earth. */
const trodden = (grow, tint) => d(blob(230 * grow, 76 * grow, randomNumbers(6), 14, 0.2), tint);
export const yardOn = tint => trodden(0.93, tint);
export const yardEdge = (look, tint) => [trodden(1, grassy(look)), trodden(0.965, shaded(tint))];

/** What gathers at the edges of things: the marks of that ground, close together. */
export function verge(look) {
  const random = randomNumbers(21), lying = look.marks.filter(([, , reach]) => reach <= 54), clear = { ...look, mark: mix(look.mark, look.shade, 0.15) };
  return [d(blob(104, 36, randomNumbers(3), 12), look.dark, 'opacity=".7"'), lying.length > 0 && some(8, i => {
    const turn = random() * 2 * Math.PI, away = Math.sqrt(random());
    return place(Math.cos(turn) * away * 80, Math.sin(turn) * away * 28, lying[i % lying.length][0](random, clear));
  })];
}
