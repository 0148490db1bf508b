import { from, GROWTH_POWER, petGift, petPrice, round, SKIN_GIFTS, skinPrice, TALENT_GIFT, talentPrice } from '../balance.mjs';
import { authored } from '../authored.mjs';

const item = { tags: 62, biscuits: 68, threads: 72 };  // tags of pet 1 are item 63, threads of skin 1 item 73
const stars = from(1, 5);

const starsOf = ({ Id, Quality, attribute, passive }) => stars.map(star => ({
  Id, Level: star, Consume: `1|${item.tags + Id}|${petPrice(star)}`, Battle: GROWTH_POWER * Quality * star, Skill: passive + star - 1,
  Attr: String(attribute).split(',').map(id => `${id}|${petGift(star, Quality)}`).join(),
}));

// Fresh Air makes Wren stronger: attack and health in turn.
const freshAir = from(1, 120).map(level => [level % 2 ? 17 : 18, TALENT_GIFT]);

// Garden Club makes the pets dig faster, find more biscuits and jewel tickets, for longer, bring fuller boxes, sooner, and
// like being stroked. Half way up they learn where the good ground is.
const lesson = [[166, 2], [171, 5], [168, 1], [169, 5], [167, 5], [172, 1], [173, 2]];
const gardenClub = from(0, 69).map(place => lesson[place % lesson.length]);
gardenClub.splice(35, 0, [170, 1]);

function talents(type, firstId, gifts) {
  const sums = new Map();
  return gifts.map(([attribute, value], place) => {
    sums.set(attribute, round((sums.get(attribute) ?? 0) + value, 1));
    return {
      Id: firstId + place, Type: type, Lvl: place + 1, Attr: `${attribute}|${value}`,
      Allattr: [...sums].map(sum => sum.join('|')).join(), Consume: `${item.biscuits}|${talentPrice(place + 1)}`,
    };
  });
}

const skinStars = ({ Id, Attr, Skill = 0, ReplaceSkill = 0 }) => stars.map(star => ({
  Id, Level: star, Name: `${Id}|1`, Des: `${Id}|1`, Consume: `1|${item.threads + Id}|${skinPrice(star)}`, Skill, ReplaceSkill,
  Damage: Skill ? round(0.1 * star, 1) : 0, Attr: `${Attr}|${SKIN_GIFTS[star - 1]}`, Battle: GROWTH_POWER * star,
}));

export default {
  PetattrTable: () => authored('PetTable').flatMap(starsOf),
  PastureUpgradeTable: () => [...talents(1, 1, gardenClub), ...talents(2, 1001, freshAir)],
  SkinUpgradeTable: rows => rows.flatMap(skinStars),
};
