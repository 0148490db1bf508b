// The pictures that players choose for themselves.
import { picture, place, sign } from './draw/base.mjs';
import { kettleFace } from './draw/kettle.mjs';
import { whole } from './draw/monsters.mjs';
import { buttonKinds, portrait } from './draw/parts.mjs';
import { clothes, heroFace } from './draw/wren.mjs';
import { lookOf } from './monsters.mjs';

const { primary, secondary, danger } = buttonKinds;
const green = { top: '#C8F09A', face: '#7CC84A', lip: '#3F8A2A' }, violet = { top: '#E0C4FF', face: '#A274E0', lip: '#5F3A9E' };
const figure = parts => place(0, 50, parts, { scale: 0.78 });

const heads = [
  [heroFace(), secondary], [kettleFace(), primary], [figure(whole(lookOf('oddSocks'))), green],
  [figure(whole(lookOf('crossGoose'))), violet], [figure(whole(lookOf('grumbler'))), danger],
  [sign('noto:sandwich', 92), primary],  // Mr Dunnock is at lunch
  [heroFace(clothes[0]), violet], [heroFace(clothes[3]), secondary],
];

export const group = 'city';
export const pictures = heads.map(([face, look], place) => ({
  ...picture(`Assets/Ui/Sprites/Icon/Head/touxiang0${place + 1}.png`, 120, 120, portrait(112, face, look), { margin: 12 }),
  ...(place === 1 && { group: 'ui' }),  // Kettle's is seen in battles, too
}));
