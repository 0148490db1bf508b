/*
 * Sets the hero up for a battle and drives him through it on two clocks. The physics step turns
 * the joystick's direction into a velocity by way of walk, which also turns his figure and keeps
 * him inside the camera's borders. The frame counts his times down, reloads, gathers drops and
 * lets touching enemies hit him. Both stop at once when he is dead. While he stands, heading is
 * zero, but m_Direction keeps his last way for whatever needs a direction.
 */
#include "game/battle/hero/playerCtrl.h"

#include "engine/animation/Animator.h"
#include "engine/physics/Body.h"
#include "engine/render/Camera.h"
#include "engine/render/Sprite.h"
#include "engine/ui/Joystick.h"
#include "game/battle/GameCtrl.h"
#include "game/battle/stage/DropObject.h"
#include "game/core/PoolMng.h"
#include "game/core/names/attributes/gains.h"
#include "game/core/names/attributes/hero.h"
#include "game/core/names/badDays.h"
#include "game/core/names/events/battle.h"
#include "game/growth/AttributeFacts.h"
#include "game/rules/GameMng.h"

COMPONENT(playerCtrl);

namespace {
constexpr int speedWhileSafe = 31;  // attribute
constexpr Vec2 centreOffset{0.0f, 0.5f};
constexpr Vec2 feet{1.3f, 0.5f}, hat{1.3f, 4.5f};  // room within the borders, also for the clock and the bars
constexpr Vec2 thumb{0.0f, 5.0f};                  // lies on the lower end of the land
constexpr float arrowDistance = 1.1f;
constexpr float everywhere = 9999.0f;
}  // namespace

void playerCtrl::onCreated() {
    if (InTeam1()) Instance = this;
    creatureCtrl::onCreated();
    offset = centreOffset;
    // Kept because face mirrors the figure by the sign of its scale, and needs the plain size for
    // that.
    figureScale = playerScale->scale().x;
    // Has to come before curHp is filled: it works out the maxHp that is copied there.
    readAttributes();
    curHp = maxHp;
    SetDressUp(uid);
}

void playerCtrl::onEnabled() {
    refreshMaxHp();
    creatureCtrl::onEnabled();
}

void playerCtrl::onStarted() {
    joystick = findInScene<Joystick>();
    showToCamera(&object());
    dieWhenHurt = GameCtrl::HasSpecialEffect(badDays::paperThin);
    pickUpRange = dieWhenHurt ? everywhere : reach();
    listen(events::trialWeaponPicked, [this] { trySkillWeapon(); });
    KeepInovke();
    showHealth();
    setDirection(false);
    InitFightSkills();
}

// Units. Texts promise a share of what everybody reaches from the start.
float playerCtrl::reach() const {
    const float own = AttributeFacts::of(attributes::letterReach).initValue;
    // With 50 from the start and 80 now this is 1.5 * 1.3 = 1.95 units: the 30 gained count as a
    // share of the starting 1.5.
    return (1.0f + 0.01f * own) * (1.0f + 0.01f * (InitAttr[attributes::letterReach] - own));
}

// In the arena the player looks wherever he likes.
void playerCtrl::showToCamera(Object* who) {
    Camera* const camera = PoolMng::battle.is(Fight::Debate) ? nullptr : Camera::main();
    if (camera) camera->follow(who);
}

void playerCtrl::onPhysicsStep(float seconds) {
    if (IsDead) return;
    if (!BaseGameCtrl::isPlaying()) return walk({});  // or she would march on the spot when all is over
    m_LastCircleDamgeCd -= seconds;
    m_LastWetFloorDamageCd -= seconds;
    // Time frozen runs down only here, so it stands still while the battle isn't playing. A throw
    // still carries him, because walk puts it before any way.
    if (m_FreezingTime > 0.0f) {
        m_FreezingTime -= seconds;
        return walk({});
    }
    if (PoolMng::battle.is(Fight::Debate)) return;
    pickByItself(seconds);
    const Vec2 way = joystick ? joystick->direction().normalised() : Vec2{};
    if (way != Vec2{}) GameMng::OnCreateRole();
    walk(way);
}

void playerCtrl::onFrame(float seconds) {
    if (!BaseGameCtrl::isPlaying() || IsDead) return;
    isShowingUpgradeEffect = false;
    // Comes before the touches, so that a safety which ends in this frame no longer holds them
    // off.
    countDown(seconds);
    reload(seconds);
    if (!PoolMng::battle.is(Fight::Debate)) DropObject::pickAround(getCenterPos(), pickUpRange);
    sufferTouches();
}

void playerCtrl::walk(Vec2 way) {
    heading = way;
    const bool isMoving = way != Vec2{};
    if (animator) animator->setBool("Moving", isMoving);
    // A throw replaces his own speed altogether, yet heading above still tells where he wants to
    // go.
    mRig->setVelocity(thrownSeconds > 0.0f ? thrown : way * walkingSpeed());
    if (isMoving) face(way);
    stayInside();
}

float playerCtrl::walkingSpeed() const {
    float result = InitAttr[attributes::walkingSpeed];
    if (m_HurtlessTime > 0.0f) result *= 1.0f + std::max(InitAttr[speedWhileSafe], 0.0f);
    if (slowTime > 0.0f) result *= 1.0f - slowRate;
    result *= 1.0f + 0.01f * static_cast<float>(GameCtrl::GetSpecialEffect(badDays::lightLuggage));
    return result;
}

void playerCtrl::face(Vec2 way) {
    m_Direction = way;
    // atan2 counts from the right, the arrow's picture from above, hence the 90 degrees: the way
    // (0, 1) gives 0 and (1, 0) gives -90.
    directionObject->object().setRotation(degrees(std::atan2(way.y, way.x)) - 90.0f);
    directionObject->object().setLocalPosition(offset + way * arrowDistance);
    // Straight up or down he keeps the side he faced last.
    if (way.x != 0.0f) playerScale->setScale({way.x < 0.0f ? -figureScale : figureScale, figureScale});
}

// The camera ends at the borders of the land, and so does he.
Vec2 playerCtrl::nearestReached(Vec2 place) {
    const Camera* const camera = Camera::main();
    // Without a camera, or with one that has no borders, any place will do.
    if (!camera || camera->bounds().width() <= 0.0f) return place;
    const bool isSteered = !PoolMng::battle.is(Fight::Debate);
    // With borders from (-10, -20) to (10, 20) he is kept between (-8.7, -14.5) and (8.7, 15.5)
    // while he is steered; in the arena, without the thumb's room, the lower end is -19.5.
    return Rect{camera->bounds().min + feet + (isSteered ? thumb : Vec2{}), camera->bounds().max - hat}.clamp(
        place);
}

void playerCtrl::stayInside() {
    const Vec2 place = position(), velocity = mRig->velocity(), inside = nearestReached(place);
    if (inside == place) return;
    setPosition(inside);
    // Only the part of the velocity that ran into the border is stopped, so he slides along it
    // instead of sticking there.
    mRig->setVelocity({inside.x == place.x ? velocity.x : 0.0f, inside.y == place.y ? velocity.y : 0.0f});
}

void playerCtrl::setDirection(bool isSpecial) {
    directionObject->setColor(isSpecial ? Color{1.0f, 0.77f, 0.18f} : Color{1.0f, 1.0f, 1.0f});
    directionObject->object().setScale(isSpecial ? 2.0f : 1.2f);
    if (bulletLayout) bulletLayout->setActive(isSpecial);
}
