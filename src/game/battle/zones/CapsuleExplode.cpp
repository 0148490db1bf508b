/*
 * Sets up a capsule that grows and strikes whoever touch() is given, except one creature that the
 * caller may exclude.
 */
#include "game/battle/zones/CapsuleExplode.h"

#include <algorithm>

#include "engine/physics/CapsuleCollider.h"

COMPONENT(CapsuleExplode);

void CapsuleExplode::init(bool isOurs, const Strike& does, Vec2 size, float seconds, float scale,
                          const LivingObject* excludeCtrl, bool isCtrScale) {
    arm(isOurs, does);
    sparesBuildings = true;
    m_ExcludeCtrl = excludeCtrl;
    object().findOrAdd<CapsuleCollider>().setSize(size);
    object().setScale(1.0f);
    // With isCtrScale, scale 2 and width 3 grow to 3; width 1.5 leaves 2.
    grow(isCtrScale ? std::max(scale, size.x) : scale, seconds);
}

void CapsuleExplode::touch(LivingObject& victim) {
    if (&victim != m_ExcludeCtrl) strike.hit(victim);
}
