/*
 * Turns a raw hit on a monster into its final size, using the attributes of whoever deals it.
 * Strengthen either makes the hit deadly or lets sharpen roll for a great hit and addShares
 * collect the bonus, then joins both with the flat damage of each hit. Damage is negative
 * throughout, so more damage means a lower hp. Healing the hero comes last because it depends on
 * the finished number.
 */
#include "game/battle/enemies/EnemyHit.h"

#include "engine/base/numbers.h"
#include "game/battle/BaseGameCtrl.h"
#include "game/battle/damageSources.h"
#include "game/battle/dragon/DragonAttr.h"
#include "game/battle/enemies/enemyCtrl.h"
#include "game/battle/hero/playerCtrl.h"
#include "game/battle/towers/TowerMng.h"
#include "game/core/PoolMng.h"
#include "game/core/names/attributes/gifts.h"
#include "game/core/names/attributes/hits.h"
#include "game/core/names/attributes/towers.h"
#include "game/core/names/suits.h"
namespace {
// Attributes of whoever deals the hit. Shares count on top of the damage and add up.
constexpr int stolenLife = 23;  // share of the damage that heals the hero
constexpr int anyDamage = 25;
constexpr int damageToThoseWhoStand = 26;
constexpr int killingHits = 27;  // share of all hits on common monsters
constexpr int damageToUnhurt = 28;
constexpr int damageToLeaders = 116;
constexpr int damageToHeld = 117;
constexpr int greatHitsOnUnhurt = 120;  // percent
constexpr int damageToUnused = 138;     // who do not resist
constexpr int luckyHealing = 180;       // of the hero, with some of his hits
constexpr float luck = 0.05f;
// What each hit does on top, whatever its size.
constexpr int ofEachSkillHit = 185;

constexpr float still = 0.001f;  // units a second
}  // namespace

// Gives one way to read attributes for three kinds of source. Hero skills are tested first, then
// the dragon, and whatever remains is looked up as a tower. A hero's skill without a hero reads 0
// everywhere.
struct EnemyHit::Attacker {
    int source;
    const playerCtrl* hero;  // whose skill it is, or else whose side
    int uid;

    bool isHero() const { return damageSources::isHeroSkill(source); }
    bool isDragon() const { return source >= damageSources::firstOfDragon; }
    float operator[](int attribute) const {
        if (isHero()) return hero ? hero->InitAttr[attribute] : 0.0f;
        if (isDragon()) return DragonAttr::Instance().Attr(attribute, Values::All, uid);
        return TowerMng::GetTowerAttr(damageSources::statisticsKey(source), uid).Attr(attribute);
    }
    float ofEachHit() const {
        if (isDragon()) return hero ? hero->InitAttr[attributes::dragonDamageOfAHit] : 0.0f;
        return (*this)[isHero() ? ofEachSkillHit : attributes::damageOfAHit];
    }
};

void EnemyHit::strengthen(const enemyCtrl& enemy) {
    if (source <= damageSources::nobody) return;
    const BaseGameCtrl* const battle = PoolMng::GetGameCtrl();
    // The hero is the one of the side opposite to the monster, even when a tower or the dragon
    // deals the hit.
    const playerCtrl* const foe = battle ? battle->GetPlayerCtrl(!enemy.inTeam1) : nullptr;
    const Attacker attacker{source, foe, foe ? foe->uid : 0};
    if (killsAtOnce(attacker, enemy)) {
        // Exactly the health that is left; great hits, shares and flat damage are skipped.
        hp = -enemy.curHp;
    } else {
        sharpen(attacker, enemy);
        addShares(attacker, enemy);
        // A hit of -100 with a bonus of 0.3 and 5 for each hit becomes -135. The lower bounds keep
        // a negative bonus or attribute from turning the hit into healing.
        hp = hp * std::max(1.0f + bonus, 0.0f) - std::max(attacker.ofEachHit(), 0.0f);
    }
    if (attacker.isHero()) healHero(attacker);
}

bool EnemyHit::killsAtOnce(const Attacker& attacker, const enemyCtrl& enemy) const {
    const float share = enemy.isCommon() ? attacker[killingHits] : 0.0f;
    // A share of 0.02 kills two of a hundred hits on average. Without a share no random number is
    // drawn.
    return share > 0.0f && BaseGameCtrl::chance().unit() < share;
}

void EnemyHit::sharpen(const Attacker& attacker, const enemyCtrl& enemy) {
    float percent = attacker[attributes::greatHits];
    if (enemy.curHp == enemy.maxHp) percent += std::max(attacker[greatHitsOnUnhurt], 0.0f);
    float damage = attacker[attributes::greatDamage];
    // Suits count for towers only.
    if (!attacker.isHero() && !attacker.isDragon()) {
        const int suit = cutToZero(attacker[attributes::suit]);
        if (suit == suits::sharp || (suit == suits::cold && enemy.isHeld()))
            percent += attacker[attributes::suitValue1];
        // Checked after the suit has added its own percent above, so that value helps to reach the
        // threshold.
        if (suit == suits::sharp && percent >= suits::manyGreatHits)
            damage += attacker[attributes::suitValue2];
    }
    // A dragon's hit that arrives as great is not multiplied a second time.
    if (attacker.isDragon() && isGreat) return;
    if (percent <= 0.0f || BaseGameCtrl::chance().unit() >= percent / 100.0f) return;
    isGreat = true;
    // An attribute of 50 makes the factor 1.8 + 0.5 = 2.3, so -100 becomes -230.
    hp *= greatFactor + damage / 100.0f;
}

// Shares are summed and not multiplied: 0.2 and 0.1 give 0.3 on top. Negative attributes count as
// 0.
void EnemyHit::addShares(const Attacker& attacker, const enemyCtrl& enemy) {
    const auto addIf = [&](bool isSo, int attribute) {
        if (isSo) bonus += std::max(attacker[attribute], 0.0f);
    };
    addIf(enemy.curHp == enemy.maxHp, damageToUnhurt);
    addIf(attacker.isHero(), anyDamage);
    addIf(attacker.isHero() && enemy.GetVelocity().length() < still, damageToThoseWhoStand);
    addIf(!enemy.isCommon(), damageToLeaders);
    // A hit that brings a status itself already counts as one on a held monster.
    addIf(enemy.isHeld() || bringsStatus, damageToHeld);
    addIf(!isResisted, damageToUnused);
}

void EnemyHit::healHero(const Attacker& attacker) const {
    // Measured by the whole hit, even if the monster had less health left: -200 with a share of
    // 0.1 heals 20.
    int health = cutToZero(-hp * std::max(attacker[stolenLife], 0.0f));
    const int lucky = cutToZero(attacker[luckyHealing]);
    if (lucky > 0 && BaseGameCtrl::chance().unit() < luck) health += lucky;
    playerCtrl* const hero = const_cast<playerCtrl*>(attacker.hero);
    if (health > 0 && hero) hero->addHp(static_cast<float>(health));
}
