// Fields of battle, and what stands on them without fighting.
import { picture, place } from './draw/base.mjs';
import { scenery } from './draw/figures.mjs';
import { court, field, vignette } from './draw/lands.mjs';

const lands = {
  grass: { ground: '#98CA6D', growth: '#63A54E', rim: '#7FB356', earth: '#C2A672', stones: ['#F1DFB4', '#D9BF8C'] },
  sand: { ground: '#E6CB8C', growth: '#BD9550', rim: '#CFAF6E', earth: '#B98F5E', stones: ['#F3D9B0', '#DDB37E'] },
  snow: { ground: '#CFE3EE', growth: '#93B9D2', rim: '#B3CFE0', earth: '#8FA9C2', stones: ['#E6EFF8', '#BFD0E2'] },
  ash: { ground: '#8C7A8E', growth: '#65526E', rim: '#75647B', earth: '#5F4A5C', stones: ['#B39AA0', '#93787F'] },
};

const things = {
  oak: 'deciduous-tree', fir: 'evergreen-tree', palm: 'palm-tree', cactus: 'cactus', rock: 'rock', wood: 'wood', mushroom: 'mushroom',
  sunflower: 'sunflower', tulip: 'tulip', house: 'house-with-garden', hut: 'hut', tent: 'tent',
  mountain: 'mountain', volcano: 'volcano', grave: 'headstone',
};
const withoutStars = { 'fill="#fff"': 'fill="none"' };

const heights = { oak: 128, fir: 128, palm: 128, house: 128, hut: 112, tent: 112, mountain: 176, volcano: 176 };
const height = name => heights[name] ?? 72;

export const group = 'gallery';
export const pictures = [
  Object.entries(lands).map(([name, colours]) => [
    picture(`Assets/lands/${name}.png`, 500, 448, field(colours), { margin: 0 }),
    picture(`Assets/lands/${name}-court.png`, 584, 464, court(colours)),
  ]),
  { ...picture('Assets/lands/vignette.png', 94, 167, vignette(94, 167), { margin: 0 }), group: 'ui' },  // also lies over the city
  Object.entries(things).map(([name, icon]) => picture(`Assets/scenery/${name}.png`, height(name), height(name),
    place(0, 0, scenery(icon, name === 'mountain' ? withoutStars : {}), { scale: height(name) / 128 }), { pivot: [0.5, 0] })),
].flat(2);
