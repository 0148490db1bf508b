// What a place of the road is made of: what lies there, the court around Kettle, the light and the air. roadside.mjs puts them together.
import { box, colour, define, glow, icon, line, mix, oval, place, randomNumbers } from './base.mjs';
import { blob, deep } from './ground.mjs';
import { court } from './lands.mjs';

export const d = (path, fill, more = '') => `<path d="${path}" fill="${fill}" ${more}/>`;
export const some = (count, draw) => Array.from({ length: count }, (_, i) => draw(i));
export const soft = (across, down, tint, strength, seed = 5) => d(blob(across, down, randomNumbers(seed), 13), tint, `opacity="${strength}"`);
export const scattered = (count, across, down, draw, seed = 9) => {
  const random = randomNumbers(seed);
  return some(count, i => {
    const turn = random() * 2 * Math.PI, away = Math.sqrt(random());
    return place(Math.cos(turn) * away * across, Math.sin(turn) * away * down, draw(random, i), { turn: 0 });
  });
};

// ---- what lies on the ground ----
export const straw = tint => random => place(0, 0, line('M-15 0H15', 4, mix(tint, '#FFF6C8', random() * 0.5)), { turn: random() * 180 });
export const flag = (width, tint) => random => [box(0, 3, width, width * 0.56, 9, mix(tint, '#5A4A5A', 0.3)), box(0, 0, width, width * 0.56, 9, mix(tint, '#FFFFFF', random() * 0.3))];
export const puddle = (across, seed) => [d(blob(across, across * 0.42, randomNumbers(seed), 10), '#4F7484'), place(0, 4, d(blob(across, across * 0.42, randomNumbers(seed), 10), '#93BCCB'), { scale: 0.93 }),
  oval(-across * 0.2, 0, across * 0.3, across * 0.1, 'none', 'stroke="#E4F4FA" stroke-width="3" opacity=".8"'), oval(-across * 0.2, 0, across * 0.14, across * 0.05, 'none', 'stroke="#E4F4FA" stroke-width="3" opacity=".8"')];
export const lily = tint => [oval(0, 3, 23, 12, '#3F7C6A'), oval(0, 0, 23, 12, '#7FC07A'), d('M0 0L22 -8L24 3z', '#58A8C8'), tint && some(5, i => place(-4, -4, d('M-5 0Q-6 -13 0 -17Q6 -13 5 0z', i % 2 ? tint : mix(tint, '#FFFFFF', 0.4)), { turn: i * 26 - 52 }))];
export const clover = random => {
  const leaf = mix('#4FA95A', '#9FE08A', random() * 0.6);
  return place(0, 0, [line('M0 2Q3 9 1 15', 3, '#3F8A4C'), [0, 90, 180, 270].slice(random() < 0.12 ? 0 : 1).map(turn => place(0, 0, d('M0 0Q-12 -6 -8 -13Q-4 -17 0 -12Q4 -17 8 -13Q12 -6 0 0z', leaf), { turn: turn + 20 }))], { scale: 0.9 + random() * 0.5 });
};
export const daisy = random => place(0, 0, [oval(0, 0, 6, 5, '#FFFFFF'), oval(0, 0, 2.4, 2, '#F2B632')], { scale: 0.8 + random() * 0.6 });
export const porridge = (across, seed) => [d(blob(across * 1.12, across * 0.5, randomNumbers(seed), 11), '#8F8272'), d(blob(across, across * 0.42, randomNumbers(seed), 11), '#E8CF9A'), place(0, 4, d(blob(across, across * 0.42, randomNumbers(seed), 11), '#F7E7BE'), { scale: 0.93 }),
  [[-0.4, 0, 0.11], [0.1, -0.12, 0.16], [0.36, 0.1, 0.09], [-0.06, 0.16, 0.08]].map(([x, y, size]) => [oval(across * x, across * y, across * size, across * size * 0.7, '#E2C588'), oval(across * x, across * y - 2, across * size * 0.8, across * size * 0.5, '#FFF6DA')])];
