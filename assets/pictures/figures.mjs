// Our side: Wren, Kettle and the pets. Whoever moves comes in parts, each drawn around its joint, and the lines around the figure
// lie under all of them: see prefabs/figures/Limb.
import { colour, family, icon, picture, place } from './draw/base.mjs';
import { limbs as petLimbs, pets } from './draw/companions.mjs';
import { figure, shadow } from './draw/figures.mjs';
import { eggLimbs, faceLimb, faces as kettleFaces, heartLimb, heatLimb, limbs as kettleLimbs, worn } from './draw/kettle.mjs';
import { part, under } from './draw/ours.mjs';
import { puff } from './draw/shapes.mjs';
import { pieces } from './draw/wardrobe.mjs';
import { clothes, everyday, faces as wrenFaces, hairLimb, headLimb, limbs as wrenLimbs, weaponLimb, weapons } from './draw/wren.mjs';

/** What draws into a folder. detail: how many pixels a unit gets; lines and shadows need no more than one. */
function painter(folder, detail) {
  const draw = (name, [x, y], parts, pixels = detail) =>
    picture(`Assets/${folder}/${name}.png`, 260, 260, place(-x, -y, parts), { margin: 88, detail: pixels });
  return {
    limb: (name, [parts, joint, free = []]) => [draw(name, joint, [part(parts), free]), draw(`${name}/outline`, joint, under('outline', parts), 1),
      draw(`${name}/rim`, joint, under('rim', parts), 1)],
    inside: (name, [parts, joint]) => draw(name, joint, parts),  // what lies on a limb has no lines
    shade: (name, width) => draw(`${name}/shadow`, [0, 0], shadow(width), 1),
  };
}

// Nobody wears two dresses, or takes two pets along: each has pages of its own, which come when somebody asks for them.
const ownGroup = (group, drawn) => group ? drawn.flat(3).map(one => ({ ...one, group })) : drawn;

/** Both look like the first of their moods by themselves. */
export function wren(folder, detail, { dresses = [everyday, ...clothes], held = Object.keys(weapons), moods = Object.keys(wrenFaces) } = {}) {
  const { limb, shade } = painter(folder, detail), [usual, ...others] = moods;
  return [
    dresses.map(wear => Object.entries(wrenLimbs(wear)).map(([name, one]) => ownGroup(wear === everyday ? '' : wear.name, limb(`${wear.name}/${name}`, one)))), shade('hero', 48),
    limb('hero/hair', hairLimb), limb('hero/head', headLimb(usual)), others.map(mood => limb(`hero/head-${mood}`, headLimb(mood))[0]),
    held.map(name => limb(`weapons/${name}`, weaponLimb(name))),
  ];
}
export function kettle(folder, detail, { moods = Object.keys(kettleFaces) } = {}) {
  const { limb, inside, shade } = painter(folder, detail), [usual, ...others] = moods;
  return [
    Object.entries(kettleLimbs()).map(([name, one]) => limb(`dragon/${name}`, one)), shade('dragon', 72),
    inside('dragon/face', faceLimb(usual)), others.map(mood => inside(`dragon/face-${mood}`, faceLimb(mood))),
    inside('dragon/heart', heartLimb('whole')), ['broken', 'burning'].map(chest => inside(`dragon/heart-${chest}`, heartLimb(chest))),
    Array.from({ length: 9 }, (_, i) => Object.entries(worn(i + 1)).map(([name, one]) => inside(`dragon/${name}/${i + 1}`, one))),
    inside('dragon/heat', heatLimb), picture(`Assets/${folder}/dragon/steam.png`, 40, 30, puff(0, 2, 12, colour.white), { margin: 4 }),
  ];
}

const small = painter('figures', 1.5);
const all = (name, limbs, width) => [Object.entries(limbs).map(([one, drawn]) => small.limb(`${name}/${one}`, drawn)), small.shade(name, width)];

const large = painter('figures', 1.75);
const gear = pieces.map(({ name, wear, parts }) => ownGroup('gear-worn', parts.map(part => large.limb(`gear/${name}/${part}`, wrenLimbs(wear)[part]))));

export const group = 'figures';
export const pictures = [
  wren('figures', 1.75), gear, kettle('figures', 1.75), all('egg', eggLimbs, 46), pets.map(name => ownGroup(`pet-${name}`, all(`pets/${name}`, petLimbs(name), 42))),
  figure('pets/forgotten', 90, family('figure', icon('noto:broken-heart', 0, -64, 116))),
].flat(5);
