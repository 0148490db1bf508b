import { BOARD, boardWeights, CARD, choice, diamonds, from, MOST_DIAMONDS, offerWorth, parcel, WHEEL_BOXES, wheelWorth } from '../balance.mjs';
import { authored } from '../authored.mjs';

// Some screens read plain things, "item|count", the others "1|item|count" beside gear, "2|gear|quality".
const plain = ([thing, count]) => `${thing}|${count}`;
const full = ([thing, count]) => thing.includes('|') ? thing : `1|${thing}|${count}`;
const writeFull = things => things.map(full).join();
const isPlain = ({ Id, Type }) => [1, 3, 4, 5].includes(Type) || (Id >= 56 && Id <= 61);

// ---- Offers ----
const offers = new Map(authored('IapTable').map(offer => [offer.Id, offer]));
const dollars = offer => offer.price / 100;

// "56+57+58" holds what these offers hold together.
function together(ids) {
  const sums = new Map();
  for (const [thing, count] of ids.split('+').flatMap(id => contents(offers.get(Number(id)))))
    sums.set(thing, (sums.get(thing) ?? 0) + count);
  return [...sums];
}

function contents(offer) {
  const holds = String(offer.holds ?? '');
  if (!holds) return [];
  if (holds.includes('+')) return together(holds);
  if (offer.Type === 1) return [['1', diamonds(offer.price)]];
  return parcel(offer.Type === 4 ? CARD.once * dollars(offer) : offerWorth(offer), holds);
}

function daily(offer) {
  const things = String(offer.daily ?? '');
  if (!things) return [];
  if (things.includes('+')) return together(things);
  const worth = offer.Type === 4 ? dollars(offer) * (offer.PetId ? CARD.ever : CARD.month) : offerWorth(offer) / 7;
  return parcel(worth, things);
}

const diamondsIn = things => things.reduce((sum, [thing, count]) => sum + (thing === '1' ? count : 0), 0);
const DAYS = { 4: 30, 13: 7 };  // for which an offer of this type pays

function checkDiamonds(offer) {
  const held = diamondsIn(contents(offer)) + (offer.PetId ? 0 : diamondsIn(daily(offer)) * (DAYS[offer.Type] ?? 1));
  if (held > MOST_DIAMONDS * diamonds(offer.price)) throw new Error(`IapTable ${offer.Id}: ${held} diamonds, where the store has ${diamonds(offer.price)}`);
}

function offerRow(offer) {
  checkDiamonds(offer);
  const write = things => isPlain(offer) ? things.map(plain).join() : writeFull(things);
  return { ...offer, PriceId: offer.PriceId || offer.Id, Item: offer.Item || write(contents(offer)), DailyItem: write(daily(offer)) };
}

// One for each price that an offer asks for by name. Offers that share one share its text.
function prices() {
  const rows = new Map([...offers.values()].map(({ Id, PriceId, price }) => [PriceId || Id, price]));
  return [...rows].sort(([one], [other]) => one - other).map(([Id, price]) => ({ Id, Price: price, Cents: price }));
}

// ---- Presents and draws ----
const fill = (worth, holds) => writeFull(parcel(worth, String(holds)));
const present = row => ({ ...row, Item: row.Item || (row.choice ? writeFull(choice(row.worth, row.choice)) : fill(row.worth, row.holds)) });
const slice = row => ({ ...row, Item: fill(row.Type === 1 ? wheelWorth(row.Id) : WHEEL_BOXES[row.Id - 13], row.holds) });
const found = row => ({ ...row, Items: row.Items || fill(BOARD[row.Level], row.holds) });

export default {
  IapTable: rows => rows.map(offerRow),
  IapPriceTable: prices,
  SingleRewardTable: rows => rows.map(present),
  GuanyingWeightTable: rows => rows.map(slice),
  MizangPoolTable: rows => rows.map(found),
  MizangWeightTable: () => from(1, 10).map(draw => ({ Id: draw, ...boardWeights(draw) })),
};
