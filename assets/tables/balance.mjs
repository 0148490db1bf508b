// How content gets into the game
//
//   ItemTable.tsv        the rows of ItemTable: column names, then a row a line, all parted by tabs. Columns left out are
//                        0 or ''. Lines that begin with # are comments.
//   texts/en.tsv         its texts, "ItemTable.Name.12<TAB>Rolled Page", and texts/zh.tsv and the others their
//                        translations; English stands in for what they lack. \n breaks a line. Rows may share a text:
//                        the cell Name of rows 2 to 7 then holds 1, the key of the row that has it, and - for no text.
//                        "Gift.17=5" is the text Gift.17 with 5 in place of its {0}.
//   curves/gear.mjs      columns, or whole tables, by formula: { ItemTable: rows => rows.map(row => ({ ...row, Gold: 5 })) }
//                        gets the rows of the .tsv and gives those of the game.
//   regions.tsv, note    tables and columns with a small first letter are for the formulas only.
//
// `build/release/pack --tables` checks and packs the tables alone. What rows must keep to stands in src/pack/tables/check*.cpp.
//
// The numbers that balance the game stand below, those of the waves in rhythms.mjs, and nowhere else. `build/release/bench/balance`
// plays the stages with them.

import { authored } from './authored.mjs';

export const LAST_STAGE = authored('regions').at(-1).last;

// ---- Enemies ----
// An average player shall come to stage 60 in a month, 109 in two and 190 in four, and never wait longer than three days for the
// next one: `build/release/bench/life` tells.
export const FIRST_HP = 30, FIRST_ATK = 10;  // LevelEnemyHp and LevelEnemyAtk that the stages begin with ...
// ... times the `bite` of stages.tsv: it makes up for crowds and moments that hit Kettle harder or softer than others, so that no
// stage is a wall, and none a walk. `bench/balance 12 230 2 1` tells.
const bites = new Map(authored('stages').map(({ stage, bite }) => [stage, bite]));
const RISE_BEND = 1;        // stages after which their first, fast rise bends
const RISE_POWER = 0.95;    // how steep that rise is, and ...
const RISE_TAIL = 2.5;      // ... how much steeper it gets on the way to the STEADY stages
// From the third week to the end of the third month the rise does not bend, and levels give as much more as enemies ask for: so a day's gold
// makes everybody five percent stronger, which is felt in the next battle. `life gold` tells.
const STEADY = { from: 38, to: 185, growth: 1.044, later: 1.003 };
// How much stronger than their rise enemies are, since gear, errands and passes help, too: at a stage, and straight between them.
// Hardly at all where the first week is spent: each of its days shall bring two new stages.
const FIRMNESS = [[1, 0.1], [2, 0.45], [3, 0.41], [9, 0.46], [12, 0.59], [16, 0.16], [26, 0.1], [31, 1.05], [42, 1.46], [60, 1.76], [72, 1.81], [84, 2], [116, 1.98], [130, 2.02], [185, 2.58], [245, 3.7], [310, 6.84]];
// How much longer they stand besides: once Wren may choose from many cards, who plans them shall see it.
const STURDINESS = [[1, 1.15], [2, 1.3], [4, 1.5], [6, 1.05], [18, 1.9], [36, 2.2], [60, 2.55], [130, 2.8], [310, 2.8]];
const ATTACK_SHARE = 0.92;  // how much of it their attack follows

export const LEVEL_ATK = 1.08;  // growth of a monster a level; LEVEL_HP and all waves stand in rhythms.mjs

