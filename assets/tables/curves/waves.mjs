import { authored } from '../authored.mjs';
import {
  BEATS, ERRAND_CROWD, FIRST_ELITES, LEVEL_ATK, LEVEL_HP, SHIFT, SHIFT_WEIGHTS, crowd, experience, from, ink, round, topLevel,
} from '../balance.mjs';
import { placeOf, regionOf, regions, stages } from './stages.mjs';

const monsters = authored('EnemyTable');
const loot = { swarm: '1|2', runner: '1|2', shooter: '1|2|5', brute: '1|2|5', elite: '9|10|4', boss: '9|10|4' };
const firstBoss = 58, practice = 4;  // he is weak, so he has learnt some levels when he comes again after stage 9

/** Those of a role that a player has met by then, the newest first. */
const met = (role, stage) => monsters.filter(one => one.role === role && one.stage && one.stage <= stage)
  .sort((one, other) => other.stage - one.stage);

// The chapter boss ends his region. Before him come smaller ones, and those met earlier.
function bossOf(stage) {
  const { boss, last } = regionOf(stage);
  return stage === last ? boss : met('boss', stage)[stage % Math.min(3, met('boss', stage).length)].Id;
}

// A huge wave shows the newest; in between the three newest take turns.
function monsterFor({ who, huge }, stage, turn) {
  const choice = met(who, stage);
  return huge ? choice[0].Id : choice[(stage + turn) % Math.min(3, choice.length)].Id;
}

function wave(stage, length, size, beat, turn) {
  const EnemyId = beat.who === 'boss' ? bossOf(stage) : monsterFor(beat, stage, turn);
  const level = 1 + Math.round((topLevel(stage) - 1) * Math.sqrt(beat.at));
  const few = beat.who === 'boss' ? 1 : 1 + Math.floor(size / 300);
  return {
    Id: turn + 1, Time: Math.round(beat.at * length), EnemyId,
    EnemyLevel: EnemyId === firstBoss && stage > 9 ? level + practice : level,
    EnemyCount: beat.share ? Math.round(beat.share * size) : few, Duration: Math.round((beat.over ?? 0) * length),
    Loot: loot[beat.who], End: Number(beat.at === 1), Hugeflag: Number(beat.huge ?? false),
  };
}

function stageWaves({ Id, LevelDuration }) {
  const stage = placeOf(Id), size = crowd(stage) * (Id === stage ? 1 : ERRAND_CROWD);
  return BEATS.filter(({ who }) => who !== 'elite' || stage >= FIRST_ELITES)
    .map((beat, turn) => wave(stage, LevelDuration, size, beat, turn));
}

// Eleven rows, eight seconds apart, and the first boss at the end.
function resourceWaves(...guests) {
  const rows = from(1, 11).map(k => ({
    Id: k, Time: 8 * (k - 1), EnemyId: guests[k % guests.length], EnemyLevel: 1 + Math.floor(k / 2), EnemyCount: 10 + 3 * k,
    Duration: 6, Loot: loot.swarm,
  }));
  return [...rows, { Id: 12, Time: 90, EnemyId: firstBoss, EnemyLevel: 6, EnemyCount: 1, Loot: loot.boss, End: 1 }];
}

const waveTables = Object.fromEntries(stages.filter(({ Id }) => Id < 10000)
  .map(stage => [`Stage${stage.Id}Table`, () => stageWaves(stage)]));

// The tutorial. What is spread over two seconds comes in ten steps.
const guideWave = (Wave, EnemyId, EnemyCount, Duration) => ({ Id: Wave, Wave, EnemyId, EnemyLevel: 1, EnemyCount, Duration });

// ---- Night shift: towers alone ----

const shiftStage = level => 10 + 3 * level;

function shift(level) {
  const stage = stages[shiftStage(level) - 1], region = regionOf(stage.Id);
  const bosses = met('boss', stage.Id).filter(({ stage }) => stage < 310);
  const boss = turn => bosses[(level + turn) % bosses.length].Id;
  return {
    Id: level, LevelEnemyHp: stage.LevelEnemyHp, LevelEnemyAtk: stage.LevelEnemyAtk, EnemyResistance: stage.EnemyResistance,
    MianLevelLock: stage.Order, Boss5: boss(0), Boss10: boss(1), Boss15: boss(2), Boss20: boss(3), EliteHp: 1, BossHp: 0.5,
    Reward1: '1|8,40|6', Reward2: '1|40|0:4#1:1',  // a sweep finds one brick in five
    // They come from the last four regions, the newest at the end.
    ...Object.fromEntries(from(1, 20).map(k => [`Wave${k}`, Math.max(1, region.id - 3 + Math.floor((k - 1) / 5))])),
  };
}

const guests = region => monsters.filter(one => one.region === region.id && one.stage && SHIFT_WEIGHTS[one.role])
  .map(({ Id, role }) => ({ GroupId: region.id, EnemyId: Id, Weight: SHIFT_WEIGHTS[role] }));

export default {
  ...waveTables,
  StageGoldTable: () => resourceWaves(1, 33),  // Last Biscuits run away with the gold
  StageBlueprintTable: () => resourceWaves(37),
  StageArtiTable: () => resourceWaves(2, 2, 2, 57),
  StagePetTable: () => resourceWaves(17),
  GuideWaveTable: () => [
    guideWave(1, 1, 10, 2), guideWave(2, 1, 10, 2), guideWave(3, 2, 20, 2), guideWave(4, 1, 20, 2), guideWave(5, 4, 30, 2),
    guideWave(6, 40, 1, 0), guideWave(7, firstBoss, 1, 0),
  ],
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
