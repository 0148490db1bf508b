#include "game/battle/enemies/enemyCtrl.h"

void enemyCtrl::addHp(float hp, int damageSource, bool isCrit, int damageType) {
    creatureCtrl::addHp(hp, damageSource, isCrit, damageType);
}
void enemyCtrl::preStatus(float, float, float) {}
bool enemyCtrl::SetEstimateHp(float) { return true; }
