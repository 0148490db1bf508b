#include "game/battle/zones/StatusDamageZoneCrtl.h"

#include "game/battle/enemies/enemyCtrl.h"

COMPONENT(StatusDamageZoneCrtl);

namespace {
// Levels of the snowball skill.
constexpr int firstLevel = 113, freezing = 118, last = 119;
}  // namespace

void StatusDamageZoneCrtl::init(bool isOurs, float damage, int damageSource, int skillId) {
    arm(isOurs, damage, damageSource);
    m_SkillId = skillId;
}

void StatusDamageZoneCrtl::onTriggerEnter(Collider& other) {
    enemyCtrl* const enemy = living<enemyCtrl>(other);
    if (!enemy) return;
    const bool freezes = m_SkillId == freezing || m_SkillId == last;
    if (freezes) enemy->preStatus(m_Duration, 0.0f, 0.0f);
    enemy->addHp(m_SkillId == last ? -2.0f * m_Damage : -m_Damage, m_DamageType);
    enemy->AttackShake();
    if (enemy->curHp <= 0.0f || m_SkillId < firstLevel || m_SkillId > last) return;
    if (freezes && !std::exchange(enemy->hasFrozen, true)) enemy->freeze(m_Duration);
    enemy->slowDown(0.5f, m_Duration);
}
