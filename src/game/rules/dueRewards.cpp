#include "game/rules/dueRewards.h"

#include <algorithm>
#include <iterator>

#include "engine/base/numbers.h"
#include "game/core/RedDot.h"
#include "game/player/ItemMng.h"
#include "game/player/SettingMng.h"
#include "game/player/StatMng.h"
#include "game/player/TimeMng.h"
#include "game/rules/GameMng.h"

namespace {
constexpr int secondsOfDay = 86400;
constexpr int offerAchievement = 16;  // counts money, not cents

// Achievements without a statistic, by AchievementTable::Type.
struct Progress {
    int type, setting;
};
constexpr Progress progress[] = {{3, settings::playerLevel},        {5, settings::highestStage},
                                 {9, settings::highestEquipLevel},  {10, settings::lowestWornLevel},
                                 {21, settings::highestTowerLevel}, {23, settings::dragonLevel}};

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
        return row->Type == offerAchievement ? roundHalfEven(static_cast<float>(total) * 0.01f) : total;
    }
    const Progress* const found = std::ranges::find(progress, row->Type, &Progress::type);
    return found == std::end(progress) ? 0 : SettingMng::Get(found->setting);
}

RED_DOT(redDots::achievement) {
    return isAny(ExcelDB::Instance().AchievementTable(), [](const AchievementTable& row) {
        return waits(settings::achievement(row.Id)) && dueRewards::GetAchievementValue(row.Id) >= row.Value;
    });
}

// ---- the first seven days ----

int dueRewards::sevenDayTarget(const SevenDayServiceTable& task) {
    for (int quality = 1; quality <= 6; ++quality) {
        if (task.StatId == stats::equipGained(quality)) return 1;
    }
    return task.Value;
}

RED_DOT(redDots::sevenDays, int day) {
    const int firstDay = SettingMng::Get(settings::roleMade) / secondsOfDay;
    if (TimeMng::Now() >= (firstDay + 7) * secondsOfDay) return false;
    const int today = GameMng::GetGameDay();
    return isAny(ExcelDB::Instance().SevenDayServiceTable(), [=](const SevenDayServiceTable& task) {
        if (task.Day > today || (day > 0 && task.Day != day) || !waits(settings::sevenDayTask(task.Id)))
            return false;
        const int reached = task.StatId > 0 ? StatMng::Get(task.StatId, Total) : SettingMng::Get(task.SetId);
        return reached >= dueRewards::sevenDayTarget(task);
    });
}

// A new player's present of each day. The last one is for having taken them all.
RED_DOT(redDots::loginReport) {
    constexpr int days = 7;
    const int today = GameMng::GetGameDay();
    const auto& all = ExcelDB::Instance().ReportRewardTable();
    const auto next = std::ranges::find_if(
        all, [](const ReportRewardTable& row) { return waits(settings::report(row.Id)); });
    if (today > days || next == all.end()) return false;
    if (next->Id == 1) return today < 3;
    return next->Id > days ? today == days : today == next->Id;
}

// ---- each day, each week ----

RED_DOT(redDots::signIn) {
    constexpr int days = 7;
    if (SettingMng::Get(settings::signInDays) < days &&
        TimeMng::Now() >= SettingMng::Get(settings::nextSignIn))
        return true;
    return isAny(ExcelDB::Instance().SgininRewardTable(), [](const SgininRewardTable& row) {
        return row.Id > days && waits(settings::signInChest(row.Id)) &&
               StatMng::Get(stats::signIns, Total) >= row.TimeValue;
    });
}

namespace {
enum TaskType { OfDay = 1, OfWeek, ChestOfDay, ChestOfWeek };

bool isReached(const TaskRewardTable& task) {
    if (task.TaskType == ChestOfDay) return ItemMng::ItemCount(items::dailyPoints) >= task.Value;
    if (task.TaskType == ChestOfWeek) return ItemMng::ItemCount(items::weeklyPoints) >= task.Value;
    return (task.StatId == stats::logins ? 1 : StatMng::Get(task.StatId, task.StatType)) >= task.Value;
}

// Nothing more is due once the last chest of that time is open.
bool hasTaskReward(TaskType task, TaskType chest, int lastChest) {
    return waits(settings::task(lastChest)) &&
           isAny(ExcelDB::Instance().TaskRewardTable(), [=](const TaskRewardTable& row) {
               return (row.TaskType == task || row.TaskType == chest) && waits(settings::task(row.Id)) &&
                      isReached(row);
           });
}
}  // namespace

RED_DOT(redDots::dailyTask) { return hasTaskReward(OfDay, ChestOfDay, 24); }
RED_DOT(redDots::weeklyTask) { return hasTaskReward(OfWeek, ChestOfWeek, 30); }