// What a role has against the crowd; known by its walk before it is near. In tower mode they all walk slower. The crowd goes to
// the dragon, but turns to Wren when she is near: whoever draws it away helps him. Runners, shooters and brutes see her from where
// they appear, so that no corner is safe for long.
export const ROLES = {
  swarm: { HpEdit: 1, AtkEdit: 1, MoveSpeed: 1.2, Vision: 7 }, runner: { HpEdit: 0.6, AtkEdit: 0.8, MoveSpeed: 2.2, Vision: 20 },
  shooter: { HpEdit: 0.8, AtkEdit: 1.2, MoveSpeed: 1, Vision: 20 }, brute: { HpEdit: 3.5, AtkEdit: 1.8, MoveSpeed: 0.8, Vision: 20 },
  elite: { HpEdit: 14, AtkEdit: 2.5, MoveSpeed: 0.9, Vision: 9 }, boss: { HpEdit: 55, AtkEdit: 3, MoveSpeed: 0.8, Vision: 20 },
};
export const OWN_HP = { 15: 1, 58: 25, 79: 25, 80: 25 };  // a letterbox opens at a touch; the first bosses anybody meets are weak
export const OWN_ATTACK = { 80: 2 };                     // two of them come where nobody has better boots yet
export const BOSS_SIZE = 1.4;  // bosses stand out of their crowd
export const SHIFT_SPEED = 1;

// What a skill of a common monster, an elite and a boss has. One hit is one or two touches: dodging pays, one mistake
// does not end a battle.
export const ENEMY_SKILLS = [
  { Cd: 3, damage: 0.9, Range: 6, MoveSpeed: 4, Scale: 1 }, { Cd: 5, damage: 1.5, Range: 8, MoveSpeed: 5, Scale: 1.2 },
  { Cd: 7, damage: 1.8, Range: 12, MoveSpeed: 6, Scale: 1.6 },
];
// Of the damage, every half second on bad ground, by rank: a crowd leaves a lot of it.
export const GROUND_SHARE = [0.1, 0.25, 0.25];
export const DOOR_HP = 0.1;        // of the health of the boss who brings it

export const ERRAND_STRENGTH = 0.75;  // of an errand's enemies, against the stage before
export const ERRAND = { level: 8, crowd: 38 };  // what the four of each day begin with

// ---- Night shift ----
// A wave's seconds, and how many come a second; their health against the towers that are due then, and what cards add to it; and
// their attack. Of the nights that have just opened an average player wins about nine in ten.
export const SHIFT = { time: 10, budget: 0.8, growth: 1.25, health: 14, cards: 14, attack: 2.5 };
export const SHIFT_WEIGHTS = { swarm: 50, runner: 30, shooter: 16, brute: 10, elite: 2 };

// ---- Levels within a battle ----
// The first card after 10 s, then one for Wren every 20 to 45 s: her skills grow early, and the end is for fighting.
export const experience = level => level === 1 ? 6 : 58 * level - 46;
export const ink = level => level === 1 ? 9 : 4 + 30 * level;  // the first tower soon stands
export const TOWER_INK = 60;  // for one that is drawn on the spot; a card costs more from the third on, but lets the player choose

// ---- Wren's skills ----
// What a skill of level 1 to 7 deals a second to a lone monster, in attacks of hers. The last two ask for a habit: they are what a
// player plans for.
export const SKILL_LADDER = [1, 1.9, 3.1, 4.6, 6.6, 15, 28];
export const STORM = 1.6;  // times the worth of one cloud: it stands for both
export const RATE_POWER = 2000, PERCENT_POWER = 20;  // combat power of 1, where 1 is the whole or a hundredth

// ---- Arena: less than a minute, wave by wave, against the strength of both sides ----
// More come than anybody can answer, so that both dragons lose health all the time and the better defence shows.
export const ARENA = { waves: 18, every: 2, over: 1, crowd: 5, hp: 17, hpGrowth: 1.12, attack: 3.4, attackGrowth: 1.04 };

export const ARENA_COINS = { won: 20, lost: 8 };
export const RANK_PRIZES = [[1, 1, 500], [2, 2, 400], [3, 3, 300], [4, 10, 200], [11, 50, 100], [51, 100, 50]];  // from, to, diamonds

