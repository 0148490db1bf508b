import { ARENA_COINS, arenaPrice, from, parcel, RANK_PRIZES } from '../balance.mjs';

const coins = 71;
// Each board pays in its own: the road in diamonds, worse days in throat sweets, the Night Shift in bricks, likes in thread for
// the Star Post, the Debate Club in thread for the Snow Post, power in patterns.
const boards = ['1', '45', '40', '73', '76', '28'];

const prizes = boards.flatMap((thing, place) => RANK_PRIZES.map(([Start, End, prize]) =>
  ({ Type: place + 1, Start, End, Reward: parcel(prize, thing)[0].join('|') })));

export default {
  BattlebaseTable: () =>
    [{ Id: 1, Normalnum: 5, Vipnum: 8, Winreward: `${coins}|${ARENA_COINS.won}`, Losereward: `${coins}|${ARENA_COINS.lost}` }],
  BattleshopTable: rows => rows.map(({ Id, item, count, Buynum }) => ({ Id, Item: `${item}|${count}`, Buynum, Consume: arenaPrice(item, count) })),
  RankTable: () => prizes.map((prize, place) => ({ Id: place + 1, ...prize })),
};
