#include "game/battle/StageRun.h"

#include <algorithm>
#include <chrono>

#include "engine/object/World.h"
#include "engine/template/Scenes.h"
#include "game/battle/AutoPilot.h"
#include "game/battle/GameCtrl.h"
#include "game/core/names/events.h"
#include "game/player/CacheUserData.h"

namespace {
double millisecondsOfStep(World& world) {
    const auto start = std::chrono::steady_clock::now();
    world.run(World::stepSeconds);
    return std::chrono::duration<double, std::milli>(std::chrono::steady_clock::now() - start).count();
}
}  // namespace

void StageRun::play() {
    World world;
    CacheUserData::UpdateGameData("");  // it begins at its beginning
    BaseGameCtrl::stage = stage;
    BaseGameCtrl::chance = Random(seed);
    Scenes::load("GameScene");
    while (!GameCtrl::Instance) world.run(World::stepSeconds);
    GameCtrl::Instance->Skip_RoleSkill = GameCtrl::Instance->Skip_TowerSkill = true;
    AutoPilot& pilot = Object::create("pilot", &world.keptRoot()).add<AutoPilot>();
    pilot.listen(events::battleOver, [this](bool win) { isWon = win; });

    while (!isWon && GameCtrl::Instance->gameTime < mostSeconds &&
           static_cast<float>(steps) * World::stepSeconds < mostSeconds) {
        const double taken = millisecondsOfStep(world);
        ++steps;
        milliseconds += taken;
        slowest = std::max(slowest, taken);
        mostEnemies = std::max(mostEnemies, GameCtrl::Instance->enemys->childCount());
    }
    milliseconds /= std::max(steps, 1);
    seconds = static_cast<float>(steps) * World::stepSeconds;
}