// ---- What things pay and cost ----
export const BATTLE_GOLD = 4000, BATTLE_PRINTS = 10;  // StageTable.Gold and Print
export const EXPERIENCE = 100, BISCUITS = 14;  // StageTable.Exp and PetReward
/** StageTable.DrawReward: patterns, bricks, throat sweets and biscuits of a victory grow by as much as stage 1 pays every 40 stages. */
export const drawReward = stage => round(1 + stage / 40, 3);
/** StageTable.Items: brown tickets, bricks and throat sweets. */
export const drops = stage => `1|25|0.3,1|40|${round(2 * drawReward(stage), 2)},1|45|${round(drawReward(stage), 2)}`;
// What the four errands of each day pay, in the same columns as a stage, besides what lies about there.
export const RUNS = { 10001: { Gold: 6 * BATTLE_GOLD }, 10002: { Print: 2.4 * BATTLE_PRINTS }, 10003: { Gold: 1 }, 10004: {} };
export const ATTIC_GROWTH = 40;  // one find more after so many stages, or it would soon pay half of what the others do
export const RUN_EXPERIENCE = 50;
const GOLD_GROWTH = 1.026, STEADY_GOLD = 1.046, LATE_GOLD = 1.005;  // gold of a battle grows so much a stage: before, in and after the STEADY ones
const PRICE_TILT = 1.7;  // prices climb this power faster than income: holds back those who run ahead, until steeper enemies do

/** Two leading digits: a price that can be read at a glance. */
export function nice(value) {
  const step = 10 ** Math.max(0, Math.floor(Math.log10(Math.max(value, 1))) - 1);
  return Math.round(value / step) * step;
}

export const round = (value, digits = 0) => Number(value.toFixed(digits));
/** from(1, 3) is [1, 2, 3]. */
export const from = (first, last) => Array.from({ length: last - first + 1 }, (_, place) => first + place);

const steady = stage => Math.min(Math.max(stage, STEADY.from), STEADY.to);
/** What something has grown by since the STEADY stages began, when it grows so much a stage in them, and later. */
const risen = (stage, growth, later) => growth ** (steady(stage) - STEADY.from) * later ** Math.max(stage - STEADY.to, 0);
const goldSince = stage => risen(stage, STEADY_GOLD, LATE_GOLD);
/** StageTable.GoldReward: what a battle pays, in parts of BATTLE_GOLD. */
export const goldReward = stage => round(0.1 * GOLD_GROWTH ** (Math.min(stage, STEADY.from) - 1) * goldSince(stage), 3);
/** Growth of the enemies since stage 1, without the breath of the region, and of whatever levels keep up with them. */
export function rise(stage) {
  const before = Math.min(stage, STEADY.from) - 1;
  return (1 + before / RISE_BEND) ** RISE_POWER * (1 + before / LAST_STAGE) ** RISE_TAIL * risen(stage, STEADY.growth, STEADY.later);
}

/** What a list of [stage, value] says of one between them. */
function between(points, stage) {
  const next = Math.max(1, points.findIndex(([end]) => end >= stage));
  const [[from, less], [to, more]] = points.slice(next - 1);
  return less + (more - less) * (stage - from) / (to - from);
}

/** The enemies of a stage against those of stage 1. breath: see rhythms.mjs. */
export const need = (stage, breath) => rise(stage) * (1 + between(FIRMNESS, stage)) * breath;
export const needOfHealth = (stage, breath) => need(stage, breath) * between(STURDINESS, stage);
export const needOfAttack = (stage, breath) => bites.get(stage) * need(stage, breath) ** ATTACK_SHARE;

// A day's gold is felt wherever it goes: by the third week Kettle asks for more than before, and all others for less. game/life/strengthen
// knows from when to when.
const SHARES = { from: 24, to: 45, kettle: 2.1, towers: 0.8, gear: 0.5 };
const shareOf = (who, stage) => SHARES[who] ** Math.min(Math.max((stage - SHARES.from) / (SHARES.to - SHARES.from), 0), 1);

/** What a level costs that is due at this stage, when the price at the first one is `first`. */
export const price = (who, first, stage) =>
  nice(first * GOLD_GROWTH ** (PRICE_TILT * Math.min(stage, STEADY.from)) * goldSince(stage) * shareOf(who, stage));

