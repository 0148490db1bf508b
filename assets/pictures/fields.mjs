// What a battle stands on, region by region (StageTable's Map).
import { box, colour, faded, family, glow, icon, line, mix, oval, picture, place, randomNumbers } from './draw/base.mjs';
import { deep, grounds, piece, pieceSide, tile } from './draw/ground.mjs';
import { maps } from './draw/maps.mjs';
import { piece as placePiece } from './draw/places.mjs';
import { laneThrough, roadside } from './draw/roadside.mjs';
import { oldTree, pieces as growth } from './draw/growth.mjs';
import { slowPost, thing, turningSails } from './draw/scenery.mjs';
import { timesLarger } from './draw/sizes.mjs';
import { paving } from './draw/paving.mjs';
import { patches } from './draw/underfoot.mjs';
import { laneEdge, laneOn, verge, yardEdge, yardOn } from './draw/wayside.mjs';
import { drifting, lighting } from './draw/weather.mjs';

const heights = { small: 60, medium: 104, large: 210, landmark: 400 };
const hedges = { hedge: [164, 80], hedgeAside: [64, 272] }, stout = 1.24;  // around the field
const night = box(0, 0, 752, 1336, 0, '#141C46', 'opacity=".1"');  // of Sunday; light lies around Wren and Kettle
const even = length => 2 * Math.round(length / 2);
const quarterOfPage = 504;  // pixels: four pieces fill a page of the atlas
const ground = (land, number) => {
  const side = pieceSide(land), path = `Assets/images/map${land + 1}/images/MAP1_${String(number + 1).padStart(2, '0')}.png`;
  return picture(path, side, side, place(side / 2, -side / 2, piece(land, number)), { pivot: [0, 0], margin: 0, detail: quarterOfPage / side });
};

// What stands around without fighting is paler than who fights, as things are that are further away: the haze above its ground lies over it.
const hazy = (parts, ground) => faded(parts, mix(ground, '#FFFFFF', 0.5), 0.27);
const standing = (path, width, height, parts, ground, margin = 90) => picture(path, width, height, hazy(parts, ground), { pivot: [0.5, 0], margin });

// What stands beside the stage on the map stands around in its battle, too, and gives it its name.
const firstStages = maps.map((_, land) => 1 + maps.slice(0, land).reduce((sum, { places }) => sum + places.length, 0));
const asOnTheMap = (path, land, kind, name, ground = grounds[land].ground, isGreatest = false) => {
  const { width, height, drawn } = placePiece(land, kind, name), scale = timesLarger(kind, name, height, isGreatest);
  return standing(path, even(width * scale), even(height * scale), place(0, 0, drawn, { scale }), ground);
};
const ownThings = (land, folder) => maps[land].places.map(([, kind, name], i) => asOnTheMap(`${folder}/place${firstStages[land] + i}.png`, land, kind, name));

