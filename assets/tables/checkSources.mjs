// Whether somebody who never pays money can pay for all that he can collect: pets, clothes, Kettle's tricks, lessons and ideas. An
// average player's 120 days are held against what all of it costs. Packing stops at what can't be had.
//
// `build/release/bench/life 9 things` lives those days by the game's own rules: take the numbers from there.
const DAYS = 105, WEEKS = 16;  // on which he comes
const LAST = { place: 205, night: 65, level: 73, marks: 100 };  // that he reaches
const VICTORIES = 4.5;         // at each place
const FEEDINGS = 2;            // a day
const BOXES = 35;              // that a pet of the garden brings; the tags in them are its own
const APPLAUSE = 70;           // a day, for five debates

const prices = { DragonSkillTable: 'UpgradeCost', PetattrTable: 'Consume', SkinUpgradeTable: 'Consume' };
// Energy, bookmarks, tickets, patterns, polish, bricks, second thoughts, keys, biscuits and applause: their prices are plain numbers.
const counted = [3, 24, 25, 26, 28, 34, 40, 56, 57, 58, 68, 71];
const unseen = [74, 75];  // threads for clothes that nobody is shown yet
const bricks = 40, crumbsTag = 63, otherTags = [64, 65, 66, 67], biscuits = 68, applause = 71;

const reaches = last => ({ Id }) => Number(Id <= last);
const places = reaches(LAST.place), nights = reaches(LAST.night);
const chests = ({ TaskType, Value }) => Value > LAST.marks ? 0 : { 3: DAYS, 4: WEEKS }[TaskType] ?? 0;
const boxes = ['PastureRandomTable', 'Item', ({ Type, Weight }) => Type === 4 ? BOXES * Weight / 100 : 0];
// Where things come from, and how often he gets each row.
const gifts = [
  ...['Reward1', 'Reward2', 'Reward3'].map(chest => ['StageTable', chest, places]), ['StageTable', 'Items', row => VICTORIES * places(row)],
  ['TMStageTable', 'Reward1', nights], ['TMStageTable', 'Reward2', row => DAYS / LAST.night * nights(row)],
  ['TaskRewardTable', 'Reward', chests], ['SevenDayServiceTable', 'Reward', () => 0.8], ['ReportRewardTable', 'Reward', () => 1],
  ['SgininRewardTable', 'Reward', ({ TimeValue }) => TimeValue ? 1 : DAYS / 7], boxes,
  ['LevelRewardTable', 'FreeReward', ({ Level }) => Number(Level <= LAST.level)],
  ['TokenTable', 'FreeReward', ({ Condition }) => Number(Condition <= LAST.place)],
];

/** "5", or "0:2#1:1" by chance: the mean. */
function countOf(text) {
  const chances = text.split('#').map(chance => chance.split(':').map(Number));
  const sum = weigh => chances.reduce((all, [count, weight = 1]) => all + weigh(count) * weight, 0);
  return sum(count => count) / sum(() => 1);
}

/** The things of "item|count" and "1|item|count" as [item, count]. */
const things = cell => String(cell ?? '').split(',').map(entry => entry.split('|'))
  .filter(fields => fields.length === 2 || fields.length === 3 && fields[0] === '1').map(fields => [Number(fields.at(-2)), countOf(fields.at(-1))]);

class Bag extends Map {
  add(item, count) { this.set(item, this.of(item) + count); }
  of(item) { return this.get(item) ?? 0; }
}

function sum(tables, columns) {
  const bag = new Bag();
  for (const [table, column, times = () => 1] of columns) {
    for (const row of tables.get(table)) things(row[column]).forEach(([item, count]) => bag.add(item, count * times(row)));
  }
  return bag;
}

function incomeOf(tables) {
  const income = sum(tables, gifts), tags = sum(tables, [boxes]).of(crumbsTag);
  otherTags.forEach(tag => income.add(tag, tags));
  for (const place of tables.get('StageTable').filter(places)) income.add(biscuits, place.PetReward * FEEDINGS * DAYS / LAST.place);
  return income;
}

function costsOf(tables) {
  const costs = sum(tables, [...Object.entries(prices), ['PastureUpgradeTable', 'Consume']]);
  for (const { UpgradeCostCoin } of tables.get('TowerTechUpgradeTable')) costs.add(bricks, UpgradeCostCoin);
  unseen.forEach(item => costs.delete(item));
  return costs;
}

/** He buys what he still lacks in the tuck shop, as long as his applause lasts. */
function buyMissing(goods, income, costs) {
  let purse = APPLAUSE * DAYS;
  for (const { Item, Buynum, Consume } of goods) {
    const [[item, count]] = things(Item), missing = Math.max(costs.of(item) - income.of(item), 0);
    const times = Math.min(Math.ceil(missing / count), Buynum * DAYS, Math.floor(purse / Consume));
    income.add(item, times * count);
    purse -= times * Consume;
  }
}

export function checkSources(tables) {
  const income = incomeOf(tables), costs = costsOf(tables);
  buyMissing(tables.get('BattleshopTable'), income, costs);
  income.add(applause, APPLAUSE * DAYS);
  counted.forEach(item => costs.add(item, 0));  // of what is spent without end, he is given some
  const missing = [...costs].filter(([item, cost]) => income.of(item) < Math.max(cost, 1)).map(([item, cost]) =>
    `${tables.get('ItemTable').find(({ Id }) => Id === item).Icon} (${cost} asked for, ${Math.floor(income.of(item))} to be had)`);
  if (missing.length) throw new Error(`nobody can pay for it all within 120 days without money: ${missing.join(', ')}`);
}
