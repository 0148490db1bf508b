// The pictures that players choose for themselves.
import { picture, place, sign } from './draw/base.mjs';
import { egg, kettleFace } from './draw/kettle.mjs';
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
const head = (name, [face, look]) => picture(`Assets/Ui/Sprites/Icon/Head/${name}.png`, 120, 120, portrait(112, face, look), { margin: 12 });
export const pictures = [
  ...heads.map((looks, place) => ({
    ...head(`touxiang0${place + 1}`, looks),
    ...(place === 1 && { group: 'ui' }),  // Kettle's is seen in battles, too
  })),
  { ...head('egg', [place(0, 44, egg(), { scale: 0.72 }), primary]), group: 'ui' },  // and so is he before he was Kettle
];
