/*
 * Checks that a request which must take effect just once does so even if its answer, the save
 * after it or the whole game is lost. The fixture turns any claimed mail into a fixed amount of
 * gold, so a gift that comes twice shows up as twice the gold. Logging out stands for the death of
 * the game, and the next login has to finish what was begun.
 */
#include "game/net/OnceRequests.h"

#include "PlayerTest.h"
#include "game/core/names/items.h"
#include "game/core/names/settings/keptForLater.h"
#include "game/core/names/sources/draws.h"
#include "game/core/names/sources/presents.h"
#include "game/net/MailMng.h"
#include "game/player/ItemMng.h"
#include "game/player/SettingMng.h"

namespace {
constexpr int gift = 7;

class OnceRequestsTest : public PlayerTest {
protected:
    OnceRequestsTest() {
        MailMng::showRewards = [](const std::string&) {
            ItemMng::AddItem(items::gold, gift, sources::mail, false);
        };
    }
    // The hook is static and would otherwise go on handing out gold in later tests.
    ~OnceRequestsTest() override { MailMng::showRewards = nullptr; }

    // Somebody new, with his first letter.
    bool begin(const std::string& account) {
        // Waits for the letter and then for the save, so claim() has something to claim and what
        // follows starts from a state that the server knows.
        if (!logIn(account)) return false;
        ItemMng::AddItem(items::diamonds, 1, sources::chest, false);
        return playUntil([] { return MailMng::Instance().HasMail(); }) && playUntilSaved();
    }
    // This works because begin() hands out diamonds and no gold, so that any gold must be the
    // gift.
    static bool isGiven() { return ItemMng::ItemCount(items::gold) > 0; }
    static void claim() { MailMng::Instance().DoReqActMails(0, MailMng::Claimed); }
    void play(double seconds) {
        playUntil([] { return false; }, seconds);
    }

    TestServer server;
};
}  // namespace

TEST_F(OnceRequestsTest, GiveOnceWheneverTheGameIsKilled) {
    // Each entry plays up to the moment at which the game dies; the loop below does the killing.
    // They go from a request that had no time to run at all to a gift that is long saved.
    const std::pair<const char*, std::function<void()>> deaths[] = {
        {"with the tap", [] { claim(); }},
        {"when the answer is lost",
         [this] {
             server.spoil("domail", "slow");
             claim();
             play(0.5);
         }},
        {"before the save goes up",
         [this] {
             server.spoil("datachange", "500");
             claim();
             playUntil(isGiven);
         }},
        {"before it hears that the save is there",
         [this] {
             server.spoil("datachange", "slow");
             claim();
             playUntil(isGiven);
             play(0.5);
         }},
        {"much later",
         [this] {
             claim();
             playUntil(isGiven);
             playUntilSaved();
         }},
    };
    std::string player = "wren";
    for (const auto& [when, live] : deaths) {
        // The name grows by a letter each time, wrenx, wrenxx and so on, so each death gets a new
        // player with an unopened letter and no gold.
        ASSERT_TRUE(begin(player += "x")) << when;
        live();
        // The first new life must bring the gift if it is still owed, and the second must not
        // bring it again: the count stays 7 and never becomes 14.
        for (int life = 0; life < 2; ++life) {
            SdkMng::Logout();  // whatever is only in memory goes
            ASSERT_TRUE(logIn(player)) << when;
            ASSERT_TRUE(playUntil(isGiven)) << when;
            // Leaves time for a second gift to turn up before the save is looked at.
            play(0.3);
            EXPECT_TRUE(playUntilSaved()) << when;
            EXPECT_EQ(savedBy(server).saveItemTable.find(items::gold)->Count, gift) << when;
        }
        EXPECT_FALSE(MailMng::Instance().CanGetRewards()) << when;
    }
}

TEST_F(OnceRequestsTest, KeepTheirMarksApartWhenOldOnesHaveStayed) {
    ASSERT_TRUE(begin("wren"));
    constexpr int old = 5, likes = 12;
    // Fills all places with old marks, so a new request finds none empty and has to replace one.
    for (int place = 0; place < settings::bookedMarks; ++place) SettingMng::Set(settings::booked(place), old);
    ASSERT_TRUE(playUntilSaved());
    server.spoil("datachange", "slow");
    int answers = 0;
    for (int uid = 1; uid <= likes; ++uid)
        ServerMng::Instance().ReqLikeOtherUser(uid, {noOwner, [&answers] { ++answers; }});
    ASSERT_TRUE(playUntil([&answers] { return answers == likes; }));
    int marks = 0;
    for (int place = 0; place < settings::bookedMarks; ++place)
        marks += SettingMng::Get(settings::booked(place)) != old;
    // Two requests that chose the same place would leave fewer than 12 changed marks. This needs
    // at least 12 places, and new marks that differ from 5.
    EXPECT_EQ(marks, likes);
}

TEST_F(OnceRequestsTest, WaitForThePlayerWhoHasLoggedInElsewhere) {
    ASSERT_TRUE(begin("wren"));
    server.spoil("domail", "slow");
    claim();
    play(0.5);
    // The claim is still unanswered when the other game takes over, so the gift must be found
    // again by the login after it.
    logInBeside(server, "wren");
    SdkMng::Logout();
    ASSERT_TRUE(logIn("wren"));
    EXPECT_TRUE(playUntil(isGiven));
}

// A phone's network layer sends the same request again when a connection that it has kept open breaks.
TEST_F(OnceRequestsTest, GiveWhatWasGivenWhenTheConnectionBreaks) {
    ASSERT_TRUE(begin("wren"));
    server.spoil("domail", "lost");
    claim();
    EXPECT_TRUE(playUntil(isGiven));

    ASSERT_TRUE(playUntilSaved());  // the connection is free, and kept open
    std::string item;
    server.spoil("usegift", "lost");
    ServerMng::Instance().ReqUseGift("TUESDAY",
                                     {noOwner, [&item](const JsonUseGift& reply) { item = reply.item; }}, {});
    EXPECT_TRUE(playUntil([&item] { return !item.empty(); }, 5.0));

    // Back to the guest, since the player who has claimed the mail is logged in under an account.
    ASSERT_TRUE(logIn());
    bool isLinked = false;
    server.spoil("linkaccount", "lost");
    SdkMng::Instance().LinkAccount({"finch", proofOf("finch")},
                                   {noOwner, [&isLinked](bool is) { isLinked = is; }});
    EXPECT_TRUE(playUntil([&isLinked] { return isLinked; }, 5.0));
}
