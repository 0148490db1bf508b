#include "game/ui/guide/GuideMissionMng.h"

#include <algorithm>
#include <array>

#include "game/configdb/ExcelDB.h"
#include "game/core/RedDot.h"
#include "game/core/names/settings/progress.h"
#include "game/core/names/sources.h"
#include "game/core/panels/PanelMng.h"
#include "game/growth/EquipManager.h"
#include "game/player/ItemMng.h"
#include "game/player/SettingMng.h"
#include "game/player/StatMng.h"

namespace {
constexpr int first = 1;
constexpr int gap = 10;          // so far the next one is looked for when a mission was taken out
constexpr int wearsWeapon = 11;  // this one is also done without the guide that it belongs to

// Luck decides when things alike come together, and nobody should wait for it.
bool canBeDone(const GuidedTasksTable& mission) {
    if (mission.StatId == stats::equipMerged) return RedDot::isOn(redDots::equipMerge, 0);
    return mission.StatId != stats::gemsMerged || RedDot::isOn(redDots::gemMerge, 0);
}

bool isDone(const GuidedTasksTable& mission) {
    if (mission.StatId > 0) return StatMng::Get(mission.StatId, Total) >= mission.Value;
    if (mission.SetId <= 0) return false;
    return SettingMng::Get(mission.SetId) >= mission.Value ||
           (mission.Id == wearsWeapon && EquipManager::wornIn(EquipManager::weaponSlot));
}

const GuidedTasksTable* find(int mission) { return ExcelDB::Instance().GuidedTasksTable(mission); }

// Or the one that follows it, when it was taken out.
const GuidedTasksTable* storedMission() {
    const int stored = std::max(SettingMng::Get(settings::missionIndex), first);
    for (int id = stored; id < stored + gap; ++id) {
        if (const GuidedTasksTable* const mission = find(id)) return mission;
    }
    return nullptr;
}
}  // namespace

const GuidedTasksTable* GuideMissionMng::GetNowIdx() {
    const GuidedTasksTable* mission = storedMission();
    while (mission && !isDone(*mission) && !canBeDone(*mission)) mission = find(mission->NextId);
    if (!mission) return nullptr;
    if (mission->Id != SettingMng::Get(settings::missionIndex))
        SettingMng::Set(settings::missionIndex, mission->Id);
    return mission->NextId > 0 ? mission : nullptr;
}

bool GuideMissionMng::HasCompledMission() {
    const GuidedTasksTable* const mission = GetNowIdx();
    return mission && isDone(*mission);
}

const GuidedTasksTable* GuideMissionMng::UpdateMissionIdx() {
    const GuidedTasksTable* const mission = GetNowIdx();
    if (!mission) return nullptr;
    SettingMng::Set(settings::missionIndex, mission->NextId);
    return GetNowIdx();
}

bool GuideMissionMng::takeReward() {
    if (!HasCompledMission()) return false;
    const int gold = GetNowIdx()->Reward;
    UpdateMissionIdx();
    ItemMng::AddItem(items::gold, gold, sources::task, true);
    return true;
}
