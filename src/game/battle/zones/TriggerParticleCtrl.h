#pragma once
#include <vector>

#include "engine/object/Component.h"
#include "game/battle/Strike.h"

// On sparks that hurt: each monster that one of them touches is hit once in each of their lives.
class TriggerParticleCtrl : public Component {
public:
    FIELDS(m_Damage, m_BurnDamage, m_DamageSorce, m_HitPrefab)
    void init(float damage, float burnDamage, int damageSource, int hitPrefab, const ArtiSuitEf& aef);

private:
    void onEnabled() override;
    void onPhysicsStep(float seconds) override;
    void touch(enemyCtrl& enemy);

    std::vector<int> m_Collided;  // see enemyCtrl::InsId
    float m_Damage = 0.0f, m_BurnDamage = 0.0f;
    int m_DamageSorce = 0;  // see damageSources.h
    int m_HitPrefab = 0;    // a row of SkillPrefabTable, 0 for none
    ArtiSuitEf m_aef;
};
