// Wren's side in a battle. Each picture shows the whole figure; those of its parts, for clips that move
// them, lie beside it and fit onto the same spot.
import { family, picture, place } from './draw/base.mjs';
import { dragon, hero, shadow, tower, towerGround, weapons } from './draw/figures.mjs';

// height: how high a figure of 128 units becomes, in pixels.
const figure = (name, height, parts, options) => picture(`Assets/figures/${name}.png`, height, height,
  place(0, 0, parts, { scale: height / 128 }), { pivot: [0.5, 0], margin: Math.ceil(height), ...options });

const withParts = (name, height, { whole, ...parts }) => [figure(name, height, whole),
  ...Object.entries(parts).map(([part, drawing]) => figure(`${name}/${part}`, height, drawing))];

const aroundItself = { pivot: [0.5, 0.5] };
const large = { detail: 2 };  // the hero also stands on his own page

const dragons = {
  dragon: { skin: '#22A7F2', shade: '#1173C4', belly: '#FFE08A', spots: '#A9E6FF', wings: '#FFBE3C', bones: '#C9650C' },
};

const towers = {
  arcane: { top: 'noto:crystal-ball', height: 70, tint: '#A64FE0' },
  fire: { top: 'noto:fire', height: 74, tint: '#FF7A2E' },
  frost: { top: 'noto:snowflake', height: 66, tint: '#4FC3F7' },
  storm: { top: 'noto:high-voltage', height: 66, tint: '#FFC42E' },
};

export const group = 'figures';
export const pictures = [
  Object.entries(dragons).map(([name, colours]) => withParts(name, 144, dragon(colours))),

  figure('hero', 128, hero.whole(), large), figure('hero/body', 128, hero.body(), large), figure('hero/shadow', 128, shadow(46), large),
  figure('hero/arm', 128, hero.arm(), { ...large, ...aroundItself }), figure('hero/sleeve', 128, hero.sleeve(), { ...large, ...aroundItself }),
  Object.entries(weapons).map(([name, draw]) => figure(`weapons/${name}`, 128, family('figure', draw()), { ...large, ...aroundItself })),

  Object.entries(towers).map(([name, looks]) => [1, 2, 3, 4, 5, 6].map(step => figure(`towers/${name}-${step}`, 104, tower(looks, step)))),
  figure('towers/ground', 104, towerGround()),
].flat(3);
