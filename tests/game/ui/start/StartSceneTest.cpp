/*
 * Plays the way from the start scene through login and first battle into the city, against a test
 * server and without a window. The helpers search the scene for a visible object by name, press
 * and release at its centre, and advance the world until a condition holds or real time runs out.
 * Tests chain these helpers and then look at panels, texts and the static state of the managers.
 * Restarts, silent or dead servers and changes of player show what is kept, what is forgotten and
 * what is handed out later. The last tests call the choice of servers directly.
 */
#include <gtest/gtest.h>

#include <algorithm>
#include <chrono>
#include <thread>

#include "engine/base/Log.h"
#include "engine/input/Input.h"
#include "engine/platform/Device.h"
#include "engine/render/Pictures.h"
#include "engine/storage/Files.h"
#include "engine/storage/KeyValueStore.h"
#include "engine/template/Scenes.h"
#include "engine/ui/Button.h"
#include "engine/ui/Text.h"
#include "game/configdb/ExcelDB.h"
#include "game/core/Config.h"
#include "game/core/LoadScene.h"
#include "game/core/language/LocalLanguage.h"
#include "game/core/names/items.h"
#include "game/core/names/panels/account.h"
#include "game/core/names/panels/questions.h"
#include "game/core/names/panels/stages.h"
#include "game/core/names/serverStates.h"
#include "game/core/names/settings/account.h"
#include "game/core/names/settings/people.h"
#include "game/core/names/settings/skins.h"
#include "game/core/names/sources/draws.h"
#include "game/net/SdkMng.h"
#include "game/net/TestServer.h"
#include "game/player/CacheUserData.h"
#include "game/player/ItemMng.h"
#include "game/player/SettingMng.h"
#include "game/rules/GameMng.h"
#include "game/ui/start/servers.h"

namespace {
// The whole game without a window, on a new device. A finger taps what is seen.
class StartSceneTest : public testing::Test {
protected:
    StartSceneTest() {
        setenv("SDL_AUDIODRIVER", "dummy", 0);
        Files::setPackageFolder(TestServer::programFolder() + "/package");
        Files::setDataFolder(device.path());
        Settings::put("phone.device", "this-one");
        Settings::put("phone.answer_seconds", "0.1");
        Settings::put("phone.account", "");
        // These two are static and outlive a test. They are reset so that the tables are loaded
        // and the servers are listed anew for this device.
        LoadScene::m_DbLoaded = false;
        ServerMng::ServerList.clear();
    }

    // The limit counts real seconds, while each round moves the world by 0.02 seconds and sleeps
    // for a millisecond, which gives the server time to answer. World time may thus run up to
    // about twenty times faster. The last call of isMet decides, so a condition met in the final
    // round still counts.
    template <class Condition>
    bool playUntil(Condition isMet, double seconds = 20.0) {
        const auto end = std::chrono::steady_clock::now() + std::chrono::duration<double>(seconds);
        while (!isMet() && std::chrono::steady_clock::now() < end) {
            world.advance(0.02f);
            std::this_thread::sleep_for(std::chrono::milliseconds(1));
        }
        return isMet();
    }
    static Object* seen(const char* name) {
        Object* const found = sceneRoot().descendant(name);
        return found && found->isActive() ? found : nullptr;
    }
    // True means only that the finger has touched the object, not that anything came of it. The
    // object is looked for again after the pause, because it may have vanished or been covered by
    // loading meanwhile.
    bool tap(const char* name) {
        const auto isFree = [name] {  // panels come with their pictures
            return seen(name) && !GameMng::IsShowingLoading() && !Pictures::current().isLoading();
        };
        if (!playUntil(isFree)) return false;
        world.run(1.0f);  // panels pop up and hear no finger at once, and scenes ask their server
        if (!playUntil(isFree)) return false;
        const Vec2 place = seen(name)->find<UiRect>()->centre();
        Input::current().press(place);
        world.run(0.04f);
        Input::current().release(place);
        world.run(0.04f);
        return true;
    }
    bool comesTo(const std::string& scene) {
        return playUntil([&scene] { return Scenes::active() == scene; });
    }
    bool comesToStart() {
        Scenes::load("InitScene");
        return comesTo("StartScene");
    }
    // A new player first learns to fight. After some waves he may skip the rest.
    bool winsFirstBattle() {
        if (!comesTo("AdventureScene")) return false;
        world.run(0.1f);
        // Switched on by hand, so that no wave has to be fought first. The chain of taps stops at
        // the first one that fails.
        sceneRoot().descendant("btnJump")->setActive(true);
        const bool isSkipped = tap("btnJump") && tap("btnCancel");
        return isSkipped && tap("btnConfirm") && comesTo("MainCityScene");
    }
    // Only for a device on which nobody has agreed yet: the toggle is tapped here, and a second
    // tap might take the consent back.
    bool comesToCity() {
        return tap("toggle") && tap("btnStart") && tap("btnAnonymous") && winsFirstBattle();
    }
    bool leaves() {
        SdkMng::Instance().Leave();
        return comesTo("StartScene") && mayStart();
    }
    // The server list has come, or the scene knows that there is none.
    bool mayStart() {
        return playUntil([] { return seen("btnStart") && !GameMng::IsShowingLoading(); });
    }
    // A present for both, once somebody uses it.
    std::string codeOfAnotherPlayer() {
        // The other player has to log in before he can ask for his code, and only the last reply
        // is kept. The server's get wants the path alone, so its address is cut off the front.
        std::string reply;
        for (const char* const request : {"login", "getrefcode"}) {
            const std::string url = NetMng::GetSignAndRandUrl(
                NetMng::address(server.address(), request, {{"userId", ""}, {"deviceId", "another"}}), true);
            reply = server.get(url.substr(server.address().size()));
        }
        return Json::parse(reply)["code"].toText();
    }
    static std::string textOf(const char* name) { return seen(name)->find<Text>()->text(); }

