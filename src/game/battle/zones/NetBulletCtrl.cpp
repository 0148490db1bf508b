#include "game/battle/zones/NetBulletCtrl.h"

#include "game/battle/playerCtrl.h"
#include "game/core/PoolMng.h"

COMPONENT(NetBulletCtrl);

namespace {
constexpr float netSeconds = 1.0f;
}

void NetBulletCtrl::onEnabled() {
    m_Duration = netSeconds;
    m_Collided = false;
}

// It goes on to age while a choice is open.
void NetBulletCtrl::onPhysicsStep(float seconds) {
    m_Duration -= seconds;
    if (m_Duration < 0.0f) PoolMng::Instance().Despawn(object());
}

void NetBulletCtrl::onTriggerEnter(Collider& other) {
    playerCtrl* const caught = living<playerCtrl>(other);
    if (!caught || std::exchange(m_Collided, true)) return;
    caught->SetFreeze(netSeconds);
    m_Duration = netSeconds;
}