// ---- Towers ----
const TOWER_PACE = 0.45;    // levels a stage: a level is due at the stage level / pace
const TOWER_SHARE = 0.67, STEADY_TOWER_SHARE = 0.92;  // how much of the enemies' rise the levels cover; tech, antiques and gems do the rest
// What their levels make of them besides, as a share of how they begin: the first tower of a newcomer stands nearly alone, and later,
// when enemies get firmer than their rise, Wren has gear, errands and passes against it, but towers have their levels.
const TOWER_FIRMNESS = [[1, 1], [10, 0.7], [22, 0.75], [90, 1.4], [185, 1.7], [400, 1.7]];
// How much harder they hit on the road, where Wren has her skills against those who stand longer: by stage. In the first ones a
// newcomer has few towers, and shall see that building pays.
const TOWERS_ON_ROAD = [[1, 1.9], [2, 2.8], [4, 3.1], [6, 1], [20, 1], [30, 1.7], [60, 1.8], [310, 1.8]];
export const towerRate = stage => round(between(TOWERS_ON_ROAD, stage), 2);
const TOWER_PRICE = 380, TOWER_ATK = 11.4;
function towerGrowth(level) {
  const stage = 1 + level / TOWER_PACE, before = rise(Math.min(stage, STEADY.from));
  return Math.round(10 * before ** TOWER_SHARE * (rise(stage) / before) ** STEADY_TOWER_SHARE * between(TOWER_FIRMNESS, stage));
}
// From the tenth on, every tenth level is felt in the next battle: it brings more than a third of what ten levels do, and a look of
// its own.
const TENTH_LEADS = 1.5, SMALL_STEP = 0.7;
export function towerFactor(level) {
  const since = level % 10;
  return towerGrowth(level < 10 ? level : level - since + TENTH_LEADS + SMALL_STEP * since);
}
export const towersAt = stage => towerGrowth(TOWER_PACE * stage);  // what the level that is due there makes of them
/** Attack of those who come at night: in the STEADY stages it grows as what towers bear, not as Kettle does. */
export function shiftAttack(stage) {
  const before = Math.min(stage, STEADY.from);
  return SHIFT.attack * needOfAttack(before, 1) * towersAt(stage) / towersAt(before);
}
export const towerPrice = level => price('towers', TOWER_PRICE, level / TOWER_PACE);
export const towerStart = unlockStage => Math.max(1, Math.round(0.36 * unlockStage));  // four fifths of the others' level
/** Attack from what a tower deals a second to a lone monster, TOWER_ATK times `weight`. */
export const towerAttack = ({ weight, AtkSpeed, hits }) => round(TOWER_ATK * weight / (AtkSpeed * hits), 1);
/** Bricks for a level of a tech, which has its place in the tree from 0 on. All of them together are to be had in four months. */
export const techPrice = (place, level) => 20 + 4 * place + 10 * (level - 1);
/** What a level has cost those who get it back, see TowerMng::ReturnTechs. */
export const techRefund = (place, level) => nice(20 * 1.06 ** (2 * place + 6 * (level - 1)));
// What the levels of a tech are worth; one without a line here allows a card, at once.
export const TECH_VALUES = {
  1: [25, 35, 50, 70, 95, 120, 140],  // how high towers may rise; their looks change at the first five
  7: [1, 2, 3], 28: from(1, 10),
  ...Object.fromEntries(from(2, 6).map(tech => [tech, from(1, 10).map(level => 4 * level)])),
};
export const TECH_TOWER_LEVELS = 5;  // a tech asks for so many levels of its tower for each step from the root