export const crack = random => line(`M-40 ${random() * 10}L-12 -6L10 5L${30 + random() * 16} -4M10 5L18 ${20 + random() * 8}`, 4, '#8F8478');

// ---- light ----
/** Bright in the middle, where it is fought, and deeper in colour towards the rim. */
export const frame = (tint, strength = 0.4, from = 0.55) => (width, height) => box(0, 0, width, height, 0, `url(#${define(`frame${tint}${strength}`.replace(/[#.]/g, '-'), id => `<radialGradient id="${id}" r=".72">` +
  `<stop offset="${from}" stop-color="${tint}" stop-opacity="0"/><stop offset="1" stop-color="${tint}" stop-opacity="${strength}"/></radialGradient>`)})`);
export const wash = (tint, strength) => (width, height) => box(0, 0, width, height, 0, tint, `opacity="${strength}"`);
export const sun = (x, y, tint, strength, size = 0.9) => (width, height) => oval(width * x, height * y, width * size, height * size * 0.7, glow(tint), `opacity="${strength * 0.55}"`);
export const rays = (tint, strength, lean = 0.4) => (width, height) => [-0.5, -0.16, 0.2].map((at, i) =>
  d(`M${width * at - 30} ${-height / 2}h${80 + i * 30}L${width * (at + lean) + 190} ${height / 2}h${-190 - i * 40}z`, tint, `opacity="${strength * (1 - i * 0.2)}"`));
export const veils = (tint, strength, count = 6) => (width, height, random) => some(count, i =>
  place((random() - 0.5) * width * 0.7, height * (i / (count - 1) - 0.5) * 0.94, d(blob(width * 0.5, 60, random, 12), tint, `opacity="${strength}"`)));
export const shade = (tint, strength) => (width, height) => [-1, 1].map(side => oval(width * 0.56 * side, 0, width * 0.4, height * 0.62, glow(tint), `opacity="${strength}"`));

// ---- air ----
export const feather = tint => () => [d('M-16 2Q-4 -11 16 -7Q9 7 -16 2z', tint), line('M-18 3Q0 -2 14 -6', 1.6, '#C9A86A')];
export const seed = () => [d('M-10 -4Q-8 -15 0 -15Q8 -15 10 -4Q0 1 -10 -4z', colour.white, 'opacity=".8"'), line('M0 -3V9', 1.6, '#FFFFFF'), oval(0, 11, 2, 3.4, '#A88A5C')];
export const drop = () => line('M5 -20L-5 20', 2.4, '#E4F6FA');
export const puff = () => oval(0, 0, 62, 62, glow('#FFFDF4'), 'opacity=".5"');
export const gust = () => line('M-90 6Q-30 -14 34 -2Q70 6 66 -12Q56 -22 48 -10', 3.4, colour.white);
export const flyingSock = () => icon('noto:socks', 0, 0, 54);
export const spark = (tint, size) => () => [oval(0, 0, size * 4.5, size * 4.5, glow(tint)), oval(0, 0, size, size, '#FFFDE0')];
export const stalk = () => [line('M-20 0H20', 3.4, '#FFE08A'), line('M20 0l8 -4M20 0l8 4', 2.4, '#FFE9A8')];


// ---- the court, by its word: outline and surface; tint and the colour beside it ----
export const round = (rim, earth, ...stones) => court({ rim, earth, stones });

