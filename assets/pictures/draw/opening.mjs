// The six pictures of the opening film. Each is drawn around its own middle, a little larger than the screen shows, so that the
// camera has room; what moves is drawn by itself.
import { box, colour, curve, fade, glow, line, mix, oval, place, randomNumbers } from './base.mjs';
import { shadow } from './figures.mjs';
import { tuft } from './lands.mjs';
import { ours, star } from './ours.mjs';
import { bush, thing, tree } from './scenery.mjs';
import { bright, d, dark, noto, puff } from './shapes.mjs';
import { farmland, grove, pond, rise, river, road, smoke, village } from './travel.mjs';
import { everyday, withHair, wren } from './wren.mjs';

export const [width, height] = [840, 1440];
const full = fill => box(0, 0, width, height, 0, fill);
const some = (count, draw) => Array.from({ length: count }, (_, i) => draw(i));
const hill = (points, fill) => d(`${curve(points)}V${height / 2}H${-width / 2}z`, fill);
const cloud = (x, y, size, tint = '#FFFFFF') => place(x, y, [puff(0, size * 0.16, size, mix(tint, '#8FB4E0', 0.4)), puff(0, 0, size, tint)]);

// ---- those who live here ----

const people = {
  plover: { hair: '#E9E2EA', coat: '#E8705A', lining: '#A83C3C', hat: '#FFF6E4', band: '#E8705A', legs: '#7A4A5A', boots: '#8A5A3C', scarf: '#FFFFFF' },
  siskin: { hair: '#D9962E', coat: '#6FAE4C', lining: '#3F7A35', hat: '#F2CE74', band: '#5DAA45', legs: '#6A86B8', boots: '#4F8A5A', scarf: '#F08A4A', isStraw: true },
  pipit: { hair: '#3A2A44', coat: '#C8405A', lining: '#7A1E3C', hat: '#C8405A', band: '#FFD65A', legs: '#3A3A5A', boots: '#3A2A3C', scarf: '#FFD65A' },
  snipe: { hair: '#8E96A8', coat: '#EDF4F8', lining: '#9FB4C8', hat: '#7FA6BE', band: '#FFFFFF', legs: '#5A7890', boots: '#5A4A48', scarf: '#4FB8B0', trim: '#BFD4E0' },
  linnet: { hair: '#C4502E', coat: '#9A6FD0', lining: '#5F3A9E', hat: '#F3D8F0', band: '#9A6FD0', legs: '#5A3A7A', boots: '#B4552F', scarf: '#FFC8DC', isFurry: true },
};
export const names = Object.keys(people);

const parts = ['scarf', 'hair', 'leg-left', 'leg-right', 'arm-left', 'coat', 'body', 'head', 'hat', 'arm-right'];
const poses = {
  waits: { face: 'cross', 'arm-left': { turn: -16 }, 'arm-right': { turn: 16 }, head: { turn: 3, y: 2 }, body: { y: 2 } },
  writes: { face: 'cross', body: { turn: 7 }, 'arm-right': { turn: -34 }, 'arm-left': { turn: 12 }, head: { turn: 5 } },
  skips: { face: 'happy', body: { turn: 6, y: -10 }, 'leg-left': { turn: 40, y: -12 }, 'leg-right': { turn: -34, y: -8 }, 'arm-left': { turn: 78, y: -2 },
    'arm-right': { turn: -70, y: -2 }, head: { turn: -4 }, hat: { y: -7, turn: -5 }, scarf: { turn: 18, wide: 1.1 } },
  waves: { face: 'happy', body: { y: -2 }, 'arm-right': { turn: -98, y: -2 }, 'arm-left': { turn: 14 }, head: { turn: 4 } },
};
export const citizen = (name, pose) => [pose !== 'skips' && shadow(44), withHair(wren(poses[pose], { ...everyday, ...people[name] }, null, { only: parts }), people[name].hair)];

// ---- 1: a small green country with excellent manners ----

const beams = some(14, i => {
  const at = bend => [Math.cos, Math.sin].map(part => Math.round(part(i / 14 * 2 * Math.PI + bend) * 1100)).join(' ');
  return d(`M0 0L${at(-0.1)}L${at(0.1)}z`, '#FFFBE0', 'opacity=".2"');
});