// ---- The dragon: he must survive two mistakes, not a whole battle ----
const DRAGON_ATK_SHARE = 0.77, DRAGON_PRICE = 1800, DRAGON_ATK = 40, DRAGON_HP = 26000;
// Levels a stage, and straight between them. There are 99: most are due in the second and third month, when everybody shall raise
// him on most evenings, and few where he hardly has to grow.
const DRAGON_PACE = [[1, 0.32], [40, 0.32], [65, 0.55], [185, 0.55], [195, 0.06], [2 * LAST_STAGE, 0.06]], RAREST_PAID = 0.24;
/** Where so many levels are due. */
function dragonStage(levels) {
  let stage = 0;
  for (let pace; (pace = between(DRAGON_PACE, stage)) < levels; levels -= pace) ++stage;
  return stage + levels / between(DRAGON_PACE, stage);
}
// His health of the first levels, in thousands. It grows by a fifth at first: who spends the gold of an errand on him on the first
// day would never fear for him again. Afterwards it catches up.
const YOUNG_HP = [24, 29, 34, 41, 49, 62, 90, 145, 240, 375, 550, 740, 930];
const GROWN_UP = 9, YOUNG_ATK = 1.33;  // until then, each level makes this of his attack
const FIRST_MEAL = 1500;  // what a newcomer has left when Kettle first asks: after the bow's first level
// The rarer they are the more they cost, up to a point.
function dragonPrice(level) {
  const stage = dragonStage(level - 1), [[, firstPace]] = DRAGON_PACE;
  return nice(price('kettle', DRAGON_PRICE, stage - 1 / firstPace) * firstPace / Math.max(between(DRAGON_PACE, stage), RAREST_PAID));
}
export function dragonLevel(level) {
  const grown = Math.max(level, GROWN_UP), missing = grown - level, growth = rise(1 + dragonStage(grown - 1));
  return {
    Atk: Math.round(DRAGON_ATK * growth ** DRAGON_ATK_SHARE / YOUNG_ATK ** missing), Hp: Math.round(1000 * YOUNG_HP[level - 1] || DRAGON_HP * growth),
    UpgradeCoin: [0, FIRST_MEAL][level - 1] ?? dragonPrice(level),
  };
}
export const dragonSkillPrice = level => 7 + 4 * level;  // throat sweets
// What each of his skills does at a level; the columns mean something else for each.
export const DRAGON_SKILLS = {
  1: level => ({ Cd: 20, Damage: 5 + level, Range: 12 }),
  2: level => ({ Cd: 1.2, Damage: 50 + 8 * level, MoveSpeed: 12, Scale: 1, Penetrate: 1 }),
  3: level => ({ Damage: 13 + 2 * level }),
  4: level => ({ Damage: 5 + level }),
  5: level => ({ Damage: 50 + 4 * level, MoveSpeed: 40 + 3 * level, Duration: 8 }),
  6: level => ({ Damage: 5 + 1.5 * level }),
};

// ---- Gear: most of its worth is the level of its slot, which any other piece keeps. So a level is felt, and so is another weapon: one
// of a quality less is worth a try where its element hits harder. ----
const GEAR_ATK = 8, GEAR_GROWTH = 1.4, GREAT_GEAR = 5, GREAT_GROWTH = 1.5, GEAR_PACE = 0.3, GEAR_PRICE = 800;
export const HEALTH = 12;  // health that is worth one attack: Wren can't walk through a crowd for long
export const KETTLE = 33;  // he has so many times as much health as Wren
// Of the six kinds of a slot: 15 in 100 of the best things in velvet parcels are special, as it says beside them.
export const GEAR_WEIGHTS = [170, 170, 170, 39, 39, 12];
/** Attack that a level of its slot adds. */
export const gearAttack = quality => GEAR_ATK * GEAR_GROWTH ** (Math.min(quality, GREAT_GEAR) - 1) * GREAT_GROWTH ** Math.max(quality - GREAT_GEAR, 0);
/** Levels that the piece itself is worth: a common one, and special ones of grade 1 and 2. */
export const GEAR_PIECES = [5, 10, 17];

