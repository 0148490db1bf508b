#pragma once
#include "game/configdb/columns.h"

// Towers, what improves them in a battle, and the tech tree between battles.

struct TowerInfoTable {
    COLUMNS((int, Id), (std::string, Icon), (std::string, Prefab), (int, RebuildCD), (float, Height),
            (int, SkillPrefab), (int, HitPrefab), (int, MaxLevel), (int, Count), (int, DamageType),
            (float, Attack), (float, HP), (float, AtkSpeed), (float, Range), (float, BulletSpeed),
            (float, Crit), (int, UnlockLevel), (int, BaseLevel), (int, Order), (LocalText, Name),
            (LocalText, Des))
};

struct TowerUpgradeTable {
    COLUMNS((int, Id), (int, Atk), (int, Hp), (int, UpgradeCoin))
};

struct TowerSkillTable {
    COLUMNS((int, Id), (int, Times), (int, HpRate), (std::string, GemBonusId), (int, NeedId),
            (std::string, Needs), (int, AdditionId), (std::string, Attr), (LocalText, Name),
            (LocalText, Des))
};

struct TowerTable {
    COLUMNS((int, Id), (int, Type), (int, Level), (float, AttackRate), (float, HpRate), (int, Need),
            (int, NextTower))
};

struct TowerTechTable {
    COLUMNS((int, Id), (std::string, Icon), (std::string, CondTech), (std::string, CondTower),
            (LocalText, Name), (LocalText, UnlockTips), (LocalText, Des))
};

struct TowerTechUpgradeTable {
    static constexpr int keyColumns = 2;
    COLUMNS((int, Id), (int, Level), (float, Value1), (float, Value2), (int, UpgradeCostCoin), (int, Power))
};

struct TowerTechReturnTable {
    static constexpr int keyColumns = 2;
    COLUMNS((int, Id), (int, Level), (int, UpgradeCostCoin))
};
