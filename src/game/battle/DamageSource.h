#pragma once
#include "engine/physics/Collider.h"
#include "game/battle/LivingObject.h"

class playerCtrl;

// Whatever deals damage: shots, rays and zones.
class DamageSource : public Component {
public:
    virtual void Attack(LivingObject& /*target*/) {}
    virtual bool IsActive() const { return true; }
    int GetDamageType() const { return m_DamageType; }

protected:
    // Sets it up and puts it on the layer of its side.
    void arm(bool isOurs, float damage, int damageSource);
    // Whoever of that kind the collider belongs to, as long as it lives.
    template <class T>
    static T* living(const Collider& collider) {
        T* const found = collider.findOwner<T>();
        return found && found->curHp > 0.0f ? found : nullptr;
    }
    playerCtrl* hero() const;  // of its side
    float heroAttr(int attribute) const;

    float m_Damage = 0.0f;
    int m_DamageType = 0;  // one of damageSources.h
    bool inTeam1 = true;
};
