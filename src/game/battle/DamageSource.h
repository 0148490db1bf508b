#pragma once
#include "game/battle/LivingObject.h"

// Whatever deals damage: shots, rays and zones.
class DamageSource : public Component {
public:
    virtual void Attack(LivingObject& /*target*/) {}
    virtual bool IsActive() const { return true; }
    int GetDamageType() const { return m_DamageType; }

protected:
    // Sets it up and puts it on the layer of its side.
    void arm(bool isOurs, float damage, int damageSource);

    float m_Damage = 0.0f;
    int m_DamageType = 0;  // one of damageSources.h
    bool inTeam1 = true;
};
