/*
 * Checks that the player's changes reach the server whole, whatever happens to the server, the
 * game or the login in between. Each test makes numbered changes with changeSomething, causes some
 * trouble and then compares the rows in memory with those that the server hands out. One test runs
 * the game as a process of its own, so that it can really be killed; the disabled test is what
 * that process plays.
 */
#include <iostream>

#include "PlayerTest.h"
#include "game/core/names/items.h"
#include "game/core/names/panels/questions.h"
#include "game/core/names/settings/stages.h"
#include "game/core/names/sources/draws.h"
#include "game/core/panels/PanelMng.h"
#include "game/player/ItemMng.h"
#include "game/player/SettingMng.h"

namespace {
template <class Row>
std::string rowsOf(SaveTable<Row>& table) {
    // Sorted by Id, so that two tables are equal even if they hold their rows in a different
    // order.
    std::map<int, std::string> rows;
    for (Row& row : table) {
        row.visitColumns([&](const char*, const auto& column) {
            // Only columns of type int go into the text; a difference in any other column goes
            // unnoticed.
            if constexpr (std::is_same_v<decltype(column), const int&>)
                rows[row.Id] += std::to_string(column) + " ";
        });
    }
    std::string all;
    for (const auto& [id, text] : rows) all += text + "\n";
    return all;
}

class NothingIsLost : public PlayerTest {
protected:
    // A little of all that a player does, in another amount each time.
    void changeSomething(int amount) {
        ItemMng::AddItem(items::gold, amount, sources::chest, false);
        SettingMng::Set(settings::newStageOrder, amount);
        ExcelDB& db = ExcelDB::Instance();
        db.SaveEquipTable().Insert({amount, 1, 1, amount});
        // Together with the insert this leaves the rows of the last two amounts: after 5 there are
        // 4 and 5, and 3 is gone. An amount thus tells which rows belong to it, which shows
        // whether a change has arrived whole.
        db.SaveEquipTable().Delete(amount - 2);
        SdkMng::Instance().ReqServerUploadData(false);
    }
    void expectSaved(TestServer& server, const std::string& after) {
        PlayerSave& ours = ExcelDB::ownSave();
        PlayerSave theirs = savedBy(server);
        EXPECT_EQ(rowsOf(ours.saveItemTable), rowsOf(theirs.saveItemTable)) << after;
        EXPECT_EQ(rowsOf(ours.saveSettingTable), rowsOf(theirs.saveSettingTable)) << after;
        EXPECT_EQ(rowsOf(ours.saveEquipTable), rowsOf(theirs.saveEquipTable)) << after;
    }
};
}  // namespace

TEST_F(NothingIsLost, WhateverTheServerDoes) {
    TestServer server;
    ASSERT_TRUE(logIn());
    // All cases share one login and one server, so whatever a case leaves unsaved would spoil the
    // next one too.
    const std::pair<const char*, std::function<void()>> troubles[] = {
        {"no trouble", [] {}},
        {"an error", [&] { server.spoil("datachange", "500"); }},
        {"the page of somebody in between", [&] { server.spoil("datachange", "rubbish"); }},
        {"a wrong signature", [&] { server.spoil("datachange", "badsign"); }},
        {"an answer that comes too late", [&] { server.spoil("datachange", "slow"); }},
        {"silence", [&] { server.fallSilent(); }},
        {"a crash", [&] { server.kill(); }},
    };
    int amount = 1;
    for (const auto& [name, cause] : troubles) {
        cause();
        // The changes come a little apart, so that later ones can fall into the time in which an
        // earlier one is still on its way.
        for (int i = 0; i < 3; ++i) {
            changeSomething(++amount);
            playUntil([] { return false; }, 0.1);
        }
        if (name == std::string("silence")) {
            EXPECT_TRUE(playUntil(PanelMng::IsShowingLoading)) << "the player should know";
            server.goOn();
        }
        // The other troubles are not mended here: the game has to get through by trying again.
        if (name == std::string("a crash")) server.start();
        EXPECT_TRUE(playUntilSaved()) << name;
        expectSaved(server, name);
        EXPECT_FALSE(PanelMng::IsShowingLoading()) << name;
    }
    EXPECT_EQ(timesThrownOut, 0);
}

// A game that says what the server has confirmed, until somebody kills it.
TEST_F(NothingIsLost, DISABLED_PlayUntilKilled) {
    ASSERT_TRUE(logIn());
    // Goes on from the number in the save, so a game that is started after a kill continues the
    // count of the one before. The loop has no end of its own, which is why the test is disabled
    // and must be asked for by name.
    for (int amount = SettingMng::Get(settings::newStageOrder) + 1;; ++amount) {
        changeSomething(amount);
        ASSERT_TRUE(playUntilSaved());
        // Printed only once the save is confirmed. The flush matters, too: a line that is still in
        // the buffer would die with the game, and the reader would count too few.
        std::cout << "saved " << amount << std::endl;
    }
}

