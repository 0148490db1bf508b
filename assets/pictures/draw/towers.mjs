// One body for all towers; what stands on top and the banner tell them apart. A tower stands on 0|0.
import { colour, fade, family, icon, mix, oval } from './base.mjs';

const from = (first, last) => Array.from({ length: last - first + 1 }, (_, place) => first + place);
const tints = { steel: '#8FA9C4', venom: '#7BC143', fire: '#FF7A2E', storm: '#FFC42E', arcane: '#A64FE0', frost: '#4FC3F7' };

const tops = {
  quill: ['feather', 'steel', 72], nettle: ['herb', 'venom', 64], weathercock: ['high-voltage', 'storm', 66], bakehouse: ['fire', 'fire', 72],
  mortar: ['dumpling', 'steel', 62], lighthouse: ['crystal-ball', 'arcane', 66], pepper: ['hot-pepper', 'fire', 64],
  kennel: ['cloud-with-rain', 'storm', 70], look: ['nazar-amulet', 'venom', 58], monocle: ['snowflake', 'frost', 64],
};
export const towers = Object.keys(tops);

/** Calls draw("quill_1", parts, height) for every look of the towers. */
export const eachLook = draw => towers.flatMap(name => from(1, 6).map(look => draw(`${name}_${look}`, tower(name, look), heightOf(name, look))));

const topStorey = 66, storey = 16;  // each look puts another storey below
const roofOf = look => topStorey + storey * (look - 1);
const heightOf = (name, look) => roofOf(look) + 12 + tops[name][2];

function walls(roof, tint) {
  const halfWidth = height => 40 - 10 * height / roof, dark = mix(tint, colour.ink, 0.35);
  // From below: a ledge, and lit windows under it.
  const floor = height => `<path d="M${-halfWidth(height) - 4} ${-height}H${halfWidth(height) + 4}v5H${-halfWidth(height) - 4}z" fill="#F0E8DA"/>` +
    [-18, 0, 18].map(x => `<path d="M${x - 4} ${12 - height}v-3a4 4 0 0 1 8 0v3z" fill="${x > 0 ? dark : tint}"/>`).join('');
  return [`<path d="M-40 0L-30 ${-roof}H30L40 0Q0 14 -40 0z" fill="#DCD2C4"/><path d="M0 ${-roof}H30L40 0Q20 8 0 8z" fill="#BCADA3"/>`,
    `<path d="M-28 ${14 - roof}h12v7h-12zM16 ${24 - roof}h12v7h-12zM-30 ${46 - roof}h12v7h-12z" fill="#A5948C"/>`,
    from(1, (roof - topStorey) / storey).map(floors => floor(storey * floors))];
}

const banner = (roof, tint) => `<path d="M-13 ${20 - roof}H13V${54 - roof}L0 ${45 - roof}L-13 ${54 - roof}z" fill="${tint}"/>` +
  `<path d="M0 ${20 - roof}H13V${54 - roof}L0 ${45 - roof}z" fill="${mix(tint, colour.ink, 0.25)}"/>`;

// Battlements, of gold on the highest look.
const crown = (roof, isGold) => `<g transform="translate(0 ${92 - roof})">` +
  `<path d="M-42 -106H-26V-98H-16V-106H16V-98H26V-106H42V-84Q0 -72 -42 -84z" fill="${isGold ? '#FFD45C' : '#F0E8DA'}"/>` +
  `<path d="M-42 -92Q0 -80 42 -92V-84Q0 -72 -42 -84z" fill="${isGold ? '#E08A12' : '#BCADA3'}"/></g>`;

function tower(name, look) {
  const [top, element, size] = tops[name], roof = roofOf(look);
  return family('figure', [walls(roof, tints[element]), banner(roof, tints[element]), crown(roof, look === 6), icon(`noto:${top}`, 0, -roof - 4 - size / 2, size)]);
}

export const towerGround = () => [
  oval(0, 12, 82, 46, colour.ink, 'opacity=".22"'), oval(0, 6, 76, 42, '#8B7888'), oval(0, -2, 76, 42, fade('#EADFD2', '#C8B9B2')),
  oval(0, -2, 58, 31, '#93818E'), oval(0, 1, 58, 30, fade('#AF9FA6', '#C1B2B2')),
  [0, 1, 2, 3, 4, 5].map(i => oval(67 * Math.cos(i * Math.PI / 3), -2 + 37 * Math.sin(i * Math.PI / 3), 5, 3, '#FFC42E')),
];
