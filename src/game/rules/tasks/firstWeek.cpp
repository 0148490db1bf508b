/*
 * Runs the tasks of the first week, from their state to the rewards and the chests. Each task has
 * one setting, 0 while open, 1 when taken and 2 when missed; whether it is ready is worked out
 * from statistics and settings on each call. Tasks pay marks, which are counted as an item, and
 * enough marks open a chest, whose row stands in the same table. Claiming writes the settings and
 * returns the rewards as text, so the caller must grant what it gets.
 */
#include "game/rules/tasks/firstWeek.h"

#include <algorithm>
#include <limits>

#include "engine/base/lists.h"
#include "game/configdb/ExcelDB.h"
#include "game/configdb/taskTables.h"
#include "game/core/RedDot.h"
#include "game/core/names/features/presents.h"
#include "game/core/names/points.h"
#include "game/core/names/redDots/presents.h"
#include "game/core/names/settings/firstDay.h"
#include "game/core/names/settings/tasks.h"
#include "game/core/names/stats/growth.h"
#include "game/player/ItemMng.h"
#include "game/player/SettingMng.h"
#include "game/player/StatMng.h"
#include "game/player/TimeMng.h"
#include "game/player/rewards.h"
#include "game/player/storedTimes.h"
#include "game/rules/GameMng.h"
#include "game/rules/UnlockFuncMng.h"

namespace {
constexpr int chestRows = 95;  // the rows of the chests stand behind those of the tasks
constexpr int missed = 2;      // instead of 1 for what was taken

// stateOf() does not look at the day: a task can reach its goal before its day has come, and must
// not be paid until then.
bool isReady(const SevenDayServiceTable& task) {
    return task.Day <= firstWeek::today() && firstWeek::stateOf(task) == firstWeek::Ready;
}

bool opensWith(int marks, int chest) {
    return !firstWeek::isOpened(chest) && marks >= firstWeek::chest(chest).Value;
}

bool isAnyChestReady() {
    const int marks = ItemMng::ItemCount(items::sevenDayPoints);
    for (int chest = 0; chest < firstWeek::chests; ++chest) {
        if (opensWith(marks, chest)) return true;
    }
    return false;
}

// All that one tap claims. What has two fields is summed up.
struct Claim {
    std::string pairs, others;

    void add(std::string_view reward) {
        forEachPart(reward, ',', [this](std::string_view entry) {
            // Entries with exactly one bar can be added up by item: "5|10" and "5|20" become 30 of
            // item 5. The others are passed on as they stand.
            std::string& list = std::ranges::count(entry, '|') == 1 ? pairs : others;
            list.append(entry).append(",");
        });
    }
    OrderedMap<int, int> sum() const { return rewards::items(pairs, ItemMng::chance); }
};
}  // namespace

// ---- the week ----

int firstWeek::today() { return std::clamp(GameMng::GetGameDay(), 1, days); }

int firstWeek::endsAt() {
    // The day on which the player began is the first, however late it was. Begun on a Monday
    // evening, the week ends six days after Tuesday's start, when the next Monday starts.
    return TimeMng::NextDay(storedTimes::get(settings::roleMade)) + (days - 1) * TimeMng::daySeconds;
}

// Counted back from the end: day 1 begins seven days before it, and day 7 one day before.
int firstWeek::beginsAt(int day) { return endsAt() - (days + 1 - day) * TimeMng::daySeconds; }

bool firstWeek::isOver() { return TimeMng::Now() >= endsAt(); }

bool firstWeek::isShown() {
    return UnlockFuncMng::isOpen(UnlockFuncIdx::SevenDay) &&
           (!isOver() || countReady() > 0 || isAnyChestReady());
}

void firstWeek::markMissed() {
    // At time 0 the week would not seem over, and the marks of missed tasks would be taken back.
    if (TimeMng::Now() <= 0) return;
    for (const SevenDayServiceTable& task : ExcelDB::Instance().SevenDayServiceTable()) {
        const int setting = settings::sevenDayTask(task.Id);
        if (task.Id >= chestRows) continue;
        // Tasks that are ready keep their 0, so they can still be claimed after the week.
        if (isOver() && stateOf(task) == GoingOn) SettingMng::Set(setting, missed);
        // The way back: if the week turns out to be still going on, a missed task is open again.
        if (!isOver() && SettingMng::Get(setting) == missed) SettingMng::Set(setting, 0);
    }
}

