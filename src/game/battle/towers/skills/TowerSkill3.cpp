/*
 * Brings lightning down on chance targets in reach and runs what follows from its hits. act()
 * schedules the bolts, shoot() has strike() put one down, and the callback left on it leads to
 * hasStruck(). There the hit is counted, a bolt's first hit sets off the burst and the sparks, and
 * deaths go on to hasKilled(). Two counters outlast the single bolt: hits add up to a storm, kills
 * to live wires. Storm bolts add to the first counter but to nothing else.
 */
#include "game/battle/towers/skills/TowerSkill3.h"

#include <algorithm>

#include "engine/base/numbers.h"
#include "game/battle/BaseGameCtrl.h"
#include "game/battle/aim.h"
#include "game/battle/damageSources.h"
#include "game/battle/enemies/enemyCtrl.h"
#include "game/battle/towers/skills/LightingZoneCtrl.h"
#include "game/core/PoolMng.h"
#include "game/core/names/attributes/towers.h"

COMPONENT(TowerSkill3);

namespace {
// Attributes that only this tower has.
constexpr int hitsForStorm = 150, boltsOfStorm = 151, killsForWires = 152;
constexpr int wiresSeconds = 79, wiresDamage = 80, wiresSlow = 81;
constexpr int piercedBySparks = 83, sparksStun = 84;
constexpr int strikesAgain = 85;  // after a kill
constexpr int burstBonus = 163;

constexpr int bolt = 94, spark = 96, thunderclap = 98, wires = 99, strongerBolt = 100;  // effects
constexpr int boltSource = 9931, stormSource = 9932, wiresSource = 9930;
constexpr int sideSource = damageSources::tower(3);  // of what a bolt sets free

constexpr float clapBegins = 0.4f, clapEnds = 0.6f;  // seconds
constexpr float wiresAside = 0.7f;
constexpr float wiresSize = 1.5f;
constexpr float leastWiresSeconds = 2.0f, leastWiresSlow = 0.2f;
constexpr float beyondView = 2.0f;
}  // namespace

void TowerSkill3::valueRefresh() {
    TowerSkillBase::valueRefresh();
    m_additionInterval = 0.2f;
    m_Upgrade = Attr(strongerForm) > 0.0f;
    m_TargetHitTimes = roundHalfEven(Attr(hitsForStorm));
    m_ToHitTimes = roundHalfEven(Attr(boltsOfStorm));
    m_TargetKillEnemy = roundHalfEven(Attr(killsForWires));
}

bool TowerSkill3::act() {
    const Enemies targets = enemyList();
    // any() leaves the list as it is, so several bolts of one attack may choose the same enemy.
    for (int idx = 0; idx < bulletCount; ++idx) ShootOneEnemy(targets, idx);
    return !targets.isEmpty();
}

void TowerSkill3::ShootOneEnemy(const Enemies& targets, int idx) {
    if (const enemyCtrl* const target = targets.any())
        shootLater(idx, aimAhead(shootStartPos, *target, bulletSpeed));
}

void TowerSkill3::shoot(Vec2 targetPos) {
    LightingDamageCtrl* const made =
        strike(m_Upgrade ? strongerBolt : bolt, targetPos,
               {.damage = GetDamage(), .source = boltSource, .suit = GetArti4()});
    if (made)
        made->tell({this, [this, made](const DamageArea::Hit& hit) { hasStruck(made->position(), hit); }});
}

LightingDamageCtrl* TowerSkill3::strike(int effect, Vec2 place, Strike does) {
    LightingDamageCtrl* const made = SpawnSkill<LightingDamageCtrl>(effect, place);
    // Set on a copy, for bolts of storms as well, over whatever the caller had put there.
    does.paralysis = Attr(attributes::paralysisSeconds);
    if (made) made->init(InTeam1(), does, shootStartPos);
    return made;
}

void TowerSkill3::hasStruck(Vec2 place, const DamageArea::Hit& hit) {
    CountHitTimes();
    // A bolt that hits five enemies counts five times towards the storm but bursts and sparks
    // once.
    if (hit.isFirst) {
        explode(hit.centre);
        sendSparks(hit);
    }
    if (hit.victim.curHp <= 0.0f) hasKilled(place);
}

void TowerSkill3::hasKilled(Vec2 place) {
    if (Attr(strikesAgain) > 0.0f) ShootOneEnemy(enemyList(), 0);
    // With a threshold of 10 the tenth kill starts the count anew and leaves wires; at 0 the count
    // is left alone.
    if (m_TargetKillEnemy <= 0 || ++m_KillEnemy < m_TargetKillEnemy) return;
    m_KillEnemy = 0;
    ElectNet(place);
}

