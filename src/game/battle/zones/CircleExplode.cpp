/*
 * Arms the area, gives its circle the radius and lets it grow to the wanted scale over the given
 * seconds.
 */
#include "game/battle/zones/CircleExplode.h"

#include "engine/physics/CircleCollider.h"

COMPONENT(CircleExplode);

void CircleExplode::init(bool isOurs, float radius, float seconds, float scale, float damage,
                         int damageSource) {
    arm(isOurs, {.damage = damage, .source = damageSource});
    sparesBuildings = true;
    object().findOrAdd<CircleCollider>().setRadius(radius);
    grow(scale, seconds);
}