export function country() {
  const random = randomNumbers(5);
  const tufts = some(46, () => { const y = 150 + random() * 480; return tuft(random() * width - width / 2, y, '#5AA048', 0.5); });
  const daisies = some(60, () => { const y = 290 + random() * 330; return place(random() * width - width / 2, y, [oval(0, 0, 7, 5.4, random() < 0.6 ? '#FFFFFF' : '#FFE36B'), oval(0, 0, 2.8, 2.3, '#F2A51E')]); });
  const wood = (x, y, scale, seed) => place(x, y, grove(seed), { scale });
  return [
    full(fade('#4FA8F0', '#E4F6FF', 0.02, 0.36)), place(190, -470, [oval(0, 0, 420, 420, glow('#FFF3B8')), beams, oval(0, 0, 58, 58, '#FFF6C8'), oval(0, 0, 48, 48, '#FFE88A')]),
    cloud(-270, -470, 44), cloud(-20, -560, 34), cloud(330, -330, 30), cloud(-150, -330, 24),
    hill([[-420, -214], [-300, -268], [-180, -236], [-60, -290], [90, -240], [230, -286], [420, -226]], fade('#A9D8C0', '#8FCB98', 0, 0.2)),
    hill([[-420, -150], [-240, -206], [-40, -172], [170, -214], [420, -150]], fade('#B5E08C', '#86C46A', 0, 0.3)),
    place(-250, -148, farmland(92, 26, '#F0D878', 7, 2)), place(262, -152, farmland(96, 26, '#C8D86A', 7, 3)), place(60, -170, farmland(70, 16, '#E8B86A', 5, 4)),
    wood(-90, -176, 0.4, 3), wood(372, -182, 0.42, 5), place(-340, -176, thing(0, 'landmark'), { scale: 0.4 }),
    hill([[-420, -60], [-200, -112], [40, -84], [240, -118], [420, -70]], fade('#C4E884', '#7FC25E', 0, 0.5)),
    place(0, 20, river([[-470, -56], [-330, -36], [-220, 10], [-250, 78], [-420, 130], [-500, 150]], 34)),
    place(0, 0, road([[60, 620], [130, 430], [20, 280], [-40, 180], [40, 110], [70, 60]])),
    place(250, 56, farmland(120, 44, '#F2DC84', 8, 7)), place(330, 150, farmland(110, 46, '#D6E27A', 7, 8)),
    wood(-330, -46, 0.66, 7), wood(300, -44, 0.6, 9), place(54, 40, village(), { scale: 1.24 }), smoke(-60, -80),
    place(-296, 180, thing(0, 'landmark'), { scale: 0.86 }), wood(-180, 200, 0.8, 11), wood(330, 250, 0.95, 13), tufts,
    hill([[-420, 330], [-220, 286], [40, 320], [250, 282], [420, 330]], fade('#CDEB80', '#74BC52', 0, 0.8)), daisies,
    place(-372, 372, tree(66, '#79B44A', '#E8604C'), { scale: 1.25 }), place(384, 366, tree(60, '#6AA648', '#F2C04A'), { scale: 1.25 }),
  ];
}

const flagTints = ['#F7505A', '#FFC42E', '#46B6F7', '#7ED43F', '#C98AF0'];
/** A line of little flags from one edge to the other. */
export const bunting = () => {
  const at = share => [(share - 0.5) * width, 90 * (1 - (2 * share - 1) ** 2) - 45], spots = some(13, i => at((i + 0.5) / 13));
  return ours([line(curve(some(15, i => at(i / 14))), 5, '#8A5A3C'), spots.map(([x, y], i) => place(x, y, [d('M-21 0H21L0 50z', flagTints[i % 5]), d('M0 0H21L0 50z', dark(flagTints[i % 5], 0.16)),
    box(0, 1, 44, 7, 3, '#FFFBEE')], { turn: (0.5 - (i + 0.5) / 13) * -26 }))]);
};
export const cloudInFront = () => [cloud(-120, 30, 110), cloud(110, 44, 120), cloud(0, 0, 130)];

// ---- 2 and 3: the windowsill of the Complaints Office ----

