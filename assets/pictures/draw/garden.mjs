// The Back Garden where the pets dig: beds and a pond behind the Office's fence, with room to wander between them.
import { box, colour, line, mix, place, randomNumbers } from './base.mjs';
import { scenery } from './figures.mjs';
import { field } from './ground.mjs';
import { pieces } from './growth.mjs';
import { piece, styles } from './places.mjs';
import { noto } from './shapes.mjs';
import { pond, road } from './travel.mjs';

const way = [[-12, -330], [-24, -200], [-88, -60], [-118, 90], [-64, 250], [-16, 380], [-34, 560], [-60, 860]];
const fence = { y: -430, high: 78 };
const earth = '#9A6A40';

const bed = (x, y, plants) => place(x, y, [
  box(0, 6, 238, 106, 26, colour.ink, 'opacity=".2"'), box(0, 0, 230, 98, 24, earth), [-24, 0, 24].map(row => box(0, row, 206, 13, 6.5, mix(earth, colour.ink, 0.2))),
  plants.map(([name, at, low]) => noto(name, at, low, 46)),
]);

const paling = width => [
  [-40, -14].map(y => box(0, y, width, 12, 4, '#EBD9B4', 'stroke="#A98558" stroke-width="3"')),
  Array.from({ length: Math.ceil(width / 62) }, (_, i) => box(i * 62 - width / 2 + 20, -32, 18, fence.high, 7, '#FBF0DA', 'stroke="#A98558" stroke-width="3"')),
];

// What stands free, with its feet on x|y.
const things = [
  ['sunflower', -334, -352, 0.7], ['sunflower', -284, -366, 0.62], ['tulip', 238, -330, 0.46], ['tulip', 206, -344, 0.42], ['mushroom', -336, 150, 0.46], ['rock', 96, 128, 0.42],
  ['rock', 322, 380, 0.5], ['tulip', 96, 476, 0.44], ['tulip', 130, 492, 0.4], ['evergreen-tree', -338, 50, 1.05], ['deciduous-tree', 330, 232, 1.2],
];

/** Woods behind the fence and at both sides, thinner towards the middle. */
function woods(width, height) {
  const random = randomNumbers(7), trees = pieces(0).filter(({ role }) => role === 0), edges = pieces(0).filter(({ role }) => role === 1), grown = [];
  for (let i = 0; i < 1400; i++) {
    const x = (random() - 0.5) * (width + 60), y = (random() - 0.5) * (height + 80), isBehind = y < fence.y - 12, isBelow = y > 640;
    const isAside = Math.abs(x) > width / 2 - 34 && Math.abs(y) < 640;
    if ((!isBehind && !isBelow && !isAside) || (isBelow && Math.abs(x + 44) < 90)) continue;
    const kinds = isAside ? edges : trees, reach = isAside ? 40 : 46;
    if (grown.some(other => Math.hypot(other.x - x, (other.y - y) * 1.5) < reach)) continue;
    grown.push({ x, y, drawn: kinds[Math.floor(random() * kinds.length)].drawn });
  }
  return grown;
}

export function garden(width, height) {
  const standing = [
    ...woods(width, height), ...things.map(([name, x, y, scale]) => ({ x, y, drawn: place(0, 0, scenery(name), { scale }) })),
    { x: -12, y: -296, drawn: place(0, 0, scenery('hut'), { scale: 1.75 }) }, { x: 312, y: -352, drawn: place(0, 0, scenery('deciduous-tree'), { scale: 1.5 }) },
    { x: 250, y: -190, drawn: piece(0, 'bench').drawn }, { x: 0, y: fence.y, drawn: paling(width + 60) },
  ];
  return [
    field(0, width + 60, height + 60, 5), road(way, styles[0].road, 'ruts'), place(150, 300, pond(150, 92, 6)),
    bed(-224, -222, [['carrot', -76, -26], ['carrot', -26, -24], ['leafy-green', 70, -22], ['leafy-green', 26, 14]]),
    bed(-238, 326, [['strawberry', -70, -20], ['strawberry', 20, -24], ['carrot', 66, 14]]),
    standing.sort((one, other) => one.y - other.y).map(({ x, y, drawn }) => place(x, y, drawn)),
  ];
}