    // Members go in reverse order: the world ends first, then the server, and the folder with
    // their data last.
    const TemporaryFolder device;
    TestServer server;
    World world;
};
}  // namespace

TEST_F(StartSceneTest, LeadsFromTheFirstTapIntoTheCityAndBack) {
    // Somebody had the same number before his world was lost.
    KeyValueStore::instance().set("TMGameData1001", R"({"stage":9})");
    ASSERT_TRUE(comesToStart());
    ASSERT_TRUE(tap("btnStart"));
    EXPECT_FALSE(GameMng::GetPanel(panels::login)) << "not without the player's consent";
    ASSERT_TRUE(comesToCity());
    EXPECT_EQ(ServerMng::Uid, 1001);
    // The new player got the number 1001 too, but must not inherit the battle stored under it.
    EXPECT_EQ(CacheUserData::TMGameData(), "");
    EXPECT_EQ(textOf("level"), "1");
    EXPECT_EQ(textOf("stamina"), "30/30");
    EXPECT_FALSE(GameMng::GetPanel(panels::stageInfo)) << "first he sees the map";
    ItemMng::AddItem(items::gold, 5, sources::chest, false);
    const std::string gold = std::to_string(ItemMng::ItemCount(items::gold));
    EXPECT_EQ(textOf("gold"), gold);

    ASSERT_TRUE(tap("btnMenu"));
    ASSERT_TRUE(tap("btnLeave"));
    ASSERT_TRUE(tap("btnConfirm"));
    ASSERT_TRUE(comesTo("StartScene"));
    EXPECT_FALSE(SdkMng::IsLogin);
    ASSERT_TRUE(tap("btnStart"));
    ASSERT_TRUE(tap("btnAnonymous")) << "who has left is asked again";
    // The first battle is not asked for again, and the gold earned before leaving is still there.
    ASSERT_TRUE(comesTo("MainCityScene"));
    EXPECT_EQ(textOf("gold"), gold);
}

TEST_F(StartSceneTest, BeginsWithTheFirstBattleUntilItIsWon) {
    // Logs in without any login button, since the guest is remembered. Where the game then leads
    // depends on whether the first battle was won.
    const auto startsAgain = [this] {
        GameMng::GoBackStart();  // whatever is only in memory goes
        return comesTo("StartScene") && mayStart() && tap("btnStart");
    };
    ASSERT_TRUE(comesToStart());
    ASSERT_TRUE(tap("toggle") && tap("btnStart") && tap("btnAnonymous"));
    ASSERT_TRUE(comesTo("AdventureScene"));
    ASSERT_TRUE(startsAgain());
    ASSERT_TRUE(winsFirstBattle());
    ASSERT_TRUE(startsAgain());
    EXPECT_TRUE(comesTo("MainCityScene"));
}