const plank = (x, y, wide, high, tint = '#B4774A') => [box(x, y, wide, high, 7, dark(tint, 0.4)), box(x, y - 3, wide, high - 6, 6, tint), box(x, y - high / 2 + 5, wide - 12, 4, 2, bright(tint, 0.35))];
const brick = (x, y, tint) => [box(x, y + 2, 56, 24, 6, dark(tint, 0.16)), box(x, y, 54, 21, 5, tint)];
const geranium = (x, y) => place(x, y, ours([d('M-34 0H34L26 44H-26z', '#D0694A'), box(0, 3, 78, 15, 6, '#E88A5E'), bush(30, '#5FA84A'),
  [[-26, -28], [0, -46], [24, -30], [-6, -18], [36, -14], [-38, -10]].map(([fx, fy], i) => [oval(fx, fy, 11, 10, i % 2 ? '#F7505A' : '#FF8A9C'), oval(fx - 2, fy - 3, 4, 3, '#FFFFFF', 'opacity=".6"')])]));
const shelf = (y, seed) => { const random = randomNumbers(seed); let x = -176; return [box(0, y + 6, 372, 12, 3, '#7A4A34'), some(15, () => {
  const wide = 15 + random() * 13, high = 46 + random() * 26, tint = ['#C8505A', '#4F86C6', '#E2B04A', '#6FA85A', '#9A6FD0', '#F0DCB8'][Math.floor(random() * 6)]; x += wide + 1.5;
  return x < 178 && [box(x - wide / 2, y - high / 2, wide, high, 3, tint), box(x - wide / 2, y - high * 0.7, wide - 4, 5, 1, bright(tint, 0.5))];
})]; };

export function office() {
  const random = randomNumbers(8), sill = 170;
  return [
    full(fade('#FBE9C8', '#EFD2A2')),
    some(34, () => brick(random() * 780 - 390, random() * 900 - 680, mix('#E8B88A', '#F3D2A8', random()))),
    // Timber, and the roof's edge.
    [-400, -250, 400].map(x => plank(x, -120, 40, 1000, '#9A6240')), plank(0, -470, 860, 44, '#9A6240'), d('M-262 -448L-392 -290V-240L-240 -424z', '#9A6240'),
    some(10, i => place(-405 + i * 90, -672, [d('M-48 -60H48V40Q0 92 -48 40z', i % 2 ? '#4A6FC4' : '#5F86DC'), d('M-48 30Q0 84 48 30V40Q0 92 -48 40z', '#33509A')])),
    // The window with the office behind it.
    box(100, -78, 446, 524, 20, '#7A4A34'), box(100, -78, 426, 504, 14, '#C98F5A'), box(100, -78, 392, 470, 8, fade('#6A4A5A', '#A8705A')),
    place(100, -150, shelf(0, 3)), place(100, -52, shelf(0, 7)), oval(100, -286, 200, 130, glow('#FFE9A0'), 'opacity=".75"'),
    place(100, -268, [line('M0 -60V-24', 5, '#3A2433'), d('M-46 0Q-40 -34 0 -34T46 0z', '#4FA86A'), oval(0, 2, 14, 11, '#FFF6C8')]),
    d('M-96 -313H-10Q-20 -180 -96 -90z', '#F4F0FF'), d('M-96 -313H-60Q-66 -200 -96 -110z', '#D8CCF0'), d('M296 -313H210Q220 -180 296 -90z', '#F4F0FF'), d('M296 -313H260Q266 -200 296 -110z', '#D8CCF0'),
    // The awning.
    place(100, -352, [some(8, i => [d(`M${-248 + i * 62} -56H${-186 + i * 62}V34a31 27 0 0 1 -62 0z`, i % 2 ? '#FFF6E4' : '#F7505A'), d(`M${-248 + i * 62} 20H${-186 + i * 62}V34a31 27 0 0 1 -62 0z`, '#2A1633', 'opacity=".14"')]), box(0, -60, 520, 20, 8, '#8A3C44')]),
    plank(100, sill + 14, 560, 40, '#C98A54'), [-120, 320].map(x => d(`M${x - 18} ${sill + 32}H${x + 18}Q${x + 12} ${sill + 76} ${x - 10} ${sill + 86}z`, '#8A5638')),
    geranium(318, sill - 46), lampAndSign(),
    // The pavement.
    box(0, 560, width, 400, 0, fade('#C9B8C4', '#A696AC')), box(0, 364, width, 14, 0, '#8A7890'),
    some(4, row => some(9, i => box((i - 4) * 106 + (row % 2 ? 53 : 0), 398 + row * 46, 98, 38, 12, mix('#D8C8D0', '#BCAABC', random())))),
  ];
}
const lampAndSign = () => place(-318, -262, ours([line('M-74 -64H40M-74 -20Q-30 -24 -10 -60', 9, '#4A3460'), line('M-30 -62V-40M30 -62V-40', 5, '#4A3460'), box(0, 18, 130, 118, 18, '#4A6FC4'), box(0, 18, 110, 98, 12, '#FFF6E4'),
  place(0, 22, [box(0, 4, 70, 50, 6, '#FFFFFF', 'stroke="#C98A54" stroke-width="4"'), line('M-33 -18L0 8L33 -18', 4, '#C98A54'), oval(0, 10, 10, 10, '#F7505A')])]));

