/*
 * Takes GameMng through timed events, days played, stages, gifts, bans, log messages and total
 * power. The tests set the clock and the save, call GameMng and read back settings, items or
 * panels. What one call stores shapes the next, so the order of calls within a test is part of
 * what it checks. One test runs a local web server on a thread of its own.
 */
#include "game/rules/GameMng.h"

#include <httplib.h>

#include <atomic>
#include <chrono>
#include <thread>

#include "RulesTest.h"
#include "engine/platform/Device.h"
#include "engine/template/Scenes.h"
#include "engine/ui/Text.h"
#include "game/configdb/stageTables.h"
#include "game/core/Config.h"
#include "game/core/names/events/items.h"
#include "game/core/names/items.h"
#include "game/core/names/panels/questions.h"
#include "game/core/names/settings/firstDay.h"
#include "game/core/names/settings/offers.h"
#include "game/core/names/settings/shop.h"
#include "game/core/names/settings/shown.h"
#include "game/core/names/sources/draws.h"
#include "game/core/names/tickets.h"
#include "game/growth/PlayerAttr.h"
#include "game/rules/events/treasureKeys.h"
#include "game/rules/stages.h"

namespace {
class Listener : public Component {
public:
    using Component::listen;
};

using GameMngTest = RulesTest;
}  // namespace

TEST_F(GameMngTest, EndsEventsOnce) {
    // An entry eight days ago puts the player past the first week, so the times given to
    // SetMizangTime alone decide whether the event is on.
    SettingMng::Set(settings::firstEntry, now - 8 * 86400);
    SettingMng::Set(settings::treasureKeysFound, 4);
    ItemMng::SetItem(items::treasureKey, 3, false);
    GameMng::SetMizangTime(now - 10, now + 10);
    EXPECT_TRUE(GameMng::IsMizangActive());
    EXPECT_EQ(treasureKeys::ofUse("57|1"), "57|1");
    GameMng::SetMizangTime(0, 0);
    EXPECT_FALSE(GameMng::IsMizangActive());
    EXPECT_FALSE(GameMng::IsMizangActive());
    // Three keys at 10000 gold each make 30000. IsMizangActive itself settles the ended event, and
    // asking it a second time must not pay again.
    EXPECT_EQ(ItemMng::ItemCount(items::gold), 30000);
    EXPECT_EQ(treasureKeys::ofUse("57|1"), "1|2|10000") << "nobody is given a key that is gone at once";
    EXPECT_EQ(SettingMng::Get(settings::treasureKeysFound), 0);
}

TEST_F(GameMngTest, BeginsTheNextEventAnewForWhoWasAwayBetween) {
    SettingMng::Set(settings::firstEntry, now - 8 * 86400);
    GameMng::SetMizangTime(now - 10, now + 10);
    GameMng::IsMizangActive();
    SettingMng::SetFlag(settings::treasureCrowns, 1, true);
    ItemMng::SetItem(items::treasureKey, 3, false);
    // The end moves from now + 10 to now + 20 while the event runs, so it remains the same event
    // and the crown stays taken. At now + 100 that end has passed, so the times set next belong to
    // a new event, though nobody asked in between.
    GameMng::SetMizangTime(now - 10, now + 20);
    EXPECT_TRUE(GameMng::IsMizangActive());
    EXPECT_TRUE(treasureKeys::isCrownTaken(1)) << "it only takes longer";
    TimeMng::SetServerTime(now + 100);
    GameMng::SetMizangTime(now + 90, now + 110);
    EXPECT_TRUE(GameMng::IsMizangActive());
    EXPECT_FALSE(treasureKeys::isCrownTaken(1));
    EXPECT_EQ(ItemMng::ItemCount(items::treasureKey), 3) << "they are of use again";
}

TEST_F(GameMngTest, CountsThePlayersDays) {
    GameMng::OnCreateRole();
    EXPECT_EQ(GameMng::GetGameDay(), 1);
    // One second after midnight is day 2, although little more than twelve hours have gone by. The
    // second OnCreateRole must keep the first date, or the count would be 1 again.
    TimeMng::SetServerTime(TimeMng::NextDay() + 1);
    GameMng::OnCreateRole();
    EXPECT_EQ(GameMng::GetGameDay(), 2);
}

TEST_F(GameMngTest, FollowsTheRoadToItsEnd) {
    EXPECT_EQ(GameMng::GetStageByOrder(11)->Id, 901);
    // The stages lead from 1 to 2, 901, 902 and back to 2. None has the order 99, so a search
    // along them must notice the circle to come to an end.
    EXPECT_EQ(GameMng::GetStageByOrder(99), nullptr) << "this one leads in a circle";
    EXPECT_EQ(stages::GetStageNameFromOrder(11), "2-1");
    EXPECT_EQ(stages::GetStageNameFromOrder(12), "1-2");
    EXPECT_EQ(stages::progress(11), "2-1 Lost Key");
    EXPECT_EQ(stages::progress(0), "0 ");
}

