/*
 * Keeps a monster's fires and turns them into damage. Burn enters or renews a fire in
 * m_BurnFactors, burnOn runs them down in each physics step and sends their damage through addHp,
 * and ClearBurn drops list, flames and warm look together. While isFireHurting is set, the damage
 * code neither flashes nor shows the hit.
 */
#include <algorithm>
#include <utility>

#include "game/battle/Moments.h"
#include "game/battle/enemies/enemyCtrl.h"
#include "game/core/AssetMng.h"

namespace {
constexpr int burningEffect = 213, inFlamesEffect = 214;
constexpr float flameDepth = 0.4f;  // below the centre of a common monster
}  // namespace

void enemyCtrl::Burn(const Strike::Fire& fire, int damageSource) {
    using enum Strike::Fire::Kind;
    if (IsDead || fire.times <= 0) return;
    if (fire.kind == Alight || fire.kind == InFlames) catchFire(fire.kind == InFlames);
    const float first = fire.kind == Curse ? 0.0f : fire.interval;
    const BurnFactor made{fire.damage, first, fire.interval, fire.times, damageSource};
    const auto isSame = [damageSource](const BurnFactor& other) {
        return other.damageSource == damageSource;
    };
    const auto last = std::find_if(m_BurnFactors.rbegin(), m_BurnFactors.rend(), isSame);
    const bool startsAnew = fire.kind == Poison || fire.kind == Curse;
    // Poison and Curse renew the latest fire of their source; the other kinds pile up, each with
    // its own clock.
    if (!startsAnew || last == m_BurnFactors.rend()) return m_BurnFactors.push_back(made);
    const float running = last->cd;
    *last = made;
    // A new curse hurts in the next step, so a renewed one keeps the old clock, or each renewal
    // would hurt at once.
    if (fire.kind == Curse) last->cd = running;
}

void enemyCtrl::catchFire(bool isInFlames) {
    if (!std::exchange(isAlight, true) && materIdx == Normal) SetColorNormal();
    LifeRef<Object>& slot = isInFlames ? flameEffect : burnEffect;
    if (slot) return;
    const Template* const effect = AssetMng::LoadSkillAsset(isInFlames ? inFlamesEffect : burningEffect);
    slot = Moments::current().flames.show(effect, hook(0.0f), &object());
    if (slot && isInFlames) keepSize(*slot, 1.0f);
    if (slot) putToFeet(*slot->child(0));
}

// Also of those who are much taller than the others.
void enemyCtrl::putToFeet(Object& flames) const {
    const float size = girth() / std::abs(flames.parent()->worldScale().y);
    flames.setLocalPosition({0.0f, -flameDepth * size});
    flames.setScale(size);
}

void enemyCtrl::burnOn(float seconds) {
    if (m_BurnFactors.empty()) return;
    // Backwards, so that an erased entry shifts only those already done.
    for (std::size_t i = m_BurnFactors.size(); i-- > 0;) {
        BurnFactor& fire = m_BurnFactors[i];
        fire.cd -= seconds;
        if (fire.cd > 0.0f) continue;
        // The overshoot is kept: at -0.03 with an interval of 1 the next wait is 0.97.
        fire.cd += fire.interval;
        const BurnFactor now = fire;
        if (--fire.times <= 0) m_BurnFactors.erase(m_BurnFactors.begin() + static_cast<std::ptrdiff_t>(i));
        isFireHurting = true;
        addHp(-(now.burnDamage + maxHp * m_LifeRate), now.damageSource);
        isFireHurting = false;
        if (IsDead) return AttackShake();
    }
    if (m_BurnFactors.empty()) ClearBurn();
}

void enemyCtrl::ClearBurn() {
    m_BurnFactors.clear();
    detach(burnEffect);
    detach(flameEffect);
    if (std::exchange(isAlight, false) && materIdx == Normal) SetColorNormal();
    // Once the fire is out it no longer explodes at death.
    reomveDebuff(BuffType::EnemyDeadBoom);
}
