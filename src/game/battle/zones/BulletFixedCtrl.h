#pragma once
#include "game/battle/DamageSource.h"

// Something that somebody else moves. It hurts whoever touches it.
class BulletFixedCtrl : public DamageSource {
public:
    void init(bool isOurs, const Strike& does) { arm(isOurs, does); }
};
