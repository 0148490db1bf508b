#include "engine/base/Log.h"

#include <algorithm>
#include <atomic>
#include <cstdio>
#include <mutex>
#include <unordered_set>

namespace Log {
namespace {
std::mutex guard;  // workers that load or fetch may log, too
std::unordered_set<std::string> saidOnce;
std::atomic<int> errors = 0;
std::atomic<bool> isOn = true;
Catcher* catcher = nullptr;

void write(const char* kind, std::string_view text) {
    if (isOn) std::fprintf(stderr, "%s%.*s\n", kind, static_cast<int>(text.size()), text.data());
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
