// What lies under everything: calm fades and soft patches; no dark outlines, an edge is a darker tone of the same colour.
import { box, colour, curve, define, fade, glow, line, mix, oval, place, randomNumbers } from './base.mjs';

const grid = (columns, rows, draw) => Array.from({ length: columns * rows }, (_, i) => draw(i % columns, Math.floor(i / columns)));

export const tuft = (x, y, tint, opacity = 0.55) =>
  place(x, y, line('M-7 0Q-6 -8 -9 -12M0 0V-14M7 0Q6 -8 9 -12', 3, tint, `opacity="${opacity}"`));

// ---- the field of a battle ----

// Goes on without a seam in all directions: 4 x 4 tiles, every other one lighter, and a few tufts inside.
export function field({ ground, growth, seed = 11 }) {
  const random = randomNumbers(seed);
  const tile = (column, row) => (column + row) % 2 === 0 &&
    box(column * 125 - 187.5, row * 112 - 168, 121, 108, 16, colour.white, 'opacity=".09"');
  const somewhere = length => (random() - 0.5) * (length - 36);
  return [box(0, 0, 500, 448, 0, ground), grid(4, 4, tile),
    Array.from({ length: 16 }, () => tuft(somewhere(500), somewhere(448), growth))];
}

// The paved round in the middle, which the towers guard.
export function court({ rim, earth, stones }) {
  const random = randomNumbers(11);
  const stone = (column, row) => {
    const x = (column - 5 + (row % 2 ? 0 : 0.5)) * 58, y = (row - 6) * 34, isInside = Math.hypot(x / 262, y / 205) < 1;
    return isInside && box(x, y, 54, 30, 9, mix(...stones, random()));
  };
  return [oval(0, 0, 292, 232, rim, 'opacity=".8"'), oval(0, 0, 282, 222, earth), grid(11, 13, stone)];
}

// Darkens the rim of a landscape, so that the eye stays in the middle. Small: it is stretched over the screen.
export const vignette = (width, height) => box(0, 0, width, height, 0, `url(#${define('vignette', id => `<radialGradient id="${id}" r=".74">` +
  '<stop offset=".5" stop-color="#123F4A" stop-opacity="0"/><stop offset="1" stop-color="#123F4A" stop-opacity=".55"/></radialGradient>')})`);

// ---- pages of the city: as high as the tallest screen ----

const page = { width: 750, height: 1624 };

const bridge = (x, y) => place(x, y, [
  box(0, 8, 88, 128, 10, colour.ink, 'opacity=".25"'), box(0, 0, 84, 124, 10, '#8A5A36'),
  [-2, -1, 0, 1, 2].map(row => box(0, row * 23 - 1, 72, 19, 4, fade('#D9A46A', '#BD8149'))),
  [-1, 1].map(side => box(side * 40, 0, 10, 134, 5, fade('#B97C48', '#7A4C2C'))),
], { turn: 30 });

// The land of the stage map: road and river lead through the given points.
export function mapLand(road, river, bridgeAt) {
  const random = randomNumbers(7);
  const spots = (count, draw) => Array.from({ length: count }, (_, i) => draw(random() * 760 - 380, random() * 1500 - 750, i));
  const patch = (x, y) => oval(x, y, 60 + random() * 90, 24 + random() * 34, random() < 0.5 ? '#C6E37F' : '#86C069', 'opacity=".4"');
  const flowers = (x, y, i) => Array.from({ length: 5 }, () =>
    oval(x + random() * 52 - 26, y + random() * 30 - 15, 4, 3.4, ['#FFFFFF', '#FFE36B', '#FFB3CF'][i % 3]));
  const way = curve(road), water = curve(river);
  return [
    box(0, 0, page.width, page.height, 0, fade('#8CC97F', '#B9DE74')),
    spots(30, patch), spots(90, (x, y) => tuft(x, y, '#63A54E')), spots(24, flowers),
    line(water, 116, '#E9D9A2'), line(water, 94, '#3AA2D4'), place(0, 4, line(water, 84, '#62C8EC')),
    line(water, 7, '#C4F2FF', 'stroke-dasharray="40 110" opacity=".8"'),
    place(0, 6, line(way, 70, '#9C7440'), { opacity: 0.45 }), line(way, 64, '#D2A565'), line(way, 54, '#F8E3B0'),
    line(way, 6, '#E4C388', 'stroke-dasharray="1 26"'), bridge(...bridgeAt),
  ];
}

