// Whole pages, behind what stands on them, and the shade around them.
import { box, halves, picture, place } from './draw/base.mjs';
import { field, grounds } from './draw/ground.mjs';
import { blueprint, hall, vignette } from './draw/lands.mjs';
import { paving } from './draw/paving.mjs';

// A look at the ground of each region, for panels, which want one of them at a time.
const views = grounds.map((_, land) =>
  ({ ...picture(`Assets/lands/view-${land + 1}.png`, 568, 308, field(land, 568, 308, 3), { margin: 0, detail: 0.75 }), group: `view-${land + 1}` }));

const owlHollow = 9;

// One is seen at a time.
const page = (name, parts) => halves(`Assets/lands/${name}`, 750, 1624, parts).map(half => ({ ...half, group: name }));

export const group = 'ui';
export const pictures = [
  ...views, ...page('hall', hall()), ...page('blueprint', blueprint()),
  ...page('night', [field(owlHollow, 750, 1624, 5), place(-120, -350, paving(owlHollow)), box(0, 0, 750, 1624, 0, '#1E2A66', 'opacity="0.5"')]),
  picture('Assets/lands/vignette.png', 94, 167, vignette(94, 167), { margin: 0 }),
];
