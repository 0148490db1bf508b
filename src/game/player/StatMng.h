#pragma once
#include "game/core/names/stats.h"

enum StatType { Total, Day, Week, Month };

// Counts what the player does, by the numbers of names/stats.h: today, this week, this month and ever.
class StatMng {
public:
    static int Get(int id, int type, int uid = 0);
    static void Record(int id, int value);
    static void Set(int id, int value);  // all four counts

    // Tells those who count players at certain marks, from a minute to three days of play.
    static void CheckOnlineEvent(int totalSeconds);

private:
    static void checkRevenue();
};
