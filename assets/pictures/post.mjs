// The post: envelopes in the mail box, and what is on Great-Aunt Bellows' cards, one for each region.
import { box, fade, family, line, mix, oval, picture, place } from './draw/base.mjs';
import { emblem } from './draw/parts.mjs';

const paper = '#FFF6E2', fold = '#D9B98A', red = '#E23A50', violet = '#5B3A9E', ink = '#2A1633';

const closed = seal => [box(0, 0, 100, 72, 6, paper), line('M-48 34L-14 4M48 34L14 4', 3, fold),
  `<path d="M-50 -32Q-50 -36 -46 -36H46Q50 -36 50 -32L0 12z" fill="${mix(paper, '#E8C48C', 0.4)}"/>`,
  oval(0, 6, 15, 15, seal), oval(0, 6, 8, 8, mix(seal, '#FFFFFF', 0.35))];
const opened = letter => [`<path d="M-50 -18L0 -62L50 -18V36H-50z" fill="${mix(paper, ink, 0.18)}"/>`, letter,
  `<path d="M-50 -16L0 18L50 -16V36H-50z" fill="${paper}"/>`, line('M-50 36L-8 12M50 36L8 12', 3, fold)];
const letter = [box(0, -18, 80, 62, 4, '#FFFFFF'), line('M-28 -34H28M-28 -22H28M-28 -10H10', 4, '#CFC2DC')];

// Sealed with something in it, and emptied; sealed with words alone, and read.
const envelopes = [[closed(red)], [opened(), 13], [closed(violet)], [opened(letter), 13]];
const envelope = ([parts, lower = 0], i) =>
  picture(`Assets/Ui/Sprites/UI/MailUI/youjian_yuanjian_0${i + 1}.png`, 108, 108, place(0, lower, family('figure', parts)), { margin: 8, detail: 4 / 3 });

// Sky and ground, then things from the back to the front: name, x, y, size.
const day = '#8FD0F5', grey = '#A9BCC8', night = '#2C3F7A';
const cards = [
  [day, '#8DC46A', ['house-with-garden', -130, -22, 150], ['megaphone', 60, 16, 104], ['tulip', 160, 44, 56]],
  ['#A9D8B4', '#5F9E63', ['evergreen-tree', -180, -20, 170], ['evergreen-tree', 170, -14, 160], ['deciduous-tree', 80, -16, 150], ['womans-hat', -60, 44, 84]],
  [grey, '#6FA08C', ['cloud-with-rain', -110, -62, 130], ['cloud-with-rain', 120, -68, 120], ['womans-hat', 0, 14, 140], ['frog', -170, 50, 64]],
  ['#F3D79A', '#C9B25E', ['circus-tent', 150, -22, 150], ['penguin', 40, 34, 72], ['penguin', -30, 34, 72], ['penguin', -100, 34, 72], ['womans-hat', -168, 44, 72]],
  [day, '#E2CE94', ['beach-with-umbrella', -100, 0, 160], ['steaming-bowl', 100, 26, 120]],
  ['#F2C9A4', '#A9AFB8', ['houses', -120, -16, 160], ['trumpet', 90, 4, 130], ['musical-notes', 180, -62, 60]],
  ['#FBD38A', '#DDB777', ['sun', 180, -74, 70], ['cactus', -180, 0, 100], ['two-hump-camel', 0, 8, 160], ['womans-hat', 130, 54, 60]],
  ['#B9D4E6', '#93A98F', ['mountain', 130, -20, 170], ['door', -90, 4, 130], ['wind-face', -190, -62, 80]],
  ['#CFE6F5', '#E6F0F3', ['snow-capped-mountain', 120, -20, 190], ['snowman', -150, 10, 120], ['scarf', -20, 26, 110]],
  [night, '#56708F', ['crescent-moon', 170, -64, 76], ['alarm-clock', 40, 18, 110], ['bed', -120, 16, 140]],
  ['#F2A07A', '#7C7470', ['volcano', 60, -18, 200], ['speech-balloon', -90, -40, 100], ['womans-hat', -150, 46, 80]],
  [day, '#A8DCC0', ['rainbow', 90, -40, 180], ['sunflower', -170, 14, 100], ['sunflower', -90, 14, 100], ['womans-hat', 60, 46, 84]],
  ['#F8D6CC', '#F0CFC4', ['birthday-cake', -60, 4, 150], ['fork-and-knife-with-plate', 120, 18, 110]],
  ['#D9C8A8', '#B99A74', ['books', -130, 10, 140], ['open-book', 60, 14, 150], ['black-nib', 180, 0, 70]],
  ['#FBD9A0', '#F3EAD3', ['house-with-garden', 130, -14, 170], ['luggage', -140, 24, 100], ['teapot', -20, 28, 96]],
];
const card = ([sky, ground, ...things], region) => ({ ...picture(`Assets/post/card-${region + 1}.png`, 536, 232, [
  box(0, 0, 536, 232, 8, fade(sky, mix(sky, '#FFFFFF', 0.5))),
  `<path d="M-268 40Q-120 0 20 30T268 26V108a8 8 0 0 1 -8 8H-260a8 8 0 0 1 -8 -8z" fill="${fade(mix(ground, '#FFFFFF', 0.2), ground)}"/>`,
  things.map(([name, x, y, size]) => place(x, y, emblem(`noto:${name}`, size))),
], { margin: 0 }), group: 'post' });

export const group = 'ui';
export const pictures = [...envelopes.map(envelope), ...cards.map(card)];
