// What flies, bursts and glows in a battle. White ones take any colour from whoever shows them.
import { box, colour, define, line, oval, picture, place, sign } from './draw/base.mjs';
import { arrow, beam, explosion, hit, orbit, pointer, puff, ring, scorch, slash, smoke, spark } from './draw/effects.mjs';
import { pieces } from './draw/moments.mjs';
import { star } from './draw/ours.mjs';

const effect = (name, width, height, parts, options) => picture(`Assets/effects/${name}.png`, width, height, parts, { margin: 80, ...options });

// What stands or lies about. They face to the right.
const things = { spine: ['game:spine-arrow', 58, 45], straw: ['noto:cactus', 74], net: ['game:spider-web', 120],
  whirlwind: ['noto:tornado', 120], cloud: ['noto:cloud-with-lightning-and-rain', 150], form: ['noto:page-facing-up', 44], bomb: ['noto:bomb', 80] };

// Somebody pops: clouds, and what he was made of flies out between them.
const poof = () => [
  ['#B13CF5', '#FFC42E', '#FF6A5A', '#5E9BE0', '#FFC42E', '#B13CF5', '#FF6A5A'].map((tint, i) =>
    place(0, -4, line('M40 0H52', 8 - i % 3 * 1.5, tint), { turn: i * 51 - 12 })),
  [[-48, -14, -20], [40, -26, 24], [50, 12, -38], [-36, 20, 32]].map(([x, y, turn]) => place(x, y, ['<path d="M-8 -6L6 -8L9 1L3 7L-9 5z" fill="#FFFDF6"/>', line('M-4 -1H3', 2, '#B79CCB')], { turn })),
  [[-25, 8, 0.85], [25, 8, 0.85], [0, -10, 1.1]].map(([x, y, scale]) => place(x, y, pieces.cloudlet(), { scale })),
  place(0, -3, star(0, 0, 13, '#FFF6C8')),
];

export const group = 'effects';
export const pictures = [
  ['frost', 'storm', 'arcane', 'venom', 'fire'].map(element => effect(`burst-${element}`, 168, 148, hit(element, 64))),
  effect('burst-spite', 168, 148, explosion(72, ['#F7304A', '#FF8C7A', '#FFE6DC']), { detail: 0.75 }),
  Object.entries(things).map(([name, [looks, size, turn = 0]]) => effect(`thing-${name}`, size, size, place(0, 0, sign(looks, size), { turn }), { margin: 24 })),
  picture('Assets/effects/thing-cabinet.png', 150, 190, place(0, -95, sign('noto:file-cabinet', 190)), { pivot: [0.5, 0] }),
  effect('full-stop', 160, 160, [oval(0, 0, 78, 78, colour.ink), oval(-24, -30, 18, 12, colour.white, 'opacity=".25"')], { margin: 4 }),
  effect('paper-ball', 64, 64, [`<path d="M-26 -10L-12 -27L9 -29L26 -14L29 8L15 27L-8 29L-28 14z" fill="#FFFCF2" stroke="${colour.ink}" stroke-width="4" stroke-linejoin="round"/>`,
    line('M-12 -27L-2 -6L26 -14M-2 -6L-28 14M-2 -6L15 27M9 -29L-2 -6', 3, '#C9B696')], { margin: 4 }),
  // White, for days that are worse than others: all of the ground, or only what lies around the middle.
  [['dusk', 0.62], ['rim', 0]].map(([name, middle]) => picture(`Assets/effects/${name}.png`, 752, 1336, box(0, 0, 752, 1336, 0, `url(#${define(`${name}-light`, id =>
    `<radialGradient id="${id}" r=".72"><stop offset=".3" stop-color="#FFF" stop-opacity="${middle}"/><stop offset="1" stop-color="#FFF"/></radialGradient>`)})`), { margin: 0, detail: 0.25 })),
  effect('smoke', 64, 58, smoke(32)),
  effect('puff', 50, 44, puff(25)), effect('poof', 100, 70, poof()), effect('scorch', 184, 120, scorch(92), { detail: 0.5 }), effect('spark', 48, 48, spark(24)), effect('ring', 192, 192, ring(87)),
  effect('wave', 192, 152, [oval(0, 0, 92, 72, 'none', `stroke="${colour.white}" stroke-width="5"`), oval(0, 0, 80, 62, 'none', `stroke="${colour.white}" stroke-width="2.500" opacity=".6"`)], { detail: 0.75 }),
  effect('slash', 128, 96, slash(60)), effect('beam', 32, 32, beam(32, 16), { margin: 0 }),
  effect('pointer', 32, 32, pointer(15), { margin: 4 }), effect('arrow', 104, 112, arrow(50), { margin: 8 }), effect('orbit', 236, 160, orbit(112, 74), { margin: 4 }),
].flat(2);
