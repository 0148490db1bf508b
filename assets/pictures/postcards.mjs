// What Great-Aunt Bellows sends from her holidays, one card for each time that Wren signs in.
import { box, colour, fade, line, oval, picture, place, sign } from './draw/base.mjs';
import { kettleFace } from './draw/kettle.mjs';

const sea = ['#7CC8F4', '#E2CE94'], hills = ['#A9DCF7', '#A8D08A'], sand = ['#FBD38A', '#E0B06A'], snow = ['#B9D8F2', '#FFFFFF'], dusk = ['#5B4A9E', '#F2A27C'];
// In the order of their texts.
const views = [
  ['beach-with-umbrella', sea], ['snow-capped-mountain', hills], ['desert-island', sea], ['volcano', dusk], ['camping', hills], ['ferris-wheel', dusk],
  ['hot-springs', snow], ['desert', sand], ['moai', hills], ['circus-tent', hills], ['sunrise-over-mountains', dusk], ['snowman', snow], ['bridge-at-night', dusk],
  ['ship', sea],
];

const violet = '#5B3A9E';
const postmark = [oval(0, 0, 32, 32, 'none', `stroke="${violet}" stroke-width="3.5"`), line('M-42 -8q14 -8 28 0t28 0M-42 6q14 -8 28 0t28 0', 3, violet)];
const card = [
  box(6, 10, 650, 148, 10, colour.ink, 'opacity=".18"'), box(0, 0, 650, 148, 10, colour.white), line('M-114 -56V56', 2.5, '#D9CDE6'),
  box(272, -20, 70, 84, 5, colour.coral, 'stroke="#FFFFFF" stroke-width="6" stroke-dasharray="5 5"'), place(272, -20, kettleFace(), { scale: 0.52 }),
  place(238, 18, postmark, { opacity: 0.55 }),
];

export const group = 'postcards';
export const pictures = [
  picture('Assets/postcards/card.png', 650, 148, card, { isDirected: true }),
  ...views.map(([name, [sky, ground]], place) =>
    picture(`Assets/postcards/${place + 1}.png`, 180, 130, [box(0, 0, 180, 130, 6, fade(sky, ground)), sign(`noto:${name}`, 106)], { margin: 0 })),
];
