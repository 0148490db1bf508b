// What every drawing stands on: colours, shapes, icons and the filter that makes one family of them.
// One unit is one pixel of the canvas, which is 750 wide; y grows downwards. Everything returns SVG text, or lists of it.
import fs from 'node:fs';
import { createRequire } from 'node:module';

export const colour = {
  ink: '#2A1633', plum: '#4A2C70', plumLight: '#7A54AE', plumDark: '#341D50',
  paper: '#FFF5DF', paperShade: '#F8E4BE', paperBright: '#FFFCF2', paperLine: '#DDB985',
  honey: '#FFC42E', sky: '#46B6F7', leaf: '#7ED43F', coral: '#F7505A', white: '#FFFFFF',
};

// ---- a picture and the definitions that its parts ask for ----

const definitions = new Map();

export function define(id, markup) {
  if (!definitions.has(id)) definitions.set(id, markup(id));
  return id;
}

const joined = parts => [parts].flat(9).filter(Boolean).join('');

function usedDefinitions(markup, found = new Map()) {
  for (const [, id] of markup.matchAll(/(?:url\(|href=")#([^)"]+)/g)) {
    if (found.has(id) || !definitions.has(id)) continue;
    found.set(id, definitions.get(id));
    usedDefinitions(definitions.get(id), found);
  }
  return found;
}

// Describes one picture for the packer. The drawing's 0|0 lies on the pivot, which is given in shares of the size from
// the lower left corner, so figures stand on their feet. What a drawing has beyond the size, up to `margin`, stays
// part of the picture: outlines and shadows need no room in a layout.
// borders: left, bottom, right and top edges that a frame does not stretch.
// detail: how many pixels a unit gets, 2 for what is also shown large.
export function picture(path, width, height, parts, { pivot = [0.5, 0.5], borders = [0, 0, 0, 0], margin = 24, detail = 1 } = {}) {
  const markup = joined(parts), left = -width * pivot[0] - margin, top = -height * (1 - pivot[1]) - margin;
  const fullWidth = width + 2 * margin, fullHeight = height + 2 * margin;
  const svg = '<svg xmlns="http://www.w3.org/2000/svg" xmlns:xlink="http://www.w3.org/1999/xlink" ' +
    `width="${fullWidth * detail}" height="${fullHeight * detail}" viewBox="${left} ${top} ${fullWidth} ${fullHeight}">` +
    `<defs>${[...usedDefinitions(markup).values()].join('')}</defs>${markup}</svg>`;
  const [pixelWidth, pixelHeight, pixelMargin, ...pixelBorders] = [width, height, margin, ...borders].map(units => units * detail);
  return { path, width: pixelWidth, height: pixelHeight, margin: pixelMargin, pivot, borders: pixelBorders, detail, svg };
}

// What fills the whole screen is higher than a page of the atlas: prefabs/parts/Backdrop puts the halves together.
// Both are drawn a little beyond their edge, so that no outline follows it.
export const halves = (path, width, height, parts) => [['high', 0], ['low', 1]].map(([half, pivot]) =>
  ({ ...picture(`${path}-${half}.png`, width, height / 2, parts, { pivot: [0.5, pivot] }), endsAtMargin: true }));

// ---- shapes ----

const round = value => Math.round(value * 10) / 10;

export function place(x, y, parts, { scale = 1, turn = 0, opacity = 1 } = {}) {
  const moves = [`translate(${round(x)} ${round(y)})`, turn && `rotate(${round(turn)})`, scale !== 1 && `scale(${scale})`];
  return `<g transform="${moves.filter(Boolean).join(' ')}"${opacity < 1 ? ` opacity="${opacity}"` : ''}>${joined(parts)}</g>`;
}

export const box = (x, y, width, height, radius, fill, more = '') =>
  `<rect x="${round(x - width / 2)}" y="${round(y - height / 2)}" width="${round(width)}" height="${round(height)}" ` +
  `rx="${round(radius)}" fill="${fill}" ${more}/>`;

export const oval = (x, y, rx, ry, fill, more = '') =>
  `<ellipse cx="${round(x)}" cy="${round(y)}" rx="${round(rx)}" ry="${round(ry)}" fill="${fill}" ${more}/>`;

