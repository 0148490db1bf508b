/*
 * Works out which guided mission is the current one, whether it is done, and pays for it. The
 * place in the chain is kept in settings::missionIndex, and a flag for each Luck remembers that
 * its mission was passed over. GetNowIdx() brings both up to date, so merely asking may write
 * settings; the other functions start from its answer. takeReward() checks, moves on and then
 * pays.
 */
#include "game/ui/guide/GuideMissionMng.h"

#include <algorithm>
#include <array>

#include "game/configdb/ExcelDB.h"
#include "game/configdb/guideTables.h"
#include "game/core/RedDot.h"
#include "game/core/names/items.h"
#include "game/core/names/redDots/growth.h"
#include "game/core/names/settings/flags.h"
#include "game/core/names/settings/guides.h"
#include "game/core/names/sources/presents.h"
#include "game/core/names/stats/growth.h"
#include "game/core/panels/PanelMng.h"
#include "game/growth/EquipManager.h"
#include "game/player/ItemMng.h"
#include "game/player/SettingMng.h"
#include "game/player/StatMng.h"

namespace {
constexpr int first = 1;
constexpr int gap = 10;          // so far the next one is looked for when a mission was taken out
constexpr int wearsWeapon = 11;  // this one is also done without the guide that it belongs to

// Luck decides when things alike come together, and nobody should wait for it: those missions are left out,
// and come back once they can be done.
struct Luck {
    int stat, redDot, isLeftOut;  // the last one is a flag
};
constexpr std::array lucks{
    Luck{stats::equipMerged, redDots::equipMerge, settings::lastingFlag::gearMissionLeft},
    Luck{stats::gemsMerged, redDots::gemMerge, settings::lastingFlag::gemMissionLeft}};

const Luck* luckFor(const GuidedTasksTable& mission) {
    const auto* const luck = std::ranges::find(lucks, mission.StatId, &Luck::stat);
    return luck == lucks.end() ? nullptr : luck;
}

bool isLeftOut(const GuidedTasksTable& mission) {
    const Luck* const luck = luckFor(mission);
    return luck && SettingMng::GetFlag(settings::lastingFlags, luck->isLeftOut);
}

void leaveOut(const GuidedTasksTable& mission, bool isLeft) {
    // Only for missions that luckFor() knows, as its answer is not checked for null here. Both
    // callers see to that: isPossible() fails, and isLeftOut() holds, only where there is a Luck.
    SettingMng::SetFlag(settings::lastingFlags, luckFor(mission)->isLeftOut, isLeft);
}

bool isDone(const GuidedTasksTable& mission) {
    if (mission.StatId > 0) return StatMng::Get(mission.StatId, Total) >= mission.Value;
    // With neither a stat nor a setting to measure, a mission is never done.
    if (mission.SetId <= 0) return false;
    return SettingMng::Get(mission.SetId) >= mission.Value ||
           (mission.Id == wearsWeapon && EquipManager::wornIn(EquipManager::weaponSlot));
}

bool isPossible(const GuidedTasksTable& mission) {
    const Luck* const luck = luckFor(mission);
    // One already done stays possible even when its red dot is off, or its reward could not be
    // taken.
    return !luck || isDone(mission) || RedDot::isOn(luck->redDot, 0);
}

const GuidedTasksTable* find(int mission) { return ExcelDB::Instance().GuidedTasksTable(mission); }

// Or the one that follows it, when it was taken out.
const GuidedTasksTable* storedMission() {
    const int stored = std::max(SettingMng::Get(settings::missionIndex), first);
    // With 7 stored and rows 7 and 8 gone, this finds 9; it gives up after 16.
    for (int id = stored; id < stored + gap; ++id) {
        if (const GuidedTasksTable* const mission = find(id)) return mission;
    }
    return nullptr;
}
}  // namespace

const GuidedTasksTable* GuideMissionMng::GetNowIdx() {
    for (const GuidedTasksTable& former : ExcelDB::Instance().GuidedTasksTable())
        if (isLeftOut(former) && isPossible(former)) return &former;
    const GuidedTasksTable* mission = storedMission();
    for (; mission && !isPossible(*mission); mission = find(mission->NextId)) leaveOut(*mission, true);
    if (!mission) return nullptr;
    if (mission->Id != SettingMng::Get(settings::missionIndex))
        SettingMng::Set(settings::missionIndex, mission->Id);
    // A row without a next one marks the end: its id is stored, but the answer here is nullptr.
    return mission->NextId > 0 ? mission : nullptr;
}

bool GuideMissionMng::HasCompledMission() {
    const GuidedTasksTable* const mission = GetNowIdx();
    return mission && isDone(*mission);
}

const GuidedTasksTable* GuideMissionMng::UpdateMissionIdx() {
    const GuidedTasksTable* const mission = GetNowIdx();
    if (!mission) return nullptr;
    // One that was left out has been passed by the stored index already, so only its flag is
    // cleared and the index stays.
    isLeftOut(*mission) ? leaveOut(*mission, false)
                        : SettingMng::Set(settings::missionIndex, mission->NextId);
    return GetNowIdx();
}

bool GuideMissionMng::takeReward() {
    if (!HasCompledMission()) return false;
    // Read before UpdateMissionIdx(), after which GetNowIdx() no longer gives this mission.
    const int gold = GetNowIdx()->Reward;
    UpdateMissionIdx();
    ItemMng::AddItem(items::gold, gold, sources::task, true);
    return true;
}
