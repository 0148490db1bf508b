import { authored } from '../authored.mjs';
import {
  BATTLE_GOLD, BATTLE_PRINTS, ERRAND_STRENGTH, FIRST_ATK, FIRST_HP, GOLD_GROWTH, from, need, nice, round,
} from '../balance.mjs';

const lastStage = 310;

/** The fifteen regions, each with its first stage, too. */
export const regions = authored('regions').map((region, place, all) => ({ ...region, first: place ? all[place - 1].last + 1 : 1 }));
export const regionOf = stage => regions.find(region => stage <= region.last);
export const needOf = stage => need(stage, regionOf(stage));

function lengthOf(stage) {
  if (stage === regionOf(stage).last) return 270;
  return stage === 1 ? 150 : stage < 6 ? 180 : stage < 10 ? 210 : 240;
}

// What the enemies resist counts above zero, what they fear below. Elements begin at attribute 64.
const resistance = ({ resists, fears }) => resists ? `${63 + resists}|35,${63 + fears}|-30` : '';

function ruleOf(stage) {
  if (stage % 5 !== 3) return 0;
  return regionOf(stage).rule || 1 + Math.floor(stage / 5) % 6;
}

// A gift for good after each difficulty: attack or health of the hero, or attack of the towers. It is added as it stands.
function gift(stage, difficulty) {
  if (stage < 5) return '';
  const attribute = 1 + (stage + difficulty) % 3;
  return `1|${attribute}|${Math.ceil((attribute === 2 ? 9 : 0.45) * needOf(stage))}`;
}

const ticketEndings = [0, 3, 5, 8];  // last digits of the stages that also give a gold ticket

const battle = {
  Gold: BATTLE_GOLD, Print: BATTLE_PRINTS, Exp: 100, Items: '1|25|0.3,1|40|2,1|45|1',
  TowerGroud: '-2.4|1.6,2.4|1.6,-2.4|-1.8,2.4|-1.8,0|3.6', PetReward: 25,  // around the dragon, who stands at 0|0
};

/** What a stage takes from its place on the road. */
function along(stage) {
  const region = regionOf(stage);
  const GoldReward = round(0.1 * GOLD_GROWTH ** (stage - 1), 3), DrawReward = round(1 + stage / 40, 3);
  return {
    ...battle, Map: region.id, ChallengeLevel: String(region.id), EnemyResistance: resistance(region),
    LevelEnemyHp: Math.round(FIRST_HP * needOf(stage)), LevelEnemyAtk: Math.round(FIRST_ATK * needOf(stage)),
    GoldReward, DrawReward, ArtiReward: 1 + Math.floor(stage / 150),
    IapId: stage < 5 ? 0 : region.iap, ShowBoss: region.boss, ShowBossColor: region.bossColor,
    Reward1: `2|${nice(GoldReward * BATTLE_GOLD / 2)},28|${Math.round(DrawReward * BATTLE_PRINTS / 2)}`, Reward2: '25|1,40|3',
  };
}

// Pets that a stage lends: those who pick plans, cards, and both.
const lentPets = { 9: 3, 14: 4, 24: 5 };

const mainStage = stage => ({
  ...along(stage), Id: stage, PetId: lentPets[stage] || 0, LevelDuration: lengthOf(stage), MadRule: ruleOf(stage),
  ChallengeReward1: gift(stage, 0), ChallengeReward2: gift(stage, 1), ChallengeReward3: gift(stage, 2),
  Reward3: `1|10,58|3${ticketEndings.includes(stage % 10) ? ',26|1' : ''}`,
});

/** The main stage that an errand stands beside, or the stage itself. */
export function placeOf(stage) {
  return stage <= lastStage ? stage : placeOf(authored('StageTable').find(({ Id }) => Id === stage).Before);
}

function errand(row) {
  const stage = along(placeOf(row.Id)), easier = value => Math.round(ERRAND_STRENGTH * value);
  return {
    ...stage, LevelEnemyHp: easier(stage.LevelEnemyHp), LevelEnemyAtk: easier(stage.LevelEnemyAtk),
    LevelDuration: 150, Reward3: '1|30,26|1', IapId: 0, ...row,
  };
}

/** The road leads through all main stages, with each errand after the stage that it stands beside. */
function linked(stages) {
  const road = stages.filter(({ Id }) => Id <= lastStage);
  for (const stage of stages.filter(({ Id }) => Id > lastStage))
    road.splice(road.findIndex(({ Id }) => Id === stage.Before) + 1, 0, stage);
  road.forEach((stage, place) => Object.assign(stage,
    { Order: place + 1, Before: road[place - 1]?.Id ?? 0, Next: road[place + 1]?.Id ?? 0 }));
  return stages;
}

const resource = row => ({ ...along(1), LevelDuration: 90, Exp: 50, Items: '', Reward3: '1|10', IapId: 0, ...row });

const beside = authored('StageTable').filter(({ Id }) => Id < 10000), apart = authored('StageTable').filter(({ Id }) => Id > 10000);
export const stages = [...linked([...from(1, lastStage).map(mainStage), ...beside.map(errand)]), ...apart.map(resource)];

export default { StageTable: () => stages };
