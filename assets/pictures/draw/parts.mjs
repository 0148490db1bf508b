// The parts that panels and pages are made of. Light comes from above: bright upper edges, dark lips, shadows below.
import { box, colour, define, fade, glow, line, mix, oval, place, sign } from './base.mjs';
import { heroFace } from './figures.mjs';

// The seven quality colours are fixed; light and low shade the rim, field and deep lie behind the item.
export const qualities = [
  { pure: '#DBDBDB', light: '#FFFFFF', low: '#A39EAE', field: '#9A94A8', deep: '#655E76' },
  { pure: '#12FF00', light: '#C4FFAE', low: '#0BA81C', field: '#2BB04A', deep: '#0F6A35' },
  { pure: '#00AEFF', light: '#A8E6FF', low: '#0072C4', field: '#1E8CDB', deep: '#0C4E98' },
  { pure: '#FF00FF', light: '#FFACFF', low: '#B308C4', field: '#B52FC8', deep: '#671583' },
  { pure: '#FD9500', light: '#FFD98A', low: '#CC6200', field: '#E5811A', deep: '#A1430C' },
  { pure: '#FB1214', light: '#FFA498', low: '#B00A24', field: '#CF2B36', deep: '#80102E' },
  { pure: '#00FFF2', light: '#CFFFFB', low: '#00AEBC', field: '#13A5B4', deep: '#0B5C78' },
];

// ---- raised things ----

export const buttonKinds = {
  primary: { top: '#FFDD5C', face: '#FFAE1A', lip: '#C7620B', line: '#7D3309' },
  secondary: { top: '#86DAFF', face: '#2E9BEF', lip: '#1A5DB2', line: '#143B7C' },
  danger: { top: '#FF9A8C', face: '#EF414E', lip: '#A61A3B', line: '#6A1230' },
  disabled: { top: '#D5CEDB', face: '#ADA4B8', lip: '#7C728A', line: '#5F556C' },
};

// The one way to make anything that can be pressed: shadow, ink line, lip, face, gloss.
export function raised(width, height, radius, { top, face, lip }, lipHeight = 8) {
  const faceHeight = height - lipHeight;
  return [
    box(0, 6, width + 8, height + 8, radius + 4, colour.ink, 'opacity=".3"'),
    box(0, 0, width + 8, height + 8, radius + 4, colour.ink),
    box(0, 0, width, height, radius, lip),
    box(0, -lipHeight / 2, width, faceHeight, radius, fade(top, face)),
    box(0, 3 + faceHeight * 0.2 - height / 2, width - 12, faceHeight * 0.36, radius * 0.62, colour.white, 'opacity=".3"'),
  ];
}

const cross = 'M-12 -12L12 12M12 -12L-12 12';

export const closeButton = () => [raised(68, 68, 24, buttonKinds.danger, 7),
  place(0, -3, [line(cross, 18, buttonKinds.danger.line), line(cross, 9, colour.white)])];

export const redDot = () => [oval(0, 0, 14, 14, colour.ink), oval(0, 0, 11, 11, '#FF3B3F'),
  oval(0, -5, 6, 3, colour.white, 'opacity=".55"')];

export const levelBadge = tint => [oval(0, 0, 21, 21, colour.ink), oval(0, 0, 17, 17, fade(mix(tint, colour.white, 0.4), tint))];

// ---- surfaces: those that stretch in height fade only between their corners ----

// A dialog: plum rim with a bright upper edge, paper inside.
export function frame(width, height) {
  const stretched = [56 / height, 1 - 56 / height];
  return [
    box(0, 12, width + 16, height + 12, 46, colour.ink, 'opacity=".4"'),
    box(0, 0, width + 10, height + 10, 43, colour.ink),
    box(0, 0, width, height, 38, fade(colour.plumLight, colour.plum, ...stretched)),
    box(0, 22 - height / 2, width - 26, 34, 17, colour.white, 'opacity=".16"'),
    box(0, 2, width - 30, height - 34, 26, colour.plumDark),
    box(0, 5, width - 36, height - 44, 23, fade(colour.paper, colour.paperShade, ...stretched)),
  ];
}

