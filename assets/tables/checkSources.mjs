// Whether somebody who never pays money can pay for all that he can collect: pets, clothes, Kettle's tricks, lessons and ideas. An
// average player's 120 days are held against what all of it costs. Packing stops at what can't be had.
//
// `build/release/bench/life 9 things` lives those days by the game's own rules: take the numbers from there.
const DAYS = 105, WEEKS = 16;  // on which he comes
const LAST = { place: 205, night: 65, level: 73, dayMarks: 100, weekMarks: 100 };
const VICTORIES = 4.5;         // at each place; he repeats the newest
const FEEDINGS = 2;            // a day
const BOXES = 35;              // that a pet of the garden brings, whose tags are its own
const APPLAUSE = 70;           // a day, for five debates

const once = last => ({ Id }) => Number(Id <= last);
const places = ['StageTable', once(LAST.place)], nights = ['TMStageTable', once(LAST.night)];
// Where things come from, and how often.
const gifts = [
  ['Reward1', ...places], ['Reward2', ...places], ['Reward3', ...places], ['Items', 'StageTable', stage => VICTORIES * places[1](stage)],
  ['Reward1', ...nights], ['Reward2', 'TMStageTable', night => DAYS / LAST.night * nights[1](night)],
  ['Reward', 'TaskRewardTable', ({ TaskType, Value }) => TaskType === 3 ? DAYS * (Value <= LAST.dayMarks) : TaskType === 4 && WEEKS * (Value <= LAST.weekMarks)],
  ['Reward', 'SgininRewardTable', ({ TimeValue }) => TimeValue ? 1 : DAYS / 7], ['Reward', 'ReportRewardTable', () => 1],
  ['FreeReward', 'LevelRewardTable', ({ Level }) => Level <= LAST.level], ['FreeReward', 'TokenTable', ({ Condition }) => Condition <= LAST.place],
  ['Reward', 'SevenDayServiceTable', () => 0.8],
];
const boxes = [['Item', 'PastureRandomTable', ({ Type, Weight }) => Type === 4 && BOXES * Weight / 100]];
const prices = [['UpgradeCost', 'DragonSkillTable'], ['Consume', 'PetattrTable'], ['Consume', 'PastureUpgradeTable'], ['Consume', 'SkinUpgradeTable']];
const bricks = 40, biscuits = 68, applause = 71, crumbsTag = 63, otherTags = [64, 65, 66, 67];
const unseen = [74, 75];  // threads for clothes that nobody is shown yet
// What these pay for never ends, so that a source is enough: pluck, bookmarks, tickets, patterns, polish, second thoughts and keys.
const endless = [3, 24, 25, 26, 28, 34, 56, 57, 58];

/** "5", or "0:2#1:1" by chance: the mean. */
function countOf(text) {
  const chances = text.split('#').map(chance => chance.split(':').map(Number)), sum = chances.reduce((all, [, weight = 1]) => all + weight, 0);
  return chances.reduce((all, [count, weight = 1]) => all + count * weight, 0) / sum;
}

/** The things of "item|count" and "1|item|count" as [item, count]. */
const things = cell => String(cell ?? '').split(',').map(entry => entry.split('|'))
  .filter(fields => fields.length === 2 || fields.length === 3 && fields[0] === '1').map(fields => [Number(fields.at(-2)), countOf(fields.at(-1))]);

function sum(tables, columns) {
  const all = new Map();
  for (const [column, table, times = () => 1] of columns) {
    for (const row of tables.get(table)) things(row[column]).forEach(([item, count]) => all.set(item, (all.get(item) ?? 0) + count * times(row)));
  }
  return all;
}

/** What he gets without the tuck shop. */
function incomeOf(tables) {
  const income = sum(tables, [...gifts, ...boxes]), tags = sum(tables, boxes).get(crumbsTag), add = (item, count) => income.set(item, (income.get(item) ?? 0) + count);
  for (const place of tables.get('StageTable').filter(places[1])) add(biscuits, place.PetReward * FEEDINGS * DAYS / LAST.place);
  otherTags.forEach(tag => add(tag, tags));
  return income;
}

export function checkSources(tables) {
  const income = incomeOf(tables), costs = sum(tables, prices);
  costs.set(bricks, tables.get('TowerTechUpgradeTable').reduce((all, { UpgradeCostCoin }) => all + UpgradeCostCoin, 0));
  let left = APPLAUSE * DAYS;
  const missing = [...costs].filter(([item]) => item && !unseen.includes(item)).flatMap(([item, cost]) => {
    const had = income.get(item) ?? 0, goods = tables.get('BattleshopTable').find(({ Item }) => things(Item)[0][0] === item);
    const count = goods ? things(goods.Item)[0][1] : 0;
    const bought = Math.min(Math.max(cost - had, 0), count * (goods?.Buynum ?? 0) * DAYS, count * left / (goods?.Consume ?? 1));
    left -= bought ? bought / count * goods.Consume : 0;
    return had + bought < cost ? `${tables.get('ItemTable').find(({ Id }) => Id === item).Icon} (${cost} asked for, ${Math.floor(had + bought)} to be had)` : [];
  });
  missing.push(...endless.filter(item => !income.get(item)).map(item => `item ${item} (nobody is given any)`));
  if (missing.length) throw new Error(`within 120 days nobody can pay for it all without money: ${missing.join(', ')}`);
}
