/*
 * Lays circles, strips and sectors on the ground to warn of a blow. Each function takes a mark
 * from the pool, scales it, tells it whom to follow or where to lie, and then starts its time with
 * warn or hold. If no mark can be had, the function returns and the landing is never called.
 */
#include "game/battle/warnings/warnings.h"

#include "game/battle/creatureCtrl.h"
#include "game/battle/warnings/CircleAlertCtrl.h"
#include "game/battle/warnings/LineAlertCtrl.h"
#include "game/core/PoolMng.h"

namespace {
constexpr int circle = 198, line = 199, sector = 200;  // effects, one unit wide and high

// The effects are one unit in size, so the scale is the size on the ground. Null comes back if
// nothing was spawned, and the callers have to ask.
template <class Alert>
Alert* lay(int effect, Vec2 place, Vec2 size) {
    Alert* const alert = SpawnSkill<Alert>(effect, place);
    if (alert) alert->object().setScale(size);
    return alert;
}

Vec2 around(float radius) { return {2.0f * radius, 2.0f * radius}; }
}  // namespace

// Marks with a landing stand still for this long before the blow, and are shown at least as long.
float warnings::secondsToLeave() { return PoolMng::battle.isForNewcomers() ? 0.8f : 0.0f; }

void warnings::CircleAlert(float seconds, LivingObject& target, float radius, Landing landing,
                           float followSpeed) {
    CircleAlertCtrl* const alert = lay<CircleAlertCtrl>(circle, target.getCenterPos(), around(radius));
    if (!alert) return;
    alert->init(&target, followSpeed);
    alert->warn(seconds, std::move(landing));
}

void warnings::CircleAlert2(float seconds, Vec2 place, float radius, Landing landing) {
    CircleAlertCtrl* const alert = lay<CircleAlertCtrl>(circle, place, around(radius));
    if (!alert) return;
    // Called even without a target, because a mark from the pool may still hold the one it
    // followed last time.
    alert->init(nullptr, 0.0f);
    alert->warn(seconds, std::move(landing));
}

void warnings::HoldCircle(float seconds, Vec2 place, float radius) {
    if (CircleAlertCtrl* const alert = lay<CircleAlertCtrl>(circle, place, around(radius))) {
        alert->init(nullptr, 0.0f);
        alert->hold(seconds);
    }
}

void warnings::LineAlert(float seconds, Vec2 startPos, LivingObject& target, float width, float length,
                         Landing landing) {
    // `width` reaches to each side of the middle line, so the strip is twice as wide: a width of
    // 0.5 covers one unit.
    LineAlertCtrl* const alert = lay<LineAlertCtrl>(line, startPos, {2.0f * width, length});
    if (!alert) return;
    alert->init(length, startPos, &target);
    alert->warn(seconds, std::move(landing));
}

void warnings::LineAlert2(float seconds, Vec2 startPos, Vec2 endPos, float width, float length,
                          Landing landing) {
    LineAlertCtrl* const alert = lay<LineAlertCtrl>(line, startPos, {2.0f * width, length});
    if (!alert) return;
    // The length only scales the strip. The landing is told endPos, even if the two do not agree.
    alert->lie(length, startPos, endPos);
    alert->warn(seconds, std::move(landing));
}

void warnings::HoldLine(float seconds, Vec2 startPos, Vec2 endPos, float width) {
    // Here the strip fits exactly between the two points, since nobody gives a length.
    const float length = distance(startPos, endPos);
    LineAlertCtrl* const alert = lay<LineAlertCtrl>(line, startPos, {2.0f * width, length});
    if (!alert) return;
    alert->lie(length, startPos, endPos);
    alert->hold(seconds);
}

void warnings::LineAlert3(float seconds, Vec2 direction, creatureCtrl& target, float width, float length,
                          Landing landing) {
    const Vec2 startPos = target.getCenterPos();
    LineAlertCtrl* const alert = lay<LineAlertCtrl>(line, startPos, {2.0f * width, length});
    if (!alert) return;
    // The direction has to be one unit long, or the strip would not begin at the creature. With
    // length 6, direction {0, -1} and the creature at {1, 5}, it ends at {1, -1} and its middle is
    // {1, 2}.
    alert->lie(length, startPos, startPos + direction * length);
    // From now on the middle stays half a length ahead of the creature while it moves. The end
    // told to the landing remains the one laid above.
    alert->SetTraceFomStart(target, direction);
    alert->warn(seconds, std::move(landing));
}

void warnings::SectorAlert(float seconds, Vec2 place, float radius, float degrees, Landing landing) {
    SectorAlertCtrl* const alert = lay<SectorAlertCtrl>(sector, place, around(radius));
    if (!alert) return;
    // The angle is set after laying, and with no target nothing here turns or moves the sector
    // again.
    alert->object().setRotation(degrees);
    alert->init(nullptr, 0.0f);
    alert->warn(seconds, std::move(landing));
}
