#pragma once
#include "game/battle/DamageArea.h"

// An explosion that spreads and hurts each monster that it reaches once.
class CapsuleExplode : public DamageArea {
public:
    // It grows from 1 to `scale`, or to the width of `size` if that is more and isCtrScale is set.
    void init(bool isOurs, const Strike& does, Vec2 size, float seconds, float scale,
              const LivingObject* excludeCtrl = nullptr, bool isCtrScale = false);

private:
    void touch(LivingObject& victim) override;

    LifeRef<const LivingObject> m_ExcludeCtrl;
};
