// What Wren's gear looks like on her, by its icon in EquipTable: hats, coats and boots. Each changes her everyday clothes, and no hat is without her quill.
import { box, colour, line, oval, place } from './base.mjs';
import { bright, d, dark } from './shapes.mjs';
import { clothes, everyday } from './wren.mjs';

const shine = (path, tint, width = 4.5) => line(path, width, bright(tint, 0.45), 'opacity=".9"');
const crownOfHat = tint => [d('M-35 -112C-40 -142 -26 -162 2 -162C30 -162 44 -142 41 -112Q2 -102 -35 -112z', tint),
  d('M12 -161Q36 -156 41 -112Q32 -108 22 -107Q32 -140 12 -161z', dark(tint, 0.2))];

const hats = {
  'billed-cap': () => [crownOfHat('#4A9DF5'), line('M2 -161Q-10 -136 -9 -106', 2.4, dark('#4A9DF5', 0.3)), oval(2, -161, 5, 3.6, '#2F74C8'), shine('M-26 -134Q-22 -148 -12 -153', '#4A9DF5'),
    d('M-6 -115Q30 -126 62 -116Q84 -108 80 -98Q62 -106 38 -104Q14 -103 -6 -104z', '#3585E0'), d('M80 -98Q62 -106 38 -104Q14 -103 -6 -104V-108Q40 -112 80 -101z', '#2161AE'),
    shine('M24 -117Q44 -119 60 -112', '#3585E0', 3)],
  'captain-hat-profile': () => [d('M-50 -146Q-46 -168 2 -168Q54 -168 58 -146Q58 -134 40 -126L-34 -126Q-50 -134 -50 -146z', '#F4F8FF'), d('M-34 -126Q-50 -134 -50 -144Q2 -130 58 -144Q58 -134 40 -126z', '#C3D4EC'),
    d('M-35 -130Q2 -121 40 -130L41 -112Q2 -102 -36 -112z', '#2F58A8'), line('M-35 -116Q2 -106 41 -116', 2.6, '#FFC42E'),
    d('M-8 -110Q24 -114 44 -112Q64 -108 64 -99Q40 -105 -8 -101z', '#22335F'), shine('M12 -109Q32 -110 48 -107', '#22335F', 2.6), oval(2, -136, 10.5, 10.5, '#C98A1C'), oval(2, -137, 9, 9, '#FFD65A'),
    line('M2 -143V-131M-3.4 -139.5H7.4M-4 -133Q2 -128.6 8 -133', 2.2, '#8A5A12')],
  'chef-toque': () => [[[-28, -150, 19], [34, -150, 19], [-10, -164, 21], [18, -165, 20], [3, -146, 24]].map(([x, y, size]) => oval(x, y, size, size * 0.9, '#FFFFFF')),
    d('M-34 -146Q3 -134 40 -146L38 -128H-32z', '#FFFFFF'), line('M-18 -146Q-16 -136 -18 -128M4 -148V-128M25 -146Q23 -136 25 -128', 2.6, '#D5DDEC'), d('M40 -162Q58 -148 44 -136Q32 -132 24 -134Q44 -142 40 -162z', '#E2E8F4'),
    d('M-35 -131Q2 -121 40 -131L40 -111Q2 -101 -35 -111z', '#F6F1E6'), line('M-34 -114Q2 -104 40 -114', 2.8, '#D9CDB8')],
  'mining-helmet': () => [crownOfHat('#FFC72E'), d('M-7 -162H11L15 -107H-9z', '#F2A51E'), shine('M-27 -132Q-24 -147 -14 -153', '#FFC72E'),
    d('M-52 -108Q2 -126 58 -108Q58 -98 40 -101Q2 -110 -34 -101Q-52 -98 -52 -108z', '#F2A51E'), line('M-44 -108Q2 -122 48 -108', 2.8, '#FFE79A'),
    oval(3, -134, 17, 17, '#5A5F7A'), oval(3, -134, 13.5, 13.5, '#FFF6C4'), oval(3, -134, 8.5, 8.5, '#FFFFFF'), place(3, -134, [0, 60, 120, 180, 240, 300].map(turn => place(0, 0, line('M0 -20V-25', 2.6, '#FFF0A8'), { turn })))],
  hood: () => [d('M-50 -64C-60 -112 -48 -160 6 -170C20 -172 34 -168 42 -158C58 -138 62 -104 54 -64Q46 -60 40 -66C48 -96 44 -122 3 -126C-38 -122 -42 -96 -36 -66Q-44 -60 -50 -64z', '#6F74E0'),
    d('M42 -158C58 -138 62 -104 54 -64Q46 -60 40 -66C47 -92 46 -112 30 -121Q46 -136 42 -158z', '#4D50B4'), line('M-37 -68C-42 -96 -38 -121 3 -124.5C44 -121 48 -96 41 -68', 4.6, '#C9CCFF'), shine('M-42 -112Q-40 -140 -20 -152', '#6F74E0')],
  crown: () => [d('M-37 -112L-46 -158L-22 -140L-12 -168L3 -144L18 -168L28 -140L52 -158L43 -112Q3 -101 -37 -112z', '#FFC42E'), d('M24 -108L28 -140L52 -158L43 -112Q34 -109 24 -108z', '#EC9A1E'),
    [[-46, -159], [-12, -169], [18, -169], [52, -159]].map(([x, y]) => oval(x, y, 5.4, 5.4, '#FFE27A')), d('M-38 -122Q3 -111 44.5 -122L43 -110Q3 -99 -37 -110z', '#FFDF74'),
    d('M3 -137L11 -128L3 -119L-5 -128z', '#E8404F'), oval(-20, -129, 5, 5, '#2FB36A'), oval(26, -129, 5, 5, '#3F8FF2'), shine('M-34 -124L-38 -144', '#FFC42E', 3)],
};

