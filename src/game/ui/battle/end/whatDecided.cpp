/*
 * Picks the one text that explains how a debate ended. whatDecided settles who won from the
 * current health of the two dragons, then weighs two ratios of winner to loser: the dragons' full
 * health, and the damage done, which damageOf gathers by source. The stronger lead gives the
 * reason, and howMuchMore puts it into the text as a percentage. Victory and defeat have their own
 * sets of texts.
 */
#include "game/ui/battle/end/whatDecided.h"

#include <algorithm>
#include <array>
#include <numeric>

#include "engine/base/numbers.h"
#include "game/battle/arena/PvpSceneCtrl.h"
#include "game/battle/damageSources.h"
#include "game/battle/dragon/DragonCtrl.h"
#include "game/battle/hero/playerCtrl.h"
#include "game/core/Util.h"
#include "game/core/language/LocalLanguage.h"
#include "game/core/names/tips/arena.h"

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
    // The dragon's damage lies in the same map as that of the towers, under a key of its own, so
    // it is told apart here.
    for (const auto& [key, damage] : statistics.towerDamage)
        done[key == damageSources::dragonsKey ? 2 : 1] += damage;
    return done;
}

double sum(const std::array<double, 3>& parts) { return std::accumulate(parts.begin(), parts.end(), 0.0); }

// Beyond some point a larger number tells nobody more.
std::string howMuchMore(int tip, double more, double less) {
    constexpr double most = 300.0;
    // The smaller part counts as at least 1, so nothing divides by zero: 150 against 100 gives 50,
    // while 40 against 0 gives 3900 and is told as >300.
    const double percent = 100.0 * (more / std::max(less, 1.0) - 1.0);
    const std::string told = percent > most ? ">" + Util::FormatNum(static_cast<int>(most))
                                            : Util::FormatNum(std::max(static_cast<int>(percent), 1));
    return LocalLanguage::GetTipsFormat(tip, told);
}

// The words of either end: ours when we have won.
struct Words {
    std::array<int, 3> damage;
    int health, little;
};
constexpr Words ofVictory{
    {tips::heroWon, tips::towersWon, tips::dragonWon}, tips::healthWon, tips::littleWon};
constexpr Words ofDefeat{
    {tips::heroDecided, tips::towersDecided, tips::dragonDecided}, tips::healthDecided, tips::littleDecided};
}  // namespace

std::string whatDecided(const PvpSceneCtrl& debate) {
    const DragonCtrl* const ours = debate.GetDragonCtrl(true);
    const DragonCtrl* const theirs = debate.GetDragonCtrl(false);
    if (!ours || !theirs) return "";
    // Their dragon is asked first, so a debate in which both have fallen counts as won.
    const bool isWon = theirs->curHp <= 0.0f;
    if (!isWon && ours->curHp > 0.0f) {
        const bool isOutOfTime = debate.gameTime > static_cast<float>(debate.stageSeconds);
        return isOutOfTime ? LocalLanguage::GetTips(tips::clockDecided) : "";
    }
    const Words& words = isWon ? ofVictory : ofDefeat;
    const std::array winners = damageOf(debate, isWon), losers = damageOf(debate, !isWon);
    const double health = isWon ? ours->maxHp / theirs->maxHp : theirs->maxHp / ours->maxHp;
    const double damage = sum(winners) / std::max(sum(losers), 1.0);
    if (health > 1.0 + notable && health >= damage) return howMuchMore(words.health, health, 1.0);
    // Health was no notable lead either when this is reached, since one that loses to the damage
    // ratio means that damage is above the limit too.
    if (damage <= 1.0 + notable) return LocalLanguage::GetTips(words.little);
    // The widest gap in points counts, not the ratio: 500 against 300 goes before 90 against 10.
    // On a tie the earlier source stays.
    std::size_t most = 0;
    for (std::size_t who = 1; who < winners.size(); ++who) {
        if (winners[who] - losers[who] > winners[most] - losers[most]) most = who;
    }
    // A percentage over nothing would tell the player little, so a defeat without any tower damage
    // of ours has its own text.
    if (most == 1 && losers[most] <= 0.0 && !isWon) return LocalLanguage::GetTips(tips::noTowersDecided);
    return howMuchMore(words.damage[most], winners[most], losers[most]);
}
