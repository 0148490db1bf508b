// What the store sends: a parcel of each kind, closed, and open with its things gone.
import { box, colour, fade, family, mix, picture, place } from './draw/base.mjs';

const papers = {
  brown: { tint: '#C98A52', string: '#F6E7CC', seal: '#E23A50' }, gold: { tint: '#FFC42E', string: '#E23A50', seal: '#B91F38' },
  velvet: { tint: '#B8325E', string: '#FFE27A', seal: '#E23A50' }, jewel: { tint: '#46B6F7', string: '#FFE27A', seal: '#E23A50' },
};

const shape = (path, fill) => `<path d="${path}" fill="${fill}"/>`;
const shaded = tint => [shape('M-56 -74H56V0H-56z', tint), shape('M0 -74H56V0H0z', mix(tint, colour.ink, 0.12))];
const lit = tint => mix(tint, colour.white, 0.35);

// Both stand on 0|0.
const closed = ({ tint, string, seal }) => [shape('M-56 -74L-42 -96H42L56 -74z', lit(tint)), shaded(tint),
  shape('M-8 -74H8V0H-8zM-7 -96H7L8 -74H-8zM-56 -44H56V-32H-56z', string),
  shape('M0 -96C-12 -122 -40 -122 -36 -106C-33 -96 -14 -94 0 -96C14 -94 33 -96 36 -106C40 -122 12 -122 0 -96z', string),
  `<circle cy="-38" r="13" fill="${seal}"/><circle cy="-38" r="7" fill="#FF9A8C"/>`];
const open = ({ tint, string }) => [shape('M-56 -74L-34 -92H34L56 -74z', mix(tint, colour.ink, 0.3)),
  shape('M-56 -74L-84 -98L-56 -112L-34 -92zM56 -74L84 -98L56 -112L34 -92z', lit(tint)), shaded(tint), shape('M-8 -74H8V0H-8z', string)];

const parcel = (name, parts) => picture(`Assets/parcels/${name}.png`, 176, 130, place(0, 0, family('figure', parts)), { pivot: [0.5, 0], margin: 12, detail: 2 });

// What comes out of them.
const light = (name, width, height, parts, options) => picture(`Assets/parcels/${name}.png`, width, height, parts, options);
const star = 'M0 -16Q2.2 -2.2 16 0Q2.2 2.2 0 16Q-2.2 2.2 -16 0Q-2.2 -2.2 0 -16z';
const lights = [
  light('beam', 660, 610, `<path d="M-64 305L-330 -305H330L64 305z" fill="${fade('#FFE9A000', '#FFE9A0')}" opacity=".32"/>`, { margin: 0, detail: 0.5 }),
  light('spark', 32, 32, shape(star, colour.white), { margin: 2 }),
  light('rim', 72, 72, box(0, 0, 72, 72, 33, colour.white), { borders: [34, 34, 34, 34] }),
];

export const group = 'parcels';
export const pictures = [...lights, ...Object.entries(papers).flatMap(([kind, paper]) => [parcel(kind, closed(paper)), parcel(`${kind}-open`, open(paper))])];
