#pragma once
#include "game/battle/DamageSource.h"

// An explosion that spreads and hurts each monster that it reaches once.
class CapsuleExplode : public DamageSource {
public:
    // It grows from 1 to `scale`, or to the width of `size` if that is more and isCtrScale is set.
    void init(bool isOurs, Vec2 size, float seconds, float scale, float damage, int damageSource,
              const LivingObject* excludeCtrl = nullptr, bool isCtrScale = false);

private:
    void onTriggerEnter(Collider& other) override;

    LifeRef<const LivingObject> m_ExcludeCtrl;
};
