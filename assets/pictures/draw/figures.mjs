// Whoever marches, fights or only stands around. A figure is 128 high and stands with its feet on 0|0.
import { colour, define, family, icon, mix, oval, picture, place } from './base.mjs';

// The picture of a figure. height: how high a figure of 128 units becomes, in pixels.
export const figure = (name, height, parts, options) => picture(`Assets/figures/${name}.png`, height, height,
  place(0, 0, parts, { scale: height / 128 }), { pivot: [0.5, 0], margin: Math.ceil(height), ...options });

export const withParts = (name, height, { whole, ...parts }) => [figure(name, height, whole),
  ...Object.entries(parts).map(([part, drawing]) => figure(`${name}/${part}`, height, drawing))];

export const shadow = width => oval(0, 2, width, width * 0.3, colour.ink, 'opacity=".3"');

const boot = (side, tint) => `<path d="M${side * 36} 0h${side * -20}q${side * -4} 0 ${side * -4} -4v-16h${side * 16}` +
  `q${side * 12} 3 ${side * 12} 16q0 4 ${side * -4} 4z" fill="${tint}"/>`;
export const boots = tint => [boot(-1, tint), boot(1, tint)];

// ---- the player's side: blue, gold and cream ----

// What the hero wears. `dress` is the colour of the noto figure's own clothes.
const everyday = {
  name: 'hero', hat: '#4A7DF7', band: '#FFC42E', coat: '#4A7DF7', skirt: '#3A6CEB', legs: '#24407F', belt: '#FFC42E', cape: '#E23A50', hand: '#FFCA28',
  dress: '#4A7DF7', extra: '',
};

const hatStars = [[-22, -126], [2, -138], [28, -122]].map(([x, y]) =>
  `<path d="M${x} ${y - 7}l2 5h5l-4 3l2 6l-5 -4l-5 4l2 -6l-4 -3h5z" fill="#FFF3B0"/>`).join('');
const scarf = '<path d="M-32 -56Q0 -42 32 -56v11Q0 -30 -32 -45z" fill="#46B6F7"/><path d="M14 -46l12 -3l4 24l-13 2z" fill="#2E9BEF"/>';
const worm = '<path d="M30 -158q6 -10 0 -16t4 -14" stroke="#F08A9C" stroke-width="7" stroke-linecap="round" fill="none"/>';

/** The same hero in the clothes that can be bought, by their number. */
export const clothes = [
  { name: 'hero-1', hat: '#27348B', band: '#C9D8FF', coat: '#27348B', skirt: '#1E2A78', legs: '#151C50', belt: '#C9D8FF', cape: '#5B3FA8', dress: '#27348B', extra: hatStars },
  { name: 'hero-2', hat: '#7A2348', band: '#FFC42E', coat: '#7A2348', skirt: '#641B3A', legs: '#3C1024', belt: '#FFC42E', cape: '#F0E8DA', dress: '#8F2C56', hand: '#FFFFFF' },
  { name: 'hero-3', hat: '#E9C46A', band: '#5DAA45', coat: '#8FBF6B', skirt: '#5DAA45', legs: '#7A5230', belt: '#C98A3C', cape: '#4C8F3A', dress: '#6DB04E', extra: worm },
  { name: 'hero-4', hat: '#F6E7CC', band: '#46B6F7', coat: '#F6E7CC', skirt: '#E6D0A8', legs: '#8A6A4A', belt: '#46B6F7', cape: '#BFE6FF', dress: '#EAD8B4', extra: scarf },
].map(wear => ({ ...everyday, ...wear }));

// The shades of the noto figure's clothes, each so much darker than the lightest.
const dressShades = {
  '#651fff': 0, '#5914f2': 0.12, '#530eeb': 0.22, '#391184': 0.6, '#431a8e': 0.52, '#572ca5': 0.38, '#6336b2': 0.34, '#673ab7': 0.27,
};

function face({ name, dress }) {
  const recolour = Object.fromEntries(Object.entries(dressShades).map(([shade, share]) => [shade, mix(dress, colour.ink, share)]));
  return icon('noto:woman-elf', 0, -86, 102, { id: `${name}-face`, recolour });
}

const hat = wear => `<path d="M20 -152C12 -196 40 -212 72 -216C78 -186 56 -162 26 -156z" fill="#FFF5DF"/>
<path d="M20 -148C30 -174 46 -192 66 -206" stroke="#E5BE8C" stroke-width="4" fill="none"/>
<path d="M-36 -114q0 -40 38 -40t38 40z" fill="${wear.hat}"/><path d="M-38 -125q38 12 78 0v11q-38 12 -78 0z" fill="${wear.band}"/>
<path d="M-60 -110q6 -10 20 -8q42 10 82 0q16 -2 22 8q-10 16 -62 16t-62 -16z" fill="${wear.hat}"/>`;

