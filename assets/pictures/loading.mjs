// What is seen before anything is loaded and between all scenes. Whoever marches here is drawn once more, since the other
// figures are not there yet.
import { box, colour, define, picture, place } from './draw/base.mjs';
import { feet, whole } from './draw/monsters.mjs';
import { book, drop, puddle } from './draw/start.mjs';
import { lookOf } from './monsters.mjs';

const marchers = 'bigMouthBat02 blackKnight02 BugQueen02 centaurGeneral02 caveman02 velociraptor02'.split(' ');

const height = 184;
const figure = (name, parts) => picture(`Assets/loading/${name}.png`, height, height, place(0, 0, parts, { scale: height / 128 }),
  { pivot: [0.5, 0], margin: height });

const dusk = `url(#${define('dusk', id => `<radialGradient id="${id}" r=".72"><stop stop-color="${colour.plumLight}"/>` +
  `<stop offset="1" stop-color="${colour.plumDark}"/></radialGradient>`)})`;

export const group = 'loading';
export const pictures = [
  { ...picture('Assets/loading/dusk.png', 94, 203, box(0, 0, 94, 203, 0, dusk), { margin: 0 }), group: 'ui' },  // falls on every scene
  picture('Assets/loading/book.png', 300, 300, place(0, 0, book(), { scale: 300 / 128 }), { pivot: [0.5, 0], margin: 40 }),
  picture('Assets/loading/puddle.png', 440, 130, puddle()),
  picture('Assets/loading/drop.png', 20, 26, drop()),
  figure('shadow', feet.shadow),
  marchers.map(name => figure(name, whole(lookOf(name)))),
].flat();