// What grows in a region. Of its trees some stand together, one is old and large, one stands alone; all have the leaves of the place.
const office = 13;  // there grow shelves
const isLeaf = hex => { const [red, green, blue] = [1, 3, 5].map(at => parseInt(hex.slice(at, at + 2), 16)); return green > red && green > blue * 1.1; };
const lightOf = hex => { const parts = [1, 3, 5].map(at => parseInt(hex.slice(at, at + 2), 16)); return (Math.max(...parts) + Math.min(...parts)) / 510; };
const dyed = (drawn, dye) => drawn.replace(/#[0-9A-F]{6}\b/g, hex => isLeaf(hex) ? dye(hex) : hex);
const growing = (folder, land, ground, { leaf, strength = 0.35 } = {}) => {
  const old = oldTree(land), grown = Object.fromEntries(growth(land).map(({ name, drawn }) => [name, place(0, 0, drawn)]).concat([['old', old]]));
  const at = (name, x, y, scale, other) => place(x, y, dyed(grown[name], hex => {
    const own = leaf ? mix(hex, deep(leaf, 2.2 - 2.4 * lightOf(hex)), strength) : hex;
    return other ? other(own) : own;
  }), { scale });
  const stands = {
    wood1: [260, 230, [at('wood2', -66, -34, 1.12, hex => deep(hex, 1.3)), at('wood1', 58, -40, 1.24), at('wood3', -8, -6, 1.5, hex => mix(hex, '#F0D040', 0.2)), at('edge1', 84, 0, 1.1), at('wood1', -92, 6, 0.92)]],
    wood2: [220, 260, old ? at('old', 0, 0, 1.1) : at('wood2', 0, 0, 2)], wood3: [130, 190, at('wood3', 0, 0, 1.4)],
    ...Object.fromEntries(['edge1', 'edge2', 'meadow1', 'meadow2'].map(name => [name, [130, 110, at(name, 0, 0, 1.2)]])),
  };
  return Object.entries(stands).map(([name, [width, height, drawn]]) => standing(`${folder}/${name}.png`, width, height, drawn, ground));
};

// What lies on its ground along the lanes and around things.
const lying = (folder, look, tint, isLaid) => [
  picture(`${folder}/lane.png`, 170, 110, laneOn(look, tint, isLaid)), picture(`${folder}/lane-edge.png`, 180, 140, laneEdge(look, tint, isLaid)),
  picture(`${folder}/yard.png`, 460, 160, yardOn(tint)), picture(`${folder}/yard-edge.png`, 460, 160, yardEdge(look, tint)),
  picture(`${folder}/verge.png`, 200, 80, verge(look), { margin: 40 })];

const asEverywhere = (path, land, size, ground = grounds[land].ground) => standing(path, heights[size], heights[size], thing(land, size), ground, size === 'landmark' ? 60 : 24);

// What stands at a place. Without a scale it is as large as in the whole region.
const standingAt = (folder, region, ground, size, [kind, name, scale, shine, land = region]) => {
  const path = `${folder}/${size}.png`, isGreatest = size === 'landmark', isMill = kind === 'landmark' && land === 0 && size !== 'neighbour';
  if (isMill) {
    const share = scale ? 0.84 * scale : 1;
    return [standing(path, even(190 * share), even(250 * share), place(0, 0, thing(0, 'landmark', false), { scale: share }), ground),
      picture(`${folder}/sails.png`, even(290 * share), even(290 * share), hazy(turningSails(share), ground))];
  }
  if (!scale) return kind in heights ? asEverywhere(path, land, kind, ground) : asOnTheMap(path, land, kind, name, ground, isGreatest);
  const { width, height, drawn } = placePiece(land, kind, name);
  return standing(path, even(width * scale), even(height * scale), [place(0, 0, drawn, { scale }), shine && oval(0, -height * scale * 0.4, width * scale * 0.8, height * scale, glow(shine), 'opacity=".6"')], ground);
};

// It goes from flower to flower.
const wings = ['#FFFFFF', '#FFD93C', '#7CC8FF', '#FFA04C'];
const butterfly = (folder, i, ground) => {
  const tint = wings[i % wings.length], edge = mix(tint, colour.ink, 0.35);
  return picture(`${folder}/butterfly.png`, 52, 40, hazy([[-1, 1].map(side => [oval(side * 13, -6, 13, 11, edge), oval(side * 13, -6, 11, 9, tint), oval(side * 9, 9, 9, 8, edge), oval(side * 9, 9, 7, 6, mix(tint, '#FFFFFF', 0.4))]),
    box(0, 0, 4, 24, 2, '#5A4030')], ground), { margin: 8 });
};

// What moves at one place alone: a cat on a roof, a shirt on the line, a glint on the pond.
const moving = {
  '1-1': (folder, ground) => standing(`${folder}/cat.png`, 56, 56, family('scenery', icon('noto:cat', 0, -26, 56)), ground, 24),
  '1-5': (folder, ground) => picture(`${folder}/shirt.png`, 112, 112, hazy(place(0, 0, family('scenery', icon('noto:t-shirt', 0, 20, 40)), { scale: 2.8 }), ground), { pivot: [0.5, 1] }),
  '1-6': folder => picture(`${folder}/glint.png`, 48, 48, line('M-20 0H20M0 -20V20M-7 -7L7 7M-7 7L7 -7', 4, '#FFFFFF')),
};

const placeOnTheRoad = ({ name, ground: look, lane, isLaid, isIndoors, court, flat, light, air, leaf, ...things }, i) => {
  const folder = `Assets/images/map${name}`, region = parseInt(name) - 1, side = pieceSide(0);
  const ground = picture(`${folder}/ground.png`, side, side, place(side / 2, -side / 2, tile(look)), { pivot: [0, 0], margin: 0, detail: 0.75 });
  return [
    ground, butterfly(folder, i, look.ground), moving[name]?.(folder, look.ground),
    picture(`${folder}/court.png`, 584, 464, court, { detail: 0.75 }),
    picture(`${folder}/flat.png`, 640, 440, flat, { margin: 40 }),
    Object.entries(things).map(([size, piece]) => standingAt(folder, region, look.ground, size, piece)),
    growing(folder, isIndoors ? office : region, look.ground, { leaf: leaf ?? look.mark, strength: leaf && 1 }), lying(folder, look, lane, isLaid),
    picture(`${folder}/light.png`, 752, 1344, light.map(draw => draw(752, 1344, randomNumbers(i + 5))), { margin: 0, detail: 1 / 16 }),  // soft, and stretched over the screen
    air.map((draw, kind) => picture(`${folder}/drift${kind + 1}.png`, 64, 64, draw(), { margin: 120 })),
  ].flat(2).filter(Boolean).map(drawn => ({ group: `map${name}`, ...drawn }));
};

export const group = 'map1';
export const pictures = Array.from({ length: 15 }, (_, land) => {
  const folder = `Assets/images/map${land + 1}`;
  return [
    Array.from({ length: 16 }, (_, number) => ground(land, number)),
    ownThings(land, folder),
    picture(`${folder}/court.png`, 584, 464, paving(land)), butterfly(folder, land, grounds[land].ground),
    growing(folder, land, grounds[land].ground), lying(folder, grounds[land], laneThrough(grounds[land].ground), land === 13),
    picture(`${folder}/flat.png`, 320, 220, patches.bare(mix(grounds[land].dark, '#D8BC84', 0.4), land + 3).map(drawn => place(0, 0, drawn, { scale: 0.5 })), { detail: 0.5 }),
    ['other', 'neighbour'].map((name, i) => asOnTheMap(`${folder}/${name}.png`, land, ...maps[land].places[i].slice(1))),
    Object.keys(heights).map(size => asEverywhere(`${folder}/${size}.png`, land, size)),
    picture(`${folder}/light.png`, 752, 1336, [land === 9 && night, lighting(land, 752, 1336)], { margin: 0, detail: 0.25 }),  // soft, and stretched over the screen
    Object.entries(hedges).map(([kind, [width, height]]) => standing(`${folder}/${kind}.png`, width, height, place(0, 0, placePiece(land, kind).drawn, { scale: stout }), grounds[land].ground, 48)),
    drifting[land].map(([draw], i) => picture(`${folder}/drift${i + 1}.png`, 64, 64, draw(randomNumbers(land + 3)), { margin: 120 })),
    picture(`${folder}/snail.png`, 72, 72, slowPost(), { pivot: [0.5, 0] }),
  ].flat(2).map(drawn => ({ ...drawn, group: `map${land + 1}` }));
}).flat().concat(roadside.flatMap(placeOnTheRoad));
