#include "game/core/LocalServer.h"

#include <gtest/gtest.h>
#include <httplib.h>
#include <sys/wait.h>

#include <thread>

#include "engine/TemporaryFolder.h"

namespace {
bool answers(const std::string& address) { return static_cast<bool>(httplib::Client(address).Get("/st")); }

bool endsSoon(const std::string& address) {
    for (int i = 0; i < 100 && answers(address); ++i)
        std::this_thread::sleep_for(std::chrono::milliseconds(20));
    return !answers(address);
}
}  // namespace

TEST(LocalServer, LivesAndDiesWithTheGame) {
    const TemporaryFolder folder;
    std::unique_ptr<LocalServer> server = LocalServer::start(folder.path());
    ASSERT_TRUE(server);
    const std::string address = server->address();
    EXPECT_TRUE(answers(address));
    server.reset();
    EXPECT_FALSE(answers(address));

    int words[2];
    ASSERT_EQ(pipe(words), 0);
    const pid_t game = fork();
    if (game == 0) {
        server = LocalServer::start(folder.path());
        const std::string& known = server->address();
        if (write(words[1], known.data(), known.size()) > 0) pause();
        _exit(1);
    }
    char known[64] = {};
    ASSERT_GT(read(words[0], known, sizeof known - 1), 0);
    EXPECT_TRUE(answers(known));
    kill(game, SIGKILL);
    waitpid(game, nullptr, 0);
    EXPECT_TRUE(endsSoon(known));
}
