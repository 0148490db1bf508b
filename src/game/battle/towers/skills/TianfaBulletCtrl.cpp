/*
 * Moves a raining cloud from monster to monster and hurts those it touches. Each physics step
 * checks the target, sets the velocity of the body and counts down to the next lightning. The
 * pause between hits is kept on the monster and not here, which is how all clouds share it.
 * SetDieAction has to come after init, since init clears the action.
 */
#include "game/battle/towers/skills/TianfaBulletCtrl.h"

#include <algorithm>
#include <utility>

#include "engine/physics/Body.h"
#include "game/battle/BaseGameCtrl.h"
#include "game/battle/enemies/enemyCtrl.h"
#include "game/battle/layers.h"
#include "game/battle/stage/Enemies.h"
#include "game/core/PoolMng.h"

COMPONENT(TianfaBulletCtrl);

namespace {
constexpr float secondsBetweenHits = 0.25f, dragSeconds = 0.2f;
constexpr float overhead = 0.5f;  // so near it needs not come nearer
constexpr float outlook = 9.0f;
constexpr float secondsBetweenChanges = 0.25f;
constexpr int triesForDry = 5;  // it rather goes where none rains yet: together they hit nobody more often

constexpr int spark = 115;  // effect
constexpr Vec2 lightningSize{7.3f, 5.0f};
constexpr float secondsBetweenLightnings = 1.0f, slowestSpark = 0.5f;
}  // namespace

void TianfaBulletCtrl::onCreated() {
    DamageArea::onCreated();
    body = &object().findOrAdd<Body>();
}

void TianfaBulletCtrl::init(bool isOurs, const Strike& does, const Nature& own, float seconds,
                            enemyCtrl* first) {
    arm(isOurs, does);
    sparesBuildings = true;
    repeat(0.0f);
    last(seconds);
    nature = own;
    m_Target = first;
    m_Direction = {};
    untilChange = 0.0f;
    m_ElectDamageCd = secondsBetweenLightnings;
    m_DieAction = {};
}

void TianfaBulletCtrl::onPhysicsStep(float seconds) {
    DamageArea::onPhysicsStep(seconds);
    if (!BaseGameCtrl::isPlaying() || !isWorking()) return;
    if (nature.speed > 0.0f) chase(seconds);
    body->setVelocity(m_Direction * nature.speed);
    m_ElectDamageCd -= seconds;
    if (nature.lightning <= 0.0f || m_ElectDamageCd > 0.0f) return;
    m_ElectDamageCd += secondsBetweenLightnings;
    DoElectDamage();
}

void TianfaBulletCtrl::end() {
    // Taken out before it is called, so that it is not left for a second end, and called before
    // the base class ends the cloud.
    std::exchange(m_DieAction, {})(position());
    DamageArea::end();
}

// ---- its way ----

void TianfaBulletCtrl::chase(float seconds) {
    if (m_Target && !m_Target->canBeHit()) m_Target = nullptr;
    untilChange -= seconds;
    // A target is kept until the cloud is over it or it can no longer be hit. Only then is another
    // one sought, and at most every 0.25 seconds.
    if (untilChange <= 0.0f && (!m_Target || isOver(*m_Target))) ChangeTarget();
    if (m_Target)
        m_Direction = isOver(*m_Target) ? Vec2{} : (m_Target->getCenterPos() - position()).normalised();
}

bool TianfaBulletCtrl::isOver(const enemyCtrl& enemy) const {
    return (enemy.getCenterPos() - position()).squaredLength() < overhead * overhead;
}

// With nobody else in view it strolls about there.
void TianfaBulletCtrl::ChangeTarget() {
    untilChange = secondsBetweenChanges;
    const Enemies others =
        Enemies::ArroundCreatures(position(), outlook, layers::targets(inTeam1), m_Target).inView();
    // With nobody else around, a target that can still be hit is kept.
    if (!others.isEmpty()) {
        m_Target = others.any();
        // One draw and up to four more. If the rain has just hit each one drawn, the last of them
        // is taken all the same.
        for (int tries = 1; tries < triesForDry && m_Target->pauses.tianfaHitCd > 0.0f; ++tries)
            m_Target = others.any();
    } else if (!m_Target) {
        // Outside the view it stands still instead of strolling further away.
        const bool isSeen = BaseGameCtrl::viewRect().contains(position());
        m_Direction = isSeen ? direction(BaseGameCtrl::chance().between(0.0f, 360.0f)) : Vec2{};
    }
}

// ---- its hits ----

void TianfaBulletCtrl::touch(LivingObject& victim) {
    enemyCtrl* const enemy = dynamic_cast<enemyCtrl*>(&victim);
    // Buildings and other objects that are no enemyCtrl end here, as does a monster whose pause
    // still runs.
    if (!enemy || !isDue(enemy->pauses.tianfaHitCd, secondsBetweenHits)) return;
    strike.hit(*enemy);
    // A kill lengthens the rain, and the fallen one is not dragged any more.
    if (enemy->curHp <= 0.0f) return prolong(nature.secondsForKill);
    if (nature.drag > 0.0f && !isOver(*enemy)) drag(*enemy);
}

// By the middle, since it flies to that: pulled by his boots a tall one would rise with it, up and away.
void TianfaBulletCtrl::drag(enemyCtrl& enemy) const {
    const Vec2 way = position() - enemy.getCenterPos();
    // Never past the middle: with a drag of 1 and 0.6 units to go it is pulled by 0.6. The shift
    // is added to its own position, as that is not its centre.
    enemy.pullTo(enemy.position() + way.normalised() * std::min(nature.drag, way.length()), dragSeconds);
}

void TianfaBulletCtrl::DoElectDamage() {
    // This does not ask for tianfaHitCd, so lightning comes on top of the rain.
    for (enemyCtrl* const enemy : Enemies::inCapsule(position(), lightningSize, layers::targets(inTeam1)))
        start(ElectEffectAt(enemy));
}

// Holds a LifeRef, because the monster may be gone after a wait of up to half a second; so it is
// checked again before the hit.
Routine TianfaBulletCtrl::ElectEffectAt(LifeRef<enemyCtrl> enemy) {
    co_await waitSeconds(BaseGameCtrl::chance().between(0.0f, slowestSpark));
    if (!enemy || !enemy->canBeHit()) co_return;
    PoolMng::Instance().SpawnSkill(spark, enemy->getCenterPos());
    Strike{.damage = nature.lightning, .source = strike.source}.hit(*enemy);
}
