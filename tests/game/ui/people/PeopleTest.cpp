/*
 * Drives the panels for friends, gifts, likes and rankings against a TestServer, with accounts
 * taking turns at one game. Within a test, sitDown changes the account, look opens a panel, and
 * tap works the control a player could reach there. The server outlives a change of account, so
 * what wren leaves on it is what finch finds. Answers take time, so expectations about them wait
 * in playUntil, and the outcome is read from settings, items or the words on the screen.
 */
#include "engine/storage/Hash.h"
#include "engine/ui/InputField.h"
#include "engine/ui/Text.h"
#include "game/core/names/items.h"
#include "game/core/names/panels/people.h"
#include "game/core/names/settings/people.h"
#include "game/core/names/settings/shown.h"
#include "game/core/names/settings/stages.h"
#include "game/net/SdkMng.h"
#include "game/net/TestServer.h"
#include "game/player/ItemMng.h"
#include "game/player/SettingMng.h"
#include "game/ui/Newcomer.h"
#include "game/ui/PanelTest.h"
#include "game/ui/parts/Tabs.h"
#include "game/ui/people/FriendItemCtrl.h"
#include "game/ui/people/rankings.h"

namespace {
// Players who share a server. One of them sits at the game at a time, and taps what he sees.
class PeopleTest : public PanelTest {
protected:
    PeopleTest() {
        Settings::put("phone.device", "this-one");
        Settings::put("server.patience", "1");
        // The list is static and would bring servers over from an earlier test in the same
        // process.
        ServerMng::ServerList.clear();
    }
    // The login is static too. This body runs before the members go, so the server is still there
    // at the logout.
    ~PeopleTest() override { SdkMng::Logout(); }

    // Steps the game until the condition holds or the time is up. The limit is real time on the
    // steady clock, however many steps fit into it. A condition that holds from the start costs no
    // step.
    template <class Condition>
    bool playUntil(Condition isMet, double seconds = 10.0) {
        const auto end = std::chrono::steady_clock::now() + std::chrono::duration<double>(seconds);
        while (!isMet() && std::chrono::steady_clock::now() < end) player.wait(0.04f);
        // Asked once more, because the last step may have met it just as the time ran out.
        return isMet();
    }
    // Answers with his number.
    int sitDown(const std::string& account) {
        GameMng::ClearPanels();
        if (SdkMng::IsLogin) {
            // Whoever leaves is saved first, so that the next account finds on the server what
            // this one did.
            EXPECT_TRUE(playUntil([] { return SdkMng::Instance().IsSaved(); }));
            SdkMng::Logout();
        }
        // The proof depends only on the key and the name, so sitting down as wren a second time
        // leads to the same account.
        const std::string proof = Hash::hex(Hash::hmacSha256(Settings::text("secrets.account_key"), account));
        SdkMng::Instance().ReqServerLoginWithAccount(account, proof);
        EXPECT_TRUE(playUntil([] { return *SdkMng::IsLogin; })) << account;
        return ServerMng::Uid;
    }
    // The types of the facts come from the panel alone, and the arguments are converted to them
    // instead of being deduced.
    template <class... Facts>
    void look(const Panel<Facts...>& panel, std::type_identity_t<Facts>... facts) {
        GameMng::ClearPanels();
        open(panel, std::move(facts)...);
        player.wait(0.4f);
        // A failure here ends look but not the test that called it.
        ASSERT_TRUE(GameMng::GetPanel(panel)) << panel.name;
    }
    // Waits until no loading is shown and the control is within reach, taps its centre, then waits
    // for the loading that the tap may have begun. False means that the control never came, which
    // is noted as a failure, or that the loading did not end.
    bool tap(std::string_view name) {
        const auto isFree = [name] { return !GameMng::IsShowingLoading() && Newcomer::reachable(name); };
        if (!playUntil(isFree)) return ADD_FAILURE() << name << " in " << Newcomer::screen(), false;
        player.tap(Newcomer::reachable(name)->find<UiRect>()->centre());
        return playUntil([] { return !GameMng::IsShowingLoading(); });
    }
    bool comes(std::string_view name) {
        return playUntil([name] { return Newcomer::reachable(name) != nullptr; });
    }
    void askToBeFriends(int uid) {
        look(panels::friends);
        Object& panel = *GameMng::GetPanel(panels::friends);
        panel.descendant("places")->find<Tabs>()->open(1);
        // The spaces are there on purpose: the search has to find the number in spite of them.
        panel.descendant("input")->find<InputField>()->setText(" " + std::to_string(uid) + " ");
        player.wait(0.2f);
        tap("btnSearch");
        const auto hasFound = [&panel] { return panel.findAllInChildren<FriendItemCtrl>().size() == 1; };
        EXPECT_TRUE(playUntil(hasFound)) << uid;
        tap("btnAdd");
    }
    // Compares whole texts, not parts of them, and skips those on inactive objects.
    static bool says(const std::string& words) {
        return std::ranges::any_of(sceneRoot().findAllInChildren<Text>(), [&words](const Text* text) {
            return text->object().isActive() && text->text() == words;
        });
    }
    static LeaderBoardData lineOf(int rank, int value, int uid = 0) { return {rank, value, uid, 0, 0, {}}; }

    TestServer server;
    Newcomer player{world};
};
}  // namespace

