/*
 * Keeps the health, the look and the end of whatever walks in a battle. A hit goes through
 * addHp(), which may call die() and from there dispear(), and that hands the object back to the
 * pool. As objects return from there, onEnabled() has to reset what the last life left behind.
 */
#include "game/battle/creatureCtrl.h"

#include <array>

#include "engine/animation/Tween.h"
#include "engine/base/numbers.h"
#include "engine/object/World.h"
#include "engine/physics/Body.h"
#include "engine/physics/Physics.h"
#include "engine/render/Visual.h"
#include "game/battle/BaseGameCtrl.h"
#include "game/battle/enemies/enemyCtrl.h"
#include "game/core/PoolMng.h"
#include "game/growth/PlayerAttr.h"

namespace {
constexpr float fadeSeconds = 0.5f;
constexpr double calmSeconds = 0.5;

bool isShadow(const Component& part) {
    static const std::array<Name, 3> shadows{"shadow", "Shadow", "yinying"};
    return std::find(shadows.begin(), shadows.end(), part.object().nameId()) != shadows.end();
}
}  // namespace

void creatureCtrl::onCreated() {
    mRig = &object().findOrAdd<Body>();
    InitSpriteRenderers();
}

float creatureCtrl::Attr(int attribute) const {
    return PlayerAttr::Instance().Attr(attribute, Values::All, uid);
}

void creatureCtrl::onEnabled() {
    despawned = fading = false;
    IsDead = false;
    // maxHp has to be set before the object is enabled, or it starts with the health of its last
    // life.
    curHp = maxHp;
    mRig->setSimulated(true);
    SetColor(Normal, 0.0f);
}

void creatureCtrl::InitSpriteRenderers() {
    spriteRenderers = object().findAllInChildren<Visual>(true);
    std::erase_if(spriteRenderers, [](const Visual* part) { return isShadow(*part); });
}

Vec2 creatureCtrl::GetVelocity() const { return mRig->velocity(); }

void creatureCtrl::addHp(float hp, int, bool isCrit, int) {
    if (IsDead) return;
    curHp = std::min(curHp + hp, maxHp);
    if (curHp <= 0.0f) {
        curHp = 0.0f;
        die();
    }
    // Checked after die(), so that what has just left isn't coloured. Whoever is frozen keeps that
    // look when hit.
    if (hp < 0.0f && materIdx != Frozen && !despawned) flash();
    const int shown = hp < 0.0f ? roundUp(hp) : gainToTell(hp);
    BaseGameCtrl* const battle = PoolMng::GetGameCtrl();
    if (shown != 0 && battle)
        battle->ShowHitLabel(static_cast<float>(shown), getCenterPos(), isCrit && shown < 0, isHero());
}

void creatureCtrl::die() {
    stopTimedCalls();
    mRig->setSimulated(false);
    IsDead = true;
    dispear();
}

void creatureCtrl::dispear() {
    if (std::exchange(despawned, true)) return;
    // Read before the object goes back to the pool, as the battle is told the place afterwards.
    const Vec2 centre = getCenterPos();
    PoolMng::Instance().Despawn(object());
    if (BaseGameCtrl* const battle = PoolMng::GetGameCtrl()) battle->EnemyRemoved(centre);
}

void creatureCtrl::flash() {
    const double now = World::current().seconds();
    // After a flash at 10.0 s, hits before 10.5 s show none.
    if (now < calmUntil) return;
    calmUntil = now + calmSeconds;
    SetColor(Hurt, hurtSeconds);
}

const Look& creatureCtrl::lookOf(Material material) const {
    // In the order of Material, which is the index.
    static constexpr std::array looksOfAll{looks::plain, looks::brighter, looks::frozen};
    return looksOfAll[material];
}

void creatureCtrl::SetColor(Material material, float seconds) {
    // Otherwise the timer of an earlier colour would end this one too soon.
    stop(colorReturn);
    materIdx = material;
    const Look& look = lookOf(material);
    for (Visual* part : spriteRenderers) part->setLook(look);
    if (seconds > 0.0f) colorReturn = after(seconds, [this] { SetColorNormal(); });
}

void creatureCtrl::FadeOut(std::function<void()> done) {
    // A call during a fade is ignored, and its `done` isn't kept.
    if (std::exchange(fading, true)) return;
    for (Visual* part : spriteRenderers) tween(*part).fadeTo(0.0f, fadeSeconds);
    tween(*this).wait(fadeSeconds).then([this, done = std::move(done)] {
        // Cleared first, so that `done` may start another fade.
        fading = false;
        if (done) done();
    });
}
