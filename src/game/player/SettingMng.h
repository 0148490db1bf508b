#pragma once
#include "game/core/names/settings.h"
#include "game/player/UserData.h"

// The numbered settings: nearly everything about a player that is neither an item nor a statistic. What they
// mean stands in names/settings.h. One that was never set is 0. `uid` names another player, whose save has
// been fetched; 0 is our own.
class SettingMng {
public:
    static int Get(int id, int uid = 0) {
        const SaveSettingTable* const row = UserData::saveOf(uid).saveSettingTable.find(id);
        return row ? row->Value : 0;
    }
    static void Set(int id, int value);
    static int Add(int id, int value);  // the new value; wraps at the ends

    // Flags 1 to 32 of one setting.
    static bool GetFlag(int id, int bitPosition);
    static void SetFlag(int id, int bitPosition, bool value);

    // ---- stages ----
    // One of the three rewards: 2 is taken.
    static int GetStageKey(int stage, int index) { return settings::stageReward(stage, index); }
    static int GetStageReward(int stage, int index) { return Get(GetStageKey(stage, index)); }
    static void SetStageReward(int stage, int index, int value) { Set(GetStageKey(stage, index), value); }
    // One of the difficulties: 1 is won, 2 has its reward taken.
    static int GetChallengeStageKey(int stage, int diff) { return settings::stageState(stage, diff); }
    static int GetStageState(int stage, int diff, int uid = 0) {
        return Get(GetChallengeStageKey(stage, diff), uid);
    }
    static void SetStageState(int stage, int diff, int value) {
        Set(GetChallengeStageKey(stage, diff), value);
    }
    static bool IsStageUnlock(int stage, int diff, int uid = 0);

    // ---- shop offers: how often each was bought ----
    static int GetIapCount(int iapId) { return Get(settings::offerCount(iapId)); }
    static void AddIapCount(int iapId) { Add(settings::offerCount(iapId), 1); }

    // Marks a cell of the hidden-treasure board, or with 10 its last chest.
    static void SetMizangFlag(int position, bool flag) { SetFlag(settings::treasureBoard, position, flag); }
};
