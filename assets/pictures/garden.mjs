// The Back Garden, and the beanstalk on which the pets learn.
import { halves, picture } from './draw/base.mjs';
import { leaf, root, sky, stalk, tileHeight, tiles } from './draw/beanstalk.mjs';
import { garden } from './draw/garden.mjs';
import { buttonKinds, raised } from './draw/parts.mjs';

const lessons = { known: buttonKinds.secondary, next: buttonKinds.primary, later: { top: '#E8F0F4', face: '#BFD0DA', lip: '#8AA2B4' } };

export const group = 'beanstalk';
export const pictures = [
  ...halves('Assets/lands/garden', 750, 1624, garden(750, 1624)).map(half => ({ ...half, group: 'garden' })),
  ...halves('Assets/lands/sky', 750, 1624, sky(750, 1624)),
  ...Array.from({ length: tiles }, (_, tile) => picture(`Assets/garden/stalk-${tile}.png`, 170, tileHeight, stalk(tile), { margin: 2 })),
  picture('Assets/garden/leaf.png', 200, 110, leaf('#7ED43F')), picture('Assets/garden/leaf-later.png', 200, 110, leaf('#9CC4A0')),
  picture('Assets/garden/root.png', 200, 60, root()),
  ...Object.entries(lessons).map(([name, look]) => picture(`Assets/garden/lesson-${name}.png`, 96, 96, raised(96, 96, 48, look, 7))),
];
