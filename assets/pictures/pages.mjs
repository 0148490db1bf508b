// Whole pages, behind what stands on them, and the shade around them.
import { box, halves, picture, place, randomNumbers } from './draw/base.mjs';
import { field, grounds, tile } from './draw/ground.mjs';
import { blueprint, hall, vignette } from './draw/lands.mjs';
import { paving } from './draw/paving.mjs';
import { piece } from './draw/places.mjs';
import { roadside } from './draw/roadside.mjs';

// A look at each region, for panels, which want one of them at a time. Whoever is shown there stands in the middle.
const around = land => [['landmark', 214, -22, 0.6], ['medium', 128, -78, 0.72], ['small', 76, -104, 0.8], ['large', -236, -16, 1.05], ['large', -160, -66, 0.8], ['small', -92, -96, 0.8],
  ['medium', -250, 96, 0.9], ['small', 246, 92, 1]].map(([kind, x, y, scale]) => place(x, y, piece(land, kind).drawn, { scale }));
const view = land => [field(land, 568, 308, 3), place(0, 72, paving(land), { scale: 0.66 }), around(land)];
// And at each place of the road, as the battle there looks.
const spots = [['landmark', 200, -30, 150], ['large', -206, -30, 130], ['other', -104, -84, 84], ['medium', 96, -92, 74], ['small', -252, 104, 70], ['small', 250, 112, 70]];
const viewOf = ({ name, ground, court, light, ...standing }, i) => {
  const region = parseInt(name) - 1;
  const things = spots.map(([size, x, y, high]) => {
    const [kind, sign, , , land = region] = standing[size], { drawn, height } = piece(land, kind, sign);
    return place(x, y, drawn, { scale: high / height });
  });
  return [place(0, 0, tile(ground ?? grounds[region]), { scale: 0.6 }), place(0, 72, court, { scale: 0.66 }), things, light.map(draw => draw(568, 308, randomNumbers(i + 5)))];
};
const seen = (name, parts) => ({ ...picture(`Assets/lands/view-${name}.png`, 568, 308, parts, { margin: 0, detail: 0.75 }), group: `view-${name}` });
const views = [...grounds.map((_, land) => seen(land + 1, view(land))), ...roadside.map((spot, i) => seen(spot.name, viewOf(spot, i)))];

const owlHollow = 9;

// One is seen at a time.
const page = (name, parts) => halves(`Assets/lands/${name}`, 750, 1624, parts).map(half => ({ ...half, group: name }));

export const group = 'ui';
export const pictures = [
  ...views, ...page('hall', hall()), ...page('blueprint', blueprint()),
  ...page('night', [field(owlHollow, 750, 1624, 5), place(-120, -350, paving(owlHollow)), box(0, 0, 750, 1624, 0, '#1E2A66', 'opacity="0.5"')]),
  picture('Assets/lands/vignette.png', 94, 167, vignette(94, 167), { margin: 0 }),
];
