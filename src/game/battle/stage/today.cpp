/*
 * Lists what differs in today's battle: first the rules of the difficulty, then the effects of the
 * day. Both become TodaysChange, so whoever shows them needn't tell them apart.
 */
#include "game/battle/stage/today.h"

#include <algorithm>
#include <array>

#include "game/battle/GameCtrl.h"
#include "game/configdb/skillTables.h"
#include "game/core/Config.h"
#include "game/core/language/GString.h"
#include "game/core/language/LocalLanguage.h"
#include "game/core/names/tips/stages.h"

namespace {
// Icons by rule index. Difficulty 2 has 2 * 2 + 1 = 5 rules and uses them all, so a higher one
// needs two more here.
constexpr std::array rules{"running-shoe", "zipper-mouth-face", "busts-in-silhouette", "cooking",
                           "people-hugging"};
}  // namespace

TodaysChange ruleOfDifficulty(int index) {
    const std::string rule =
        LocalLanguage::GetTipsFormat(tips::difficultyRule(index), Config::LevelDiffValue[index]);
    // Without a colon find answers npos, which min cuts to the length: the whole text becomes the
    // name and words stays empty.
    const std::size_t colon = std::min(rule.find(':'), rule.size());
    return {.icon = rules[index],
            .name = rule.substr(0, colon),
            .words = colon < rule.size() ? rule.substr(colon + 1) : ""};
}

std::vector<TodaysChange> changesOfToday() {
    constexpr int burden = 1;
    std::vector<TodaysChange> changes;
    for (int i = 0; i < rulesOfDifficulty(GameCtrl::diff()); ++i) changes.push_back(ruleOfDifficulty(i));
    for (const ChallengeEffectTable* effect : GameCtrl::effectsOfToday())
        changes.push_back({.icon = effect->Icon,
                           .name = effect->Name,
                           .words = GString::Format(effect->Des, effect->Value1, effect->Value2),
                           .isBurden = effect->Type == burden,
                           .badDay = effect->Id});
    return changes;
}
