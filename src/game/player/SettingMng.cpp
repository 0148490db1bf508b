/*
 * Reads and writes the numbered integers of a save. Reads end in Get, which looks in the save that
 * `uid` selects, while writes end in Set, which takes no user id, so another player's settings can
 * be read here but not changed. Flags, stage rewards, stage states and offer counts are such
 * numbers too, with an id computed in names/settings or a bit picked out by Util.
 */
#include "game/player/SettingMng.h"

#include "engine/base/Log.h"
#include "game/configdb/stageTables.h"
#include "game/core/Util.h"
#include "game/core/names/besideRoad.h"
#include "game/core/names/settings/garden.h"
#include "game/core/names/settings/keptForLater.h"
#include "game/core/names/settings/progress.h"
#include "game/core/names/settings/shop.h"
#include "game/core/names/settings/stages.h"
#include "game/player/UserData.h"

// From 30000 on one block follows another. Two that met would give rewards twice, or lose them.
static_assert(settings::booked(settings::bookedMarks) <= settings::keptReward(0) &&
              settings::keptReward(settings::keptRewardNumbers) <= settings::pastureFound(0));

int SettingMng::Get(int id, int uid) {
    const SaveSettingTable* const row = UserData::saveOf(uid).saveSettingTable.find(id);
    return row ? row->Value : 0;
}

void SettingMng::Set(int id, int value) {
    // A refused row is only logged and the caller isn't told: Add still returns the sum that was
    // not stored.
    if (!ExcelDB::Instance().SaveSettingTable().Insert({id, value})) {
        Log::errorOnce("There is no setting " + std::to_string(id));
    }
}

int SettingMng::Add(int id, int value) {
    // Added as unsigned because signed overflow would be undefined; 2147483647 plus 1 comes out as
    // -2147483648.
    const int sum = static_cast<int>(static_cast<unsigned>(Get(id)) + static_cast<unsigned>(value));
    Set(id, sum);
    return sum;
}

bool SettingMng::GetFlag(int id, int bitPosition) { return Util::GetBit(Get(id), bitPosition); }

void SettingMng::SetFlag(int id, int bitPosition, bool value) {
    Set(id, Util::SetBit(Get(id), bitPosition, value));
}

int SettingMng::GetStageKey(int stage, int index) { return settings::stageReward(stage, index); }
int SettingMng::GetStageReward(int stage, int index) { return Get(GetStageKey(stage, index)); }
void SettingMng::SetStageReward(int stage, int index, int value) { Set(GetStageKey(stage, index), value); }

int SettingMng::GetChallengeStageKey(int stage, int diff) { return settings::stageState(stage, diff); }
int SettingMng::GetStageState(int stage, int diff, int uid) {
    return Get(GetChallengeStageKey(stage, diff), uid);
}
void SettingMng::SetStageState(int stage, int diff, int value) {
    Set(GetChallengeStageKey(stage, diff), value);
}

bool SettingMng::IsStageUnlock(int stage, int diff, int uid) {
    // Difficulty 2 opens once the state of difficulty 1 is at least 1; the highest stage isn't
    // looked at.
    if (diff >= 1) return GetStageState(stage, diff - 1, uid) >= 1;
    const StageTable* const errand =
        errands::isBesideRoad(stage) ? ExcelDB::Instance().StageTable(stage) : nullptr;
    // Only a forerunner that is itself beside the road is asked. The first of such a chain goes by
    // the highest stage like an ordinary one.
    if (errand && errands::isBesideRoad(errand->Before)) return GetStageState(errand->Before, 0, uid) >= 1;
    return Get(settings::highestStage, uid) >= stage;
}

int SettingMng::GetIapCount(int iapId) { return Get(settings::offerCount(iapId)); }
void SettingMng::AddIapCount(int iapId) { Add(settings::offerCount(iapId), 1); }

void SettingMng::SetMizangFlag(int position, bool flag) { SetFlag(settings::treasureBoard, position, flag); }