export const line = (path, width, tint, more = '') =>
  `<path d="${path}" fill="none" stroke="${tint}" stroke-width="${width}" stroke-linecap="round" stroke-linejoin="round" ${more}/>`;

export function curve(points) {  // a smooth path through all points
  const at = i => points[Math.min(Math.max(i, 0), points.length - 1)];
  return points.slice(1).reduce((path, [x, y], i) => {
    const [beforeX, beforeY] = at(i - 1), [fromX, fromY] = at(i), [nextX, nextY] = at(i + 2);
    return `${path}C${round(fromX + (x - beforeX) / 6)} ${round(fromY + (y - beforeY) / 6)} ` +
      `${round(x - (nextX - fromX) / 6)} ${round(y - (nextY - fromY) / 6)} ${x} ${y}`;
  }, `M${points[0].join(' ')}`);
}

// ---- colours between colours ----

const channels = hex => [1, 3, 5].map(at => parseInt(hex.slice(at, at + 2), 16));

export function mix(from, to, share) {
  const target = channels(to);
  return '#' + channels(from).map((value, i) => Math.round(value + (target[i] - value) * share)
    .toString(16).padStart(2, '0')).join('').toUpperCase();
}

// Makes of every colour one of the target's hue, as light as it was. Whites and blacks stay, and greys unless they are dyed.
export const towards = (target, isDyed = false) => hex => {
  const full = hex.length === 4 ? '#' + [...hex.slice(1)].map(digit => digit + digit).join('') : hex;
  const parts = channels(full), light = (Math.max(...parts) + Math.min(...parts)) / 510, isGrey = Math.max(...parts) - Math.min(...parts) < 40;
  if (isGrey && (!isDyed || light < 0.12 || light > 0.97)) return full;
  return light < 0.5 ? mix(target, '#1A0A20', 1 - Math.max(0.25, light * 2)) : mix(target, colour.white, (light - 0.5) * 1.6);
};

// From above to below. What a frame stretches ends at `to` and begins at `from`, so that its corners stay plain.
export function fade(top, bottom, from = 0, to = 1) {
  const id = `fade${top}${bottom}`.replaceAll('#', '-') + (from || to < 1 ? `-${round(from * 100)}-${round(to * 100)}` : '');
  return `url(#${define(id, () => `<linearGradient id="${id}" x2="0" y2="1">` +
    `<stop offset="${from}" stop-color="${top}"/><stop offset="${to}" stop-color="${bottom}"/></linearGradient>`)})`;
}

export function glow(tint) {  // a round light that ends softly
  return `url(#${define(`glow${tint}`.replace('#', '-'), id => `<radialGradient id="${id}"><stop stop-color="${tint}"/>` +
    `<stop offset=".4" stop-color="${tint}" stop-opacity=".5"/><stop offset="1" stop-color="${tint}" stop-opacity="0"/></radialGradient>`)})`;
}

export function randomNumbers(seed) {  // the same seed draws the same picture
  return () => {
    seed = (seed + 0x6D2B79F5) | 0;
    let value = Math.imul(seed ^ (seed >>> 15), 1 | seed);
    value = (value + Math.imul(value ^ (value >>> 7), 61 | value)) ^ value;
    return ((value ^ (value >>> 14)) >>> 0) / 4294967296;
  };
}

// ---- icons ----

const packages = { noto: '@iconify-json/noto', game: '@iconify-json/game-icons' };
const iconSets = {};

function openIcons(set) {
  if (!packages[set]) throw new Error(`there are no icons "${set}:", only ${Object.keys(packages).join(': and ')}:`);
  try {
    return JSON.parse(fs.readFileSync(createRequire(import.meta.url).resolve(`${packages[set]}/icons.json`), 'utf8'));
  } catch (error) {
    throw new Error(`the icon package ${packages[set]} is missing or broken; "npm install" brings it (${error.code ?? error.message})`);
  }
}

