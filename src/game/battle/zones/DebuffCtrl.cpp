/*
 * Puts one or two debuffs on a monster that touches the aura and takes the same types off when it
 * leaves. init() clears the second debuff, so init2() has to come after it.
 */
#include "game/battle/zones/DebuffCtrl.h"

#include "engine/physics/Collider.h"

COMPONENT(DebuffCtrl);

void DebuffCtrl::init(bool isOurs, BuffType type, float value) {
    first = {type, value};
    init2(isOurs, BuffType::None, 0.0f);
}

void DebuffCtrl::init2(bool isOurs, BuffType type2, float value2) {
    arm(isOurs, {});
    second = {type2, value2};
}

void DebuffCtrl::touch(LivingObject& victim) {
    enemyCtrl* const enemy = dynamic_cast<enemyCtrl*>(&victim);
    if (!enemy) return;
    enemy->addDebuff(first.type, first.value);
    if (second.type != BuffType::None) enemy->addDebuff(second.type, second.value);
}

void DebuffCtrl::onTriggerExit(Collider& other) {
    enemyCtrl* const enemy = other.findOwner<enemyCtrl>();
    if (!enemy || enemy->curHp <= 0.0f) return;
    // Only the type is named here, so first and second must still hold what touch() added.
    enemy->reomveDebuff(first.type);
    if (second.type != BuffType::None) enemy->reomveDebuff(second.type);
}
