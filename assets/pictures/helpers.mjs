// Icons of those who help the hero: towers and their techs, the dragon's skills, pets, and her clothes.
import { element, picture, place } from './draw/base.mjs';
import { companion, pets } from './draw/companions.mjs';
import { emblem, large } from './draw/parts.mjs';
import { eachLook } from './draw/towers.mjs';
import { clothes, heroFace } from './draw/wren.mjs';

const icon = (path, size, parts, detail = 1) => picture(`Assets/Ui/Sprites/Icon/${path}.png`, size, size, parts, { margin: 12, detail });
/** A figure that stands on 0|0, made to fit the icon. */
const fitted = (size, height, parts) => place(0, size * 0.46, parts, { scale: size * 0.9 / height });

const techs = {
  plain: 'ladder windy-stripes chat-bubble', steel: 'ink-swirl scroll-unfurled bowl-of-rice throwing-ball',
  venom: 'linden-leaf plant-roots tired-eye angry-eyes pointing', fire: 'campfire bread-slice bread dust-cloud hot-spices',
  storm: 'fluffy-cloud sparkles rooster lightning-storm dog-bowl', frost: 'ice-cube snowflake-1 icebergs', arcane: 'lantern-flame push light-bulb',
};
const dragonSkills = {
  venom: 'teapot-leaves', fire: 'fireball steam-blast', storm: 'linked-rings', frost: 'dragon-shield', arcane: 'shining-heart',
};
// By the number of the attribute: what gems, pets and clothes give, and what the pets learn in the garden.
const attributes = {
  1: 'broadsword', 2: 'heart-plus', 4: 'feathered-wing', 6: 'checked-shield', 8: 'sprint', 9: 'sands-of-time', 10: 'magnet', 11: 'healing', 14: 'expand',
  15: 'droplets', 16: 'bullseye', 19: 'explosion-rays', 20: 'boots', 21: 'sandwich', 24: 'thorny-vine', 26: 'snail', 27: 'scythe', 28: 'archery-target',
  29: 'heart-beats', 30: 'magic-shield', 31: 'wingfoot', 33: 'open-book', 116: 'crowned-skull', 117: 'knocked-out-stars',
  12: 'graduate-cap', 13: 'two-coins', 17: 'broadsword', 18: 'heart-plus', 166: 'spade', 167: 'chest', 168: 'sands-of-time', 169: 'ticket', 170: 'treasure-map', 171: 'cookie', 172: 'hearts',
  173: 'stopwatch',
};

const signs = (folder, byElement) => Object.entries(byElement).flatMap(([tint, names]) =>
  names.split(' ').map(name => icon(`${folder}/${name}`, 96, emblem(`game:${name}`, 96, { tint: element[tint]() }))));

const whole = (name, parts) => [icon(`Tower/${name}`, 150, parts), large('Tower', name, 150, parts)];

export const group = 'helpers';
export const pictures = [
  eachLook((name, parts, height) => icon(`TowerSmall/${name}`, 96, fitted(96, height, parts), 1.5)),
  eachLook((name, parts, height) => name.endsWith('_3') ? whole(name.slice(0, -2), fitted(150, height, parts)) : []),
  signs('Tech', techs), signs('Skill', dragonSkills),
  Object.entries(attributes).map(([id, name]) => icon(`Attr/${id}`, 96, emblem(`game:${name}`, 96, { tint: element.plain() }))),
  pets.map(name => icon(`Pet/${name}`, 96, fitted(96, 132, companion(name)))),
  clothes.map((wear, place) => icon(`DressUp/0${place + 1}`, 120, heroFace(wear))),
].flat(2);