const pockets = (spots, tint) => spots.map(([x, y]) => [box(x, y, 13, 12, 3, tint), line(`M${x - 6} ${y - 3}H${x + 6}`, 1.8, dark(tint, 0.3))]);
const scale = (x, y, tint) => d(`M${x - 6} ${y - 4}H${x + 6}V${y}Q${x + 5} ${y + 6} ${x} ${y + 7}Q${x - 5} ${y + 6} ${x - 6} ${y}z`, tint);

const coats = {
  'sleeveless-jacket': { coat: '#B8713A', lining: '#7A4524', trim: '#E8B27A', sleeve: '#FFF3DC', buttons: '#FFD65A', on: { coat: pockets([[-22, -36], [25, -37]], '#CC8850') } },
  coat: { coat: '#D2A368', lining: '#8F6538', trim: '#F2D3A0', buttons: '#7A4A2A', on: { coat: [d('M-33 -47Q0 -38 34 -47L36 -39Q0 -30 -36 -39z', '#8F5E32'), box(-5, -39.5, 11, 11, 2.5, '#FFC42E'), box(-5, -39.5, 5.5, 5.5, 1, '#8F5E32')] } },
  'lab-coat': { coat: '#FAFCFF', lining: '#B4C6DE', trim: '#D8E4F2', buttons: '#7FA8D8', on: { coat: [pockets([[-22, -36], [25, -36]], '#E4ECF6'), line('M22 -42V-50M26.5 -42V-49', 2.6, '#E8503F'), line('M30 -42V-48', 2.6, '#3F78F2')] } },
  'safety-vest': { coat: '#FF8A1E', lining: '#C8561A', trim: '#FFF27A', sleeve: '#3F78F2', buttons: '#FFF27A', hasApron: true, on: { coat: [line('M-34 -43Q0 -33 35 -43', 6.5, '#FFF27A'), line('M-34 -43Q0 -33 35 -43', 2, '#FFFFFF'),
    line('M-15 -74L-18 -38M17 -73L20 -38', 6, '#FFF27A'), line('M1 -66L1 -21', 2, '#8F3A12')] } },
  cloak: { coat: '#5D62D0', lining: '#33368C', trim: '#FFD65A', buttons: '#FFD65A', hasApron: true, on: { coat: [line('M2 -66Q-6 -44 -9 -21', 3, '#33368C'), [[-24, -38], [-18, -52], [22, -34], [26, -50], [12, -44]].map(([x, y]) => oval(x, y, 2.2, 2.2, '#C9CCFF')),
    oval(2, -58, 6, 6, '#C98A1C'), oval(2, -59, 5, 5, '#FFD65A')] } },
  'scale-mail': { coat: '#E8622E', lining: '#9A3418', trim: '#FFC42E', buttons: '#FFD98A', hasApron: true, on: { coat: [-58, -48, -38, -29].map((y, row) => [-24, -12, 0, 12, 24].slice(row ? 0 : 1, row ? 5 : 4)
    .map(x => scale(x + (row % 2 ? 5 : 0), y, row % 2 ? '#FF9A4A' : '#FFB65A'))) } },
};

const boots = {
  'mans-shoe': '#8A4A2C', 'hiking-boot': '#C2502E', 'wooden-clogs': '#E0A862', 'steeltoe-boots': '#7A869C', slippers: '#8F86F0', boots: '#F0603A',
};

const worn = changes => ({ ...everyday, ...changes });
/** Each piece of gear with the limbs that it changes. */
export const pieces = [
  ...Object.entries(hats).map(([name, headgear]) => ({ name, wear: worn({ headgear }), parts: ['hat'] })),
  ...Object.entries(coats).map(([name, coat]) => ({ name, wear: worn(coat), parts: ['coat', 'arm-left', 'arm-right'] })),
  ...Object.entries(boots).map(([name, boots]) => ({ name, wear: worn({ boots }), parts: ['leg-left', 'leg-right'] })),
];

/** All that she can have on in a small picture, by what its name ends with: see heroFigure::pictureOf. */
export const outfits = [
  ...[everyday, ...clothes].map((wear, number) => ({ name: number ? `-${number}` : '', wear })),
  ...['', ...Object.keys(hats)].flatMap(hat => ['', ...Object.keys(coats)].map(coat =>
    ({ name: [hat, coat].filter(Boolean).map(piece => `-${piece}`).join(''), wear: worn({ headgear: hats[hat], ...coats[coat] }) }))).slice(1),
];
