#include "engine/base/Log.h"

#include <execinfo.h>
#include <unistd.h>

#include <algorithm>
#include <array>
#include <atomic>
#include <csignal>
#include <cstdio>
#include <cstring>
#include <filesystem>
#include <mutex>
#include <unordered_set>

namespace Log {
namespace {
std::mutex guard;  // workers that load or fetch may log, too
std::unordered_set<std::string> saidOnce;
std::atomic<int> errors = 0;
std::atomic<bool> isOn = true;
Catcher* catcher = nullptr;
std::atomic<std::FILE*> target = nullptr;  // none: the error stream

void write(const char* kind, std::string_view text) {
    if (!isOn) return;
    std::FILE* const file = target ? target.load() : stderr;
    std::fprintf(file, "%s%.*s\n", kind, static_cast<int>(text.size()), text.data());
}
}  // namespace

void info(std::string_view text) { write("", text); }

void error(std::string_view text) {
    ++errors;
    const std::lock_guard lock(guard);
    if (catcher) {
        catcher->caught.emplace_back(text);
    } else {
        write("error: ", text);
    }
}

void errorOnce(const std::string& text) {
    {
        const std::lock_guard lock(guard);
        if (!saidOnce.insert(text).second) return;
    }
    error(text);
}

int errorCount() { return errors; }
void setOn(bool on) { isOn = on; }

// Stays open to the end of the program: workers may still write.
void writeTo(const std::string& file) {
    std::error_code ignored;  // the next lines tell
    std::filesystem::create_directories(std::filesystem::path(file).parent_path(), ignored);
    std::filesystem::rename(file, file + ".last",
                            ignored);  // whoever has crashed starts again before he asks
    std::FILE* const opened = std::fopen(file.c_str(), "w");
    if (!opened) return error(file + " can't be written: the log stays here");
    std::setvbuf(opened, nullptr, _IOLBF, BUFSIZ);  // complete after a crash, too
    target = opened;
}

namespace {
// Nothing here may ask for memory: what has crashed may be just that.
void tellOfCrash(int signal) {
    const int file = fileno(target ? target.load() : stderr);
    std::array<void*, 64> calls{};
    backtrace_symbols_fd(calls.data(), backtrace(calls.data(), static_cast<int>(calls.size())), file);
    const std::string_view text = "error: the game has crashed: ", name = sigdescr_np(signal);
    for (const std::string_view part : {text, name, std::string_view("\n")})
        if (::write(file, part.data(), part.size()) < 0) break;
    raise(signal);  // and now as if nobody had listened
}
}  // namespace

void keepCrashes() {
    void* first = nullptr;
    backtrace(&first, 1);  // loads what it needs while there is memory
    for (const int signal : {SIGSEGV, SIGBUS, SIGFPE, SIGILL, SIGABRT}) {
        struct sigaction before{};
        sigaction(signal, nullptr, &before);
        if (before.sa_handler != SIG_DFL) continue;  // a sanitizer tells more
        struct sigaction now{};
        now.sa_handler = &tellOfCrash;
        now.sa_flags = static_cast<int>(SA_RESETHAND | SA_NODEFER);
        sigaction(signal, &now, nullptr);
    }
}

Catcher::Catcher() {
    const std::lock_guard lock(guard);
    saidOnce.clear();
    outer = catcher;
    catcher = this;
}

Catcher::~Catcher() {
    const std::lock_guard lock(guard);
    catcher = outer;
}

int Catcher::count(std::string_view part) const {
    return static_cast<int>(std::count_if(caught.begin(), caught.end(), [part](const std::string& text) {
        return text.find(part) != std::string::npos;
    }));
}
}  // namespace Log
