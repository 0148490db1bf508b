#pragma once
#include "game/configdb/columns.h"

// Pets and their pasture.

struct PetTable {
    COLUMNS((int, Id), (std::string, Prefab), (std::string, Icon), (float, Scale), (int, Quality),
            (int, ATK), (int, HP), (std::string, Attr), (LocalText, Name), (LocalText, Des))
};

struct PetattrTable {
    static constexpr int keyColumns = 2;
    COLUMNS((int, Id), (int, Level), (std::string, Consume), (std::string, Attr), (int, Battle),
            (int, Skill))
};

struct PastureCollectTable {
    COLUMNS((int, Id), (int, PetId), (int, Collect), (int, Maxfeeling), (int, Feeling), (int, Efficiency),
            (int, Reducefeeling), (int, Boxtime), (ChineseText, Name))
};

struct PastureRandomTable {
    COLUMNS((int, Id), (int, Type), (std::string, Item), (int, Weight))
};

struct PastureUpgradeTable {
    COLUMNS((int, Id), (int, Type), (int, Lvl), (std::string, Attr), (std::string, Allattr),
            (std::string, Consume))
};
