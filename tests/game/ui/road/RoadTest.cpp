/*
 * Plays the game from InitScene on, as somebody would who has just installed it, with an AutoPilot
 * added for the battles. RoadTest prepares the folders, the settings and the server, and startGame
 * runs one play in a child process. There a Session owns the world, and its steps are called in
 * the order in which a player meets them: start, agreement, city, stage. What fails in the child
 * reaches the test as its exit status.
 */
#include <gtest/gtest.h>
#include <sys/wait.h>
#include <unistd.h>

#include <cstdio>
#include <fstream>

#include "engine/base/Log.h"
#include "engine/base/Random.h"
#include "engine/platform/Device.h"
#include "engine/storage/Files.h"
#include "game/battle/BaseGameCtrl.h"
#include "game/battle/dragon/DragonCtrl.h"
#include "game/battle/trial/AutoPilot.h"
#include "game/configdb/ExcelDB.h"
#include "game/configdb/itemTables.h"
#include "game/core/names/panels/endOfBattle.h"
#include "game/core/names/panels/stages.h"
#include "game/core/names/settings/levels.h"
#include "game/core/names/settings/progress.h"
#include "game/growth/EquipManager.h"
#include "game/net/TestServer.h"
#include "game/player/ItemMng.h"
#include "game/player/SettingMng.h"
#include "game/rules/GameMng.h"
#include "game/ui/Newcomer.h"

namespace {
// The limit for ways that may have a whole battle in them. The others keep the one that goOnUntil
// has by itself.
constexpr double battleSeconds = 1200.0;

bool isIn(std::string_view scene) { return Scenes::active() == scene; }

// One start of the game, until it is closed.
struct Session {
    Session() {
        // A fixed seed, so that chance does not differ from one run to the next.
        BaseGameCtrl::nextChance = Random(1);
        // Under the kept root, because the pilot has to outlast the changes between city and
        // battle.
        Object::create("pilot", &world.keptRoot()).add<AutoPilot>();
        Scenes::load("InitScene");
    }
    ~Session() {
        // Quitting comes before the errors are read, so that those it causes are reported as well.
        world.tell("onQuit", [](Component& component) { component.onQuit(); });
        for (const std::string& error : log.errors()) ADD_FAILURE() << error;
    }

    // A failed ASSERT leaves only this step. The play goes on with the next, and the failure still
    // counts at the end.
    void comeToStart() {
        ASSERT_TRUE(newcomer.goOnUntil([] { return Newcomer::reachable("btnStart"); }, {"btn"}))
            << newcomer.screen();
    }
    // Belongs to the first start on a device only. After a restart the way leads from btnStart
    // straight to the city.
    void agree() {
        ASSERT_TRUE(Newcomer::reachable("toggle")) << newcomer.screen();
        newcomer.tap(Newcomer::reachable("toggle")->find<UiRect>()->centre());
    }
    void comeToCity() {
        // Whoever is asked whether to give up a lost battle does so there.
        ASSERT_TRUE(newcomer.goOnUntil([] { return isIn("MainCityScene"); }, {"btnCancel"}, battleSeconds))
            << newcomer.screen();
    }
    void setOutFor(const std::string& stage) {
        ASSERT_TRUE(newcomer.goOnUntil([] { return isIn("GameScene"); }, {"btnPlayerGame", stage}))
            << newcomer.screen();
    }
    // What two stages have brought is enough, and on his page a guide helps.
    void growKettle() {
        EXPECT_TRUE(newcomer.goOnUntil([] { return SettingMng::Get(settings::dragonLevel) == 2; },
                                       {"touch", "btnPerform", "btnBack"}, battleSeconds))
            << newcomer.screen();
        // Time for the panel to open, if it were going to.
        newcomer.wait(2.0f);
        EXPECT_FALSE(GameMng::GetPanel(panels::stageInfo)) << "it would cover what she has just bought";
    }
    void lose() {
        newcomer.wait(1.0f);
        // The dragon has to be there before it can be hurt. Taking all of maxHp is enough, however
        // much it has left.
        ASSERT_TRUE(BaseGameCtrl::m_DragonCtrl);
        BaseGameCtrl::m_DragonCtrl->EnterAddHp(-BaseGameCtrl::m_DragonCtrl->maxHp);
        ASSERT_TRUE(newcomer.goOnUntil([] { return GameMng::GetPanel(panels::defeat); }, {"btnCancel"}))
            << newcomer.screen();
    }
    // Somebody's child has got hold of the phone.
    void touchAnywhere(int seed, int touches) {
        // The same seed gives the same row of touches, so a number that fails can be played again.
        Random chance(static_cast<std::uint64_t>(seed));
        const Rect screen = Input::current().screen().canvas();
        const auto anywhere = [&] {
            return Vec2{chance.between(screen.min.x, screen.max.x),
                        chance.between(screen.min.y, screen.max.y)};
        };
        for (int touch = 0; touch < touches; ++touch) {
            // Out of ten touches, about one is the Back key, one a drag and eight are taps.
            const int kind = chance.below(10);
            if (kind == 0) Input::current().tapKey(Key::Back);
            if (kind == 1) newcomer.drag(anywhere(), anywhere());
            if (kind > 1) newcomer.tap(anywhere());
            newcomer.wait(chance.between(0.0f, 0.6f));
        }
    }