/** What hangs over somebody's head until it is written down. */
export const grumble = () => ours([puff(0, 0, 26, '#6E5A8C'), line('M-22 6q5 -16 10 0t10 0t10 0t10 0', 4.5, '#2A1633')]);
/** On which whoever writes stands: nobody here is tall. */
export const step = () => [shadow(70), ours([box(0, -42, 132, 84, 8, '#B4774A'), box(0, -76, 148, 18, 7, '#D89C68'), line('M-60 -50H60M-60 -24H60', 4, '#8A5638'), box(0, -38, 20, 84, 3, '#C98A54')])];

const scribble = (x, y, long, seed) => {
  const random = randomNumbers(seed); let path = `M${x} ${y}`;
  for (let at = 0; at < long; at += 9) path += `q3 ${-5 - random() * 7} 5 0t4 0`;
  return path;
};
/** The Grumble Book, open. Its middle lies on 0|0, 300 wide. */
export const openBook = (lines = 0) => ours([
  d('M-158 -66Q-80 -96 0 -70Q80 -96 158 -66L170 84Q80 58 0 84Q-80 58 -170 84z', '#8A2C4A'), d('M-158 74Q-76 46 0 74Q76 46 158 74L160 66Q78 34 0 62Q-78 34 -160 66z', '#E8D2A8'),
  d('M-148 -74Q-76 -102 0 -74V64Q-78 36 -156 64z', '#FFFBEE'), d('M148 -74Q76 -102 0 -74V64Q78 36 156 64z', '#FFF5DC'), d('M0 -73Q22 -80 44 -83L46 45Q22 50 0 63z', '#E4CFA8', 'opacity=".7"'),
  d('M0 -73Q-14 -78 -28 -80L-28 46Q-14 50 0 63z', '#E4CFA8', 'opacity=".4"'), d('M-8 64L-4 112L8 98L16 112L12 60z', '#F7505A'),
  some(lines, i => line(scribble(-132, -56 + i * 19 - i, 92 - (i * 37) % 30, i + 3), 3.6, '#3C2A66')),
]);
/** One more complaint, written from its left end on. */
export const written = seed => line(scribble(0, 0, 96, seed), 4, '#3C2A66');

