#pragma once
#include <gtest/gtest.h>

#include "engine/base/Log.h"
#include "engine/object/World.h"
#include "engine/platform/Settings.h"
#include "engine/storage/Files.h"
#include "engine/storage/TemporaryFolder.h"
#include "engine/template/Scenes.h"
#include "game/battle/GameCtrl.h"
#include "game/battle/enemies/enemyCtrl.h"
#include "game/battle/hero/playerCtrl.h"
#include "game/configdb/Player.h"
#include "game/core/App.h"
#include "game/player/CacheUserData.h"

// What battles keep lies in a folder of each run: several may go on at once.
inline const TemporaryFolder battleFolder;

// A battle of the game itself, without a window.
class BattleTest : public testing::Test {
protected:
    static void SetUpTestSuite() {
        Settings::load("quillmarch.toml");
        Settings::put("phone.asks", "false");
        App::useFolders(battleFolder.path());
        ASSERT_TRUE(ExcelDB::Instance().LoadExcelDB(*Files::packagePath("excel.ldb")));
    }

    BattleTest() { Player::leave(); }  // whoever has played before

    GameCtrl& begin(int stage, std::uint64_t seed = 1) {
        CacheUserData::UpdateGameData("");
        return load(Fight::at(stage), seed);
    }
    // Goes on with a battle that was left.
    GameCtrl& load(const Fight& fight, std::uint64_t seed = 1) {
        chosenFight = fight;
        BaseGameCtrl::nextChance = Random(seed);
        // The last battle goes on until the next one is there.
        const int last = GameCtrl::Instance ? GameCtrl::Instance->id() : 0;
        Scenes::load("GameScene");
        while (!GameCtrl::Instance || GameCtrl::Instance->id() == last) world.run(World::stepSeconds);
        world.run(World::stepSeconds);
        return *GameCtrl::Instance;
    }
    // Only those fight whom the test calls.
    GameCtrl& beginEmpty(int stage = 1) { return beginEmpty(Fight::at(stage)); }
    GameCtrl& beginEmpty(const Fight& fight) {
        CacheUserData::UpdateGameData("");
        GameCtrl& battle = load(fight);
        battle.waves = {};
        for (Object* enemy : battle.enemys->children()) destroy(enemy);
        world.run(World::stepSeconds);
        return battle;
    }
    enemyCtrl& call(GameCtrl& battle, const EnemyGroup& group) {
        battle.MakeEnemys(group);
        return *battle.enemys->children().back()->find<enemyCtrl>();
    }

    World world;
};