TEST_F(GameMngTest, LeavesOutGiftsThatNeverBegan) {
    EXPECT_FALSE(GameMng::CheckHasGift());
    SettingMng::Set(settings::triggerOfferStart(1), now - 100);
    SettingMng::Set(settings::failureOffer, now - 10);
    GameMng::CheckGiftChange();
    EXPECT_EQ(GameMng::GetGiftList(), (std::vector{1, 4}));
    // The later start wins: now - 10 against now - 100.
    EXPECT_EQ(GameMng::GetGiftMaxTimeId(), settings::failureOffer);
}

TEST_F(GameMngTest, TellsThoseWhoCountPlayersThatHeIsBack) {
    GameMng::Instance();
    const Device::Diary diary;
    for (const bool isPaused : {true, false}) {
        world.tell("onPaused", [isPaused](Component& component) { component.onPaused(isPaused); });
    }
    ASSERT_EQ(diary.lines.size(), 2u);
    EXPECT_EQ(diary.lines.front(), "record activation");
    EXPECT_TRUE(diary.lines.back().starts_with("record connect "));
}

TEST_F(GameMngTest, TellsABannedPlayerOnceHeIsBackAtTheStart) {
    const auto isTold = [this](const char* words) {
        fire(Scenes::loaded, "StartScene");
        world.run(0.1f);
        Object* const box = GameMng::GetPanel(panels::messageBox);
        ASSERT_TRUE(box);
        EXPECT_EQ(box->child("txtTip")->find<Text>()->text(), words);
        GameMng::GoBack();
    };
    NetMng::tellOfBan(78);  // at his login
    isTold("Blocked: 78");
    ServerMng::Uid = 77;
    Config::RefCode = "WREN";
    GameMng::SetBan(true);
    // The first call sets Uid to 0. The second must not put that 0 in place of the remembered 77,
    // which the message below still has to name.
    GameMng::SetBan(true);
    EXPECT_EQ(ServerMng::Uid, 0);
    EXPECT_EQ(*Config::RefCode, "");
    isTold("Blocked: 77");
    fire(Scenes::loaded, "StartScene");
    world.run(0.2f);
    EXPECT_FALSE(GameMng::GetPanel(panels::messageBox));
}

TEST_F(GameMngTest, SendsAgainWhatTheServerHasNotLogged) {
    httplib::Server server;
    std::vector<std::string> lines;  // read while the server rests
    std::atomic<int> requests = 0;
    server.Get("/itemchange", [&](const httplib::Request& request, httplib::Response& reply) {
        lines.push_back(request.get_param_value("data"));
        reply.status = 500;
        ++requests;
    });
    Settings::put("server.address",
                  "http://127.0.0.1:" + std::to_string(server.bind_to_any_port("127.0.0.1")));
    std::thread life([&server] { server.listen_after_bind(); });
    GameMng::CheckSendDataChangeLog();
    ItemMng::AddItem(items::gold, 5, sources::chest, false);
    const auto end = std::chrono::steady_clock::now() + std::chrono::seconds(5);
    // The reply 500 keeps the entry waiting, so the same text is sent a second time. If no repeat
    // comes, the five seconds end the loop and the size check fails instead of the test hanging.
    while (requests < 2 && std::chrono::steady_clock::now() < end) {
        GameMng::CheckSendDataChangeLog();
        world.advance(0.02f);
    }
    // Stopping and joining come before lines is read, since the handler fills it on another
    // thread. No ASSERT may stand between the start of the thread and join: it would leave the
    // function, and destroying a joinable thread ends the program.
    server.stop();
    life.join();
    ASSERT_GE(lines.size(), 2u);
    EXPECT_TRUE(lines[0].starts_with(R"([["9","1","2","5",)")) << lines[0];
    EXPECT_EQ(lines[0], lines[1]);
}

TEST_F(GameMngTest, ShowsWhatThePowerHasGained) {
    int power = 100, changes = 0;
    PlayerAttr::Power = 10;
    // The lambda refers to the local power, so it must be taken out again before the test ends.
    GameMng::towerPower = [&power] { return power; };
    Object::create("panel").add<Listener>().listen(events::fightPowerChanged, [&changes] { ++changes; });
    EXPECT_EQ(GameMng::GetTotalPower(), 110);
    EXPECT_EQ(changes, 0) << "the first sum is no news";
    power = 60;
    PlayerAttr::refreshTotalPower();
    EXPECT_EQ(GameMng::GetTotalPower(), 70);
    EXPECT_EQ(changes, 1);
    EXPECT_EQ(SettingMng::Get(settings::fightPower), 110) << "others see the best that it was";
    GameMng::towerPower = nullptr;
}
