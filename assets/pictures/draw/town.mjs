// The capital, painted as one picture: the way that winds from its first house to the last one, and a garden town around it. All of
// it is in sight, so the way leads nowhere else.
import { box, family, glow, icon, line, oval, place, randomNumbers } from './base.mjs';
import { shadow } from './figures.mjs';
import { field, grounds } from './ground.mjs';
import { pieces } from './growth.mjs';
import { piece, styles } from './places.mjs';
import { house, pane, steam } from './scenery.mjs';
import { bright, d, dark } from './shapes.mjs';
import { rise, road } from './travel.mjs';

const way = [[140, 478], [20, 500], [-80, 440], [-96, 330], [-20, 200], [100, 70], [110, -80], [-20, -190], [-92, -290], [-140, -380], [-232, -412]];
// Where houses stand that can be entered, with their names: [x, y of the feet, reach].
const taken = [[150, -120, 170], [-170, 170, 170], [140, 460, 170]];
const homes = [['well', '', -250, -230], ['lamp', '', -74, 4], ['lamp', '', 140, -530], ['pool', 'fountain', -262, -70],
  ['stall', 'bread', 280, -420], ['bench', '', -236, 420], ['stall', 'bouquet', -250, 620], ['lamp', '', 40, 690], ['pool', 'duck', 250, 640]];

// Nobody opens there, but somebody is at home: light in the windows, eyes behind a pane, a door left ajar.
const eyes = (x, y) => [-4, 4].map(side => [oval(x + side, y, 3.2, 4, '#FFF3A0'), oval(x + side + 1, y, 1.5, 2.6, '#2A1633')]);
const flowers = x => [box(x, -24, 28, 7, 2, '#A8643C'), [-9, -3, 3, 9].map((at, i) => oval(x + at, -29, 4, 3.6, ['#FF7C8C', '#FFD93C'][i % 2]))];
const doors = {
  closed: tint => [d('M-11 3V-27a11 11 0 0 1 22 0V3z', dark(tint, 0.3)), d('M-8 3V-27a8 8 0 0 1 16 0V3z', tint), oval(4, -13, 2, 2, '#FFD93C')],
  ajar: tint => [d('M-11 3V-27a11 11 0 0 1 22 0V3z', '#FFE27A'), d('M-11 3V-27Q-9 -36 -2 -36V8z', tint)],
};
const cottage = ({ wall, roof, sign, door = 'closed', isWatched, smokes }) => [shadow(66), family('scenery', [
  box(26, -104, 13, 36, 2, '#B4705C'), box(26, -122, 18, 6, 2, '#8A4C44'), house(52, 62, wall, roof),
  [[-74, 34], [-88, 21], [-101, 9]].map(([y, reach]) => line(`M${-reach - 5} ${y}q5 6 10 0${'t10 0'.repeat(Math.round(reach / 5))}`, 2.4, dark(roof, 0.25))),
  [-32, 32].map((x, i) => isWatched && i === 0 ? [pane(x, -42, 20, 22, '#4A3468'), eyes(x, -42)] : pane(x, -42, 20, 22, '#FFE27A')), [-32, 32].map(flowers), doors[door](bright(roof, 0.1)),
  oval(0, -66, 17, 17, '#8A5A3C'), oval(0, -66, 14, 14, '#FFF8E6'), icon(`noto:${sign}`, 0, -66, 20)]),
  door === 'ajar' && oval(2, 8, 40, 16, glow('#FFE27A'), 'opacity=".8"'), smokes && steam(28, -134, 10)];
const streets = [
  [[-292, -478, { wall: '#FFE9B8', roof: '#3FA0D8', sign: 'teapot', smokes: true }], [-178, -492, { wall: '#FFF6E0', roof: '#F2704C', sign: 'violin', isWatched: true }], [-252, -418, { wall: '#FFDCC0', roof: '#34A878', sign: 'croissant', door: 'ajar' }]],
  [[200, 122, { wall: '#FFF6E0', roof: '#F29A2E', sign: 'telescope', isWatched: true }], [314, 112, { wall: '#FFDCC0', roof: '#7C6CE0', sign: 'scissors', smokes: true }], [262, 190, { wall: '#FFE9B8', roof: '#3FA0D8', sign: 'musical-notes', door: 'ajar' }]],
].flat();

export function town(width, height) {
  const random = randomNumbers(21), [woods, edges, meadow] = [0, 1, 2].map(role => pieces(0).filter(one => one.role === role));
  const free = (x, y, reach) => taken.every(([tx, ty, room]) => Math.abs(x - tx) > room * 0.86 + reach || y < ty - 250 || y > ty + 70) &&
    way.every(([wx, wy], i) => { const [nx, ny] = way[i + 1] ?? [wx, wy]; return [0, 0.25, 0.5, 0.75].every(share => Math.hypot(wx + (nx - wx) * share - x, (wy + (ny - wy) * share - y) * 1.1) > 62 + reach); });
  const standing = homes.map(([kind, name, x, y]) => { const { width: wide, drawn } = piece(0, kind, name); return { x, y, drawn, reach: wide * 0.56 }; })
    .concat(streets.map(([x, y, look]) => ({ x, y, drawn: cottage(look), reach: 62 })));
  const built = [...standing], hides = (x, y) => built.some(home => Math.abs(home.x - x) < home.reach + 20 && y > home.y && y < home.y + 110);
  for (let i = 0; i < 2600; i++) {
    const x = (random() - 0.5) * (width + 60), y = (random() - 0.5) * (height + 80), atSide = Math.abs(x) / (width / 2), luck = random();
    const kinds = luck < atSide * 0.8 ? woods : luck < 0.86 ? edges : meadow, reach = kinds === woods ? 34 : 18;
    if (!free(x, y, reach) || kinds === woods && hides(x, y) || standing.some(other => Math.hypot(other.x - x, (other.y - y) * 1.4) < (other.reach ?? 40) + reach * 0.5)) continue;
    standing.push({ x, y, drawn: kinds[Math.floor(random() * kinds.length)].drawn, reach: kinds === woods ? 30 : 52 });
  }
  return [field(0, width + 60, height + 60, 9), [[-210, -420], [230, -40], [-220, 300], [220, 600]].map(([x, y], i) => place(x, y, rise(210, 90, i, grounds[0].light, grounds[0].dark))),
    road(way, styles[0].road, 'ruts'), standing.sort((one, other) => one.y - other.y).map(({ x, y, drawn }) => place(x, y, drawn))];
}
