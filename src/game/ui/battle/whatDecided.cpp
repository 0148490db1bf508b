/*
 * Finds the reason for a lost debate by ruling out one cause after the other. If the player's
 * dragon still stands, either the clock has decided or the text stays empty. Otherwise the widest
 * gap in damage between the sides counts, then the health of the dragons, and if neither is
 * notable the answer is that little was missing.
 */
#include "game/ui/battle/whatDecided.h"

#include <algorithm>
#include <array>

#include "engine/base/numbers.h"
#include "game/battle/arena/PvpSceneCtrl.h"
#include "game/battle/damageSources.h"
#include "game/battle/dragon/DragonCtrl.h"
#include "game/battle/playerCtrl.h"
#include "game/core/LocalLanguage.h"
#include "game/core/Util.h"
#include "game/core/names/tips.h"

namespace {
// Less than that was luck.
constexpr double notable = 0.05;

// Damage that a side has done: hero, towers and dragon.
std::array<double, 3> damageOf(const PvpSceneCtrl& debate, bool inTeam1) {
    std::array<double, 3> done{};
    if (const playerCtrl* const hero = debate.GetPlayerCtrl(inTeam1)) {
        for (const auto& [skill, damage] : hero->typeDamage) done[0] += damage;
    }
    const TowerStatistics& statistics = inTeam1 ? debate.statistics : debate.opponents;
    for (const auto& [key, damage] : statistics.towerDamage)
        done[key == damageSources::dragonsKey ? 2 : 1] += damage;
    return done;
}

std::string howMuchMore(int tip, double theirs, double ours) {
    // 300 against 200 gives 50. The divisor of at least 1 avoids dividing by zero, the cap of 1e9
    // keeps the value within an int, and a lead below one percent still reads as 1.
    const int percent = static_cast<int>(std::min(100.0 * (theirs / std::max(ours, 1.0) - 1.0), 1e9));
    return LocalLanguage::GetTipsFormat(tip, Util::FormatNum(std::max(percent, 1)));
}
}  // namespace

std::string whatDecided(const PvpSceneCtrl& debate) {
    const DragonCtrl* const ours = debate.GetDragonCtrl(true);
    const DragonCtrl* const theirs = debate.GetDragonCtrl(false);
    if (!ours || !theirs) return "";
    if (ours->curHp > 0.0f) {
        const bool isOutOfTime = debate.gameTime > static_cast<float>(debate.stageSeconds);
        return isOutOfTime ? LocalLanguage::GetTips(tips::clockDecided) : "";
    }
    const std::array done = damageOf(debate, true), against = damageOf(debate, false);
    // With 100, 300, 50 done and 150, 500, 60 against, the towers have the widest gap, 200. That
    // is more than 5% of 450, so they are named, with 66 percent. Equal gaps go to the earlier
    // entry.
    std::size_t most = 0;
    for (std::size_t who = 1; who < done.size(); ++who) {
        if (against[who] - done[who] > against[most] - done[most]) most = who;
    }
    if (against[most] - done[most] > notable * (done[0] + done[1] + done[2])) {
        // Without any tower damage of his own a percentage would tell him nothing.
        if (most == 1 && done[most] <= 0.0) return LocalLanguage::GetTips(tips::noTowersDecided);
        constexpr std::array words{tips::heroDecided, tips::towersDecided, tips::dragonDecided};
        return howMuchMore(words[most], against[most], done[most]);
    }
    if (theirs->maxHp > (1.0 + notable) * ours->maxHp)
        return howMuchMore(tips::healthDecided, theirs->maxHp, ours->maxHp);
    return LocalLanguage::GetTips(tips::littleDecided);
}