/** The same book in the evening, from very near. */
export function evening() {
  const random = randomNumbers(4);
  return [
    full(fade('#2A2A5E', '#5A4A8A', 0, 0.7)),
    // The town's roofs, far away.
    some(9, i => place(-380 + i * 96, -70 - (i * 53) % 46, [d('M-62 260V0L0 -66L62 0V260z', mix('#38306A', '#4A3C7C', (i % 3) / 2)), random() < 0.7 && [box(-16, 44, 24, 30, 4, '#FFD978'), box(-16, 44, 3, 30, 0, '#8A6A5A')]])),
    some(5, i => cloud(-350 + i * 180, -590 + (i % 2) * 60, 96, i % 2 ? '#4A4480' : '#3C3870')), some(5, i => cloud(-280 + i * 160, -500 - (i % 2) * 50, 70, '#5A5494')),
    // The window's frame.
    [-398, 398].map(x => plank(x, -100, 66, 1300, '#6A4458')), place(-306, -230, ours([line('M0 -120V-52', 6, '#2A1633'), d('M-30 -40L0 -66L30 -40z', '#3A2C50'), box(0, 0, 52, 78, 8, '#FFDC7A'), box(0, 42, 64, 12, 4, '#3A2C50'), line('M0 -38V38', 4, '#3A2C50')])),
    oval(-306, -226, 230, 230, glow('#FFD470'), 'opacity=".55"'),
    // The sill.
    box(0, 470, width, 620, 0, fade('#7A4C5C', '#4A2C48', 0, 0.6)), box(0, 168, width, 18, 0, '#A06A70'), [250, 330, 430].map((y, i) => line(`M-420 ${y}Q-100 ${y + 12 - i * 9} 420 ${y - 4}`, 4, '#4A2C44', 'opacity=".6"')),
    oval(10, 402, 340, 50, '#1C0D26', 'opacity=".4"'),
  ];
}
export const bigBook = () => place(0, 0, [openBook(6), place(28, 0, some(5, i => line(scribble(-6, -50 + i * 19, 92 - (i * 29) % 34, i + 13), 3.6, '#3C2A66')))], { scale: 2 });
export const raindrop = () => [d('M0 -34Q15 -6 15 6a15 14 0 0 1 -30 0Q-15 -6 0 -34z', '#8FD4FF'), oval(-5, 4, 4, 6, '#FFFFFF', 'opacity=".8"')];
export const rainStreak = () => line('M0 -16V16', 4, '#BFE0FF');
export const run = () => d('M-3 0Q0 -4 3 0Q4 40 9 60a10 10 0 1 1 -18 0Q-4 40 -3 0z', '#3C2A66');
export const bolt = () => [d('M20 -200L-50 -20H0L-40 190L80 -60H24L70 -200z', '#FFF6B8', 'stroke="#FFFFFF" stroke-width="12" stroke-linejoin="round"')];

// ---- 4: the ink marches ----

const pool = 'M-150 -20C-176 -96 -96 -150 -30 -136C10 -176 112 -160 132 -96C190 -78 196 24 140 52C128 116 44 136 -2 108C-62 140 -146 104 -142 52C-176 36 -176 0 -150 -20z';
export const blot = () => [d(pool, colour.ink), [[-206, -70, 18], [-190, 84, 12], [206, -104, 15], [224, 20, 10], [60, -196, 13], [-84, -190, 8], [176, 118, 13]].map(([x, y, size]) => oval(x, y, size, size, colour.ink)),
  d('M-112 -60C-96 -104 -44 -118 -12 -112', 'none', 'stroke="#7A54AE" stroke-width="13" stroke-linecap="round" opacity=".8"')];
export const page = () => [full(fade('#FFFBEE', '#F6E6C4')), some(17, i => line(`M-420 ${-640 + i * 80}H420`, 3, '#C9D4EC')), line('M-300 -710V710', 4, '#F2A0A8'),
  some(5, i => place(-250, -566 + i * 80, line(scribble(0, 0, 420 - (i * 97) % 200, i + 31), 8, '#54418C'), { scale: 1 })), some(4, i => line(scribble(-250, 396 + i * 80, 460 - (i * 83) % 240, i + 51), 8, '#54418C')),
  [[-180, -40, 12], [210, 190, 16], [-230, 250, 9], [250, -210, 11]].map(([x, y, size]) => oval(x, y, size, size, '#54418C', 'opacity=".5"'))];
export const eye = () => [oval(0, 0, 30, 36, '#FFFFFF')];
export const pupil = () => [oval(0, 0, 13, 16, '#2A1633'), oval(-4, -6, 4, 5, '#FFFFFF')];
export const boot = () => ours([d('M-30 -70H24V-26Q62 -22 66 6Q66 16 56 16H-30Q-40 16 -40 6z', '#D9603A'), d('M-40 4H66Q66 18 56 18H-30Q-40 18 -40 4z', '#7A2C2C'), box(-3, -66, 66, 22, 10, '#FFF1D2'), line('M26 -18Q44 -14 50 -4', 6, '#FFA07A')]);

