/*
 * Takes each regular file under assets/, except in the three folders that are built into something
 * else, into the package as a part of its own, with its content's fingerprint as the source.
 */
#include "pack/package/copyFiles.h"

#include <set>

namespace fs = std::filesystem;

std::size_t copyFiles(Package& package, const fs::path& project) {
    const std::set<fs::path> built{"pictures", "sounds", "tables"};  // these are made into something else
    const fs::path assets = project / "assets";
    std::size_t copied = 0;
    for (auto entry = fs::recursive_directory_iterator(assets); entry != fs::recursive_directory_iterator();
         ++entry) {
        const fs::path path = entry->path().lexically_relative(assets);
        // Paths are relative to assets, so only folders at the top match: "ui/tables" would still
        // be copied.
        if (entry->is_directory() && built.contains(path)) entry.disable_recursion_pending();
        if (!entry->is_regular_file()) continue;
        const std::string target = (fs::path("Assets") / path).string(), content = readFile(entry->path());
        const std::uint64_t source = fingerprint(content);
        if (package.keep(target, source)) continue;
        package.put(target, source, {{target, content}});
        ++copied;
    }
    return copied;
}
