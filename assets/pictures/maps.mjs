// The maps of the stages, region by region. Each is painted in bands from below to above; who moves on it has a picture of his own.
// Where its stages lie stands in prefabs/UIPrefabs/Scroll_map*: draw/map-templates.mjs writes them after a change in draw/maps.mjs.
import { icon, picture, place } from './draw/base.mjs';
import { maps } from './draw/maps.mjs';
import { beyond, drawn, layout, width } from './draw/region-map.mjs';

const bandHeight = 1000, overlap = 2;  // so high that one fills a page of the atlas; without a gap between them
// From the left edge of the map. Two left parts fill the width of a page, or four right ones.
const columns = [['left', -width / 2, 504], ['right', width / 2 - 248, 248]];

export const group = 'road1';
export const pictures = maps.flatMap(({ moving }, land) => {
  const plan = layout(land), folder = `Assets/images/road${land + 1}`;
  const bands = Array.from({ length: Math.ceil(plan.height / bandHeight) }, (_, i) => {
    const low = beyond - i * bandHeight, high = Math.round(Math.min(bandHeight + overlap, plan.height - i * bandHeight));
    const all = drawn(plan, low - high, low, []);
    return columns.map(([side, from, wide]) =>
      picture(`${folder}/${side}${i + 1}.png`, wide, high, place(-from - wide / 2, high / 2 - low, all), { margin: 0 }));
  }).flat();
  const movers = [...new Set(moving.map(([, name]) => name))].map(name => picture(`${folder}/${name}.png`, 64, 64, icon(`noto:${name}`, 0, -28, 64), { pivot: [0.5, 0], margin: 8 }));
  return [...bands, ...movers].map(drawn => ({ ...drawn, group: `road${land + 1}` }));
});
