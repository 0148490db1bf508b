import { authored } from '../authored.mjs';
import { ERRAND, LAST_STAGE, LEVEL_ATK, SHIFT, SHIFT_WEIGHTS, experience, from, ink, round, shiftAttack, towersAt } from '../balance.mjs';
import { nightPrizes } from '../prizes.mjs';
import { LEVEL_HP, rows } from '../rhythms.mjs';
import { faces, regionOf, regions, stages } from './stages.mjs';

const monsters = authored('EnemyTable');
// No letters and no ink: whoever runs an errand has packed all cards before, or gets them at a stop.
const loot = { crowd: '', gold: '16', patterns: '13', biscuits: '14', grudge: '15', boss: '4' }, firstBoss = 58, kingGrudge = 59, oldGrievance = 57;

/** Those of a role that a player has met by then, the newest first. */
const met = (role, stage) => monsters.filter(one => one.role === role && one.stage && one.stage <= stage)
  .sort((one, other) => other.stage - one.stage);

// Eleven rows, eight seconds apart, and the first boss at the end. Whoever sets out has packed as much as others own at the end of
// a stage: so strong and so many they are from the first second on, or nobody would see them.
const errandLevel = k => ERRAND.level + Math.floor((k - 1) / 3);
const errandRow = (k, rest) => ({ Id: k, Time: 8 * (k - 1), EnemyLevel: errandLevel(k), ...rest });
const errandCrowd = (k, EnemyId, Loot) => errandRow(k, { EnemyId, EnemyCount: ERRAND.crowd + 3 * k, Duration: 7, Loot });
const errandBoss = { Id: 12, Time: 90, EnemyId: firstBoss, EnemyLevel: errandLevel(12), EnemyCount: 1, Loot: loot.boss, End: 1 };

const resourceWaves = (guests, pockets) => [...from(1, 11).map(k => errandCrowd(k, guests[k % guests.length], pockets)), errandBoss];
// Between the rows that bring cards come a few old grievances, who guard their things. They outlive a whole crowd, so they have
// fewer levels: whoever takes care shall win more than four of five errands.
const guardsBehind = 4;
const isGuard = k => [2, 5, 7, 10].includes(k);
const atticWaves = () => [...from(1, 11).map(k => isGuard(k)
  ? errandRow(k, { EnemyId: oldGrievance, EnemyLevel: errandLevel(k) - guardsBehind, EnemyCount: 1 + Math.floor(k / 3), Loot: loot.grudge }) : errandCrowd(k, 2, loot.crowd)), errandBoss];

const waveTables = Object.fromEntries(faces.map(stage => [`Stage${stage.id}Table`, () => rows(stage)]));

// The tutorial. What is spread over two seconds comes in ten steps. The largest crowd meets the three skills that end it.
const guideWaves = [
  [1, 1, 30, 3], [2, 1, 30, 3], [3, 2, 40, 4], [4, 1, 40, 4], [5, 4, 60, 4],
  [6, 4, 200, 5], [6, 40, 1, 0],
  [7, kingGrudge, 1, 0, 18], [7, 1, 50, 5],
];

// ---- Night shift: towers alone ----

const shiftStage = level => 8 + 3 * level;  // the first night is open when the Night Shift opens
// Weaker when nobody has built much yet, and where the hardest bosses come first.
const eased = { 2: 0.51, 3: 0.58, 4: 0.8, 5: 0.88, 6: 0.8, 7: 0.76, 8: 0.92, 12: 0.86, 18: 0.79, 22: 0.8 };
// It counts on towers alone, which grow more slowly than a hero with his whole team, but learn more cards with time.
const shiftHealth = level => (eased[level] ?? 1) * towersAt(shiftStage(level)) * (SHIFT.health + SHIFT.cards * Math.log(level));

function shift(level) {
  const stage = stages[shiftStage(level) - 1], region = regionOf(stage.Id);
  const bosses = met('boss', stage.Id).filter(({ stage }) => stage < LAST_STAGE);
  const boss = turn => bosses[(level + turn) % bosses.length].Id;
  return {
    Id: level, LevelEnemyHp: Math.round(shiftHealth(level)), LevelEnemyAtk: Math.round(shiftAttack(stage.Id)),
    EnemyResistance: stage.EnemyResistance, MianLevelLock: stage.Order,
    Boss5: boss(0), Boss10: boss(1), Boss15: boss(2), Boss20: boss(3), EliteHp: 1, BossHp: 0.5,
    ...nightPrizes(level),
    // They come from the last four regions, the newest at the end.
    ...Object.fromEntries(from(1, 20).map(k => [`Wave${k}`, Math.max(1, region.id - 3 + Math.floor((k - 1) / 5))])),
  };
}

const guests = region => monsters.filter(one => one.region === region.id && one.stage && SHIFT_WEIGHTS[one.role])
  .map(({ Id, role }) => ({ GroupId: region.id, EnemyId: Id, Weight: SHIFT_WEIGHTS[role] }));

export default {
  ...waveTables,
  StageGoldTable: () => resourceWaves([1, 33], loot.gold),
  StageBlueprintTable: () => resourceWaves([37], loot.patterns),
  StageArtiTable: atticWaves,
  StagePetTable: () => resourceWaves([17], loot.biscuits),
  GuideWaveTable: () => guideWaves.map(([Wave, EnemyId, EnemyCount, Duration, EnemyLevel = 1], row) =>
    ({ Id: row + 1, Wave, EnemyId, EnemyLevel, EnemyCount, Duration })),
  TMStageTable: () => from(1, 100).map(shift),
  TMWaveTable: () => from(1, 20).map(k => ({
    Id: k, EnemyLevel: Math.ceil(k / 2), DPScheck: round(SHIFT.budget * SHIFT.growth ** (k - 1), 2), Time: SHIFT.time,
  })),
  TMEnemyTable: () => regions.flatMap(guests),
  EnemyLevelTable: () => from(1, 30).map(level => ({
    Id: level, Hp: round(LEVEL_HP ** (level - 1), 2), Attack: round(LEVEL_ATK ** (level - 1), 2),
  })),
  PlayerExpTable: () => from(1, 300).map(level => ({ Id: level, Exp: experience(level), Crystal: ink(level) })),
};
