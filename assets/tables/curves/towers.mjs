import { authored } from '../authored.mjs';
import { from, GROWTH_POWER, round, TECH_TOWER_LEVELS, TECH_VALUES, TOWER_INK, techPrice, techRefund, towerAttack, towerFactor, towerPrice, towerStart } from '../balance.mjs';

const topLevel = 140;
const towers = authored('TowerInfoTable'), cards = authored('TowerSkillTable'), techs = authored('TowerTechTable');
const isBuilding = ({ Id, AdditionId }) => Id === AdditionId;

// ---- Cards ----

const baseValues = { 59: 'Range', 112: 'AtkSpeed' };

/** "112|20%" becomes a fifth of the tower's own speed. */
function attributesOf({ AdditionId, Attr }) {
  const tower = towers.find(({ Id }) => Id === AdditionId);
  return Attr.replaceAll(/(\d+)\|(\d+)%/g, (all, id, percent) => `${id}|${round(tower[baseValues[id]] * percent / 100, 2)}`);
}

const numbersOf = ({ Attr }) => Attr.split(',').map(entry => entry.split('|'));
/** Whether it gives the same as the other one, and more of it. */
function isMoreThan(card, other) {
  const own = numbersOf(card), others = numbersOf(other);
  return own.length === others.length && own.every(([id, value], place) => id === others[place][0] && parseFloat(value) > parseFloat(others[place][1]));
}

// The first cards of a tower ask for the tower only, or for the lesser one of their kind: side by side nobody would take that.
// Those that a tech allows ask for the two before them as well, and some for another tower.
function needsOf(card) {
  if (isBuilding(card)) return '';
  const improvements = cards.filter(other => other.AdditionId === card.AdditionId && !isBuilding(other) && !other.tech);
  if (card.tech) return [...improvements.slice(-2).map(({ Id }) => Id), ...card.beside ? [card.beside] : []].join();
  return String(improvements.find(other => isMoreThan(card, other))?.Id ?? card.AdditionId);
}

// ---- Techs ----

const parentOf = ({ after }) => techs.find(({ Id }) => Id === after);
const depthOf = tech => parentOf(tech) ? depthOf(parentOf(tech)) + 1 : 0;

const levelsOf = ({ Id }) => (TECH_VALUES[Id] ?? [1]).map((Value1, place) =>
  ({ Id, Level: place + 1, Value1, UpgradeCostCoin: techPrice(Id - 1, place + 1), Power: GROWTH_POWER }));

function techRow({ Id, Icon, after, tower }) {
  const card = cards.find(({ tech }) => tech === Id), Name = card ? `TowerSkillTable.Name.${card.Id}` : `TowerTechTable.Name.${Id}`;
  const row = { Id, Icon, Name, UnlockTips: Name, Des: card ? 8 : Id };
  if (!after) return row;
  return { ...row, CondTech: `${after}|1`, CondTower: `${tower}|${TECH_TOWER_LEVELS * depthOf({ after })}` };
}

export default {
  TowerInfoTable: rows => rows.map(row => ({
    ...row, Icon: row.Prefab, Attack: towerAttack(row), HP: 200, RebuildCD: 20, Crit: 5, MaxLevel: topLevel, Height: 1.5, BaseLevel: towerStart(row.UnlockLevel),
    Worth: round(row.AtkSpeed * row.hits / row.weight, 3),
  })),
  TowerUpgradeTable: () => from(0, topLevel).map(level =>
    ({ Id: level, Atk: towerFactor(level), Hp: towerFactor(level), UpgradeCoin: towerPrice(level) })),
  TowerTable: () => towers.map(({ Id }) => ({ Id, Type: Id, Level: 1, AttackRate: 1, HpRate: 1, Need: TOWER_INK })),
  TowerSkillTable: rows => rows.map(row => ({
    ...row, Attr: attributesOf(row), Needs: needsOf(row), NeedId: row.tech ?? 0,
    ...isBuilding(row) && { Name: `TowerInfoTable.Name.${row.Id}`, Des: `TowerInfoTable.Des.${row.Id}` },
  })),
  TowerTechTable: rows => rows.map(techRow),
  TowerTechUpgradeTable: () => techs.flatMap(levelsOf),
  TowerTechReturnTable: () => techs.flatMap(levelsOf).map(({ Id, Level }) => ({ Id, Level, UpgradeCostCoin: techRefund(Id - 1, Level) })),
};
