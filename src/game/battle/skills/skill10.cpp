/*
 * Starts one delayed routine for each whirlwind and collects those that have spawned, so that a
 * single timer can send them back to the pool together. act() sets this timer, the physics step
 * runs it down, and a new cast clears what is left of the one before.
 */
#include "game/battle/BaseGameCtrl.h"
#include "game/battle/enemies/enemyCtrl.h"
#include "game/battle/hero/playerCtrl.h"
#include "game/battle/skills/SkillBase.h"
#include "game/battle/zones/TornadoCtrl.h"
#include "game/configdb/skillTables.h"
#include "game/core/PoolMng.h"
#include "game/core/Util.h"

namespace {
constexpr float latestTornado = 0.2f;  // seconds after the cast
constexpr int mostThatAim = 5;
}  // namespace

// Whirlwinds that walk away from the hero. Those of one cast end together.
class skill10 final : public SkillBase {
public:
    void act() override;

private:
    void onPhysicsStep(float seconds) override;
    // Destroys them outright instead of returning them to the pool as ClearTornados does.
    void onDestroyed() override {
        for (const LifeRef<Object>& tornado : tornados) destroy(tornado);
    }
    float wayOf(int idx, const Enemies& ring) const;
    Routine shoot(float degrees);
    void ClearTornados();

    // Held as life references, because a whirlwind may be gone before its time; each is checked
    // before it is despawned.
    std::vector<LifeRef<Object>> tornados;
    float m_Interval = 0.0f;  // seconds that they stay
};
COMPONENT(skill10);

void skill10::act() {
    // Has to come before the timer is set anew, or the old whirlwinds would stay for the new
    // cast's time as well.
    ClearTornados();
    m_Interval = lastingSeconds();
    const Enemies ring = nearestEnemy();
    for (int idx = 0; idx < table->BulletCount; ++idx) start(shoot(wayOf(idx, ring)));
}

// Above five they form an even ring: eight lie 45 degrees apart, wherever the enemies are. Up to
// five, each takes an enemy of its own and the rest go anywhere: four with two enemies make two
// random ways.
float skill10::wayOf(int idx, const Enemies& ring) const {
    if (table->BulletCount > mostThatAim)
        return 360.0f / static_cast<float>(table->BulletCount) * static_cast<float>(idx);
    return idx < ring.count() ? Util::getAngle2D(hero->getCenterPos(), ring[idx].position())
                              : BaseGameCtrl::chance().between(0.0f, 360.0f);
}

Routine skill10::shoot(float degrees) {
    co_await waitSeconds(BaseGameCtrl::chance().between(0.0f, latestTornado));
    auto* const tornado = SpawnSkill<TornadoCtrl>(table->MainPrefab, hero->getCenterPos(), 0.0f, size());
    if (!tornado) co_return;
    tornado->init(hero->InTeam1(), table->Id, speed(), direction(degrees));
    tornados.emplace_back(&tornado->object());
}

void skill10::onPhysicsStep(float seconds) {
    // The cast comes first, so a timer set by act() already loses this step's seconds.
    SkillBase::onPhysicsStep(seconds);
    if (!BaseGameCtrl::isPlaying() || m_Interval <= 0.0f) return;
    m_Interval -= seconds;
    if (m_Interval <= 0.0f) ClearTornados();
}

void skill10::ClearTornados() {
    for (const LifeRef<Object>& tornado : tornados) {
        if (tornado) PoolMng::Instance().Despawn(*tornado);
    }
    tornados.clear();
}
