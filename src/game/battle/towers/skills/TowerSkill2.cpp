/*
 * Shoots darts that can poison, split and bring smaller ones. shoot decides what a dart reports,
 * and OnSubBullet tells from the source in the report what follows: a three-leaf dart brings
 * leaves, and these bring small darts. Kills are counted across shots until there are enough for a
 * volley at the nearest monsters.
 */
#include "game/battle/towers/skills/TowerSkill2.h"

#include "engine/base/numbers.h"
#include "game/battle/aim.h"
#include "game/battle/enemies/enemyCtrl.h"
#include "game/core/PoolMng.h"
#include "game/core/names/attributes/towers.h"

COMPONENT(TowerSkill2);

namespace {
// Attributes that only this tower has.
constexpr int poisonShare = 90, poisonSeconds = 91;
constexpr int childPoisonShare = 92, childPoisonSeconds = 93;
constexpr int stun = 51, piercedByChildren = 83;
constexpr int againstStunned = 101;
constexpr int killsForVolley = 147, dartsForKill = 149;

constexpr int dart = 91, threeLeafDart = 92;                                 // effects
constexpr int dartSource = 9921, splittingSource = 9922, leafSource = 9923;  // who has hit
constexpr float childSize = 0.5f;
constexpr int leaves = 3;
constexpr int piercedByVolley = 3;
}  // namespace

// One tick a second, so the seconds serve as the number of ticks: a share of 0.2 of 50 damage over
// 4 seconds is 10 each time, 40 in all. Without a share there is no fire at all.
Strike::Fire TowerSkill2::Poison::of(float damage, Strike::Fire::Kind kind) const {
    if (share <= 0.0f) return {};
    return {.damage = share * damage, .interval = 1.0f, .times = seconds, .kind = kind};
}

void TowerSkill2::onCreated() {
    TowerSkillBase::onCreated();
    listen(subBullet, [this](const SubBullet& told) { OnSubBullet(told); });
}

void TowerSkill2::valueRefresh() {
    TowerSkillBase::valueRefresh();
    m_additionInterval = 0.3f;
    // Halves go to the even number: 2.5 seconds become 2, and 3.5 become 4.
    poison = {Attr(poisonShare), roundHalfEven(Attr(poisonSeconds))};
    childPoison = {Attr(childPoisonShare), roundHalfEven(Attr(childPoisonSeconds))};
    isThree = Attr(strongerForm) > 0.0f;
    child_Explode = m_BaseAttack * Attr(attributes::furtherDamage);
    m_subCount = roundDown(Attr(attributes::furtherShots));
    m_subPenetrateCount = roundDown(Attr(piercedByChildren));
    m_KnockBackTo = Attr(push);
    m_Paralysis = Attr(stun);
    m_AddDmg2Paralysis = Attr(againstStunned);
    m_GemKillEnemySub = roundDown(Attr(killsForVolley));
    m_GemKillEnemyNum = Attr(dartsForKill);
}

void TowerSkill2::shoot(Vec2 targetPos) {
    bulletCtrl* const shot = SpawnSkill<bulletCtrl>(isThree ? threeLeafDart : dart, shootStartPos);
    if (!shot) return;
    const Strike hit{.damage = GetDamage(),
                     .source = isThree ? splittingSource : dartSource,
                     .suit = GetArti4(),
                     .bonus = m_AddDmg2Paralysis,
                     .against = Strike::Paralysed,
                     .paralysis = m_Paralysis,
                     .knockBack = m_KnockBackTo,
                     .burn = poison.of(GetDamage(), Strike::Fire::Poison)};
    shot->init(InTeam1(), targetPos - shootStartPos, hit, bulletSpeed, m_penetrate);
    if (m_subCount > 0) shot->SetCreateSub();
    if (isThree) shot->SetCreateMain();
    // Kills are reported only if each is worth at least one dart.
    if (m_GemKillEnemyNum >= 1.0f) shot->SetGemKillSub();
}

void TowerSkill2::OnSubBullet(const SubBullet& told) {
    if (!isWorking() || told.inTeam1 != InTeam1()) return;
    // This relies on the three sources being consecutive numbers; a new one has to lie between
    // them or the check must change.
    if (told.type < dartSource || told.type > leafSource) return;
    // The order of the conditions matters: the count goes up only for a kill, and only if the
    // tower has a volley to earn.
    if (told.subType == SubBullet::Kill && m_GemKillEnemySub > 0 && ++m_KillEnemy >= m_GemKillEnemySub) {
        m_KillEnemy = 0;
        // Rounded once for all counted kills: 3 kills at 1.5 darts each make 4.5, which gives 4.
        return TowerKillShoot(roundHalfEven(static_cast<float>(m_GemKillEnemySub) * m_GemKillEnemyNum));
    }
    // Leaves get a source of their own, so that their reports do not make them split again.
    const bool splits = told.type == splittingSource;
    const float damage = splits ? m_BaseAttack : child_Explode;
    const Strike hit{.damage = damage,
                     .source = splits ? leafSource : dartSource,
                     .burn = childPoison.of(damage, splits ? Strike::Fire::Unseen : Strike::Fire::Poison)};
    // Leaves are answered once more, small darts are not. Those share dartSource with the main
    // dart, so the source alone could not end the chain. With m_subCount at 2, three leaves can
    // bring six small darts.
    answer(splits ? leaves : m_subCount, told.place,
           {.effect = dart,
            .scale = splits ? 1.0f : childSize,
            .strike = hit,
            .penetrate = m_subPenetrateCount,
            .except = told.excepEmemyInsId,
            .isAnswered = splits && m_subCount > 0});
}

void TowerSkill2::TowerKillShoot(int count) {
    const Enemies ring = nearestEnemy();
    for (int idx = 0; idx < count; ++idx) {
        const enemyCtrl* const target = ring.inTurn(idx);
        // Aim is taken for the whole volley now, ahead of each target, while the darts leave one
        // by one.
        start(shootExtra(
            idx, target ? aimAhead(shootStartPos, *target, bulletSpeed) : anywhereAround(shootStartPos)));
    }
}

Routine TowerSkill2::shootExtra(int idx, Vec2 targetPos) {
    co_await waitSeconds(secondsBetweenShots * static_cast<float>(idx));
    // Volley darts carry no poison, paralysis or push, and they pierce by a fixed number instead
    // of m_penetrate. The damage is asked for when the dart leaves.
    const Strike hit{.damage = GetDamage(), .source = dartSource, .suit = GetArti4()};
    if (bulletCtrl* const shot = SpawnSkill<bulletCtrl>(dart, shootStartPos))
        shot->init(InTeam1(), targetPos - shootStartPos, hit, bulletSpeed, piercedByVolley);
}
