/*
 * Arms the area with its damage and a slowing of two seconds at the given rate.
 */
#include "game/battle/zones/FrozenArea.h"

COMPONENT(FrozenArea);

void FrozenArea::init(bool isOurs, float slowRate, float damage, int damageSource, const ArtiSuitEf& suit) {
    arm(isOurs, {.damage = damage, .source = damageSource, .suit = suit, .slow = {slowRate, 2.0f}});
    sparesBuildings = true;
}