const bright = (tint, share = 0.35) => mix(tint, '#FFFCEC', share), dark = (tint, share = 0.2) => mix(tint, '#33284E', share);
const outlines = {
  round: grow => oval(0, 0, 282 + grow, 222 + grow, '#000'), mat: grow => box(0, 0, 540 + 2 * grow, 410 + 2 * grow, 26, '#000'),
  cloth: grow => d(blob(272 + grow, 216 + grow, randomNumbers(12), 17, 0.13), '#000'), slab: grow => d(blob(270 + grow, 214 + grow, randomNumbers(7), 11, 0.1), '#000'),
};
const painted = (outline, grow, fill) => outlines[outline](grow).replace('#000', fill);
const within = (outline, parts) => `<g clip-path="url(#${define(`court-${outline}`, id => `<clipPath id="${id}">${outlines[outline](0)}</clipPath>`)})">${[parts].flat(9).filter(Boolean).join('')}</g>`;
const rowsOf = (width, height, draw) => some(Math.ceil(600 / width) * Math.ceil(470 / height), i => {
  const columns = Math.ceil(600 / width), row = Math.floor(i / columns);
  return draw((i % columns - (columns - 1) / 2) * width, (row - (Math.ceil(470 / height) - 1) / 2) * height, i % columns + row, row);
});
const rim = (tint, ...sizes) => sizes.map(size => oval(0, 0, size, size * 0.787, 'none', `stroke="${tint}" stroke-width="5" opacity=".6"`));

