import { authored } from '../authored.mjs';
import { antiqueLevel, antiqueLevels, from } from '../balance.mjs';

const drawn = 99;  // the third piece of a suit gives anything, the first attack and the second health
const pieces = [{ Part: 1, Value: 7 }, { Part: 2, Value: 8 }, { Part: drawn, Value: drawn }];

function antique({ Id, Icon }) {
  const { Id: Type, two, twoText, four1, four2 } = authored('ArtiSuitTable')[Math.ceil(Id / 3) - 1];
  return { Id, Icon, Type, ...pieces[(Id - 1) % 3], Artt2: twoText, Artt2Value: two, Artt4: Type, Artt4Value1: four1, Artt4Value2: four2 };
}

const rowsOf = (quality, lastLevel) => from(0, lastLevel).map(level => ({ Id: quality, Level: level, ...antiqueLevel(quality, level) }));

export default {
  ArtifactTable: rows => rows.map(antique),
  // Quality 1 is that of second gifts only.
  ArtifactUpgradeTable: () => [...rowsOf(1, 0), ...from(2, 5).flatMap(quality => rowsOf(quality, antiqueLevels(quality)))],
  ArtiSuitTable: rows => rows.map(({ Id }) => ({ Id, Type: Id })),
};
