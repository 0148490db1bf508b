#pragma once

// The numbered settings: nearly everything about a player that is neither an item nor a statistic, one whole
// number each. What they mean stands in names/settings/: an id never changes its meaning, since saves hold
// it. Times are whole seconds of the server's clock; "today" and "this week" begin at 0 again by themselves.
// One that was never set is 0. `uid` names another player, whose save has been fetched; 0 is our own.
namespace SettingMng {
int Get(int id, int uid = 0);
void Set(int id, int value);
int Add(int id, int value);  // the new value; wraps at the ends

// Flags 1 to 32 of one setting.
bool GetFlag(int id, int bitPosition);
void SetFlag(int id, int bitPosition, bool value);

// ---- stages ----
// One of the three rewards: 2 is taken.
int GetStageKey(int stage, int index);
int GetStageReward(int stage, int index);
void SetStageReward(int stage, int index, int value);
// One of the difficulties: 1 is won, 2 has its reward taken.
int GetChallengeStageKey(int stage, int diff);
int GetStageState(int stage, int diff, int uid = 0);
void SetStageState(int stage, int diff, int value);
bool IsStageUnlock(int stage, int diff, int uid = 0);

// ---- shop offers: how often each was bought ----
int GetIapCount(int iapId);
void AddIapCount(int iapId);

// Marks a cell of the hidden-treasure board, or with 10 its last chest.
void SetMizangFlag(int position, bool flag);
}  // namespace SettingMng
