/*
 * Starts the real server and small shell scripts in its place, and watches over HTTP, pipes and
 * files how they live and end. The server must go when its object is destroyed and also when the
 * whole game is killed. It must not inherit pipes that it does not need, and if it ends by itself
 * it is started again and its loss of data is reported through takeLoss.
 */
#include "game/core/LocalServer.h"

#include <fcntl.h>
#include <gtest/gtest.h>
#include <httplib.h>
#include <sys/wait.h>

#include <fstream>
#include <thread>

#include "engine/storage/TemporaryFolder.h"

namespace {
bool answers(const std::string& address) { return static_cast<bool>(httplib::Client(address).Get("/st")); }

// Asks up to 100 times with 20 ms between, so about two seconds, as the server needs a moment to
// notice that the game is gone.
bool endsSoon(const std::string& address) {
    for (int i = 0; i < 100 && answers(address); ++i)
        std::this_thread::sleep_for(std::chrono::milliseconds(20));
    return !answers(address);
}
}  // namespace

TEST(LocalServer, LivesAndDiesWithTheGame) {
    const TemporaryFolder folder;
    auto server = std::make_unique<LocalServer>(folder.path());
    const std::string address = server->address();
    EXPECT_TRUE(answers(address));
    server.reset();
    // Asked once and without waiting: the destructor returns only when the server no longer
    // answers.
    EXPECT_FALSE(answers(address));

    int words[2];
    ASSERT_EQ(pipe(words), 0);
    // The child plays the game and sends its server's address through the pipe. It then sleeps in
    // pause until it is killed, and _exit keeps it from running the rest of the tests.
    const pid_t game = fork();
    if (game == 0) {
        server = std::make_unique<LocalServer>(folder.path());
        const std::string known = server->address();
        if (write(words[1], known.data(), known.size()) > 0) pause();
        _exit(1);
    }
    // Filled with zeros and read one byte short, so that the address always ends with a zero.
    char known[64] = {};
    ASSERT_GT(read(words[0], known, sizeof known - 1), 0);
    EXPECT_TRUE(answers(known));
    // SIGKILL cannot be caught, so no destructor runs in the child and the server has to find out
    // by itself.
    kill(game, SIGKILL);
    waitpid(game, nullptr, 0);
    EXPECT_TRUE(endsSoon(known));
}

// Else whoever waits for the end of such a pipe, as the window does while it opens, waits for ever.
TEST(LocalServer, HoldsNoPipeOfOthersOpen) {
    const TemporaryFolder folder;
    int words[2];
    ASSERT_EQ(pipe(words), 0);
    LocalServer server(folder.path());
    EXPECT_TRUE(answers(server.address()));
    close(words[1]);
    // With the own writing end closed, read gives 0 only if nobody else holds that end. Otherwise
    // it would give -1 at once instead of blocking the test.
    fcntl(words[0], F_SETFL, O_NONBLOCK);
    char letter = 0;
    EXPECT_EQ(read(words[0], &letter, 1), 0) << "it has ended";
    close(words[0]);
}

TEST(LocalServer, IsStartedAgainAndTellsWhatWasLost) {
    const TemporaryFolder folder;
    // Each start adds its second argument to ports, so the number of lines tells which run it is.
    // The first two end at once, and the third waits in read, so that no fourth follows.
    const std::string program = folder.path("server");
    // Ends after some words, each time with others.
    std::ofstream(program) << "#!/bin/sh\ncd " << folder.path() << R"(
        echo "$2" >> ports
        echo "listening on 127.0.0.1:4123"
        [ $(wc -l < ports) = 2 ] && echo "restored players of 2026-12-31"
        [ $(wc -l < ports) = 3 ] && echo "players begun anew" && read rest
        exit 1)";
    std::filesystem::permissions(program, std::filesystem::perms::owner_all);
    LocalServer server(folder.path(), program);
    EXPECT_EQ(server.address(), "http://127.0.0.1:4123");
    // Waits up to five seconds. "nothing" tells a loss that never came from one without a day,
    // which is an empty string.
    const auto nextLoss = [] {
        std::optional<LocalServer::Loss> loss;
        for (int i = 0; i < 500 && !loss; ++i) {
            std::this_thread::sleep_for(std::chrono::milliseconds(10));
            loss = LocalServer::takeLoss();
        }
        return loss ? loss->day : "nothing";
    };
    EXPECT_EQ(nextLoss(), "2026-12-31");
    EXPECT_EQ(nextLoss(), "");
    std::string ports;
    std::getline(std::ifstream(folder.path("ports")), ports, '\0');
    // Port 0 lets the system choose, and later runs get the port that the first one announced.
    EXPECT_EQ(ports, "0\n4123\n4123\n") << "the game knows the first one";
}
