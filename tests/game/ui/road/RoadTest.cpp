#include <gtest/gtest.h>
#include <sys/wait.h>
#include <unistd.h>

#include <cstdio>
#include <fstream>

#include "engine/base/Log.h"
#include "engine/base/Random.h"
#include "engine/platform/Device.h"
#include "engine/storage/Files.h"
#include "game/battle/AutoPilot.h"
#include "game/battle/BaseGameCtrl.h"
#include "game/configdb/ExcelDB.h"
#include "game/core/names/settings.h"
#include "game/net/TestServer.h"
#include "game/player/ItemMng.h"
#include "game/player/SettingMng.h"
#include "game/ui/Newcomer.h"

namespace {
constexpr double battleSeconds = 1200.0;

bool isIn(std::string_view scene) { return Scenes::active() == scene; }

// One start of the game, until it is closed.
struct Session {
    Session() {
        BaseGameCtrl::chance = Random(1);
        Object::create("pilot", &world.keptRoot()).add<AutoPilot>();
        Scenes::load("InitScene");
    }
    ~Session() {
        world.tell("onQuit", [](Component& component) { component.onQuit(); });
        for (const std::string& error : log.errors()) ADD_FAILURE() << error;
    }

    void comeToStart() {
        ASSERT_TRUE(newcomer.goOnUntil([] { return Newcomer::reachable("btnStart"); }, {"btn"}))
            << newcomer.screen();
    }
    void agree() { newcomer.tap(Newcomer::reachable("toggle")->find<UiRect>()->centre()); }
    void comeToCity() {
        ASSERT_TRUE(newcomer.goOnUntil([] { return isIn("AdventureScene") || isIn("MainCityScene"); },
                                       {"btnAnonymous", "btnBack", "btnStart"}))
            << newcomer.screen();
        ASSERT_TRUE(newcomer.goOnUntil([] { return isIn("MainCityScene"); }, {}, battleSeconds))
            << newcomer.screen();
    }
    void setOutFor(const std::string& stage) {
        ASSERT_TRUE(newcomer.goOnUntil([] { return isIn("GameScene"); },
                                       {"btnPlayerGame", stage}))
            << newcomer.screen();
    }
    void comeBackFromBattle() {
        ASSERT_TRUE(newcomer.goOnUntil([] { return isIn("MainCityScene"); }, {}, battleSeconds))
            << newcomer.screen();
    }

    const Log::Catcher log;
    World world;
    Newcomer newcomer{world};
};

// What the player would miss.
std::string possessions() {
    std::string all = "stage " + std::to_string(SettingMng::Get(settings::highestStage)) + ", level " +
                      std::to_string(SettingMng::Get(settings::playerLevel));
    for (const ItemTable& item : ExcelDB::Instance().ItemTable()) {
        const int count = ItemMng::ItemCount(item.Id);
        if (count > 0) all += ", " + std::to_string(count) + " " + std::string(item.Name);
    }
    return all;
}

class RoadTest : public testing::Test {
protected:
    RoadTest() {
        setenv("SDL_AUDIODRIVER", "dummy", 0);
        Files::setPackageFolder(TestServer::programFolder() + "/package");
        Files::setDataFolder(device.path());
        Settings::put("phone.device", "this-one");
        Settings::put("phone.answer_seconds", "0.1");
    }

    // In a process of its own, so that only files and the server lead from one start to the next.
    template <class Play>
    void startGame(Play play) {
        std::fflush(nullptr);
        const pid_t process = fork();
        if (process == 0) {
            play();
            std::fflush(nullptr);
            std::_Exit(HasFailure());
        }
        int result = 0;
        waitpid(process, &result, 0);
        ASSERT_EQ(result, 0);
    }

    const TemporaryFolder device;
    TestServer server;
};
}  // namespace

TEST_F(RoadTest, LeadsFromTheFirstTapThroughAStageToTheNextAndGoesOnAfterARestart) {
    const std::string note = device.path("possessions");
    startGame([&] {
        Session game;
        game.comeToStart();
        game.agree();
        game.comeToCity();
        game.setOutFor("lv1");
        game.comeBackFromBattle();
        EXPECT_EQ(SettingMng::Get(settings::highestStage), 1);
        game.setOutFor("lv2");
        EXPECT_EQ(BaseGameCtrl::stage, 2);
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