/** A still of it, which invites to the film. */
export const still = () => [box(0, 6, 178, 128, 22, colour.ink, 'opacity=".3"'), box(0, 0, 178, 128, 22, colour.ink), box(0, 0, 166, 116, 17, colour.white),
  box(0, 0, 152, 102, 11, fade('#FFFBEE', '#F6E6C4')), some(4, i => line(`M-74 ${-36 + i * 24}H74`, 2, '#C9D4EC')),
  place(0, -7, [[-86, 86].map(x => place(x, 262, boot(), { scale: 1.6 })), place(0, 0, blot(), { scale: 1.2 }),
    [-70, 60].map(x => place(x, -14, [eye(), place(10, 6, pupil())], { scale: 1.5 }))], { scale: 0.165 })];

export function storm() {
  const inks = ['#3B2266', '#54318C', '#6E45AE'], random = randomNumbers(12);
  return [
    full(fade('#24164A', '#F08A6A', 0, 0.42)), place(0, -150, [oval(0, 0, 460, 300, glow('#FFC88A')), place(0, 0, beams, { opacity: 0.8 })]),
    [[-360, -560, 110, 0], [-190, -610, 120, 0], [10, -630, 130, 0], [220, -600, 120, 0], [380, -550, 100, 0], [-300, -470, 74, 1], [-120, -500, 84, 1], [90, -510, 84, 1], [290, -470, 78, 1], [-390, -370, 52, 2], [390, -370, 56, 2]]
      .map(([x, y, size, depth]) => [puff(x, y, size, inks[depth]), puff(x - size * 0.1, y + size * 0.16, size * 0.76, mix(inks[depth], '#FF9A8A', 0.22))]),
    hill([[-420, -130], [-200, -176], [0, -196], [210, -172], [420, -124]], fade('#6A5A8A', '#4A6A5A', 0, 0.5)),
    hill([[-420, 10], [-180, -40], [60, -62], [260, -34], [420, 20]], fade('#7A8A5E', '#4E7A50', 0, 0.6)),
    d(`${curve([[-14, -196], [-70, -60], [-130, 130], [-230, 420], [-330, 720]])}H330${curve([[330, 720], [230, 420], [130, 130], [70, -60], [18, -196]]).replace('M', 'L')}z`, fade('#B08A78', '#E2BE94')),
    some(40, () => { const near = random(); return place(random() * 820 - 410, 20 + near * 640, tuft(0, 0, '#3A5E44', 0.7), { scale: 0.7 + near * 1.3 }); }),
    some(22, i => { const near = i / 22; return place((i % 2 ? 1 : -1) * (14 + near * 46), -120 + near * near * 800, [oval(0, 0, 9, 13, inks[1]), oval(0, 19, 7, 6, inks[1])], { scale: 0.4 + near * 1.5, opacity: 0.55 }); }),
  ];
}

// ---- 5: they can read ----

/** Where they go stands on the cover; the words are the caption's. */
export const cover = () => ours([d('M-206 -250H190Q212 -250 212 -228V236Q212 258 190 258H-206z', '#6A1E3A'), d('M-196 -240H182Q200 -240 200 -222V226Q200 244 182 244H-196z', '#A8324F'), box(-186, 2, 40, 486, 6, '#7A2440'),
  box(22, 2, 308, 432, 20, 'none', 'stroke="#FFC42E" stroke-width="7"'), [[-122, -206, 0], [166, -206, 90], [166, 210, 180], [-122, 210, 270]].map(([x, y, turn]) => place(x, y, d('M-12 -12H44Q38 34 -12 44z', '#FFC42E'), { turn })),
  oval(22, -50, 112, 112, '#FFC42E'), oval(22, -50, 98, 98, '#7A2440'), noto('dragon-face', 22, -50, 158, 0, '#FFB42E'),
  place(-46, 128, [box(0, 0, 84, 58, 7, '#FFFDF4'), line('M-38 -24L0 8L38 -24', 5, '#D9A86A'), oval(0, 8, 10, 10, '#F7505A')]), d('M20 116H70V96L114 130L70 164V144H20z', '#FFC42E')]);

