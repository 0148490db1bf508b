import { authored } from '../authored.mjs';
import { PERCENT_POWER, RATE_POWER, SKILL_LADDER, STORM, from, round } from '../balance.mjs';

// A cell with one value for all levels, three for levels 1 to 5, 6 and 7, or seven.
function valueAt(cell, level) {
  const values = String(cell).split(',');
  const place = values.length === 3 ? Math.max(0, level - 5) : level - 1;
  return Number(values[values.length === 1 ? 0 : place]);
}

// Level 6 of both clouds is one and the same skill, for who has both: the last level of the other one is asked for.
const storm = 34, lastOfOtherCloud = 40;
const highestStorms = { 5: storm, 6: storm };
const lastLevels = { 5: 6, 6: 5 };
const textOf = (kind, level) => kind === 6 && level === 6 ? storm : 7 * kind - 6 + (level < 6 ? 0 : level - 1);

// A card is a leap: it raises a skill or a habit by two of its five stars. The levels between are for whoever begins with one.
const levelAfter = level => level < 5 ? level + 1 + level % 2 : level + 1;
const levelBefore = level => level < 6 ? level - 1 - level % 2 : level - 1;

function nextOf(kind, level) {
  if (level === 5 && highestStorms[kind]) return highestStorms[kind];
  return level < (lastLevels[kind] ?? 7) ? 7 * kind - 7 + levelAfter(level) : 0;
}

function skillAt({ kind, element, from: source, icon, every, Cd, hits, weight, good, main, hit, needs, ...rest }, level) {
  const at = cell => valueAt(cell, level), Id = 7 * kind - 7 + level, isUnused = level > (lastLevels[kind] ?? 7);
  const same = Object.fromEntries(['Interval', 'BulletCount', 'MoveSpeed', 'Scale', 'Range', 'Penetrate', 'Duration']
    .map(column => [column, at(rest[column])]));
  const worth = SKILL_LADDER[level - 1] * (Id === storm ? STORM : 1);
  const text = isUnused ? textOf(kind, 1) : textOf(kind, level), isCard = Number.isInteger(source);
  return {
    Id, Name: text, Des: text, DamageType: element, Icon: icon, Type: kind, Level: level, ...same,
    UnlockLevel: level === 1 && isCard ? source : 0, NoRand: Number(isUnused || (level === 1 && !isCard)),
    Cd: Cd === '' ? every : at(Cd), Damage: round(worth * at(weight) * every / (same.BulletCount * at(hits)), 2),
    NextSkillId: nextOf(kind, level), PreSkillId: level > 1 ? 7 * kind - 7 + levelBefore(level) : 0,
    NeedSkill: Id === storm ? lastOfOtherCloud : 0, NeedAttr: level > 5 && needs !== '' ? Number(needs.split(',')[level - 6]) : 0,
    MainPrefab: at(main), HitPrefab: at(hit), Worth: round(worth, 2), GoodFor: at(good),
  };
}

// The first card of a habit is felt, too: it is worth two steps, and each of the others one and a half.
const habitSteps = level => 1.25 + 0.75 * level;
const habitAt = ({ first, attribute, step, stage, icon }, level) => ({
  Id: first + level - 1, Level: level, Name: first, Des: first, Icon: icon, UnlockLevel: level === 1 ? stage : 0, AttrId: attribute,
  Value: round(step * habitSteps(level), 4), UpgradeSkill: level < 5 ? first - 1 + levelAfter(level) : 0, PreSkillId: level > 1 ? first - 1 + levelBefore(level) : 0,
});

const powers = { rate: RATE_POWER, percent: PERCENT_POWER };

export default {
  SkillTable: () => authored('skills').flatMap(kind => from(1, 7).map(level => skillAt(kind, level))),
  PassiveSkillTable: () => authored('habits').flatMap(habit => from(1, 5).map(level => habitAt(habit, level))),
  AttrTable: rows => rows.map(row => ({ ...row, IsRate: Number(row.kind === 'rate'), Power: powers[row.kind] ?? row.Power ?? 0 })),
};
