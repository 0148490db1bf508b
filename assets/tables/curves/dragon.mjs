import { dragonLevel, dragonSkillPrice, from, GROWTH_POWER } from '../balance.mjs';

const skillLevels = 15, throatSweets = 45;

// What each skill does at a level; the columns mean something else for each.
const skills = {
  1: level => ({ Cd: 20, Damage: 5 + level, Range: 12 }),
  2: level => ({ Cd: 2.5, Damage: 100 + 15 * level, MoveSpeed: 12, Scale: 1, Penetrate: 1 }),
  3: level => ({ Damage: 5 + 1.5 * level }),
  4: level => ({ Damage: 5 + level }),
  5: level => ({ Damage: 20 + 3 * level, MoveSpeed: 20 + 2 * level, Duration: 6 }),
  6: level => ({ Damage: 5 + 1.5 * level }),
};

const levelsOf = ([skill, valuesAt]) => from(1, skillLevels).map(level => ({
  Id: Number(skill), Level: level, ...valuesAt(level), Power: GROWTH_POWER,
  UpgradeCost: level === 1 ? '' : `${throatSweets}|${dragonSkillPrice(level)}`,
}));

export default {
  DragonUpgradeTable: () => from(1, 99).map(level => ({ Id: level, ...dragonLevel(level) })),
  DragonSkillTable: () => Object.entries(skills).flatMap(levelsOf),
};
