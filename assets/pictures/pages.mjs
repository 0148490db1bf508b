// Whole pages, behind what stands on them.
import { picture } from './draw/base.mjs';
import { hall, mapLand } from './draw/lands.mjs';

// The stages of one map lie on its road, from below to above.
const road = [[150, 830], [60, 640], [120, 540], [165, 440], [20, 345], [-130, 262], [-90, 150], [50, 10], [165, -118], [10, -186], [-150, -262],
  [-20, -362], [110, -440], [60, -560], [-40, -830]];
const river = [[-420, 90], [-250, 165], [-90, 150], [60, 185], [220, 110], [420, 170]];

export const group = 'pages';
export const pictures = [
  picture('Assets/lands/map.png', 750, 1624, mapLand(road, river, [-84, 156]), { margin: 0 }),
  picture('Assets/lands/hall.png', 750, 1624, hall(), { margin: 0 }),
];
