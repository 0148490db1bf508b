#pragma once
#include "game/configdb/columns.h"

// Pets and their pasture. Attributes are written "attribute|value", rates in percent.

struct PetTable {
    // Prefab: its figure below Assets/Juese.
    COLUMNS((int, Id), (std::string, Prefab), (std::string, Icon), (float, Scale), (int, Quality), (int, ATK),
            (int, HP), (std::string, Attr), (LocalText, Name), (LocalText, Des))
};

// What a pet gives the hero at a star (Level).
struct PetattrTable {
    static constexpr int keyColumns = 2;
    // Consume: "1|item|count" for this star. Battle: power. Skill: the passive skill that the hero has beside
    // it.
    COLUMNS((int, Id), (int, Level), (std::string, Consume), (std::string, Attr), (int, Battle), (int, Skill))
};

// How a pet digs in the pasture, and how it takes to being stroked.
struct PastureCollectTable {
    // Collect: percent of what the pets dig up. Feeling: won by a stroke. Reducefeeling: lost a day after
    // three days without one. Efficiency: percent by which it digs faster while it is fully content.
    COLUMNS((int, Id), (int, PetId), (int, Collect), (int, Maxfeeling), (int, Feeling), (int, Efficiency),
            (int, Reducefeeling), (int, Boxtime), (LocalText, Name))
};

// Something that a pet may dig up.
struct PastureRandomTable {
    // Type: 1 to 3 places to dig, 4 the box of a content pet. Item: "item|count". Weight: against its own
    // type.
    COLUMNS((int, Id), (int, Type), (std::string, Item), (int, Weight))
};

// A step of a talent tree, Type 1 for all pets and 2 for the hero.
struct PastureUpgradeTable {
    // Attr: what this step adds. Allattr: what all steps up to it give. Consume: "item|count".
    COLUMNS((int, Id), (int, Type), (int, Lvl), (std::string, Attr), (std::string, Allattr),
            (std::string, Consume))
};
