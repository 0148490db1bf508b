// The Cake Wheel and Lost Property.
import { halves, picture } from './draw/base.mjs';
import { cake, cakeServer, cherries, chosenDrawer, chosenSlice, lining, office, plate, shelf, shownDrawer, shutDrawer, tablecloth, wishBubble } from './draw/treasures.mjs';

const treasure = (name, width, height, parts, options) => picture(`Assets/treasures/${name}.png`, width, height, parts, options);

// The higher, the wider are the drawers, and the fewer.
const drawers = [[4, 158, 162], [3, 210, 172], [2, 262, 182]].flatMap(([count, width, height]) => [
  treasure(`shelf-${count}`, width * count + 14 * (count + 1) + 18, height + 34, shelf(width * count + 14 * (count + 1) + 18, height + 34)),
  treasure(`shown-${count}`, width, height, shownDrawer(width, height), { margin: 6 }), treasure(`shut-${count}`, width, height, shutDrawer(width, height), { margin: 6 }),
  treasure(`lining-${count}`, width - 16, height - 58, lining(width - 16, height - 58), { margin: 2 }),
  treasure(`chosen-${count}`, width, height, chosenDrawer(width, height), { margin: 14 }),
]);

export const group = 'treasures';
export const pictures = [
  ...halves('Assets/lands/tablecloth', 750, 1624, tablecloth(), 0.5), ...halves('Assets/lands/office', 750, 1624, office(), 0.5),
  treasure('plate', 700, 700, plate(), { margin: 30 }), treasure('cake', 610, 610, cake(), { margin: 4 }), treasure('slice', 610, 610, chosenSlice(), { margin: 4 }),
  treasure('cherries', 134, 134, cherries(), { margin: 8 }), treasure('server', 60, 130, cakeServer(), { margin: 60 }), ...drawers,
  treasure('wish', 190, 116, wishBubble(), { margin: 34, isDirected: true }),
];
