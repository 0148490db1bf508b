#pragma once
#include "game/battle/DamageArea.h"

// A net on the ground. The hero who steps into it is held for a second, once.
class NetBulletCtrl : public DamageArea {
private:
    void onEnabled() override;
    void touch(LivingObject& victim) override;
};
