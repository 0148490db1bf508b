/*
 * Hurts enemies in the zone at an interval that is counted on the enemy itself, so that
 * overlapping zones share one pause.
 */
#include "game/battle/towers/attacks/LightingZoneCtrl.h"

#include "game/battle/enemies/enemyCtrl.h"
#include "game/core/Config.h"

COMPONENT(LightingZoneCtrl);

void LightingZoneCtrl::init(bool isOurs, const Strike& does, float seconds) {
    arm(isOurs, does);
    last(seconds);
    repeat(0.0f);
}

void LightingZoneCtrl::touch(LivingObject& victim) {
    enemyCtrl* const enemy = dynamic_cast<enemyCtrl*>(&victim);
    if (enemy && isDue(enemy->pauses.m_LightingNetDamageCd, Config::CircleDamageInterval)) strike.hit(*enemy);
}
