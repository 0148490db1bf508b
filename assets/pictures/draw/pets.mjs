// Pets were complaints once. They kept their boots, in our blue, if they have feet to put into them.
import { family, icon } from './base.mjs';
import { boots, shadow } from './figures.mjs';

const looks = {
  crumb: { face: 'mouse-face', recolour: { '#b0b0b0': '#FFE3AE' } },
  stamp: { face: 'snail', isWhole: true, recolour: { '#d27856': '#FFC42E', '#a05d43': '#C9780E' } },
  plumb: { face: 'beaver', isWhole: true, hasCap: true },
  index: { face: 'owl', isWhole: true, recolour: { '#6e4f44': '#24509E', '#875d54': '#2F6FD0', '#dc9673': '#5FA4F2', '#d0805f': '#4A8AE4', '#e9b996': '#A9D0FF' } },
  madam: { face: 'cat-face', recolour: { '#ffc022': '#FFE9C4', '#ff9b31': '#E8B878' } },
};
export const pets = Object.keys(looks);

const cap = '<g transform="translate(1 -7) rotate(4 -30 -95)"><path d="M-48 -95q0 -17 19 -17t20 17z" fill="#4A7DF7"/><path d="M-7 -95q-26 -8 -54 1q3 7 13 5q14 -4 28 0q9 1 13 -6z" fill="#3560C8"/></g>';

/** The parts that clips move, as a monster has them. */
export function pet(name) {
  const { face, isWhole, hasCap, recolour } = looks[name];
  const head = [icon(`noto:${face}`, 0, isWhole ? -56 : -68, 112, { recolour, id: `pet-${name}` }), hasCap && cap];
  const feet = isWhole ? [] : boots('#3560C8');
  return {
    whole: family('figure', [feet, head]), body: family('figure', head), shadow: shadow(42),
    ...(isWhole ? {} : { 'boot-left': family('figure', feet[0]), 'boot-right': family('figure', feet[1]) }),
  };
}
