// What a battle stands on, region by region (StageTable's Map). Each has a group of its own, since a battle needs only one.
import { colour, mix, picture, place } from './draw/base.mjs';
import { scenery } from './draw/figures.mjs';
import { court, field } from './draw/lands.mjs';

// The ground, and four things that stand around on it.
const regions = [
  ['#98CA6D', 'deciduous-tree sunflower rock wood'],
  ['#6EAA69', 'evergreen-tree mushroom herb nest-with-eggs'],
  ['#7EAC93', 'umbrella lotus leafless-tree canoe'],
  ['#D3BC6B', 'circus-tent ferris-wheel sheaf-of-rice balloon'],
  ['#E9D7A3', 'palm-tree beach-with-umbrella spiral-shell anchor'],
  ['#B6BBC2', 'house houses postbox potted-plant'],
  ['#E4C185', 'cactus desert bone amphora'],
  ['#A2B59A', 'mountain kite rock tent'],
  ['#DBE8EE', 'evergreen-tree snow-capped-mountain sled hut'],
  ['#627D98', 'bed candle crescent-moon chair'],
  ['#897F78', 'volcano rock leafless-tree brick'],
  ['#B9E4C8', 'cloud swan fountain rainbow'],
  ['#F4D9CD', 'shortcake ice-cream candy custard'],
  ['#C3A680', 'books file-cabinet card-file-box ladder'],
  ['#F7EEDD', 'fountain-pen pushpin paperclip teacup-without-handle'],
];

const large = 'tree mountain house volcano tent ferris desert beach rainbow fountain umbrella hut'.split(' ');

function land(ground) {
  const earth = mix(ground, '#C2A06C', 0.85);
  return {
    ground, growth: mix(ground, '#2F6A4A', 0.45), rim: mix(ground, colour.ink, 0.14), earth,
    stones: [mix(earth, '#FFF6DC', 0.7), mix(earth, '#FFF6DC', 0.3)],
  };
}

function thing(name, path) {
  const size = large.some(word => name.split('-').includes(word)) ? 160 : 88;
  return picture(path, size, size, place(0, 0, scenery(name), { scale: size / 128 }), { pivot: [0.5, 0] });
}

export const group = 'map1';
export const pictures = regions.flatMap(([ground, things], index) => {
  const folder = `Assets/images/map${index + 1}`, colours = land(ground);
  return [
    picture(`${folder}/ground.png`, 500, 448, field(colours), { margin: 0 }),
    picture(`${folder}/court.png`, 584, 464, court(colours)),
    ...things.split(' ').map((name, number) => thing(name, `${folder}/thing${number + 1}.png`)),
  ].map(drawn => ({ ...drawn, group: `map${index + 1}` }));
});
