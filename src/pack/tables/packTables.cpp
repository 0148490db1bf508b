#include "pack/tables/packTables.h"

#include <fmt/format.h>

#include <algorithm>
#include <stdexcept>

#include "engine/platform/Settings.h"
#include "pack/package/Command.h"
#include "pack/tables/Content.h"
#include "pack/tables/writeDatabase.h"

namespace fs = std::filesystem;

namespace {
constexpr const char* fileName = "excel.ldb";

std::uint64_t sourceOfTables(const fs::path& folder, const std::string& key) {
    std::vector<fs::path> files{"/proc/self/exe"};
    for (const auto& entry : fs::recursive_directory_iterator(folder))
        if (entry.is_regular_file()) files.push_back(entry.path());
    std::sort(files.begin(), files.end());
    std::uint64_t source = fingerprint(key);
    for (const fs::path& file : files) source = fingerprint(readFile(file), fingerprint(file.string(), source));
    return source;
}

std::string databaseWith(Content& content, const std::string& key) {
    const fs::path draft = fs::temp_directory_path() / fmt::format("{}.{}", fileName, ::getpid());
    writeDatabase(content, draft, key);
    std::string bytes = readFile(draft);
    fs::remove(draft);
    return bytes;
}
}  // namespace

std::size_t packTables(Package& package, const fs::path& project) {
    const fs::path folder = project / "assets/tables";
    Settings::load((project / "quillmarch.toml").string());
    const std::string key(Settings::text("secrets.database_key"));
    const std::uint64_t source = sourceOfTables(folder, key);
    if (package.keep("tables", source)) return 0;

    Problems problems;
    Content content(outputOf({"node", (folder / "rows.mjs").string()}), Texts(folder / "texts"), problems);
    if (!problems.empty())
        throw std::runtime_error(fmt::format("{} faults in assets/tables\n{}", problems.size(), fmt::join(problems, "\n")));
    package.put("tables", source, {{fileName, databaseWith(content, key)}});
    std::size_t rows = 0;
    content.eachTable([&rows](std::string_view, const auto& table) { rows += table.size(); });
    return rows;
}
