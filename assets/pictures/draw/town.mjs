// The capital, painted as one picture: the way that winds from its first house to the last one, and a garden town around it. All of
// it is in sight, so the way leads nowhere else.
import { place, randomNumbers } from './base.mjs';
import { field, grounds } from './ground.mjs';
import { pieces } from './growth.mjs';
import { piece, styles } from './places.mjs';
import { rise, road } from './travel.mjs';

const way = [[140, 478], [20, 500], [-80, 440], [-96, 330], [-20, 200], [100, 70], [110, -80], [-20, -190], [-92, -290], [-140, -380], [-232, -412]];
// Where houses stand that can be entered, with their names: [x, y of the feet, reach].
const taken = [[150, -120, 170], [-170, 170, 170], [140, 460, 170]];
const homes = [['hamlet', '', -240, -440], ['well', '', -250, -230], ['lamp', '', -74, 4], ['lamp', '', 140, -530], ['pool', 'fountain', -262, -70], ['hamlet', '', 244, 170], 
  ['stall', 'bread', 280, -420], ['bench', '', -236, 420], ['stall', 'bouquet', -250, 620], ['lamp', '', 40, 690], ['pool', 'duck', 250, 640]];

export function town(width, height) {
  const random = randomNumbers(21), [woods, edges, meadow] = [0, 1, 2].map(role => pieces(0).filter(one => one.role === role));
  const free = (x, y, reach) => taken.every(([tx, ty, room]) => Math.abs(x - tx) > room * 0.86 + reach || y < ty - 250 || y > ty + 70) &&
    way.every(([wx, wy], i) => { const [nx, ny] = way[i + 1] ?? [wx, wy]; return [0, 0.25, 0.5, 0.75].every(share => Math.hypot(wx + (nx - wx) * share - x, (wy + (ny - wy) * share - y) * 1.1) > 62 + reach); });
  const standing = homes.map(([kind, name, x, y]) => { const { width: wide, drawn } = piece(0, kind, name); return { x, y, drawn, reach: wide * 0.56 }; });
  for (let i = 0; i < 2600; i++) {
    const x = (random() - 0.5) * (width + 60), y = (random() - 0.5) * (height + 80), atSide = Math.abs(x) / (width / 2), luck = random();
    const kinds = luck < atSide * 0.8 ? woods : luck < 0.86 ? edges : meadow, reach = kinds === woods ? 34 : 18;
    if (!free(x, y, reach) || standing.some(other => Math.hypot(other.x - x, (other.y - y) * 1.4) < (other.reach ?? 40) + reach * 0.5)) continue;
    standing.push({ x, y, drawn: kinds[Math.floor(random() * kinds.length)].drawn, reach: kinds === woods ? 30 : 52 });
  }
  return [field(0, width + 60, height + 60, 9), [[-210, -420], [230, -40], [-220, 300], [220, 600]].map(([x, y], i) => place(x, y, rise(210, 90, i, '#B9DC86', grounds[0].dark))),
    road(way, styles[0].road, 'ruts'), standing.sort((one, other) => one.y - other.y).map(({ x, y, drawn }) => place(x, y, drawn))];
}
