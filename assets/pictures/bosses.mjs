// Every boss in the parts that clips move, a group for each; his face for the bar above the battle, and the whole of him for the map.
import { define, family, line, oval, picture, place } from './draw/base.mjs';
import { boss, bosses, bossShadow } from './draw/bosses.mjs';
import { shadow } from './draw/figures.mjs';
import { feet } from './draw/monsters.mjs';
import { buttonKinds, raised } from './draw/parts.mjs';

// By the number of the monster: where the middle of his face is, up and to the right.
const seen = {
  36: ['duchessPtoo', 160, -20], 45: ['teacupStorm', 62], 52: ['theElephant', 136], 58: ['bigHuff', 138], 59: ['kingGrudge', 142],
  60: ['lordPardon', 134], 61: ['countMeOut', 152], 62: ['velociraptor02', 156, -52], 63: ['eightExcuses', 108],
  64: ['toldYouSo', 132], 65: ['blackKnight02', 156], 66: ['bigDrama', 150], 67: ['BugQueen02', 138], 68: ['lastStraw', 150, -108],
  69: ['centaurGeneral02', 176, -14], 70: ['grudgeAgain', 140], 71: ['caveman02', 134, -58], 72: ['bigYawn', 140],
  73: ['mondayMorning', 192], 74: ['boilingPoint', 70], 75: ['wetBlanket', 120], 76: ['toothache', 134], 77: ['redTape', 172, -12],
  78: ['grudgeAtLast', 144], 79: ['spiltMilk', 78], 80: ['otherShoe', 110, 22],
};

// All parts are drawn for his feet on 0|0: their joints stand in his prefab.
const part = (name, drawing) => picture(`Assets/figures/bosses/${name}.png`, 4, 4, drawing, { margin: 320, detail: 1.25 });

const sleep = family('figure', [[0, 0, 9], [24, -26, 7], [42, -50, 5]].map(([x, y, size]) => line(`M${x - size} ${y - size}H${x + size}L${x - size} ${y + size}H${x + size}`, size * 0.7, '#FFFFFF')));

const hole = `url(#${define('boss-face', id => `<clipPath id="${id}"><circle r="44"/></clipPath>`)})`;
const face = ([name, height, x = 0]) => picture(`Assets/figures/monsters/${name}.png`, 80, 80, place(0, 0, [raised(106, 106, 53, buttonKinds.danger, 9),
  `<g clip-path="${hole}">${oval(0, 0, 44, 44, '#8C1838')}${place(-x * 0.7, height * 0.7, boss(name), { scale: 0.7 })}</g>`], { scale: 80 / 106 }), { margin: 12 });

// The map shows one at the end of each region. As many as fill a row of the atlas come together: neighbours on the road, then all others.
const inRow = 4, atEnds = '59 60 45 62 63 52 67 69 71 73 74 75 76 77 78'.split(' ');
const inRows = [...new Set([...atEnds, ...Object.keys(seen)])];
const whole = (id, [name]) => ({ group: `faces-${Math.floor(inRows.indexOf(id) / inRow) + 1}`, ...picture(`Assets/Ui/Sprites/Icon/StageBoss/${id}.png`, 180, 180,
  place(0, 84, [bossShadow(name), boss(name)], { scale: 168 / bosses[name].high }), { margin: 60 }) });

export const group = 'crowd';
export const pictures = [
  part('shadow', shadow(84)), part('boot-left', feet['boot-left']), part('boot-right', feet['boot-right']), part('sleep', sleep),
  Object.entries(bosses).map(([name, { parts }]) => Object.keys(parts).map(one => ({ ...part(`${name}/${one}`, boss(name, [one])), group: `boss-${name}` }))),
  Object.entries(seen).map(([id, look]) => [face(look), whole(id, look)]),
].flat(2);
