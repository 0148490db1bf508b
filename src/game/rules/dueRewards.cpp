/*
 * Decides whether a reward for achievements, signing in or tasks is waiting, and lights the red
 * dots for it. The dots search the rows of a table for one whose claim is still open in the
 * settings and whose value has been reached by a statistic, a setting or a count of items. Signing
 * in also asks the clock. Nothing is granted or marked as claimed here.
 */
#include "game/rules/dueRewards.h"

#include <algorithm>
#include <iterator>

#include "engine/base/numbers.h"
#include "game/core/RedDot.h"
#include "game/player/ItemMng.h"
#include "game/player/SettingMng.h"
#include "game/player/StatMng.h"
#include "game/player/TimeMng.h"

namespace {
constexpr int offerAchievement = 16;  // counts money, not cents

// Achievements without a statistic, by AchievementTable::Type.
struct Progress {
    int type, setting;
};
constexpr Progress progress[] = {{3, settings::playerLevel},        {5, settings::highestStage},
                                 {9, settings::highestEquipLevel},  {10, settings::lowestWornLevel},
                                 {21, settings::highestTowerLevel}, {23, settings::dragonLevel}};

// A claim setting above 0 means that the reward has been taken.
bool waits(int claim) { return SettingMng::Get(claim) <= 0; }

template <class Rows, class Condition>
bool isAny(const Rows& rows, Condition isDue) {
    return std::any_of(rows.begin(), rows.end(), isDue);
}
}  // namespace

// ---- achievements ----

int dueRewards::GetAchievementValue(int id) {
    const AchievementTable* const row = ExcelDB::Instance().AchievementTable(id);
    if (!row) return 0;
    if (row->StatId != 0) {
        const int total = StatMng::Get(row->StatId, Total);
        // With this type a total of 1999 counts as 20, to be compared with the row's Value.
        return row->Type == offerAchievement ? roundHalfEven(static_cast<float>(total) * 0.01f) : total;
    }
    const Progress* const found = std::ranges::find(progress, row->Type, &Progress::type);
    // A type that has no statistic and is not in progress either stays at 0.
    return found == std::end(progress) ? 0 : SettingMng::Get(found->setting);
}

RED_DOT(redDots::achievement) {
    return isAny(ExcelDB::Instance().AchievementTable(), [](const AchievementTable& row) {
        return waits(settings::achievement(row.Id)) && dueRewards::GetAchievementValue(row.Id) >= row.Value;
    });
}

// ---- each day, each week ----

RED_DOT(redDots::signIn) {
    constexpr int days = 7;
    if (SettingMng::Get(settings::signInDays) < days &&
        TimeMng::Now() >= SettingMng::Get(settings::nextSignIn))
        return true;
    // Rows up to 7 are passed over, as the days are settled above. The others are chests that open
    // by the total of sign-ins.
    return isAny(ExcelDB::Instance().SgininRewardTable(), [](const SgininRewardTable& row) {
        return row.Id > days && waits(settings::signInChest(row.Id)) &&
               StatMng::Get(stats::signIns, Total) >= row.TimeValue;
    });
}

namespace {
// These are compared with the TaskType column as the numbers 1 to 4, so their order must stay.
enum TaskType { OfDay = 1, OfWeek, ChestOfDay, ChestOfWeek };

bool isReached(const TaskRewardTable& task) {
    if (task.TaskType == ChestOfDay) return ItemMng::ItemCount(items::dailyPoints) >= task.Value;
    if (task.TaskType == ChestOfWeek) return ItemMng::ItemCount(items::weeklyPoints) >= task.Value;
    // A login counts as 1 without a look at the statistic.
    return (task.StatId == stats::logins ? 1 : StatMng::Get(task.StatId, task.StatType)) >= task.Value;
}

// Nothing more is due once the last chest of that time is open.
bool hasTaskReward(TaskType task, TaskType chest, int lastChest) {
    // The claim of lastChest is asked before the search, so an opened one saves going through the
    // table. It is the Id of a row: 24 for the day, 30 for the week.
    return waits(settings::task(lastChest)) &&
           isAny(ExcelDB::Instance().TaskRewardTable(), [=](const TaskRewardTable& row) {
               return (row.TaskType == task || row.TaskType == chest) && waits(settings::task(row.Id)) &&
                      isReached(row);
           });
}
}  // namespace

RED_DOT(redDots::dailyTask) { return hasTaskReward(OfDay, ChestOfDay, 24); }
RED_DOT(redDots::weeklyTask) { return hasTaskReward(OfWeek, ChestOfWeek, 30); }
