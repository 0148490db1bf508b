// Whole pages, behind what stands on them, and the shade around them.
import { halves, picture } from './draw/base.mjs';
import { blueprint, hall, vignette } from './draw/lands.mjs';

export const group = 'pages';
export const pictures = [
  ...halves('Assets/lands/hall', 750, 1624, hall()), ...halves('Assets/lands/blueprint', 750, 1624, blueprint()),
  { ...picture('Assets/lands/vignette.png', 94, 167, vignette(94, 167), { margin: 0 }), group: 'ui' },
];
