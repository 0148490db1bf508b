/*
 * Turns the tables of the project into a database in the package, but only if they pass all
 * checks. packTables makes a fingerprint of all that the database depends on and returns early if
 * the package already has that state. Otherwise readContent runs the script for the rows, adds
 * texts and pictures and applies checkAll, and databaseWith writes the result. The pictures must
 * be in the package before, because the icons are checked against its lists.
 */
#include "pack/tables/packTables.h"

#include <fmt/format.h>

#include <algorithm>
#include <set>
#include <sstream>
#include <stdexcept>

#include "engine/platform/Settings.h"
#include "engine/storage/TemporaryFolder.h"
#include "pack/package/Command.h"
#include "pack/tables/checks.h"
#include "pack/tables/translations.h"
#include "pack/tables/writeDatabase.h"

namespace fs = std::filesystem;

namespace {
constexpr const char* fileName = "excel.ldb";

// Their paths begin the lines of the lists.
std::set<std::string> picturesOf(const Package& package) {
    std::set<std::string> pictures;
    std::istringstream lists(package.listsOf("pictures"));
    // In a line without a tab, find gives npos and the whole line is the path.
    for (std::string line; std::getline(lists, line);) pictures.insert(line.substr(0, line.find('\t')));
    return pictures;
}

std::uint64_t sourceOfTables(const fs::path& folder, const std::string& key,
                             const std::set<std::string>& pictures) {
    // The running program is one of the sources, so changed checks or a changed way of writing
    // lead to new tables even if the tables stay the same.
    std::vector<fs::path> files{"/proc/self/exe"};
    for (const auto& entry : fs::recursive_directory_iterator(folder))
        if (entry.is_regular_file()) files.push_back(entry.path());
    // Folders are walked in no certain order, and the fingerprint depends on the order.
    std::sort(files.begin(), files.end());
    std::uint64_t source = fingerprint(key);
    // Path and content both count, so a file that is only renamed changes the result too.
    for (const fs::path& file : files)
        source = fingerprint(readFile(file), fingerprint(file.string(), source));
    for (const std::string& picture : pictures) source = fingerprint(picture, source);
    return source;
}

std::string databaseWith(const Content& content, const std::string& key) {
    // The folder must last until the draft has been read back into memory.
    const TemporaryFolder folder;
    const std::string draft = folder.path(fileName);
    writeDatabase(content, draft, key);
    return readFile(draft);
}

// Tables that are known to be right.
Content readContent(const fs::path& folder, std::set<std::string> pictures) {
    // Texts, Content and Rules all add to this one list, so the error at the end names every fault
    // at once.
    Problems problems;
    const std::string rows = outputOf({"node", (folder / "rows.mjs").string()});
    Content content(rows, Texts(folder / "texts", problems), problems);
    // Must be set before checkAll, which looks for the icons among them.
    content.pictures = std::move(pictures);
    Rules rules(content, problems);
    checkAll(rules);
    if (!problems.empty())
        throw std::runtime_error(
            fmt::format("{} faults in assets/tables\n{}", problems.size(), fmt::join(problems, "\n")));
    return content;
}

// Tells the largest gap and not the sum: if one language lacks 3 texts and another 8, it says 8.
// This is no fault and doesn't stop the packing.
void tellTextsToCome(const Texts& texts) {
    std::size_t most = 0;
    for (const std::string_view language : languages)
        most = std::max(most, textsToCome(texts, language).size());
    if (most > 0) fmt::print("other languages lack up to {} texts and show them in English\n", most);
}
}  // namespace

// Returns the number of rows written, or 0 if the package could keep what it had.
std::size_t packTables(Package& package, const fs::path& project) {
    const fs::path folder = project / "assets/tables";
    Settings::load((project / "quillmarch.toml").string());
    const std::string key(Settings::text("secrets.database_key"));
    std::set<std::string> pictures = picturesOf(package);
    // Needs the pictures, so it comes before they are moved into readContent.
    const std::uint64_t source = sourceOfTables(folder, key, pictures);
    if (package.keep("tables", source)) return 0;

    const Content content = readContent(folder, std::move(pictures));
    tellTextsToCome(content.texts);
    package.put("tables", source, {{fileName, databaseWith(content, key)}});
    std::size_t rows = 0;
    for (const auto& [name, table] : content.all()) rows += table.rows.size();
    return rows;
}
