/*
 * Puts into one sentence what a card changes in the battle. The card's id decides the way: an
 * active skill is told by its own effect or by the step from the star before it, a habit by its
 * whole value, and any other card by the text that skillLooks has for it. The tables come from
 * ExcelDB, and the running hero tells whether a skill is new to him. Nothing is stored here, so
 * the same card can read differently once he has learned something.
 */
#include "game/ui/battle/cardWords.h"

#include <algorithm>
#include <cmath>
#include <string_view>

#include "engine/base/numbers.h"
#include "game/battle/cards/skillChoices.h"
#include "game/battle/hero/playerCtrl.h"
#include "game/configdb/ExcelDB.h"
#include "game/configdb/skillTables.h"
#include "game/core/language/LocalLanguage.h"
#include "game/core/language/localNumbers.h"
#include "game/core/names/attributes/gains.h"
#include "game/core/names/attributes/hits.h"
#include "game/core/names/tips/cards.h"
#include "game/core/names/tips/counts.h"
#include "game/ui/battle/skillLooks.h"

namespace {
// 0.25 gives "25" before the language adds its sign. The minus is dropped, so the sentence around
// it has to say whether something grows or shrinks.
std::string percent(float share) {
    return localNumbers::percent(std::to_string(std::abs(roundHalfEven(100.0f * share))));
}

// What it does from its first star on.
std::string firstEffect(const SkillTable& skill) {
    // Goes back through PreSkillId until no row is found. The chain has to end somewhere: a ring
    // in the table would never let go.
    const SkillTable* first = &skill;
    while (const SkillTable* const before = ExcelDB::Instance().SkillTable(first->PreSkillId)) first = before;
    return std::string(first->Des);
}

// Some new forms say it all again: whoever comes too near regrets it, whoever comes too near freezes.
bool beginAlike(std::string_view one, std::string_view other) {
    // Whole numbers spare a division: of texts with 30 and 50 characters, the first 12 have to
    // agree, as 5 * 12 >= 2 * 30. An empty text counts as alike.
    constexpr std::ptrdiff_t most = 5, alike = 2;  // so much of the shorter one
    const auto same = std::ranges::mismatch(one, other).in1 - one.begin();
    return most * same >= alike * std::min(std::ssize(one), std::ssize(other));
}

// More of it, through more of them, or larger: whatever differs first.
std::string step(const SkillTable& now, const SkillTable& next) {
    const int words = tips::skillStep(next.Type);
    if (next.BulletCount > now.BulletCount)
        return LocalLanguage::GetTipsFormat(words, next.BulletCount, now.BulletCount);
    if (next.Penetrate > now.Penetrate)
        return LocalLanguage::GetTipsFormat(words, next.Penetrate, now.Penetrate);
    // From a scale of 1.0 to 1.25 it tells 25 percent more. Where nothing has grown, the
    // description of the next star has to do.
    return next.Scale > now.Scale
               ? LocalLanguage::GetTipsFormat(words, percent(next.Scale / now.Scale - 1.0f))
               : std::string(next.Des);
}

std::string ofActive(const SkillTable& skill) {
    const playerCtrl* const hero = playerCtrl::Instance;
    // 0 stands for no skill of this type yet, so there is nothing to compare with. Without a hero
    // the card is told as a step.
    if (hero && hero->SkillIdOfType(skill.Type) == 0) {
        const std::string first = firstEffect(skill);
        return beginAlike(first, skill.Des) ? std::string(skill.Des) : first;
    }
    // A skill without a row before it, or one beyond the last star, has no step to tell and shows
    // its own description.
    const SkillTable* const before = ExcelDB::Instance().SkillTable(skill.PreSkillId);
    return before && skill.Level <= skillLooks::lastStar ? step(*before, skill) : std::string(skill.Des);
}

std::string ofHabit(const PassiveSkillTable& habit) {
    // The id of the first star, under which the words for all stars are found: 1203 at level 3
    // gives 1201. So the stars of a habit need ids in a row.
    const int words = tips::habitStep(habit.Id - habit.Level + 1);
    if (habit.AttrId == attributes::letterReach)
        return LocalLanguage::GetTipsFormat(
            words, LocalLanguage::GetTipsFormat(tips::seconds, playerCtrl::secondsToTidy(habit)));
    // These two keep 15 for 15 percent, the others 0.15. Both have to reach percent() as 0.15.
    const bool countsPercents =
        habit.AttrId == attributes::greatHits || habit.AttrId == attributes::greatDamage;
    // All of it, or a third star would read as less than the first.
    return LocalLanguage::GetTipsFormat(words, percent(habit.Value / (countsPercents ? 100.0f : 1.0f)));
}
}  // namespace

std::string cardWords::ofSkill(int card) {
    ExcelDB& tables = ExcelDB::Instance();
    const SkillTable* const skill = skillChoices::isActive(card) ? tables.SkillTable(card) : nullptr;
    const PassiveSkillTable* const habit =
        skillChoices::isPassive(card) ? tables.PassiveSkillTable(card) : nullptr;
    return skill ? ofActive(*skill) : habit ? ofHabit(*habit) : skillLooks::skill(card).effect;
}
