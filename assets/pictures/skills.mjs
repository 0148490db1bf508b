// Icons of what Wren can do, of elements, and of what makes a day bad or better.
import { answer, skills as attacks } from './draw/attacks.mjs';
import { element, picture, place } from './draw/base.mjs';
import { emblem, large } from './draw/parts.mjs';

const skills = {
  steel: 'two-feathers burning-meteor dough-roller quick-slash flying-dagger pencil piercing-sword', venom: 'bubbling-flask return-arrow',
  arcane: 'wax-seal handheld-fan falling-star', storm: 'lightning-storm lightning-branches tornado sparrow',
  frost: 'icicles-aura snowing curling-stone', fire: 'fire-breath',
  plain: 'teapot boots magnet feathered-wing pirate-coat quill candle-light sandwich spectacles expand droplets feather heart-plus explosion-rays thorny-vine',
};
const elements = ['dagger', 'herb', 'crystal-ball', 'high-voltage', 'snowflake', 'fire'];
const gifts = { attack: 'broadsword', health: 'heart-plus', towers: 'watchtower' };
// What cards change about a tower, by the number of its attribute.
const changes = {
  'striking-arrows': [49], 'arrow-dunk': [55], 'split-arrows': [53, 142], 'fast-arrow': [104, 112], flame: [56, 57], barbecue: [95], 'sticky-boot': [96], 'burning-dot': [99], 'explosion-rays': [78, 86],
  expand: [14, 82, 102], 'archery-target': [59], 'snowflake-2': [134, 141], 'knocked-out-stars': [50, 51, 101], push: [52], magnet: [58], cycle: [61, 85],
  fist: [88, 107, 162], 'wasp-sting': [91], stopwatch: [9], 'lightning-branches': [79, 80, 152], snail: [77, 105], 'wind-slap': [76], sparkles: [94],
  'eye-target': [106], 'quill-ink': [108],
};
const badDay = 'running-shoe bubbles page-facing-up droplet cooking candle top-hat adhesive-bandage teacup-without-handle bullseye black-nib bed wind-face luggage ' +
  'zipper-mouth-face busts-in-silhouette people-hugging';
// What is different on some stages: a cabinet, a nap, letters, full stops, snow, wet ink.
const rules = 'file-cabinet zzz envelope black-circle snowflake droplet';

const icon = (path, size, parts) => picture(`Assets/Ui/Sprites/Icon/${path}.png`, size, size, parts, { margin: 10 });

// What a skill turns into, as cards promise it.
const form = (kind, level) => picture(`Assets/forms/${kind}-${level}.png`, 88, 88, place(0, 0, answer({ kind }, level - 5) ?? answer({ kind }, level - 6), { scale: 1.3 }), { margin: 40 });

// Each also large, for the day on which it is new.
const skill = (name, parts) => [icon(`Skill/${name}`, 132, parts), large('Skill', name, 132, parts)];

export const group = 'skills';
export const pictures = [
  Object.entries(skills).flatMap(([tint, names]) => names.split(' ').flatMap(name =>
    skill(name, emblem(`game:${name}`, 132, { tint: element[tint]() })))),
  skill('paper-ball', place(0, 0, answer({ kind: 4 }, 0), { scale: 2.4 })),
  attacks.flatMap(({ kind }) => [6, 7].map(level => form(kind, level))),
  elements.map((name, place) => ({ ...icon(`Damage/${place + 1}`, 48, emblem(`noto:${name}`, 48)), group: 'ui' })),
  Object.entries(gifts).map(([name, key]) => icon(`Attr/${name}`, 96, emblem(`game:${key}`, 96, { tint: element.plain() }))),
  Object.entries(changes).flatMap(([name, attributes]) => attributes.map(attribute =>
    icon(`Change/${attribute}`, 132, emblem(`game:${name}`, 132, { tint: element.plain() })))),
  badDay.split(' ').map(name => icon(`challengeEffect/${name}`, 96, emblem(`noto:${name}`, 96))),
  rules.split(' ').map((name, place) => icon(`Mechanism/0${place + 1}`, 96, emblem(`noto:${name}`, 96))),
].flat();
