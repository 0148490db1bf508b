/*
 * Keeps the package folder in step with its sources, and holds the helpers for files and
 * fingerprints. The constructor reads the list of the earlier run; keep and put then fill the list
 * of this run, and finish compares the two, deletes what is left over and writes the new list.
 * Files are written as soon as they are put, but the list only in finish, so a run has to end with
 * it.
 */
#include "pack/package/Package.h"

#include <algorithm>
#include <fstream>
#include <set>
#include <sstream>
#include <stdexcept>

namespace fs = std::filesystem;

namespace {
constexpr const char* listName = "parts.tsv";

// The slash matters: "pictures/ui" belongs to "pictures", but "pictures2" doesn't.
bool belongsTo(std::string_view part, const std::string& whole) {
    return part == whole || part.starts_with(whole + "/");
}
}  // namespace

// Passing an earlier result as before chains several contents into one number, in which their
// order counts.
std::uint64_t fingerprint(std::string_view content, std::uint64_t before) {
    std::uint64_t value = before ^ 0xCBF29CE484222325ull;  // FNV-1a
    for (const char letter : content) value = (value ^ static_cast<unsigned char>(letter)) * 0x100000001B3ull;
    return value;
}

void writeFile(const fs::path& path, std::string_view content) {
    fs::create_directories(path.parent_path());
    // The draft lies beside its target, because a rename replaces a file in one step only within
    // the same file system.
    const fs::path draft = path.string() + ".new";
    std::ofstream file(draft, std::ios::binary | std::ios::trunc);
    file.write(content.data(), static_cast<std::streamsize>(content.size()));
    // Closing writes out the rest, so a full disk shows in the check that follows.
    file.close();
    if (!file) throw std::runtime_error("can't write " + path.string());
    fs::rename(draft, path);
}

std::string readFile(const fs::path& path) {
    std::ifstream file(path, std::ios::binary);
    std::ostringstream content;
    content << file.rdbuf();
    // An empty file is no error: inserting nothing marks content as failed, not file.
    if (!file) throw std::runtime_error("can't read " + path.string());
    return std::move(content).str();
}

std::uint64_t fingerprintOfFolder(const fs::path& folder) {
    std::vector<fs::path> files;
    for (const auto& entry : fs::recursive_directory_iterator(folder))
        if (entry.is_regular_file()) files.push_back(entry.path());
    // Folders are listed in no fixed order, and the fingerprint depends on it.
    std::sort(files.begin(), files.end());
    std::uint64_t value = 0;
    for (const fs::path& file : files)
        value = fingerprint(readFile(file), fingerprint(fs::relative(file, folder).string(), value));
    return value;
}

Package::Package(fs::path folder) : folder(std::move(folder)) { readEarlier(); }

// One line a part: name, source, files.
void Package::readEarlier() {
    // Without a list, as in a new folder, nothing is known and every part is made.
    std::ifstream list(folder / listName);
    for (std::string line; std::getline(list, line);) {
        std::istringstream columns(line);
        std::string name, source, file;
        std::getline(columns, name, '\t');
        std::getline(columns, source, '\t');
        Part& part = earlier[name];
        part.source = std::strtoull(source.c_str(), nullptr, 16);
        while (std::getline(columns, file, '\t')) part.files.push_back(file);
    }
}

// Only the source of the part itself is compared; its own parts follow it. One lost file among
// them all means that nothing is kept.
bool Package::keep(const std::string& part, std::uint64_t source) {
    const auto at = earlier.find(part);
    if (at == earlier.end() || at->second.source != source) return false;
    std::map<std::string, Part> kept;
    for (const auto& [name, found] : earlier)
        if (belongsTo(name, part)) kept.emplace(name, found);
    const auto isThere = [this](const std::string& file) { return fs::exists(folder / file); };
    for (const auto& [name, found] : kept)
        if (!std::ranges::all_of(found.files, isThere)) return false;
    // Parts already in this run's list stay as they are, since merge replaces nothing.
    current.merge(kept);
    return true;
}

void Package::put(const std::string& part, std::uint64_t source, const std::vector<File>& files) {
    Part& made = current[part];
    made = {source, {}};
    for (const File& file : files) {
        writeFile(folder / file.path, file.content);
        made.files.push_back(file.path);
    }
}

std::string Package::listsOf(const std::string& whole) const {
    std::string lists;
    for (const auto& [name, part] : current) {
        if (!belongsTo(name, whole)) continue;
        for (const std::string& file : part.files)
            if (file.ends_with(".tsv")) lists += readFile(folder / file);
    }
    return lists;
}

// Both checks for duplicates and collecting come before the first removal, so a conflict deletes
// nothing. A file that moved from one part to another is still wanted and stays.
void Package::finish() {
    std::set<std::string> wanted;
    std::ostringstream list;
    for (const auto& [name, part] : current) {
        list << name << '\t' << std::hex << part.source;
        for (const std::string& file : part.files) {
            if (!wanted.insert(file).second)
                throw std::runtime_error("two parts make " + file + "; one is " + name);
            list << '\t' << file;
        }
        list << '\n';
    }
    for (const auto& [name, part] : earlier)
        for (const std::string& file : part.files)
            if (!wanted.contains(file)) fs::remove(folder / file);
    writeFile(folder / listName, list.str());
}
