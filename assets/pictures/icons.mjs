// Icons for common things, as they stand on panels, buttons and in texts.
import { box, colour, element, fade, picture } from './draw/base.mjs';
import { kettleFace } from './draw/kettle.mjs';
import { buttonKinds, emblem, portrait } from './draw/parts.mjs';

const coloured = {
  coin: 'coin', gem: 'gem-stone', stamina: 'high-voltage', lock: 'locked', unlock: 'unlocked', key: 'old-key', star: 'star',
  'great-star': 'glowing-star', sword: 'dagger', swords: 'crossed-swords', shield: 'shield', heart: 'red-heart', crown: 'crown', castle: 'castle',
  hammer: 'hammer-and-pick', shop: 'shopping-bags', cart: 'shopping-cart', chest: 'treasure-chest', gift: 'wrapped-gift', bag: 'backpack',
  mail: 'envelope', friends: 'busts-in-silhouette', chat: 'speech-balloon', trophy: 'trophy', medal: 'military-medal',
  first: '1st-place-medal', second: '2nd-place-medal', third: '3rd-place-medal', calendar: 'spiral-calendar', target: 'bullseye', piggy: 'pig-face',
  party: 'party-popper', ticket: 'ticket', scroll: 'scroll', book: 'closed-book', map: 'world-map', compass: 'compass', flag: 'triangular-flag',
  film: 'clapper-board', clock: 'alarm-clock', bell: 'bell', egg: 'egg', potion: 'test-tube',
  magnet: 'magnet', bomb: 'bomb', skull: 'skull', ghost: 'ghost', fire: 'fire', frost: 'snowflake', storm: 'high-voltage',
  arcane: 'crystal-ball', poison: 'biohazard', ring: 'ring', boots: 'hiking-boot', gloves: 'gloves', coat: 'coat', helmet: 'military-helmet',
  bow: 'bow-and-arrow', staff: 'magic-wand', axe: 'axe', warning: 'warning', globe: 'globe-with-meridians', loudspeaker: 'loudspeaker',
  bulb: 'light-bulb', home: 'house', up: 'up-arrow', tea: 'teacup-without-handle',
  cake: 'birthday-cake', hand: 'backhand-index-pointing-up', palm: 'raised-hand', moon: 'crescent-moon', lantern: 'red-paper-lantern', broom: 'broom',
  search: 'magnifying-glass-tilted-left', blocked: 'no-entry',
};

// Painted from white, so that they suit every button.
const signs = {
  pause: 'pause-button', play: 'play-button', speed: 'fast-forward-button', settings: 'cog', menu: 'hamburger-menu',
  info: 'info', search: 'magnifying-glass', refresh: 'clockwise-rotation', sound: 'speaker', music: 'musical-notes',
  edit: 'pencil', delete: 'trash-can', exit: 'exit-door', left: 'previous-button', right: 'next-button',
};

const outlined = `stroke="${colour.ink}" stroke-width="5" stroke-linejoin="round"`;
const closedChest = [
  box(0, 16, 78, 42, 7, fade('#D08A4A', '#8E5428'), outlined),
  `<path d="M-39 2V-14a20 20 0 0 1 20 -20H19a20 20 0 0 1 20 20V2z" fill="${fade('#E8A862', '#B97338')}" ${outlined}/>`,
  [-24, 24].map(x => [box(x, -16, 9, 33, 2, colour.honey), box(x, 17, 9, 35, 2, '#DE9A1C')]),
  box(0, 3, 22, 24, 6, fade('#FFE27A', '#F2A81E'), outlined), box(0, 5, 5, 9, 2.5, colour.ink),
];

const paleStar = { id: 'pale-star', recolour: { '#fdd835': '#C9B698', '#ffff8d': '#E3D5BC', '#f4b400': '#AD9A80' } };

const goldenPig = { id: 'golden-pig',
  recolour: { '#ffa5a8': '#FFD24A', '#ffd3b0': '#FFF1B0', '#fd7e89': '#E89A1E', '#fd7c88': '#E89A1E', '#fd7e84': '#E89A1E' } };

const icon = (name, parts, options) => picture(`Assets/icons/${name}.png`, 96, 96, parts, { margin: 9, detail: 4 / 3, ...options });

export const group = 'ui';
export const pictures = [
  Object.entries(coloured).map(([name, key]) => icon(name, emblem(`noto:${key}`, 96))),
  Object.entries(signs).map(([name, key]) => icon(`sign-${name}`, emblem(`game:${key}`, 96, { tint: element.plain() }), { isDirected: /left|right/.test(name) })),
  icon('chest-closed', closedChest), icon('star-empty', emblem('noto:star', 96, paleStar)),
  icon('piggy-golden', emblem('noto:pig-face', 96, goldenPig)),
  picture('Assets/icons/dragon.png', 100, 100, portrait(100, kettleFace(), buttonKinds.primary)),
].flat();
