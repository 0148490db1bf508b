// All complaints, each an icon in one of five colours, or in its own when that is near enough. eyes: where things without a
// face have them, and how large. crown: the same for a boss whose head is not in the middle. down: how far an icon sinks into
// its boots. dyed: its greys take the colour, too.
import { picture, place } from './draw/base.mjs';
import { figure } from './draw/figures.mjs';
import { body, feet, inkRing, whole } from './draw/monsters.mjs';

const crowd = {
  grumbler: { looks: 'angry-face-with-horns' },
  oddSocks: { looks: 'socks', colour: 'wine', eyes: [6, -66, 0.8] },
  nitpicker: { looks: 'rooster', colour: 'red' },
  bonehead: { looks: 'skull' },
  sourPumpkin: { looks: 'jack-o-lantern' },
  bigMouthBat02: { looks: 'bat', colour: 'wine', flies: true },
  bristle: { looks: 'boar', colour: 'wine' },
  mutterCap: { looks: 'mushroom', colour: 'purple', eyes: [0, -46, 0.85] },
  fibber: { looks: 'spider', colour: 'purple', dyed: true },
  croaker: { looks: 'frog', colour: 'wine' },
  whiner: { looks: 'mosquito', colour: 'red', flies: true, dyed: true },
  slowcoach: { looks: 'turtle', colour: 'orange', down: 6 },
  lateClock: { looks: 'alarm-clock', eyes: [0, -68] },
  crabby: { looks: 'crab', down: 8 },
  letterbox: { looks: 'postbox' },
  touchy: { looks: 'blowfish', down: 8 },
  crossGoose: { looks: 'goose', colour: 'bone' },
  busybody: { looks: 'eyes', colour: 'wine' },
  earlyTrumpet: { looks: 'trumpet', eyes: [-14, -62, 0.7] },
  prickly: { looks: 'cactus', colour: 'red', eyes: [0, -72, 0.8] },
  buzzword: { looks: 'honeybee', flies: true },
  stubborn: { looks: 'donkey', colour: 'bone', down: 16 },
  awkwardGuest: { looks: 'disguised-face', colour: 'purple' },
  echo: { looks: 'ghost', colour: 'bone', flies: true },
  coldFeet: { looks: 'foot', colour: 'wine', eyes: [6, -62, 0.8] },
  snowMoan: { looks: 'snowman-without-snow', colour: 'bone' },
  snorer: { looks: 'sleeping-face', colour: 'purple' },
  bedbug: { looks: 'bug', colour: 'wine' },
  hothead: { looks: 'enraged-face', colour: 'red' },
  shortFuse: { looks: 'bomb', colour: 'wine', eyes: [-8, -58], dyed: true },
  puffedUp: { looks: 'balloon', eyes: [0, -88, 0.8], flies: true },
  sideEye: { looks: 'eye', colour: 'orange', down: 14 },
  lastBiscuit: { looks: 'cookie', colour: 'orange', eyes: [0, -70] },
  stickyBun: { looks: 'doughnut', colour: 'wine', eyes: [0, -82, 0.8] },
  footnote: { looks: 'page-facing-up', colour: 'bone', eyes: [0, -76, 0.8] },
  bookworm: { looks: 'worm', colour: 'wine', down: 26 },
  blot: { looks: 'splatter', colour: 'purple', eyes: [0, -70, 0.8] },
  tpyo: { looks: 'pencil', colour: 'red', eyes: [0, -70, 0.75] },
};
const elites = {
  chiefGrumbler: { looks: 'ogre' },
  tutTut: { looks: 'turkey', colour: 'wine' },
  bigDrip: { looks: 'jellyfish', colour: 'purple', flies: true },
  queueJumper: { looks: 'kangaroo' },
  sandwichThief: { looks: 'raccoon', colour: 'wine', down: 20, dyed: true },
  loudNeighbour: { looks: 'drum', eyes: [0, -54] },
  sharpRemark: { looks: 'scorpion', colour: 'red' },
  yesBut: { looks: 'ram', colour: 'bone' },
  overdressed: { looks: 'penguin', colour: 'wine', dyed: true },
  insomniac: { looks: 'face-with-bags-under-eyes', colour: 'purple' },
  simmeringPot: { looks: 'pot-of-food', colour: 'orange', eyes: [0, -48, 0.85], dyed: true },
  partingShot: { looks: 'skunk', colour: 'purple', dyed: true, down: 4 },
  humbleBrag: { looks: 'peacock', colour: 'wine' },
  sweetNothing: { looks: 'cupcake', colour: 'red', eyes: [0, -62, 0.85] },
  paperTiger: { looks: 'tiger-face' },
  oldGrievance: { looks: 'mammoth', colour: 'wine' },
  spareRoom: { looks: 'door', colour: 'wine' },
};
const bosses = {
  duchessPtoo: { looks: 'llama', colour: 'wine', crown: [-28, -128, 46] },
  teacupStorm: { looks: 'tornado', colour: 'purple', eyes: [0, -82, 0.9], dyed: true },
  theElephant: { looks: 'elephant', colour: 'purple', dyed: true, crown: [-14, -128, 56] },
  bigHuff: { looks: 'face-with-steam-from-nose', colour: 'red' },
  kingGrudge: { looks: 'goblin' },
  lordPardon: { looks: 'moai', colour: 'bone' },
  countMeOut: { looks: 'vampire', colour: 'purple' },
  velociraptor02: { looks: 't-rex', colour: 'orange', crown: [-30, -126, 44] },
  eightExcuses: { looks: 'octopus', colour: 'wine', crown: [6, -130, 54] },
  toldYouSo: { looks: 'crystal-ball', colour: 'purple', eyes: [0, -78] },
  blackKnight02: { looks: 'shield', colour: 'wine', eyes: [0, -76], dyed: true },
  bigDrama: { looks: 'performing-arts', colour: 'red' },
  BugQueen02: { looks: 'lady-beetle', colour: 'orange' },
  lastStraw: { looks: 'two-hump-camel', colour: 'bone', crown: [-30, -126, 44] },
  centaurGeneral02: { looks: 'horse-face', colour: 'wine', crown: [4, -134, 50] },
  grudgeAgain: { looks: 'goblin', colour: 'orange' },
  caveman02: { looks: 'troll', colour: 'bone' },
  bigYawn: { looks: 'yawning-face', colour: 'purple' },
  mondayMorning: { looks: 'sun-with-face', colour: 'red' },
  boilingPoint: { looks: 'face-with-symbols-on-mouth', colour: 'red' },
  wetBlanket: { looks: 'cloud-with-lightning-and-rain', colour: 'purple', eyes: [0, -86, 0.9], flies: true, dyed: true },
  toothache: { looks: 'tooth', colour: 'bone', eyes: [0, -80] },
  redTape: { looks: 'snake', colour: 'red', crown: [-26, -128, 46] },
  grudgeAtLast: { looks: 'goblin', colour: 'bone' },
};

