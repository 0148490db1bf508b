/*
 * touch() takes the hero as target, each physics step pulls him to the middle, and leaving the
 * trigger lets him go. The one blow falls when he is within nearEnough of the middle.
 */
#include "game/battle/zones/DragZoneCtrl.h"
#include "engine/physics/Body.h"
#include "engine/physics/Collider.h"
#include "game/battle/BaseGameCtrl.h"
#include "game/battle/hero/playerCtrl.h"

COMPONENT(DragZoneCtrl);

namespace {
constexpr float pull = 8.0f;
constexpr float nearEnough = 0.5f;
}  // namespace

void DragZoneCtrl::init(bool isOurs, float damage) { arm(isOurs, {.damage = damage}); }

void DragZoneCtrl::touch(LivingObject& victim) {
    playerCtrl* const caught = dynamic_cast<playerCtrl*>(&victim);
    if (!caught) return;
    target = caught;
    // Coming in again earns a new hit.
    hasHurt = false;
}

void DragZoneCtrl::onTriggerExit(Collider& other) {
    if (other.findOwner<playerCtrl>()) target = nullptr;
}

void DragZoneCtrl::onPhysicsStep(float) {
    if (!target || !BaseGameCtrl::isPlaying()) return;
    const Vec2 way = position() - target->getCenterPos();
    // Squares are compared, 0.25 here, which saves a root. Beyond that the pull is equally strong
    // at every distance.
    if (way.squaredLength() > nearEnough * nearEnough) {
        if (Body* const body = target->find<Body>()) body->addForce(way.normalised() * pull);
    } else if (!std::exchange(hasHurt, true)) {
        strike.hit(*target);
    }
}
