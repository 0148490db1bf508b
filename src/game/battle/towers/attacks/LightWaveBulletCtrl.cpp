/*
 * Hits each victim once per shot, with a strike adjusted for that victim alone.
 */
#include "game/battle/towers/attacks/LightWaveBulletCtrl.h"

#include <algorithm>

#include "game/battle/BaseGameCtrl.h"
#include "game/battle/enemies/enemyCtrl.h"

COMPONENT(LightWaveBulletCtrl);

// Each hit is different.
void LightWaveBulletCtrl::touch(LivingObject& victim) {
    if (std::find(lit.begin(), lit.end(), &victim) != lit.end()) return;
    lit.push_back(&victim);
    // Kept to restore strike at the end; otherwise one victim's hold and burn would pass to the
    // next.
    const Strike plain = strike;
    // Each chance is rolled separately, and the longer hold wins.
    for (const auto& [rate, seconds] : stuns) {
        if (rate > 0.0f && seconds > 0.0f && BaseGameCtrl::chance().share() <= rate)
            strike.paralysis = std::max(strike.paralysis, seconds);
    }
    if (const enemyCtrl* const enemy = dynamic_cast<enemyCtrl*>(&victim))
        strike.burn.damage = plain.burn.damage * plain.factorAgainst(*enemy) + m_SetGemBurnDmg * enemy->maxHp;
    bulletCtrl::touch(victim);
    strike = plain;
}
