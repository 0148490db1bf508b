// The first screens: a book that leaks, and the land into which its ink marches.
import { box, colour, curve, fade, family, glow, icon, line, mix, oval, place, randomNumbers } from './base.mjs';
import { scenery, shadow } from './figures.mjs';
import { tuft } from './lands.mjs';
import { ours } from './ours.mjs';
import { d, puff } from './shapes.mjs';
import { eachLook, towerGround } from './towers.mjs';
import { plume } from './wren.mjs';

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

// ---- the name: its second half has put on boots and goes ----

const letter = (text, x, y, turn, size, fill, lip, font) => place(x, y, [[7, lip, size * 0.2], [0, fill, 0]].map(([lower, tint, edge]) =>
  `<text y="${Math.round(lower + size * 0.34)}" font-family="${font}" font-weight="900" font-size="${size}" text-anchor="middle" fill="${tint}" ` +
  `stroke="${colour.ink}" stroke-width="${edge}" stroke-linejoin="round" paint-order="stroke">${text}</text>`), { turn });
const boot = (x, tint) => place(x, 69, ours([d('M-15 -20H13V-8Q29 -6 30 5Q30 9 25 9H-14Q-18 9 -18 5z', tint),
  d('M-18 4H30Q30 10 25 10H-14Q-18 10 -18 4z', mix(tint, colour.ink, 0.45)),
  box(-1, -19, 33, 9, 4.5, '#FFF1D2'), line('M16 -4Q22 -3 24 0', 3, mix(tint, colour.white, 0.5))]), { scale: 0.92 });

// Letter, place, turn, and where its boots are: they hop like a line of monsters.
const quill = [['Q', -114, 0, -6], ['u', -25, 4, 3], ['i', 32, 0, -3], ['l', 68, -3, 4], ['l', 103, 2, -2]];
const march = [['m', -159, 0, -5, [-47, 46]], ['a', -52, -9, 5, [-16, 27]], ['r', 28, 2, -6, [-18]], ['c', 99, -8, 6, [0]], ['h', 178, 1, -4, [-27, 26]]];

const name = (first, firstSize, second, secondSize, font) => [
  place(-24, -54, [place(112, 46, ours(plume('#FFFAEC')), { turn: 16, scale: 1.16 }),
    first.map(one => letter(...one, firstSize, fade('#FFFFFF', '#DCEBFF', 0.2), '#7FA8E8', font))]),
  place(0, 54, second.map(([text, x, y, turn, boots], i) => [letter(text, x, y, turn, secondSize, fade('#FFE98A', '#FFB22A', 0.2), '#C7620B', font),
    place(x, y, boots.map(at => boot(at, i % 2 ? '#3F78F2' : '#D9603A')), { turn })])),
];
export const logo = () => name(quill, 130, march, 150, 'League Spartan');

/** The name in another script: two words, each with the places of its letters. */
export function logoOf([first, ...firstPlaces], [second, ...secondPlaces], size, font) {
  const row = (word, places) => [...word].map((text, i) => [text, places[i], i % 2 * 5 - 3, [-5, 4, -3, 5][i]]);
  const booted = row(second, secondPlaces).map(one => [...one, [-0.2, 0.2].map(share => Math.round(share * size))]);
  return name(row(first, firstPlaces), size * 0.94, booted, size, font);
}

// ---- the morning on which it marched ----

const [width, top, bottom] = [750, -930, 930];  // 0|0 is the middle of the screen, and the tallest phones end here

const rays = Array.from({ length: 14 }, (_, i) => {
  const at = bend => [Math.cos, Math.sin].map(part => Math.round(part(i / 14 * 2 * Math.PI + 0.1 + bend) * 900)).join(' ');
  return d(`M0 0L${at(-0.1)}L${at(0.1)}z`, '#FFFBE0', 'opacity=".16"');
});
// The storm that the book has left behind, the darkest clouds first: x, y, size, depth.
const storm = [
  [-330, -236, 74, 0], [-214, -262, 84, 0], [-70, -280, 92, 0], [90, -284, 96, 0], [240, -262, 86, 0], [352, -232, 72, 0],
  [-270, -222, 58, 1], [-140, -240, 64, 1], [10, -250, 70, 1], [160, -246, 66, 1], [290, -222, 56, 1],
  [-330, -186, 40, 2], [-196, -204, 44, 2], [-60, -214, 46, 2], [96, -216, 46, 2], [226, -200, 44, 2], [350, -180, 40, 2],
];
const inks = ['#3B2266', '#54318C', '#6E45AE'];