const crowned = Object.fromEntries(Object.entries(bosses).map(([name, look]) => [name, { crown: [-4, -138, 62], ...look }]));

// By the number of the monster, for the map of the stages and for offers.
const portraits = {
  36: 'duchessPtoo', 45: 'teacupStorm', 52: 'theElephant', 58: 'bigHuff', 59: 'kingGrudge', 60: 'lordPardon', 61: 'countMeOut',
  62: 'velociraptor02', 63: 'eightExcuses', 64: 'toldYouSo', 65: 'blackKnight02', 66: 'bigDrama', 67: 'BugQueen02', 68: 'lastStraw',
  69: 'centaurGeneral02', 70: 'grudgeAgain', 71: 'caveman02', 72: 'bigYawn', 73: 'mondayMorning', 74: 'boilingPoint', 75: 'wetBlanket',
  76: 'toothache', 77: 'redTape', 78: 'grudgeAtLast',
};

export const lookOf = name => crowd[name] ?? elites[name] ?? crowned[name];

const ranks = [['crowd', 96, crowd], ['elite', 120, elites], ['boss', 184, crowned]];

export const group = 'figures';
export const pictures = [
  ranks.map(([rank, height, monsters]) => [
    Object.entries(feet).map(([part, drawing]) => figure(`monsters/${rank}/${part}`, height, drawing)),
    Object.entries(monsters).map(([name, look]) => figure(`monsters/${name}`, height, body(look))),
  ]),
  picture('Assets/figures/monsters/ring.png', 128, 64, inkRing()),
  Object.entries(portraits).map(([id, name]) => picture(`Assets/Ui/Sprites/Icon/StageBoss/${id}.png`, 180, 180,
    place(0, 86, whole(crowned[name])), { margin: 12 })).map(drawn => ({ ...drawn, group: 'city' })),
].flat(3);
