// Whether each thing that a price asks for is also given to somebody who never pays money. Packing stops at one that isn't.
const gifts = {
  StageTable: ['Items', 'Reward1', 'Reward2', 'Reward3'], TMStageTable: ['Reward1', 'Reward2'], BattlebaseTable: ['Winreward'],
  TaskRewardTable: ['Reward'], SevenDayServiceTable: ['Reward'], SgininRewardTable: ['Reward'], ReportRewardTable: ['Reward'],
  TokenTable: ['FreeReward'], LevelRewardTable: ['FreeReward'], PastureRandomTable: ['Item'], GuanyingWeightTable: ['Item'],
};
const prices = { DragonSkillTable: 'UpgradeCost', PetattrTable: 'Consume', SkinUpgradeTable: 'Consume' };
// Energy, bookmarks, tickets, patterns, polish, bricks, second thoughts, keys, biscuits and applause: their prices are plain numbers.
const counted = [3, 24, 25, 26, 28, 34, 40, 56, 57, 58, 68, 71];
const unseen = [74, 75];  // threads for clothes that nobody is shown yet

/** The things of "item|count" and "1|item|count". */
const things = cell => String(cell ?? '').split(',').map(entry => entry.split('|').map(Number))
  .map(fields => fields.length === 3 ? fields[0] === 1 && fields[1] : fields[0]);

export function checkSources(tables) {
  const cells = (name, column) => tables.get(name).flatMap(row => things(row[column]));
  const given = new Set(Object.entries(gifts).flatMap(([name, columns]) => columns.flatMap(column => cells(name, column))));
  const asked = new Set([...counted, ...Object.entries(prices).flatMap(([name, column]) => cells(name, column))]);
  const missing = [...asked].filter(item => item && !given.has(item) && !unseen.includes(item));
  if (missing.length) throw new Error(`prices ask for items that nobody is given: ${missing.join(', ')}`);
}
