// What a crowd of monsters costs in a step: while they only walk, while they are shot at, and while they die
// and come again. Prints lines "name value unit".
#include <fmt/format.h>

#include <chrono>
#include <filesystem>

#include "allocations.h"
#include "engine/object/World.h"
#include "engine/platform/Settings.h"
#include "engine/storage/Files.h"
#include "engine/template/Scenes.h"
#include "game/battle/GameCtrl.h"
#include "game/battle/enemies/enemyCtrl.h"
#include "game/battle/playerCtrl.h"
#include "game/battle/shots/bulletCtrl.h"
#include "game/configdb/ExcelDB.h"
#include "game/core/App.h"
#include "game/core/PoolMng.h"

namespace {
constexpr int crowd = 1000, shotsInStep = 10;  // 500 a second
constexpr int warmSteps = 600, measuredSteps = 500;
constexpr int grumbler = 1, arrow = 132;

Random chance;

enemyCtrl* send(BaseGameCtrl& battle, float health) {
    const Vec2 place = direction(chance.between(0.0f, 360.0f)) * chance.between(6.0f, 16.0f);
    enemyCtrl* const enemy = battle.CreateOneEnemy(place, grumbler, 1, "", false, 0);
    if (enemy) enemy->maxHp = enemy->curHp = health;
    return enemy;
}

// So many leave in a step, most of which hit.
void shoot() {
    for (int i = 0; i < shotsInStep; ++i) {
        const Vec2 way = direction(chance.between(0.0f, 360.0f));
        Object* const made = PoolMng::Instance().SpawnSkill(arrow, way * 3.0f);
        made->find<bulletCtrl>()->init(true, way, 10.0f, 10.0f, 1, 1001);
    }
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
        milliseconds +=
            std::chrono::duration<double, std::milli>(std::chrono::steady_clock::now() - start).count();
        warmAllocations += allocations - before;
    }
    fmt::print("{} {:.3f} ms\n", name, milliseconds / measuredSteps);
    fmt::print("{}_allocations {:.2f} allocations\n", name,
               static_cast<double>(warmAllocations) / measuredSteps);
}
}  // namespace

int main() {
    Settings::load("quillmarch.toml");
    App::useFolders((std::filesystem::temp_directory_path() / "quillmarch-monsters").string());
    if (!ExcelDB::Instance().LoadExcelDB(*Files::packagePath("excel.ldb"))) return 1;
    World world;
    BaseGameCtrl::stage = 1;
    Scenes::load("GameScene");
    while (!GameCtrl::Instance) world.run(World::stepSeconds);
    world.run(World::stepSeconds);
    GameCtrl& battle = *GameCtrl::Instance;
    battle.waves = {};
    playerCtrl::Instance->object().setActive(false);
    for (int i = 0; i < crowd; ++i) send(battle, 1e9f);
    measure(world, "walk", [] {});
    measure(world, "shot_at", [] { shoot(); });
    for (Object* const enemy : battle.enemys->children()) enemy->find<enemyCtrl>()->curHp = 30.0f;
    measure(world, "die", [&battle] {
        shoot();
        while (battle.enemys->childCount() < crowd) send(battle, 30.0f);
    });
}
