// What the cards of a battle promise: the thing itself, large and in action, and those who will regret it. A skill's scene follows from
// how its thing moves; at levels 6 and 7 it stands in golden rays.
import { colour, define, fade, family, glow, icon, line, mix, oval, picture, place } from './draw/base.mjs';
import { answer, hitOf, skills, towerShots } from './draw/attacks.mjs';
import { inState } from './draw/danger.mjs';
import { spark } from './draw/effects.mjs';
import { whole } from './draw/monsters.mjs';
import { star } from './draw/ours.mjs';
import { lookOf } from './monsters.mjs';

// Scenes are drawn for a height of 186. Above and below them is room for the signs of a card, whose upper corners are round.
const [width, height] = [216, 216];
const window = define('peek', id => `<clipPath id="${id}"><rect x="${-width / 2}" y="${-height / 2}" width="${width}" height="${height + 40}" rx="18"/></clipPath>`);
export const inWindow = (name, things) =>
  picture(`Assets/peeks/${name}.png`, width, height, [`<g clip-path="url(#${window})">`, place(0, -6, things, { scale: 1.1 }), '</g>'], { margin: 0 });

// ---- the stage: rays of one colour behind, ground below ----

const tints = { steel: '#3F8FE8', venom: '#4FA82A', arcane: '#A04BE8', storm: '#5A5FD0', frost: '#2FB4F0', fire: '#F0701E', gold: '#FFB01E', habit: '#3FB87A' };
const rays = (x, y, tint, count) => Array.from({ length: count }, (_, i) => place(x, y, `<path d="M0 0L190 ${-380 / count}V${380 / count}z" fill="${tint}"/>`, { turn: i * 360 / count + 7, opacity: 0.5 }));
const stage = (tint, x = 16, y = -8) => [`<rect x="-108" y="${-height / 2}" width="${width}" height="${height}" fill="${fade(mix(tint, colour.white, 0.12), mix(tint, colour.white, 0.4))}"/>`,
  rays(x, y, mix(tint, colour.white, 0.42), 12), oval(x, y, 96, 84, glow('#FFFFFF'), 'opacity=".8"'), oval(0, 98, 168, 44, mix(tint, colour.ink, 0.24)), oval(0, 102, 164, 42, mix(tint, colour.ink, 0.1))];
const prize = (x, y) => [stage(tints.gold, x, y), [[-84, 8, 10], [88, -34, 13], [-34, -78, 9], [94, 44, 8]].map(([x, y, size]) => place(x, y, spark(size * 1.5)))];

// ---- who is there, and how it goes for him ----

const monster = (name, x, y, { size = 0.5, turn = 0, wide = 1, high = 1, state } = {}) => {
  const figure = whole(lookOf(name));
  return place(x, y, `<g transform="rotate(${turn}) scale(${size * wide} ${size * high})">${[state ? inState(state, figure) : figure].flat(9).filter(Boolean).join('')}</g>`);
};
const flat = { wide: 1.3, high: 0.3 }, squeezed = { wide: 1.16, high: 0.74 };
const stars = (x, y) => [[-20, 2, 7], [0, -7, 9], [20, 1, 7]].map(([dx, dy, size]) => star(x + dx, y + dy, size, '#FFE14D'));
const alarmed = (x, y) => [line(`M${x} ${y - 9}V${y + 2}`, 12, colour.ink), line(`M${x} ${y + 11}v.1`, 12, colour.ink), line(`M${x} ${y - 9}V${y + 2}M${x} ${y + 11}v.1`, 6, '#FFE14D')];

