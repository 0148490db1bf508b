// Effects have no outline: a white core, the colour, a soft glow. They point to the right.
import { box, colour, curve, fade, family, glow, icon, oval, place, randomNumbers } from './base.mjs';

const drop = (length, width, fill, more = '') => `<path d="M${-length} 0Q${-length * 0.4} ${-width} 0 ${-width}` +
  `A${width} ${width} 0 0 1 0 ${width}Q${-length * 0.4} ${width} ${-length} 0z" fill="${fill}" ${more}/>`;

export const shot = (size, tint) => [oval(0, 0, size * 3, size * 3, glow(tint)), drop(size * 6, size, tint, 'opacity=".55"'),
  drop(size * 3.6, size, tint), drop(size * 2, size * 0.55, colour.white)];

const burst = (reach, tint, random) => `<path d="M${Array.from({ length: 26 }, (_, i) => {
  const away = reach * (i % 2 ? 0.62 : 0.9 + random() * 0.25), turn = i / 13 * Math.PI;
  return `${Math.round(Math.cos(turn) * away)} ${Math.round(Math.sin(turn) * away * 0.88)}`;
}).join('L')}z" fill="${tint}" stroke="${tint}" stroke-width="6" stroke-linejoin="round"/>`;

// From outside to inside: light, three flames, a white core.
export function explosion(size, [outer, middle, inner]) {
  const random = randomNumbers(4);
  const sparks = Array.from({ length: 10 }, (_, i) => {
    const turn = i / 10 * 6.28 + random() * 0.5, away = size * 1.32 * (0.9 + random() * 0.25);
    return place(Math.cos(turn) * away, Math.sin(turn) * away * 0.8, box(0, 0, 22, 6, 3, inner), { turn: turn * 180 / Math.PI });
  });
  return [oval(0, 0, size * 1.5, size * 1.2, glow(outer)), burst(size, outer, random), burst(size * 0.78, middle, random),
    burst(size * 0.5, inner, random), oval(0, 0, size * 0.34, size * 0.3, colour.white), sparks];
}

export const puff = size => oval(0, 0, size, size * 0.88, fade('#FFD9A8', '#A8645C'));
// What is left of a monster: a little cloud that opens in its middle.
export const poof = size => [[-0.62, 0.12, 0.36], [0.62, 0.12, 0.36], [-0.34, -0.26, 0.4], [0.34, -0.26, 0.4], [0, 0.24, 0.34]]
  .map(([x, y, reach]) => place(x * size, y * size, puff(reach * size)));
export const scorch = size => oval(0, 0, size, size * 0.65, '#5A2A1E', 'opacity=".35"');

export const spark = size => [oval(0, 0, size, size, glow(colour.white)),
  `<path d="M0 ${-size}Q${size * 0.12} ${-size * 0.12} ${size} 0Q${size * 0.12} ${size * 0.12} 0 ${size}` +
  `Q${-size * 0.12} ${size * 0.12} ${-size} 0Q${-size * 0.12} ${-size * 0.12} 0 ${-size}z" fill="#FFFFFF"/>`];

// White ones that take any colour: a cloud, and something spilt that lies on the ground.
export const smoke = size => [oval(0, 0, size, size * 0.9, fade('#FFFFFF', '#D5D0E0')), oval(-size * 0.25, -size * 0.3, size * 0.45, size * 0.35, colour.white)];

export function puddle(size) {
  const random = randomNumbers(9);
  const rim = Array.from({ length: 11 }, (_, i) => {
    const away = size * (0.86 + random() * 0.2), turn = i / 11 * 2 * Math.PI;
    return [Math.round(Math.cos(turn) * away), Math.round(Math.sin(turn) * away * 0.8)];
  });
  const shape = curve([...rim, rim[0]]);
  return [`<path d="${shape}z" fill="#A89FBC"/>`, place(0, -size * 0.04, `<path d="${shape}z" fill="#FFFFFF"/>`, { scale: 0.9 }),
    oval(-size * 0.3, -size * 0.32, size * 0.22, size * 0.09, colour.white), oval(size * 1.1, size * 0.4, size * 0.1, size * 0.08, colour.white)];
}

export const ring = size => oval(0, 0, size, size, 'none', `stroke="#FFFFFF" stroke-width="${size * 0.1}"`);

// A stretch of lightning or of a beam; it is drawn out between two points.
export const beam = (length, width) => [box(0, 0, length, width, 0, fade('#FFFFFF00', '#FFFFFF')),
  box(0, width / 2, length, width, 0, fade('#FFFFFF', '#FFFFFF00'))];

export const slash = size => `<path d="M${-size} ${size * 0.5}Q${size * 0.3} ${size * 0.6} ${size} ${-size * 0.7}` +
  `Q${size * 0.6} ${size * 0.95} ${-size} ${size * 0.5}z" fill="#FFFFFF"/>`;

// What the hero throws is a thing, so it has an outline like all others. Its nib goes first.
export const quill = (length, tint) => place(0, 0, family('sign', icon('game:feather', 0, 0, length, { tint })), { turn: -135 });

// Shows where the hero goes.
export const pointer = size => `<path d="M${-size * 0.7} ${size * 0.5}Q0 ${-size * 0.1} ${size * 0.7} ${size * 0.5}L0 ${-size}z" fill="#FFFFFF" ` +
  `stroke="${colour.ink}" stroke-width="${size * 0.14}" stroke-linejoin="round"/>`;
