#pragma once
#include "game/configdb/columns.h"

// The dragon and its skills.

struct DragonUpgradeTable {
    COLUMNS((int, Id), (int, Atk), (int, Hp), (int, UpgradeCoin))
};

struct DragonSkillInfoTable {
    COLUMNS((int, Id), (int, UnlockLevel), (int, LevelSet), (std::string, Icon), (int, MainPrefab),
            (int, Prefab2), (LocalText, Name), (LocalText, Des))
};

struct DragonSkillTable {
    static constexpr int keyColumns = 2;
    COLUMNS((int, Id), (int, Level), (int, BulletCount), (float, MoveSpeed), (float, Cd), (float, Interval),
            (float, Damage), (float, Scale), (float, Range), (int, Penetrate), (float, Duration),
            (std::string, UpgradeCost), (int, Power))
};
