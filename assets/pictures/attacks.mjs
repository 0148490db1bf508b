// What Wren, her towers and Kettle throw, roll and put down, each with the trail that it draws and the mark that it leaves; and the
// pieces of what happens when it hits. All of it points to the right. Whatever a clip or a shot shows is named as there.
import { oval, picture, place } from './draw/base.mjs';
import { answer, bun, friendShots, skills, towerShots } from './draw/attacks.mjs';
import { hostileShot, inkParts, puddleParts, states, warning } from './draw/danger.mjs';
import { pieces } from './draw/moments.mjs';
import { breathAhead } from './draw/thrown.mjs';

// A field of 750 units is 9.7 wide in the game, where a picture of 100 is 1.
const inField = 1.29, figureHigh = 0.55;
const piece = (name, parts, scale = 1, detail = 1) => picture(`Assets/attacks/${name}.png`, 64, 64, place(0, 0, parts, { scale: scale * inField }), { margin: 240, detail });

// By the kind of the skill: its effects at levels 1, 6 and 7.
const thrown = {
  1: ['quill', 'quillVolley', 'goldenQuill'], 2: ['paperweight', 'marbleBust', 'fallenStar'], 3: ['inkBottle', 'boilingBottle', 'volcanoBottle'],
  4: ['paperBall', 'angryLetter', 'chainLetter'], 5: ['stormCloudRight', 'stormCloudBoth'], 6: ['stormCloudLeft'], 7: ['rollingPin', 'rollingBarrel', 'rollingCheese'],
  8: ['personalSpace', 'frostyManners', 'deepFreeze'], 9: ['waxSeal', 'royalSeal', 'carouselSeal'], 10: ['indoorWind', 'stiffBreeze', 'springCleaning'],
  11: ['paperCut', 'cleanCut', 'lastWord'], 12: ['letterOpener', 'loyalOpener', 'openerAndSons'], 13: ['pencil', 'redPencil', 'pencilBox'],
  14: ['fanLetter', 'moreFanMail', 'standingOvation'], 15: ['toAndFro', 'returnPost', 'replyToAll'], 16: ['swallow', 'goneSouth', 'summerSwallow'],
  17: ['snowball', 'snowDay', 'properWinter'], 18: ['hotAir', 'hotTemper', 'strongLanguage'], 19: ['fairPoint', 'goodPoint', 'myPointExactly'], 20: ['curlingStone', 'curlingTeam', 'winterGames'], 21: ['starQuill', 'nightLetters', 'shootingStar'],
};
// Six quills at once must not hide her; and what strikes where it stands is as large as its reach.
const inGame = {
  1: [0.62, 0.66, 0.7], 21: [0.7, 0.75, 0.8], 7: [1.6, 1.6, 1.6], 8: [2.7, 2.7, 2.7], 10: [1.6, 1.6, 1.55], 11: [2.7, 2.15, 1.95], 18: [2.9, 3, 2.7], 19: [2.4, 2.2, 2],
};
const withTrail = [1, 2, 7, 13, 14, 15, 16, 17, 20, 21];  // the others turn as they fly, or stand
const withMark = [1, 4, 5, 6, 11, 13, 14, 15, 16, 19];    // the others leave something larger
const ofWren = skills.filter(({ kind }) => thrown[kind]).flatMap(skill => [
  ...thrown[skill.kind].map((name, level) => piece(name, answer(skill, level), (inGame[skill.kind] ?? skill.scale)[level] * 1.05, 1.25)),
  withTrail.includes(skill.kind) && piece(`${thrown[skill.kind][0]}-trail`, skill.trail(), 0.9),
  withMark.includes(skill.kind) && piece(`${thrown[skill.kind][0]}-mark`, skill.mark(), 0.8),
]).filter(Boolean);

// One unit long, from the cloud on.
const lightning = [5, 6].map((kind, i) => picture(`Assets/attacks/lightning${['', 'Reply'][i]}.png`, 100, 50,
  place(50, 0, skills.find(skill => skill.kind === kind).trail(), { turn: -90, scale: 1.2 }), { margin: 40, detail: 2 }));

const towers = ['quill', 'nettle', 'weathercock', 'bakehouse', 'mortar', 'lighthouse', 'pepper', 'kennel', 'look', 'monocle'];
const ofTowers = towerShots.map(({ draw, scale }, i) => piece(`towers/${towers[i]}`, draw(), scale * 1.1));

// What monsters throw: the coral rim says that it hurts.
const hostile = {
  seed: 'chestnut', crust: 'croissant', rock: 'rock', note: 'musical-note', drop: 'droplet', sweet: 'candy', tooth: 'tooth', remark: 'right-anger-bubble',
  news: 'rolled-up-newspaper', bomb: 'bomb', spine: 'cactus', feather: 'feather', spite: 'angry-face', riddle: 'crystal-ball', look: 'eye', arrow: 'bow-and-arrow', stamp: 'postbox', ink: 'black-circle', tear: 'loudly-crying-face', laugh: 'face-with-tears-of-joy', huff: 'dashing-away',
};
const turned = { drop: -90, feather: 135 };

const [hotWord] = friendShots, puddle = puddleParts(74, '#D8D8D8', 5, 0.8), inks = [1, 4, 9].map(seed => inkParts(74, seed));

// What the clips in animations/moments show.
const moments = 'steel venom arcane storm frost fire flash spark cloudlet burst rays eggshell draft shard dome flames column coin abc page halfPage fullPage ring coldRing dustRing greenRing heal flake star'.split(' ');

export const group = 'effects';
export const pictures = [
  ofWren, lightning, ofTowers, piece('towers/bun', bun(), 0.7), piece('hotWord', hotWord.draw(), hotWord.scale, 1.25),
  moments.map(name => piece(`moments/${name}`, pieces[name](), 1, name === 'rays' ? 0.5 : 1)),
  ['frozen', 'stunned', 'slowed', 'wrapped', 'promoted'].map(name => piece(`states/${name}`, states[name].over(), figureHigh)), piece('states/slowed-ground', states.slowed.under(), figureHigh),
  Object.entries(hostile).map(([name, sign]) => piece(`hostile/${name}`, hostileShot(`noto:${sign}`, 15, turned[name]), 1, 0.75)),
  piece('puddle', puddle.body, 1, 0.75), piece('puddle/danger', puddle.rim, 1, 0.75), piece('puddle/shine', inks[0].shine, 1, 0.75),
  picture('Assets/attacks/breathAhead.png', 320, 190, breathAhead()),
  inks.map(({ spill }, i) => piece(`puddle/ink-${i + 1}`, spill, 1, 0.75)),
  picture('Assets/attacks/danger/circle.png', 200, 200, warning.circle(97, 0), { margin: 20, detail: 0.75 }),  // it fills from the middle: see Marker
  // Where Wren is: white between dark lines shows on every ground and between all monsters. It turns red when she is about to fall.
  [['place', '#BFF6FF', '#123A6B', '#FFFFFF'], ['place-faint', '#FF8A94', '#5A0A24', '#FF4258']].map(([name, inside, edge, ring]) =>
    piece(name, [oval(0, 2, 80, 32, inside, `fill-opacity=".5" stroke="${edge}" stroke-width="15"`), oval(0, 2, 80, 32, 'none', `stroke="${ring}" stroke-width="8"`)])),
].flat(2);