// A group of lines on paper.
export const inset = (width, height, radius = 22) => [box(0, 0, width, height, radius, colour.paperLine),
  box(0, 1.5, width - 4, height - 3, radius - 2, colour.paperBright)];

// The list side of a page. It rises from below, so it has no lower edge.
export function sheet(width, height) {
  const upper = (grow, radius, fill) => `<path d="M${-width / 2 - grow} ${height / 2}V${radius - height / 2 - grow}` +
    `a${radius} ${radius} 0 0 1 ${radius} ${-radius}H${width / 2 + grow - radius}a${radius} ${radius} 0 0 1 ${radius} ${radius}` +
    `V${height / 2}z" fill="${fill}"/>`;
  return [upper(8, 42, colour.ink), upper(0, 36, fade(colour.paper, colour.paperShade, 0.5))];
}

// A ribbon over the upper edge of a dialog; it carries the title.
export function ribbon(width, tint) {
  const half = width / 2, shaded = share => mix(tint, colour.ink, share);
  const tail = side => `<path d="M${side * (half - 34)} -18H${side * (half + 40)}L${side * (half + 20)} 14L${side * (half + 40)} 46` +
    `H${side * (half - 34)}z" fill="${shaded(0.25)}" stroke="${colour.ink}" stroke-width="5" stroke-linejoin="round"/>` +
    `<path d="M${side * (half - 34)} 46L${side * half} 32V46z" fill="${shaded(0.45)}"/>`;
  return [
    tail(-1), tail(1), box(0, 6, width + 10, 76, 16, colour.ink, 'opacity=".3"'), box(0, 0, width + 10, 78, 16, colour.ink),
    box(0, 0, width, 68, 12, shaded(0.3)), box(0, -4, width, 60, 12, fade(mix(tint, colour.white, 0.3), tint)),
    box(0, -20, width - 20, 16, 8, colour.white, 'opacity=".3"'),
  ];
}

// A line that comes, is read and goes by itself.
export const toast = (width, height) => [box(0, 0, width + 6, height + 6, height / 2 + 3, colour.honey, 'opacity=".9"'),
  box(0, 0, width, height, height / 2, colour.ink, 'opacity=".94"')];

export const tab = (width, height, isOpen) => [
  box(0, 0, width + 8, height + 8, 20, isOpen ? colour.ink : colour.paperLine),
  box(0, 0, width, height, 17, isOpen ? fade(colour.plumLight, colour.plum) : colour.paperShade)];

// Whatever lies on a picture instead of paper: a group in plum, and a shade under a row of items.
export const plumBox = (width, height) => [box(0, 6, width + 8, height + 8, 24, colour.ink, 'opacity=".3"'),
  box(0, 0, width + 8, height + 8, 24, colour.ink), box(0, 0, width, height, 20, fade(colour.plumLight, colour.plum))];

// The bars above and below the pages of the city, with a soft shadow towards the page.
export const topBar = (width, height) => [
  box(0, height / 2 + 9, width, 26, 0, fade('#2A163366', '#2A163300')), box(0, 0, width, height, 0, fade(colour.plumLight, colour.plum)),
  box(0, height / 2 - 3, width, 5, 0, colour.plumDark), box(0, height / 2 + 1, width, 4, 0, colour.ink)];
export const bottomBar = (width, height) => [
  box(0, -height / 2 - 14, width, 24, 0, fade('#2A163300', '#2A163366')),
  box(0, 0, width, height, 0, fade(colour.plumLight, colour.plumDark)), box(0, -height / 2, width, 6, 0, colour.ink)];

// A round place for an icon that leads somewhere.
export const disc = size => [oval(0, 6, size / 2 + 6, size / 2 + 6, colour.ink, 'opacity=".3"'), oval(0, 0, size / 2 + 4, size / 2 + 4, colour.ink),
  oval(0, 0, size / 2, size / 2, fade('#FFFFFF', '#F3D9A8'))];