TEST_F(StartSceneTest, ShowsItsFilmToWhoeverWantsToSeeIt) {
    // One letter for each caption, in the order of the scene: x if it is active and more than half
    // opaque, otherwise a dot. So "x....." means that only the first of six can be read.
    const auto captions = [] {
        std::string shown;
        for (const Text* text : sceneRoot().findAllInChildren<Text>(true)) {
            if (text->name() == "texts")
                shown += text->object().isActive() && text->alpha() > 0.5f ? 'x' : '.';
        }
        return shown;
    };
    ASSERT_TRUE(comesToStart());
    ASSERT_TRUE(tap("btnPlay"));
    ASSERT_TRUE(comesTo("VideoScene"));
    world.run(0.5f);
    EXPECT_EQ(captions(), "x.....");
    // A single step of 12 seconds, unlike run(). The captions due within it must all appear, and
    // not just the one that is due last.
    world.advance(12.0f);  // the device was busy
    world.run(1.2f);
    EXPECT_EQ(captions(), ".xxx..") << "all that have fallen due meanwhile";
    world.run(5.5f);
    EXPECT_EQ(captions(), "....x.");
    ASSERT_TRUE(tap("btnSkip"));
    ASSERT_TRUE(comesTo("StartScene"));

    ASSERT_TRUE(tap("btnPlay"));
    ASSERT_TRUE(comesTo("VideoScene"));
    world.run(0.5f);
    world.advance(30.0f);
    EXPECT_TRUE(comesTo("StartScene")) << "it ends by itself, too";
    EXPECT_TRUE(mayStart());
}

TEST_F(StartSceneTest, ReceivesTheNextPlayerLikeAnybodyElse) {
    const auto signsIn = [this](const char* account) {
        Settings::put("phone.account", account);
        return tap("btnStart") && tap("btnGoogle");
    };
    const auto knowsCode = [] { return !Config::RefCode->empty(); };
    // The toggle is tapped once for the whole test, as the consent belongs to the device and not
    // to the account.
    ASSERT_TRUE(comesToStart());
    ASSERT_TRUE(tap("toggle"));
    ASSERT_TRUE(signsIn("wren"));
    ASSERT_TRUE(winsFirstBattle());
    ASSERT_TRUE(playUntil(knowsCode));
    const std::string code = *Config::RefCode;
    const std::int64_t power = GameMng::GetTotalPower();
    // Gives the first player something that raises her power, and below a battle that is not
    // finished. Neither may show up with the second player, and both must be back when she
    // returns.
    SettingMng::Set(settings::skinStar(1), 1);
    GameMng::RefreshPower();
    EXPECT_GT(GameMng::GetTotalPower(), power);
    CacheUserData::UpdateGameData(R"({"stage":12,"diff":-1,"stageType":0})");
    Config::hasCheckPop = true;  // she has been greeted
    ASSERT_TRUE(leaves());

    ASSERT_TRUE(signsIn("finch"));
    ASSERT_TRUE(winsFirstBattle());
    EXPECT_EQ(GameMng::GetTotalPower(), power);
    EXPECT_EQ(CacheUserData::GameData(), "");
    ASSERT_TRUE(playUntil(knowsCode));
    // The code of the first player has to be cleared on leaving. Otherwise the wait above would
    // end at once with her code, and this check would fail.
    EXPECT_NE(*Config::RefCode, code);
    Config::hasCheckPop = true;
    ASSERT_TRUE(leaves());

    ASSERT_TRUE(signsIn("wren"));
    ASSERT_TRUE(comesTo("MainCityScene"));
    EXPECT_TRUE(playUntil([] { return GameMng::GetPanel(panels::messageBox); })) << "she has left a battle";
    EXPECT_GT(GameMng::GetTotalPower(), power);
}

TEST_F(StartSceneTest, OffersAGuestTheGameOfTheAccountThatHeWantsToLink) {
    ASSERT_TRUE(comesToStart());
    ASSERT_TRUE(tap("toggle") && tap("btnStart"));
    Settings::put("phone.account", "wren");
    ASSERT_TRUE(tap("btnGoogle") && winsFirstBattle());
    const int wren = ServerMng::Uid;
    Config::hasCheckPop = true;  // she has been greeted
    ASSERT_TRUE(leaves());
    ASSERT_TRUE(tap("btnStart") && tap("btnAnonymous") && winsFirstBattle());
    ASSERT_NE(ServerMng::Uid, wren);
    Config::hasCheckPop = true;
    open(panels::switchAccount, true);
    // The phone still answers with "wren", so the guest picks an account that already has a game.
    // Confirming leads back to the start, and the next entry must be hers and not the guest's.
    ASSERT_TRUE(tap("btnGoogle") && tap("btnConfirm"));
    ASSERT_TRUE(comesTo("StartScene") && mayStart() && tap("btnStart") && comesTo("MainCityScene"));
    EXPECT_EQ(ServerMng::Uid, wren);
}

