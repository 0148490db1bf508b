/*
 * Works out how far the player has come in each chain of achievements, and marks steps as claimed.
 * The value of a step comes from its statistic or, without one, from a setting that is looked up
 * by its chain. isReady() compares it with the goal, and the lists, the claims and the red dot
 * build on that. The mark in the settings is all that is written: diamonds are only returned, so
 * the caller has to grant them.
 */
#include "game/rules/tasks/achievements.h"

#include <algorithm>
#include <iterator>

#include "engine/base/numbers.h"
#include "game/configdb/ExcelDB.h"
#include "game/configdb/taskTables.h"
#include "game/core/Config.h"
#include "game/core/RedDot.h"
#include "game/core/names/redDots/presents.h"
#include "game/core/names/settings/gear.h"
#include "game/core/names/settings/levels.h"
#include "game/core/names/settings/progress.h"
#include "game/core/names/settings/tasks.h"
#include "game/core/names/settings/towers.h"
#include "game/player/SettingMng.h"
#include "game/player/StatMng.h"

namespace {
// Chains without a statistic.
struct Progress {
    int chain, setting;
};
constexpr Progress ofSettings[] = {{3, settings::playerLevel},        {5, settings::highestStage},
                                   {9, settings::highestEquipLevel},  {10, settings::lowestWornLevel},
                                   {21, settings::highestTowerLevel}, {23, settings::dragonLevel}};

bool isClaimed(const AchievementTable& step) { return SettingMng::Get(settings::achievement(step.Id)) > 0; }
}  // namespace

int achievements::GetAchievementValue(int id) {
    const AchievementTable* const step = ExcelDB::Instance().AchievementTable(id);
    if (!step) return 0;
    if (step->StatId != 0) {
        const int total = StatMng::Get(step->StatId, Total);
        // Money is recorded in hundredths: a total of 1234 counts as 12 here, and the goals of
        // this chain are compared with that.
        return step->Type == achievements::ofMoney ? roundHalfEven(static_cast<float>(total) * 0.01f) : total;
    }
    return SettingMng::Get(settingOf(*step));
}

int achievements::settingOf(const AchievementTable& step) {
    const Progress* const found = std::ranges::find(ofSettings, step.Type, &Progress::chain);
    return found == std::end(ofSettings) ? 0 : found->setting;
}

bool achievements::isReady(const AchievementTable& step) {
    return !isClaimed(step) && GetAchievementValue(step.Id) >= step.Value;
}

std::vector<int> achievements::chains() {
    std::vector<int> ready, others;
    int last = 0;
    for (const AchievementTable& step : ExcelDB::Instance().AchievementTable()) {
        // Only the chain listed last is remembered, so the steps of a chain have to stand together
        // in the table, or it would be listed twice.
        if (isClaimed(step) || step.Type == last) continue;
        last = step.Type;
        if (isReady(step))
            ready.push_back(last);
        else if (last != achievements::ofMoney || !Config::HideIap)
            others.push_back(last);
    }
    ready.insert(ready.end(), others.begin(), others.end());
    return ready;
}

const AchievementTable* achievements::current(int chain) {
    const auto& all = ExcelDB::Instance().AchievementTable();
    const auto found = std::ranges::find_if(
        all, [chain](const auto& step) { return step.Type == chain && !isClaimed(step); });
    return found == all.end() ? nullptr : &*found;
}

int achievements::take(const AchievementTable& step) {
    if (!isReady(step)) return 0;
    SettingMng::Set(settings::achievement(step.Id), 1);
    return step.Reward;
}

int achievements::takeAll(const std::vector<int>& chains) {
    int diamonds = 0;
    for (const int chain : chains) {
        // take() marks the step, which makes current() move on to the next one. With goals of 5,
        // 10 and 20 and a value of 12, two steps are paid and the third ends the loop.
        for (const AchievementTable* step = current(chain); step && isReady(*step); step = current(chain))
            diamonds += take(*step);
    }
    return diamonds;
}

RED_DOT(redDots::achievement) {
    return std::ranges::any_of(ExcelDB::Instance().AchievementTable(), &achievements::isReady);
}
