#include "game/battle/zones/CircleDamageZoneCrtl.h"

#include "engine/physics/Collider.h"
#include "game/battle/enemies/enemyCtrl.h"

COMPONENT(CircleDamageZoneCrtl);

namespace {
constexpr int slowingCircle = 55;
constexpr int freezingCircle = 56;
constexpr float circleStatusSeconds = 1.0f;
constexpr float slowed = 0.5f;
}  // namespace

void CircleDamageZoneCrtl::init(bool isOurs, float damage, int damageSource, int skillId) {
    arm(isOurs, damage, damageSource);
    skill = skillId;
}

void CircleDamageZoneCrtl::hurt(const Collider& other) {
    enemyCtrl* const enemy = living<enemyCtrl>(other);
    if (!enemy || enemy->m_LastCircleDamgeCd > 0.0f) return;
    enemy->preStatus(skill == freezingCircle ? circleStatusSeconds : 0.0f, 0.0f, 0.0f);
    enemy->addHp(-m_Damage, m_DamageType);  // which also spares it for a while
    enemy->AttackShake();
    if (enemy->curHp <= 0.0f || (skill != slowingCircle && skill != freezingCircle)) return;
    if (skill == freezingCircle && !std::exchange(enemy->hasFrozen, true)) enemy->freeze(circleStatusSeconds);
    enemy->slowDown(slowed, circleStatusSeconds);
}
