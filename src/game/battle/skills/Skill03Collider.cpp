/*
 * Sets up one cut for a skill's row and deals with each victim it touches. init chooses the extras
 * by level and the time in which the cut hurts; touch strikes, shows the effect and passes a kill
 * on to the hero.
 */
#include "game/battle/skills/Skill03Collider.h"

#include "game/battle/hero/playerCtrl.h"
#include "game/configdb/ExcelDB.h"
#include "game/configdb/skillTables.h"
#include "game/core/PoolMng.h"

COMPONENT(Skill03Collider);

namespace {
constexpr int countedKills = 41;                        // attribute
constexpr float hurtsFrom = 0.12f, hurtsUntil = 0.35f;  // seconds
constexpr int healing = 6, pushing = 7;                 // levels
constexpr float healedShare = 0.001f, push = 1.0f;
}  // namespace

void Skill03Collider::init(bool isOurs, const Strike& does, const SkillTable& skill) {
    arm(isOurs, does);
    sparesBuildings = true;
    // Both extras belong to exactly one level, pushing to 7 and healing to 6, so level 7 does not
    // heal.
    strike.knockBack = skill.Level == pushing ? push : 0.0f;
    heals = skill.Level == healing;
    m_HitPrefab = skill.HitPrefab;
    SetColliderTime(hurtsFrom, hurtsUntil);
}

void Skill03Collider::touch(LivingObject& victim) {
    const Vec2 place = victim.getCenterPos();
    // The direction leads from the cut's position to the victim, so a push drives it outward.
    strike.hit(victim, place - position());
    PoolMng::Instance().SpawnSkill(m_HitPrefab, place);
    if (victim.curHp <= 0.0f) afterKill();
}

void Skill03Collider::afterKill() const {
    playerCtrl* const owner = hero();
    // A kill may be counted when there is no hero to reward.
    if (!owner) return;
    if (owner->InitAttr[countedKills] > 0.0f) owner->AddEnemyKill();
    if (heals) owner->addHpPercent(healedShare);
}
