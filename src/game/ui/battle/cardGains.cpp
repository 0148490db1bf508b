/*
 * Works out what a card would change, as a value now, a value next and the share already had. Both
 * entry points compare the damage dealt in a second without and with the card. If that looks the
 * same, a skill is measured by what the hero can bear and then by its own change, while a tower
 * card goes straight to its own change.
 */
#include "game/ui/battle/cardGains.h"

#include <fmt/format.h>

#include <algorithm>
#include <string>

#include "engine/base/numbers.h"
#include "game/battle/BaseGameCtrl.h"
#include "game/battle/cards/dealtASecond.h"
#include "game/battle/hero/playerCtrl.h"
#include "game/configdb/ExcelDB.h"
#include "game/configdb/skillTables.h"
#include "game/configdb/towerTables.h"
#include "game/core/PoolMng.h"
#include "game/core/Util.h"
#include "game/core/language/LocalLanguage.h"
#include "game/core/language/localNumbers.h"
#include "game/core/names/attributes.h"
#include "game/core/names/attributes/gains.h"
#include "game/core/names/attributes/hits.h"
#include "game/core/names/attributes/rates.h"
#include "game/core/names/tips/cards.h"

namespace {
using cardGains::Gain;
using skillChoices::Known;

// 9851, 19.8K: cards that lie side by side differ in the third digit.
std::string text(float value) {
    const int number = roundHalfEven(value);
    // The rounded number picks the form, so 9999.6 counts as 10,000 and reads 10.0K.
    const bool needsDigit = number >= 10'000 && number < 100'000;
    return needsDigit ? localNumbers::text(fmt::format("{:.1f}K", value / 1000.0f)) : Util::FormatNum(number);
}

// Compares what is printed: 19,810 and 19,840 both read 19.8K, so nobody would see a gain.
bool isFelt(float now, float next) { return text(now) != text(next); }

Gain growth(int what, float now, float next) {
    // Going from 150 to 200 gives a share of 0.75. Nothing to come gives 0, which also avoids
    // dividing by zero.
    return {{.what = LocalLanguage::GetTips(what), .now = text(now), .next = text(next)},
            next > 0.0f ? std::clamp(now / next, 0.0f, 1.0f) : 0.0f};
}

// Health and armour in one.
float bearable(const Known& known) {
    constexpr float leastFelt = 0.1f;  // of a hit
    const auto attr = [&known](int attribute) { return dealtASecond::heroWith(known, attribute); };
    // Health 1000 with a rate of 0.2 and armour of 0.5 bears 1000 * 1.2 / 0.5 = 2400. Armour above
    // 0.9 counts as 0.9, or the result would grow without bound and then turn negative.
    return attr(attributes::health) * (1.0f + attr(attributes::healthRate)) /
           std::max(1.0f - attr(attributes::armour), leastFelt);
}

// What is neither, as a share of what everybody has.
Gain ofHabit(int skill) {
    constexpr int healing = 11, thorns = 24;
    const PassiveSkillTable* const next = ExcelDB::Instance().PassiveSkillTable(skill);
    const skillLooks::Change change = skillLooks::change(skill);
    if (!next || next->AttrId == attributes::letterReach) return {change};
    const PassiveSkillTable* const now = ExcelDB::Instance().PassiveSkillTable(next->PreSkillId);
    // Healing and thorns start from nothing, the rest from a whole. A value of 0.1 rising to 0.2
    // is thus half had for thorns, but elsewhere reads 110% and 120%.
    const float usual = next->AttrId == healing || next->AttrId == thorns ? 0.0f : 1.0f;
    const float had = usual + (now ? now->Value : 0.0f), has = usual + next->Value;
    if (usual == 0.0f) return {change, had / has};
    const auto percent = [](float share) {
        return localNumbers::percent(std::to_string(roundHalfEven(100.0f * share)));
    };
    return {{.what = change.what, .now = percent(had), .next = percent(has)}, had / has};
}

// A page may raise one skill twice: the second card goes on where the first one ends.
void learnStepBefore(Known& known, int skill) {
    ExcelDB& tables = ExcelDB::Instance();
    const SkillTable* const active = skillChoices::isActive(skill) ? tables.SkillTable(skill) : nullptr;
    const PassiveSkillTable* const habit =
        skillChoices::isPassive(skill) ? tables.PassiveSkillTable(skill) : nullptr;
    // If level 2 and level 3 lie side by side, the second card is measured from 2 to 3. A skill of
    // which the hero has nothing yet is left out, so its card shows the whole gain.
    if (active && active->PreSkillId > 0 && known.ofType(active->Type) > 0) known.learn(active->PreSkillId);
    if (habit && habit->PreSkillId > 0 && known.ofAttribute(habit->AttrId) > 0)
        known.learn(habit->PreSkillId);
}

Gain tea(const playerCtrl& hero) {
    // Healing stops at full health; a hero who has it already sees the same number twice and a
    // share of 1.
    return growth(tips::health, hero.curHp,
                  std::min(hero.curHp + Choices::heroHealing * hero.maxHp, hero.maxHp));
}
}  // namespace

Gain cardGains::ofSkill(int skill) {
    const playerCtrl* const hero = playerCtrl::Instance;
    if (!hero) return {skillLooks::change(skill)};
    if (skill >= skillChoices::tea) return tea(*hero);
    Known now{hero->skillList, hero->passiveSkillList};
    learnStepBefore(now, skill);
    // Taken after the step before is learnt, so the two differ by this card alone.
    Known then = now;
    then.learn(skill);
    const float deals = dealtASecond::byHero(now), willDeal = dealtASecond::byHero(then);
    if (isFelt(deals, willDeal)) return growth(tips::dealtASecond, deals, willDeal);
    const float bears = bearable(now), willBear = bearable(then);
    return isFelt(bears, willBear) ? growth(tips::bearable, bears, willBear) : ofHabit(skill);
}

Gain cardGains::ofTowerCard(const TowerSkillTable& card) {
    const BaseGameCtrl* const battle = PoolMng::GetGameCtrl();
    // A copy, since the card is only tried out and the battle's own counts must stay.
    OrderedMap<int, int> taken = battle ? battle->side().dic_towerSkillTimes : OrderedMap<int, int>();
    const float deals = dealtASecond::byTowers(taken);
    // Keeps the count from before while the map goes one up: with 2 taken, times is 2 and the map
    // holds 3.
    const int times = taken[card.Id]++;
    const float willDeal = dealtASecond::byTowers(taken);
    if (isFelt(deals, willDeal)) return growth(tips::dealtASecond, deals, willDeal);
    return {skillLooks::towerChange(card, times)};
}
