#include "game/core/LocalServer.h"

#include <fcntl.h>
#include <spawn.h>
#include <sys/wait.h>
#include <unistd.h>

#include <algorithm>
#include <array>
#include <filesystem>
#include <utility>

#include "engine/base/Log.h"
#include "engine/platform/Settings.h"

namespace {
using Clock = std::chrono::steady_clock;
constexpr std::chrono::milliseconds shortestPause{100}, longestPause{10'000};

// What it says in its first line, and in the second one if something was wrong.
constexpr std::string_view greeting = "listening on 127.0.0.1:", restored = "restored players of ",
                           begunAnew = "players begun anew";

std::mutex lossGuard;
std::optional<LocalServer::Loss> loss;

// Starts it with these two ends of pipes as its input and output; 0 when that fails.
pid_t launch(const std::string& program, const std::string& folder, const std::string& port, int input,
             int output) {
    posix_spawn_file_actions_t files;
    posix_spawn_file_actions_init(&files);
    posix_spawn_file_actions_adddup2(&files, input, STDIN_FILENO);
    posix_spawn_file_actions_adddup2(&files, output, STDOUT_FILENO);
    // What others open at the same time is theirs: the window asks a program of its own, and would wait for
    // the end of its answer as long as this one held the pipe.
    posix_spawn_file_actions_addclosefrom_np(&files, STDERR_FILENO + 1);
    // In a group of its own, so that Ctrl+C leaves it alive until the game has saved.
    posix_spawnattr_t manner;
    posix_spawnattr_init(&manner);
    posix_spawnattr_setflags(&manner, POSIX_SPAWN_SETPGROUP);
    const std::array<const char*, 7> words{program.c_str(), "--port",         port.c_str(), "--data",
                                           folder.c_str(),  "--until-closed", nullptr};
    pid_t process = 0;
    const int problem =
        posix_spawn(&process, program.c_str(), &files, &manner, const_cast<char**>(words.data()), environ);
    posix_spawn_file_actions_destroy(&files);
    posix_spawnattr_destroy(&manner);
    return problem ? 0 : process;
}
}  // namespace

bool LocalServer::isWanted() {
    const std::string address = Settings::text("server.address");
    return address.empty() || address == "local";
}

LocalServer::LocalServer(std::string folder, std::string program)
    : program(
          program.empty()
              ? (std::filesystem::canonical("/proc/self/exe").parent_path() / "quillmarch-server").string()
              : std::move(program)),
      folder(std::move(folder)),
      keeper([this] { keepRunning(); }) {}

LocalServer::~LocalServer() {
    {
        const std::lock_guard lock(mutex);
        isEnding = true;
        if (life >= 0) close(std::exchange(life, -1));
    }
    hasChanged.notify_all();
    keeper.join();
}

std::string LocalServer::address(std::chrono::seconds patience) {
    std::unique_lock lock(mutex);
    if (hasChanged.wait_for(lock, patience, [this] { return port != "0"; }))
        return "http://127.0.0.1:" + port;
    Log::errorOnce("the local server does not listen: " + program);
    return "";
}

std::optional<LocalServer::Loss> LocalServer::takeLoss() {
    const std::lock_guard lock(lossGuard);
    return std::exchange(loss, std::nullopt);
}

// ---- in a thread of its own, since it has to go on while the game loads or quits ----

void LocalServer::keepRunning() {
    std::chrono::milliseconds pause = shortestPause;
    while (true) {
        const Clock::time_point start = Clock::now();
        runOnce();
        pause = Clock::now() - start > longestPause ? shortestPause : std::min(2 * pause, longestPause);
        std::unique_lock lock(mutex);
        if (hasChanged.wait_for(lock, pause, [this] { return isEnding; })) return;
    }
}

void LocalServer::runOnce() {
    int input[2], output[2];
    // Other programs that the game may start must not hold the pipe open.
    if (pipe2(input, O_CLOEXEC)) return;
    if (pipe2(output, O_CLOEXEC)) {
        close(input[0]);
        close(input[1]);
        return;
    }
    pid_t process = 0;
    {
        const std::lock_guard lock(mutex);
        if (!isEnding) process = launch(program, folder, port, input[0], output[1]);
        life = input[1];
    }
    close(input[0]);
    close(output[1]);
    listen(output[0]);
    if (process) waitpid(process, nullptr, 0);
    const std::lock_guard lock(mutex);
    if (life >= 0) close(std::exchange(life, -1));
}

// Until it ends. Not as a stream: whoever flushes all streams meanwhile would wait for its next word.
void LocalServer::listen(int words) {
    std::string line;
    for (char letter = 0; read(words, &letter, 1) > 0;) {
        if (letter != '\n') {
            line += letter;
        } else {
            take(std::exchange(line, ""));
        }
    }
    close(words);
}

void LocalServer::take(std::string_view line) {
    if (line.starts_with(greeting)) {
        const std::lock_guard lock(mutex);
        port = line.substr(greeting.size());
        hasChanged.notify_all();
    }
    const std::lock_guard lock(lossGuard);
    if (line.starts_with(restored)) loss = Loss{std::string(line.substr(restored.size()))};
    if (line == begunAnew) loss = Loss{};
}
