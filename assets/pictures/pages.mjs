// Whole pages, behind what stands on them, and the shade around them.
import { halves, picture } from './draw/base.mjs';
import { hall, vignette } from './draw/lands.mjs';

export const group = 'pages';
export const pictures = [
  ...halves('Assets/lands/hall', 750, 1624, hall()),
  { ...picture('Assets/lands/vignette.png', 94, 167, vignette(94, 167), { margin: 0 }), group: 'ui' },
];
