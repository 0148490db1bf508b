// The pages of the city between the top bar and the bottom menu.
import { box, colour, define, picture } from './draw/base.mjs';
import { clouds, hall, mapLand, meadow, roadPiece } from './draw/lands.mjs';

// The stages of one map lie on its road, from below to above.
const road = [[150, 830], [60, 640], [120, 540], [165, 440], [20, 345], [-130, 262], [-90, 150], [50, 10], [165, -118], [10, -186], [-150, -262],
  [-20, -362], [110, -440], [60, -560], [-40, -830]];
const river = [[-420, 90], [-250, 165], [-90, 150], [60, 185], [220, 110], [420, 170]];

// How far to the side eight stages stand, and how far above each other: see GameMng::GetStagePos.
const bend = [-20, -150, -210, -120, 20, 150, 210, 120], wayUp = 130, overlap = 4;

// Nothing below, all of the tint above.
const haze = () => box(0, 0, 8, 64, 0, `url(#${define('haze', id => `<linearGradient id="${id}" x2="0" y2="1">` +
  `<stop stop-color="${colour.white}"/><stop offset="1" stop-color="${colour.white}" stop-opacity="0"/></linearGradient>`)})`);

export const group = 'city';
export const pictures = [
  picture('Assets/lands/map.png', 750, 1624, mapLand(road, river, [-84, 156]), { margin: 0 }),
  picture('Assets/lands/hall.png', 750, 1624, hall(), { margin: 0 }),
  picture('Assets/lands/road.png', 560, wayUp * bend.length + 2 * overlap, roadPiece(bend, wayUp), { margin: 0 }),
  picture('Assets/lands/meadow.png', 750, wayUp * bend.length, meadow(750, wayUp * bend.length), { margin: 0, detail: 0.8 }),
  picture('Assets/lands/haze.png', 8, 64, haze(), { margin: 0 }),
  picture('Assets/lands/clouds.png', 750, 120, clouds(), { margin: 70 }),
];
