#include "engine/base/Log.h"

#include <algorithm>
#include <atomic>
#include <cstdio>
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
    std::error_code ignored;  // the next line tells
    std::filesystem::create_directories(std::filesystem::path(file).parent_path(), ignored);
    std::FILE* const opened = std::fopen(file.c_str(), "w");
    if (!opened) return error(file + " can't be written: the log stays here");
    std::setvbuf(opened, nullptr, _IOLBF, BUFSIZ);  // complete after a crash, too
    target = opened;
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
