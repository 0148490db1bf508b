// Pages that explain something in a picture: what is different on a stage (27 to 32), and the attic boxes (41 to 43).
import { box, colour, fade, glow, oval, picture, place, sign, towards } from './draw/base.mjs';
import { kettle } from './draw/kettle.mjs';
import { emblem } from './draw/parts.mjs';

const width = 560, height = 320;
const sky = { meadow: ['#BFE3F2', '#A3D070'], dusk: ['#7A8FC2', '#7DB56E'], paper: ['#FFFCF2', '#F3E2BE'], attic: ['#8A6A58', '#5E4436'] };

/** Icons as [name, x, y, size, dye] on a strip of land; those named first stand behind. */
const page = (number, land, ...icons) => picture(`Assets/Ui/Sprites/UI/GuideUI/yindao_yuanjian_${number}.png`, width, height, [
  box(0, 0, width, height, 26, colour.ink), box(0, 0, width - 10, height - 10, 21, fade(...sky[land], 0.3, 0.75)),
  oval(0, 10, 210, 130, glow('#FFFFFF'), 'opacity=".35"'),
  icons.map(([name, x, y, size, dye]) => [
    y > 0 && oval(x, y + size * 0.46, size * 0.42, size * 0.1, colour.ink, 'opacity=".25"'),
    place(x, y, sign(`noto:${name}`, size, dye && { recolour: towards(dye, true), id: `${name}${dye.replace('#', '-')}` })),
  ]),
], { margin: 0 });

// What is new in the city, by UnlockFuncTable's Index.
const news = {
  1: 'spiral-calendar', 2: 'coin', 4: 'castle', 5: 'enraged-face', 6: 'light-bulb', 7: 'pig-face', 8: 'busts-in-silhouette', 9: 'trophy',
  12: 'ticket', 13: 'teacup-without-handle', 14: 'crescent-moon', 15: 'cloud-with-lightning-and-rain', 16: 'sunflower', 17: 'amphora',
  18: 'package', 19: 'megaphone', 20: 'goose',
};

const feature = (number, parts) => ({ ...picture(`Assets/news/feature-${number}.png`, 170, 170, parts, { margin: 12, detail: 2 }), group: 'news' });

// Gems for gear: the blue ones are diamonds, and money.
const gems = [['#12FF00', -38, 26], ['#FD9500', 38, 26], ['#FF00FF', 0, -26]];

export const group = 'guides';
export const pictures = [
  feature(3, place(0, 82, kettle(), { scale: 0.78 })),  // Kettle himself
  feature(10, gems.map(([tint, x, y]) =>
    place(x, y, emblem('noto:gem-stone', 104, { recolour: towards(tint, true), id: `gem${tint.replace('#', '-')}` })))),
  ...Object.entries(news).map(([number, key]) => feature(number, emblem(`noto:${key}`, 170))),
  page(27, 'meadow', ['file-cabinet', -70, 20, 190], ['triangular-ruler', 90, 60, 90], ['scroll', 160, 30, 110]),
  page(28, 'dusk', ['herb', -150, 70, 90], ['moai', 0, 30, 170], ['herb', 140, 75, 80], ['herb', -70, 95, 70], ['herb', 70, 100, 64], ['zzz', 100, -75, 90]),
  page(29, 'meadow', ['cloud', -150, -80, 130], ['cloud', 150, -95, 110], ['incoming-envelope', -90, 0, 110], ['incoming-envelope', 60, -45, 90], ['love-letter', 130, 75, 110]),
  page(30, 'paper', ['black-circle', -130, -70, 80], ['black-circle', 20, 35, 150], ['black-circle', 170, -30, 100], ['collision', 20, 105, 90]),
  page(31, 'dusk', ['page-facing-up', -150, -60, 90], ['snowflake', -40, -80, 80], ['snowflake', 150, -40, 100], ['snail', 10, 75, 110], ['snowflake', -170, 0, 70]),
  page(32, 'paper', ['droplet', -100, -70, 70, '#5B3A9E'], ['droplet', 10, -50, 110, '#5B3A9E'], ['droplet', 110, -80, 60, '#5B3A9E'], ['hiking-boot', 0, 80, 120]),
  page(41, 'attic', ['spiral-notepad', -170, 40, 120], ['spiral-calendar', -70, 50, 100], ['package', 110, 30, 180]),
  page(42, 'attic', ['package', 0, 55, 170], ['spoon', -190, -60, 80], ['hammer', -95, -85, 80], ['telescope', 0, -95, 84], ['compass', 95, -85, 80], ['banana', 190, -60, 80]),
  page(43, 'attic', ['package', -120, 40, 160], ['treasure-chest', 110, 30, 190], ['glowing-star', 110, -90, 70]),
];
