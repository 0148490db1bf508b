/*
 * Sends long rays and, while one of them stands, a round of small glints each second. shoot makes
 * the ray and hands it to lastsWith, which sets the tower acting; onPhysicsStep counts down to the
 * next glints only as long as it acts. The values of a ray are prepared in valueRefresh and
 * completed in sendRay.
 */
#include "game/battle/towers/skills/TowerSkill10.h"

#include <algorithm>
#include <cmath>

#include "engine/base/numbers.h"
#include "game/battle/BaseGameCtrl.h"
#include "game/battle/aim.h"
#include "game/battle/enemies/enemyCtrl.h"
#include "game/battle/towers/skills/LaserDamageCtrl.h"
#include "game/core/PoolMng.h"
#include "game/core/Util.h"
#include "game/core/names/attributes/hero.h"
#include "game/core/names/attributes/towers.h"
#include "game/core/names/sounds/battle.h"

COMPONENT(TowerSkill10);

namespace {
// Attributes that only this tower has.
constexpr int flashes = 104, raySlow = 77, weakness = 88, weakSeconds = 89, rayPush = 134;
constexpr int sweepingRay = 136, stunRate = 137;

constexpr int ray = 120, glint = 121, chill = 215;  // effects
constexpr int raySource = 10001, glintSource = 10002;
constexpr float rayLength = 2.5f, glintLength = 0.4f;  // times that of its picture
constexpr float widestChill = 2.0f;
constexpr int raysForSweep = 6;
constexpr float secondsBetweenGlints = 1.0f;
}  // namespace

void TowerSkill10::valueRefresh() {
    TowerSkillBase::valueRefresh();
    m_ExplodeRange = Attr(attributes::size);
    m_dmgTimes = roundDown(Attr(flashes));
    isScan = Attr(strongerForm) > 0.0f;
    m_subCount = roundDown(Attr(attributes::furtherShots));
    // Rounded down before the attribute is applied: a base attack of 50 counts as 12, not 12.5.
    m_subDmg = std::floor(0.25f * m_BaseAttack) * Attr(attributes::burnDamage);
    GemScanDmg = Attr(sweepingRay);
    GemVertigoRate = Attr(stunRate);
    // The slowing outlasts a flashing ray: 5 flashes span 2 seconds, so it holds for 3.
    const float slowSeconds = isScan ? 1.2f : LaserDamageCtrl::secondsOf(m_dmgTimes) + 1.0f;
    // The damage is left out, since sendRay fills it in for each ray. The slowing may have either
    // sign in its attribute; only its size is used.
    rayHit = {.source = raySource,
              .suit = GetArti4(),
              .knockBack = Attr(rayPush) * (isScan ? 2.0f : 1.0f),
              .slow = {std::abs(Attr(raySlow)), slowSeconds},
              .light = {Attr(weakness), Attr(weakSeconds)}};
}

void TowerSkill10::shoot(Vec2 targetPos) {
    const float angle = Util::getAngle2D(shootStartPos, targetPos);
    // Set anew with each shot, so the first glints come a second after the ray.
    sub_cd = secondsBetweenGlints;
    // A ray that could not be made is not counted towards the sweeping one.
    if (!sendRay(angle, GetDamage(), isScan) || GemScanDmg <= 0.0f) return;
    // The sixth ray is followed at once by a sweeping one at the same angle, and the count starts
    // again.
    if (++GemScanCheckTimes < raysForSweep) return;
    GemScanCheckTimes = 0;
    sendRay(angle, GemScanDmg * GetDamage(), true);
}

bool TowerSkill10::sendRay(float angle, float damage, bool scans) {
    LaserDamageCtrl* const made = SpawnSkill<LaserDamageCtrl>(ray, shootStartPos, angle);
    if (!made) return false;
    made->object().setScale({rayLength, m_ExplodeRange});
    rayHit.damage = damage;
    made->init(InTeam1(), rayHit, m_dmgTimes, scans, GemVertigoRate);
    // Has no effect while an earlier ray is the main one, so the extra sweeping ray does not
    // replace the ray sent just before it.
    lastsWith(*made);
    return true;
}

void TowerSkill10::onPhysicsStep(float seconds) {
    // This has to come first, as it brings IsActing up to date, on which the glints depend.
    LastingTowerSkill::onPhysicsStep(seconds);
    if (!BaseGameCtrl::isPlaying() || !IsActing || m_subCount <= 0) return;
    sub_cd -= seconds;
    if (sub_cd > 0.0f) return;
    sub_cd += secondsBetweenGlints;
    SubShoot();
}

void TowerSkill10::SubShoot() {
    const Enemies all = enemyList();
    for (int idx = 0; idx < m_subCount; ++idx) {
        const enemyCtrl* const target = all.inTurn(idx);
        // The place is settled now for the whole round, though the glints leave one after the
        // other: a monster that walks on meanwhile is not followed.
        start(shoot2(idx, target ? target->getCenterPos() : anywhereAround(shootStartPos)));
    }
}

Routine TowerSkill10::shoot2(int idx, Vec2 targetPos) {
    co_await waitSeconds(secondsBetweenShots * static_cast<float>(idx));
    const float angle = Util::getAngle2D(shootStartPos, targetPos);
    DamageArea* const made = SpawnSkill<DamageArea>(glint, shootStartPos, angle);
    if (!made) co_return;
    made->object().setScale({glintLength, 1.0f});
    // The bonus is worked out when the glint leaves, not when the round begins.
    made->arm(InTeam1(), {.damage = withBonus(m_subDmg), .source = glintSource});
}

void TowerSkill10::OnBroken() {
    TowerSkillBase::OnBroken();
    // Rays are objects of their own and would outlive the tower; LaserDamageCtrl listens for this
    // and removes those of the same team.
    fire(tower10Broken, InTeam1());
}

std::string_view TowerSkill10::sound() const { return sounds::curse; }

void TowerSkill10::SetActive(bool isActing) {
    // The old effect goes first in both cases, so that a second call does not leave two of them.
    if (effect) PoolMng::Instance().Despawn(*effect);
    effect = isActing ? PoolMng::Instance().SpawnSkill(chill, shootStartPos) : nullptr;
    // Beyond 2 the picture grows no more: a range of 3 is still shown as 2, while the rays take
    // the full range.
    if (effect) effect->setScale(std::min(m_ExplodeRange, widestChill));
}
