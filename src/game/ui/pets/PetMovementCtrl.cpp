/*
 * Moves a pet by two timers: it walks while moveTimer runs, then stands until stopTimer is used
 * up, and MoveAuto picks the next way. begin must come first, as it sets the luck, the feet and a
 * free starting place. rest halts both timers without losing them.
 */
#include "game/ui/pets/PetMovementCtrl.h"

#include <algorithm>
#include <cmath>
#include <utility>

#include "engine/animation/Animator.h"
#include "engine/object/Object.h"

COMPONENT(PetMovementCtrl);

namespace {
constexpr float speed = 50.0f;  // pixels a second on each axis
constexpr float longestWalk = 8.0f, longestRest = 3.0f;
constexpr Rect garden{{-270.0f, -500.0f}, {270.0f, 190.0f}};  // seen from the middle of the meadow
constexpr Vec2 pond{150.0f, -290.0f}, pondReach{190.0f, 130.0f};

// The pond is an ellipse. At (0, -290) the distance is 150 / 190, about 0.79, so that is water; at
// (-60, -290) it is 210 / 190, about 1.1, so that is land.
bool isFree(Vec2 place) {
    const Vec2 way = place - pond;
    return garden.contains(place) && std::hypot(way.x / pondReach.x, way.y / pondReach.y) > 1.0f;
}
}  // namespace

void PetMovementCtrl::begin(Object& stand) {
    // The place among its siblings gives each pet its own seed; equal seeds would make them move
    // alike.
    luck = Random(7919 * (object().siblingIndex() + 1));
    figure = stand.child("feet");
    animator = stand.findInChildren<Animator>();
    Vec2 place;
    do {
        place = garden.at({luck.share(), luck.share()});
    } while (!isFree(place) || isTaken(place));
    object().setLocalPosition(place);
}

bool PetMovementCtrl::isTaken(Vec2 place) const {
    constexpr float elbowRoom = 190.0f;
    return std::ranges::any_of(object().parent()->children(), [&](const Object* other) {
        return other != &object() && distance(other->localPosition(), place) < elbowRoom;
    });
}

void PetMovementCtrl::rest(bool rests) {
    // Triggers only on a change, since redraw calls this again and again.
    if (std::exchange(isResting, rests) != rests) SetAniParam(rests || moveTimer <= 0.0f ? "ready" : "run");
}

void PetMovementCtrl::onFrame(float seconds) {
    if (isResting) return;
    if (moveTimer > 0.0f) return walk(seconds);
    stopTimer -= seconds;
    if (stopTimer < 0.0f) MoveAuto();
}

void PetMovementCtrl::walk(float seconds) {
    const Vec2 next = object().localPosition() + movePlay * (speed * seconds);
    // A step out of the garden or into the pond ends the walk before it is taken.
    moveTimer = isFree(next) ? moveTimer - seconds : 0.0f;
    if (moveTimer > 0.0f) return object().setLocalPosition(next);
    SetAniParam("ready");
    stopTimer = luck.between(1.0f, longestRest);
}

void PetMovementCtrl::MoveAuto() {
    const float before = movePlay.x;
    do {
        // Draws again until the x differs, so a pet that went right doesn't do so twice running.
        movePlay = {static_cast<float>(luck.between(-1, 2)), static_cast<float>(luck.between(-1, 2))};
    } while (movePlay.x == before);
    moveTimer = luck.between(2.0f, longestWalk);
    // Mirrored when it goes right; on a way straight up or down it keeps its side.
    if (movePlay.x != 0.0f) figure->setScale({-movePlay.x, 1.0f});
    SetAniParam(movePlay == Vec2() ? "ready" : "run");
}

void PetMovementCtrl::SetAniParam(const char* trigger) {
    if (animator) animator->trigger(trigger);
}