    // Comes before the world, so that it already listens while the world is built and still does
    // when it is taken down.
    const Log::Catcher log;
    const Device::Diary phone;  // it leaves no game, whatever is asked
    World world;
    Newcomer newcomer{world};
};

// What the player would miss.
std::string possessions() {
    // Stays on one line, because the restart test reads it back with a single getline.
    std::string all = "stage " + std::to_string(SettingMng::Get(settings::highestStage)) + ", level " +
                      std::to_string(SettingMng::Get(settings::playerLevel)) + ", power " +
                      std::to_string(GameMng::GetTotalPower());
    for (const ItemTable& item : ExcelDB::Instance().ItemTable()) {
        const int count = ItemMng::ItemCount(item.Id);
        if (count > 0) all += ", " + std::to_string(count) + " " + std::string(item.Name);
    }
    return all;
}

class RoadTest : public testing::Test {
protected:
    RoadTest() {
        // The 0 leaves a driver alone that somebody has already chosen.
        setenv("SDL_AUDIODRIVER", "dummy", 0);
        Files::setPackageFolder(TestServer::programFolder() + "/package");
        Files::setDataFolder(device.path());
        Settings::put("phone.device", "this-one");
        Settings::put("phone.answer_seconds", "0.1");
    }

    // In a process of its own, so that only files and the server lead from one start to the next.
    template <class Play>
    void startGame(Play play) {
        // Whatever is still in the buffer would be copied by fork and printed twice.
        std::fflush(nullptr);
        const pid_t process = fork();
        if (process == 0) {
            play();
            std::fflush(nullptr);
            // The child must not return into the test: it would take down the folder and the
            // server that the parent still uses. _Exit does not flush, hence the line before.
            std::_Exit(HasFailure());
        }
        int result = 0;
        // The status is 0 only if the child ended by itself without a failure. One failure makes
        // it 256, and a crash is not 0 either.
        waitpid(process, &result, 0);
        ASSERT_EQ(result, 0);
    }

    const TemporaryFolder device;
    TestServer server;
};
}  // namespace

TEST_F(RoadTest, LeadsFromTheFirstTapThroughAStageToTheNextAndGoesOnAfterARestart) {
    // The child's variables end with it, so the note travels in a file.
    const std::string note = device.path("possessions");
    startGame([&] {
        Session game;
        game.comeToStart();
        game.agree();
        game.comeToCity();
        game.setOutFor("lv1");
        game.comeToCity();
        EXPECT_EQ(SettingMng::Get(settings::highestStage), 1);
        game.setOutFor("lv2");
        EXPECT_TRUE(EquipManager::wornIn(EquipManager::weaponSlot)) << "it came between the two";
        EXPECT_EQ(BaseGameCtrl::stage(), 2);
        game.comeToCity();
        game.growKettle();
        std::ofstream(note) << possessions();
    });
    startGame([&] {
        Session game;
        game.comeToStart();
        game.comeToCity();
        std::string before;
        std::getline(std::ifstream(note), before);
        EXPECT_EQ(possessions(), before);
    });
}

TEST_F(RoadTest, LeadsBackFromALostBattle) {
    startGame([] {
        Session game;
        game.comeToStart();
        game.agree();
        game.comeToCity();
        game.setOutFor("lv1");
        game.lose();
        game.comeToCity();
        // There is no name to tap here: the stage panel has to come back by itself.
        EXPECT_TRUE(game.newcomer.goOnUntil([] { return GameMng::GetPanel(panels::stageInfo); }, {}))
            << game.newcomer.screen();
    });
}

class TouchedAnywhereTest : public RoadTest, public testing::WithParamInterface<int> {};

TEST_P(TouchedAnywhereTest, StaysPlayable) {
    startGame([] {
        Session game;
        game.comeToStart();
        game.agree();
        game.comeToCity();
        game.touchAnywhere(GetParam(), 100);
        // The touches may have ended anywhere, in a panel or in a battle, and there has to be a
        // way out.
        game.comeToCity();
        game.setOutFor("lv1");
        game.touchAnywhere(GetParam(), 100);
        game.comeToCity();
        game.setOutFor("lv1");
    });
}
INSTANTIATE_TEST_SUITE_P(Seeds, TouchedAnywhereTest, testing::Values(40, 48, 50, 58));
