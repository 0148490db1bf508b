// What can be worn, set and mounted, and the frames that tell its quality: gear, jewels, antiques.
import { box, colour, element, fade, glow, line, mix, oval, picture, place, sign, towards } from './draw/base.mjs';
import { hole, qualities, ribbon, slot } from './draw/parts.mjs';

const size = 96;
const icon = (path, ...parts) => picture(`Assets/Ui/Sprites/Icon/${path}.png`, size, size, parts, { margin: 9, detail: 4 / 3 });
const part = (path, width, parts, height = width) => picture(`Assets/Ui/Sprites/UI/${path}.png`, width, height, parts, { margin: 12, detail: 1.5 });
const whole = (name, look) => sign(name, 90, look);

// ---- Gear ----

const coloured = 'bow-and-arrow dagger black-nib billed-cap crown coat lab-coat safety-vest gloves mans-shoe hiking-boot paperclip knot doughnut ring';
// Signs take the colour of what they are made of, from above to below.
const materials = {
  wood: ['#FFE2B0', '#C98445'], leather: ['#F2C08A', '#A8643A'], steel: ['#FFFFFF', '#AFC3D8'], linen: ['#FFFFFF', '#EADFC8'], brass: ['#FFF3B0', '#F0A81E'],
  night: ['#B9C4FF', '#5A62D8'], ember: ['#FFD98A', '#F0603A'], ink: ['#D9B8FF', '#7B4ACB'], wool: ['#CDEBFF', '#4A9BE0'], stone: ['#E8E2EE', '#9A90A8'],
};
const gear = {
  wood: 'crossbow wooden-clogs', leather: 'bellows sleeveless-jacket steeltoe-boots', steel: 'winged-sword gauntlet piercing-sword', linen: 'chef-toque',
  brass: 'mining-helmet bracer', night: 'hood cloak slippers', ember: 'scale-mail cooking-glove boots', ink: 'bracers power-ring',
  wool: 'captain-hat-profile winter-gloves',
};
const madeOf = material => ({ tint: fade(...materials[material]) });

// ---- Jewels: one cut, seven colours; the best ones shine ----

const sparkle = (x, y, reach) =>
  `<path d="M${x} ${y - reach}L${x + reach / 4} ${y - reach / 4}L${x + reach} ${y}L${x + reach / 4} ${y + reach / 4}L${x} ${y + reach}` +
  `L${x - reach / 4} ${y + reach / 4}L${x - reach} ${y}L${x - reach / 4} ${y - reach / 4}z" fill="#FFFFFF"/>`;
const jewel = (quality, width) => place(0, 0, [
  quality > 4 && oval(0, 0, 48, 48, glow(qualities[quality - 1].light)),
  sign('noto:gem-stone', 84, { recolour: towards(qualities[quality - 1].pure, true), id: `jewel-${quality}` }),
  quality > 2 && sparkle(-26, -22, 9), quality > 4 && sparkle(28, 12, 11), quality > 6 && sparkle(6, -34, 8),
], { scale: width / 96 });

// ---- Places for jewels, and the threads from there to what they serve ----

const socket = look => [oval(0, 0, 45, 45, colour.ink), oval(0, 0, 40, 40, look ? fade(look.field, look.deep) : '#5B4380')];
const threads = {
  side: { width: 206, height: 78, path: 'M-103 31Q0 39 103 -31' }, slant: { width: 112, height: 158, path: 'M-56 79Q0 -9 56 -79' },
  up: { width: 16, height: 192, path: 'M0 96V-96' },
};

// ---- Frames ----

const chip = (width, { light, pure, low }) => [oval(0, 0, width / 2, width / 2, colour.ink), oval(0, 0, width / 2 - 3, width / 2 - 3, low),
  oval(0, -1.5, width / 2 - 4, width / 2 - 5, fade(light, pure))];
// Corners that lie on the frame of special gear: silver, and gold for the best of a slot.
const corner = (width, tint) => [0, 90, 180, 270].map(turn => place(0, 0, [
  `<path d="M${-width / 2} ${-width * 0.22}V${-width * 0.36}a${width * 0.14} ${width * 0.14} 0 0 1 ${width * 0.14} ${-width * 0.14}H${-width * 0.22}" ` +
  `fill="none" stroke="${colour.ink}" stroke-width="13" stroke-linecap="round"/>`,
  `<path d="M${-width / 2} ${-width * 0.22}V${-width * 0.36}a${width * 0.14} ${width * 0.14} 0 0 1 ${width * 0.14} ${-width * 0.14}H${-width * 0.22}" ` +
  `fill="none" stroke="${tint}" stroke-width="7" stroke-linecap="round"/>`], { turn }));
