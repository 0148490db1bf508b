import { DRAGON_SKILLS, dragonLevel, dragonSkillPrice, from, GROWTH_POWER } from '../balance.mjs';

const skillLevels = 15, throatSweets = 45;

const levelsOf = ([skill, valuesAt]) => from(1, skillLevels).map(level => ({
  Id: Number(skill), Level: level, ...valuesAt(level), Power: GROWTH_POWER,
  UpgradeCost: level === 1 ? '' : `${throatSweets}|${dragonSkillPrice(level)}`,
}));

export default {
  DragonUpgradeTable: () => from(1, 99).map(level => ({ Id: level, ...dragonLevel(level) })),
  DragonSkillTable: () => Object.entries(DRAGON_SKILLS).flatMap(levelsOf),
};