// The stages of the map.
export const medals = {
  done: { size: 84, name: 'noto:star', top: '#FFE27A', face: '#FFB528', lip: '#C46A10' },
  next: { size: 116, name: 'noto:crossed-swords', top: '#FF9C88', face: '#F0414F', lip: '#A31A3C' },
  locked: { size: 74, name: 'noto:locked', top: '#CFC8DA', face: '#A49BB3', lip: '#736A85' },
};
export const medal = ({ size, name, ...look }) => [raised(size, size, size / 2, look, size * 0.1),
  oval(0, -size * 0.05, size * 0.36, size * 0.36, mix(look.face, look.lip, 0.55)), place(0, -size * 0.06, sign(name, size * 0.6))];

// A card to choose from: rarity on the rim and behind the icon, a band for the name, paper for a few short lines.
export function card(width, height, { pure, light, low, field, deep }) {
  const half = width / 2 - 9, top = 9 - height / 2;
  return [
    box(0, 8, width + 8, height + 8, 34, colour.ink, 'opacity=".45"'), box(0, 0, width + 8, height + 8, 34, colour.ink),
    box(0, 0, width, height, 30, low), box(0, -4, width, height - 8, 30, fade(light, pure)),
    box(0, -14, width - 18, height - 46, 21, fade(colour.paper, colour.paperShade)),
    `<path d="M${-half} ${top + 206}V${top + 21}a21 21 0 0 1 21 -21H${half - 21}a21 21 0 0 1 21 21V${top + 206}z" fill="${fade(field, deep)}"/>`,
    oval(0, top + 96, 100, 92, glow(light), 'opacity=".6"'),
    box(0, top + 194, width + 4, 52, 14, colour.ink), box(0, top + 194, width - 4, 44, 10, fade(mix(field, colour.white, 0.12), deep)),
  ];
}

// A word in red on a corner: new, free, sold.
export const tag = (width, height) => [box(0, 0, width + 8, height + 8, height / 2 + 4, colour.ink),
  box(0, 0, width, height, height / 2, fade('#FF8A7C', '#E93645'))];

// ---- values ----

// A sunken bar, and what fills it: both take the same rectangle.
export const bar = (width, height) => [box(0, 0, width, height, height / 2, colour.ink),
  box(0, 0, width - 8, height - 8, height / 2 - 4, colour.plumDark)];

export const barFill = (width, height, tint) => [
  box(0, 0, width - 8, height - 8, height / 2 - 4, fade(mix(tint, colour.white, 0.35), mix(tint, colour.ink, 0.12))),
  box(0, -height * 0.16, width - 20, height * 0.16, height * 0.08, colour.white, 'opacity=".5"')];

// A dark pill for a number over pictures; its icon stands out on the left.
export const counter = width => [box(0, 0, width, 44, 22, colour.ink, 'opacity=".82"'),
  box(0, -14, width - 28, 6, 3, colour.white, 'opacity=".14"')];

// ---- items ----

// The frame of an item in its quality.
export function slot(size, { pure, light, low, field, deep }) {
  const radius = size * 0.2, edge = size / 18;
  return [
    box(0, 4, size + edge, size + edge, radius + edge / 2, colour.ink, 'opacity=".3"'),
    box(0, 0, size + edge, size + edge, radius + edge / 2, colour.ink),
    box(0, 0, size, size, radius, low), box(0, -size * 0.02, size, size * 0.96, radius, fade(light, pure)),
    box(0, 0, size * 0.85, size * 0.85, radius * 0.7, fade(field, deep)), oval(0, 0, size * 0.4, size * 0.4, glow(light), 'opacity=".45"'),
  ];
}

// Whatever is shown by an icon: the icon alone, or in the frame of its quality (1 to 7), which tables ask for.
export const emblem = (name, size, { quality, ...look } = {}) => quality
  ? [slot(size, qualities[quality - 1]), sign(name, size * 0.66, look)] : sign(name, size * 0.94, look);

