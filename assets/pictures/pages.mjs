// Whole pages, behind what stands on them.
import { halves } from './draw/base.mjs';
import { hall } from './draw/lands.mjs';

export const group = 'pages';
export const pictures = [
  ...halves('Assets/lands/hall', 750, 1624, hall()),
];
