// Writes the templates of the fifteen maps after a change in maps.mjs: node assets/pictures/draw/map-templates.mjs
import fs from 'node:fs';
import { maps } from './maps.mjs';
import { layout } from './region-map.mjs';

// A lone place needs a comma, too: else it would be read as two numbers.
const round = Math.round, at = places => places.map(([x, y]) => `${round(x)} ${round(-y)}`).join(', ') + (places.length === 1 ? ',' : '');

for (const land of maps.keys()) {
  const { height, stages, errands, moving } = layout(land), region = land + 1;
  const movers = maps[land].moving.map(([how, name]) => {
    const all = moving.filter(one => one.how === how && one.name === name);
    return `    <Use template="prefabs/parts/map/${how}" repeat="${at(all.map(({ x, y }) => [x, y]))}" pos="{item}" picture="images/road${region}/${name}" wide="${all[0].size}"/>\n`;
  });
  fs.writeFileSync(new URL(`../../prefabs/UIPrefabs/Scroll_map${region}.prefab`, import.meta.url), `<!-- Written by pictures/draw/map-templates.mjs. -->
<Use template="prefabs/parts/map/Region" region="${region}" bands="${Math.ceil(height / 1000)}">
  <Panel name="road" stages="${at(stages)}" errands="${at(errands.map(({ x, y }) => [x, y]))}">
    <Panel name="movers">
${movers.join('').replace(/^/gm, '  ').trimEnd()}
    </Panel>
  </Panel>
</Use>
`);
}
