/*
 * Shoots peppercorns that may burn, stun, burst, leave clouds and send smaller corns on.
 * valueRefresh() builds cornHit, shoot() adds what varies from corn to corn and hangs the later
 * effects on the shot as callbacks. Smaller corns take another way: the shot is marked, and the
 * subBullet event, heard since onCreated(), brings the place to OnSubBullet(). isFirstHit links
 * act() with gemShoot(), so that one attack brings at most one extra corn.
 */
#include "game/battle/towers/skills/TowerSkill7.h"

#include <algorithm>
#include <utility>

#include "engine/base/numbers.h"
#include "game/battle/aim.h"
#include "game/battle/damageSources.h"
#include "game/battle/enemies/enemyCtrl.h"
#include "game/battle/zones/PosionZoneCtrl.h"
#include "game/core/PoolMng.h"
#include "game/core/names/attributes/hero.h"
#include "game/core/names/attributes/towers.h"

COMPONENT(TowerSkill7);

namespace {
// Attributes that only this tower has.
constexpr int sneeze = 76, longerSneeze = 131;  // seconds, and the share of corns that bring one more
constexpr int burstingCorn = 86;
constexpr int cloudSeconds = 132, furtherCorn = 133;

constexpr int corn = 108, looseCorn = 109, coarseCorn = 110;  // effects
constexpr int cornLands = 111, cloud = 112;
constexpr int cornSource = 9971;
constexpr Vec2 burstSize{1.5f, 1.5f};
constexpr float gemBurst = 0.5f, cloudDamage = 0.3f;  // shares of a hit
constexpr float cloudSpreads = 0.5f;                  // seconds
}  // namespace

void TowerSkill7::onCreated() {
    TowerSkillBase::onCreated();
    listen(subBullet, [this](const SubBullet& told) { OnSubBullet(told); });
}

void TowerSkill7::valueRefresh() {
    TowerSkillBase::valueRefresh();
    isBig = Attr(strongerForm) > 0.0f;
    m_vertigo = Attr(sneeze);
    dmg_Explode = m_BaseAttack * Attr(burstingCorn);
    m_ExplodeRange = Attr(attributes::size);
    m_subCount = roundDown(Attr(attributes::furtherShots));
    m_subDamage = m_BaseAttack * Attr(attributes::furtherDamage);
    m_GemAreaStayTimes = Attr(cloudSeconds);
    hasGemShot = Attr(furtherCorn) > 0.0f;
    // Assigned afresh, which also clears the burn of an earlier refresh; the return below would
    // otherwise leave it in place.
    cornHit = {.source = cornSource, .suit = GetArti4(), .knockBack = Attr(push)};
    const float burnDamage = m_BaseAttack * Attr(attributes::burnDamage);
    // The rest is for burning corns alone; a value that all corns need has to be set before this.
    if (burnDamage <= 0.0f) return;
    cornHit.source = damageSources::hotCorn;
    cornHit.burn = {.damage = burnDamage,
                    .interval = 1.0f,
                    .times = roundHalfEven(Attr(attributes::burnSeconds)),
                    .lifeRate = Attr(burntLife),
                    .deadBoom = m_BaseAttack * Attr(attributes::burstDamage),
                    .boomSize = burstSize,
                    .boomRadius = m_ExplodeRange};
}

bool TowerSkill7::act() {
    if (!TowerSkillBase::act()) return false;
    // One flag for the whole attack, not one per corn; if the base reports no attack it stays as
    // it was.
    isFirstHit = hasGemShot;
    return true;
}

void TowerSkill7::shoot(Vec2 targetPos) {
    bulletCtrl* const shot = SpawnSkill<bulletCtrl>(isBig ? coarseCorn : corn, shootStartPos);
    if (!shot) return;
    cornHit.damage = GetDamage();
    // Rolled for each corn: a sneeze of 0.5 seconds becomes 1.5 when the chance comes in.
    cornHit.vertigo = m_vertigo + (happens(longerSneeze) ? 1.0f : 0.0f);
    shot->init(InTeam1(), targetPos - shootStartPos, cornHit, bulletSpeed, m_penetrate,
               dmg_Explode > 0.0f ? burst : cornLands);
    if (m_ExplodeRange > 0.0f) shot->SetExplode(m_ExplodeRange, burstSize, dmg_Explode);
    if (m_subCount > 0) shot->SetCreateSub();
    if (m_GemAreaStayTimes > 0.0f) shot->SetHitAction({this, [this, targetPos] { leaveCloud(targetPos); }});
    if (hasGemShot) shot->SetDieAction({this, [this](Vec2) { gemShoot(); }});
}

void TowerSkill7::OnSubBullet(const SubBullet& told) {
    if (!isWorking() || told.inTeam1 != InTeam1() || m_subCount <= 0) return;
    // Corns with a burn bear another source, so both have to pass here.
    if (told.type != cornSource && told.type != damageSources::hotCorn) return;
    answer(m_subCount, told.place,
           {.effect = looseCorn,
            .strike = {.damage = m_subDamage, .source = cornHit.source},
            .hitPrefab = cornLands,
            .except = told.excepEmemyInsId});
}

void TowerSkill7::leaveCloud(Vec2 place) const {
    PosionZoneCtrl* const made =
        SpawnSkill<PosionZoneCtrl>(cloud, place, 0.0f, std::max(m_ExplodeRange, 1.0f));
    if (!made) return;
    made->init(InTeam1(), {.damage = cloudDamage * m_BaseAttack, .source = cornSource}, m_GemAreaStayTimes,
               1.0f);
    made->SetColliderTime(cloudSpreads, m_GemAreaStayTimes);
}

void TowerSkill7::gemShoot() {
    // Lowers the flag while reading it: of three corns in the air the first to end goes on, the
    // others stop here. It is spent even when nobody is near.
    if (!std::exchange(isFirstHit, false)) return;
    const Enemies ring = nearestEnemy();
    bulletCtrl* const shot = ring.isEmpty() ? nullptr : SpawnSkill<bulletCtrl>(looseCorn, shootStartPos);
    if (!shot) return;
    shot->init(InTeam1(), aimAhead(shootStartPos, *ring.first(), bulletSpeed) - shootStartPos,
               {.damage = m_initDmg, .source = cornSource}, bulletSpeed, 1, cornLands);
    // Half of its hit again as a burst, 20 for 40. Without a die action of its own this corn
    // brings no other.
    shot->SetExplode(1.0f, burstSize, gemBurst * m_initDmg);
}