// ---- tasks ----

int firstWeek::reached(const SevenDayServiceTable& task) {
    return task.StatId > 0 ? StatMng::Get(task.StatId, Total) : SettingMng::Get(task.SetId);
}

// Where Value names a quality it is no count: a Value of 4 asks for one piece of that quality, not
// for four.
int firstWeek::target(const SevenDayServiceTable& task) { return namedQuality(task) > 0 ? 1 : task.Value; }

int firstWeek::namedQuality(const SevenDayServiceTable& task) {
    for (int quality = 1; quality <= 6; ++quality) {
        if (task.StatId == stats::equipGained(quality)) return task.Value;
    }
    return 0;
}

firstWeek::State firstWeek::stateOf(const SevenDayServiceTable& task) {
    // This holds for missed tasks, too, as their 2 is above 0. So they are never ready, and who
    // must tell them from taken ones has to read the setting, as tasksOf() does.
    if (SettingMng::Get(settings::sevenDayTask(task.Id)) > 0) return Taken;
    return reached(task) >= target(task) ? Ready : GoingOn;
}

std::vector<const SevenDayServiceTable*> firstWeek::tasksOf(int day) {
    std::vector<const SevenDayServiceTable*> tasks;
    for (const SevenDayServiceTable& row : ExcelDB::Instance().SevenDayServiceTable()) {
        const bool isMissed = SettingMng::Get(settings::sevenDayTask(row.Id)) == missed;
        if (row.Day == day && !isMissed) tasks.push_back(&row);
    }
    // Ordered by state first, so the values of the enum decide what stands on top, and by id
    // within a state.
    std::ranges::sort(tasks, {}, [](const auto* task) { return std::pair(stateOf(*task), task->Id); });
    return tasks;
}

int firstWeek::countReady() {
    return static_cast<int>(std::ranges::count_if(ExcelDB::Instance().SevenDayServiceTable(), isReady));
}

std::string firstWeek::take(const SevenDayServiceTable& task) {
    if (!isReady(task)) return "";
    SettingMng::Set(settings::sevenDayTask(task.Id), 1);
    return task.Reward;
}

std::string firstWeek::takeAll() {
    if (countReady() == 0) return "";  // a chest alone is opened by hand
    Claim claim;
    for (const SevenDayServiceTable& task : ExcelDB::Instance().SevenDayServiceTable()) {
        if (!isReady(task)) continue;
        SettingMng::Set(settings::sevenDayTask(task.Id), 1);
        claim.add(task.Reward);
    }
    // The marks of this claim are not among the player's items yet, as the caller grants them
    // later. With 40 owned and 20 claimed, a chest for 60 opens at once.
    const int marks = ItemMng::ItemCount(items::sevenDayPoints) + claim.sum()[items::sevenDayPoints];
    for (int index = 0; index < chests; ++index) {
        if (!opensWith(marks, index)) continue;
        markOpened(index);
        claim.add(chest(index).Reward);
    }
    return rewards::text(claim.sum()) + "," + claim.others;
}

// ---- chests ----

const SevenDayServiceTable& firstWeek::chest(int index) {
    // A chest without a row asks for the highest int, which keeps it shut. It is static because a
    // reference to it is returned.
    static const SevenDayServiceTable none{.Value = std::numeric_limits<int>::max()};
    const SevenDayServiceTable* const row = ExcelDB::Instance().SevenDayServiceTable(chestRows + index);
    return row ? *row : none;
}

bool firstWeek::isOpened(int chest) { return SettingMng::Get(settings::sevenDayChest(chest)) > 0; }

void firstWeek::markOpened(int chest) { SettingMng::Set(settings::sevenDayChest(chest), 1); }

// The key is a day, and 0 any of them.
RED_DOT(redDots::sevenDays, int day) {
    // The dot goes out with the week, though what is ready can be claimed longer.
    return !firstWeek::isOver() &&
           std::ranges::any_of(ExcelDB::Instance().SevenDayServiceTable(), [day](const auto& task) {
               return (day == 0 || task.Day == day) && isReady(task);
           });
}
