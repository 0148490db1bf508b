/*
 * Both sums are worked out afresh from the tables and the attributes as they stand at the call.
 * The hero's adds up the worth of the given skills, multiplies it by her attack and divides it by
 * her pause; the towers' adds up tower by tower. Both go through withGreatHits() and felt(), so
 * great hits and the resistances of the current battle weigh alike on either side.
 */
#include "game/battle/cards/dealtASecond.h"

#include <algorithm>

#include "engine/base/numbers.h"
#include "game/battle/BaseGameCtrl.h"
#include "game/battle/enemies/EnemyHit.h"
#include "game/battle/hero/playerCtrl.h"
#include "game/battle/towers/TowerMng.h"
#include "game/configdb/ExcelDB.h"
#include "game/configdb/skillTables.h"
#include "game/configdb/towerTables.h"
#include "game/core/PoolMng.h"
#include "game/core/names/attributes.h"
#include "game/core/names/attributes/elements.h"
#include "game/core/names/attributes/hits.h"
#include "game/core/names/attributes/rates.h"
#include "game/core/names/attributes/towers.h"
#include "game/core/names/skills.h"
#include "game/growth/PlayerAttr.h"

namespace {
// The average over many hits. If greatFactor were 2, 50 percent with 20 more would give 1 + 0.5 *
// 1.2 = 1.6 times the damage. Chances beyond 100 percent add nothing.
float withGreatHits(float damage, float percent, float more) {
    const float share = std::clamp(percent / 100.0f, 0.0f, 1.0f);
    return damage * (1.0f + share * (EnemyHit::greatFactor - 1.0f + more / 100.0f));
}

// How well the monsters of this battle take an element.
float felt(int element) {
    const BaseGameCtrl* const battle = PoolMng::GetGameCtrl();
    if (!battle) return 1.0f;
    const DamageTypes& types = battle->damageTypes;
    // Without the floor, a strongly resisted element would count as negative and eat into what the
    // other skills deal.
    return std::max(1.0f + types.EnemyResistance(attributes::damageOf(element)) -
                        types.EnemyResistance(attributes::resisted(element)),
                    0.0f);
}

float givenBy(const skillChoices::Known& known, int attribute) {
    const PassiveSkillTable* const habit =
        ExcelDB::Instance().PassiveSkillTable(known.ofAttribute(attribute));
    if (!habit) return 0.0f;
    // Up to lastOfShare a Value is a share of the base attribute, beyond it a plain amount: 0.2 on
    // a base of 50 gives 10, while a plain 3 stays 3.
    const bool isShare = habit->Id <= skills::lastOfShare;
    return habit->Value * (isShare ? PlayerAttr::Instance().Attr(attribute, Values::Base) : 1.0f);
}

// An attribute of our hero, had she these habits in place of her own.
float heroWith(const skillChoices::Known& known, int attribute) {
    const playerCtrl* const hero = playerCtrl::Instance;
    const skillChoices::Known own{{}, hero ? hero->passiveSkillList : std::vector<int>()};
    // The current value has her own habits in it, so their part is taken out again: 130 with 10 of
    // her own and 25 from the given ones makes 145.
    return PlayerAttr::Instance().Attr(attribute) + givenBy(known, attribute) - givenBy(own, attribute);
}

// A card says the same wherever she stands, and however she feels just now.
float atHerBest() {
    const PlayerAttr::Battle now = PlayerAttr::battle(0);
    // A lowered attackShare counts as none, so the divisor stays at 1 or more. With 0.5 lasting
    // and 0.3 passing the factor is 1.8 / 1.5 = 1.2.
    const float share = std::max(1.0f + now.attackShare, 1.0f);
    return (share + now.passing) / share;
}

float byTower(const TowerInfoTable& tower, float more) {
    const TowerAttr& own = TowerMng::GetTowerAttr(tower.Id);
    const auto attr = [&own](int attribute) { return own.Attr(attribute, Values::Added); };
    // How much faster it is than its table row says; the lower bound keeps a row with speed 0 from
    // dividing by zero.
    const float faster = attr(attributes::attackSpeed) / std::max(tower.AtkSpeed, 0.01f);
    return withGreatHits(attr(attributes::attack) * tower.Worth * faster, attr(attributes::greatHits),
                         attr(attributes::greatDamage)) *
           (1.0f + more / 100.0f) * felt(tower.DamageType);
}
}  // namespace

float dealtASecond::byHero(const skillChoices::Known& known) {
    constexpr float shortestPause = 0.2f;
    float worth = 0.0f;
    for (const int skill : known.active) {
        const SkillTable* const row = ExcelDB::Instance().SkillTable(skill);
        if (row) worth += row->Worth * felt(parseInt(row->DamageType).value_or(0));
    }
    // One second, changed by waitingTime: -0.3 leaves 0.7, and -0.9 counts as 0.2, which also
    // rules out a division by zero.
    const float pause = std::max(1.0f + heroWith(known, attributes::waitingTime), shortestPause);
    return withGreatHits(worth * heroWith(known, attributes::attack) * atHerBest() / pause,
                         heroWith(known, attributes::greatHits), heroWith(known, attributes::greatDamage));
}

float dealtASecond::byTowers(const OrderedMap<int, int>& taken) {
    float sum = 0.0f;
    for (const TowerInfoTable& tower : ExcelDB::Instance().TowerInfoTable()) {
        // A tower deals something only if its own Id is among the taken cards.
        if (!taken.contains(tower.Id)) continue;
        float more = 0.0f;
        for (const auto& [card, times] : taken) {
            const TowerSkillTable* const row = ExcelDB::Instance().TowerSkillTable(card);
            // Percents add up before they are applied: a card with 10 taken three times gives 30,
            // and so 1.3 times the damage.
            if (row && row->AdditionId == tower.Id) more += static_cast<float>(row->More * times);
        }
        sum += byTower(tower, more);
    }
    return sum;
}