// A hole that waits for an item: a plus when it is open, a lock when it opens later.
export const hole = (size, isLocked) => [
  box(0, 0, size + 4, size + 4, size * 0.24, colour.paperLine), box(0, 0, size - 4, size - 4, size * 0.2, fade('#B79A78', '#E2C9A0')),
  isLocked ? sign('noto:locked', size * 0.5)
    : line(`M${-size / 6.5} 0H${size / 6.5}M0 ${-size / 6.5}V${size / 6.5}`, size / 10.5, colour.paper)];

// ---- things to set ----

export const check = isOn => isOn
  ? [raised(44, 44, 14, { top: '#B4EE7A', face: '#6CC42E', lip: '#3C8A1C' }, 5),
    line('M-11 -3L-3 6L12 -10', 14, '#2C6A14'), line('M-11 -3L-3 6L12 -10', 7, colour.white)]
  : [box(0, 0, 52, 52, 18, colour.ink), box(0, 0, 44, 44, 14, colour.paperLine), box(0, 3, 44, 38, 12, colour.paperShade)];

export const knob = size => raised(size, size, size / 2, { top: colour.white, face: '#DCD0EE', lip: '#9A86C0' }, 5);

// Sunken, as something is to be put in.
export const input = (width, height) => [box(0, 0, width, height, 18, colour.paperLine),
  box(0, 0, width - 4, height - 4, 16, mix(colour.paperShade, colour.paperLine, 0.5)), box(0, 2, width - 4, height - 8, 15, colour.paperBright)];

export const dropdown = (width, height) => [inset(width, height, 18),
  place(width / 2 - 30, 0, line('M-9 -4L0 5L9 -4', 6, '#86604A'))];

// What somebody says. Only what lies right of the tip may grow.
const said = outline => `<path d="${outline}z" fill="#FFFFFF" stroke="${colour.ink}" stroke-width="5" stroke-linejoin="round"/>`;
export const bubble = () => said('M-34 -25H34a22 22 0 0 1 22 22v6a22 22 0 0 1 -22 22H15L0 42L-15 25H-34a22 22 0 0 1 -22 -22v-6a22 22 0 0 1 22 -22');
// The same for several lines. It grows up and to the left of its tip.
export const speech = () => said('M-34 -36H34a22 22 0 0 1 22 22v28a22 22 0 0 1 -22 22H32L24 54L6 36H-34a22 22 0 0 1 -22 -22v-28a22 22 0 0 1 22 -22');

// ---- the stick under the thumb ----

export const joystick = () => [
  oval(0, 0, 98, 98, colour.ink, 'opacity=".28"'), oval(0, 0, 94, 94, 'none', 'stroke="#FFFFFF" stroke-width="5" opacity=".55"'),
  [0, 90, 180, 270].map(turn => place(0, 0, '<path d="M-12 -72L0 -84L12 -72z" fill="#FFFFFF"/>', { turn, opacity: 0.7 }))];

export const joystickKnob = () => [oval(0, 4, 44, 44, colour.ink, 'opacity=".35"'),
  oval(0, 0, 42, 42, fade('#FFFFFF', '#CFC3E6'), 'opacity=".92"')];

// Rays that turn behind whatever is to be celebrated.
export function rays(reach) {
  const fill = define('rays', id => `<radialGradient id="${id}" gradientUnits="userSpaceOnUse" cx="0" cy="0" r="${reach}">` +
    '<stop offset=".3" stop-color="#FFFFFF"/><stop offset="1" stop-color="#FFFFFF" stop-opacity="0"/></radialGradient>');
  return Array.from({ length: 16 }, (_, i) =>
    place(0, 0, `<path d="M${-reach * 0.06} ${-reach}L0 0L${reach * 0.06} ${-reach}z" fill="url(#${fill})"/>`, { turn: i * 22.5 }));
}

// A face in a frame, for the player's picture and the level bar. It is drawn in a square of 120 around 0|0.
export const portrait = (size, face = heroFace(), look = buttonKinds.secondary) => [raised(size, size, size * 0.26, look, size * 0.06),
  place(0, -size * 0.01, face, { scale: (size - 4) / 120 })];
