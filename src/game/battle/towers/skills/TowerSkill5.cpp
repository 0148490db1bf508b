/*
 * Lobs dumplings and follows each through landing, hits and further tosses. toss() starts a
 * flight, its end calls Explode(), and hits of that blast come to hasHit(), which may start over
 * through AnotherShoot(). The Serving that travels along carries the tosses left, a damage of its
 * own if it has one, and whether its hits count towards a gift. isGemExtra is shared by the whole
 * tower and read at landing, not at the throw.
 */
#include "game/battle/towers/skills/TowerSkill5.h"

#include <algorithm>

#include "engine/base/numbers.h"
#include "game/battle/damageSources.h"
#include "game/battle/enemies/enemyCtrl.h"
#include "game/core/PoolMng.h"
#include "game/core/names/attributes/towers.h"

COMPONENT(TowerSkill5);

namespace {
// Attributes that only this tower has.
constexpr int landsAgain = 85;
constexpr int strongerGift = 154, hitsForGift = 155, giftAfterKill = 156;

constexpr int dumpling = 104, landing = 105;  // effects
constexpr int dumplingSource = damageSources::tower(5), giftSource = 9951;
constexpr float ladle = 0.3f;  // units to the side
constexpr float sizeOfFurther = 0.8f;
constexpr float hurtsFrom = 0.12f, hurtsUntil = 0.35f;  // seconds
}  // namespace

void TowerSkill5::init(int skillId, int uid) {
    TowerSkillBase::init(skillId, uid);
    shootStartPos.x += ladle;
}

void TowerSkill5::valueRefresh() {
    TowerSkillBase::valueRefresh();
    m_additionInterval = 0.5f;
    m_AnotherShootCount = roundHalfEven(Attr(landsAgain));
    m_TargetHitTimes = roundHalfEven(Attr(hitsForGift));
}

void TowerSkill5::shoot(Vec2 targetPos) { toss(shootStartPos, targetPos, {.more = m_AnotherShootCount}); }

void TowerSkill5::toss(Vec2 from, Vec2 to, const Serving& serving, float size) {
    if (DumplingCtrl* const made = SpawnSkill<DumplingCtrl>(dumpling, from, 0.0f, size))
        made->BezierMove(to, bulletSpeed, serving,
                         {this, [this](Vec2 place, const Serving& landed) { Explode(place, landed); }});
}

void TowerSkill5::AnotherShoot(Vec2 from, const Serving& serving, float size) {
    if (const enemyCtrl* const target = enemyList(from).any())
        toss(from, target->getCenterPos(), serving, size);
}

void TowerSkill5::Explode(Vec2 place, const Serving& serving) {
    const float size = 1.0f + std::max(Attr(attributes::burstRadiusRate), 0.0f);
    LiziDamageCtrl* const blast = SpawnSkill<LiziDamageCtrl>(landing, place, 0.0f, size);
    if (!blast) return;
    blast->served = serving;
    blast->served.isGift = isGemExtra;
    // A serving damage of 0 means that none was set, and the tower's usual damage is used.
    blast->arm(InTeam1(), {.damage = serving.damage > 0.0f ? serving.damage : GetDamage(),
                           .source = isGemExtra ? giftSource : dumplingSource,
                           .suit = GetArti4(),
                           .paralysis = Attr(attributes::paralysisSeconds)});
    blast->SetColliderTime(hurtsFrom, hurtsUntil);
    blast->tell({this, [this, blast](const DamageArea::Hit& hit) { hasHit(*blast, hit); }});
    // Cleared last, since isGift and the source above still depend on it.
    if (serving.damage > 0.0f) isGemExtra = false;
}

void TowerSkill5::hasHit(const LiziDamageCtrl& blast, const DamageArea::Hit& hit) {
    const Serving& served = blast.served;
    // With more at 2 a dumpling can land three times, tossed on once per blast however many it
    // hits. The next serving carries no damage, so a gift's own damage is spent on its first
    // landing.
    if (hit.isFirst && served.more > 0)
        AnotherShoot(blast.position(), {.more = served.more - 1, .isCounted = served.isCounted},
                     sizeOfFurther);
    if (served.isCounted) GemCountHit();
    // isGift was fixed when this blast landed, so a gift that GemCountHit() has just set off does
    // not bar the extra dumpling.
    if (hit.victim.curHp <= 0.0f && !served.isGift && happens(giftAfterKill))
        AnotherShoot(shootStartPos, {.damage = m_initDmg, .isCounted = false});
}

void TowerSkill5::GemCountHit() {
    if (m_TargetHitTimes <= 0 || ++m_HitTimes < m_TargetHitTimes) return;
    m_HitTimes = 0;
    isGemExtra = true;
    // Not counted, nor are its further tosses, so a gift does not help to earn the next one.
    AnotherShoot(shootStartPos, {.more = m_AnotherShootCount,
                                 .damage = m_BaseAttack * (1.0f + Attr(strongerGift)),
                                 .isCounted = false});
}