TEST_F(NothingIsLost, WhenTheGameIsKilled) {
    TestServer server;
    // The shell prints its own process number, and exec then puts the game in its place under that
    // same number. Without exec the signal would hit the shell and leave the game running.
    const std::string command =
        "QUILLMARCH_SERVER_ADDRESS=" + server.address() + " exec " + TestServer::programFolder() +
        "/test-game-net --gtest_also_run_disabled_tests --gtest_filter=*PlayUntilKilled";
    int saved = 0;
    for (int life = 0; life < 5; ++life) {
        std::FILE* const game = popen(("echo pid $$; " + command).c_str(), "r");
        int pid = 0;
        char line[1000];
        const int before = saved;
        // Each life must confirm more changes than the one before, 10 in the first and 14 in the
        // last. Lines of the test framework match neither pattern and leave both numbers as they
        // are.
        while (saved < before + 10 + life && std::fgets(line, sizeof line, game)) {
            std::sscanf(line, "pid %d", &pid);
            std::sscanf(line, "saved %d", &saved);
        }
        std::this_thread::sleep_for(std::chrono::milliseconds(3 * life));  // in the middle of something
        ASSERT_GT(pid, 0);
        // What the game wrote before it died is still in the pipe, so the rest is read until the
        // end; otherwise saved could be too low for the upper limit below.
        kill(pid, SIGKILL);
        while (std::fgets(line, sizeof line, game)) std::sscanf(line, "saved %d", &saved);
        pclose(game);
        PlayerSave save = logInBeside(server);
        const int last = save.saveSettingTable.find(settings::newStageOrder)->Value;
        EXPECT_GE(last, saved);
        // The game waits for each save before it makes the next change, so at most one is
        // unconfirmed: after "saved 12" the server holds 12 or 13.
        EXPECT_LE(last, saved + 1) << "one that was on its way may have arrived";
        EXPECT_TRUE(save.saveEquipTable.contains(last)) << "a change arrives whole";
        EXPECT_FALSE(save.saveEquipTable.contains(last - 2));
        // Fails if the output ended early, that is, if the game stopped before it was killed.
        EXPECT_GE(saved, before + 10 + life);
        // The next game counts on from what the server holds, which may be one more than was
        // printed.
        saved = last;
    }
}

TEST_F(NothingIsLost, WhenThePlayerLogsInAgain) {
    TestServer server;
    ASSERT_TRUE(logIn());
    server.spoil("datachange", "500");
    ItemMng::AddItem(items::gold, 77, sources::chest, false);
    const std::string before = rowsOf(ExcelDB::Instance().SaveItemTable());
    SdkMng::Instance().ReqServerLoginWithAccount("", "");
    // IsLogin is still true from the first login, so without this wait the next one would be over
    // at once and prove nothing.
    EXPECT_TRUE(playUntil([] { return !SdkMng::IsLogin; })) << "the first login ends once all is saved";
    EXPECT_TRUE(playUntil([] { return *SdkMng::IsLogin; }));
    EXPECT_EQ(rowsOf(ExcelDB::Instance().SaveItemTable()), before);
}

TEST_F(NothingIsLost, WhenThePlayerLeavesWhileTheServerIsAway) {
    TestServer server;
    ASSERT_TRUE(logIn());
    // Gives HasAccount something to lose: the account must outlast the attempt to leave that fails
    // and be gone after the one that succeeds.
    SdkMng::RememberAccount({SdkMng::guest});
    server.kill();
    changeSomething(77);
    SdkMng::Instance().Leave();
    EXPECT_TRUE(playUntil([] { return PanelMng::GetPanel(panels::messageBox); }));
    EXPECT_EQ(timesThrownOut, 0);
    EXPECT_TRUE(SdkMng::HasAccount()) << "who stays is who he was, also after a restart";
    server.start();
    EXPECT_TRUE(playUntilSaved());
    expectSaved(server, "leaving");
    EXPECT_FALSE(PanelMng::IsShowingLoading());
    SdkMng::Instance().Leave();
    EXPECT_TRUE(playUntil([this] { return timesThrownOut == 1; }));
    EXPECT_FALSE(SdkMng::HasAccount());
}

TEST_F(NothingIsLost, WhenTheGameIsClosedWhileTheServerIsAway) {
    TestServer server;
    // The first round ends at 78 because both changes made without a server are sent later. In the
    // second, 79 and 80 are given up since another game has logged in meanwhile, and 78 stays.
    int amount = 76;
    for (const bool hasPlayedElsewhere : {false, true}) {
        ASSERT_TRUE(logIn());
        const int before = amount;
        server.kill();
        changeSomething(++amount);
        // By now the first change has been tried in vain; the second one comes on top and must not
        // be forgotten.
        EXPECT_TRUE(playUntil(PanelMng::IsShowingLoading));
        changeSomething(++amount);
        SdkMng::Logout();  // whatever is only in memory goes
        server.start();
        if (hasPlayedElsewhere) logInBeside(server);
        ASSERT_TRUE(logIn());
        EXPECT_EQ(SettingMng::Get(settings::newStageOrder), hasPlayedElsewhere ? before : amount);
    }
}

TEST_F(NothingIsLost, WhenTheServerStumblesOverWhatWasLeft) {
    TestServer server;
    ASSERT_TRUE(logIn());
    server.kill();
    changeSomething(77);
    EXPECT_TRUE(playUntil(PanelMng::IsShowingLoading));
    SdkMng::Logout();
    server.start();
    // The changes left from the last game go up during the login, so an error there makes the
    // login itself fail with a message. The left changes must outlast that as well, for the next
    // login to deliver them.
    server.spoil("datachange", "500");
    SdkMng::Instance().ReqServerLoginWithAccount("", "");
    EXPECT_TRUE(playUntil([] { return PanelMng::GetPanel(panels::messageBox); }));
    ASSERT_TRUE(logIn());
    EXPECT_EQ(SettingMng::Get(settings::newStageOrder), 77);
}

TEST_F(NothingIsLost, WhenThePlayerQuits) {
    TestServer server;
    ASSERT_TRUE(logIn());
    server.spoil("datachange", "500");
    changeSomething(76);
    EXPECT_TRUE(playUntil(PanelMng::IsShowingLoading)) << "he has no patience for another try";
    // Set without asking for an upload, so that only quitting can bring it to the server.
    SettingMng::Set(settings::newStageOrder, 77);
    world.tell("onQuit", [](Component& component) { component.onQuit(); });
    // No time is played between the two, so onQuit must have finished sending before it returns.
    expectSaved(server, "quitting");
}
