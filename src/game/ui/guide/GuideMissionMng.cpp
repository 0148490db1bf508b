#include "game/ui/guide/GuideMissionMng.h"

#include <algorithm>

#include "game/configdb/ExcelDB.h"
#include "game/player/SettingMng.h"
#include "game/player/StatMng.h"

namespace {
constexpr int first = 1;
constexpr int gap = 10;          // so far the next one is looked for when a mission was taken out
constexpr int wearsWeapon = 11;  // this one is also done without the guide that it belongs to

bool holdsWeapon() {
    constexpr int weaponSlot = 1;
    const SaveRole1Table* const slot = ExcelDB::Instance().SaveRole1Table(weaponSlot);
    return slot && slot->Value > 0;
}
}  // namespace

const GuidedTasksTable* GuideMissionMng::GetNowIdx() {
    const int stored = std::max(SettingMng::Get(settings::missionIndex), first);
    for (int id = stored; id < stored + gap; ++id) {
        const GuidedTasksTable* const mission = ExcelDB::Instance().GuidedTasksTable(id);
        if (!mission) continue;
        if (id != SettingMng::Get(settings::missionIndex)) SettingMng::Set(settings::missionIndex, id);
        return mission->NextId > 0 ? mission : nullptr;
    }
    return nullptr;
}

bool GuideMissionMng::HasCompledMission() {
    const GuidedTasksTable* const mission = GetNowIdx();
    if (!mission) return false;
    if (mission->StatId > 0) return StatMng::Get(mission->StatId, Total) >= mission->Value;
    if (mission->SetId <= 0) return false;
    return SettingMng::Get(mission->SetId) >= mission->Value || (mission->Id == wearsWeapon && holdsWeapon());
}

const GuidedTasksTable* GuideMissionMng::UpdateMissionIdx() {
    if (const GuidedTasksTable* const mission = GetNowIdx())
        SettingMng::Set(settings::missionIndex, mission->NextId);
    return GetNowIdx();
}
