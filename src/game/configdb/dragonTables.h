#pragma once
#include "game/configdb/columns.h"

// The dragon and its skills.

// What the dragon is worth at a level.
struct DragonUpgradeTable {
    // UpgradeCoin: gold for the step from the level before.
    COLUMNS((int, Id), (int, Atk), (int, Hp), (int, UpgradeCoin))
};

// One of his six skills: the first three he uses himself, the others are always on.
struct DragonSkillInfoTable {
    // LevelSet: the setting that holds the skill's level. MainPrefab, Prefab2: its effects in
    // SkillPrefabTable.
    COLUMNS((int, Id), (int, UnlockLevel), (int, LevelSet), (std::string, Icon), (int, MainPrefab),
            (int, Prefab2), (LocalText, Name), (LocalText, Des))
};

// What a skill does at a level. Damage is percent, whatever the skill does with it; MoveSpeed is how fast the
// hot word flies, and for The Whistle how much faster the towers are, in percent.
struct DragonSkillTable {
    static constexpr int keyColumns = 2;
    // Cd, Duration: seconds. UpgradeCost: "item|count" for the step from the level before.
    COLUMNS((int, Id), (int, Level), (int, BulletCount), (float, MoveSpeed), (float, Cd), (float, Interval),
            (float, Damage), (float, Scale), (float, Range), (int, Penetrate), (float, Duration),
            (std::string, UpgradeCost), (int, Power))
};
