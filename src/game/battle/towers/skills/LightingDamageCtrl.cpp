/*
 * Arms a lightning strike and stretches its bolt towards the place it comes from.
 */
#include "game/battle/towers/skills/LightingDamageCtrl.h"

#include <cmath>

COMPONENT(LightingDamageCtrl);

namespace {
constexpr float strikes = 0.25f, isOver = 0.42f;  // seconds
}

void LightingDamageCtrl::init(bool isOurs, const Strike& does, Vec2 from) {
    arm(isOurs, does);
    SetColliderTime(strikes, isOver);
    const Vec2 way = object().toLocal(from);
    // Seen from here, a start at (0, 5) turns the bolt by 90 degrees and makes its length 5.
    bolt->setRotation(degrees(std::atan2(way.y, way.x)));
    bolt->setScale({way.length(), 1.0f});
}
