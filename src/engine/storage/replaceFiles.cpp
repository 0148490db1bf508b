#include "engine/storage/replaceFiles.h"

#include <optional>

namespace fs = std::filesystem;

namespace {
void moveFile(const fs::path& from, const fs::path& to) {
    fs::create_directories(to.parent_path());
    fs::rename(from, to);
}

// What lies there: a file or folder of that name, or a file where one of its folders has to be.
std::optional<fs::path> obstacleFor(const fs::path& name, const fs::path& folder) {
    fs::path part;
    for (const fs::path& next : name) {
        part /= next;
        const bool isFolder = fs::is_directory(folder / part);
        if (isFolder ? part == name : fs::exists(folder / part)) return part;
    }
    return std::nullopt;
}
}  // namespace

void replaceFiles(const fs::path& from, const fs::path& to, const std::vector<std::string>& names) {
    const fs::path old = from.string() + ".old";
    fs::remove_all(old);  // a crash may have left them
    std::error_code problem;
    std::vector<fs::path> moved, putAside;
    try {
        for (const fs::path name : names) {
            if (const std::optional<fs::path> obstacle = obstacleFor(name, to)) {
                moveFile(to / *obstacle, old / *obstacle);
                putAside.push_back(*obstacle);
            }
            moveFile(from / name, to / name);
            moved.push_back(name);
        }
    } catch (const std::exception&) {
        for (const fs::path& name : moved) fs::remove(to / name, problem);
        for (const fs::path& name : putAside) {
            fs::remove_all(to / name, problem);  // a folder for new files
            fs::rename(old / name, to / name, problem);
        }
        fs::remove_all(old, problem);
        throw;
    }
    fs::remove_all(old, problem);
}
