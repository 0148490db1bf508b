#pragma once
#include "game/configdb/columns.h"

// Towers, what improves them in a battle, and the tech tree between battles.

// One of the ten kinds of towers.
struct TowerInfoTable {
    // Icon, Prefab: the name without its look, "quill" for "quill_1" to "quill_6". RebuildCD: seconds to
    // repair it. Attack, HP: times the factors of its level. AtkSpeed: shots a second. Crit: percent.
    // UnlockLevel: the place on the road that opens it. BaseLevel: no tower is lower in a battle. Worth: what
    // it deals a second against a usual crowd, in attacks of its own. GoodFor: as a skill, see SkillTable, or
    // 4 for what is far away.
    COLUMNS((int, Id), (std::string, Icon), (std::string, Prefab), (int, RebuildCD), (float, Height),
            (int, SkillPrefab), (int, HitPrefab), (int, MaxLevel), (int, Count), (int, DamageType),
            (float, Attack), (float, HP), (float, AtkSpeed), (float, Range), (float, BulletSpeed),
            (float, Crit), (int, UnlockLevel), (int, BaseLevel), (int, Order), (LocalText, Name),
            (LocalText, Des), (float, Worth), (int, GoodFor))
};

// What a level makes of a tower, from level 0 on.
struct TowerUpgradeTable {
    // UpgradeCoin: gold for the step to the next level.
    COLUMNS((int, Id), (int, Atk), (int, Hp), (int, UpgradeCoin))
};

// A card that builds a tower, if it has the tower's own number, or improves one for the rest of the battle.
struct TowerSkillTable {
    // Times: how often it can be taken. HpRate: a card that rules this one out. GemBonusId:
    // "attribute|place"; a jewel that gives the attribute replaces the value at that place of Attr. NeedId: a
    // tech. Needs: cards taken before. AdditionId: the tower. Attr: "attribute|value,...", rates in percent.
    // More: percent that the tower deals more; 0 for what helps otherwise.
    COLUMNS((int, Id), (int, Times), (int, HpRate), (std::string, GemBonusId), (int, NeedId),
            (std::string, Needs), (int, AdditionId), (std::string, Attr), (LocalText, Name), (LocalText, Des),
            (int, More))
};

// A tower as it is built in a battle, and what it may become there.
struct TowerTable {
    // Need: its price in ink.
    COLUMNS((int, Id), (int, Type), (int, Level), (float, AttackRate), (float, HpRate), (int, Need),
            (int, NextTower))
};

struct TowerTechTable {
    // What it takes before: CondTech "tech|level,...", CondTower "tower|level,...".
    COLUMNS((int, Id), (std::string, Icon), (std::string, CondTech), (std::string, CondTower),
            (LocalText, Name), (LocalText, UnlockTips), (LocalText, Des))
};

// What a tech is worth at a level.
struct TowerTechUpgradeTable {
    static constexpr int keyColumns = 2;
    // UpgradeCostCoin: bricks for the step from the level before.
    COLUMNS((int, Id), (int, Level), (float, Value1), (float, Value2), (int, UpgradeCostCoin), (int, Power))
};

// What a player gets back for a level when all techs are returned.
struct TowerTechReturnTable {
    static constexpr int keyColumns = 2;
    COLUMNS((int, Id), (int, Level), (int, UpgradeCostCoin))
};
