// Whoever marches, fights or only stands around. A figure is 128 high and stands with its feet on 0|0.
import { colour, define, fade, family, icon, mix, oval, place } from './base.mjs';

export const shadow = width => oval(0, 2, width, width * 0.3, colour.ink, 'opacity=".3"');

const boot = (side, tint) => `<path d="M${side * 36} 0h${side * -20}q${side * -4} 0 ${side * -4} -4v-16h${side * 16}` +
  `q${side * 12} 3 ${side * 12} 16q0 4 ${side * -4} 4z" fill="${tint}"/>`;
export const boots = tint => [boot(-1, tint), boot(1, tint)];

// ---- the player's side: blue, gold and cream ----

const blue = {
  '#651fff': '#4A7DF7', '#5914f2': '#3A6CEB', '#530eeb': '#2F5EDB', '#391184': '#1D3A8C',
  '#431a8e': '#22429A', '#572ca5': '#2B4FB0', '#6336b2': '#3057BC', '#673ab7': '#3560C8',
};

const face = () => icon('noto:woman-elf', 0, -86, 102, { id: 'hero-face', recolour: blue });

const hat = `<path d="M20 -152C12 -196 40 -212 72 -216C78 -186 56 -162 26 -156z" fill="#FFF5DF"/>
<path d="M20 -148C30 -174 46 -192 66 -206" stroke="#E5BE8C" stroke-width="4" fill="none"/>
<path d="M-36 -114q0 -40 38 -40t38 40z" fill="#4A7DF7"/><path d="M-38 -125q38 12 78 0v11q-38 12 -78 0z" fill="#FFC42E"/>
<path d="M-60 -110q6 -10 20 -8q42 10 82 0q16 -2 22 8q-10 16 -62 16t-62 -16z" fill="#4A7DF7"/>`;

const cape = `<path d="M-28 -64C-50 -44 -56 -24 -56 -8Q-42 2 -30 -8Q0 4 30 -8Q42 2 56 -8C56 -24 50 -44 28 -64z" fill="#E23A50"/>
<path d="M-24 -40L-34 -9Q0 4 34 -9L24 -40z" fill="#A81E3C"/>`;

const arm = side => `<path d="M${side * 30} -53L${side * 43} -36" stroke="#4A7DF7" stroke-width="17" stroke-linecap="round"/>
<circle cx="${side * 46}" cy="-31" r="9" fill="#FFCA28"/>`;

// The face is a bust; a narrower cut, belt, skirt, arms and boots make a whole little person of it.
const person = () => {
  define('bust', id => `<clipPath id="${id}"><path d="M-70 -160H70V-66L34 -34H-34L-70 -66z"/></clipPath>`);
  return [cape, '<path d="M-21 -26h18v16h-18zM3 -26h18v16h-18z" fill="#24407F"/>', place(0, 0, boots('#8A5034'), { scale: 0.82 }),
    '<path d="M-30 -42H30L35 -20Q0 -10 -35 -20z" fill="#3A6CEB"/>', `<g clip-path="url(#bust)">${face()}</g>`,
    '<path d="M-32 -41Q0 -33 32 -41v9Q0 -23 -33 -32z" fill="#FFC42E"/>', hat, arm(-1)];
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

export const hero = {
  whole: () => family('figure', [person(), arm(1), place(50, -40, sword, { turn: 24 })]),
  body: () => family('figure', person()),
  arm: () => family('figure', place(-30, 53, arm(1))),  // turns around the shoulder
  sleeve: () => family('inside', place(-30, 53, arm(1))),
};

// Face and hat in a square of 120 around 0|0.
export function heroFace() {
  define('portrait', id => `<clipPath id="${id}"><rect x="-58" y="-162" width="116" height="112" rx="26"/></clipPath>`);
  return place(0, 106, `<g clip-path="url(#portrait)">${family('figure', [face(), hat])}</g>`);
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

// ---- towers: one body for all; the element on top and the banner tell them apart ----

// Towers grow in six steps: gold on the rim, on the banner, a gem, flags, and a crown of light.
function finery(step, tint) {
  const flag = side => `<path d="M${side * 38} -104V-138" stroke="#7A4632" stroke-width="4" stroke-linecap="round"/>` +
    `<path d="M${side * 38} -138L${side * 60} -130L${side * 38} -121z" fill="${tint}"/>`;
  return [
    step >= 2 && '<path d="M-42 -92Q0 -80 42 -92V-84Q0 -72 -42 -84z" fill="#FFC42E"/>',
    step >= 3 && '<path d="M-14 -66V-24L0 -35L14 -24V-66" fill="none" stroke="#FFC42E" stroke-width="4" stroke-linejoin="round"/>',
    step >= 4 && '<path d="M0 -60L7 -51L0 -42L-7 -51z" fill="#FFF5DF"/>', step >= 5 && [flag(-1), flag(1)],
    step >= 6 && '<path d="M-37 -8Q0 6 37 -8L38 0Q0 14 -38 0z" fill="#FFC42E"/>',
  ];
}

export const tower = ({ top, height, tint, recolour }, step = 1) => family('figure', [
  '<path d="M-38 0L-30 -92H30L38 0Q0 14 -38 0z" fill="#DCD2C4"/><path d="M0 -92H30L38 0Q20 8 0 8z" fill="#BCADA3"/>',
  '<path d="M-24 -70h14v8h-14zM14 -58h14v8h-14zM-30 -20h16v8h-16zM16 -16h16v8h-16z" fill="#A5948C"/>',
  `<path d="M-14 -66H14V-24L0 -35L-14 -24z" fill="${tint}"/><path d="M0 -66H14V-24L0 -35z" fill="${mix(tint, colour.ink, 0.25)}"/>`,
  '<path d="M-42 -106H-26V-98H-16V-106H16V-98H26V-106H42V-84Q0 -72 -42 -84z" fill="#F0E8DA"/>',
  '<path d="M-42 -92Q0 -80 42 -92V-84Q0 -72 -42 -84z" fill="#BCADA3"/>', finery(step, tint), icon(top, 0, -94 - height / 2, height, { recolour })]);

export const towerGround = () => [
  oval(0, 12, 82, 46, colour.ink, 'opacity=".22"'), oval(0, 6, 76, 42, '#8B7888'), oval(0, -2, 76, 42, fade('#EADFD2', '#C8B9B2')),
  oval(0, -2, 58, 31, '#93818E'), oval(0, 1, 58, 30, fade('#AF9FA6', '#C1B2B2')),
  [0, 1, 2, 3, 4, 5].map(i => oval(67 * Math.cos(i * Math.PI / 3), -2 + 37 * Math.sin(i * Math.PI / 3), 5, 3, '#FFC42E')),
];

// ---- scenery: a softer outline in the colour of the land, so that it stays behind the figures ----

export const scenery = (name, recolour) => [shadow(40), family('scenery', icon(`noto:${name}`, 0, -60, 128, { recolour }))];
