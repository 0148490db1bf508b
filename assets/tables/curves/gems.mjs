import { authored } from '../authored.mjs';
import { from, GEM_WEIGHTS, gemAttack, gemGift, HEALTH, KETTLE } from '../balance.mjs';

const qualities = from(0, 6), attack = 1, health = 2;
const mainAttributes = [attack, health, health, attack, health, attack];
const points = {
  attack: gemAttack, health: quality => gemAttack(quality) * HEALTH, kettle: quality => gemAttack(quality) * HEALTH * KETTLE,
};

/** What the card that a jewel makes better gives without it: the entry that its GemBonusId "attribute|place" points at. */
function cardValue(attribute) {
  const { Attr, GemBonusId } = authored('TowerSkillTable').find(card => String(card.GemBonusId).startsWith(`${attribute}|`));
  return Number(Attr.split(',')[GemBonusId.split('|')[1]].split('|')[1]);
}

function levelAt({ Attr, Target, size, levels, loss }, quality) {
  if (levels) return levels.split(',')[quality];
  if (points[size]) return String(points[size](quality));
  const percent = gemGift(quality, Target);
  // The game takes 100 off these.
  if (size === 'card') return String(100 + Math.round(cardValue(Attr) * (1 + 4 * percent / 100)));
  const gift = Number((percent * size).toPrecision(2));
  return loss ? `${loss * (quality - qualities.at(-1))}|${gift}` : String(gift);
}

const levelsOf = value => Object.fromEntries(qualities.map(quality => [`Lv${quality}`, value(quality)]));

export default {
  GemTable: rows => rows.map(row => {
    const levels = levelsOf(quality => levelAt(row, quality));
    return { ...row, ValueWeight: 1, Weight: GEM_WEIGHTS[row.StartGrade], ValueType: levels.Lv0.split('|').length, ...levels };
  }),
  GemBaseAttrTable: () => mainAttributes.map((Attr, place) =>
    ({ Id: place + 1, Attr, ...levelsOf(Attr === attack ? points.attack : points.health) })),
};
