/*
 * Plays the client against a real server process. The first test logs in two players, sends many
 * requests in a row and strikes their names off a list as the answers arrive, so the order of
 * arrival doesn't matter. The second counts the events that follow a question about friend
 * requests. The third drives the online gifts by setting the clock, without a server.
 */
#include "game/net/ServerMng.h"

#include "PlayerTest.h"
#include "game/core/names/events/redDots.h"
#include "game/core/names/redDots/presents.h"
#include "game/core/names/settings/tasks.h"
#include "game/core/panels/PanelMng.h"
#include "game/net/OnlineGiftMng.h"
#include "game/net/problemReport.h"
#include "game/player/SettingMng.h"

// The server agrees to everything that the game may ask, so no name or parameter is wrong.
TEST_F(PlayerTest, SpeaksTheServersLanguage) {
    TestServer server;
    ASSERT_TRUE(logIn("finch"));
    // The number is copied before the second login puts wren's in its place. Finch has to exist on
    // the server first, as wren's requests name that player.
    const int finch = ServerMng::Uid;
    SdkMng::Logout();
    ASSERT_TRUE(logIn("wren"));
    const int wren = ServerMng::Uid;
    ServerMng& asks = ServerMng::Instance();

    std::vector<std::string> open;  // what has no answer yet
    // The name goes on the list while the request's arguments are built, before an answer can
    // come. The returned call takes whatever an answer brings and strikes out the name. std::erase
    // removes equal names together, so two requests must not share one.
    const auto answered = [&open](const char* request) {
        open.emplace_back(request);
        return [&open, request](const auto&...) { std::erase(open, request); };
    };
    // A reply that isn't fine leaves the name on the list, so the wait at the end runs out and
    // prints it.
    const auto agreed = [&answered](const char* request) {
        return [done = answered(request)](const JsonCommonData& reply) {
            if (reply.isFine()) done();
        };
    };
    const auto refused = [](const char* request) { return [request] { ADD_FAILURE() << request; }; };

    asks.ReqServerList({noOwner, answered("serverlist")}, {noOwner, refused("serverlist")});
    asks.ReqIosLogin("code", {noOwner, agreed("ioslogin")}, {noOwner, refused("ioslogin")});
    asks.ReqNoticelist({noOwner, answered("noticelist")}, {noOwner, refused("noticelist")});
    asks.ReqGetRefCode({noOwner, agreed("getrefcode")}, {noOwner, refused("getrefcode")});
    asks.ReqChangeName("Wren & Co = #1?", {noOwner, answered("changename")},
                       {noOwner, refused("changename")});
    asks.ReqBindAccount("wren", "a secret", {noOwner, agreed("bindaccount")},
                        {noOwner, refused("bindaccount")});
    asks.ReqItemChange(Json().add(Json().add("9").add("1").add("2")), {noOwner, agreed("itemchange")},
                       {noOwner, refused("itemchange")});
    asks.ReqAddFriend(finch, ServerMng::Ask,
                      {noOwner, answered("addfriend")});  // refused if the black list is quicker
    asks.ReqFriendsList({noOwner, answered("friendslist")});
    asks.ReqSendFriendList({noOwner, answered("sendfriendlist")});
    asks.ReqActiveUserList(5, {noOwner, answered("activeuser")});
    asks.ReqUserInfo(finch, {noOwner, [&, done = answered("userinfo")](const UserInfo& user) {
                                 if (user.Uid == finch) done();
                             }});
    asks.ReqAddBlackList(finch, {noOwner, answered("addblacklist")});
    asks.ReqBlackList({noOwner, answered("blacklist")});
    asks.ReqRemoveBlackList(finch, {noOwner, answered("removeblacklist")});
    asks.ReqLikeOtherUser(finch, {noOwner, answered("likeuser")});
    asks.ReqUserLikeCount(finch, {noOwner, answered("userLikeCount")});
    for (const char* board :
         {"mainboard", "mainchallengeboard", "towermodeboard", "likeboard", "pvpboard", "powerboard"}) {
        asks.ReqBoard(board, {noOwner, answered(board)});
    }
    asks.ReqUserData(finch, {noOwner, answered("downloaddata")}, {noOwner, refused("downloaddata")});
    asks.ReqPvpUser(true, {noOwner, agreed("pvpuser")}, {noOwner, refused("pvpuser")});
    asks.ReqPvpLog({noOwner, agreed("pvplog")}, {noOwner, refused("pvplog")});
    problemReport::submit(problemReport::Bug, "It rains.", {noOwner, answered("report")});

    EXPECT_TRUE(playUntil([&open] { return open.empty(); }, 5.0)) << testing::PrintToString(open);
    EXPECT_TRUE(playUntil([] { return !PanelMng::IsShowingLoading(); }, 5.0));
    // The check follows without a frame in between, so it catches a cover that submit itself puts
    // up.
    problemReport::submit(problemReport::Bug, "It rains.", {});
    EXPECT_FALSE(PanelMng::IsShowingLoading()) << "he has said so";
    EXPECT_NE(UserData::GetUserData(finch), nullptr);
    EXPECT_EQ(UserData::GetUserData(wren), nullptr);
}

// The first question gets a no while the answer is still being fetched. The two after it, and the
// one asked from within the event, must not lead to more news, or the count would pass 1.
TEST_F(PlayerTest, AsksForRedDotsOnceAndWithoutACover) {
    TestServer server;
    ASSERT_TRUE(logIn());
    int news = 0;
    const std::function<void(int)> look = [&news](int dot) {
        news += dot == redDots::friendRequest;
        EXPECT_FALSE(ServerMng::Instance().CanHasFriendApply());
    };
    eventBus().listen(SdkMng::Instance(), events::redDotChanged, look);
    for (int i = 0; i < 3; ++i) EXPECT_FALSE(ServerMng::Instance().CanHasFriendApply());
    EXPECT_FALSE(PanelMng::IsShowingLoading());
    EXPECT_TRUE(playUntil([&news] { return news > 0; }, 5.0));
    // The condition never holds, so this plays the full 0.2 seconds and gives a second event time
    // to show up.
    playUntil([] { return false; }, 0.2);
    EXPECT_EQ(news, 1);
    eventBus().stopListening(SdkMng::Instance(), events::redDotChanged);
}

TEST_F(PlayerTest, OpensOnlineGiftsOneAfterTheOther) {
    TimeMng::SetServerTime(100000);
    OnlineGiftMng::InitData();
    EXPECT_TRUE(OnlineGiftMng::IsShowCountDown());
    // After 65 seconds the first wait is over, and UpdateMissionIdx moves on to one of 600. With 8
    // stored nothing is left to move to: no box, and a countdown of 0.
    TimeMng::SetServerTime(100065);  // the clock may have gone on meanwhile
    EXPECT_FALSE(OnlineGiftMng::IsShowCountDown());
    EXPECT_TRUE(OnlineGiftMng::UpdateMissionIdx());
    EXPECT_NEAR(OnlineGiftMng::GetCounDown(), 600, 2);
    SettingMng::Set(settings::onlineGift, 8);
    EXPECT_FALSE(OnlineGiftMng::UpdateMissionIdx());
    EXPECT_FALSE(OnlineGiftMng::isShowBox());
    EXPECT_EQ(OnlineGiftMng::GetCounDown(), 0);
}
