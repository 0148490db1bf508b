/*
 * Turns, flashes and moves whatever stands on the field, using the animator and sprites looked up
 * once at creation.
 */
#include "game/battle/CollideObject.h"

#include "engine/animation/Animator.h"
#include "engine/render/Sprite.h"

namespace {
constexpr float flashSeconds = 0.1f;
constexpr float calmSeconds = 0.5f;  // a crowd would make it flicker
}  // namespace

void CollideObject::onCreated() {
    m_InitScale = object().scale().x;
    animator = object().findInChildren<Animator>(true);
    sprites = object().findAllInChildren<Sprite>(true);
}

void CollideObject::onEnabled() {
    isFlashing = false;
    setLooks(looks::plain);
}

void CollideObject::ToLeft(bool isLeft) {
    if (fixDirection) return;
    m_ToLeft = isLeft;
    // The picture looks left as drawn, and a negative width mirrors it: a first scale of 2 gives
    // (2, 2) to the left and (-2, 2) to the right.
    object().setScale({isLeft ? m_InitScale : -m_InitScale, m_InitScale});
}

void CollideObject::flash() {
    // The plain look is back after 0.1 seconds, but the mark stays set until 0.5, so hits in
    // between start no new flash.
    if (std::exchange(isFlashing, true)) return;
    setLooks(looks::brighter);
    after(flashSeconds, [this] { setLooks(looks::plain); });
    after(calmSeconds, [this] { isFlashing = false; });
}

void CollideObject::show(Name movement) {
    if (!animator) return;
    if (lastMovement != Name()) animator->resetTrigger(lastMovement);
    animator->trigger(lastMovement = movement);
}

void CollideObject::showAtOnce(Name state) {
    if (animator) animator->play(state);
}

void CollideObject::setLooks(const Look& look) {
    for (Sprite* part : sprites) part->setLook(look);
}
