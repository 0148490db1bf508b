// The pages of the city between the top bar and the bottom menu.
import { box, colour, define, picture } from './draw/base.mjs';
import { clouds, meadow, roadPiece } from './draw/lands.mjs';

// How far to the side eight stages stand, and how far above each other: see GameMng::GetStagePos.
const bend = [-20, -150, -210, -120, 20, 150, 210, 120], wayUp = 130, overlap = 4;

// Nothing below, all of the tint above.
const haze = () => box(0, 0, 8, 64, 0, `url(#${define('haze', id => `<linearGradient id="${id}" x2="0" y2="1">` +
  `<stop stop-color="${colour.white}"/><stop offset="1" stop-color="${colour.white}" stop-opacity="0"/></linearGradient>`)})`);

export const group = 'city';
export const pictures = [
  picture('Assets/lands/road.png', 560, wayUp * bend.length + 2 * overlap, roadPiece(bend, wayUp), { margin: 0 }),
  picture('Assets/lands/meadow.png', 750, wayUp * bend.length, meadow(750, wayUp * bend.length), { margin: 0, detail: 0.8 }),
  picture('Assets/lands/haze.png', 8, 64, haze(), { margin: 0 }),
  picture('Assets/lands/clouds.png', 750, 120, clouds(), { margin: 70 }),
];
