/*
 * Casts rays at several enemies and lets the first of them lead. act() sends one to the nearest
 * enemy and the others to chance picks; lookAt() tells leader from follower by whether mainRay is
 * set, so the nearest has to come first. Where a lead action is set, pointAt() has another tower
 * fire at the place it reports.
 */
#include "game/battle/towers/skills/TowerSkill9.h"

#include <algorithm>

#include "engine/base/numbers.h"
#include "game/battle/BaseGameCtrl.h"
#include "game/battle/damageSources.h"
#include "game/battle/enemies/enemyCtrl.h"
#include "game/battle/towers/TowerCtrl.h"
#include "game/battle/towers/skills/TowerSkill1.h"
#include "game/core/PoolMng.h"
#include "game/core/names/attributes/towers.h"
#include "game/core/names/sounds/battle.h"

COMPONENT(TowerSkill9);

namespace {
// Attributes that only this tower has.
constexpr int ticks = 104, neighbours = 106;
constexpr int onTarget = 97, growth = 107;  // shares
constexpr int pointing = 108, moreForKill = 135, curse = 161;

constexpr int eye = 116, firstLook = 117;  // effects
constexpr float blastFactor = 2.0f;
}  // namespace

void TowerSkill9::valueRefresh() {
    TowerSkillBase::valueRefresh();
    damageCount = roundUp(Attr(ticks));
    ExplodeDamageRate = Attr(attributes::burstDamage);
    GemCurseDmg = Attr(curse);
    pointsAtThem = Attr(pointing) > 0.0f;
    nature = {.width = 1.0f + Attr(wider),
              .onTarget = Attr(onTarget),
              .growth = Attr(growth),
              .ticksForKill = cutToZero(2.0f * Attr(moreForKill))};
}

bool TowerSkill9::act() {
    enemyCtrl* const nearest = nearestEnemy().first();
    if (!nearest) return false;
    // Taken out so that nobody gets two rays; the loop starts at 1 because the nearest has used up
    // the first of bulletCount.
    Enemies others = enemyList().without(nearest->InsId);
    lookAt(*nearest);
    for (int idx = 1; idx < bulletCount && !others.isEmpty(); ++idx) lookAt(*others.takeAny());
    return true;
}

// The first one leads the others.
void TowerSkill9::lookAt(enemyCtrl& target) {
    RayBulletCtrl* const ray = SpawnSkill<RayBulletCtrl>(firstLook, shootStartPos);
    if (!ray) return;
    Strike hit{.damage = GetDamage(), .source = damageSources::tower(9), .suit = GetArti4()};
    // At 0.4 a hit of 50 adds two burns of 20, a second apart.
    if (GemCurseDmg > 0.0f)
        hit.burn = {
            .damage = GemCurseDmg * hit.damage, .interval = 1.0f, .times = 2, .kind = Strike::Fire::Curse};
    // A copy, because followers and blast are for the leader alone and must not stay in nature.
    RayBulletCtrl::Nature own = nature;
    if (!mainRay) {
        own.followers = roundUp(Attr(neighbours));
        own.blast = blastFactor * ExplodeDamageRate * hit.damage;
    }
    ray->init(InTeam1(), hit, own, damageCount, target);
    if (pointsAtThem) ray->SetLeadAction({this, [this](Vec2 place) { pointAt(place); }});
    // Followers end here: aiming the tower and lastsWith() are left to the leader.
    if (mainRay) return mainRay->lead(*ray);
    mainRay = ray;
    towerCtrl->aimAt(target.position());
    lastsWith(*ray);
}

void TowerSkill9::pointAt(Vec2 place) const {
    const TowerCtrl* const quills = PoolMng::GetGameCtrl()->side(InTeam1()).GetTower(1);
    if (quills && quills->curHp > 0.0f) quills->find<TowerSkill1>()->shootFor(place);
}

std::string_view TowerSkill9::sound() const { return sounds::curse; }

void TowerSkill9::SetActive(bool isActing) {
    // Despawned first in either case, so being told twice to act does not leave two eyes.
    if (effect) PoolMng::Instance().Despawn(*effect);
    effect = isActing ? PoolMng::Instance().SpawnSkill(eye, shootStartPos) : nullptr;
}