export function nestLand() {
  const random = randomNumbers(21);
  return [
    full(fade('#6FC0F2', '#EAF7E0', 0, 0.42)), place(0, -200, [oval(0, 0, 420, 360, glow('#FFF3B8')), place(0, 0, beams, { opacity: 0.7 })]), cloud(-280, -500, 50), cloud(250, -560, 60), cloud(330, -360, 30),
    hill([[-420, -190], [-200, -236], [40, -206], [240, -240], [420, -186]], fade('#A8DC98', '#7FC070', 0, 0.4)), place(-330, -200, grove(4), { scale: 0.62 }), place(320, -206, grove(6), { scale: 0.66 }),
    hill([[-420, -70], [-200, -110], [60, -90], [420, -76]], fade('#BDE67C', '#66AE50', 0, 0.6)), some(40, () => tuft(random() * 820 - 410, -50 + random() * 600, '#4F9A48')),
  ];
}
const twigs = (seed, count, rx, ry, from, to, tints, wide) => { const random = randomNumbers(seed); return some(count, i => {
  const turn = from + (to - from) * (i + random() * 0.8) / count, reach = 0.9 + random() * 0.16, x = Math.cos(turn) * rx * reach, y = Math.sin(turn) * ry * reach, long = 60 + random() * 70, tint = tints[Math.floor(random() * tints.length)];
  return place(x, y, [box(0, 3, long * 2, wide, wide / 2, dark(tint, 0.45)), box(0, 0, long * 2, wide - 5, wide / 2, tint), box(-long * 0.2, -wide * 0.16, long * 1.1, 4, 2, bright(tint, 0.35))],
    { turn: Math.atan2(Math.cos(turn) * ry, -Math.sin(turn) * rx) * 180 / Math.PI + (random() - 0.5) * 30 });
}); };
const woods = ['#B07A48', '#94603A', '#C99460', '#7E5034'];
export const nestBehind = () => ours([oval(0, 10, 372, 150, '#5A3626'), twigs(3, 34, 360, 138, Math.PI * 0.98, Math.PI * 2.02, woods, 24), oval(0, 26, 320, 118, '#4A2C24'), oval(0, 44, 270, 92, '#6A4030'),
  some(9, i => place(-200 + i * 50, 50 + (i * 31) % 26, noto('feather', 0, 0, 54, i * 47), { opacity: 0.9 }))]);
export const nestBefore = () => ours([d('M-392 -10Q-370 250 0 262T392 -10Q300 110 0 116T-392 -10z', '#6A4030'), twigs(5, 46, 368, 150, 0.02, Math.PI - 0.02, woods, 26), place(0, 42, twigs(9, 34, 330, 146, 0.1, Math.PI - 0.1, woods, 28)),
  place(0, 84, twigs(11, 26, 270, 138, 0.2, Math.PI - 0.2, woods, 28))]);

// ---- 6: the Complaints Office, from inside ----

const desk = (x, y, scale, thing) => place(x, y, [oval(0, 60, 150, 20, '#2A1633', 'opacity=".25"'), [-104, 104].map(leg => box(leg, 26, 16, 76, 4, '#8A5638')), d('M-140 -26H140L150 0H-150z', '#D89C68'), box(0, 6, 300, 16, 5, '#A86C44'), thing], { scale });
const lunch = [noto('sandwich', -30, -46, 58), place(56, -40, [d('M-34 22L-22 -30H26L34 22z', '#FFFBEE', 'stroke="#C9A884" stroke-width="3"'), noto('fork-and-knife-with-plate', 2, -3, 34)])];
const things = [lunch, [noto('hot-beverage', -60, -48, 46), noto('sandwich', 50, -46, 58)], [noto('card-index-dividers', -64, -50, 66), noto('sandwich', 50, -46, 58)], [noto('potted-plant', 70, -56, 62), noto('sandwich', -40, -46, 56)]];

