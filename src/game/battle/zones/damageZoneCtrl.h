#pragma once
#include "game/battle/DamageArea.h"

// Ground that hurts whoever stands on it, for some seconds. Where several of them lie, one hurts at a time.
class damageZoneCtrl : public DamageArea {
public:
    void init(bool isOurs, const Strike& does, float seconds);
    // Some of those that it kills explode.
    void burstKilled(float damage) { explodeDamage = damage; }

private:
    void touch(LivingObject& victim) override;
    void explode(Vec2 place) const;

    float explodeDamage = 0.0f;
};