export const skyHeight = 830;
/** From the upper edge down to behind the hill, around its own middle. */
export const sky = () => place(0, -top - skyHeight / 2, [
  box(0, top + skyHeight / 2, width, skyHeight, 0, fade('#2F7DE6', '#A9DEFF', 0.2, 0.8)), place(40, -260, [oval(0, 0, 460, 330, glow('#FFF3B8')), rays]),
  storm.map(([x, y, size, depth]) => [puff(x, y, size, inks[depth]), puff(x - size * 0.1, y - size * 0.16, size * 0.74, mix(inks[depth], '#C9A4FF', 0.2))]),
]);

// Points on the middle of the road and its width there, from the hill to our feet.
const road = [[40, -214, 26], [70, -170, 40], [10, -116, 62], [-70, -52, 92], [-50, 36, 140], [30, 140, 200], [40, 290, 290], [0, 480, 400], [0, 1000, 700]];
const edge = (side, wider) => road.map(([x, y, wide]) => [Math.round(x + side * wide / 2 * (1 + wider)), y]);
const strip = (wider, fill) => d(`${curve(edge(-1, wider))}${curve(edge(1, wider).reverse()).replace('M', 'L')}z`, fill);
const hill = (points, fill) => d(`${curve(points)}V${bottom + 20}H-400z`, fill);

// They have walked through their own ink.
const prints = Array.from({ length: 15 }, (_, i) => {
  const share = i / 14, at = 4 + share * 2.9, from = road[Math.floor(at)], to = road[Math.floor(at) + 1], side = i % 2 ? 1 : -1;
  const [x, y, wide] = from.map((value, place) => value + (to[place] - value) * (at % 1));
  return place(x + side * wide * 0.13, y, [oval(0, -6, 7, 9, inks[1]), oval(0, 8, 5.6, 4.6, inks[1])],
    { scale: wide / 190, opacity: 0.42 - share * 0.2, turn: side * 9 });
});

export const landHeight = 1170;
/** From the hill down to the lower edge, around its own middle. */
export function land() {
  const random = randomNumbers(77), towers = {};
  eachLook((name, parts) => { towers[name] = parts; });
  const meadow = (count, draw) => Array.from({ length: count }, () => {
    const near = random();  // what is nearer is larger and lies further apart
    const x = random() * 760 - 380, y = -120 + near * near * (bottom + 80), isUnderVersion = x < -200 && y > 480;
    const thing = place(x, y, draw(), { scale: 0.5 + near * 1.1 });
    return isUnderVersion ? [] : thing;
  });
  const daisy = () => [oval(0, 0, 6, 4.6, random() < 0.6 ? '#FFFFFF' : '#FFE36B'), oval(0, 0, 2.4, 2, '#F2A51E')];
  const tree = (x, y, size) => place(x, y, scenery('deciduous-tree'), { scale: size / 128 });
  const tower = (name, x, y, scale) => place(x, y, [towerGround(), towers[name]], { scale });
  return place(0, landHeight / 2 - bottom, [
    hill([[-400, -150], [-270, -196], [-120, -206], [40, -226], [180, -206], [300, -180], [400, -150]], fade('#8CCB6A', '#5FA850', 0, 0.4)),
    hill([[-400, -96], [-250, -118], [-60, -92], [160, -104], [400, -82]], fade('#A4D86E', '#6DB552', 0, 0.5)),
    hill([[-400, 74], [-200, 46], [40, 76], [240, 52], [400, 80]], fade('#B4E276', '#5FA84C', 0, 0.7)),
    meadow(90, () => tuft(0, 0, '#4F9A48')), meadow(36, daisy), strip(0.14, '#6FA24A'), strip(0.07, '#C99A58'), strip(0, fade('#F0D296', '#FBE8BC')), prints,
    tower('weathercock_1', -250, -96, 0.46), tower('lighthouse_1', 262, -104, 0.46), tree(-366, -64, 92), tree(372, -40, 100), tower('bakehouse_2', -296, 40, 0.72),
    tower('monocle_2', 300, 26, 0.72),
    tree(-368, 214, 170), tree(372, 196, 150),
  ]);
}

/** A page of the book on the wind. */
export const scrap = () => [box(0, 0, 34, 25, 4, colour.ink), box(0, 0, 29, 20, 2, '#FFFDF4'), line('M-13 -8L0 3L13 -8', 2.4, '#D9A86A'),
  oval(0, 2, 4, 4, colour.coral)];

/** Somebody who only stands there, on a shadow. */
export const standing = (wide, parts) => [shadow(wide), parts];
