// The first screens: a book that leaks, and the land into which its ink marches.
import { box, colour, curve, fade, family, glow, icon, line, oval, place, randomNumbers } from './base.mjs';
import { scenery } from './figures.mjs';
import { tuft } from './lands.mjs';

/** Ink that has run: a flat pool with splashes around it. */
export const puddle = () => [
  oval(0, 6, 196, 52, '#120819', 'opacity=".35"'), oval(0, 0, 190, 46, colour.ink), oval(-96, 18, 82, 26, colour.ink),
  oval(104, 16, 76, 24, colour.ink), [[-208, 22, 15], [-176, -26, 9], [196, -22, 12], [218, 14, 8], [30, 56, 11], [-58, 54, 7]]
    .map(([x, y, size]) => oval(x, y, size, size * 0.42, colour.ink)),
  oval(-40, -14, 96, 12, colour.plumLight, 'opacity=".45"'),
];

/** The Grumble Book, left open in the rain: its words run over the edge. */
export const book = () => family('figure', [icon('noto:open-book', 0, -64, 128), line('M-34 -62q8 -6 16 0t16 0M18 -62q8 -6 16 0t8 0', 5, colour.ink),
  `<path d="M-40 -44q18 -8 36 -1q4 2 8 0q18 -7 34 1l-2 16q0 8 -6 8t-6 -8q0 -5 -4 -5t-4 5v14q0 8 -7 8t-7 -8v-10q0 -5 -4 -5t-4 5v4` +
  `q0 8 -7 8t-7 -8v-6q0 -5 -4 -5t-4 5q0 7 -6 7t-6 -7z" fill="${colour.ink}"/>`]);
export const drop = () => `<path d="M0 -13Q10 2 10 5a10 9 0 0 1 -20 0Q-10 2 0 -13z" fill="${colour.ink}"/>`;

export const quill = () => family('sign', icon('noto:feather', 0, 0, 128));

// ---- the morning on which it marched ----

const page = { width: 750, height: 1680 };

// Points on the middle of the road and its width there, from the horizon to our feet.
export const road = [[206, -116, 10], [120, -84, 18], [-30, -48, 30], [-104, 4, 46], [-40, 70, 66], [96, 146, 92], [130, 236, 122],
  [40, 340, 156], [-60, 470, 200], [-70, 640, 260], [-20, 850, 338]];
const edge = (side, wider) => road.map(([x, y, width]) => [x + side * (width / 2 + wider * width), y]);
const strip = (wider, fill, more) => {
  const left = curve(edge(-1, wider)), right = curve(edge(1, wider).reverse()).replace('M', 'L');
  return `<path d="${left}${right}z" fill="${fill}" ${more ?? ''}/>`;
};

const hill = (points, fill) => `<path d="${curve(points)}V850H-380z" fill="${fill}"/>`;

const tree = (name, x, y, size) => place(x, y, scenery(name), { scale: size / 128 });

export function morning() {
  const random = randomNumbers(21);
  const meadow = (count, draw) => Array.from({ length: count }, () => {
    const near = random();  // what is nearer is larger and lies further apart
    return place(random() * 780 - 390, -60 + near * near * 860, draw(), { scale: 0.35 + near * 0.9 });
  });
  const patch = () => oval(0, 0, 110, 26, random() < 0.5 ? '#C6E37F' : '#86C069', 'opacity=".45"');
  const flowers = () => Array.from({ length: 5 }, (_, i) =>
    oval(random() * 60 - 30, random() * 22 - 11, 4.5, 3.6, ['#FFFFFF', '#FFE36B', '#FFB3CF'][i % 3]));
  return [
    box(0, -420, page.width, 840, 0, fade('#63B4F2', '#E4E4FF')), oval(206, -130, 420, 330, glow('#FFF6CE'), 'opacity=".9"'),
    hill([[-380, -190], [-250, -236], [-90, -176], [60, -214], [220, -170], [380, -226]], fade('#A9C3EA', '#BFD9E6')),
    hill([[-380, -136], [-220, -168], [-40, -122], [130, -150], [260, -122], [380, -156]], fade('#8FCBA6', '#A6D79B')),
    hill([[-380, -84], [-180, -112], [20, -84], [206, -116], [380, -92]], fade('#8CC97F', '#B9DE74')),
    meadow(26, patch), meadow(70, () => tuft(0, 0, '#63A54E')), meadow(22, flowers),
    place(0, 5, strip(0.12, '#9C7440', 'opacity=".4"')), strip(0.09, '#D2A565'), strip(0, fade('#F3DDAB', '#F8E3B0')),
    tree('castle', -250, -98, 92), tree('evergreen-tree', -344, -86, 64), tree('evergreen-tree', -160, -84, 54),
    tree('evergreen-tree', 290, -92, 58), tree('deciduous-tree', 348, -78, 72), tree('house-with-garden', 262, 42, 128),
    tree('deciduous-tree', 344, 64, 120), tree('deciduous-tree', -322, 44, 118), tree('evergreen-tree', -236, 66, 104),
    tree('deciduous-tree', -338, 196, 170), tree('mushroom', -226, 204, 60), tree('rock', 306, 250, 80), tree('tulip', 262, 262, 56),
  ];
}

/** A cloud that drifts on its own. */
export const cloud = () => place(0, 0, [[-78, 10, 44], [-34, -12, 56], [26, -20, 62], [76, 6, 46], [0, 16, 60]].map(([x, y, size]) =>
  oval(x, y, size, size * 0.7, fade('#FFFFFF', '#DCD6F6'))), { opacity: 0.95 });
