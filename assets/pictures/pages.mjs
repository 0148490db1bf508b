// Whole pages, behind what stands on them.
import { picture } from './draw/base.mjs';
import { hall } from './draw/lands.mjs';

export const group = 'pages';
export const pictures = [
  picture('Assets/lands/hall.png', 750, 1624, hall(), { margin: 0 }),
];
