#include "engine/storage/replaceFiles.h"

#include <stdexcept>

namespace fs = std::filesystem;

namespace {
void moveFile(const fs::path& from, const fs::path& to) {
    fs::create_directories(to.parent_path());
    fs::rename(from, to);
}
}  // namespace

void replaceFiles(const fs::path& from, const fs::path& to, const std::vector<std::string>& names) {
    const fs::path old = from.string() + ".old";
    fs::remove_all(old);  // a crash may have left them
    std::error_code problem;
    std::size_t moved = 0;
    try {
        for (; moved < names.size(); ++moved) {
            const std::string& name = names[moved];
            if (fs::is_directory(to / name))
                throw std::runtime_error("puts a file in the place of a folder: " + name);
            if (fs::exists(to / name)) moveFile(to / name, old / name);
            moveFile(from / name, to / name);
        }
    } catch (const std::exception&) {
        for (std::size_t i = 0; i <= moved; ++i) {
            if (i < moved) fs::remove(to / names[i], problem);
            if (fs::exists(old / names[i], problem)) fs::rename(old / names[i], to / names[i], problem);
        }
        fs::remove_all(old, problem);
        throw;
    }
    fs::remove_all(old, problem);
}
