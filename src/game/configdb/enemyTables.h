#pragma once
#include "game/configdb/columns.h"

// Monsters, their skills and what they drop.

// One kind of monster. MoveSpeed counts in units a second, TDmoveSpeed in tower mode. HpEdit and AtkEdit are
// factors on what EnemyLevelTable and the stage give. Height: of the middle above the feet. Vision: how far
// it notices the hero. Grade: 1 common, 2 elite, 3 boss. Skill: rows of EnemySkillTable with | between them.
struct EnemyTable {
    COLUMNS((int, Id), (std::string, Image), (int, DieFadeOut), (float, Height), (float, Scale),
            (float, FootScale), (LocalText, Name), (int, Grade), (float, MoveSpeed), (float, TDmoveSpeed),
            (float, HpEdit), (float, AtkEdit), (float, Vision), (std::string, Skill))
};

// The numbers of what a monster can do; the deed itself belongs to the Id. Damage: a factor on its attack.
// Cd: seconds until its next skill. Range: how near a target must be. MainPrefab, Prefab2: rows of
// SkillPrefabTable.
struct EnemySkillTable {
    COLUMNS((int, Id), (int, ActTime), (int, BulletCount), (float, MoveSpeed), (float, Cd), (float, Duration),
            (float, Damage), (float, Scale), (float, Range), (int, Penetrate), (int, MainPrefab),
            (int, Prefab2))
};

// What a level makes of a monster: factors on the health and attack of the stage.
struct EnemyLevelTable {
    COLUMNS((int, Id), (float, Hp), (float, Attack))
};

// One of the things that a group, LootId, may drop: one row is drawn by weight. Item 0 or 30 is nothing.
struct DropTable {
    COLUMNS((int, Id), (int, LootId), (int, ItemId), (int, ItemNumber), (int, Weight))
};
