/*
 * Rows of plain values that start at zero or as empty text. The column list in each record makes
 * its fields, the order in which visitColumns passes them on, and the names that GetParam finds,
 * so a column is added or renamed there alone. StageXTable is missing from CONFIG_TABLES because
 * the wave tables share it.
 */
#pragma once
#include "game/configdb/columns.h"

// Stages and what they pay.

struct StageTable {
    // A name given to GetParam must match beyond its first letter: "gold" finds Gold and gives 50
    // as "50", while "GOLD" gives an empty text, as an unknown column does.
    COLUMNS((int, Id), (int, Order), (int, Before), (int, Next), (int, LevelDuration), (int, MadRule),
            (int, PetId), (int, InitTowerId), (std::string, EnemyResistance), (std::string, TableName),
            (int, Map), (std::string, ChallengeLevel), (int, IapId), (int, ShowBoss), (int, ShowBossColor),
            (std::string, ChallengeReward1), (std::string, ChallengeReward2), (std::string, ChallengeReward3),
            (std::string, Reward1), (std::string, Reward2), (std::string, Reward3), (int, Gold), (int, Print),
            (int, Exp), (std::string, Items), (std::string, Preload), (std::string, Spawn),
            (std::string, Paths), (std::string, TowerGroud), (int, ArtiReward), (int, PetReward),
            (float, DrawReward), (float, GoldReward), (int, LevelEnemyHp), (int, LevelEnemyAtk),
            (float, TowerRate), (std::string, Rain), (LocalText, Name))
};

// One row of a stage's own wave table: who comes, when, and with what in the pockets.
struct StageXTable {
    COLUMNS((int, Id), (int, Time), (int, EnemyId), (int, EnemyLevel), (int, EnemyCount), (int, Duration),
            (int, Interval), (std::string, Loot), (int, End), (int, Hugeflag))
};

struct GuideWaveTable {
    COLUMNS((int, Id), (int, Wave), (int, EnemyId), (int, EnemyLevel), (int, EnemyCount), (int, Duration))
};

struct LevelRewardTable {
    COLUMNS((int, Id), (int, Level), (std::string, FreeReward), (std::string, Reward1),
            (std::string, Reward2))
};

struct FunAstage1Table {
    // Has no EnemyLevel or Interval, unlike StageXTable.
    COLUMNS((int, Id), (int, Time), (int, EnemyId), (int, EnemyCount), (int, Duration), (int, WeaponId),
            (int, WeaponNumber), (std::string, Loot), (int, End))
};

struct FunAweaponTable {
    COLUMNS((int, Id), (std::string, Image), (float, Scale))
};
