#include <algorithm>

#include "engine/physics/Collider.h"
#include "game/battle/enemies/enemyCtrl.h"
namespace {
constexpr float share = 0.005f;  // of its health
constexpr float leastDamage = 1.0f;
constexpr float spareTime = 2.0f;
constexpr float slowness = 0.5f;
}  // namespace

// A puddle that nips at boots, ours too. It stays for the whole battle.
class WetFloorCtrl : public Component {
private:
    void onTriggerEnter(Collider& other) override { nip(other); }
    void onTriggerStay(Collider& other) override { nip(other); }
    static void nip(const Collider& other) {
        creatureCtrl* const victim = other.findOwner<creatureCtrl>();
        if (!victim || victim->curHp <= 0.0f || victim->m_LastWetFloorDamageCd > 0.0f) return;
        victim->m_LastWetFloorDamageCd = spareTime;
        victim->addHp(-std::max(leastDamage, victim->maxHp * share));
        const enemyCtrl* const enemy = dynamic_cast<const enemyCtrl*>(victim);
        const bool isBoss = enemy && enemy->isBoss();
        // A boss stands firm, but without a shake the dead would not fall.
        if (!isBoss || victim->curHp <= 0.0f) victim->AttackShake();
        if (!isBoss && victim->curHp > 0.0f) victim->slowDown(slowness, spareTime);
    }
};
COMPONENT(WetFloorCtrl);