const courts = {
  cobbles: ['round', tint => { const random = randomNumbers(11); return rowsOf(58, 34, (x, y, i, row) => box(x + row % 2 * 29 - 14, y, 53, 29, 10, mix(bright(tint, 0.5), tint, random()))); }],
  slabs: ['slab', tint => { const random = randomNumbers(4); return rowsOf(118, 74, (x, y, i, row) => [box(x + row % 2 * 59 - 29, y + 3, 110, 66, 16, dark(tint)), box(x + row % 2 * 59 - 29, y, 110, 66, 16, mix(bright(tint), tint, random()))]); }],
  planks: ['round', tint => rowsOf(44, 470, (x, y, i) => [box(x, y, 40, 470, 3, i % 2 ? tint : bright(tint, 0.22)), line(`M${x - 8} -120V${90 - i % 3 * 70}`, 2, dark(tint)), oval(x, i % 2 ? -150 : 160, 3, 3, dark(tint, 0.4))])],
  boards: ['mat', tint => rowsOf(600, 40, (x, y, i, row) => [box(0, y, 600, 36, 2, row % 2 ? tint : bright(tint, 0.22)), line(`M${row * 137 % 460 - 230} ${y - 18}v36`, 3, dark(tint))])],
  raft: ['mat', tint => [courts.boards[1](tint), some(22, i => [line(`M${i * 50 - 540} -230l460 460`, 2.4, '#F4EAD0', 'opacity=".55"'), line(`M${i * 50 - 540} 230l460 -460`, 2.4, '#F4EAD0', 'opacity=".55"')])]],
  tiles: ['mat', (tint, other) => rowsOf(60, 46, (x, y, i) => box(x, y, 57, 43, 4, i % 2 ? tint : other))],
  mosaic: ['round', (tint, other) => { const random = randomNumbers(6); return [rowsOf(30, 23, (x, y) => box(x, y, 26, 19, 3, mix(bright(tint, 0.5), tint, random()))), some(16, i => place(0, 0, d('M0 -52L15 -86L0 -120L-15 -86z', other), { turn: i * 22.5 }))]; }],
  rings: ['round', tint => [rim(dark(tint, 0.28), 262, 226, 186, 150, 108, 70, 32)]],
  disc: ['round', (tint, other) => [oval(0, 0, 250, 194, other), rim(dark(tint, 0.16), 224, 178, 126, 76, 34), line('M0 0L-170 96M0 0L216 -40', 4, dark(tint, 0.16), 'opacity=".5"')]],
  saucer: ['round', (tint, other) => [oval(0, 0, 262, 206, bright(tint, 0.7)), rim(other, 244, 236), oval(0, 4, 150, 116, dark(tint, 0.08)), oval(0, 0, 142, 108, bright(tint, 0.6))]],
  straw: ['cloth', tint => scattered(150, 258, 198, random => place(0, 0, line('M-22 0H22', 5, mix(tint, random() < 0.5 ? '#FFF8D4' : '#A87C3C', 0.4)), { turn: random() * 180 }))],
  sand: ['slab', tint => [soft(230, 160, bright(tint), 0.6, 3), soft(120, 70, dark(tint, 0.1), 0.4, 8), scattered(44, 250, 190, random => oval(0, 0, 3 + random() * 5, 2 + random() * 3, dark(tint, 0.16)))]],
  gravel: ['round', tint => scattered(150, 270, 210, random => { const size = 9 + random() * 13; return [oval(0, 2, size, size * 0.66, dark(tint)), oval(0, 0, size, size * 0.62, mix(bright(tint, 0.6), tint, random()))]; })],
  clay: ['slab', tint => scattered(15, 230, 170, random => line(`M-50 ${random() * 14}L-14 -9L12 6L${40 + random() * 20} -8M12 6L20 ${24 + random() * 12}`, 5, dark(tint, 0.26)))],
  stripes: ['mat', (tint, other) => some(8, i => box(i * 76 - 266, 0, 38, 470, 0, other))],
  gingham: ['cloth', (tint, other) => [some(8, i => box(i * 76 - 266, 0, 38, 470, 0, other, 'opacity=".45"')), some(7, i => box(0, i * 70 - 210, 600, 35, 0, other, 'opacity=".45"'))]],
  carpet: ['mat', (tint, other) => [box(0, 0, 500, 370, 16, other), box(0, 0, 478, 348, 12, tint), box(0, 0, 420, 292, 10, 'none', `stroke="${other}" stroke-width="5" stroke-dasharray="16 10"`),
    [118, 84].map((size, i) => d(`M0 ${-size}L${size * 1.5} 0L0 ${size}L${-size * 1.5} 0z`, i ? tint : other))]],
  rug: ['round', (tint, other) => [oval(0, 0, 262, 204, other), oval(0, 0, 244, 188, tint), rim(other, 190, 140), some(24, i => oval(218 * Math.cos(i * 0.262), 168 * Math.sin(i * 0.262), 8, 7, other))]],
  water: ['slab', tint => [soft(250, 180, bright(tint, 0.3), 0.8, 6), scattered(16, 220, 160, () => line('M-34 0q17 -9 34 0t34 0', 4, '#FFFFFF', 'opacity=".75"'))]],
  crumb: ['round', (tint, other) => [oval(0, 0, 258, 200, other), scattered(46, 236, 180, random => oval(0, 0, 5 + random() * 7, 4 + random() * 4, dark(other, 0.2)))]],
  toast: ['mat', (tint, other) => [box(0, 0, 492, 362, 50, other), scattered(80, 220, 150, random => oval(0, 0, 4 + random() * 7, 3 + random() * 3, dark(other, 0.13))), box(40, -20, 96, 76, 12, '#FFE58A'), box(36, -26, 84, 60, 10, '#FFF2B4')]],
  paper: ['cloth', (tint, other) => some(11, i => line(`M-300 ${i * 40 - 200}H300`, 3, other, 'opacity=".7"'))],
  pillow: ['cloth', (tint, other) => [soft(220, 150, '#FFFFFF', 0.7, 3), line('M-190 -120Q-90 -60 -40 -110M200 110Q110 60 60 120M-210 90Q-130 60 -120 10', 5, other, 'opacity=".7"')]],
  lids: ['round', tint => rowsOf(132, 96, (x, y, i, row) => place(x + row % 2 * 66 - 33, y, [oval(0, 5, 63, 46, dark(tint, 0.34)), oval(0, 0, 63, 46, i % 2 ? tint : bright(tint, 0.16)),
    [-24, 0, 24].map(at => line(`M${at} ${-40 + Math.abs(at) * 0.2}V${40 - Math.abs(at) * 0.2}`, 2.5, dark(tint))), oval(0, 0, 60, 43, 'none', 'stroke="#8A8494" stroke-width="5"')]))],
  wheel: ['round', (tint, other) => {
    const at = i => `L${330 * Math.cos(i * 0.3927)} ${330 * Math.sin(i * 0.3927)}`;
    return [some(16, i => i % 2 && d(`M0 0${at(i)}${at(i + 1)}z`, other)), oval(0, 0, 92, 70, other), oval(0, 0, 74, 55, tint), rim(other, 256)];
  }],
  compass: ['round', (tint, other) => [rim(other, 258, 246), some(8, i => place(0, 0, [d('M0 0L-22 -34L0 -170z', other), d('M0 0L22 -34L0 -170z', bright(tint, 0.5))], { turn: i * 45, scale: i % 2 ? 0.7 : 1.12 }))]],
  circles: ['round', (tint, other) => [rowsOf(120, 92, (x, y, i, row) => oval(x + row % 2 * 60 - 30, y, 42, 31, 'none', `stroke="${other}" stroke-width="7" opacity=".85"`))]],
  foot: ['round', tint => [oval(0, 46, 130, 110, bright(tint, 0.5)), [[-112, -60, 34], [-58, -104, 38], [6, -118, 40], [70, -100, 36], [122, -56, 30]].map(([x, y, size]) => oval(x, y, size, size * 0.86, bright(tint, 0.5)))]],
  moon: ['round', tint => [[-120, -50, 44], [90, 70, 60], [40, -110, 30], [-60, 110, 34], [170, -40, 26]].map(([x, y, size]) => [oval(x, y, size, size * 0.74, dark(tint, 0.14)), oval(x + 4, y + 5, size * 0.84, size * 0.6, dark(tint, 0.07))])],
  cloud: ['cloth', tint => [[-150, -70, 110], [60, -90, 130], [170, 40, 110], [-70, 90, 140]].map(([x, y, size]) => oval(x, y, size, size * 0.7, bright(tint, 0.55), 'opacity=".8"'))],
};

