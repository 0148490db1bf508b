// What offers look like, by their number in IapTable. Of several things the last one stands in front.
import { picture, place, towards } from './draw/base.mjs';
import { emblem } from './draw/parts.mjs';

const size = 144;
const thing = (key, x = 0, y = 0, share = 1) => place(x, y, emblem(`noto:${key}`, size * share));
const goldTicket = emblem('noto:ticket', size * 0.76, { recolour: towards('#FFC42E', true), id: 'ticket-FFC42E' });
const besideTheMap = ['7', '61', '71', '101', '116', '135'];  // prefabs/offers/Doors: always there in the city, unlike the others
const offer = (name, ...parts) => ({
  ...picture(`Assets/offers/${name}.png`, size, size, parts, { margin: 9, detail: 4 / 3 }),
  ...(besideTheMap.includes(`${name}`) && { group: 'city' }),
});

const alone = {
  7: 'identification-card', 71: 'tulip', 72: 'sunflower', 99: 'bread', 100: 'hiking-boot', 135: 'wrapped-gift',
  61: 'bouquet', 84: 'thought-balloon', 97: 'light-bulb', 101: 'basket', 103: 'luggage', 104: 'croissant', 105: 'pie', 106: 'poultry-leg', 107: 'cheese-wedge',
  108: 'shopping-cart', 109: 'basket', 110: 'auto-rickshaw', 111: 'shopping-cart', 112: 'bus', 113: 'delivery-truck', 114: 'bagel', 115: 'pie', 116: 'shortcake',
  'free-cup': 'teacup-without-handle', 'free-day': 'pretzel', 'free-week': 'cookie',
};

export const group = 'offers';
export const pictures = [
  Object.entries(alone).map(([name, key]) => offer(name, thing(key))),
  offer(56, thing('sunrise', 30, -34, 0.56), thing('teacup-without-handle', -8, 14, 0.8)), offer(57, thing('sun', 34, -36, 0.56), thing('teacup-without-handle', -8, 14, 0.8)),
  offer(58, thing('shortcake', 36, 34, 0.5), thing('teapot', -10, -8, 0.84)),
  offer(59, thing('teapot', 0, -22, 0.74), [-42, 0, 42].map(x => thing('teacup-without-handle', x, 42, 0.42))),
  [[85, 2], [86, 3], [87, 4]].map(([name, count]) => offer(name, [[-26, -28], [28, -20], [-20, 30], [32, 34]].slice(0, count).map(([x, y]) => thing('thought-balloon', x, y, 0.62)))),
  offer(88, thing('bouquet', 24, -22, 0.76), thing('pot-of-food', -24, 28, 0.64)), offer(91, place(-8, -24, goldTicket, { turn: -12 }), place(8, 24, goldTicket, { turn: -12 })),
  offer(92, thing('sparkles', 30, -34, 0.6), thing('admission-tickets', -8, 12, 0.8)), offer(98, thing('candy', 26, -28, 0.66), thing('candy', -16, 14, 0.78)),
  offer(102, thing('cheese-wedge', 30, -36, 0.5), thing('baguette-bread', -28, -34, 0.56), thing('basket', 0, 14, 0.86)),
  offer(73, thing('rose', -30, -10, 0.66), thing('tulip', 32, -12, 0.66), thing('bouquet', 0, 14, 0.8)),
  offer(81, thing('brick', 0, -26, 0.62), thing('basket', 0, 12, 0.84)), offer(82, thing('brick', -24, -30, 0.56), thing('pickup-truck', 0, 10, 0.9)),
  offer(83, thing('building-construction', -6, -12, 0.86), thing('brick', 36, 36, 0.5)),
  [[93, 'bread'], [94, 'birthday-cake']].map(([name, key]) => offer(name, thing('spiral-calendar', -12, -12, 0.84), thing(key, 34, 32, 0.56))),
  Object.entries({ 118: 'teacup-without-handle', 119: 'umbrella-with-rain-drops', 120: 'snail', 121: 'socks', 122: 'balloon', 123: 'croissant', 124: 'sun-with-face' })
    .map(([name, key]) => offer(name, thing('package', -10, -10, 0.88), thing(key, 32, 32, 0.58))),
  offer(117, thing('spiral-calendar', -12, -12, 0.84), thing('shortcake', 34, 32, 0.56)),
].flat();
