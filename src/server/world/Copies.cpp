#include "server/world/Copies.h"

#include <fmt/chrono.h>

#include <algorithm>
#include <chrono>
#include <condition_variable>
#include <ctime>
#include <filesystem>
#include <mutex>

#include "engine/base/Log.h"
#include "engine/storage/Database.h"

namespace fs = std::filesystem;

namespace {
constexpr int copiesKept = 2;
constexpr std::chrono::minutes shortestPause{1};
constexpr int restShare = 50;  // a copy that takes long is made less often
constexpr std::uintmax_t spareRoom = 16 << 20;
constexpr std::size_t dayLength = 10;  // of "2026-12-31"

// A file without a byte would pass for a new one. It is what a full disk leaves, or a power cut.
bool isMissing(const std::string& file) {
    return !fs::exists(file) || (fs::is_regular_file(file) && fs::file_size(file) == 0);
}

bool isSpoilt(const std::string& file) {
    return fs::is_directory(file) || Database(file, Database::Mode::Write).isSpoiltAnywhere();
}

// With what was written last, which stands in a file of its own; that of another one must not join it.
void rename(const std::string& from, const std::string& to) {
    for (const char* const part : {"-wal", "-shm", ""}) {
        std::error_code missing;
        if (*part) fs::remove(to + part, missing);
        fs::rename(from + part, to + part, missing);
    }
}

// On a full disk the players need the rest for what they do.
bool hasRoomFor(const std::string& file) {
    std::error_code problem;
    const std::uintmax_t free = fs::space(file, problem).available;
    return !problem && free > 2 * fs::file_size(file, problem) + spareRoom;
}
}  // namespace

std::optional<std::string> Copies::repair() const {
    const std::vector<std::string> all = days();
    if (isMissing(file) ? all.empty() : !isSpoilt(file)) return std::nullopt;
    rename(file, nameOf(fmt::format("spoilt-{}", std::time(nullptr))));
    for (const std::string& day : all) {
        if (isMissing(nameOf(day)) || isSpoilt(nameOf(day))) continue;
        rename(nameOf(day), file);
        return day;
    }
    return "";
}

void Copies::keepMaking() {
    maker = std::jthread([this](const std::stop_token& end) {
        std::mutex guard;
        std::condition_variable_any ended;
        std::unique_lock lock(guard);
        std::chrono::steady_clock::duration pause;
        do {
            const auto start = std::chrono::steady_clock::now();
            make();
            pause = std::max<decltype(pause)>(shortestPause,
                                              restShare * (std::chrono::steady_clock::now() - start));
        } while (!ended.wait_for(lock, end, pause, [&end] { return end.stop_requested(); }));
    });
}

void Copies::make() const {
    const std::string today = fmt::format("{:%Y-%m-%d}", fmt::gmtime(std::time(nullptr)));
    const std::string unfinished = nameOf("unfinished");
    std::error_code missing;
    fs::remove(unfinished, missing);
    if (!hasRoomFor(file) || !Database(file, Database::Mode::ReadOnly).copyTo(unfinished) ||
        isSpoilt(unfinished)) {
        fs::remove(unfinished, missing);
        return Log::error("today's copy of the players can't be made");
    }
    rename(unfinished, nameOf(today));
    int kept = 0;
    for (const std::string& day : days()) {
        const bool isToCome = day > today;  // from a time when the clock was wrong
        if (isToCome || ++kept > copiesKept) fs::remove(nameOf(day), missing);
    }
}

std::string Copies::nameOf(const std::string& day) const {
    const fs::path path = file;
    return path.parent_path() / (path.stem().string() + "-" + day + path.extension().string());
}

std::vector<std::string> Copies::days() const {
    const fs::path path = file;
    const std::string start = path.stem().string() + "-";
    std::vector<std::string> days;
    for (const fs::directory_entry& entry : fs::directory_iterator(path.parent_path())) {
        const std::string name = entry.path().stem().string();
        const bool isCopy = name.starts_with(start + "2") && name.size() == start.size() + dayLength;
        if (isCopy && entry.path().extension() == path.extension()) days.push_back(name.substr(start.size()));
    }
    std::sort(days.rbegin(), days.rend());
    return days;
}
