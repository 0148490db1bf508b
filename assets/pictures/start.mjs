// The morning on which the ink marched. All who are there are drawn once more, since the other figures are not there yet.
import { halves, picture, place } from './draw/base.mjs';
import { companion } from './draw/companions.mjs';
import { whole } from './draw/monsters.mjs';
import { still } from './draw/opening.mjs';
import { land, landHeight, logo, logoOf, scrap, sky, skyHeight, standing } from './draw/start.mjs';
import { everyday } from './draw/wren.mjs';
import { kettle, wren } from './figures.mjs';
import { lookOf } from './monsters.mjs';

const crowd = 'grumbler sourPumpkin croaker oddSocks hothead bonehead mutterCap lateClock crabby lastBiscuit snorer prickly stickyBun crossGoose'.split(' ');
const bosses = 'theElephant kingGrudge teacupStorm'.split(' ');
const figure = (name, size, parts, height = 128) => picture(`Assets/start/${name}.png`, size, size, place(0, 0, parts, { scale: size / height }),
  { pivot: [0.5, 0], margin: size });

// By the numbers that the game has for them: how the name reads where it is translated.
const names = {
  4: [['羽笔', -80, 48], ['进行曲', -134, 0, 134], 124, 'Noto Sans CJK SC'], 5: [['羽筆', -80, 48], ['大遊行', -134, 0, 134], 124, 'Noto Sans CJK TC'],
  6: [['깃펜', -80, 48], ['고을', -70, 70], 132, 'Noto Sans CJK KR'], 8: [['Перо', -128, -38, 38, 118], ['марш', -152, -42, 48, 158], 132, 'Noto Sans'],
};

export const group = 'start';
export const pictures = [
  picture('Assets/start/sky.png', 750, skyHeight, sky(), { margin: 0, detail: 0.6 }),  // soft anyway
  halves('Assets/start/land', 750, landHeight, land()),
  Object.entries({ 3: logo(), ...Object.fromEntries(Object.entries(names).map(([number, words]) => [number, logoOf(...words)])) })
    .map(([number, parts]) => picture(`Assets/Ui/Sprites/UI/StartScene/LOGO${number}.png`, 480, 260, parts, { margin: 40, detail: 1.5 })), picture('Assets/start/scrap.png', 34, 26, scrap(), { margin: 4, detail: 1.5 }),
  picture('Assets/start/film.png', 178, 128, still(), { detail: 1.5 }),
  crowd.map(name => figure(name, 80, whole(lookOf(name)))), bosses.map(name => figure(name, 130, whole(lookOf(name)))),
  ['crumb', 'stamp'].map(name => figure(name, 100, standing(44, companion(name)), 120)),
  wren('start', 2, { dresses: [everyday], held: ['quill'], moods: ['keen'] }), kettle('start', 2, { moods: ['proud'] }),
].flat(5);