/** How the thing moves. Each gets the thing, its trail and hit, and three who are in its way. */
const scenes = {
  // Through the first one, on to the next.
  flies: ({ thing, trail, hit, who: [first, second, third] }) => [monster(third, -70, 84, { size: 0.46, turn: -68, state: 'stunned' }), monster(second, 84, 26, { size: 0.42, turn: 14 }),
    monster(first, 62, 86, { size: 0.66, turn: 18, ...squeezed }), place(46, 28, hit, { scale: 1.15 }), place(4, 6, [place(0, 0, trail, { scale: 1.25 }), thing(1.75)], { turn: 22 })],
  // Just before it lands.
  falls: ({ thing, who: [first, second, third] }) => [oval(6, 74, 62, 17, colour.ink, 'opacity=".42"'), monster(second, -76, 82, { size: 0.46, turn: -16 }), monster(third, 84, 84, { size: 0.46, turn: 16 }),
    monster(first, 6, 86, { size: 0.5, ...squeezed }), alarmed(-42, 28), [-42, 6, 54].map((x, i) => line(`M${x} -92V${[-60, -74, -58][i]}`, 7, colour.white, 'opacity=".8"')), place(6, -14, thing(1.9))],
  // Over everybody.
  rolls: ({ thing, trail, who }) => [place(34, 44, trail, { scale: 1.3 }), who.map((name, i) => monster(name, -82 + i * 42, 76 + i * 8, { size: 0.56, ...flat })), stars(-78, 44), stars(-34, 50), place(34, 14, thing(1.85))],
  // It bursts where they stand.
  bursts: ({ thing, hit, who: [first, second, third] }) => [monster(second, -74, 78, { size: 0.5, turn: -32 }), monster(third, 80, 72, { size: 0.5, turn: 32 }), place(6, 4, hit, { scale: 1.75 }),
    monster(first, 6, 88, { size: 0.5, ...squeezed }), place(6, -12, thing(1.7))],
  // From above, on two at once.
  strikes: ({ thing, trail, who: [first, second] }) => [place(-44, 46, trail, { scale: 0.95 }), place(54, 46, trail, { scale: 0.95 }), monster(first, -46, 86, { size: 0.5, turn: -8, state: 'stunned' }), monster(second, 56, 86, { size: 0.5, turn: 8, state: 'stunned' }), place(6, -30, thing(1.8))],
  // Everybody goes round and round.
  whirls: ({ thing, who: [first, second, third] }) => [monster(third, 60, -14, { size: 0.4, turn: 130 }), place(4, 16, thing(2)), monster(first, -52, 40, { size: 0.5, turn: -50 }), monster(second, 78, 74, { size: 0.48, turn: 40 })],
  // Wren does it herself, she stands on the left: see SkillsDisplayItem.cpp.
  near: ({ thing, hit, who: [first, second] }) => [monster(second, 80, 8, { size: 0.4, turn: 34 }), monster(first, 74, 86, { size: 0.58, turn: 22, ...squeezed }), place(54, 36, hit, { scale: 1.1 }), place(22, 26, thing(1.9))],
  // Whoever comes near her freezes.
  around: ({ thing, who: [first, second, third] }) => [place(-30, 34, thing(1.7)), monster(third, 34, 6, { size: 0.4, state: 'frozen' }), monster(second, 82, 44, { size: 0.46, state: 'frozen' }), monster(first, 48, 88, { size: 0.56, state: 'frozen' })],
};

const cast = {
  1: ['flies', 'grumbler footnote oddSocks'], 2: ['falls', 'lateClock croaker lastBiscuit'], 3: ['bursts', 'footnote crossGoose busybody'], 4: ['flies', 'nitpicker tpyo snorer'],
  5: ['strikes', 'earlyTrumpet stickyBun'], 6: ['strikes', 'hothead lateClock'], 7: ['rolls', 'lastBiscuit hothead croaker'], 8: ['around', 'touchy mutterCap coldFeet'],
  9: ['falls', 'footnote hothead bedbug'], 10: ['whirls', 'oddSocks slowcoach buzzword'], 11: ['near', 'tpyo prickly'], 12: ['flies', 'prickly puffedUp crabby'],
  13: ['flies', 'sourPumpkin tpyo bookworm'], 14: ['flies', 'stubborn sideEye hothead'], 15: ['flies', 'crossGoose grumbler shortFuse'], 16: ['flies', 'snowMoan buzzword grumbler'],
  17: ['bursts', 'prickly hothead sourPumpkin'], 18: ['near', 'snowMoan lastBiscuit'], 19: ['near', 'puffedUp awkwardGuest'], 20: ['rolls', 'crossGoose stickyBun slowcoach'], 21: ['flies', 'snorer echo lateClock'],
};

function scene(skill, level) {
  const [moves, who] = cast[skill.kind], drawn = answer(skill, level) ?? answer(skill, level - 1), isPrize = level > 0;
  const thing = scale => place(0, 0, drawn, { scale });
  return [isPrize ? prize() : stage(tints[skill.element]), scenes[moves]({ thing, trail: skill.trail(), hit: hitOf(skill), who: who.split(' ') })];
}

// ---- habits: what Wren, who stands on the left, has of it ----

const thingOf = ([name, x, y, size, turn]) => place(x, y, family('sign', icon(`noto:${name}`, 0, 0, 64)), { scale: size / 64, turn });
const speed = (length, y, x = -8) => line(`M${x} ${y}h${-length}`, 6, colour.white, 'opacity=".85"');
const flying = (x, y, turn, size = 44) => [place(x, y, speed(size * 0.7, 0, -size * 0.5), { turn }), thingOf(['envelope', x, y, size, turn])];
const capital = (x, y, size, fill) => [13, 0].map(edge => line(`M${x - size * 0.36} ${y}L${x} ${y - size}L${x + size * 0.36} ${y}M${x - size * 0.23} ${y - size * 0.34}H${x + size * 0.23}`, size * 0.2 + edge, edge ? colour.ink : fill));

