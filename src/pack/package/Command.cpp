/*
 * Runs a program to its end and returns what it wrote. The input lies complete in a temporary file
 * before the child starts, so the parent only has to read the pipe. The exit status is asked for
 * after the output has ended; a child that fails or is killed by a signal loses its output to an
 * exception.
 */
#include "pack/package/Command.h"

#include <fcntl.h>
#include <spawn.h>
#include <sys/wait.h>
#include <unistd.h>

#include <array>
#include <cstdio>
#include <memory>
#include <stdexcept>
#include <system_error>

extern char** environ;

namespace {
// Takes over the descriptor and closes it.
std::string readAll(int pipeEnd) {
    std::string text;
    std::array<char, 65536> block;
    for (ssize_t size; (size = read(pipeEnd, block.data(), block.size())) > 0;)
        text.append(block.data(), static_cast<std::size_t>(size));
    close(pipeEnd);
    return text;
}

using File = std::unique_ptr<std::FILE, decltype(&std::fclose)>;

// A file without a name that holds the text, so that both sides may read and write at their own pace.
File fileWith(std::string_view text) {
    File file(std::tmpfile(), std::fclose);
    // The child reads through the descriptor and would miss what is still in the buffer of stdio.
    if (!file || std::fwrite(text.data(), 1, text.size(), file.get()) != text.size() ||
        std::fflush(file.get()) != 0)
        throw std::system_error(errno, std::generic_category(), "temporary file");
    // The child shares the file position; without this it would start at the end.
    std::rewind(file.get());
    return file;
}
}  // namespace

std::string outputOf(const std::vector<std::string>& command, std::string_view input) {
    const File inputFile = fileWith(input);
    std::array<int, 2> ends;
    if (pipe2(ends.data(), O_CLOEXEC) != 0) throw std::system_error(errno, std::generic_category(), "pipe");
    std::vector<char*> arguments;
    for (const std::string& argument : command) arguments.push_back(const_cast<char*>(argument.c_str()));
    arguments.push_back(nullptr);

    posix_spawn_file_actions_t actions;
    posix_spawn_file_actions_init(&actions);
    posix_spawn_file_actions_adddup2(&actions, fileno(inputFile.get()), STDIN_FILENO);
    posix_spawn_file_actions_adddup2(&actions, ends[1], STDOUT_FILENO);
    pid_t child = 0;
    const int problem = posix_spawnp(&child, arguments[0], &actions, nullptr, arguments.data(), environ);
    posix_spawn_file_actions_destroy(&actions);
    // As long as we hold a writing end ourselves, readAll never sees the end.
    close(ends[1]);
    std::string output = readAll(ends[0]);
    // Checked only now, so that readAll has closed the pipe in this case too.
    if (problem != 0) throw std::system_error(problem, std::generic_category(), "can't start " + command[0]);

    int status = 0;
    waitpid(child, &status, 0);
    if (!WIFEXITED(status) || WEXITSTATUS(status) != 0) throw std::runtime_error(command[0] + " failed");
    return output;
}
