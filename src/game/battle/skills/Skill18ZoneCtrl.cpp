/*
 * Keeps a burning zone that strikes enemies again and again while they touch it. init sets the
 * strike and the time in which it hurts, and touch lets a hit through only when that enemy is due.
 */
#include "game/battle/skills/Skill18ZoneCtrl.h"

#include "game/battle/enemies/enemyCtrl.h"
#include "game/configdb/ExcelDB.h"
#include "game/configdb/skillTables.h"
#include "game/core/Config.h"
#include "game/core/PoolMng.h"

COMPONENT(Skill18ZoneCtrl);

namespace {
constexpr float edge = 0.2f;  // seconds at its beginning and its end in which it does not hurt
constexpr int burnsFromLevel = 6;
constexpr float burnShare = 0.25f;
}  // namespace

void Skill18ZoneCtrl::init(bool isOurs, const Strike& does, const SkillTable& skill) {
    arm(isOurs, does);
    sparesBuildings = true;
    if (skill.Level >= burnsFromLevel)
        strike.burn = {.damage = burnShare * does.damage, .times = 2, .kind = Strike::Fire::InFlames};
    m_HitPrefab = skill.HitPrefab;
    repeat(0.0f);
    // A duration of 3 seconds hurts from 0.2 to 2.8.
    SetColliderTime(edge, skill.Duration - edge);
}

void Skill18ZoneCtrl::touch(LivingObject& victim) {
    enemyCtrl* const enemy = dynamic_cast<enemyCtrl*>(&victim);
    // The time of the last hit is kept on the enemy and not on the zone, so zones that overlap
    // share one interval. Victims that are no enemies are left alone.
    if (!enemy || !isDue(enemy->pauses.m_LastFlameWaveDamageCd, Config::FlameDamageInterval)) return;
    const Vec2 place = enemy->getCenterPos();
    strike.hit(*enemy);
    PoolMng::Instance().SpawnSkill(m_HitPrefab, place);
}