/** "planks #B98F66": the court of a place on that ground; a second colour is what its pattern is drawn in. */
export function courtOf(words, ground) {
  const [word, tint, other = dark(tint)] = words.split(' '), [outline, surface] = courts[word];
  return [painted(outline, 10, dark(ground, 0.3)), painted(outline, 0, tint), within(outline, surface(tint, other))];
}

// ---- what lies under each group of things, by its word; no two places have the same outline ----
const banked = (grow, tint, seed) => d(blob(290 * grow, 190 * grow, randomNumbers(seed), 13), tint);
export const patches = {
  bare: (tint, seed) => [soft(296, 196, tint, 0.75, seed), soft(200, 124, bright(tint), 0.45, seed + 40)],
  pond: (tint, seed, ground) => [banked(1, bright(ground, 0.5), seed), banked(0.95, dark(tint, 0.24), seed), place(0, 7, banked(0.92, tint, seed)),
    [[-130, -50], [20, -84], [96, 30], [-60, 64]].map(([x, y]) => line(`M${x} ${y}q17 -9 34 0t34 0`, 4.5, '#FFFFFF', 'opacity=".6"'))],
  flags: (tint, seed) => [soft(296, 196, tint, 0.35, seed), scattered(24, 240, 150, flag(74, tint), seed)],
  rows: (tint, seed) => [soft(296, 196, tint, 0.45, seed), some(9, i => line(`M${-230 + Math.abs(i - 4) * 22} ${i * 34 - 136}H${230 - Math.abs(i - 4) * 22}`, 10, dark(tint, 0.12), 'stroke-dasharray="22 16"'))],
};

