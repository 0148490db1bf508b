#pragma once
#include "game/configdb/columns.h"

// Arena, ranks and the levels within a battle.

struct BattlebaseTable {
    COLUMNS((int, Id), (int, Battletime), (int, Showtime), (int, Normalnum), (int, Vipnum),
            (std::string, Winreward), (std::string, Losereward), (int, Refreshtime))
};

struct BattleshopTable {
    COLUMNS((int, Id), (std::string, Item), (int, Buynum), (int, Consume))
};

// A wave that both sides of the arena send. Time and Duration in seconds; Hp and Attack are factors. End: the
// last wave.
struct BattleTable {
    COLUMNS((int, Id), (int, Time), (int, EnemyId), (int, EnemyCount), (int, Duration), (float, Hp),
            (float, Attack), (int, End))
};

struct RankTable {
    COLUMNS((int, Id), (int, Type), (int, Start), (int, End), (std::string, Reward))
};

struct PlayerExpTable {
    COLUMNS((int, Id), (int, Exp), (int, Crystal))
};
