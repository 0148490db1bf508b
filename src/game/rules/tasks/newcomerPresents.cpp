/*
 * Tells for each newcomer's present whether it is still to come, ready, taken or missed, and hands
 * out those that are ready. The state is worked out from the day of the game and one setting for
 * each present. take() marks them and returns their rewards as text, which the caller has to
 * grant.
 */
#include "game/rules/tasks/newcomerPresents.h"

#include "game/configdb/ExcelDB.h"
#include "game/configdb/taskTables.h"
#include "game/core/RedDot.h"
#include "game/core/names/redDots/presents.h"
#include "game/core/names/settings/tasks.h"
#include "game/player/SettingMng.h"
#include "game/rules/GameMng.h"

namespace {
constexpr int lastDayOfFirst = 2;

bool isTaken(int present) { return SettingMng::Get(settings::report(present)) > 0; }

newcomerPresents::State stateOfLast(int today) {
    bool isWhole = true;
    for (int day = 1; day <= newcomerPresents::days; ++day) {
        // One missed day settles it, whatever the others are. Only the daily presents are asked
        // here, so stateOf() does not call itself without end.
        if (newcomerPresents::stateOf(day) == newcomerPresents::Missed) return newcomerPresents::Missed;
        isWhole = isWhole && isTaken(day);
    }
    return isWhole && today >= newcomerPresents::days ? newcomerPresents::Ready : newcomerPresents::Later;
}
}  // namespace

newcomerPresents::State newcomerPresents::stateOf(int present) {
    const int today = GameMng::GetGameDay();
    // This comes before the dates, or a present that was taken would count as missed a day later.
    if (isTaken(present)) return Taken;
    if (present == last) return stateOfLast(today);
    // On day 2 the presents 1 and 2 are both ready; on day 3 the first is missed.
    if (today > (present == 1 ? lastDayOfFirst : present)) return Missed;
    return today >= present ? Ready : Later;
}

std::string newcomerPresents::rewardOf(int present) {
    const ReportRewardTable* const row = ExcelDB::Instance().ReportRewardTable(present);
    return row ? row->Reward : "";
}

std::vector<int> newcomerPresents::ready() {
    std::vector<int> presents;
    for (int present = 1; present <= last; ++present) {
        if (stateOf(present) == Ready) presents.push_back(present);
    }
    return presents;
}

std::string newcomerPresents::take() {
    std::string rewards;
    // The list is made before anything is marked. So taking the seventh present makes the last one
    // ready only for another call.
    for (const int present : ready()) {
        SettingMng::Set(settings::report(present), 1);
        rewards += rewardOf(present) + ",";
    }
    return rewards;
}

bool newcomerPresents::isShown() {
    const int today = GameMng::GetGameDay();
    return today < days || (today == days && !isTaken(last)) || stateOf(last) == Ready;
}

RED_DOT(redDots::loginReport) { return !newcomerPresents::ready().empty(); }
