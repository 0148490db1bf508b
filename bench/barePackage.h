#pragma once
#include <filesystem>

#include "engine/base/Log.h"
#include "engine/storage/Files.h"

// Uses the package without its pictures and sounds from now on: they take most of the time of battles that
// nobody watches. It is laid out in a new folder, which may go away afterwards.
inline void useBarePackage(const std::filesystem::path& folder) {
    const std::filesystem::path whole = Files::packageFolder();
    for (const char* part : {"Assets", "pictures", ""}) {
        std::filesystem::create_directories(folder / part);
        for (const std::filesystem::path& there : std::filesystem::directory_iterator(whole / part)) {
            const std::filesystem::path name = there.filename();
            const bool isHeavy = name == "Sound" || name.extension() == ".zst";
            if (!isHeavy && !exists(folder / part / name)) create_symlink(there, folder / part / name);
        }
    }
    Files::setPackageFolder(folder);
    Log::setOn(false);  // it would name each of them
}