// ---- the light, by its words ----
const hours = {
  dawn: ground => [sun(-0.5, -0.42, '#FFE2A0', 0.7), frame(deep(ground), 0.5)],
  morning: ground => [sun(-0.4, -0.46, '#FFFFFF', 0.5), frame(deep(ground), 0.45)],
  noon: ground => [sun(0.1, -0.5, '#FFFDD0', 0.6), frame(deep(ground), 0.4)],
  grey: ground => [frame(deep(ground), 0.7)],
  gold: ground => [sun(0.5, -0.4, '#FFE68A', 0.8), frame(deep(ground), 0.55)],
  sunset: ground => [sun(-0.52, -0.34, '#FFC860', 0.9), frame(deep(mix(ground, '#F07838', 0.4)), 0.7)],
  night: ground => [frame(deep(ground), 0.8, 0.42)],
  mist: () => [veils('#FFFFFF', 0.1, 4)], fog: () => [veils('#FFFFFF', 0.12, 5)], steam: () => [veils('#FFFFFF', 0.1, 3)],
  beams: () => [rays('#FFFBC8', 0.16, 0.4)], slant: () => [rays('#FFE9A0', 0.14, -0.5)], clouds: ground => [(width, height) => [[-0.2, -0.24], [0.28, 0.2]].map(([x, y], i) => place(width * x, height * y, soft(280, 140, deep(ground), 0.16, i + 2)))],
  lamps: ground => [(width, height) => [[-0.36, -0.3], [0.38, -0.08], [-0.3, 0.3]].map(([x, y]) => oval(width * x, height * y, 200, 160, glow(mix(ground, '#FFF6C8', 0.5)), 'opacity=".5"'))],
  moon: () => [sun(0.36, -0.42, '#D8E6FF', 0.6, 0.6)],
  rainbow: () => [(width, height) => ['#F4A8B8', '#F8D890', '#F6F4A8', '#A8E4C0', '#A8CCF4', '#CDB4F0'].map((tint, i) => oval(width * 0.1, height * 0.3, width * 0.78 - i * 26, height * 0.62 - i * 26, 'none', `stroke="${tint}" stroke-width="27" opacity=".26"`))],
  beam: () => [(width, height) => d(`M${width * 0.5} ${-height * 0.36}L${-width * 0.6} ${-height * 0.1}V${height * 0.24}z`, '#FFF3B8', 'opacity=".26"')],
  aurora: () => [(width, height, random) => ['#8CF0C0', '#8CD0F4', '#C8A8F4'].map((tint, i) => place((i - 1) * 60, height * (i * 0.13 - 0.4), d(blob(width * 0.6, 70, random, 12), tint, 'opacity=".26"'), { turn: -12 }))],
  embers: () => [(width, height) => oval(0, height * 0.54, width * 0.8, height * 0.3, glow('#FFA050'), 'opacity=".45"')],
};

/** "dawn mist": an hour, and what else there is to see on that ground. */
export const lightOf = (words, ground) => words.split(' ').filter(name => name in hours).flatMap(name => hours[name](ground));

// ---- what is in the air, by its word; families.xml says how it moves ----
const leaf = tint => () => [d('M-11 0Q0 -9 12 0Q0 8 -11 0z', tint), line('M-11 0H8', 1.4, colour.ink, 'opacity=".25"')];
const dot = (size, tint) => () => oval(0, 0, size, size, tint);
const airs = {
  leaf: (tint = '#C98A4A') => [leaf(tint)], petal: (tint = '#F6B6CC') => [leaf(tint)], feather: (tint = '#FFFFFF') => [feather(tint)], seed: () => [seed], drop: () => [drop], flake: (tint = '#FFFFFF') => [dot(5, tint)], puff: () => [puff], gust: () => [gust],
  spark: (tint = '#FFE9A8') => [spark(tint, 2.6)], dust: (tint = '#FFF3CC') => [dot(2.4, tint)], scrap: (tint = '#FFFAEC') => [() => d('M-9 -5L8 -7L10 5L-7 7z', tint)], bubble: () => [() => [oval(0, 0, 11, 11, '#FFFFFF', 'opacity=".4"'), oval(-3, -4, 3, 2.4, '#FFFFFF')]],
};
export const airOf = words => { const [word, tint] = words.split(' '); return airs[word](tint); };
