import { readFileSync } from 'node:fs';
import { authored } from '../authored.mjs';
import {
  ATTIC_GROWTH, BATTLE_GOLD, BATTLE_PRINTS, BISCUITS, drawReward, drops, ERRAND_STRENGTH, EXPERIENCE, FIRST_ATK, FIRST_HP, goldReward, RUNS, RUN_EXPERIENCE, from, LAST_STAGE, needOfAttack,
  needOfHealth, nice, round, STAGE_GIFT, towerRate,
} from '../balance.mjs';
import { chests } from '../prizes.mjs';
import { breaths, grounds, land, pressure, read } from '../rhythms.mjs';

/** The words of each stage, see rhythms.mjs. */
export const faces = read(readFileSync(new URL('../stages.tsv', import.meta.url), 'utf8'));
const faceOf = stage => faces.find(({ id }) => id === stage);

/** The fifteen regions, each with its first stage, too. */
export const regions = authored('regions').map((region, place, all) => ({ ...region, first: place ? all[place - 1].last + 1 : 1 }));
export const regionOf = stage => regions.find(region => stage <= region.last);
/** The region whose boss has left his luggage last. Before any has, that of the first is something to look forward to. */
const luggageAt = stage => regions.findLast(({ last }) => last <= stage) ?? regions[0];
const breathOf = stage => breaths[faceOf(stage).breath] * (pressure[faceOf(stage).from] ?? 1);

// What the enemies resist counts above zero, what they fear below. Elements begin at attribute 64.
const resistance = ({ resists, fears }) => resists ? `${63 + resists}|35,${63 + fears}|-30` : '';

/** A gift for good, in percent: attack and health of the hero in turn. Only the two harder difficulties show and give one. */
const gift = (stage, difficulty) => stage < 5 ? '' : `9|${1 + (stage + difficulty) % 2}|${STAGE_GIFT}`;

const battle = { Gold: BATTLE_GOLD, Print: BATTLE_PRINTS, Exp: EXPERIENCE };

/** What a stage takes from its place on the road. */
function along(stage, breath) {
  const region = regionOf(stage), luggage = luggageAt(stage);
  const GoldReward = goldReward(stage), DrawReward = drawReward(stage);
  return {
    ...battle, Map: region.id, ChallengeLevel: String(region.id), EnemyResistance: resistance(region),
    LevelEnemyHp: Math.round(FIRST_HP * needOfHealth(stage, breath)), LevelEnemyAtk: Math.round(FIRST_ATK * needOfAttack(stage, breath)), TowerRate: towerRate(stage),
    Items: drops(stage), PetReward: Math.round(BISCUITS * DrawReward), GoldReward, DrawReward, ArtiReward: 1 + Math.floor(stage / ATTIC_GROWTH),
    IapId: stage < 5 ? 0 : luggage.iap, ShowBoss: luggage.boss, ShowBossColor: luggage.bossColor,
    ...chests(stage, nice(GoldReward * BATTLE_GOLD), Math.round(DrawReward * BATTLE_PRINTS)),
  };
}

// Where each is fought: what lies and stands there has its pictures to itself, to be loaded before.
const places = new Map(authored('places').flatMap(({ place, stages }) => String(stages).split(' ').map(stage => [Number(stage), place])));

// Pets that a stage lends: those who pick plans, cards, and both.
const lentPets = { 9: 3, 14: 4, 24: 5 };

const mainStage = stage => ({
  ...along(stage, breathOf(stage)), Id: stage, Preload: places.get(stage), PetId: lentPets[stage] || 0, LevelDuration: faceOf(stage).length, ...land(faceOf(stage)),
  ChallengeReward1: '', ChallengeReward2: gift(stage, 1), ChallengeReward3: gift(stage, 2),
});

/** The main stage that an errand stands beside, or the stage itself. */
export function placeOf(stage) {
  return stage <= LAST_STAGE ? stage : placeOf(authored('StageTable').find(({ Id }) => Id === stage).Before);
}

function errand(row) {
  const stage = along(placeOf(row.Id), breathOf(row.Id)), easier = value => Math.round(ERRAND_STRENGTH * value);
  return {
    ...stage, LevelEnemyHp: easier(stage.LevelEnemyHp), LevelEnemyAtk: easier(stage.LevelEnemyAtk),
    IapId: 0, ...row, LevelDuration: faceOf(row.Id).length, ...land(faceOf(row.Id)),
  };
}

/** The road leads through all main stages, with each errand after the stage that it stands beside. */
function linked(stages) {
  const road = stages.filter(({ Id }) => Id <= LAST_STAGE);
  for (const stage of stages.filter(({ Id }) => Id > LAST_STAGE))
    road.splice(road.findIndex(({ Id }) => Id === stage.Before) + 1, 0, stage);
  road.forEach((stage, place) => Object.assign(stage,
    { Order: place + 1, Before: road[place - 1]?.Id ?? 0, Next: road[place + 1]?.Id ?? 0 }));
  return stages;
}

const resource = row => ({ ...along(1, breathOf(1)), TowerGroud: grounds.home, LevelDuration: 90, Exp: RUN_EXPERIENCE, Items: '', Reward3: '1|10', IapId: 0, Gold: 0, Print: 0, ...row, ...RUNS[row.Id] });

const beside = authored('StageTable').filter(({ Id }) => Id < 10000), apart = authored('StageTable').filter(({ Id }) => Id > 10000);
export const stages = [...linked([...from(1, LAST_STAGE).map(mainStage), ...beside.map(errand)]), ...apart.map(resource)];

export default { StageTable: () => stages };
