// All common complaints and elites, each an icon in one of five colours, or in its own when that is near enough; draw/complaints
// has drawings in place of some icons. eyes: where things without a face have them, and how large. down: how far an icon sinks into
// its boots. dyed: its greys take the colour, too.
import { picture } from './draw/base.mjs';
import { bosses } from './draw/bosses.mjs';
import { figure } from './draw/figures.mjs';
import { body, feet, inkRing } from './draw/monsters.mjs';

const crowd = {
  grumbler: { looks: 'angry-face-with-horns', eyes: [0, -72, 1.15] },
  oddSocks: { looks: 'socks', colour: 'wine', eyes: [6, -66, 0.8] },
  nitpicker: { looks: 'rooster', colour: 'red', eyes: [-20, -100, 0.62] },
  bonehead: { looks: 'skull' },
  sourPumpkin: { looks: 'jack-o-lantern', eyes: [0, -82, 1.1] },
  bigMouthBat02: { looks: 'bat', colour: 'wine', flies: true },
  bristle: { looks: 'boar', colour: 'wine' },
  mutterCap: { looks: 'mushroom', colour: 'purple', eyes: [0, -46, 0.85] },
  fibber: { looks: 'spider', colour: 'purple', dyed: true },
  croaker: { looks: 'frog', colour: 'wine' },
  whiner: { looks: 'mosquito', colour: 'red', flies: true, dyed: true },
  slowcoach: { looks: 'turtle', colour: 'orange', down: 6 },
  lateClock: { looks: 'alarm-clock', eyes: [0, -68] },
  crabby: { looks: 'crab', down: 8, eyes: [0, -62, 0.82] },
  letterbox: { looks: 'postbox', eyes: [0, -51, 0.72] },
  touchy: { looks: 'blowfish', down: 8 },
  crossGoose: { looks: 'goose', colour: 'bone' },
  busybody: { looks: 'eyes', colour: 'wine' },
  earlyTrumpet: { looks: 'trumpet', eyes: [-14, -62, 0.7] },
  prickly: { looks: 'cactus', colour: 'red', eyes: [0, -72, 0.8] },
  buzzword: { looks: 'honeybee', flies: true, eyes: [-34, -98, 0.72] },
  stubborn: { looks: 'donkey', colour: 'bone', down: 16 },
  awkwardGuest: { looks: 'disguised-face', colour: 'purple' },
  echo: { looks: 'ghost', colour: 'bone', flies: true },
  coldFeet: { looks: 'foot', colour: 'wine', eyes: [6, -62, 0.8] },
  snowMoan: { looks: 'snowman-without-snow', colour: 'bone' },
  snorer: { looks: 'sleeping-face', colour: 'purple' },
  bedbug: { looks: 'bug', colour: 'wine' },
  hothead: { looks: 'enraged-face', colour: 'red', eyes: [0, -73, 1.2] },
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
  chiefGrumbler: { looks: 'ogre', eyes: [0, -80, 1.2] },
  tutTut: { looks: 'turkey', colour: 'wine', eyes: [-26, -112, 0.6] },
  bigDrip: { looks: 'jellyfish', colour: 'purple', flies: true },
  queueJumper: { looks: 'kangaroo' },
  sandwichThief: { looks: 'raccoon', colour: 'wine', down: 20, dyed: true },
  loudNeighbour: { looks: 'drum', eyes: [0, -54] },
  sharpRemark: { looks: 'scorpion', colour: 'red', eyes: [-2, -58, 0.6] },
  yesBut: { looks: 'ram', colour: 'bone' },
  overdressed: { looks: 'penguin', colour: 'wine', dyed: true },
  insomniac: { looks: 'face-with-bags-under-eyes', colour: 'purple' },
  simmeringPot: { looks: 'pot-of-food', colour: 'orange', eyes: [0, -48, 0.85], dyed: true },
  partingShot: { looks: 'skunk', colour: 'purple', dyed: true, down: 4, eyes: [-34, -54, 0.6] },
  humbleBrag: { looks: 'peacock', colour: 'wine' },
  sweetNothing: { looks: 'cupcake', colour: 'red', eyes: [0, -62, 0.85] },
  paperTiger: { looks: 'tiger-face', eyes: [0, -92, 0.95] },
  oldGrievance: { looks: 'mammoth', colour: 'wine', eyes: [-28, -90, 0.66] },
  spareRoom: { looks: 'door', colour: 'wine', eyes: [0, -88, 0.75] },
};

export const lookOf = name => crowd[name] ?? elites[name] ?? bosses[name];

const ranks = [['crowd', 90, crowd], ['elite', 108, elites]];

export const group = 'crowd';
export const pictures = [
  ranks.map(([rank, height, monsters]) => [
    Object.entries(feet).map(([part, drawing]) => figure(`monsters/${rank}/${part}`, height, drawing)),
    Object.entries(monsters).map(([name, look]) => figure(`monsters/${name}`, height, body(look))),
  ]),
  picture('Assets/figures/monsters/ring.png', 128, 64, inkRing()),
].flat(3);
