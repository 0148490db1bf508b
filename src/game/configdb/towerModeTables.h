/*
 * Rows for stages, waves and weighted monsters, each readable by field or, through GetParam, by
 * column name.
 */
#pragma once
#include "game/configdb/columns.h"

// The night shift: towers alone against waves that choose their own monsters.

struct TMStageTable {
    // The waves are separate columns, so a number becomes a name: GetParam("Wave7") gives the text
    // of Wave7, "Wave21" an empty one.
    COLUMNS((int, Id), (int, LevelEnemyHp), (int, LevelEnemyAtk), (std::string, EnemyResistance),
            (int, MianLevelLock), (int, Boss5), (int, Boss10), (int, Boss15), (int, Boss20), (float, EliteHp),
            (float, BossHp), (std::string, Reward1), (std::string, Reward2), (int, Wave1), (int, Wave2),
            (int, Wave3), (int, Wave4), (int, Wave5), (int, Wave6), (int, Wave7), (int, Wave8), (int, Wave9),
            (int, Wave10), (int, Wave11), (int, Wave12), (int, Wave13), (int, Wave14), (int, Wave15),
            (int, Wave16), (int, Wave17), (int, Wave18), (int, Wave19), (int, Wave20))
};

struct TMWaveTable {
    COLUMNS((int, Id), (int, EnemyLevel), (float, DPScheck), (int, Time))
};

struct TMEnemyTable {
    // GroupId and EnemyId form the key together, so they stay first in the list.
    static constexpr int keyColumns = 2;
    COLUMNS((int, GroupId), (int, EnemyId), (int, Weight))
};
