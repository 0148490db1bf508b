/*
 * Moves the arena's camera between the two dragons. It opens with a tour from their end to ours,
 * later glances once at a dragon that falls below half its health, and otherwise follows the
 * player's wishes. Tour and glance share the routine in looking, and lastWish keeps the glances
 * away for a while after the player has moved the camera himself.
 */
#include "game/battle/arena/PvpCameraCtrl.h"

#include <utility>

#include "engine/animation/Tween.h"
#include "engine/input/Pointer.h"
#include "engine/object/World.h"
#include "engine/render/Camera.h"
#include "game/battle/arena/PvpSceneCtrl.h"
#include "game/battle/dragon/DragonCtrl.h"
#include "game/battle/layers.h"

COMPONENT(PvpCameraCtrl);

namespace {
constexpr float dragSpeed = 0.03f;  // units for each of the canvas's
constexpr float halfBeaten = 0.5f;  // of a dragon's health
// Seconds.
constexpr float atTheirs = 2.0f, toTheMiddle = 0.9f, atTheMiddle = 0.9f, toOurs = 0.9f;
static_assert(atTheirs + toTheMiddle + atTheMiddle + toOurs < PvpCameraCtrl::untilIntroduced);
constexpr float ofGlance = 1.4f, thereAndBack = 0.6f, byWish = 0.4f;
constexpr double wishLasts = 4.0;

Vec2 placeOf(bool inTeam1) {
    const PvpSceneCtrl* const fight = PvpSceneCtrl::Instance;
    const DragonCtrl* const dragon = fight ? fight->GetDragonCtrl(inTeam1) : nullptr;
    const Camera& camera = *Camera::main();
    // Without a dragon the camera's own place is returned, so a glide there leaves it where it is.
    // A main camera must exist.
    return dragon ? camera.withinBounds(dragon->position()) : camera.position();
}

void glide(Vec2 place, float seconds) { tween(*Camera::main()).moveTo(place, seconds).ease(Ease::InOut); }
}  // namespace

// All of the field's width is seen.
void PvpCameraCtrl::onStarted() {
    Camera* const camera = Camera::main();
    if (!camera) return;
    const Rect seen = camera->visible(), field = camera->bounds();
    // The size is half the height that makes the width fit: a field 12 wide in a view of 9 by 16
    // needs 0.5 * 12 * 16 / 9, about 10.7.
    camera->setSize(0.5f * field.width() * seen.height() / seen.width());
    camera->setPosition(camera->withinBounds(field.max));
    looking = start(introduce());
    every(0.1f, [this] { watch(); });
}

Routine PvpCameraCtrl::introduce() {
    co_await waitSeconds(atTheirs);
    glide({0.0f, layers::arenaMiddle}, toTheMiddle);  // from where the same crowd walks at either dragon
    co_await waitSeconds(toTheMiddle + atTheMiddle);
    glide(placeOf(true), toOurs);
}

Routine PvpCameraCtrl::glance(bool inTeam1) {
    glide(placeOf(inTeam1), thereAndBack);
    // The wait includes the way there, so the dragon is looked at for 1.4 of the 2 seconds.
    co_await waitSeconds(thereAndBack + ofGlance);
    // Returns to the other dragon, not to where the camera was before.
    glide(placeOf(!inTeam1), thereAndBack);
}

// Whoever looks around by himself is left alone.
void PvpCameraCtrl::watch() {
    const PvpSceneCtrl* const fight = PvpSceneCtrl::Instance;
    if (!fight || fight->isEnding()) return;
    for (const bool inTeam1 : {true, false}) {
        const DragonCtrl* const dragon = fight->GetDragonCtrl(inTeam1);
        if (!dragon || dragon->curHp >= halfBeaten * dragon->maxHp) continue;
        // The mark is set even if the dragon is in view or the player has just looked around, so a
        // glance passed over is not made up for later.
        if (std::exchange(wasHalfBeaten[inTeam1 ? 0 : 1], true) || sees(inTeam1)) continue;
        if (World::current().seconds() < lastWish + wishLasts) continue;
        stay();
        looking = start(glance(inTeam1));
    }
}

bool PvpCameraCtrl::sees(bool inTeam1) const {
    const Camera* const camera = Camera::main();
    // Team 1 has the lower half of the field.
    return camera && (camera->position().y < layers::arenaMiddle) == inTeam1;
}

void PvpCameraCtrl::stay() {
    // Both are needed: stopping the routine prevents further glides, and killing the moves ends
    // the one under way.
    stop(looking);
    if (const Camera* const camera = Camera::main()) killMoves(camera->object());
}

void PvpCameraCtrl::lookAt(bool inTeam1) {
    const BaseGameCtrl* const battle = PoolMng::GetGameCtrl();
    if (!Camera::main() || !battle || battle->isEnding()) return;
    // Comes before the new glide, which it would otherwise kill too.
    stay();
    lastWish = World::current().seconds();
    glide(placeOf(inTeam1), byWish);
}

void PvpCameraCtrl::onDrag(const Pointer& pointer) {
    Camera* const camera = Camera::main();
    const BaseGameCtrl* const battle = PoolMng::GetGameCtrl();
    if (!camera || !battle || battle->isEnding()) return;
    stay();
    lastWish = World::current().seconds();
    // The camera goes against the finger, so the field seems to follow it: 100 of the canvas's
    // units move it by 3. Sideways movement is ignored.
    camera->setPosition(camera->withinBounds(camera->position() - Vec2{0.0f, dragSpeed * pointer.moved.y}));
}
