/*
 * Works out, for four reward tracks, which steps the player has reached, paid for and already
 * emptied, and marks steps as taken. What differs between the tracks sits in one table indexed by
 * Way, while progress, purchases and claims live in SettingMng and StatMng. isReady() joins the
 * three conditions, and both take() and the red dot rest on it. own() goes the other way, from a
 * paid offer back to its pass.
 */
#include "game/rules/offers/passes.h"

#include <algorithm>

#include "game/configdb/ExcelDB.h"
#include "game/configdb/itemTables.h"
#include "game/configdb/stageTables.h"
#include "game/core/RedDot.h"
#include "game/core/names/features/battles.h"
#include "game/core/names/features/presents.h"
#include "game/core/names/offers/cards.h"
#include "game/core/names/redDots/shop.h"
#include "game/core/names/settings/levels.h"
#include "game/core/names/settings/passes.h"
#include "game/core/names/settings/progress.h"
#include "game/core/names/sources/presents.h"
#include "game/core/names/stats/battles.h"
#include "game/player/SettingMng.h"
#include "game/player/StatMng.h"
#include "game/rules/UnlockFuncMng.h"

namespace {
struct Pass {
    int feature;
    int offer, owned;  // of the plain one; that with sugar follows it
    int (*taken)(int tier, int step);
    int source;  // of the free rewards; the others follow it
};
// The rows must stand in the order of Way, since passTable[way] picks them by position. Level and
// Road open with the same feature.
constexpr std::array<Pass, passes::ways> passTable{
    {{UnlockFuncIdx::Token, offers::levelPass, settings::levelPassTier1, settings::levelPassReward,
      sources::levelPass},
     {UnlockFuncIdx::artifactRun, offers::artifactRunPass, settings::artifactRunPassTier1,
      settings::artifactRunPassReward, sources::artifactRunPass},
     {UnlockFuncIdx::Token, offers::chapterPass, settings::chapterPassTier1, settings::chapterPassReward,
      sources::chapterPass},
     {UnlockFuncIdx::petRunPass, offers::petRunPass, settings::petRunPassTier1, settings::petRunPassReward,
      sources::petRunPass}}};

bool isAnyReady(passes::Way way) {
    if (!passes::isOpen(way)) return false;
    return std::ranges::any_of(passes::stepsOf(way), [way](const passes::Step& step) {
        return std::ranges::any_of(std::array{passes::Free, passes::Plain, passes::Sugar},
                                   [&](passes::Tier tier) { return passes::isReady(way, tier, step); });
    });
}
}  // namespace

std::vector<passes::Step> passes::stepsOf(Way way) {
    std::vector<Step> steps;
    if (way == Level) {
        for (const LevelRewardTable& row : ExcelDB::Instance().LevelRewardTable())
            steps.push_back({row.Id, row.Level, {row.FreeReward, row.Reward1, row.Reward2}});
        return steps;
    }
    // Level is 0 and has returned above, so only 1 to 3 are compared with Type here; renumbering
    // Way would mix up the tracks.
    for (const TokenTable& row : ExcelDB::Instance().TokenTable()) {
        if (row.Type == way)
            steps.push_back({row.Id, row.Condition, {row.FreeReward, row.Reward1, row.Reward2}});
    }
    return steps;
}

int passes::reached(Way way) {
    switch (way) {
        case Level:
            return SettingMng::Get(settings::playerLevel);
        case Attic:
            return StatMng::Get(stats::artifactRuns, Total);
        case Road:
            return SettingMng::Get(settings::highestStage);
        case Garden:
            return StatMng::Get(stats::petRuns, Total);
    }
    return 0;
}

bool passes::isOpen(Way way) { return UnlockFuncMng::isOpen(passTable[way].feature); }

// Plain gives the offer in the table and Sugar the one after it.
int passes::offerOf(Way way, Tier tier) { return tier == Free ? 0 : passTable[way].offer + tier - Plain; }

// Plain and Sugar have a setting each, so owning one does not bring the rewards of the other.
bool passes::isOwned(Way way, Tier tier) {
    return tier == Free || SettingMng::Get(passTable[way].owned + tier - Plain) > 0;
}

void passes::own(int offer) {
    for (const Pass& pass : passTable) {
        // The distance from the plain offer also leads to the right setting: 0 sets `owned`, 1
        // sets the one after it. An offer that fits no pass changes nothing.
        const int tier = offer - pass.offer;
        if (tier == 0 || tier == Sugar - Plain) SettingMng::Set(pass.owned + tier, 1);
    }
}

bool passes::isTaken(Way way, Tier tier, const Step& step) {
    return SettingMng::Get(passTable[way].taken(tier, step.id)) > 0;
}

// Progress is compared only now, not at the time of buying, so a pass bought late makes the
// earlier steps ready at once.
bool passes::isReady(Way way, Tier tier, const Step& step) {
    return reached(way) >= step.needs && isOwned(way, tier) && !isTaken(way, tier, step);
}

int passes::sourceOf(Way way, Tier tier) { return passTable[way].source + tier; }

std::string passes::take(Way way, Tier tier, const Step& step) {
    if (!isReady(way, tier, step)) return "";
    // Marked before the reward leaves, so a second call for the same step finds it taken and
    // returns an empty string.
    SettingMng::Set(passTable[way].taken(tier, step.id), 1);
    return step.rewards[tier];
}

// The key is a way, counted from 1.
RED_DOT(redDots::passes, int key) {
    // Key 0 asks about the four ways together; key 1 is Level, which is 0 in the enum.
    for (int way = 0; way < passes::ways; ++way) {
        if ((key == 0 || key == way + 1) && isAnyReady(static_cast<passes::Way>(way))) return true;
    }
    return false;
}
