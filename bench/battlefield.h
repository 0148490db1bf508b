#pragma once
#include <filesystem>

#include "engine/platform/Settings.h"
#include "engine/storage/Files.h"
#include "engine/template/Scenes.h"
#include "game/battle/GameCtrl.h"
#include "game/battle/enemies/enemyCtrl.h"
#include "game/battle/shots/bulletCtrl.h"
#include "game/configdb/ExcelDB.h"
#include "game/core/App.h"
#include "game/core/PoolMng.h"

// What the benches of a battle have in common: a running one without waves, its crowd and its shots.
namespace battlefield {
inline Random chance;

// The tables, and an empty folder for what the player leaves behind.
inline bool prepare(const std::string& name) {
    Settings::load("quillmarch.toml");
    const std::filesystem::path folder = std::filesystem::temp_directory_path() / ("quillmarch-" + name);
    std::filesystem::remove_all(folder);
    App::useFolders(folder.string());
    return ExcelDB::Instance().LoadExcelDB(*Files::packagePath("excel.ldb"));
}

inline GameCtrl& open(World& world) {
    chosenFight = Fight::at(1);
    Scenes::load("GameScene");
    while (!GameCtrl::Instance) world.run(World::stepSeconds);
    world.run(World::stepSeconds);
    GameCtrl::Instance->waves = {};
    return *GameCtrl::Instance;
}

// From all sides, until so many are there.
inline void fill(BaseGameCtrl& battle, int count, float health) {
    constexpr int grumbler = 1;
    for (int missing = count - battle.enemys->childCount(); missing > 0; --missing) {
        const Vec2 place = direction(chance.between(0.0f, 360.0f)) * chance.between(6.0f, 16.0f);
        enemyCtrl* const enemy = battle.CreateOneEnemy(place, grumbler, 1, "", false, 0);
        if (enemy) enemy->maxHp = enemy->curHp = health;
    }
}

// One arrow from the middle. It passes through all but the last whom it hits.
inline void shoot(int hits, float speed) {
    constexpr int arrow = 132;
    const Vec2 way = direction(chance.between(0.0f, 360.0f));
    SpawnSkill<bulletCtrl>(arrow, way * 3.0f)
        ->init(true, way, {.damage = 10.0f, .source = 1001}, speed, hits);
}
}  // namespace battlefield
