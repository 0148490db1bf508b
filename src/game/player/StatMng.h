#pragma once

enum StatType { Total, Day, Week, Month };

namespace StatMng {
int Get(int id, int type, int uid = 0);
void Record(int id, int value);
void Set(int id, int value);  // all four counts

// Tells those who count players at certain marks, from a minute to three days of play.
void CheckOnlineEvent(int totalSeconds);
}  // namespace StatMng
