/*
 * Checks the life of a login: what it loads, what it shows while the server is away, how it ends
 * and how a guest's game passes to an account. The fixture keeps one server for a whole test, so a
 * player can log out and find his save again. Many tests hang a callback on a static hook that
 * refers to their local variables, and take it off before they end.
 */
#include "game/net/SdkMng.h"

#include "PlayerTest.h"
#include "engine/template/Scenes.h"
#include "engine/ui/Text.h"
#include "game/core/language/LocalLanguage.h"
#include "game/core/names/items.h"
#include "game/core/names/panels/questions.h"
#include "game/core/names/settings/cards.h"
#include "game/core/names/settings/clock.h"
#include "game/core/names/settings/levels.h"
#include "game/core/names/sources/draws.h"
#include "game/core/names/tips/account.h"
#include "game/core/names/tips/letters.h"
#include "game/core/panels/PanelMng.h"
#include "game/net/MailMng.h"
#include "game/player/CacheUserData.h"
#include "game/player/ItemMng.h"
#include "game/player/SettingMng.h"

namespace {
class SdkMngTest : public PlayerTest {
protected:
    // What the uppermost message says.
    std::string message() {
        // Without a box this waits its full time and then answers with an empty text. Going back
        // closes the box, so the next case cannot read an old message.
        playUntil([] { return PanelMng::GetPanel(panels::messageBox) != nullptr; });
        Object* const box = PanelMng::GetPanel(panels::messageBox);
        const std::string text = box ? std::string(box->findInChildren<Text>()->text()) : "";
        PanelMng::GoBack();
        return text;
    }
    void play(double seconds) {
        playUntil([] { return false; }, seconds);
    }
    TestServer server;
};
}  // namespace

TEST_F(SdkMngTest, KeepsTheSaveFromLoginToLogin) {
    ASSERT_TRUE(logIn());
    const int uid = ServerMng::Uid;
    EXPECT_GT(uid, 0);
    EXPECT_NEAR(TimeMng::Now(), TimeMng::NowTime(), 2);
    const int level = SettingMng::Get(settings::playerLevel);
    EXPECT_GT(level, 0) << "what every new player has";
    ItemMng::AddItem(items::gold, 5, sources::chest, false);
    EXPECT_TRUE(playUntilSaved());
    SdkMng::Logout();
    // Nothing is left in memory, so the 5 that appear after the next login can only come from the
    // server.
    EXPECT_EQ(ItemMng::ItemCount(items::gold), 0);
    ASSERT_TRUE(logIn());
    EXPECT_EQ(ServerMng::Uid, uid);
    EXPECT_EQ(ItemMng::ItemCount(items::gold), 5);
    EXPECT_EQ(SettingMng::Get(settings::playerLevel), level);
}

TEST_F(SdkMngTest, LeavesABattleOnTheServerWhereItWasBegun) {
    ASSERT_TRUE(logIn());
    CacheUserData::UpdateGameData("a late stage");
    // The cached battle belongs to a server as well as to a player: it is hidden on server 2 and
    // there again on server 1.
    ServerMng::serverId = 2;  // where he has the same number
    EXPECT_EQ(CacheUserData::GameData(), "");
    ServerMng::serverId = 1;
    EXPECT_EQ(CacheUserData::GameData(), "a late stage");
}

TEST_F(SdkMngTest, SettlesPurchasesWhenTheServerHasTheSave) {
    int times = 0;
    SdkMng::settlePurchases = [&times] {
        // Looked at inside the hook, since it is the moment of the call that counts: purchases may
        // be settled only when nothing is waiting to be saved.
        EXPECT_TRUE(SdkMng::Instance().IsSaved());
        ++times;
    };
    ASSERT_TRUE(logIn());
    EXPECT_EQ(times, 1);
    ItemMng::AddItem(items::gold, 5, sources::chest, false);
    EXPECT_TRUE(playUntilSaved());
    EXPECT_EQ(times, 2);
    SdkMng::settlePurchases = nullptr;
}