TEST_F(StartSceneTest, GoesBackWhileTheServerIsAsked) {
    ASSERT_TRUE(comesToStart());
    ASSERT_TRUE(comesToCity());
    const int uid = ServerMng::Uid;
    int answers = 0;
    server.fallSilent();
    // The server stays silent until the player has left, so the answer can only come too late. The
    // callback must then not be called.
    ServerMng::Instance().ReqAddFriend(1, ServerMng::Part, {noOwner, [&answers](const auto&) { ++answers; }});
    world.run(0.1f);
    GameMng::GoBackStart();
    server.goOn();
    ASSERT_TRUE(comesTo("StartScene"));
    EXPECT_TRUE(mayStart());
    EXPECT_EQ(answers, 0) << "nobody is logged in any more";

    server.fallSilent();
    SdkMng::Instance().CallLogin();
    world.run(0.1f);
    GameMng::GoBackStart();
    server.goOn();
    // The start scene is already active when the player goes back, so waiting for it alone would
    // succeed at once. Seeing LoadScene first proves that the game has really begun anew.
    EXPECT_TRUE(playUntil([] { return Scenes::active() == "LoadScene"; }));
    ASSERT_TRUE(comesTo("StartScene"));
    ASSERT_TRUE(mayStart());
    EXPECT_FALSE(SdkMng::IsLogin);
    ASSERT_TRUE(tap("btnStart"));
    ASSERT_TRUE(comesTo("MainCityScene")) << "he has chosen to be a guest";
    EXPECT_EQ(ServerMng::Uid, uid);
}

TEST_F(StartSceneTest, HandsOutWhatTheServerGaveBeforeTheGameWasKilled) {
    ASSERT_TRUE(comesToStart());
    ASSERT_TRUE(comesToCity());
    constexpr int computer = 1;  // befriends everybody, and has a gift for them each day
    bool hasGift = false;
    ServerMng& requests = ServerMng::Instance();
    requests.ReqAddFriend(computer, ServerMng::Ask, {});
    requests.ReqSendFriendList({noOwner, [&hasGift](const auto& gifts) { hasGift = !gifts.empty(); }});
    ASSERT_TRUE(playUntil([&hasGift] { return hasGift; }));
    const std::string code = codeOfAnotherPlayer();
    const int diamonds = ItemMng::ItemCount(items::diamonds), stamina = ItemMng::ItemCount(items::stamina);

    // Slow answers leave a gap in which the server has given the presents and the game has not yet
    // received them.
    for (const char* const request : {"usegift", "userefcode", "recvfrienditem"})
        server.spoil(request, "slow");
    requests.ReqUseGift("TUESDAY", {}, {});
    requests.ReqUseRefCode(code, {}, {});
    requests.ReqRecvFriendItem(computer, {});
    // A condition that is never met simply plays for half a second, long enough for the requests
    // to go out.
    playUntil([] { return false; }, 0.5);
    // At least, not exactly: the wait also ends if too much was given, and the exact comparison
    // below then reports it.
    const auto isGiven = [diamonds] { return ItemMng::ItemCount(items::diamonds) >= diamonds + 150; };
    ASSERT_FALSE(isGiven());
    // The first life must hand out what was missed, and the second must not hand it out again.
    // Waiting for IsSaved keeps the second restart from losing the presents of the first.
    for (int life = 0; life < 2; ++life) {
        GameMng::GoBackStart();  // whatever is only in memory goes
        ASSERT_TRUE(comesTo("StartScene") && mayStart() && tap("btnStart") && comesTo("MainCityScene"));
        ASSERT_TRUE(playUntil(isGiven));
        ASSERT_TRUE(playUntil([] { return SettingMng::Get(settings::friendStamina) > 0; }));
        EXPECT_TRUE(playUntil([] { return SdkMng::IsSaved(); }));
        EXPECT_EQ(ItemMng::ItemCount(items::diamonds), diamonds + 150);
        EXPECT_EQ(ItemMng::ItemCount(items::stamina), stamina + 25);
        EXPECT_EQ(SettingMng::Get(settings::referralUsed), 1);
        EXPECT_EQ(SettingMng::Get(settings::friendStamina), 1);
    }
}