// ---- the map of the stages: parts in white and grey, which each region tints ----

// The road of eight stages, from below to above. It goes on without a seam, and a little beyond both ends.
export function roadPiece(bend, wayUp) {
  const point = stage => [bend[(stage + bend.length) % bend.length], (bend.length / 2 - stage) * wayUp];
  const way = curve(Array.from({ length: bend.length + 7 }, (_, i) => point(i - 3)));
  return [
    place(0, 7, line(way, 70, colour.ink), { opacity: 0.16 }), line(way, 66, '#C2B09A'), line(way, 55, colour.white),
    line(way, 6, '#DCCFBC', 'stroke-dasharray="1 26"'),
  ];
}

// Lighter and darker patches, tufts and flowers, for a ground of any colour.
export function meadow(width, height) {
  const random = randomNumbers(7);
  // What crosses the upper or lower edge comes in again at the other one.
  const spots = (count, draw) => Array.from({ length: count }, (_, i) => {
    const x = (random() - 0.5) * width, y = (random() - 0.5) * height, parts = draw(i);
    return [-height, 0, height].map(away => place(x, y + away, parts));
  });
  const patch = () => oval(0, 0, 60 + random() * 90, 24 + random() * 34, random() < 0.5 ? colour.white : '#1D4A3A', 'opacity=".1"');
  const flowers = i => Array.from({ length: 5 }, () =>
    oval(random() * 52 - 26, random() * 30 - 15, 4, 3.4, ['#FFFFFF', '#FFE36B', '#FFB3CF'][i % 3], 'opacity=".8"'));
  return [spots(26, patch), spots(60, () => tuft(0, 0, '#1D4A3A', 0.3)), spots(14, flowers)];
}

// What the player has not reached yet lies under clouds: white above and lilac below, the upper ones in front.
export function clouds() {
  const random = randomNumbers(12);
  const puffs = Array.from({ length: 26 }, (_, i) =>
    ({ x: (i % 13 - 6) * 62 + random() * 30, y: (i < 13 ? 20 : -20) + random() * 26, size: 50 + random() * 26 }));
  return [puffs.map(({ x, y, size }) => oval(x, y + 18, size, size * 0.8, '#3F7A6E', 'opacity=".12"')),
    puffs.sort((one, other) => other.y - one.y).map(({ x, y, size }) => oval(x, y, size, size * 0.8, fade('#FFFFFF', '#CDC2EE')))];
}

// Where the hero stands to be looked at.
export function hall() {
  const beam = (x, i) => place(x, -700, `<path d="M-34 0H34L${i % 2 ? 80 : 96} 760H${i % 2 ? -80 : -96}z" fill="#FFFFFF"/>`, { opacity: 0.07 });
  return [
    box(0, 0, page.width, page.height, 0, fade('#6C86E8', '#B79BEB')), [-330, -200, -70, 70, 200, 330].map(beam),
    box(0, 353, page.width, 936, 0, fade('#7F6BC6', '#9C86DA')), box(0, -114, page.width, 5, 0, '#6B58B4'),
    oval(0, -310, 190, 190, 'none', 'stroke="#FFFFFF" stroke-width="12" opacity=".16"'), oval(0, -280, 360, 330, glow('#FFF3C0'), 'opacity=".7"'),
    oval(0, -52, 176, 52, colour.ink, 'opacity=".3"'), oval(0, -62, 166, 50, '#8A6FC4'), oval(0, -76, 166, 50, fade('#F3EAFF', '#C7B3EE')),
    oval(0, -76, 128, 37, fade('#B79CE8', '#D9C8F7')),
  ];
}
