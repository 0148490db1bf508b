/*
 * Reads the task table, decides which tasks and chests of a day or week are due, marks them as
 * claimed and answers with their rewards. A row is due when progress() reaches its Value; for a
 * chest that is the number of mark items the player holds. Claims are settings kept by row Id, and
 * isClaimed() looks nowhere else. readyWith() gathers what can be claimed in one go, for
 * takeAll(), takeLeft() and countReady(), and counts marks that have not been granted yet.
 */
#include "game/rules/tasks/tasks.h"

#include <algorithm>
#include <array>
#include <span>

#include "game/configdb/ExcelDB.h"
#include "game/configdb/taskTables.h"
#include "game/core/RedDot.h"
#include "game/core/names/features/presents.h"
#include "game/core/names/points.h"
#include "game/core/names/redDots/presents.h"
#include "game/core/names/settings/tasks.h"
#include "game/core/names/sources/presents.h"
#include "game/core/names/stats.h"
#include "game/core/names/stats/growth.h"
#include "game/growth/equipFusion.h"
#include "game/player/ItemMng.h"
#include "game/player/SettingMng.h"
#include "game/player/StatMng.h"
#include "game/player/rewards.h"
#include "game/rules/UnlockFuncMng.h"
#include "game/rules/events/treasureKeys.h"

namespace {
constexpr int spans = 2;  // TaskType 1 and 2 are their tasks, 3 and 4 their chests
constexpr int lastChestOfDay = 24, lastChestOfWeek = 30;
// Stored as the claim itself. isClaimed() asks for a value above 0, so neither of these may become
// 0.
enum HowClaimed { Together = 1, ByItself };  // how it was claimed

bool isChest(const TaskRewardTable& row) { return row.TaskType > spans; }
// Chest type 3 gives 3 - 2 = 1, Today, and type 4 gives ThisWeek. The values of Span have to agree
// with the numbers in the table.
tasks::Span spanOf(const TaskRewardTable& row) {
    return static_cast<tasks::Span>(isChest(row) ? row.TaskType - spans : row.TaskType);
}

tasks::Rows rowsOf(int taskType) {
    tasks::Rows rows;
    for (const TaskRewardTable& row : ExcelDB::Instance().TaskRewardTable()) {
        if (row.TaskType == taskType) rows.push_back(&row);
    }
    return rows;
}

constexpr std::array bothSpans{tasks::Today, tasks::ThisWeek};

// With the marks that tasks bring which are claimed in the same moment.
tasks::Rows readyWith(OrderedMap<int, int>& gained, std::span<const tasks::Span> spans = bothSpans) {
    tasks::Rows ready;
    const auto take = [&](const TaskRewardTable& row) {
        ready.push_back(&row);
        for (const auto& [item, count] : ItemMng::GetSureItem(tasks::rewardOf(row))) gained[item] += count;
    };
    // Tasks go first, so that their marks are in `gained` when the chests are weighed. With 80
    // marks held and 20 from tasks, a chest at 100 opens in the same go.
    for (const tasks::Span span : spans) {
        for (const TaskRewardTable* task : tasks::of(span)) {
            if (tasks::isReady(*task)) take(*task);
        }
    }
    for (const tasks::Span span : spans) {
        const int* const more = gained.find(tasks::marksOf(span));
        // Worked out before a chest of this span is taken: what a chest holds does not count
        // towards the next one, and `more` is not used again once `gained` may have grown.
        const int marks = ItemMng::ItemCount(tasks::marksOf(span)) + (more ? *more : 0);
        for (const TaskRewardTable* chest : tasks::chestsOf(span)) {
            if (!tasks::isClaimed(*chest) && marks >= chest->Value) take(*chest);
        }
    }
    return ready;
}
}  // namespace

tasks::Rows tasks::of(Span span) { return rowsOf(span); }
tasks::Rows tasks::chestsOf(Span span) { return rowsOf(span + spans); }
int tasks::marksOf(Span span) { return span == Today ? items::dailyPoints : items::weeklyPoints; }

std::string tasks::rewardOf(const TaskRewardTable& row) { return treasureKeys::ofUse(row.Reward); }

int tasks::progress(const TaskRewardTable& row) {
    if (isChest(row)) return ItemMng::ItemCount(marksOf(spanOf(row)));
    return row.StatId == stats::logins ? 1 : StatMng::Get(row.StatId, row.StatType);  // who asks is here
}

bool tasks::isClaimed(const TaskRewardTable& row) { return SettingMng::Get(settings::task(row.Id)) > 0; }
bool tasks::isReady(const TaskRewardTable& row) { return !isClaimed(row) && progress(row) >= row.Value; }

bool tasks::isAnyReady(Span span) {
    const auto ready = [](const TaskRewardTable* row) { return isReady(*row); };
    return std::ranges::any_of(of(span), ready) || std::ranges::any_of(chestsOf(span), ready);
}

bool tasks::canBeDone(const TaskRewardTable& row) {
    // Puts only a merging task of today without progress to the test; whatever else is asked
    // counts as possible.
    if (row.StatId != stats::equipMerged || row.TaskType != Today || progress(row) > 0) return true;
    const std::vector<equipFusion::Candidate> pieces = equipFusion::candidates();
    return !pieces.empty() && pieces.front().isReady;  // what is ready comes first
}

std::string tasks::take(const TaskRewardTable& row) {
    if (!isReady(row)) return "";
    // Marked before the answer is given, so a second call for the same row finds isReady() false
    // and gets an empty text.
    SettingMng::Set(settings::task(row.Id), isChest(row) ? Together : ByItself);
    return rewardOf(row);
}

std::string tasks::takeAll() {
    OrderedMap<int, int> gained;
    // The list is complete before the first claim is set, so marking rows does not change what the
    // loop walks through.
    for (const TaskRewardTable* row : readyWith(gained)) SettingMng::Set(settings::task(row->Id), Together);
    return rewards::text(gained);
}

std::string tasks::takeLeft(Span span) {
    if (!UnlockFuncMng::isOpen(UnlockFuncIdx::Daily)) return "";
    OrderedMap<int, int> gained;
    // Narrows the search to this one span, so the other keeps its claims. The view over the
    // parameter holds for as long as the call lasts.
    for (const TaskRewardTable* row : readyWith(gained, {&span, 1}))
        SettingMng::Set(settings::task(row->Id), Together);
    const int marks = marksOf(span);
    // The marks are booked here and then struck from the answer, or the caller would grant them a
    // second time. Asking find() first avoids a booking when no task brought any.
    if (gained.find(marks)) ItemMng::AddItem(marks, gained[marks], sources::task, false);
    gained.erase(marks);
    return rewards::text(gained);
}

int tasks::countReady() {
    OrderedMap<int, int> gained;
    // Counts without setting a claim, so it can be called as often as wanted; `gained` is thrown
    // away.
    return static_cast<int>(readyWith(gained).size());
}

// Nothing more is due once the last chest of that time is open.
RED_DOT(redDots::dailyTask) {
    return SettingMng::Get(settings::task(lastChestOfDay)) <= 0 && tasks::isAnyReady(tasks::Today);
}
RED_DOT(redDots::weeklyTask) {
    return SettingMng::Get(settings::task(lastChestOfWeek)) <= 0 && tasks::isAnyReady(tasks::ThisWeek);
}
