// What lies along the lanes of a battlefield. A lane is one patch, laid again and again: the banks under all, the surface over them.
import { define, line, mix, oval, place, randomNumbers } from './base.mjs';
import { blob } from './ground.mjs';
import { d, some } from './underfoot.mjs';

const across = 124, down = 104;
const softened = (reach, parts) => `<g filter="url(#${define(`softened-${reach}`, id => `<filter id="${id}" x="-20%" y="-20%" width="140%" height="140%"><feGaussianBlur stdDeviation="${reach}"/></filter>`)})">${[parts].flat(9).filter(Boolean).join('')}</g>`;
const patch = (grow, tint) => oval(0, 0, across * grow, down * grow, tint);

// Near the rim, since the next patch covers the rest.
const gravel = tint => {
  const random = randomNumbers(8);
  return some(12, i => {
    const turn = random() * 2 * Math.PI, away = 0.5 + random() * 0.38, size = 2.5 + random() * 4.5;
    return oval(Math.cos(turn) * away * across, Math.sin(turn) * away * down, size * 1.5, size * 0.85, i % 2 ? mix(tint, '#FFFBE6', 0.35) : mix(tint, '#3A2A4A', 0.14));
  });
};

// Earth that many boots have worn; on floors and on water stones and mats to step on.
const worn = {
  bank: (tint, { dark, shade }) => softened(4, patch(1.12, mix(mix(tint, dark, 0.6), shade, 0.1))),
  lane: tint => [softened(3, patch(0.99, tint)), gravel(tint)],
};
const laid = {
  bank: (tint, { dark, shade }) => softened(3, place(0, 6, d(blob(46, 30, randomNumbers(4), 8, 0.16), mix(dark, shade, 0.4), 'opacity=".6"'))),
  lane: tint => [d(blob(43, 27, randomNumbers(4), 8, 0.16), mix(tint, '#33284E', 0.2)), place(0, -4, d(blob(42, 25, randomNumbers(4), 8, 0.16), tint)), line('M-20 -10Q-6 -17 12 -15', 3, mix(tint, '#FFFBE6', 0.5))],
};

/** 'bank' or 'lane' on that ground. */
export const laneOn = (look, part, tint, isLaid) => (isLaid ? laid : worn)[part](tint, look);

/** What gathers at the edges of things: the marks of that ground, close together. */
export function verge(look) {
  const random = randomNumbers(21), lying = look.marks.filter(([, , reach]) => reach <= 35), clear = { ...look, mark: mix(look.mark, look.shade, 0.25) };
  return [softened(9, d(blob(96, 34, randomNumbers(3), 10), mix(look.dark, look.shade, 0.18), 'opacity=".5"')), lying.length > 0 && some(11, i => {
    const turn = random() * 2 * Math.PI, away = Math.sqrt(random());
    return place(Math.cos(turn) * away * 92, Math.sin(turn) * away * 30, lying[i % lying.length][0](random, clear));
  })];
}
