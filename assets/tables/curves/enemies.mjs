import { authored } from '../authored.mjs';
import { ARENA, BOSS_SIZE, DOOR_HP, ENEMY_SKILLS, GROUND_SHARE, OWN_ATTACK, OWN_HP, ROLES, SHIFT_SPEED, from, round } from '../balance.mjs';

const grades = { elite: 2, boss: 3 };
const gradeOf = ({ role }) => grades[role] ?? 1;
const heights = [0.96, 1.2, 1.84];  // of their pictures, in units
const standing = [15, 140, 78], doorSkill = 52;

const monsters = authored('EnemyTable');

function monster(row) {
  const role = ROLES[row.role], { build } = row, Grade = gradeOf(row);
  if (!role) throw new Error(`EnemyTable ${row.Id}: there is no role ${row.role}`);
  const Scale = round(row.Scale * (Grade === 3 ? BOSS_SIZE : 1), 2);
  const MoveSpeed = standing.includes(row.Id) ? 0 : round(role.MoveSpeed / build, 2);
  return {
    ...row, Grade, Scale, MoveSpeed, TDmoveSpeed: round(SHIFT_SPEED * MoveSpeed, 2), HpEdit: OWN_HP[row.Id] ?? round(role.HpEdit * build, 2),
    AtkEdit: OWN_ATTACK[row.Id] ?? role.AtkEdit, Vision: role.Vision, Height: round(heights[Grade - 1] * Scale / 2, 2), FootScale: 1,
  };
}

const skillsOf = ({ Skill = '', besides = '' }) => `${Skill}|${besides}`.split('|').map(Number);

function skill(row) {
  const rank = Math.min(...monsters.filter(one => skillsOf(one).includes(row.Id)).map(gradeOf));
  const { damage, ...usual } = ENEMY_SKILLS[rank - 1];
  const share = row.kind === 'ground' ? GROUND_SHARE[rank - 1] : 1 / Math.sqrt(row.BulletCount);
  const given = Object.fromEntries(Object.entries(row).filter(([, cell]) => cell !== ''));
  return { Duration: 3, Penetrate: 1, ...usual, ...given, Damage: row.Id === doorSkill ? DOOR_HP : round(damage * share, 2) };
}

// What both sides send to the other's dragon, over and over: runners, who are there soon, and a crowd that follows them.
const callers = [2, 4, 11, 6, 13, 8, 17, 9, 18, 5, 21, 16];

const arenaWave = wave => ({
  Id: wave, Time: ARENA.every * (wave - 1), EnemyId: callers[(wave - 1) % callers.length], EnemyCount: ARENA.crowd,
  Duration: wave < ARENA.waves ? ARENA.over : 0, Hp: round(ARENA.hp * ARENA.hpGrowth ** (wave - 1), 2),
  Attack: round(ARENA.attack * ARENA.attackGrowth ** (wave - 1), 2), End: Number(wave === ARENA.waves),
});

export default {
  EnemyTable: rows => rows.map(monster),
  EnemySkillTable: rows => rows.map(skill),
  BattleTable: () => from(1, ARENA.waves).map(arenaWave),
};
