// Wren's side in a battle. Each picture shows the whole figure; those of its parts, for clips that move
// them, lie beside it and fit onto the same spot.
import { family, icon } from './draw/base.mjs';
import { clothes, dragon, dragonEgg, figure, hero, shadow, weapons, withParts } from './draw/figures.mjs';
import { pet, pets } from './draw/pets.mjs';

const aroundItself = { pivot: [0.5, 0.5] };
const large = { detail: 2 };  // the hero also stands on his own page

export const dragonColours = { skin: '#22A7F2', shade: '#1173C4', belly: '#FFE08A', spots: '#A9E6FF', wings: '#FFBE3C', bones: '#C9650C' };

const heroIn = (wear, name = wear.name) => {
  const { whole, body, arm, sleeve } = hero(wear), turning = { ...large, ...aroundItself };
  return [figure(name, 128, whole, large), figure(`${name}/body`, 128, body, large), figure(`${name}/arm`, 128, arm, turning),
    figure(`${name}/sleeve`, 128, sleeve, turning)];
};

export const group = 'figures';
export const pictures = [
  withParts('dragon', 144, dragon(dragonColours)), figure('egg', 100, dragonEgg(dragonColours)), pets.map(name => withParts(`pets/${name}`, 256, pet(name))),
  figure('pets/forgotten', 90, family('figure', icon('noto:broken-heart', 0, -64, 116))),

  heroIn(undefined, 'hero'), clothes.map(wear => heroIn(wear)), figure('hero/shadow', 128, shadow(46), large),
  Object.entries(weapons).map(([name, draw]) => figure(`weapons/${name}`, 128, family('figure', draw()), { ...large, ...aroundItself })),
].flat(3);