// ---- what a bolt sets free ----

void TowerSkill3::explode(Vec2 place) {
    const float damage = m_BaseAttack * Attr(attributes::burstDamage) * (1.0f + Attr(burstBonus));
    if (damage <= 0.0f) return;
    const float size = 1.0f + std::max(Attr(attributes::burstRadiusRate), 0.0f);
    DamageArea* const clap = SpawnSkill<DamageArea>(thunderclap, place, 0.0f, size);
    if (!clap) return;
    clap->arm(InTeam1(), {.damage = damage, .source = sideSource});
    clap->SetColliderTime(clapBegins, clapEnds);
    if (Attr(wiresSeconds) <= 0.0f) return;
    const Vec2 aside = place + (anywhereAround(place) - place) * wiresAside;
    // The wires come as the clap stops hurting, 0.6 seconds on; their place is copied because this
    // call is over by then.
    after(clapEnds, [this, aside] { ElectNet(aside); });
}

// To all sides, but not into whom they come from.
void TowerSkill3::sendSparks(const DamageArea::Hit& hit) {
    const float count = Attr(attributes::furtherShots);
    if (count <= 0.0f) return;
    const Strike does{.damage = m_BaseAttack * Attr(attributes::furtherDamage),
                      .source = sideSource,
                      .paralysis = Attr(sparksStun)};
    // Four sparks leave 90 degrees apart, the first at a random angle up to 90, so the ring is not
    // turned the same way each time.
    const float step = 360.0f / count, first = BaseGameCtrl::chance().between(0.0f, step);
    // For a victim that is no creatureCtrl the cast gives null, and the sparks then fly without an
    // exception.
    const creatureCtrl* const struck = dynamic_cast<const creatureCtrl*>(&hit.victim);
    for (int i = 0; i < roundUp(count); ++i) {
        bulletCtrl* const made = SpawnSkill<bulletCtrl>(spark, hit.centre);
        if (!made) return;
        made->init(InTeam1(), direction(first + step * static_cast<float>(i)), does, bulletSpeed,
                   roundUp(Attr(piercedBySparks)));
        if (struck) made->SetExceptionEnemyId(struck->InsId);
    }
}

void TowerSkill3::ElectNet(Vec2 place) {
    // Kills can bring wires to a tower without these two attributes; then 2 seconds and a slow of
    // 0.2 stand in.
    const float seconds = Attr(wiresSeconds), slow = Attr(wiresSlow);
    if (LightingZoneCtrl* const net = SpawnSkill<LightingZoneCtrl>(wires, place, 0.0f, wiresSize))
        net->init(InTeam1(),
                  {.damage = m_BaseAttack * Attr(wiresDamage),
                   .source = wiresSource,
                   .slow = {slow > 0.0f ? slow : leastWiresSlow, 1.0f}},
                  seconds > 0.0f ? seconds : leastWiresSeconds);
}

// ---- storms ----

// Their hits count, too. Yet one has to be over before the next, or they would never end in a crowd.
void TowerSkill3::CountHitTimes() {
    // The increment stands before lastOfStorm, so hits go on counting while that bolt lives and
    // may pass the threshold; the first hit after it is gone starts the next storm.
    if (m_TargetHitTimes <= 0 || ++m_HitTimes < m_TargetHitTimes || lastOfStorm) return;
    m_HitTimes = 0;
    InvokeLightningStorm();
}

void TowerSkill3::InvokeLightningStorm() {
    const Rect view = PoolMng::GetGameCtrl()->fieldOf(InTeam1());
    const Enemies seen =
        Enemies::inBox(view.centre(), view.size() + Vec2{beyondView, beyondView}, enemyLayerName());
    // Aims are all taken now, though the bolts come one after another: a later one strikes where
    // its target was expected at the start.
    for (int idx = 0; idx < m_ToHitTimes && !seen.isEmpty(); ++idx)
        start(shootN(idx, aimAhead(shootStartPos, *seen.any(), bulletSpeed)));
}

Routine TowerSkill3::shootN(int idx, Vec2 targetPos) {
    co_await waitSeconds(secondsBetweenShots * static_cast<float>(idx));
    lastOfStorm = strike(bolt, targetPos, {.damage = m_initDmg, .source = stormSource});
    if (lastOfStorm) lastOfStorm->tell({this, [this](const DamageArea::Hit&) { CountHitTimes(); }});
}
