#include "game/ui/guide/GuideMissionMng.h"

#include <algorithm>
#include <array>

#include "game/configdb/ExcelDB.h"
#include "game/core/PanelMng.h"
#include "game/player/ItemMng.h"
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

// Nobody is sent to a page that is still to come.
bool canBeDone(const GuidedTasksTable& mission) {
    static constexpr std::array<std::string_view, 5> pages{panels::buildings, panels::challenges,
                                                           panels::stageMap, panels::role, panels::store};
    const std::size_t page = static_cast<std::size_t>(mission.PageId);
    return page >= pages.size() || PanelMng::isReady(pages[page]);
}

const GuidedTasksTable* find(int mission) { return ExcelDB::Instance().GuidedTasksTable(mission); }

// Its page was not there when it was its turn. By now it is.
const GuidedTasksTable* cameBack() {
    const auto isBack = [](const GuidedTasksTable& mission) {
        return SettingMng::Get(settings::missionPutOff(mission.Id)) > 0 && canBeDone(mission);
    };
    const auto found = std::ranges::find_if(ExcelDB::Instance().GuidedTasksTable(), isBack);
    return found != ExcelDB::Instance().GuidedTasksTable().end() ? &*found : nullptr;
}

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
    if (const GuidedTasksTable* const mission = cameBack()) return mission;
    const GuidedTasksTable* mission = storedMission();
    while (mission && mission->NextId > mission->Id && !canBeDone(*mission)) {
        SettingMng::Set(settings::missionPutOff(mission->Id), 1);
        mission = find(mission->NextId);
    }
    if (!mission) return nullptr;
    if (mission->Id != SettingMng::Get(settings::missionIndex))
        SettingMng::Set(settings::missionIndex, mission->Id);
    return mission->NextId > 0 ? mission : nullptr;
}

bool GuideMissionMng::HasCompledMission() {
    const GuidedTasksTable* const mission = GetNowIdx();
    if (!mission) return false;
    if (mission->StatId > 0) return StatMng::Get(mission->StatId, Total) >= mission->Value;
    if (mission->SetId <= 0) return false;
    return SettingMng::Get(mission->SetId) >= mission->Value || (mission->Id == wearsWeapon && holdsWeapon());
}

const GuidedTasksTable* GuideMissionMng::UpdateMissionIdx() {
    const GuidedTasksTable* const mission = GetNowIdx();
    if (!mission) return nullptr;
    const int putOff = settings::missionPutOff(mission->Id);
    SettingMng::Get(putOff) > 0 ? SettingMng::Set(putOff, 0)
                                : SettingMng::Set(settings::missionIndex, mission->NextId);
    return GetNowIdx();
}

bool GuideMissionMng::takeReward() {
    if (!HasCompledMission()) return false;
    const int gold = GetNowIdx()->Reward;
    UpdateMissionIdx();
    ItemMng::AddItem(items::gold, gold, sources::task, true);
    return true;
}
