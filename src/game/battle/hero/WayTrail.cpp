/*
 * Points the way to a goal with a trail and an arrow, which hovers over the goal when that is well
 * in view and otherwise stays near the start.
 */
#include "game/battle/hero/WayTrail.h"

#include <algorithm>

#include "engine/render/Particles.h"
#include "game/battle/BaseGameCtrl.h"
#include "game/core/Util.h"

COMPONENT(WayTrail);

namespace {
constexpr float trailSpeed = 1.7f, longestTrail = 4.0f;  // units and seconds
constexpr float above = 1.35f, ahead = 2.4f;             // of the place, and of the hero
constexpr float rim = 1.0f;                              // of the view
constexpr float down = 180.0f;
}  // namespace

void WayTrail::lead(Vec2 from, Vec2 to) {
    const float way = Util::getAngle2D(from, to) - 90.0f;
    trail->object().setPosition(from);
    trail->object().setRotation(way);
    // The life grows with the way: 3.4 units take 2 seconds, and from 6.8 units on it stays at 4.
    trail->setLife(std::min(distance(from, to) / trailSpeed, longestTrail));
    const Rect& view = BaseGameCtrl::viewRect();
    const bool isSeen = Rect{view.min + Vec2{rim, rim}, view.max - Vec2{rim, rim}}.contains(to);
    arrow->setPosition(isSeen ? to + Vec2{0.0f, above} : from + (to - from).normalised() * ahead);
    arrow->setRotation(isSeen ? down : way);
}