TEST_F(SdkMngTest, BeginsTheDayBeforeItSettlesWhatWasPaid) {
    ASSERT_TRUE(logIn());
    // A day that should have begun a second ago is saved along with the mark of a payment, so the
    // next login has a new day to begin.
    SettingMng::Set(settings::nextDay, TimeMng::Now() - 1);
    SettingMng::Set(settings::profitPaid, 1);
    SdkMng::Instance().ReqServerUploadData(false);
    EXPECT_TRUE(playUntilSaved());
    // A value that the setting would not have, which tells a hook that never ran from one that
    // found 0.
    int paidToday = -1;
    // Set only after the save above, which would have called it, too, and before the day had
    // changed.
    SdkMng::settlePurchases = [&paidToday] { paidToday = SettingMng::Get(settings::profitPaid); };
    ASSERT_TRUE(logIn());
    SdkMng::settlePurchases = nullptr;
    EXPECT_EQ(paidToday, 0) << "else the card would miss the days on which he was away";
}

TEST_F(SdkMngTest, CoversEachSceneWhileTheServerIsAway) {
    ASSERT_TRUE(logIn());
    server.kill();
    ItemMng::AddItem(items::gold, 5, sources::chest, false);
    for (const char* const scene : {"City", "Battle"}) {
        // The panel must be there in each new scene again, although the trouble began in an
        // earlier one.
        world.changeScene(world.prepareScene(scene));
        world.advance(0.05f);
        EXPECT_TRUE(playUntil(PanelMng::IsShowingLoading)) << scene;
    }
    // A second request for the panel: the save that gets through takes back only its own, and the
    // panel stays until this one is taken back by HideLoading.
    PanelMng::ShowLoadinguiPanel();  // somebody else waits, too
    server.start();
    EXPECT_TRUE(playUntilSaved());
    EXPECT_TRUE(PanelMng::IsShowingLoading());
    PanelMng::HideLoading();
    EXPECT_FALSE(PanelMng::IsShowingLoading());
}

TEST_F(SdkMngTest, EndsTheOlderOfTwoGamesOnOneAccount) {
    const std::tuple<const char*, void (*)()> cases[] = {
        {"something has changed", [] { ItemMng::AddItem(items::gold, 5, sources::chest, false); }},
        {"he looks for his friends", [] { ServerMng::Instance().ReqFriendsList({}); }},
    };
    for (const auto& [why, act] : cases) {
        ASSERT_TRUE(logIn("wren"));
        // The device goes into the signed address, so for the server the second login comes from
        // another phone. The name is changed back before our game sends anything more.
        Settings::put("phone.device", "the-other-one");
        logInBeside(server, "wren");
        Settings::put("phone.device", "this-one");
        timesThrownOut = 0;
        // The older game learns of its end only from the answer to a request of its own, whether
        // that is a save or a mere question.
        act();
        EXPECT_TRUE(playUntil([this] { return timesThrownOut == 1; })) << why;
        EXPECT_FALSE(SdkMng::IsLogin) << why;
        // The fixture's way back loads no scene, so the test announces the start scene itself; the
        // message waits for that.
        fire(Scenes::loaded, "StartScene");
        EXPECT_EQ(message(), LocalLanguage::GetTips(tips::playedElsewhere)) << why;
    }
}

TEST_F(SdkMngTest, TellsThePlayerWhyThereIsNoLogin) {
    // Whatever makes an answer unusable is told as a lost connection; only a proper refusal has a
    // text of its own.
    const std::tuple<const char*, std::string> cases[] = {
        {"500", LocalLanguage::GetTips(tips::noConnection)},
        {"rubbish", LocalLanguage::GetTips(tips::noConnection)},
        {"badsign", LocalLanguage::GetTips(tips::noConnection)},
        {"refuse", "login:wished"},
    };
    for (const auto& [answer, text] : cases) {
        server.spoil("login", answer);
        SdkMng::Instance().ReqServerLoginWithAccount("", "");
        EXPECT_EQ(message(), text) << answer;
        EXPECT_FALSE(PanelMng::IsShowingLoading()) << answer;
        EXPECT_FALSE(SdkMng::IsLogin);
    }
}

