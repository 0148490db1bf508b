/*
 * Sets up a knife from its skill's row and lets BouncingShot carry it through the field. fire
 * works out damage, time and speed, and the physics step keeps a bouncing knife in the field
 * before the base class moves it. A knife of skill 84 also throws a smaller one at each interval,
 * and that one goes through fire as well, with skill 78.
 */
#include "game/battle/shots/KnifeCtrl.h"

#include "game/battle/BaseGameCtrl.h"
#include "game/battle/enemies/enemyCtrl.h"
#include "game/configdb/ExcelDB.h"
#include "game/configdb/skillTables.h"
#include "game/core/PoolMng.h"
#include "game/core/names/attributes/hero.h"

COMPONENT(KnifeCtrl);

namespace {
constexpr int knifeSource = 12;
constexpr int firstEndless = 83, openerAndSons = 84;  // skills
constexpr int sonsSkill = 78, sonEffect = 51;
constexpr float sonInterval = 0.25f, sonTurn = 15.0f, sonScale = 0.6f;

// Zero or less counts as not given, so the skill's own value is taken.
float chosen(float given, float own) { return given > 0.0f ? given : own; }
}  // namespace

void KnifeCtrl::fire(bool isOurs, Vec2 direction, int skillId, float fixDamage, float duration,
                     float fixSpeed) {
    const SkillTable* const table = ExcelDB::Instance().SkillTable(skillId);
    if (!table) return PoolMng::Instance().Despawn(object());
    arm(isOurs, {.source = knifeSource});
    sparesBuildings = true;
    strike.damage = chosen(fixDamage, damageOf(*table));
    const float life = chosen(duration, table->Duration * (1.0f + heroAttr(attributes::lastingTime)));
    const float speed = chosen(fixSpeed, table->MoveSpeed * (1.0f + heroAttr(attributes::flyingSpeed)));
    // Skills from 83 on get the endless time even if a duration was given.
    fly(direction, speed, skillId < firstEndless ? life : endless);
    m_SkillId = skillId;
    m_SubBulletInterval = sonInterval;
    m_SubBulletRotaiton = 0.0f;
    // A small knife that comes back from the pool may still have this switched off.
    bounces = true;
}

void KnifeCtrl::onPhysicsStep(float seconds) {
    if (bounces) keepInField();
    BouncingShot::onPhysicsStep(seconds);
    if (m_SkillId != openerAndSons || !BaseGameCtrl::isPlaying()) return;
    m_SubBulletInterval -= seconds;
    if (m_SubBulletInterval <= 0.0f) throwSmallOne();
}

void KnifeCtrl::throwSmallOne() {
    // Adding instead of setting keeps the rhythm: a rest of -0.01 makes the next wait 0.24
    // seconds.
    m_SubBulletInterval += sonInterval;
    KnifeCtrl* const son = SpawnSkill<KnifeCtrl>(sonEffect, position(), 0.0f, sonScale);
    if (!son) return;
    son->fire(inTeam1, direction(m_SubBulletRotaiton), sonsSkill);
    // Has to follow fire, which switches bouncing on again. The small one has skill 78, so its
    // time runs out and it throws none itself.
    son->setNoBounce(true);
    m_SubBulletRotaiton += sonTurn;
}
