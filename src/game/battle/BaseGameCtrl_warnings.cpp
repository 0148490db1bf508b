/*
 * Lays the marks that warn of a blow or stay on the ground for a while, and widens the view of the
 * camera. The alerts share one path: lay spawns and scales the effect, the method aims it, and
 * warn or hold starts it last. If nothing was spawned, the method returns and its landing is
 * dropped.
 */
#include "engine/animation/Tween.h"
#include "engine/render/Camera.h"
#include "game/battle/BaseGameCtrl.h"
#include "game/battle/creatureCtrl.h"
#include "game/battle/warnings/CircleAlertCtrl.h"
#include "game/battle/warnings/LineAlertCtrl.h"
#include "game/core/PoolMng.h"

namespace {
constexpr int circle = 198, line = 199, sector = 200;  // effects, one unit wide and high

// A size in world units serves directly as the scale. The result is null if the spawn yields
// nothing, so callers check it before they go on.
template <class Alert>
Alert* lay(int effect, Vec2 place, Vec2 size) {
    Alert* const alert = SpawnSkill<Alert>(effect, place);
    if (alert) alert->object().setScale(size);
    return alert;
}

Vec2 around(float radius) { return {2.0f * radius, 2.0f * radius}; }
}  // namespace

void BaseGameCtrl::CircleAlert(float seconds, LivingObject& target, float radius, Landing landing,
                               float followSpeed) {
    CircleAlertCtrl* const alert = lay<CircleAlertCtrl>(circle, target.getCenterPos(), around(radius));
    if (!alert) return;
    alert->init(&target, followSpeed);
    alert->warn(seconds, std::move(landing));
}

void BaseGameCtrl::CircleAlert2(float seconds, Vec2 place, float radius, Landing landing) {
    CircleAlertCtrl* const alert = lay<CircleAlertCtrl>(circle, place, around(radius));
    if (!alert) return;
    alert->init(nullptr, 0.0f);
    alert->warn(seconds, std::move(landing));
}

void BaseGameCtrl::HoldCircle(float seconds, Vec2 place, float radius) {
    if (CircleAlertCtrl* const alert = lay<CircleAlertCtrl>(circle, place, around(radius))) {
        alert->init(nullptr, 0.0f);
        alert->hold(seconds);
    }
}

void BaseGameCtrl::LineAlert(float seconds, Vec2 startPos, LivingObject& target, float width, float length,
                             Landing landing) {
    // The width counts to either side of the line, hence the doubling: width 0.5 and length 8 give
    // a mark 1 wide and 8 long.
    LineAlertCtrl* const alert = lay<LineAlertCtrl>(line, startPos, {2.0f * width, length});
    if (!alert) return;
    alert->init(length, startPos, &target);
    alert->warn(seconds, std::move(landing));
}

void BaseGameCtrl::LineAlert2(float seconds, Vec2 startPos, Vec2 endPos, float width, float length,
                              Landing landing) {
    LineAlertCtrl* const alert = lay<LineAlertCtrl>(line, startPos, {2.0f * width, length});
    if (!alert) return;
    alert->lie(length, startPos, endPos);
    alert->warn(seconds, std::move(landing));
}

void BaseGameCtrl::HoldLine(float seconds, Vec2 startPos, Vec2 endPos, float width) {
    // Measured here, so that the mark is as long as the way between both points; LineAlert2 leaves
    // the length to its caller.
    const float length = distance(startPos, endPos);
    LineAlertCtrl* const alert = lay<LineAlertCtrl>(line, startPos, {2.0f * width, length});
    if (!alert) return;
    alert->lie(length, startPos, endPos);
    alert->hold(seconds);
}

void BaseGameCtrl::LineAlert3(float seconds, Vec2 direction, creatureCtrl& target, float width, float length,
                              Landing landing) {
    const Vec2 startPos = target.getCenterPos();
    LineAlertCtrl* const alert = lay<LineAlertCtrl>(line, startPos, {2.0f * width, length});
    if (!alert) return;
    // The direction must have length one for the end to fit the mark: from (1, 2) along (0, 1)
    // with length 5 it is (1, 7).
    alert->lie(length, startPos, startPos + direction * length);
    alert->SetTraceFomStart(target, direction);
    alert->warn(seconds, std::move(landing));
}

void BaseGameCtrl::SectorAlert(float seconds, Vec2 place, float radius, float degrees, Landing landing) {
    SectorAlertCtrl* const alert = lay<SectorAlertCtrl>(sector, place, around(radius));
    if (!alert) return;
    alert->object().setRotation(degrees);
    alert->init(nullptr, 0.0f);
    alert->warn(seconds, std::move(landing));
}

void BaseGameCtrl::ScaleCamera(float seconds, float size) {
    Camera* const camera = Camera::main();
    // A request is dropped, not kept for later, while an earlier one still runs or if it would not
    // widen the view.
    if (!camera || cameraScaling.isRunning() || size <= camera->size()) return;
    // What hangs in front of it grows along.
    const float unscaled = camera->size() / camera->object().scale().x;
    // With size 12 and scale 1 the unscaled size is 12, so at 15 the scale becomes 1.25. A later
    // step from 15 and 1.25 finds 12 again and keeps the ratio.
    cameraScaling = tween(*camera).count(camera->size(), size, seconds, [camera, unscaled](float now) {
        camera->setSize(now);
        camera->object().setScale(now / unscaled);
    });
}
