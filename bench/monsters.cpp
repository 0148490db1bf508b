// What a crowd of monsters costs in a step: while they only walk, while they are shot at, and while they die
// and come again. Prints lines "name value unit".
#include <fmt/format.h>

#include "allocations.h"
#include "battlefield.h"
#include "game/battle/dragon/DragonCtrl.h"
#include "game/battle/hero/playerCtrl.h"
#include "times.h"

namespace {
constexpr int crowd = 1000, shotsInStep = 10;  // 500 a second
constexpr int warmSteps = 600, measuredSteps = 500;

void shoot() {
    for (int i = 0; i < shotsInStep; ++i) battlefield::shoot(1, 10.0f);
}

template <class Work>
void measure(World& world, const char* name, Work work) {
    double milliseconds = 0.0;
    long warmAllocations = 0;
    for (int i = -warmSteps; i < measuredSteps; ++i) {
        const long before = allocations;
        const auto start = std::chrono::steady_clock::now();
        work();
        world.advance(World::stepSeconds);
        if (i < 0) continue;
        milliseconds += millisecondsSince(start);
        warmAllocations += allocations - before;
    }
    fmt::print("{} {:.3f} ms\n", name, milliseconds / measuredSteps);
    fmt::print("{}_allocations {:.2f} allocations\n", name,
               static_cast<double>(warmAllocations) / measuredSteps);
}
}  // namespace

int main() {
    if (!battlefield::prepare("monsters")) return 1;
    World world;
    GameCtrl& battle = battlefield::open(world);
    playerCtrl::Instance->object().setActive(false);
    battle.GetDragonCtrl(true)->maxHp = battle.GetDragonCtrl(true)->curHp = 1e9f;  // or the battle would end
    battlefield::fill(battle, crowd, 1e9f);
    measure(world, "walk", [] {});
    measure(world, "shot_at", [] { shoot(); });
    for (Object* const enemy : battle.enemys->children()) enemy->find<enemyCtrl>()->curHp = 30.0f;
    measure(world, "die", [&battle] {
        shoot();
        battlefield::fill(battle, crowd, 30.0f);
    });
}
