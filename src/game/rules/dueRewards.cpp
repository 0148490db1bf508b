#include "game/rules/dueRewards.h"

#include <algorithm>

#include "game/core/RedDot.h"
#include "game/player/SettingMng.h"
#include "game/player/StatMng.h"
#include "game/player/TimeMng.h"
#include "game/rules/GameMng.h"

namespace {
constexpr int secondsOfDay = 86400;

bool waits(int claim) { return SettingMng::Get(claim) <= 0; }

template <class Rows, class Condition>
bool isAny(const Rows& rows, Condition isDue) {
    return std::any_of(rows.begin(), rows.end(), isDue);
}
}  // namespace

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
