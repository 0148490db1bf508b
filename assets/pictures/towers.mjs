// The ten towers in their six looks, in the parts that clips move. Each look has a group of its own: a player's towers grow together.
import { picture, place } from './draw/base.mjs';
import { drawing, firing, ruin, spilt, towerGround, towerParts, trimmings } from './draw/towers.mjs';

// Drawn for their feet on 0|0; the top for its joint.
const part = (name, drawn, detail = 1.1) => picture(`Assets/figures/towers/${name}.png`, 20, 20, drawn, { margin: 280, detail });

function tower(name) {
  const looks = [1, 2, 3, 4, 5, 6].map(look => {
    const { body, top, shine, joint: [x, y] } = towerParts(name, look), own = `${name}_${look}`;
    return [part(`${own}/body`, body), part(`${own}/top`, place(-x, -y, [shine, top])),
      part(`${own}/lines`, drawing(name, look, 0), 0.8), part(`${own}/half`, drawing(name, look, 0.5), 0.8)]
      .map(drawn => ({ ...drawn, group: `towers-${look}` }));
  });
  return [looks, part(`${name}/ruin`, ruin(name), 1)].flat(2);
}

// For every tenth level up to the last one.
const trimmed = Array.from({ length: 14 }, (_, i) => part(`trimmings/${i + 1}`, trimmings(i + 1)));

export const group = 'effects';
export const pictures = [Object.keys(firing).map(tower), part('ground', towerGround()), part('ink', spilt), trimmed].flat(2);