// Each level adds the same. To be felt in the STEADY stages, too, there are ever more of them, for less gold and patterns each.
const STEADY_LEVELS = 1.032, LATE_LEVELS = 1.005, lastSlow = GEAR_PACE * STEADY.from;
const gearLevelAt = stage => stage < STEADY.from ? GEAR_PACE * stage : (lastSlow + GEAR_PIECES[0]) * risen(stage, STEADY_LEVELS, LATE_LEVELS) - GEAR_PIECES[0];
const lastSteady = gearLevelAt(STEADY.to);
function gearStage(level) {
  const stagesFrom = (first, growth) => Math.log((level + GEAR_PIECES[0]) / (first + GEAR_PIECES[0])) / Math.log(growth);
  if (level < lastSlow) return level / GEAR_PACE;
  return level < lastSteady ? STEADY.from + stagesFrom(lastSlow, STEADY_LEVELS) : STEADY.to + stagesFrom(lastSteady, LATE_LEVELS);
}
const shareOfLevel = level => Math.min((lastSlow + GEAR_PIECES[0]) / (level - 1 + GEAR_PIECES[0]), 1);
export const gearPrice = level => nice(price('gear', GEAR_PRICE, gearStage(level - 1)) * shareOfLevel(level));
export function gearPatterns(level) {
  const slow = Math.min(level - 1, lastSlow);
  return Math.round((10 + slow * (3.2 + slow / 4.5)) * shareOfLevel(level) ** 0.6 * shareOf('gear', gearStage(level - 1)));
}
/** How high a slot may rise with a quality: what is due 40 stages later than with the one before. */
export const gearLevels = quality => Math.floor(gearLevelAt(Math.min(10 + 40 * quality, LAST_STAGE)));
/** What the line of a grade adds, in percent. */
export const gearGift = grade => 1 + grade / 2;
export const GEAR_FLAT_GIFT = 0.25;  // attacks a level of the slot, for lines that add no percent
// Some lines serve one skill only, or seldom, and add more than attack does; others would be too much.
export const GEAR_GIFTS = {
  4: 2, 8: -1, 9: 2, 10: 5, 11: 0.04, 14: 2, 15: 2, 19: 5, 24: 20, 28: 3, 29: 2, 36: 5, 38: 10, 116: 2, 117: 2, 174: 4, 175: 20, 176: 4, 177: 4, 181: 2, 184: 5,
};

// ---- Jewels: felt in the first week, a trifle later ----
export const gemAttack = quality => Math.round(6 * 2.2 ** quality);
const GEM_GIFT = 1.2, GEM_GROWTH = 1.45;  // percent; five make one of 1.45 times the worth
const GEM_REACH = { 100: 1, 101: 2, 102: 0.6 }, GEM_ONE_TOWER = 2.5;  // whom it serves: Wren, Kettle, everybody
export const gemGift = (quality, target) => GEM_GIFT * GEM_GROWTH ** quality * (GEM_REACH[target] ?? GEM_ONE_TOWER);
export const GEM_WEIGHTS = { 0: 100, 2: 60, 4: 30 };  // by the lowest quality that has it

// ---- Antiques: a find a day lifts one piece a level ----
export const antiqueLevels = quality => 3 * quality;
export function antiqueLevel(quality, level) {
  const worth = 1.5 ** (quality - 2);
  return {
    Value1: round(worth * (1 + 0.1 * level), 3), SecondBase: round(0.3 * 1.4 ** (quality - 1), 3),
    Upgrade: level === 0 ? 0 : nice(12 * worth * 1.15 ** (level - 1)), DecomposeExp: Math.round(25 * 2 ** (quality - 2)),
  };
}

// ---- Pets and clothes: the pet is a present, its talents are the daily habit ----
export const skinPrice = star => Math.round(10 * 1.5 ** (star - 1));         // threads
export const petPrice = star => star === 1 ? 1 : skinPrice(star - 1);        // tags: the first one brings the pet itself
export const petGift = (star, quality) => 3 * (star + quality);              // percent
export const talentPrice = level => Math.round(20 + 0.7 * (level - 1));      // biscuits
export const TALENT_GIFT = 0.8;                                              // percent of attack and health in turn
export const SKIN_GIFTS = [10, 13, 17, 22, 28];                                // percent a star
export const STAGE_GIFT = 1;                                                  // percent for a stage won on a worse day
export const GROWTH_POWER = 100;  // combat power of one level of a tech or dragon skill, or of one star