/** By the number of their first level, see habits.tsv. */
const habits = {
  1001: () => [thingOf(['teapot', 44, 14, 112, -8]), thingOf(['flexed-biceps', 84, 66, 46, 0])],
  1006: () => [[[44, 20], [62, 40], [36, 60]].map(([long, y]) => speed(long, y, 10)), thingOf(['hiking-boot', 52, 34, 108, -14])],
  1011: () => [flying(22, -40, 130), flying(74, -22, 160, 52), flying(46, 22, 180, 60), flying(82, 66, 200, 46)],
  1016: () => [thingOf(['wind-face', 74, 34, 74, 0]), [-30, -8, 14].map((y, i) => speed([50, 74, 46][i], y, 20)), place(42, -20, answer({ kind: 1 }, 0), { scale: 1.5, turn: -12 })],
  1021: () => [thingOf(['coat', 44, 14, 118, 5]), thingOf(['shield', 84, 62, 46, 0])],
  1026: () => [thingOf(['stopwatch', 50, 30, 92, 8]), place(30, -36, answer({ kind: 1 }, 0), { scale: 1.1, turn: -18 }), place(72, 78, answer({ kind: 1 }, 0), { scale: 0.9, turn: 12 })],
  1031: () => [oval(46, -8, 70, 70, glow('#FFE27A')), thingOf(['candle', 40, 16, 116, 0]), thingOf(['hourglass-not-done', 84, 60, 48, 8])],
  1036: () => [thingOf(['sandwich', 44, 20, 112, -6]), [[10, -34, 26], [84, -40, 34], [92, 66, 26]].map(([x, y, size]) => thingOf(['red-heart', x, y, size, x / 5]))],
  1041: () => [thingOf(['open-book', 50, 46, 92, 0]), thingOf(['glasses', 46, -10, 108, -6])],
  1046: () => [[13, 0].map(edge => [`<ellipse cx="-6" cy="62" rx="9" ry="10" fill="none" stroke="${edge ? colour.ink : colour.white}" stroke-width="${7 + edge}"/>`, line('M4 52V73', 7 + edge, edge ? colour.ink : colour.white)]), capital(54, 76, 118, '#FFC42E')],
  1051: () => [[[18, -30, 44], [58, -10, 74], [86, 44, 40]].map(([x, y, size]) => thingOf(['droplet', x, y, size, 8])), thingOf(['page-with-curl', 34, 46, 76, -10])],
  1056: () => [thingOf(['feather', 44, 12, 112, 0]), thingOf(['four-leaf-clover', 82, 62, 50, 12])],
  1061: () => [oval(44, 10, 74, 74, glow('#FFFFFF')), thingOf(['red-heart', 44, 14, 112, 6]), thingOf(['adhesive-bandage', 58, 26, 50, -10])],
  1066: () => [monster('hothead', 78, 86, { size: 0.54, turn: 26, ...squeezed }), place(62, 22, hitOf(skills[0]), { scale: 1.5 }), thingOf(['red-exclamation-mark', 30, 2, 120, 10])],
  1071: () => [monster('croaker', 76, 74, { size: 0.6, turn: 34, state: 'stunned' }), place(20, 36, hitOf(skills[2]), { scale: 1.2 }), thingOf(['cactus', 16, 34, 70, 0])],
};

// ---- towers: the tower itself lies on the left, in the look that it has ----

const targets = ['footnote', 'hothead', 'bonehead', 'lastBiscuit', 'lateClock', 'echo', 'sourPumpkin', 'stickyBun', 'busybody', 'snorer'];
const ground = tint => [stage(tint, -36), oval(-36, 74, 62, 16, colour.ink, 'opacity=".3"')];
const tower = ({ element, draw, mark }, i) => [ground(tints[element]), monster(targets[i], 72, 84, { size: 0.6, turn: 16, ...squeezed }),
  place(56, 34, hitOf({ element, mark }), { scale: 1.05 }), place(30, 12, draw(), { scale: 0.9, turn: 24 })];
// He sees coming what the tower has learned, whose sign lies above him.
const lesson = ({ element }, i) => [ground(tints[element]), oval(58, -24, 52, 50, mix(tints[element], colour.ink, 0.45), 'opacity=".55"'), monster(targets[i], 66, 90, { size: 0.46, turn: 10, ...squeezed })];

// A battle opens with the first of them and asks for the others later, a page at a time.
const later = (group, pictures) => pictures.map(one => ({ ...one, group: `peeks-${group}` }));

export const group = 'peeks';
export const pictures = [
  skills.map(skill => inWindow(`skill-${skill.kind}`, scene(skill, 0))),
  Object.entries(habits).map(([first, things]) => inWindow(`habit-${first}`, [stage(tints.habit, 44, 10), things()])),
  inWindow('habit', stage(tints.habit, 44, 10)),
  later('towers', towerShots.flatMap((shot, i) => [inWindow(`tower-${i + 1}`, tower(shot, i)), inWindow(`change-${i + 1}`, lesson(shot, i))])),
  [1, 2].map(level => later(level + 5, skills.map(skill => inWindow(`skill-${skill.kind}-${level + 5}`, scene(skill, level))))),
].flat(2);
