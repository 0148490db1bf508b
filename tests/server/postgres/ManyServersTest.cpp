/*
 * Runs the game's requests against a whole world of processes that share one database. One test
 * talks to single servers by their own ports and checks that they agree about who a player is and
 * what he was granted. The other goes through nginx while processes are killed one after another,
 * and checks that no confirmed upload is lost. Each test starts its world in a temporary folder
 * and stops it before that folder goes away.
 */
#include <gtest/gtest.h>
#include <signal.h>
#include <unistd.h>

#include <atomic>
#include <chrono>
#include <fstream>
#include <thread>

#include "engine/storage/TemporaryFolder.h"
#include "server/Game.h"

namespace {
// Servers die while they are asked.
[[maybe_unused]] const auto unbothered = signal(SIGPIPE, SIG_IGN);
using namespace std::chrono_literals;

// What tools/world starts: PostgreSQL, four servers and nginx.
class ManyServers : public testing::Test {
protected:
    // The work is done in start, because ASSERT_EQ returns from its function and cannot be used in
    // a constructor.
    ManyServers() {
        EXPECT_EQ(chmod(folder.path().c_str(), 0711), 0);  // PostgreSQL runs as somebody else
        start();
    }
    ~ManyServers() override { EXPECT_EQ(std::system(("tools/world stop " + world).c_str()), 0); }

    // Whatever is not running.
    void start() const {
        const std::string command =
            "tools/world start " + world + " " + std::to_string(port) + " > /dev/null";
        ASSERT_EQ(std::system(command.c_str()), 0);
    }
    // Its children are left behind.
    static void end(pid_t process) {
        EXPECT_EQ(kill(process, SIGKILL), 0);
        std::this_thread::sleep_for(500ms);  // or it may still pass for running
    }
    // Reads the number at the beginning of a file, which in PostgreSQL's postmaster.pid is the
    // process. It stays 0 if the file cannot be read.
    int numberIn(const std::string& file) const {
        int number = 0;
        std::ifstream(world + "/" + file) >> number;
        return number;
    }
    std::string server(int number) const {
        return "127.0.0.1:" + std::to_string(numberIn("server-" + std::to_string(number) + "/port"));
    }

    const TemporaryFolder folder;
    const std::string world = folder.path("world");
    // Takes the port from the process number, so that runs side by side seldom meet: 123456 gives
    // 23456.
    const int port = 20000 + getpid() % 10000;
};
}  // namespace

TEST_F(ManyServers, KnowOnePlayerAsOne) {
    Game phone(server(1), "phone"), tablet(server(2), "tablet");
    for (Game* game : {&phone, &tablet}) game->signIn("somebody@example");
    const Json uid = phone.ask("login")["uid"];
    EXPECT_NE(phone.upload("item", "1,5"), "1");
    const Json login = tablet.ask("login");
    EXPECT_EQ(login["uid"], uid);
    EXPECT_EQ(login["data"]["item"].compact(), "[[1,5]]");
    EXPECT_EQ(phone.upload("item", "1,6"), "1") << "the tablet has his place";

    // Twice at the same moment, through two servers.
    Game first(server(3), "phone-2"), second(server(4), "phone-2");
    // One login is enough for both, since they name the same device and no account and so are the
    // same guest.
    first.ask("login");
    for (const char* code : {"TUESDAY", "TEAATFOUR", "GOODBOOTS", "LASTSLICE", "DEARKETTLE"}) {
        const std::string wish = std::string("usegift?giftCode=") + code;
        bool isGranted = false;
        std::thread other([&] { isGranted = first.agrees(wish); });
        const bool isGrantedAgain = second.agrees(wish);
        // The thread writes isGranted, so it may be read only after the join.
        other.join();
        EXPECT_NE(isGranted, isGrantedAgain) << code;
    }
}

TEST_F(ManyServers, KeepWhatWasConfirmedWhenAnyOfThemIsKilled) {
    Game game("https://localhost:" + std::to_string(port));
    game.trust(world + "/certificate.pem");
    ASSERT_TRUE(game.agrees("login"));
    std::atomic<int> confirmed = 0;
    std::atomic<bool> isOver = false;
    std::thread player([&] {
        while (!isOver) {
            // The number stays the same until an answer has come. An upload whose answer was lost
            // is thus repeated with its old number and row, and the server can recognise it.
            const int next = confirmed + 1;
            game.headers = {{"Upload", game.session + "." + std::to_string(next)}};
            const std::string reply = game.upload("item", "1," + std::to_string(next));
            EXPECT_NE(reply, "1") << "nobody has taken his place";
            if (reply.empty()) {
                std::this_thread::sleep_for(200ms);  // then games send it again
            } else {
                confirmed = next;
            }
        }
    });
    const auto goesOn = [&confirmed] {
        const int before = confirmed;
        for (const auto end = std::chrono::steady_clock::now() + 30s;
             std::chrono::steady_clock::now() < end;) {
            // Wants at least three more confirmations, so one that was already on its way is not
            // enough.
            if (confirmed > before + 2) return true;
            std::this_thread::sleep_for(10ms);
        }
        return false;
    };
    for (const char* process : {"server-1/process", "server-2/process", "server-3/process",
                                "server-4/process", "database/data/postmaster.pid", "nginx.pid"}) {
        EXPECT_TRUE(goesOn());
        end(numberIn(process));
        // Only a server has others to stand in for it; the database and nginx are there once, so
        // play may pause until they are started again.
        if (std::string_view(process).starts_with("server")) EXPECT_TRUE(goesOn()) << "without " << process;
        start();
        EXPECT_TRUE(goesOn()) << "again with " << process;
    }
    // Has to come before the join, as the player's loop ends on nothing else. Afterwards this
    // thread has the game to itself.
    isOver = true;
    player.join();
    EXPECT_EQ(game.ask("login")["data"]["item"][0][1].toInt(), confirmed);
}