export function desks() {
  const ray = (x, opacity) => d(`M${x} -420H${x + 130}L${x + 420} 640H${x + 120}z`, '#FFF6C8', `opacity="${opacity}"`);
  return [
    full(fade('#8FB4C8', '#6A86A8', 0, 0.5)), some(12, i => box(-420 + i * 76, -250, 4, 900, 0, '#7AA0B8')), box(0, 40, width, 26, 0, '#8A5638'), box(0, 390, width, 680, 0, fade('#C98F62', '#8A5A48', 0, 0.7)),
    some(7, i => line(`M${(i - 3) * 90} 54L${(i - 3) * 330} 710`, 4, '#8A5A44', 'opacity=".6"')),
    // Morning comes in.
    [-236, 60].map(x => place(x, -290, [box(0, 0, 220, 300, 16, '#FFF6E4'), box(0, 0, 190, 270, 8, fade('#7FD0F8', '#E8F8D8')), oval(40, -40, 80, 80, glow('#FFF6B8')), hillOutside(), line('M0 -134V134M-94 0H94', 9, '#FFF6E4'), box(0, 160, 250, 20, 6, '#E2C49A')])),
    place(290, -350, [oval(0, 0, 62, 62, '#2A1633'), oval(0, 0, 55, 55, '#FFF6E4'), some(12, i => place(0, 0, box(0, -45, 4, 10, 2, '#4A3460'), { turn: i * 30 })), line('M0 0V-38', 6, '#2A1633'), line('M0 0L-26 0', 7, '#2A1633'), oval(0, 0, 6, 6, '#F7505A')]),
    place(296, -120, [box(0, 0, 150, 320, 8, '#7A4A54'), some(4, i => [box(0, -114 + i * 76, 132, 66, 6, '#A86C64'), box(0, -114 + i * 76, 50, 18, 4, '#FFF1D2'), oval(0, -94 + i * 76, 9, 6, '#FFC42E')])]),
    ray(-330, 0.22), ray(-40, 0.22),
    desk(-280, 70, 0.56, things[1]), desk(-60, 70, 0.56, things[0]), desk(150, 70, 0.56, things[3]), desk(-262, 160, 0.84, things[2]), desk(262, 160, 0.84, things[0]),
  ];
}
const hillOutside = () => d('M-94 134V60Q-40 20 10 56T94 50V134z', '#7FC46A');
const pile = (x, y, count, seed) => { const random = randomNumbers(seed); return some(count, i => place(x + (random() - 0.5) * 16, y - i * 15, [box(0, 0, 116, 17, 4, '#D9B98C'), box(0, -2, 112, 12, 3, i % 3 ? '#FFFBEE' : '#F3E2BE'), i % 4 === 1 && oval(34, 0, 7, 6, '#F7505A')], { turn: (random() - 0.5) * 7 })); };
/** Wren gets up, and takes her quill. */
export const clerk = isReady => wren(isReady ? { face: 'happy', 'arm-right': { turn: -78, y: -2 }, weapon: { turn: 80 }, 'arm-left': { turn: 10 }, head: { turn: 3 }, feather: { turn: -6 } }
  : { face: 'calm', isEmpty: true });
export const gleam = () => d('M0 -40Q4 -4 40 0Q4 4 0 40Q-4 4 -40 0Q-4 -4 0 -40z', '#FFFDE8', 'stroke="#FFC42E" stroke-width="4" stroke-linejoin="round"');
/** The last desk, before whoever sits there. */
export const lastDesk = () => ours([[-270, 270].map(x => box(x, 180, 60, 300, 8, '#8A5638')), box(0, 170, 540, 240, 0, '#B4774A'), box(0, 170, 480, 190, 14, '#C98A54'), box(0, 170, 452, 162, 10, '#B87C4C'),
  place(0, 166, [box(0, 0, 150, 100, 10, '#FFFDF4'), line('M-70 -44L0 14L70 -44', 8, '#D9A86A'), oval(0, 14, 20, 20, '#F7505A'), star(0, 14, 10, '#FFD0D4')]), d('M-330 0H330L352 46H-352z', '#E0A872'), box(0, 52, 706, 28, 9, '#A86C44'),
  pile(-242, 10, 7, 3), pile(-124, 16, 3, 5), pile(236, 12, 5, 7), place(130, 6, [d('M-28 8V-24Q-28 -36 -14 -38V-50H14V-38Q28 -36 28 -24V8z', '#3C55D8'), box(0, -52, 36, 10, 4, '#FFC42E'), oval(-12, -16, 5, 10, '#FFFFFF', 'opacity=".6"')])]);

// ---- around them ----

/** The page on which the captions stand: its upper edge was torn out by hand. */
export function paper() {
  const random = randomNumbers(17), edge = some(39, i => `L${-420 + i * 22} ${-250 + Math.round(random() * 13)}`).join('');
  return [d(`M-420 260V-240${edge}L420 260z`, '#2A1633', 'opacity=".35" transform="translate(0 -9)"'), d(`M-420 260V-240${edge}L420 260z`, '#FFF5DF'),
    [-150, -90, -30].map(y => line(`M-330 ${y}H330`, 2.5, '#E6D2B0'))];
}
