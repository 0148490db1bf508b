#include "game/battle/zones/NetBulletCtrl.h"

COMPONENT(NetBulletCtrl);

namespace {
constexpr float netSeconds = 1.0f;
}

void NetBulletCtrl::onEnabled() {
    DamageArea::onEnabled();
    arm(false, {.paralysis = netSeconds});
    last(netSeconds);
}

void NetBulletCtrl::touch(LivingObject& victim) {
    strike.hit(victim);
    last(netSeconds);  // it is seen as long as it holds him
}
