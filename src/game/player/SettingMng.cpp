#include "game/player/SettingMng.h"

#include "engine/base/Log.h"
#include "game/core/Util.h"
#include "game/core/names/errands.h"
#include "game/core/names/settings/progress.h"

void SettingMng::Set(int id, int value) {
    if (!ExcelDB::Instance().SaveSettingTable().Insert({id, value})) {
        Log::errorOnce("There is no setting " + std::to_string(id));
    }
}

int SettingMng::Add(int id, int value) {
    const int sum = static_cast<int>(static_cast<unsigned>(Get(id)) + static_cast<unsigned>(value));
    Set(id, sum);
    return sum;
}

bool SettingMng::GetFlag(int id, int bitPosition) { return Util::GetBit(Get(id), bitPosition); }

void SettingMng::SetFlag(int id, int bitPosition, bool value) {
    Set(id, Util::SetBit(Get(id), bitPosition, value));
}

bool SettingMng::IsStageUnlock(int stage, int diff, int uid) {
    if (diff >= 1) return GetStageState(stage, diff - 1, uid) >= 1;
    const StageTable* const errand =
        errands::isBesideRoad(stage) ? ExcelDB::Instance().StageTable(stage) : nullptr;
    if (errand && errands::isBesideRoad(errand->Before)) return GetStageState(errand->Before, 0, uid) >= 1;
    return Get(settings::highestStage, uid) >= stage;
}
