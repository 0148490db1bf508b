import { ARENA_COINS, arenaPrice, from, RANK_PRIZES } from '../balance.mjs';

const diamonds = 1, coins = 71, boards = from(1, 6);

const prizes = boards.flatMap(Type => RANK_PRIZES.map(([Start, End, prize]) => ({ Type, Start, End, Reward: `${diamonds}|${prize}` })));

export default {
  BattlebaseTable: () =>
    [{ Id: 1, Normalnum: 5, Vipnum: 8, Winreward: `${coins}|${ARENA_COINS.won}`, Losereward: `${coins}|${ARENA_COINS.lost}` }],
  BattleshopTable: rows => rows.map(({ Id, item, count, Buynum }) => ({ Id, Item: `${item}|${count}`, Buynum, Consume: arenaPrice(item, count) })),
  RankTable: () => prizes.map((prize, place) => ({ Id: place + 1, ...prize })),
};
