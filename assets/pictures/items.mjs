// Icons of all things that ItemTable names, without the frame of their quality.
import { colour, element, line, picture, place, sign, towards } from './draw/base.mjs';
import { companion, pets } from './draw/companions.mjs';

const size = 96;
const item = (name, ...parts) => picture(`Assets/Ui/Sprites/Icon/Item/${name}.png`, size, size, parts, { margin: 9, detail: 4 / 3 });
const whole = key => sign(`noto:${key}`, 90);
const dyed = (key, tint) => sign(`noto:${key}`, 90, { recolour: towards(tint, true), id: `${key}${tint.replace('#', '-')}` });
/** Something small at the lower right says which one it is. */
const badge = parts => place(21, 21, parts);

const things = {
  diamonds: 'gem-stone', gold: 'coin', pluck: 'high-voltage', practice: 'glowing-star', 'day-marks': 'spiral-notepad', 'week-marks': 'spiral-calendar',
  'welcome-marks': 'party-popper', 'rolled-page': 'scroll', magpie: 'black-bird', 'hot-tea': 'teacup-without-handle', 'second-wind': 'dashing-away',
  bookmark: 'bookmark', 'pattern-box': 'package', nothing: 'spider-web', 'big-sneeze': 'sneezing-face', 'quiet-pass': 'muted-speaker', polish: 'sponge',
  'weapon-case': 'briefcase', 'tailors-trunk': 'luggage', 'good-brick': 'brick', 'attic-chest': 'treasure-chest', 'bigger-teapot': 'teapot',
  'steam-whistle': 'hot-springs', 'throat-sweet': 'candy', 'wished-gear': 'wrapped-gift', 'hat-box': 'top-hat',
  'second-thought': 'thought-balloon', 'drawer-key': 'old-key', 'jewel-ticket': 'admission-tickets', 'attic-find': 'amphora', 'oat-biscuit': 'cookie',
  applause: 'clapping-hands', 'speaking-slip': 'megaphone', 'air-letter': 'incoming-envelope',
};

const tinted = {
  ink: ['droplet', '#5B3A9E'], inkpot: ['jar', '#5B3A9E'], 'brown-ticket': ['ticket', '#C98A52'], 'gold-ticket': ['ticket', '#FFC42E'],
  'velvet-ticket': ['ticket', '#B8325E'], 'moon-thread': ['thread', '#3D52B8'], 'sunday-thread': ['thread', '#F2E6C8'],
  'garden-thread': ['thread', '#5DB43A'], 'snow-thread': ['thread', '#7FD0F2'], 'wished-antique': ['bust-in-silhouette', '#CDBFA6'],
};

const slots = { weapon: 'bow-and-arrow', glove: 'gloves', ring: 'ring', hat: 'billed-cap', coat: 'coat', boot: 'hiking-boot' };

// Scraps of a letter with one, two and three letters on them. Ink tells them from pale grounds, white paper from dark ones.
const letters = [
  'M9 -6a9 10 0 1 0 0 12M9 -9V9', 'M-9 -24V9M-9 -6a9 10 0 1 1 0 12', 'M8 -6a9 10 0 1 0 0 12',
];
function scrap(count) {
  const wide = 14 + 10 * count, edge = `M${-wide} -23L${wide - 6} -27L${wide} -7L${wide - 4} 24L${4 - wide} 28L${-wide - 3} 6z`;
  return place(0, 0, [
    line(edge, 8, colour.ink), `<path d="${edge}" fill="${['#FFFDF2', '#FFF3C4', '#FFE48A'][count - 1]}"/>`,
    letters.slice(0, count).map((path, at) => place((at - (count - 1) / 2) * 22, 2, line(path, 7, '#6A2FD0'))),
  ], { scale: [1.45, 1.2, 1][count - 1] });
}
// So many of them that somebody has tied them together.
const bundle = [
  place(-4, 8, scrap(3), { turn: -13 }), place(3, 2, scrap(3), { turn: 9 }), place(0, -5, scrap(3)),
  line('M-1 -33Q3 -4 -1 26', 8, '#4E8F22'), line('M-1 -33Q3 -4 -1 26', 4.5, '#8FDC4A'),
  line('M0 -8Q-16 -24 -19 -9T0 -5Q15 -24 19 -10T0 -6', 7, '#4E8F22'), line('M0 -8Q-16 -24 -19 -9T0 -5Q15 -24 19 -10T0 -6', 3.6, '#8FDC4A'),
];

const tag = name => [whole('label'), badge(place(0, 16, companion(name), { scale: 0.36 }))];

export const group = 'items';
export const pictures = [
  Object.entries(things).map(([name, key]) => item(name, whole(key))),
  Object.entries(tinted).map(([name, [key, tint]]) => item(name, dyed(key, tint))),
  Object.entries(slots).map(([name, key]) => item(`${name}-pattern`, whole('scroll'), badge(sign(`noto:${key}`, 50)))),
  item('masons-plan', dyed('scroll', '#46B6F7'), badge(sign('noto:triangular-ruler', 50))),
  ['letter', 'word', 'sentence'].map((name, place) => item(name, scrap(place + 1))), item('bundle', bundle),
  pets.map(name => item(`${name}s-tag`, tag(name))),
  item('attic-box', dyed('package', '#B08A6A'), badge(sign('noto:spider-web', 46))),
  item('jewel-box', dyed('package', '#7FD0F2'), badge(sign('noto:gem-stone', 46))),
  item('advert-skip', dyed('ticket', '#46B6F7'), badge(sign('game:fast-forward-button', 44, { tint: element.plain() }))),
].flat();