// Finch asks, wren accepts, gives and likes, and finch comes back to find the like, the gift and
// wren at the head of the board.
TEST_F(PeopleTest, TwoWhoShareAServerBecomeFriendsAndAreGoodToEachOther) {
    const int wren = sitDown("wren");
    SettingMng::Set(settings::fightPower, 2'000'000'000);  // more than anybody
    SdkMng::Instance().ReqServerUploadData(false);
    const int finch = sitDown("finch");
    look(panels::player, wren);
    tap("addBtn");
    EXPECT_TRUE(playUntil([] { return says("Your request is on its way."); }));

    sitDown("wren");
    // With false the panel offers requests to accept, with true gifts to receive.
    look(panels::friendPost, false);
    tap("btnAccept");
    EXPECT_TRUE(playUntil([] { return !Newcomer::reachable("btnAccept"); })) << "answered is answered";
    look(panels::friends);
    tap("btnGive");
    EXPECT_TRUE(playUntil([] { return says("Given"); }));
    look(panels::player, finch);
    server.spoil("likeuser", "500");  // it goes again by itself
    tap("likeBtn");
    EXPECT_TRUE(playUntil([] { return SettingMng::Get(settings::likesGiven) == 1; }));
    EXPECT_FALSE(Newcomer::reachable("likeBtn")) << "once a day";

    sitDown("finch");
    look(panels::player, finch);
    EXPECT_TRUE(playUntil([] { return seen("likes") && seen("likes")->find<Text>()->text() == "1"; }));
    // A known amount to start from: 10 and one gift of 5 make the 15 below.
    ItemMng::SetItem(items::stamina, 10, false);
    look(panels::friendPost, true);
    tap("btnReceive");
    EXPECT_TRUE(playUntil([] { return ItemMng::ItemCount(items::stamina) == 15; }));
    EXPECT_EQ(SettingMng::Get(settings::friendStamina), 1);
    look(panels::rankingOf, boards::Power);
    const auto leadsBoard = [wren] {
        // There is no leader to look at until the board has come, and playUntil asks before that.
        const Object* const first = seen("leaders");
        return first && first->descendant("player")->find<Text>()->text() == "Clerk " + std::to_string(wren);
    };
    EXPECT_TRUE(playUntil(leadsBoard));
}

// Computer players agree at once, and each has a gift a day.
TEST_F(PeopleTest, TakesAllGiftsButNoMoreThanADayHas) {
    sitDown("wren");
    for (const int neighbour : {3, 4}) askToBeFriends(neighbour);
    // Room for three more gifts. Two neighbours with two days' gifts offer four, so three are
    // taken, 3 * 5 = 15 stamina, and one is left over.
    SettingMng::Set(settings::friendStamina, ServerMng::MostGifts - 3);
    ItemMng::SetItem(items::stamina, 0, false);
    look(panels::friendPost, true);
    server.get("/test/clock?offset=86400");  // there are yesterday's, too
    look(panels::friendPost, true);
    tap("btnAllReceive");
    EXPECT_TRUE(playUntil([] { return ItemMng::ItemCount(items::stamina) == 15; }));
    look(panels::friendPost, true);
    tap("btnAllReceive");
    // Nothing should change now, so there is no condition to wait for, only time in which a gift
    // too many could arrive.
    player.wait(0.5f);
    EXPECT_EQ(ItemMng::ItemCount(items::stamina), 15);
    EXPECT_EQ(SettingMng::Get(settings::friendStamina), ServerMng::MostGifts);
}

TEST_F(PeopleTest, CanAskAServerAgainThatWasSilent) {
    sitDown("wren");
    for (const auto* panel : {&panels::friends, &panels::ranking}) {
        server.fallSilent();
        look(*panel);
        EXPECT_TRUE(comes("btnHelp")) << panel->name;
        server.goOn();
        // Stops as soon as the words are gone, and after five taps at the latest.
        for (int times = 0; times < 5 && says("Ask again"); ++times) tap("btnHelp");  // it may still be slow
        EXPECT_FALSE(says("Ask again")) << panel->name;
    }
}

TEST_F(PeopleTest, ReadsWhatARankingCounts) {
    // The first worse day is counted from 1, and both stage states lie 4 above the words expected:
    // 5 gives 1, and 334 gives 330.
    const std::tuple<const char*, boards::Board, LeaderBoardData, const char*> cases[] = {
        {"a stage", boards::Stages, lineOf(1, 3), "3"},
        {"the first worse day", boards::WorseDays, lineOf(1, settings::stageState(5, 2)), "1"},
        {"one after the settings' bend", boards::WorseDays, lineOf(1, settings::stageState(334, 2)), "330"},
        {"ours, which is a day already", boards::WorseDays, lineOf(rankings::unlisted, 7), "7"},
        {"power", boards::Power, lineOf(1, 48210), "48,210"},
        {"only the place", boards::Arena, lineOf(1, 9), ""},
    };
    for (const auto& [why, board, line, words] : cases)
        EXPECT_EQ(rankings::valueOf(board, line), words) << why;

    std::vector<LeaderBoardData> arena{lineOf(1, 0, 7), lineOf(2, 0, 8), lineOf(5, 0, 9)};
    rankings::addStandIns(arena);
    ASSERT_EQ(arena.size(), 5U);
    EXPECT_EQ(arena[3].RankValue, rankings::standIn);
    EXPECT_EQ(arena[4].Uid, 9);
    // A place far below the rewarded ones gives empty words, not an error.
    EXPECT_EQ(rankings::rewardOf(boards::Stages, 1'000'000), "");
}
