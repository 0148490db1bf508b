/*
 * Runs a ray that ticks on one target, hurts whoever it crosses, and can send further rays on from
 * there. Each physics step makes sure of a target, lets eachSecond do its blast, ticks through
 * DoDamage when damageCD has run out, and then lays the ray anew with AdjustRay. damageCount holds
 * the ticks left; kills add to it, and the ray ends at 0 or when nobody is left to aim at.
 * Followers begin at their leader's target and depend on it.
 */
#include "game/battle/towers/attacks/RayBulletCtrl.h"

#include <algorithm>

#include "game/battle/BaseGameCtrl.h"
#include "game/battle/enemies/enemyCtrl.h"
#include "game/battle/layers.h"
#include "game/battle/stage/Enemies.h"
#include "game/battle/zones/damageZoneCtrl.h"
#include "game/core/PoolMng.h"
#include "game/core/Util.h"

COMPONENT(RayBulletCtrl);

namespace {
constexpr int look = 117, lookEnd = 118, silence = 119;  // effects
// The ray's length at scale 1: over a distance of 5, AdjustRay scales it by 5 / 10 = 0.5.
constexpr float drawnLength = 10.0f;

constexpr float secondsBetweenTicks = 0.5f;
constexpr float firstBlast = 0.2f, blastSeconds = 0.6f;
constexpr float stepsOfGrowth = 4.0f;
constexpr float farthestLook = 23.0f, neighbourhood = 9.0f;
}  // namespace

// Sets the running state anew, so nothing is left from an earlier use. It also clears leader and
// isFollower, so lead must come after it.
void RayBulletCtrl::init(bool isOurs, const Strike& does, const Nature& own, int ticks, enemyCtrl& target) {
    arm(isOurs, does);
    sparesBuildings = true;
    repeat(0.0f);
    nature = own;
    damageCount = ticks;
    damageCD = currentAddRate = 0.0f;
    leadCD = firstBlast;
    m_Target = &target;
    startPos = position();
    targetPos = target.getCenterPos();
    isFollower = false;
    leader = nullptr;
    followers.clear();
    m_LeadAction = {};
    Effect = PoolMng::Instance().SpawnSkill(lookEnd, targetPos);
    AdjustRay();
}

void RayBulletCtrl::lead(RayBulletCtrl& other) {
    other.isFollower = true;
    other.leader = this;
    other.AdjustRay();
    followers.push_back(&other);
}

void RayBulletCtrl::onDisabled() {
    if (Effect) PoolMng::Instance().Despawn(*Effect);
}

void RayBulletCtrl::onPhysicsStep(float seconds) {
    DamageArea::onPhysicsStep(seconds);
    if (!BaseGameCtrl::isPlaying()) return;
    // A follower whose leader is gone has no place to begin from, so it ends as well.
    if ((isFollower && !leader) || !CheckTarget()) return end();
    eachSecond(seconds);
    damageCD -= seconds;
    if (damageCD <= 0.0f) {
        // Adding keeps the overshoot: from -0.01 the next tick is due in 0.49 seconds, so the
        // rhythm doesn't drift.
        damageCD += secondsBetweenTicks;
        DoDamage();
        // The tick may have killed the target, so another is sought at once.
        if (!CheckTarget() || --damageCount <= 0) return end();
    }
    AdjustRay();
}

// Once its target is gone it turns to whoever is nearest there.
bool RayBulletCtrl::CheckTarget() {
    if (!m_Target || !m_Target->canBeHit()) {
        const enemyCtrl* const taken = leader ? leader->m_Target.get() : nullptr;
        m_Target = Enemies::nearest(targetPos, farthestLook, layers::targets(inTeam1), taken).first();
        if (!m_Target) return false;
        // Growth belongs to one target and starts again with the next. With a blast, leadCD at 0
        // makes it go off at the next call of eachSecond.
        currentAddRate = 0.0f;
        if (nature.blast > 0.0f) leadCD = 0.0f;
    }
    targetPos = m_Target->getCenterPos();
    return true;
}

void RayBulletCtrl::AdjustRay() {
    const Vec2 from = leader ? leader->targetPos : startPos;
    setPosition(from);
    object().setRotation(Util::getAngle2D(from, targetPos));
    object().setScale({distance(from, targetPos) / drawnLength, nature.width});
    if (Effect) Effect->setPosition(targetPos);
}

// ---- its hits ----

void RayBulletCtrl::eachSecond(float seconds) {
    leadCD -= seconds;
    if (leadCD > 0.0f) return;
    leadCD += 1.0f;
    m_LeadAction(targetPos);
    damageZoneCtrl* const blast =
        nature.blast > 0.0f ? SpawnSkill<damageZoneCtrl>(silence, targetPos) : nullptr;
    if (!blast) return;
    blast->init(inTeam1, {.damage = nature.blast, .source = strike.source}, blastSeconds);
    blast->hurtOnce();
}

void RayBulletCtrl::DoDamage() {
    enemyCtrl& target = *m_Target;
    // A copy, so that the bonus doesn't pile up in strike from tick to tick.
    Strike hit = strike;
    hit.damage *= 1.0f + nature.onTarget + currentAddRate;
    hit.hit(target);
    if (target.curHp <= 0.0f) damageCount += 2 * nature.ticksForKill;
    target.pauses.zuzhouHitCd += secondsBetweenTicks;
    // Raised after the hit: with a growth of 0.4 the ticks on one target add 0, 0.1, 0.2, 0.3 and
    // from then on 0.4.
    currentAddRate = std::min(currentAddRate + nature.growth / stepsOfGrowth, nature.growth);
    if (nature.followers > 0) callFollowers();
}

void RayBulletCtrl::touch(LivingObject& victim) {
    enemyCtrl* const enemy = dynamic_cast<enemyCtrl*>(&victim);
    // The target is left out because DoDamage hurts it. The pause is counted on the enemy, so rays
    // that cross share it.
    if (!enemy || enemy == m_Target || !isDue(enemy->pauses.zuzhouHitCd, secondsBetweenTicks)) return;
    strike.hit(*enemy);
    if (enemy->curHp <= 0.0f) damageCount += nature.ticksForKill;
}

// ---- those that follow it ----

void RayBulletCtrl::callFollowers() {
    // Followers that are gone read as null here and make room for new ones.
    std::erase_if(followers, [](const RayBulletCtrl* other) { return !other; });
    const auto missing = [this] { return nature.followers - static_cast<int>(followers.size()); };
    if (missing() <= 0) return;
    Enemies around = Enemies::ArroundCreatures(targetPos, neighbourhood, layers::targets(inTeam1), m_Target);
    while (missing() > 0 && !around.isEmpty()) {
        enemyCtrl& next = *around.takeAny();
        RayBulletCtrl* const other = isLookedAt(next) ? nullptr : SpawnSkill<RayBulletCtrl>(look, targetPos);
        if (!other) continue;
        // Only ticksForKill is handed on, and the rest of the nature keeps its defaults. The
        // follower gets the plain strike, without the growth.
        other->init(inTeam1, strike, {.ticksForKill = nature.ticksForKill}, damageCount, next);
        lead(*other);
    }
}

bool RayBulletCtrl::isLookedAt(const enemyCtrl& enemy) const {
    return std::any_of(followers.begin(), followers.end(),
                       [&](const RayBulletCtrl* other) { return other && other->m_Target == &enemy; });
}
