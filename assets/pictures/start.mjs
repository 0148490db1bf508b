// The morning on which the ink marched.
import { halves, picture, place } from './draw/base.mjs';
import { dragon, hero, shadow } from './draw/figures.mjs';
import { cloud, morning, quill } from './draw/start.mjs';
import { dragonColours } from './figures.mjs';

const figure = (name, height, parts) => picture(`Assets/start/${name}.png`, height, height,
  place(0, 0, [shadow(54), parts], { scale: height / 128 }), { pivot: [0.5, 0], margin: height });

export const group = 'start';
export const pictures = [
  ...halves('Assets/start/morning', 750, 1680, morning()),
  picture('Assets/start/cloud.png', 260, 130, cloud()),
  picture('Assets/start/quill.png', 150, 150, place(0, 0, quill(), { scale: 150 / 128 })),
  figure('hero', 184, hero().whole), figure('dragon', 216, dragon(dragonColours).whole),
];
