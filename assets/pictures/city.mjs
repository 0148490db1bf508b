// The pages of the city between the top bar and the bottom menu.
import { colour, family, glow, halves, icon, oval, picture, place } from './draw/base.mjs';
import { boss, bosses, bossShadow } from './draw/bosses.mjs';
import { ring } from './draw/effects.mjs';
import { shadow } from './draw/figures.mjs';
import { clouds } from './draw/lands.mjs';
import { thing } from './draw/scenery.mjs';
import { town } from './draw/town.mjs';

const places = { club: 'classical-building', garden: 'house-with-garden', office: 'post-office' };
// The club is of cream stone under a blue roof. Between its columns somebody waits for an answer.
const stone = { '#97aec0': '#6C9CF0', '#cddfee': '#FFF3D4', '#647584': '#C08A54', '#54636e': '#4A2C70' };
const listeners = [[-26, -55], [26.2, -47]].map(([x, y]) => [-2.6, 2.6].map(side => [oval(x + side, y, 2.2, 2.8, '#FFE27A'), oval(x + side + 0.6, y, 1, 1.7, colour.ink)]));
const dressed = (name, recolour, state) => [shadow(40), family('scenery', icon(`noto:${places[name]}`, 0, -60, 128, { recolour, id: `${name}-${state}` })), name === 'club' && listeners];
const open = name => dressed(name, name === 'club' ? stone : {}, 'open');

// Before it opens, a house lies in the evening, and there is light behind its windows.
const panes = ['#a6cfd5', '#a7d0d6', '#6ba4ae'], full = hex => hex.length === 4 ? '#' + [...hex.slice(1)].map(digit => digit + digit).join('') : hex;
const evening = hex => '#' + [0.66, 0.62, 0.96].map((share, i) => Math.round(parseInt(hex.slice(1 + 2 * i, 3 + 2 * i), 16) * share).toString(16).padStart(2, '0')).join('');
const closed = name => [oval(0, -52, 84, 84, glow('#FFE27A'), 'opacity=".5"'),
  dressed(name, hex => panes.includes(hex) ? '#FFD75E' : evening(full(name === 'club' ? stone[hex] ?? hex : hex)), 'closed')];

// Who comes to the capital once his country has been won, and brings its landmark along. In the order of the countries.
const guests = ['kingGrudge', 'lordPardon', 'teacupStorm', 'velociraptor02', 'eightExcuses', 'theElephant', 'BugQueen02', 'centaurGeneral02',
  'caveman02', 'mondayMorning', 'boilingPoint', 'wetBlanket', 'toothache', 'redTape', 'grudgeAtLast'];
const guest = (name, land) => [place(30, 0, thing(land, 'landmark'), { scale: 0.34 }),
  place(-32, 8, [bossShadow(name), boss(name)], { scale: 84 / bosses[name].high })];

// Around the next stage, and who stands beside it.
const light = [oval(0, 0, 120, 92, glow('#FFF2A8')), place(0, 0, ring(82), { opacity: 0.85 })];

export const group = 'city';
export const pictures = [
  ...[
    ...Object.keys(places).flatMap(name => [['', open], ['-closed', closed]].map(([state, draw]) =>
      picture(`Assets/places/${name}${state}.png`, 256, 256, place(0, 128, draw(name), { scale: 2 }), { margin: 56 }))),
    ...guests.map((name, land) => picture(`Assets/places/guest-${land + 1}.png`, 150, 130, guest(name, land), { pivot: [0.5, 0], margin: 90 })),
    ...halves('Assets/lands/town', 750, 1624, town(750, 1624)),
  ].map(one => ({ ...one, group: 'town' })),
  picture('Assets/places/light.png', 240, 184, light),
  picture('Assets/lands/clouds.png', 750, 120, clouds(), { margin: 110 }),
];