// ---- What things are worth, in diamonds ----
const WORTH = {
  1: 1, 3: 7, 24: 30, 25: 80, 26: 250, 28: 2, 33: 10, 34: 4, 38: 600, 39: 300, 40: 4, 41: 1200, 42: 300, 43: 1000, 45: 6, 47: 1500, 48: 1500,
  56: 60, 57: 60, 58: 50, 61: 40, 63: 20, 64: 20, 65: 20, 66: 20, 67: 20, 68: 4, 72: 10, 73: 20, 76: 20,
};
/** What goods cost in the arena's own coins. */
export const arenaPrice = (item, count) => Math.ceil(WORTH[item] * count / 2);
const SPECIAL_GEAR = 600;  // "2|gear|quality"

/** A count that is told at a glance: 83 becomes 85. */
const handy = count => count < 10 ? Math.max(1, Math.round(count)) : count < 100 ? 5 * Math.round(count / 5) : nice(count);

/**
 * What a parcel of this worth holds, as [thing, count]. "1 26*2 2|30|4" shares it between diamonds and gold tickets, which have
 * two shares, after a piece of gear has taken its own.
 */
export function parcel(worth, holds) {
  const things = holds.split(' ').map(text => text.split('*')).map(([thing, shares = 1]) => ({ thing, shares: Number(shares), isGear: thing.includes('|') }));
  const left = worth - SPECIAL_GEAR * things.filter(({ isGear }) => isGear).length;
  const allShares = things.reduce((sum, { shares, isGear }) => sum + (isGear ? 0 : shares), 0);
  return things.map(({ thing, shares, isGear }) => [thing, isGear ? 1 : handy(left * shares / allShares / WORTH[thing])]);
}
/** Things to choose from: each has the whole worth. */
export const choice = (worth, things) => things.split(' ').flatMap(thing => parcel(worth, thing));

// ---- Offers: parcels hold more than their price in plain diamonds, but nobody who buys those shall feel cheated ----
export const diamonds = cents => nice(200 * (cents / 100) ** 1.05);
// What an offer is worth against its price, by its type and, for a few, by its Id.
const VALUE = { 3: 4, 5: 3, 9: 4, 10: 4, 13: 4, 17: 5 }, USUAL_VALUE = 3;
const OWN_VALUE = { 61: 8, 100: 8, 114: 6, 115: 6, 116: 6 };  // the first ones, and those at half price
export const offerWorth = ({ Id, Type, price }) => price * (OWN_VALUE[Id] ?? VALUE[Type] ?? USUAL_VALUE);
/** Diamonds cost about the same wherever they are sold: no offer holds more than so many times what the same money buys in the store. */
export const MOST_DIAMONDS = 2;
// Diamonds for a dollar: with a card at once and each day of its month, or each day for ever.
export const CARD = { once: 60, month: 12, ever: 3 };

// ---- Passes: all steps of a track together, in diamonds ----
export const PASS = { free: 800, first: 1200, second: 6000 };
export const PASS_RUNS = 4, PASS_STAGES = 15;  // from one step to the next

// ---- Draws for free ----
export const wheelWorth = slice => 10 * 1.6 ** (slice - 1);
export const WHEEL_BOXES = [100, 250, 400, 800];
export const BOARD = { 1: 60, 2: 250, 3: 900 };  // what lies on a board of Lost Property, by level
/** Weights of the levels at the k-th draw of a board: it gets better while it empties. */
export const boardWeights = draw => ({ Weight1: 60 - 4 * draw, Weight2: 30, Weight3: 2 + 2 * draw, Weight4: draw });

// ---- Tasks ----
export const playerExperience = level => 50 * level - 25;  // a battle gives 100
export const achievementPrize = step => 10 + 5 * step;     // diamonds
// Marks for a task of the first days, and what else it pays is worth; then the boxes, every so many marks.
export const FIRST_DAYS = { marks: 20, worth: 10, boxes: 8, boxEvery: 200, boxPrize: box => 50 + 50 * box };
/** Gold for the k-th mission, due at this stage: as much as five to nine diamonds are worth then. */
export const missionGold = (place, stage) => nice((5 + 2 * (place % 3)) / 17 * BATTLE_GOLD * goldReward(stage));
