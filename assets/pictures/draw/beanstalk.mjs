// What the pets learn grows on a beanstalk: a tile for each lesson, six of which make one sway of it.
import { box, fade, line, oval, place } from './base.mjs';
import { d } from './shapes.mjs';

export const tiles = 6, tileHeight = 126;
const sway = y => Math.round(Math.sin(y / (tiles * tileHeight) * 2 * Math.PI) * 58);
const stems = [[34, '#2C6A14'], [24, '#6CC42E'], [7, '#B4EE7A', 'opacity=".8" transform="translate(-5 0)"']];

/** A piece of the stalk, counted from the ground; its middle lies on 0|0. */
export function stalk(tile, over = 8) {
  const points = Array.from({ length: 13 }, (_, i) => (i / 12 - 0.5) * (tileHeight + 2 * over));
  const way = `M${points.map(y => `${sway((tile + 0.5) * tileHeight - y)} ${y}`).join('L')}`;
  return stems.map(([width, tint, more]) => line(way, width, tint, more));
}
/** Where it is in the middle of its tile. */
export const stalkAt = tile => sway((tile + 0.5) * tileHeight);

/** Hangs on 0|0, to the right. */
export const leaf = tint => [d('M0 0Q30 -46 92 -34Q74 18 0 0z', tint, 'stroke="#2C6A14" stroke-width="5" stroke-linejoin="round"'),
  '<path d="M8 -4Q44 -18 74 -26" fill="none" stroke="#2C6A14" stroke-width="4" opacity=".5"/>'];

export const root = () => [oval(0, 6, 96, 24, '#8A5A3A'), oval(0, 0, 84, 18, '#A8744A')];

const cloud = (x, y, scale) => place(x, y, [[-70, 10, 40], [-26, -10, 52], [30, -16, 56], [78, 8, 40]].map(([dx, dy, size]) =>
  oval(dx, dy, size, size * 0.7, '#FFFFFF', 'opacity=".55"')), { scale });

export const sky = (width, height) => [
  box(0, 0, width + 60, height + 60, 0, fade('#5FB4EC', '#C9EEF6')),
  [[-220, -470, 1], [250, -300, 0.8], [-260, -60, 0.7], [270, 150, 0.6], [-230, 296, 0.7], [160, -640, 0.9]].map(one => cloud(...one)),
  d(`M-420 420Q-150 350 60 398T420 380V${height}H-420z`, '#8CC97F'), d(`M-420 470Q-100 420 420 452V${height}H-420z`, '#7ABB6C'),
];
