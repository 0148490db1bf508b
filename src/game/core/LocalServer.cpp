#include "game/core/LocalServer.h"

#include <fcntl.h>
#include <poll.h>
#include <spawn.h>
#include <sys/wait.h>
#include <unistd.h>

#include <array>
#include <filesystem>

#include "engine/base/Log.h"
#include "engine/platform/Settings.h"

namespace {
constexpr int longestStart = 5000;  // milliseconds
constexpr std::string_view greeting = "listening on ";

// Starts it with these two ends of pipes as its input and output; 0 when that fails.
pid_t launch(const std::string& program, const std::string& folder, int input, int output) {
    posix_spawn_file_actions_t files;
    posix_spawn_file_actions_init(&files);
    posix_spawn_file_actions_adddup2(&files, input, STDIN_FILENO);
    posix_spawn_file_actions_adddup2(&files, output, STDOUT_FILENO);
    // In a group of its own, so that Ctrl+C leaves it alive until the game has saved.
    posix_spawnattr_t manner;
    posix_spawnattr_init(&manner);
    posix_spawnattr_setflags(&manner, POSIX_SPAWN_SETPGROUP);
    const std::array<const char*, 7> words{program.c_str(), "--port",         "0",    "--data",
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

std::unique_ptr<LocalServer> LocalServer::start(const std::string& folder, std::string program) {
    if (program.empty()) {
        program = std::filesystem::canonical("/proc/self/exe").parent_path() / "quillmarch-server";
    }
    int life[2], words[2];
    // Other programs that the game may start must not hold the pipe open.
    if (pipe2(life, O_CLOEXEC) || pipe2(words, O_CLOEXEC)) return nullptr;
    const pid_t process = launch(program, folder, life[0], words[1]);
    close(life[0]);
    close(words[1]);
    if (process) return std::unique_ptr<LocalServer>(new LocalServer(process, life[1], words[0]));
    close(life[1]);
    close(words[0]);
    Log::error("can't start " + program);
    return nullptr;
}

LocalServer::~LocalServer() {
    close(life);
    close(words);
    waitpid(process, nullptr, 0);
}

const std::string& LocalServer::address() {
    std::string line;
    pollfd waiting{words, POLLIN, 0};
    char letter = 0;
    while (known.empty() && letter != '\n') {
        if (poll(&waiting, 1, longestStart) <= 0 || read(words, &letter, 1) <= 0) {
            Log::errorOnce("the local server does not listen");
            return known;
        }
        line += letter;
    }
    if (line.starts_with(greeting))
        known = "http://" + line.substr(greeting.size(), line.size() - greeting.size() - 1);
    return known;
}
