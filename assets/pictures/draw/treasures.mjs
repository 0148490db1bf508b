// Luck with manners: the cake that turns, and the cabinet of Lost Property.
import { box, colour, fade, family, glow, icon, line, oval, place } from './base.mjs';

// ---- the Cake Wheel, seen from above ----

const slices = 12, reach = 286;
const icing = ['#FFD9E4', '#FFF3D6', '#E8C9A0', '#D6F0E0'], bestIcing = ['#FFC9A0', '#A8E6FF', '#FFE27A'];
const sprinkles = [colour.coral, colour.sky, colour.honey, colour.leaf, '#B52FC8'];
const sponge = [['#D99A5E', 36], [colour.coral, 25], ['#EBC08A', 20], [colour.coral, 9], ['#EBC08A', 4]];
const around = (angle, distance) => [Math.cos(angle * Math.PI / 180) * distance, Math.sin(angle * Math.PI / 180) * distance].map(value => Math.round(value * 10) / 10);

const wedge = (angle, tint, more = '') =>
  `<path d="M0 0L${around(angle - 15, reach).join(' ')}A${reach} ${reach} 0 0 1 ${around(angle + 15, reach).join(' ')}z" fill="${tint}" ${more}/>`;

// The slices follow each other against the clock, so that the wheel, which turns with it, brings them in their order.
const slice = (_, i) => wedge(-90 - i * 30, i < slices - 3 ? icing[i % 4] : bestIcing[i - slices + 3], 'stroke="#B4764E" stroke-width="3"');
const sprinkle = (_, i) => {  // none where a prize lies
  const [x, y] = around(i * 47.3 + i % 7 * 4, i % 3 ? 84 + i % 11 * 5 : 246 + i % 5 * 4);
  return place(x, y, box(0, 0, 4.5, 13, 2.2, sprinkles[i % 5]), { turn: i * 61 % 180 });
};
const cream = (_, i) => {
  const [x, y] = around(i * 15 + 7.5, 284);
  return [oval(x, y, 21, 21, '#E3CDBE'), oval(x, y, 19, 19, colour.white), oval(x, y, 8, 8, '#FFF3E6')];
};

// What lies still: the plate, and three layers of sponge with jam between them, over whose edge the icing runs.
export const plate = () => [oval(0, 30, 352, 346, colour.ink, 'opacity=".25"'), oval(0, 6, 350, 350, '#C9D4E8'), oval(0, 0, 350, 350, colour.white), oval(0, 0, 328, 328, '#E6EDF8'),
  Array.from({ length: 36 }, (_, i) => oval(...around(i * 10, 339), 5, 5, '#6FA2FF')),
  oval(0, 40, 300, 296, colour.ink), sponge.map(([tint, y]) => oval(0, y, 295, 291, tint)),
  [24, 41, 58, 75, 92, 109, 126, 143, 158].map((angle, i) => {
    const [x, y] = around(angle, 292);
    return box(x, y + 4 + i % 3 * 5, 26, 34 + i % 3 * 9, 13, colour.white);
  })];
export const cake = () => [oval(0, 0, 299, 299, colour.white), Array.from({ length: slices }, slice), Array.from({ length: 84 }, sprinkle), Array.from({ length: 24 }, cream)];
export const chosenSlice = () => [wedge(-90, colour.white, 'opacity=".55"'), wedge(-90, 'none', `stroke="${colour.honey}" stroke-width="9" stroke-linejoin="round"`)];
export const cherries = () => [oval(0, 5, 66, 66, colour.ink, 'opacity=".25"'), oval(0, 0, 64, 64, colour.white, `stroke="${colour.ink}" stroke-width="5"`), oval(0, 0, 48, 48, '#FFE3EC'),
  family('sign', icon('noto:cherries', 0, -2, 72))];
// It points at what comes out.
export const cakeServer = () => place(0, 0, family('figure', [box(0, -118, 20, 84, 10, colour.plumLight), box(0, -140, 20, 12, 6, colour.honey),
  '<path d="M-7 -80H7L34 -34Q22 14 0 40Q-22 14 -34 -34z" fill="#E4F4FD"/><path d="M0 -80H7L34 -34Q22 14 0 40z" fill="#A8CCE0"/>']), { scale: 0.6 });

export const tablecloth = () => [box(0, 0, 850, 1724, 0, '#F7CBB8'), Array.from({ length: 12 }, (_, i) => box(i * 72 - 396, 0, 36, 1724, 0, '#F0897E', 'opacity=".42"')),
  Array.from({ length: 24 }, (_, i) => box(0, i * 72 - 828, 850, 36, 0, '#F0897E', 'opacity=".42"'))];

// ---- Lost Property ----

const wood = { light: '#D99A5E', mid: '#B9733F', dark: '#8A4F2C', deep: '#5E3320' };
const label = (y, width = 64) => box(0, y, width, 30, 6, '#FFF1D0', `stroke="${wood.deep}" stroke-width="3"`);

export const office = () => [box(0, 0, 850, 1724, 0, fade('#4E7A86', '#2F5566')), Array.from({ length: 9 }, (_, i) => line(`M${i * 90 - 360} -840V840`, 3, colour.white, 'opacity=".07"'))];
export const shelf = (width, height) => [box(0, 8, width + 22, height + 16, 26, colour.ink, 'opacity=".3"'), box(0, 0, width + 8, height + 8, 22, colour.ink),
  box(0, 0, width, height, 18, fade(wood.mid, wood.dark)), box(0, 9 - height / 2, width - 10, 8, 4, colour.white, 'opacity=".25"')];

// One shows what is in it. Once that has gone, it is pushed in again.
export const shownDrawer = (width, height) => [box(0, 0, width + 6, height + 6, 18, colour.ink), box(0, 0, width, height, 15, wood.deep),
  box(0, height / 2 - 24, width, 48, 13, fade(wood.light, wood.mid)), label(height / 2 - 24)];
export const shutDrawer = (width, height) => [box(0, 0, width + 6, height + 6, 18, colour.ink), box(0, 0, width, height, 15, fade(wood.light, wood.mid)),
  box(0, 0, width - 26, height - 26, 10, wood.mid, `stroke="${wood.dark}" stroke-width="4"`), label(-12, 66), line('M-10 -12l7 7l13 -13', 5, '#00A038'),
  oval(0, 24, 14, 10, colour.honey, `stroke="${wood.deep}" stroke-width="4"`)];
// White, to be dyed in the colour of a quality.
export const lining = (width, height) => [box(0, 0, width, height, 10, fade('#9C9C9C', '#FFFFFF')), oval(0, 0, width * 0.4, height * 0.5, glow('#FFFFFF'), 'opacity=".5"')];
export const chosenDrawer = (width, height) => box(0, 0, width + 12, height + 12, 22, 'none', `stroke="${colour.honey}" stroke-width="9"`);

export const wishBubble = () => '<path d="M-71 -58H71a24 24 0 0 1 24 24V34a24 24 0 0 1 -24 24H-71a24 24 0 0 1 -24 -24L-124 40L-95 6V-34a24 24 0 0 1 24 -24z" ' +
  `fill="#FFFFFF" stroke="${colour.ink}" stroke-width="5" stroke-linejoin="round"/>`;
