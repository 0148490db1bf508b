/*
 * Sets the hero up and moves him. Creation reads his attributes and finds his animator, the start
 * brings joystick, camera and first skill, and from then on the physics step turns the stick into
 * a velocity. walk is the one way to move him: it sets the animation, the velocity and the side he
 * faces, then has stayInside correct the result.
 */
#include "game/battle/playerCtrl.h"

#include "engine/animation/Animator.h"
#include "engine/physics/Body.h"
#include "engine/render/Camera.h"
#include "engine/ui/Joystick.h"
#include "engine/ui/Slider.h"
#include "game/battle/GameCtrl.h"
#include "game/core/names/attributes.h"
#include "game/core/names/badDays.h"

COMPONENT(playerCtrl);

namespace {
constexpr int speedWhileSafe = 31;  // attribute
constexpr Vec2 centreOffset{0.0f, 0.5f};
constexpr Vec2 halfStep{0.23f, 0.5f};  // how near he comes to the borders of the land
constexpr float arrowDistance = 1.1f;
}  // namespace

void playerCtrl::onCreated() {
    Instance = this;
    creatureCtrl::onCreated();
    offset = centreOffset;
    // Kept because face mirrors him by the sign of this number.
    figureScale = playerScale->scale().x;
    animator = playerScale->findInChildren<Animator>();
    readAttributes();
    // Has to follow readAttributes, which works out maxHp.
    curHp = maxHp;
}

void playerCtrl::onEnabled() {
    refreshMaxHp();
    creatureCtrl::onEnabled();
}

void playerCtrl::onStarted() {
    joystick = findInScene<Joystick>();
    if (Camera* const camera = Camera::main()) camera->follow(&object());
    addSkill(startSkill());
}

void playerCtrl::onPhysicsStep(float seconds) {
    if (!BaseGameCtrl::isPlaying || IsDead) return;
    m_LastCircleDamgeCd -= seconds;
    m_LastWetFloorDamageCd -= seconds;
    if (m_FreezingTime > 0.0f) {
        m_FreezingTime -= seconds;
        // He is stopped anew, as his body would otherwise glide on with its last velocity. The
        // step in which the time runs out is still spent standing.
        return walk({});
    }
    // Normalised, so a stick pushed halfway makes him walk as fast as one pushed fully.
    walk(joystick ? joystick->direction().normalised() : Vec2{});
}

void playerCtrl::onFrame(float seconds) {
    if (!BaseGameCtrl::isPlaying) return;
    slowTime = std::max(slowTime - seconds, 0.0f);
}

void playerCtrl::walk(Vec2 way) {
    const bool isMoving = way != Vec2{};
    if (animator) animator->setBool("Moving", isMoving);
    mRig->setVelocity(way * walkingSpeed());
    // Standing still keeps the last direction, so m_Direction never becomes zero here.
    if (isMoving) face(way);
    // Comes after the velocity is set, because it takes away the part that leads outside.
    stayInside();
}

// The factors multiply. A speed of 4 with 0.5 while safe, a slowRate of 0.3 and an effect of 10
// gives 4 * 1.5 * 0.7 * 1.1 = 4.62.
float playerCtrl::walkingSpeed() const {
    float result = InitAttr[attributes::walkingSpeed];
    if (m_HurtlessTime > 0.0f) result *= 1.0f + std::max(InitAttr[speedWhileSafe], 0.0f);
    if (slowTime > 0.0f) result *= 1.0f - slowRate;
    result *= 1.0f + 0.01f * static_cast<float>(GameCtrl::GetSpecialEffect(badDays::lightLuggage));
    return result;
}

void playerCtrl::face(Vec2 way) {
    m_Direction = way;
    const float degreesUp = degrees(std::atan2(way.y, way.x));
    // The arrow needs no turn when he goes straight up: 90 - 90 = 0. To the right it is turned by
    // -90.
    directionObject->setRotation(degreesUp - 90.0f);
    directionObject->setLocalPosition(offset + way * arrowDistance);
    // Going straight up or down leaves him facing the side he faced before.
    if (way.x != 0.0f) playerScale->setScale({way.x < 0.0f ? -figureScale : figureScale, figureScale});
}

// The camera ends at the borders of the land, and so does he.
void playerCtrl::stayInside() {
    const Camera* const camera = Camera::main();
    if (!camera || camera->bounds().width() <= 0.0f) return;
    const Rect& land = camera->bounds();
    const Vec2 place = position(), velocity = mRig->velocity();
    // In a land from 0 to 20 both ways, x stays within 0.23 and 19.77 and y within 0.5 and 19. The
    // land must be at least 0.46 wide and 1.5 high, or std::clamp gets its limits in the wrong
    // order.
    const Vec2 inside{std::clamp(place.x, land.min.x + halfStep.x, land.max.x - halfStep.x),
                      std::clamp(place.y, land.min.y + halfStep.y, land.max.y - 2.0f * halfStep.y)};
    if (inside == place) return;
    setPosition(inside);
    // Only the direction that was corrected is stopped, so he slides along a border instead of
    // sticking to it.
    mRig->setVelocity({inside.x == place.x ? velocity.x : 0.0f, inside.y == place.y ? velocity.y : 0.0f});
}