TEST_F(SdkMngTest, LeavesABanToWhoeverTellsOfIt) {
    int timesTold = 0;
    NetMng::tellOfBan = [&timesTold](int) { ++timesTold; };
    server.spoil("login", "ban");
    SdkMng::Instance().ReqServerLoginWithAccount("", "");
    EXPECT_TRUE(playUntil([&] { return timesTold == 1 && !PanelMng::IsShowingLoading(); }));
    // Time for a message box to appear if there were one; a check right after the ban could come
    // too early.
    play(0.1);
    EXPECT_EQ(PanelMng::GetPanel(panels::messageBox), nullptr) << "one message is enough";
    EXPECT_FALSE(SdkMng::IsLogin);
    NetMng::tellOfBan = nullptr;
}

TEST_F(SdkMngTest, GivesWhatIsInAMailOnce) {
    std::string given;
    MailMng::showRewards = [&given](const std::string& rewards) { given += rewards + ";"; };
    ASSERT_TRUE(logIn());
    ItemMng::AddItem(items::gold, 5, sources::chest, false);
    MailMng& mails = MailMng::Instance();
    ASSERT_TRUE(playUntil([&mails] { return mails.HasMail(); })) << "every new player finds one";
    EXPECT_TRUE(mails.CanGetRewards());
    // Asks to delete a mail whose contents are unclaimed, which must do nothing, or the claim
    // after it would find no mail.
    mails.DoReqActMails(0, MailMng::Deleted);  // nothing that is still full
    mails.DoReqActMails(0, MailMng::Claimed);
    // No time passes between the two claims, so the second is made before the first has an answer.
    // Giving twice would put the item into the text twice.
    mails.DoReqActMails(0, MailMng::Claimed);
    play(0.3);
    EXPECT_EQ(given, mails.GetMailList().front().item + ";");
    EXPECT_FALSE(mails.CanGetRewards());
    MailMng::showRewards = nullptr;
}

TEST_F(SdkMngTest, GivesAnAccountTheGuestsGameAtOnce) {
    const auto links = [this](const char* account) {
        // Three states are needed: no answer yet, linked and refused. If no answer comes at all,
        // the comparison at the end gives false.
        std::optional<bool> isLinked;
        SdkMng::Instance().LinkAccount({account, proofOf(account)},
                                       {noOwner, [&isLinked](bool done) { isLinked = done; }});
        // The callback writes to a local variable, so the answer has to be awaited before the
        // function returns.
        playUntil([&isLinked] { return isLinked.has_value(); });
        return isLinked == true;
    };
    ASSERT_TRUE(logIn());
    const int uid = ServerMng::Uid;
    ItemMng::AddItem(items::gold, 5, sources::chest, false);
    // The first attempt to link fails on the server, and yet the player must hear only of the
    // success.
    server.spoil("linkaccount", "500");
    EXPECT_TRUE(links("wren"));
    EXPECT_FALSE(SdkMng::IsGuest());
    ItemMng::AddItem(items::gold, 2, sources::chest, false);
    EXPECT_TRUE(playUntilSaved());
    EXPECT_EQ(timesThrownOut, 0);

    SdkMng::Logout();
    ASSERT_TRUE(logIn()) << "the next guest";
    const int guest = ServerMng::Uid;
    EXPECT_FALSE(links("wren")) << "it has a game";
    EXPECT_TRUE(SdkMng::IsGuest());
    // A proof that does not fit settles nothing, so the callback must not be called, not even with
    // false.
    SdkMng::Instance().LinkAccount({"lark", "an old proof"},
                                   {noOwner, [](bool) { FAIL() << "nobody knows"; }});
    play(0.3);
    SdkMng::Instance().Leave({"finch", proofOf("finch")});
    ASSERT_TRUE(playUntil([this] { return timesThrownOut == 1; }));
    // Leave was given an account, and the login after it must use that one and not go back to the
    // guest.
    SdkMng::Instance().CallLogin();
    ASSERT_TRUE(playUntil([] { return *SdkMng::IsLogin; }));
    EXPECT_NE(ServerMng::Uid, guest);
    SdkMng::Logout();
    ASSERT_TRUE(logIn());
    EXPECT_EQ(ServerMng::Uid, guest) << "he has lent his phone, not his game";
    SdkMng::Logout();
    ASSERT_TRUE(logIn("wren"));
    EXPECT_EQ(ServerMng::Uid, uid);
    // The 5 from the guest's days and the 2 added after linking are in one save, under the uid
    // that the guest had.
    EXPECT_EQ(ItemMng::ItemCount(items::gold), 7);
}
