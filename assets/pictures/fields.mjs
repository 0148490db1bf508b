// What a battle stands on, region by region (StageTable's Map).
import { box, picture, place, randomNumbers } from './draw/base.mjs';
import { piece, pieceSide } from './draw/ground.mjs';
import { maps } from './draw/maps.mjs';
import { piece as placePiece } from './draw/places.mjs';
import { slowPost, thing } from './draw/scenery.mjs';
import { paving } from './draw/paving.mjs';
import { drifting, lighting } from './draw/weather.mjs';

const heights = { small: 60, medium: 104, large: 160, landmark: 380 };
const hedges = { hedge: [164, 80, [0.5, 0]], hedgeAside: [64, 272, [0.5, 0]] }, stout = 1.24;  // around the field
const night = box(0, 0, 752, 1336, 0, '#141C46', 'opacity=".3"');  // of Sunday; light lies around Wren and Kettle
const larger = 1.7, highestPlace = 260;  // than on the map; nothing there hides a crowd
const even = length => 2 * Math.round(length / 2);
const quarterOfPage = 504;  // pixels: four pieces fill a page of the atlas
const ground = (land, number) => {
  const side = pieceSide(land), path = `Assets/images/map${land + 1}/images/MAP1_${String(number + 1).padStart(2, '0')}.png`;
  return picture(path, side, side, place(side / 2, -side / 2, piece(land, number)), { pivot: [0, 0], margin: 0, detail: quarterOfPage / side });
};

// What stands beside the stage on the map stands around in its battle, too, and gives it its name.
const firstStages = maps.map((_, land) => 1 + maps.slice(0, land).reduce((sum, { places }) => sum + places.length, 0));
const ownThings = (land, folder) => maps[land].places.map(([, kind, name], i) => {
  const { width, height, drawn } = placePiece(land, kind, name), scale = Math.min(larger, highestPlace / height);
  return picture(`${folder}/place${firstStages[land] + i}.png`, even(width * scale), even(height * scale), place(0, 0, drawn, { scale }), { pivot: [0.5, 0], margin: 90 });
});

export const group = 'map1';
export const pictures = Array.from({ length: 15 }, (_, land) => {
  const folder = `Assets/images/map${land + 1}`;
  return [
    Array.from({ length: 16 }, (_, number) => ground(land, number)),
    ownThings(land, folder),
    picture(`${folder}/court.png`, 584, 464, paving(land)),
    Object.entries(heights).map(([size, height]) => picture(`${folder}/${size}.png`, height, height, thing(land, size), { pivot: [0.5, 0], margin: size === 'landmark' ? 60 : 24 })),
    picture(`${folder}/light.png`, 752, 1336, [land === 9 && night, lighting(land, 752, 1336)], { margin: 0, detail: 0.25 }),  // soft, and stretched over the screen
    Object.entries(hedges).map(([kind, [width, height, pivot]]) => picture(`${folder}/${kind}.png`, width, height, place(0, 0, placePiece(land, kind).drawn, { scale: stout }), { pivot, margin: 48 })),
    drifting[land].map(([draw], i) => picture(`${folder}/drift${i + 1}.png`, 64, 64, draw(randomNumbers(land + 3)), { margin: 120 })),
    picture(`${folder}/snail.png`, 72, 72, slowPost(), { pivot: [0.5, 0] }),
  ].flat(2).map(drawn => ({ ...drawn, group: `map${land + 1}` }));
}).flat();
