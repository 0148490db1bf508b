// What flies, bursts and glows in a battle. White ones take any colour from whoever shows them.
import { colour, line, oval, picture, place, sign } from './draw/base.mjs';
import { beam, explosion, orbit, pointer, poof, puddle, puff, quill, ring, scorch, shot, slash, smoke, spark } from './draw/effects.mjs';

const effect = (name, width, height, parts, options) => picture(`Assets/effects/${name}.png`, width, height, parts, { margin: 80, ...options });

const elements = {
  fire: ['#FF7A1E', '#FFC21E', '#FFF3B0'], frost: ['#3CC4FF', '#8FE6FF', '#E4FAFF'], storm: ['#FFC81E', '#FFE45C', '#FFF9C8'],
  arcane: ['#C04DFF', '#DE94FF', '#F6E2FF'], poison: ['#5DBB2A', '#A4E05A', '#EAFBC0'], spite: ['#F7304A', '#FF8C7A', '#FFE6DC'],
};

// What monsters throw are things. They fly to the right.
const things = {
  seed: ['noto:chestnut', 40], crust: ['noto:croissant', 58], rock: ['noto:rock', 62], note: ['noto:musical-note', 44], drop: ['noto:droplet', 36, 90],
  sweet: ['noto:candy', 58], tooth: ['noto:tooth', 56], remark: ['noto:right-anger-bubble', 62], news: ['noto:rolled-up-newspaper', 66, 45],
  bomb: ['noto:bomb', 56], spine: ['game:spine-arrow', 58, 45], feather: ['noto:feather', 64, 135], straw: ['noto:cactus', 74], net: ['game:spider-web', 120], dumpling: ['noto:dumpling', 50],
  snowball: ['noto:white-circle', 30], stone: ['noto:curling-stone', 54], star: ['noto:star', 44], bust: ['noto:moai', 104], 'fallen-star': ['noto:glowing-star', 110],
  bottle: ['game:square-bottle', 64], letter: ['noto:envelope', 62], 'angry-letter': ['noto:red-envelope', 66], opener: ['noto:dagger', 78], seal: ['game:wax-seal', 72],
};

export const group = 'figures';
export const pictures = [
  Object.entries(elements).map(([name, tints]) => [
    effect(`shot-${name}`, 64, 32, shot(14, tints[0])),
    effect(`burst-${name}`, 168, 148, explosion(72, tints)),
  ]),
  Object.entries(things).map(([name, [looks, size, turn = 0]]) => effect(`thing-${name}`, size, size, place(0, 0, sign(looks, size), { turn }), { margin: 8 })),
  picture('Assets/effects/thing-cabinet.png', 150, 190, place(0, -95, sign('noto:file-cabinet', 190)), { pivot: [0.5, 0] }),
  effect('full-stop', 160, 160, [oval(0, 0, 78, 78, colour.ink), oval(-24, -30, 18, 12, colour.white, 'opacity=".25"')], { margin: 4 }),
  effect('paper-ball', 64, 64, [`<path d="M-26 -10L-12 -27L9 -29L26 -14L29 8L15 27L-8 29L-28 14z" fill="#FFFCF2" stroke="${colour.ink}" stroke-width="4" stroke-linejoin="round"/>`,
    line('M-12 -27L-2 -6L26 -14M-2 -6L-28 14M-2 -6L15 27M9 -29L-2 -6', 3, '#C9B696')], { margin: 4 }),
  effect('paperweight', 84, 76, [oval(0, 0, 40, 35, '#6FCBEF', `stroke="${colour.ink}" stroke-width="4"`), place(0, 4, sign('noto:hibiscus', 42)),
    oval(0, 0, 38, 33, colour.white, 'opacity=".2"'), oval(-15, -17, 12, 7, colour.white, 'opacity=".85"')], { margin: 4 }),
  effect('smoke', 64, 58, smoke(32)), effect('puddle', 208, 168, puddle(92)),
  effect('puff', 50, 44, puff(25)), effect('poof', 100, 70, poof(50)), effect('scorch', 184, 120, scorch(92)), effect('spark', 48, 48, spark(24)), effect('ring', 192, 192, ring(87)),
  effect('slash', 128, 96, slash(60)), effect('beam', 32, 32, beam(32, 16), { margin: 0 }),
  effect('pointer', 32, 32, pointer(15), { margin: 4 }), effect('quill', 60, 60, quill(56, colour.white), { margin: 8 }), effect('golden-quill', 66, 66, quill(62, '#FFD24A'), { margin: 8 }),
  effect('star-quill', 66, 66, quill(62, '#C9B6FF'), { margin: 8 }), effect('orbit', 236, 160, orbit(112, 74), { margin: 4 }),
].flat(2);
