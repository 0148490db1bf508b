/*
 * Sums up what the dragon has in attack, health and other attributes, for each player by uid, and
 * rates its power. The base comes from its level and from what the hero gives it, the rest from
 * gems. Both sums are kept in DragonData and made when somebody first asks, so a later change of
 * level, hero or gems shows only after RefreshAttr().
 */
#include "game/battle/dragon/DragonAttr.h"

#include <algorithm>

#include "engine/base/Log.h"
#include "engine/base/numbers.h"
#include "game/configdb/ExcelDB.h"
#include "game/configdb/dragonTables.h"
#include "game/core/names/attributes.h"
#include "game/core/names/attributes/elements.h"
#include "game/core/names/attributes/gifts.h"
#include "game/core/names/attributes/hits.h"
#include "game/core/names/attributes/rates.h"
#include "game/core/names/fightingPower.h"
#include "game/core/names/settings/levels.h"
#include "game/growth/AttributeFacts.h"
#include "game/growth/GemMng.h"
#include "game/player/SettingMng.h"

DragonAttr DragonAttr::instance;

DragonAttr::DragonData& DragonAttr::dataOf(int uid) {
    DragonData& data = Player::part<DragonData>(uid);
    if (!data.isSummed) instance.RefreshAttr(Values::All, uid);
    return data;
}

void DragonAttr::RefreshAttr(Values values, int uid) {
    DragonData& data = Player::part<DragonData>(uid);
    // The first call sums everything, whatever was asked for. The mark is set before the work
    // because GetDragonAtkHp() comes back here through Attr() and dataOf(), which would otherwise
    // start over without end.
    if (!std::exchange(data.isSummed, true)) values = Values::All;
    if (values != Values::Base) sumGems(data, uid);  // first, since the base has their health rate in it
    // The base health stays as it was then, even if the health rate of the gems has changed.
    if (values == Values::Added) return;
    const Strength strength = GetDragonAtkHp(0, uid);
    data.BaseAttr.clear();
    data.BaseAttr.set(attributes::attack, static_cast<float>(strength.attack));
    data.BaseAttr.set(attributes::health, static_cast<float>(strength.health));
}

void DragonAttr::sumGems(DragonData& data, int uid) {
    const GemEffects effects = GemMng::effectsFor(gemTargets::dragon, uid);
    data.AddAttr = effects.attributes;
    data.healthLosses = effects.healthLosses;
    data.timedAttack = effects.timedAttack;
}

float DragonAttr::Attr(int attribute, Values values, int uid) {
    return valueOf(dataOf(uid), attribute, values);
}

float DragonAttr::valueOf(const DragonData& data, int attribute, Values values) {
    const AttributeFacts& facts = AttributeFacts::of(attribute);
    // Table values above 0 are the hero's.
    float value = std::min(facts.initValue, 0.0f) + data.BaseAttr[attribute];
    if (values != Values::Base) value += data.AddAttr[attribute];
    // The rate is an attribute itself and may have its own rate, so the table must not lead round
    // in a circle.
    const float rate = facts.rate > 0 ? valueOf(data, facts.rate, values) : 0.0f;
    // A rate of 0.2 makes a waiting time 0.8 times as long but raises other values to 1.2 times.
    value *= facts.rate == attributes::waitingTime ? 1.0f - rate : 1.0f + rate;
    // Added after the rate, which therefore doesn't raise it, and asked anew at each call since it
    // changes with time.
    return attribute == attributes::attackForNow ? value + data.timedAttack.now() : value;
}

namespace {
// Percent of the hero's health that his sixth skill gives the dragon.
float sharedHealth(int dragonLevel, int uid) {
    constexpr int warmHeart = 6;
    ExcelDB& db = ExcelDB::Instance();
    const DragonSkillInfoTable* const skill = db.DragonSkillInfoTable(warmHeart);
    if (!skill || dragonLevel < skill->UnlockLevel) return 0.0f;
    const DragonSkillTable* const row = db.DragonSkillTable(warmHeart, SettingMng::Get(skill->LevelSet, uid));
    return row ? row->Damage : 0.0f;
}
}  // namespace

DragonAttr::Strength DragonAttr::GetDragonAtkHp(int level, int uid) {
    // 0 stands for the level that the player has reached, at least 1. Any other level can be asked
    // for as well, with the hero and gems of now.
    if (level <= 0) level = std::max(SettingMng::Get(settings::dragonLevel, uid), 1);
    const DragonUpgradeTable* const row = ExcelDB::Instance().DragonUpgradeTable(level);
    if (!row) {
        Log::errorOnce("DragonUpgradeTable: there is no level " + std::to_string(level));
        return {};
    }
    Strength strength{row->Atk, row->Hp};
    const auto hero = [uid](int attribute) {
        return PlayerAttr::Instance().Attr(attribute, Values::All, uid);
    };
    const float heroHealth = hero(attributes::health) * (hero(attributes::healthRate) + 1.0f);
    // The order counts. With 1000 health and a rate of 0.5 the hero has 1500, and 20 percent of it
    // adds 300 to a row of 500. A dragon's rate of 0.5 then makes 800 into 1200, and only after
    // that come the hero's fixed gifts, which no rate raises.
    strength.health += roundDown(heroHealth * sharedHealth(level, uid) * 0.01f);
    const float rate = Attr(attributes::healthRate, Values::All, uid);
    if (rate > 0.0f) strength.health += roundDown(rate * static_cast<float>(strength.health));
    strength.health += cutToZero(hero(attributes::dragonHealth));
    strength.attack += cutToZero(hero(attributes::dragonAttack));
    return strength;
}

AttributeMap DragonAttr::RefreshAddAttrValue() {
    AttributeMap values;
    // Relies on the attributes between these two having consecutive numbers; both ends are
    // included.
    for (int attribute = attributes::damageOfAHit; attribute <= attributes::fireDamage; ++attribute) {
        values[attribute] = Attr(attribute);
    }
    return values;
}

int DragonAttr::GetDragonPower(int uid) {
    const Strength strength = GetDragonAtkHp(0, uid);
    int power = AttributeFacts::of(attributes::attack).power * strength.attack +
                AttributeFacts::of(attributes::health).power * (strength.health / dragonHealthOfOne);
    ExcelDB& db = ExcelDB::Instance();
    for (const DragonSkillInfoTable& skill : db.DragonSkillInfoTable()) {
        const int skillLevel = SettingMng::Get(skill.LevelSet, uid);
        // Each level adds its own power: a skill at level 3 counts the rows 1, 2 and 3. At level 0
        // it adds nothing, and the first missing row ends the sum.
        for (int level = 1; level <= skillLevel; ++level) {
            const DragonSkillTable* const row = db.DragonSkillTable(skill.Id, level);
            if (!row) break;
            power += row->Power;
        }
    }
    return power;
}

void DragonAttr::RefreshDragonPower(bool refresh) {
    Power = GetDragonPower();
    if (refresh) PlayerAttr::refreshTotalPower();
}
