#pragma once
#include "game/configdb/columns.h"

// Arena, ranks and the levels within a battle.

// Row 1 rules the arena. Normalnum: fights a day; Vipnum: with offer 48. The rewards "item|count" are for
// each fight.
struct BattlebaseTable {
    COLUMNS((int, Id), (int, Battletime), (int, Showtime), (int, Normalnum), (int, Vipnum),
            (std::string, Winreward), (std::string, Losereward), (int, Refreshtime))
};

// Goods "item|count" of the arena's shop, Buynum a day. Consume: the price in item 71.
struct BattleshopTable {
    COLUMNS((int, Id), (std::string, Item), (int, Buynum), (int, Consume))
};

// A wave that both sides of the arena send. Time and Duration in seconds; Hp and Attack are factors. End: the
// last wave.
struct BattleTable {
    COLUMNS((int, Id), (int, Time), (int, EnemyId), (int, EnemyCount), (int, Duration), (float, Hp),
            (float, Attack), (int, End))
};

// What the ranks from Start to End of a board get. Type: the board, 1 stages, 2 difficulties, 3 tower mode, 4
// likes, 5 arena, 6 power.
struct RankTable {
    COLUMNS((int, Id), (int, Type), (int, Start), (int, End), (std::string, Reward))
};

struct PlayerExpTable {
    COLUMNS((int, Id), (int, Exp), (int, Crystal))
};
