// Whole pages, behind what stands on them, and the shade around them.
import { box, halves, picture, place } from './draw/base.mjs';
import { field, grounds } from './draw/ground.mjs';
import { blueprint, hall, vignette } from './draw/lands.mjs';
import { paving } from './draw/paving.mjs';
import { piece } from './draw/places.mjs';

// A look at each region, for panels, which want one of them at a time. Whoever is shown there stands in the middle.
const around = land => [['landmark', 214, -22, 0.6], ['medium', 128, -78, 0.72], ['small', 76, -104, 0.8], ['large', -236, -16, 1.05], ['large', -160, -66, 0.8], ['small', -92, -96, 0.8],
  ['medium', -250, 96, 0.9], ['small', 246, 92, 1]].map(([kind, x, y, scale]) => place(x, y, piece(land, kind).drawn, { scale }));
const view = land => [field(land, 568, 308, 3), place(0, 72, paving(land), { scale: 0.66 }), around(land)];
const views = grounds.map((_, land) =>
  ({ ...picture(`Assets/lands/view-${land + 1}.png`, 568, 308, view(land), { margin: 0, detail: 0.75 }), group: `view-${land + 1}` }));

const owlHollow = 9;

// One is seen at a time.
const page = (name, parts) => halves(`Assets/lands/${name}`, 750, 1624, parts).map(half => ({ ...half, group: name }));

export const group = 'ui';
export const pictures = [
  ...views, ...page('hall', hall()), ...page('blueprint', blueprint()),
  ...page('night', [field(owlHollow, 750, 1624, 5), place(-120, -350, paving(owlHollow)), box(0, 0, 750, 1624, 0, '#1E2A66', 'opacity="0.5"')]),
  picture('Assets/lands/vignette.png', 94, 167, vignette(94, 167), { margin: 0 }),
];
