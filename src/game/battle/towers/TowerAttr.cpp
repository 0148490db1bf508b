/*
 * Sums up what one type of tower can do for one user. Init wipes the object and calls RefreshAttr,
 * which refills the base from the tables and the hero's attributes, and the added layers from
 * artifacts, hero and gems, each on its own. Attr puts base, layers and a battle's cards together
 * whenever it is asked, so no combined value is stored and one part can be refreshed without the
 * others. GetAttr instead spreads base and layers over the keys of a map, a layerStep apart.
 */
#include "game/battle/towers/TowerAttr.h"

#include <algorithm>

#include "engine/base/Log.h"
#include "engine/base/numbers.h"
#include "engine/object/Component.h"
#include "game/battle/towers/TowerMng.h"
#include "game/configdb/ExcelDB.h"
#include "game/configdb/towerTables.h"
#include "game/core/names/attributes.h"
#include "game/core/names/attributes/gifts.h"
#include "game/core/names/attributes/hits.h"
#include "game/core/names/attributes/rates.h"
#include "game/core/names/attributes/towers.h"
#include "game/core/names/events/towers.h"
#include "game/core/names/settings/shown.h"
#include "game/core/names/techs.h"
#include "game/growth/AttributeFacts.h"
#include "game/growth/GemMng.h"
#include "game/growth/artifactEffects.h"
#include "game/player/SettingMng.h"
#include "game/player/UserData.h"

namespace {
// Past the keys of the three added layers, so a level's values don't meet them in one map as long
// as ids stay below layerStep.
constexpr int levelLayer = 3 * PlayerAttr::layerStep;
}  // namespace

// The wipe also drops what a battle's cards gave. Ids and level must be set before the refresh,
// since the sums look them up.
void TowerAttr::Init(int towerId, int ofUser, int atLevel) {
    *this = {};
    m_towerId = towerId;
    uid = ofUser;
    level = atLevel;
    RefreshAttr();
}

// Values::Battle sums nothing anew, because the cards write their values directly. The event is
// fired for our own towers alone.
void TowerAttr::RefreshAttr(Values values, Source source, bool tell) {
    if (values == Values::All || values == Values::Base) sumBase();
    if (values == Values::All || values == Values::Added) {
        if (source == Source::All || source == Source::Gems) sumGems();
        if (source == Source::All || source == Source::Artifacts) sumArtifacts();
        if (source == Source::All || source == Source::Hero) sumHero();
    }
    if (tell && uid == 0) fire(events::towerAttributesChanged, m_towerId);
}

void TowerAttr::sumBase() {
    BaseAttr.clear();
    ExcelDB& db = ExcelDB::Instance();
    const TowerInfoTable* const tower = db.TowerInfoTable(m_towerId);
    // Its save may tell of its first level only once it has been built.
    const int own = std::max(TowerMng::GetLevel(m_towerId, uid), tower ? tower->BaseLevel : 0);
    // A preview's level wins over the saved one: level 12 asks for row 12, though the save may say
    // 5.
    AttributeMap ofLevel = RefreshTowerLvAttrValue(m_towerId, level > 0 ? level : own);
    if (!tower || ofLevel.empty()) {
        return Log::errorOnce("There is no tower " + std::to_string(m_towerId) + " of its level");
    }
    const auto hero = [this](int attribute) {
        return PlayerAttr::Instance().Attr(attribute, Values::All, uid);
    };
    // The level's values are read from their own layer and stored under the plain ids. With 60 of
    // attack from the level and 15 from the hero's towerAttack, the base attack is 75.
    const std::pair<int, float> values[] = {
        {attributes::attack, ofLevel[levelLayer + attributes::attack] + hero(attributes::towerAttack)},
        {attributes::health, ofLevel[levelLayer + attributes::health] + hero(attributes::towerHealth)},
        {attributes::reach, tower->Range},
        {attributes::attackSpeed, tower->AtkSpeed},
        {attributes::greatHits, tower->Crit + hero(attributes::towerGreatHits)},
        {attributes::greatDamage, hero(attributes::towerGreatDamage)},
        {attributes::repairSeconds, static_cast<float>(tower->RebuildCD)},
        {attributes::shots, 1.0f},
        {attributes::bulletSpeed, tower->BulletSpeed},
        {attributes::damageOfAHit, hero(attributes::towerDamageOfAHit)},
        {attributes::towerWalls, hero(attributes::towerWalls)},
    };
    for (const auto& [attribute, value] : values) BaseAttr.set(attribute, value);
}

void TowerAttr::sumArtifacts() { fit(artifactsOf(UserData::saveOf(uid), m_towerId)); }

// Replaces the whole first layer, so artifacts that are no longer fitted leave nothing behind.
void TowerAttr::fit(const FittedArtifacts& artifacts) { AddAttr[0] = RefreshArtiAttrValue(artifacts); }