const plaque = (width, height, { field, deep, light }) => [box(0, 0, width, height, height / 2, colour.ink),
  box(0, 0, width - 6, height - 6, height / 2 - 3, fade(mix(field, light, 0.25), deep))];

const slots = ['noto:bow-and-arrow', 'noto:billed-cap', 'noto:coat', 'noto:gloves', 'noto:hiking-boot', 'noto:ring'];
const slotSigns = ['game:broadsword', 'game:billed-cap', 'game:sleeveless-jacket', 'game:gloves', 'game:boots', 'game:ring'];
const antiques = 'spoon fork-and-knife-with-plate bell hammer bucket ladder telescope glasses magnifying-glass-tilted-left compass world-map ' +
  'globe-showing-europe-africa banana soap mouse-trap';
const gifts = {
  attack: 'broadsword', health: 'heart-plus', reach: 'on-target', speed: 'stopwatch', 'great-hits': 'explosion-rays', 'great-damage': 'spiky-explosion',
  armour: 'shield', repair: 'hammer-nails',
};

const number = place => String(place).padStart(2, '0');
const eachQuality = draw => qualities.map((look, place) => draw(place + 1, look));

export const group = 'gear';
export const pictures = [
  coloured.split(' ').map(name => icon(`Equip/${name}`, whole(`noto:${name}`))),
  Object.entries(gear).flatMap(([material, names]) => names.split(' ').map(name => icon(`Equip/${name}`, whole(`game:${name}`, madeOf(material))))),
  icon('Equip/keystone', whole('game:ring', madeOf('stone'))),
  // A victory gives them, too, and then needs nothing else from here.
  antiques.split(' ').map(name => ({ ...icon(`Arti/${name}`, whole(`noto:${name}`)), group: 'antiques' })),
  Object.entries(gifts).map(([name, key]) => part(`TowerAtrUI/fanyuta_yuanjian_${name}`, 40, sign(`game:${key}`, 38, { tint: element.plain() }))),
  eachQuality((quality, look) => [
    icon(`Gem/0${quality}`, jewel(quality, 96)),
    // Around whatever a player gets, a place for fusing, and below a name. The theme has the same pictures, so they take no room there.
    ...[`RolePanelUI/pingzhikuang${quality}`, `RolePanelUI/baoshi_yuanjian_${number(quality + 6)}`, `PetUI/chongwu_pingjie_0${quality}`].map(name =>
      ({ ...part(name, 108, slot(108, look)), group: 'ui' })),
    { ...picture(`Assets/Ui/Sprites/UI/EquipPanelUI/xianqingQuality${quality}.png`, 120, 68, ribbon(120, look.field), { borders: [44, 0, 44, 0], margin: 48 }), group: 'ui' },
    part(`RolePanelUI/gemPartQuality${quality}`, 40, [oval(0, 0, 20, 20, colour.ink), oval(0, 0, 17, 17, look.deep)]),
    part(`RolePanelUI/baoshi_yuanjian_${quality + 28}`, 36, jewel(quality, 36)),       // before a line of text
  ]),
  [1, 2, 3, 4, 5].map(quality => part(`TowerAtrUI/artQuality${quality}`, 48, chip(48, qualities[quality - 1]))),
  [1, 2, 3, 4].map(step => part(`TowerAtrUI/artQua${step}`, 150, plaque(150, 40, qualities[step]), 40)),
  [materials.steel[1], materials.brass[1]].map((tint, place) => part(`RolePanelUI/gradeQuality${place + 1}`, 108, corner(108, tint))),
  slots.map((name, place) => part(`RolePanelUI/juese_yuanjian_${place + 15}`, 64, sign(name, 60))),
  slotSigns.map((name, place) => part(`RolePanelUI/baoshi_yuanjian_${place + 44}`, 28, sign(name, 26))),
  [null, ...qualities].map((look, quality) => part(`RolePanelUI/socket-${quality}`, 90, socket(look))),
  part('RolePanelUI/socket-ready', 102, oval(0, 0, 51, 51, colour.honey)),
  Object.entries(threads).flatMap(([way, { width, height, path }]) => [
    part(`RolePanelUI/thread-${way}`, width, line(path, 8, colour.white), height),
    part(`RolePanelUI/dots-${way}`, width, line(path, 6, colour.white, 'stroke-dasharray="2 16"'), height)]),
  part('RolePanelUI/baoshi_yuanjian_18', 108, hole(108)), part('RolePanelUI/baoshi_yuanjian_19', 108, slot(108, qualities[0])),
].flat(2);