function iconSymbol(name, id, recolour) {
  const [set, key] = name.split(':');
  const icons = iconSets[set] ??= openIcons(set), found = icons.icons[key];
  if (!found) throw new Error(`there is no icon "${name}"`);
  let body = found.body.replace(/id="([^"]+)"/g, `id="${id}-$1"`).replace(/url\(#([^)]+)\)/g, `url(#${id}-$1)`)
    .replace(/href="#([^"]+)"/g, `href="#${id}-$1"`);
  if (typeof recolour === 'function') body = body.replace(/#[0-9a-f]{6}\b|#[0-9a-f]{3}\b/gi, recolour);
  else for (const [from, to] of Object.entries(recolour)) body = body.replaceAll(from, to);
  const width = found.width ?? icons.width, height = found.height ?? icons.height;
  // The inner svg clips: some icons have stray shapes outside their box, and librsvg does not clip a symbol.
  return `<symbol id="${id}" viewBox="0 0 ${width} ${height}"><svg width="${width}" height="${height}">${body}</svg></symbol>`;
}

// "noto:fire" has its own colours (recolour swaps some, or makes a new one of each), "game:fireball" takes the tint, a colour
// or a fade.
export function icon(name, x, y, size, { tint = colour.white, recolour = {}, id = name.replace(':', '-') } = {}) {
  if (name.startsWith('game:')) {
    recolour = { currentColor: tint };
    id += tint.replace(/url\(#fade|#|\)/g, '');
  }
  define(id, () => iconSymbol(name, id, recolour));
  return `<use href="#${id}" x="${round(x - size / 2)}" y="${round(y - size / 2)}" width="${round(size)}" height="${round(size)}"/>`;
}

// One-colour signs are painted from white into the colour of their element.
export const element = {
  fire: () => fade('#FFFBE0', '#FFB52E'), frost: () => fade('#FFFFFF', '#86E1FF'), storm: () => fade('#FFFFFF', '#FFE24A'),
  arcane: () => fade('#FFFFFF', '#E6A6FF'), venom: () => fade('#FFFFFF', '#B4EE7A'), steel: () => fade('#FFFFFF', '#B9CCE0'),
  plain: () => fade('#FFFFFF', '#F3DCB4'),
};

// One filter turns drawings of mixed origin into one family: a dark outline around them, shade along the lower
// edge, light along the upper edge.
const families = {
  figure: { outline: 2.6, rgb: [0.165, 0.086, 0.2], band: 7 },   // fights; drawn 128 units high, then scaled
  inside: { outline: 0, rgb: [0.165, 0.086, 0.2], band: 7 },     // a part that lies on a figure
  sign: { outline: 1.5, rgb: [0.165, 0.086, 0.2], band: 3 },     // icons on panels and buttons
  scenery: { outline: 1.3, rgb: [0.17, 0.33, 0.27], band: 5 },   // only stands around
};

export function family(kind, parts) {
  const { outline, rgb: [red, green, blue], band } = families[kind];
  define(kind, id => `<filter id="${id}" x="-50%" y="-50%" width="200%" height="200%" color-interpolation-filters="sRGB">
<feOffset in="SourceAlpha" dy="${-band}" result="raised"/><feComposite in="SourceAlpha" in2="raised" operator="out"/>
<feGaussianBlur stdDeviation="${band / 5}"/><feComposite in2="SourceAlpha" operator="in"/>
<feColorMatrix values="0 0 0 0 .17  0 0 0 0 .06  0 0 0 0 .3  0 0 0 .42 0" result="shade"/>
<feOffset in="SourceAlpha" dy="${band * 0.6}" result="lowered"/><feComposite in="SourceAlpha" in2="lowered" operator="out"/>
<feColorMatrix values="0 0 0 0 1  0 0 0 0 1  0 0 0 0 .9  0 0 0 .5 0" result="light"/>
<feGaussianBlur in="SourceAlpha" stdDeviation="${outline}"/>
<feColorMatrix values="0 0 0 0 ${red}  0 0 0 0 ${green}  0 0 0 0 ${blue}  0 0 0 16 -1.2" result="outline"/>
<feMerge><feMergeNode in="outline"/><feMergeNode in="SourceGraphic"/><feMergeNode in="shade"/><feMergeNode in="light"/></feMerge>
</filter>`);
  return `<g filter="url(#${kind})">${joined(parts)}</g>`;
}

// An icon as it stands on panels and buttons; its outline grows with it.
export const sign = (name, size, options) => place(0, 0, family('sign', icon(name, 0, 0, 64, options)), { scale: size / 64 });
