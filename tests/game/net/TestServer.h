#pragma once
#include <httplib.h>
#include <signal.h>
#include <spawn.h>
#include <sys/wait.h>
#include <unistd.h>

#include <cstdio>
#include <filesystem>
#include <stdexcept>
#include <string>

#include "engine/platform/Settings.h"
#include "engine/storage/TemporaryFolder.h"

// The game's own server in a process of its own, on a free port, with all the trouble that servers make.
class TestServer {
public:
    TestServer() { start(); }
    ~TestServer() { kill(); }
    TestServer(const TestServer&) = delete;
    TestServer& operator=(const TestServer&) = delete;

    // Again on the same port, with what it has stored.
    void start() {
        std::string program = programFolder() + "/quillmarch-server", portText = std::to_string(port);
        std::string words[] = {program,       "--port", portText,        "--data",
                               folder.path(), "--test", "--until-closed"};
        char* arguments[std::size(words) + 1] = {};
        for (std::size_t i = 0; i < std::size(words); ++i) arguments[i] = words[i].data();
        int output[2], input[2];
        if (pipe2(output, O_CLOEXEC) != 0 || pipe2(input, O_CLOEXEC) != 0)
            throw std::runtime_error("no pipe");
        posix_spawn_file_actions_t files;
        posix_spawn_file_actions_init(&files);
        posix_spawn_file_actions_adddup2(&files, input[0], STDIN_FILENO);
        posix_spawn_file_actions_adddup2(&files, output[1], STDOUT_FILENO);
        const int problem = posix_spawn(&process, program.c_str(), &files, nullptr, arguments, environ);
        posix_spawn_file_actions_destroy(&files);
        close(input[0]);
        close(output[1]);
        life = input[1];
        std::FILE* const said = fdopen(output[0], "r");
        const bool isReady = problem == 0 && std::fscanf(said, "listening on 127.0.0.1:%d", &port) == 1;
        std::fclose(said);
        if (!isReady) throw std::runtime_error("the server does not start");
        Settings::put("server.address", address());
    }
    void kill() {
        if (process <= 0) return;
        ::kill(process, SIGKILL);
        waitpid(process, nullptr, 0);
        process = 0;
        close(life);
    }
    void fallSilent() {
        ::kill(process, SIGSTOP);
        waitpid(process, nullptr, WUNTRACED);  // it may still have been answering
    }
    void goOn() { ::kill(process, SIGCONT); }

    std::string address() const { return "http://127.0.0.1:" + std::to_string(port); }
    std::string get(const std::string& target) {
        const httplib::Result reply = httplib::Client(address()).Get(target.c_str());
        return reply ? reply->body : "";
    }
    // The next answer to that request: "500", "slow", "rubbish", "badsign" and so on.
    void spoil(const std::string& request, const std::string& answer) {
        get("/test/next?request=" + request + "&answer=" + answer);
    }

    static std::string programFolder() {
        const std::filesystem::path ours = std::filesystem::canonical("/proc/self/exe").parent_path();
        return (ours.filename() == "bench" ? ours.parent_path() : ours).string();
    }

private:
    TemporaryFolder folder;
    int port = 0;
    int life = -1;  // the server ends when it closes, so none outlives a test that was killed
    pid_t process = 0;
};
