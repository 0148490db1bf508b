// The pages of the city between the top bar and the bottom menu.
import { box, colour, define, glow, oval, picture, place } from './draw/base.mjs';
import { ring } from './draw/effects.mjs';
import { hero, scenery } from './draw/figures.mjs';
import { clouds, meadow, roadPiece } from './draw/lands.mjs';

// How far to the side eight stages stand, and how far above each other: see GameMng::GetStagePos.
const bend = [-20, -150, -210, -120, 20, 150, 210, 120], wayUp = 130;

// Nothing below, all of the tint above.
const haze = () => box(0, 0, 8, 64, 0, `url(#${define('haze', id => `<linearGradient id="${id}" x2="0" y2="1">` +
  `<stop stop-color="${colour.white}"/><stop offset="1" stop-color="${colour.white}" stop-opacity="0"/></linearGradient>`)})`);

const places = { club: 'classical-building', garden: 'house-with-garden', office: 'post-office' };
const beside = { oak: 'deciduous-tree', fir: 'evergreen-tree', tulip: 'tulip', fountain: 'fountain' };

// Around the next stage, and who stands beside it.
const light = [oval(0, 0, 120, 92, glow('#FFF2A8')), place(0, 0, ring(82), { opacity: 0.85 })];

export const group = 'city';
export const pictures = [
  ...Object.entries(places).map(([name, icon]) =>
    picture(`Assets/places/${name}.png`, 256, 256, place(0, 128, scenery(icon), { scale: 2 }))),
  ...Object.entries(beside).map(([name, icon]) => picture(`Assets/places/${name}.png`, 128, 128, scenery(icon), { pivot: [0.5, 0] })),
  picture('Assets/places/light.png', 240, 184, light),
  picture('Assets/places/hero.png', 96, 96, place(0, 0, hero().whole, { scale: 0.75 }), { pivot: [0.5, 0], margin: 96 }),
  picture('Assets/lands/road.png', 560, wayUp * bend.length, roadPiece(bend, wayUp), { margin: 0, detail: 0.875 }),
  picture('Assets/lands/meadow.png', 750, wayUp * bend.length, meadow(750, wayUp * bend.length), { margin: 0, detail: 0.7 }),
  picture('Assets/lands/haze.png', 8, 64, haze(), { margin: 0 }),
  picture('Assets/lands/clouds.png', 750, 120, clouds(), { margin: 70 }),
];
