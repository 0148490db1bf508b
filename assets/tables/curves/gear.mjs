import { authored } from '../authored.mjs';
import {
  from, GEAR_FLAT_GIFT, GEAR_GIFTS, GEAR_PIECES, GEAR_WEIGHTS, gearAttack, gearGift, gearLevels, gearPatterns, gearPrice, HEALTH, nice, round,
} from '../balance.mjs';

const weapon = 1, attack = 1, health = 2, lent = 37;
const mainAttributes = [attack, health, health, attack, health, attack];  // of weapon, hat, coat, gloves, boots and ring

// What a quality shows: its grade, and how many steps it is above it. The higher ones are climbed in small steps.
const qualities = [[1, 0], [2, 0], [3, 0], [4, 0], [4, 1], [4, 2], [5, 0], [5, 1], [5, 2], [6, 0], [6, 1], [6, 2], [6, 3], [7, 0]];
const firstOf = grade => qualities.findIndex(([shown]) => shown === grade) + 1;

const kinds = new Map(authored('AttrTable').map(({ Id, kind }) => [Id, kind]));
const ofHealth = [2, 175, 177];  // attributes that count health

function sizeOf(attribute, grade) {
  const size = GEAR_GIFTS[attribute] ?? 1;
  if (kinds.get(attribute) === 'rate') return round(gearGift(grade) * size / 100, 5);
  if (kinds.get(attribute) === 'percent') return gearGift(grade) * size;
  return nice(GEAR_FLAT_GIFT * gearAttack(firstOf(grade)) * size * (ofHealth.includes(attribute) ? HEALTH : 1));
}

/** The columns of one line: what it adds, and the text with its number. */
function gift(text, grade) {
  const [attribute, given] = text.split('=').map(Number);
  const value = given ?? sizeOf(attribute, grade), shown = kinds.get(attribute) === 'rate' ? round(value * 100, 3) : value;
  return { [`Value${grade}`]: `${attribute}|${value}`, ...grade > 1 && { [`Attr${grade}`]: `Gift.${attribute}=${shown}` } };
}

function piece({ gifts, ...row }) {
  const isLent = row.Id === lent, slot = isLent ? weapon : Math.ceil(row.Id / 6), kind = isLent ? 6 : (row.Id - 1) % 6 + 1;
  return {
    ...row, Type: slot, MinQuality: kind > 3 ? 4 : 1, Grade: kind > 3 ? 1 + Number(kind === 6) : 0, Attr: mainAttributes[slot - 1],
    Weight: isLent ? 0 : GEAR_WEIGHTS[kind - 1], ...Object.assign({}, ...gifts.split(' ').map((text, place) => gift(text, place + 1))),
  };
}

function qualityRow([UpQuality, SubIndex], place) {
  const level = gearAttack(place + 1), others = UpQuality < 4 ? 2 : 1;  // of its slot and quality make it better
  const values = (suffix, times) => ({ [`Atk${suffix}`]: Math.round(level * times), [`Hp${suffix}`]: Math.round(level * times * HEALTH) });
  return {
    Id: place + 1, UpQuality, SubIndex, MaxLevel: gearLevels(place + 1), ...values('', GEAR_PIECES[0]), ...values('A', GEAR_PIECES[1]), ...values('S', GEAR_PIECES[2]),
    LevelBaseAtk: Math.round(level), LevelBaseHp: Math.round(level * HEALTH),
    CombineType: 2, NeedCount: others, CombineTypeS: 2, NeedCountS: 1,
  };
}

export default {
  EquipTable: rows => rows.map(piece),
  EquipQualityTable: () => qualities.map(qualityRow),
  EquipLevelUpTable: () => from(1, gearLevels(qualities.length)).map(level => ({ Id: level, Gold: gearPrice(level), Print: gearPatterns(level) })),
};