TEST_F(StartSceneTest, SignsInWithAnAccount) {
    ASSERT_TRUE(comesToStart());
    ASSERT_TRUE(tap("toggle"));
    // A remembered account would normally skip the login panel. With this proof the server refuses
    // it, and the player has to be asked again.
    SdkMng::RememberAccount({"wren", "a proof that has run out"});
    ASSERT_TRUE(tap("btnStart"));
    for (const char* button : {"btnGoogle", "btnApple"}) {
        // The account of the phone is still empty here, which stands for a player who closes the
        // sign-in.
        ASSERT_TRUE(tap(button));
        ASSERT_TRUE(mayStart());
        EXPECT_TRUE(GameMng::GetPanel(panels::login))
            << "the player gave up, and may choose again: " << button;
    }
    Settings::put("phone.account", "wren");
    ASSERT_TRUE(tap("btnApple"));
    ASSERT_TRUE(comesTo("AdventureScene"));
    EXPECT_FALSE(ServerMng::UserId->empty());
}

TEST_F(StartSceneTest, InstallsWhatIsNewInTheStore) {
    const Device::Diary phone;
    const auto installs = [&phone] { return std::ranges::count(phone.lines, "install update"); };
    ASSERT_TRUE(comesToStart());
    world.run(1.0f);
    EXPECT_EQ(installs(), 0);
    Settings::put("phone.update", "available");
    Scenes::load("StartScene");
    world.run(1.0f);
    // Set back before the check, because the settings are shared with the tests that follow.
    Settings::put("phone.update", "none");
    EXPECT_EQ(installs(), 1);
}

TEST_F(StartSceneTest, WaitsForAServer) {
    server.kill();
    ASSERT_TRUE(comesToStart());
    world.run(2.5f);
    EXPECT_FALSE(seen("btnStart"));
    EXPECT_TRUE(seen("noServer")) << "who waits knows why";
    EXPECT_TRUE(tap("btnLanguage")) << "and may do something else";
    EXPECT_TRUE(playUntil([] { return GameMng::GetPanel(panels::language); }));
    // The scene has to notice the server by itself, as nothing is reloaded or tapped here.
    server.start();
    EXPECT_TRUE(mayStart());
    EXPECT_FALSE(seen("noServer"));
}

TEST_F(StartSceneTest, LeadsNobodyToAFullOrClosedServer) {
    ServerMng::ServerList = {
        {1, "", serverStates::open, ""}, {2, "", serverStates::full, ""}, {3, "", serverStates::closed, ""}};
    servers::adopt();
    EXPECT_EQ(ServerMng::serverId, 1);
    KeyValueStore::instance().set("usedServerId", "2|3");
    servers::adopt();
    // Server 2 is full, but the note lists it, so it is now preferred to 1. Server 3 is listed as
    // well and stays out because it is closed.
    EXPECT_EQ(ServerMng::serverId, 2) << "who has played there may come back";
}

TEST_F(StartSceneTest, RemembersServers) {
    KeyValueStore& store = KeyValueStore::instance();
    for (const int id : {1, 2, 3, 5}) ServerMng::ServerList.push_back({id, "", 1, ""});
    // Server 4 is missing on purpose. Whoever chose it gets 5, the last in the list, and his note
    // "4|2" becomes "5|4|2": the gone server stays in the note but is not recommended. An entry
    // that is already noted moves to the front, so "3|1" with 1 becomes "1|3". Spoilt parts fall
    // out, so "x|5||2" with 2 becomes "2|5".
    struct {
        const char* why;
        int chosen;
        const char* entered;
        int adopted;
        const char* remembered;
        std::vector<int> recommended;
    } const cases[] = {
        {"a new player", 0, "", 5, "5", {5}},
        {"one who likes an old server", 1, "3|1", 1, "1|3", {1, 3, 5}},
        {"one whose server is gone", 4, "4|2", 5, "5|4|2", {5, 2}},
        {"a spoilt note", 2, "x|5||2", 2, "2|5", {2, 5}},
    };
    for (const auto& [why, chosen, entered, adopted, remembered, recommended] : cases) {
        store.set("curServerId", chosen);
        store.set("usedServerId", entered);
        servers::adopt();
        EXPECT_EQ(ServerMng::serverId, adopted) << why;
        servers::rememberEntry();
        EXPECT_EQ(store.text("usedServerId"), remembered) << why;
        // The servers of the note come first, in its order, and the newest follows unless it is
        // among them: "1|3" gives 1, 3, 5, while "2|5" gives no second 5.
        EXPECT_EQ(servers::recommended(), recommended) << why;
    }
}
