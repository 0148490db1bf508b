#pragma once
#include "game/configdb/columns.h"

// Monsters, their skills and what they drop.

struct EnemyTable {
    COLUMNS((int, Id), (std::string, Image), (int, DieFadeOut), (float, Height), (float, Scale),
            (float, FootScale), (LocalText, Name), (int, Grade), (float, MoveSpeed), (float, TDmoveSpeed),
            (float, HpEdit), (float, AtkEdit), (float, Vision), (std::string, Skill))
};

struct EnemySkillTable {
    COLUMNS((int, Id), (int, ActTime), (int, BulletCount), (float, MoveSpeed), (float, Cd),
            (float, Duration), (float, Damage), (float, Scale), (float, Range), (int, Penetrate),
            (int, MainPrefab), (int, Prefab2))
};

struct EnemyLevelTable {
    COLUMNS((int, Id), (float, Hp), (float, Attack))
};

struct DropTable {
    COLUMNS((int, Id), (int, LootId), (int, ItemId), (int, ItemNumber), (int, Weight))
};
