#pragma once
#include "game/core/names/stats.h"

enum StatType { Total, Day, Week, Month };

// Counts what the player does, by the numbers of names/stats.h: today, this week, this month and ever.
namespace StatMng {
int Get(int id, int type, int uid = 0);
void Record(int id, int value);
void Set(int id, int value);  // all four counts

// Tells those who count players at certain marks, from a minute to three days of play.
void CheckOnlineEvent(int totalSeconds);
}  // namespace StatMng