const cape = wear => `<path d="M-28 -64C-50 -44 -56 -24 -56 -8Q-42 2 -30 -8Q0 4 30 -8Q42 2 56 -8C56 -24 50 -44 28 -64z" fill="${wear.cape}"/>
<path d="M-24 -40L-34 -9Q0 4 34 -9L24 -40z" fill="${mix(wear.cape, colour.ink, 0.3)}"/>`;

const arm = (side, wear) => `<path d="M${side * 30} -53L${side * 43} -36" stroke="${wear.coat}" stroke-width="17" stroke-linecap="round"/>
<circle cx="${side * 46}" cy="-31" r="9" fill="${wear.hand}"/>`;

// The face is a bust; a narrower cut, belt, skirt, arms and boots make a whole little person of it.
const person = wear => {
  define('bust', id => `<clipPath id="${id}"><path d="M-70 -160H70V-66L34 -34H-34L-70 -66z"/></clipPath>`);
  return [cape(wear), `<path d="M-21 -26h18v16h-18zM3 -26h18v16h-18z" fill="${wear.legs}"/>`, place(0, 0, boots('#8A5034'), { scale: 0.82 }),
    `<path d="M-30 -42H30L35 -20Q0 -10 -35 -20z" fill="${wear.skirt}"/>`, `<g clip-path="url(#bust)">${face(wear)}</g>`,
    `<path d="M-32 -41Q0 -33 32 -41v9Q0 -23 -33 -32z" fill="${wear.belt}"/>`, hat(wear), wear.extra, arm(-1, wear)];
};

// What the hero holds, with the hand at 0|0 and the tip up.
const sword = `<path d="M-7 -14V-70L0 -84L7 -70V-14z" fill="#E4F4FD"/><path d="M0 -84L7 -70V-14H0z" fill="#9CC4DC"/>
<rect x="-17" y="-18" width="34" height="9" rx="4" fill="#FFC42E"/><rect x="-4" y="-10" width="8" height="18" rx="3" fill="#7A4632"/>
<circle cy="11" r="6" fill="#FFC42E"/>`;

const held = (name, size, turn, x = 0, y = 0) => () => place(0, 0, icon(name, x, y, size), { turn });
export const weapons = {
  sword: () => sword, bow: held('noto:bow-and-arrow', 84, -45), staff: held('noto:magic-wand', 84, -8, 6, -26),
  axe: held('noto:axe', 76, 0, 6, -22), hammer: held('noto:hammer', 76, 0, 8, -20),
};

export const hero = (wear = everyday) => ({
  whole: family('figure', [person(wear), arm(1, wear), place(50, -40, sword, { turn: 24 })]),
  body: family('figure', person(wear)),
  arm: family('figure', place(-30, 53, arm(1, wear))),  // turns around the shoulder
  sleeve: family('inside', place(-30, 53, arm(1, wear))),
});

// Face and hat in a square of 120 around 0|0.
export function heroFace(wear = everyday) {
  define('portrait', id => `<clipPath id="${id}"><rect x="-58" y="-162" width="116" height="112" rx="26"/></clipPath>`);
  return place(0, 106, `<g clip-path="url(#portrait)">${family('figure', [face(wear), hat(wear), wear.extra])}</g>`);
}

// ---- the dragon ----

const wing = (tint, line) => `
<path d="M6 -66C6 -108 32 -126 66 -134C58 -118 62 -110 70 -98C56 -100 50 -94 52 -80C40 -86 32 -80 28 -68z" fill="${tint}"/>
<path d="M10 -70C16 -96 36 -116 66 -134M16 -70C28 -90 44 -98 69 -98M22 -68C32 -78 42 -82 52 -80" stroke="${line}" stroke-width="4" fill="none"/>`;

const horns = '<path d="M-30 -116l2 -20l12 16zM-42 -116l-6 -18l16 12z" fill="#FFF5DF"/>';

// Skin, its shade, belly and spots; wings and their lines.
export function dragon({ skin, shade, belly, spots, wings, bones }) {
  const recolour = { '#02ab47': skin, '#04841f': shade, '#bdce46': belly, '#7cdb8a': spots };
  const body = [horns, icon('noto:sauropod', 0, -64, 128, { id: `dragon${skin.replace('#', '-')}`, recolour })];
  const back = wing(mix(wings, colour.ink, 0.14), bones), front = wing(wings, bones);
  return {
    whole: family('figure', [place(-14, -4, back), body, front]), body: family('figure', body), shadow: shadow(52),
    'wing-back': family('figure', place(-12, 67, back)), 'wing-front': family('figure', place(-12, 67, front)),  // turn around their roots
  };
}

export const dragonEgg = ({ skin, shade, spots }) => family('figure',
  icon('noto:egg', 0, -56, 116, { id: 'dragon-egg', recolour: { '#fecc88': skin, '#f2a05b': shade, '#d47858': spots } }));

// ---- scenery: a softer outline in the colour of the land, so that it stays behind the figures ----

export const scenery = (name, recolour) => [shadow(40), family('scenery', icon(`noto:${name}`, 0, -60, 128, { recolour }))];
