#pragma once
#include "engine/object/Object.h"

// Whatever can be hurt in a battle: the hero, monsters, towers and the dragon.
class LivingObject : public Component {
public:
    FIELDS(IsWall)

    float curHp = 0.0f;
    float maxHp = 0.0f;
    bool IsDead = false;
    bool IsWall = false;               // shots end at it
    float m_LastCircleDamgeCd = 0.0f;  // seconds for which lasting zones spare it
    bool isAttackKoockbackActive = false;

    // Heals, or hurts with a number below 0. The source says who did it, see damageSources.h; damageType 0
    // means the types of that source.
    virtual void addHp(float /*hp*/, int /*damageSource*/ = 0, bool /*isCrit*/ = false,
                       int /*damageType*/ = 0) {}
    // Told right before a hit that brings such a status along.
    virtual void preStatus(float /*freeze*/, float /*vertigo*/, float /*paralysis*/) {}
    virtual void die() {}
    // Where it is aimed at and effects appear.
    virtual Vec2 getCenterPos() const { return position(); }
    virtual void AttackKoockback(Vec2 /*direction*/) {}
    virtual void AttackShake() {}

protected:
    // What to show of a gain of health: small ones are told together, or numbers would flash all the time.
    int gainToTell(float hp);

private:
    float untoldGain = 0.0f;
    double gainToldAt = -1e9;  // second of the world
};
