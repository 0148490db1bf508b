// Wren in all that she can wear, wherever a small picture shows her: on the map, in her portrait, and before the cards of a battle.
import { picture, place } from './draw/base.mjs';
import { portrait } from './draw/parts.mjs';
import { outfits } from './draw/wardrobe.mjs';
import { heroFace, wren } from './draw/wren.mjs';
import { inWindow } from './peeks.mjs';

export const group = 'outfit';  // each has a page of its own: she wears one at a time
export const pictures = outfits.flatMap(({ name, wear }) => [
  picture(`Assets/places/hero${name}.png`, 96, 96, place(0, 0, wren('stand', wear), { scale: 0.68 }), { pivot: [0.5, 0], margin: 96 }),
  picture(`Assets/icons/hero${name}.png`, 100, 100, portrait(100, heroFace(wear))),
  inWindow(`wren${name}`, place(-72, 88, wren('cast', wear), { scale: 0.5 })),
].map(one => ({ ...one, group: `outfit${name}` })));