void TowerAttr::sumHero() {
    AttributeSet& shares = AddAttr[1];
    // Cleared before the tech is looked up, so without a row for its level the hero adds nothing.
    shares.clear();
    const int tech = TowerMng::GetTechLevel(techs::wrensAdvice, uid);
    const TowerTechUpgradeTable* const row = TowerMng::techRow(techs::wrensAdvice, tech);
    if (!row) return;
    const auto hero = [this](int attribute) {
        return PlayerAttr::Instance().Attr(attribute, Values::All, uid);
    };
    float attack = hero(attributes::attack);
    float health = hero(attributes::health) * (1.0f + hero(attributes::healthRate));
    if (uid != 0) {  // as he has last seen them, but no more than his save gives
        attack = std::min(attack, static_cast<float>(SettingMng::Get(settings::shownHeroAttack, uid)));
        health = std::min(health, static_cast<float>(SettingMng::Get(settings::shownHeroHealth, uid)));
    }
    // With 12 percent and a hero's attack of 500 the tower gains 12 * 500 * 0.01 = 60.
    const float percent = static_cast<float>(roundHalfEven(row->Value1));
    shares.set(attributes::attack, percent * attack * 0.01f);
    shares.set(attributes::health, percent * health * 0.01f);
}

void TowerAttr::sumGems() {
    const GemEffects effects = GemMng::effectsFor(m_towerId, uid);
    AddAttr[2] = effects.attributes;
    timedAttack = effects.timedAttack;
}

namespace {
// The table names no rate for health, since the hero's is scaled by those who read it.
int rateOf(int attribute) {
    return attribute == attributes::health ? attributes::healthRate : AttributeFacts::of(attribute).rate;
}
}  // namespace

// Points are summed first, then scaled by the rate, then the fixed part follows. A base of 100
// with 20 added and a rate of 0.1 gives 120 * 1.1 = 132.
float TowerAttr::Attr(int attribute, Values values) const {
    float value = BaseAttr[attribute];
    if (values == Values::All || values == Values::Added) value += added(attribute);
    if (values == Values::All || values == Values::Battle) value += TempAttr[attribute];
    if (const int rate = rateOf(attribute); rate > 0) {
        // The rate is an attribute too, summed from the same values. The recursion ends at one
        // without a rate, so rates must not refer to each other in a circle.
        const float share = Attr(rate, values);
        // For waitingTime the share is taken off: 0.2 leaves 0.8 of the value.
        value *= rate == attributes::waitingTime ? 1.0f - share : 1.0f + share;
    }
    // Comes after the rate so as not to be scaled by it. On a share it works as a percentage: 150
    // turns 0.2 into 0.3, while 0 leaves the share as it is.
    if (const float fixed = fixedAttr[attribute]; !AttributeFacts::of(attribute).isShare) {
        value += fixed;
    } else if (fixed > 0.0f) {
        value *= fixed * 0.01f;
    }
    return attribute == attributes::attackForNow ? value + timedAttack.now() : value;
}

float TowerAttr::MergeAdd(int attribute) const {
    // A plain value's fixed part is in both calls and cancels out. A base of 100, 20 added and an
    // added rate of 0.1 give 132 - 100 = 32.
    return Attr(attribute, Values::Added) - Attr(attribute, Values::Base);
}

float TowerAttr::added(int attribute, int fromLayer) const {
    float sum = 0.0f;
    for (int layer = fromLayer; layer < sources; ++layer) sum += AddAttr[layer][attribute];
    return sum;
}

AttributeMap TowerAttr::GetAttr() const {
    AttributeMap all;
    std::vector<int> usedRates;
    BaseAttr.forEach([&](int id, float value) {
        const int rate = AttributeFacts::of(id).rate;
        const bool isScaled = rate > 0 && BaseAttr.contains(rate);
        all[id] = isScaled ? value * (1.0f + BaseAttr[rate]) : value;
        if (isScaled) usedRates.push_back(rate);
    });
    for (int layer = 0; layer < sources; ++layer) {
        // A copy, since the first layer gets extra ids below that must not stay in AddAttr.
        AttributeSet given = AddAttr[layer];
        // What only has a rate gains as well: else another antique could lower the power by its lack of
        // points.
        if (layer == 0) BaseAttr.forEach([&given](int id, float) { given.add(id, 0.0f); });
        given.forEach([&](int id, float) {
            const int rate = AttributeFacts::of(id).rate;
            if (std::ranges::count(usedRates, rate) > 0) return;
            // What comes from further layers counts in each of them.
            float value = added(id, layer);
            // The rate counts on the base alone: 0.1 on a base of 100 adds 10.
            if (layer == 0 && rate > 0) value += added(rate) * BaseAttr[id];
            // With 5, 10 and 20 in layers 0 to 2, the three keys get 35, 30 and 20. The first key
            // is the plain id, so its 35 goes on top of the base.
            all[id + layer * PlayerAttr::layerStep] += value;
        });
    }
    return all;
}

AttributeMap TowerAttr::RefreshTowerLvAttrValue(int towerType, int level) {
    ExcelDB& db = ExcelDB::Instance();
    const TowerInfoTable* const tower = db.TowerInfoTable(towerType);
    const TowerUpgradeTable* const factor =
        db.TowerUpgradeTable(level < 0 ? TowerMng::GetLevel(towerType) : level);
    AttributeMap values;
    // The empty map is how sumBase learns that the tower or its level is missing.
    if (!tower || !factor) return values;
    values[levelLayer + attributes::attack] = tower->Attack * static_cast<float>(factor->Atk);
    values[levelLayer + attributes::health] = tower->HP * static_cast<float>(factor->Hp);
    return values;
}
