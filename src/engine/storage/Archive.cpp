/*
 * Unpacks a zip file in two stages, so that a bad archive is found before any file in the data
 * folder is replaced. checkedEntries() first goes through the whole directory of the archive and
 * throws at the first entry that breaks a rule. Then each file is read into memory and written to
 * a draft folder, and only when all are there does replaceFiles() move them to their places. Every
 * refusal is an exception that unpack() catches and logs, and the draft is removed either way.
 */
#include "engine/storage/Archive.h"

#include <sys/stat.h>
#include <zip.h>

#include <algorithm>
#include <filesystem>
#include <memory>
#include <stdexcept>
#include <unordered_set>

#include "engine/base/Log.h"
#include "engine/storage/Files.h"
#include "engine/storage/replaceFiles.h"

namespace fs = std::filesystem;

namespace Archive {
namespace {
constexpr zip_int64_t mostEntries = 20'000;
constexpr zip_uint64_t mostBytes = 512 << 20;
constexpr const char* draftFolder = ".unpacked";

using Zip = std::unique_ptr<zip_t, decltype(&zip_discard)>;
struct Entry {
    zip_uint64_t place;
    std::string name;
    zip_uint64_t size;
};

// The reason goes on with the sentence that unpack() begins, as in "the archive a.zip is too
// large".
[[noreturn]] void refuse(const std::string& why) { throw std::runtime_error(why); }

void checkKind(zip_t* zip, const Entry& entry) {
    zip_uint8_t system = 0;
    zip_uint32_t attributes = 0;
    zip_file_get_external_attributes(zip, entry.place, 0, &system, &attributes);
    // Unix keeps the file mode in the upper 16 bits: attributes of 0xA1FF0000 give 0xA000, a
    // symbolic link. A kind of 0 means that none was given, and passes as an ordinary file.
    const mode_t kind = system == ZIP_OPSYS_UNIX ? (attributes >> 16) & S_IFMT : 0;
    if (kind != 0 && kind != S_IFREG && kind != S_IFDIR) refuse("holds a link: " + entry.name);
}

void checkName(const Entry& entry, const std::vector<std::string_view>& kept) {
    if (entry.name.find('\\') != std::string::npos || !Files::dataPath(entry.name)) {
        refuse(
            "Extracting Zip entry would have resulted in a file outside the specified destination "
            "directory.");
    }
    const std::string top = fs::path(entry.name).begin()->string();
    // The leading dot also covers the draft folder itself. Only the first part of the path is
    // compared, so kept has to name files or folders at the top of the data folder.
    const bool isOurs = top == Files::storeFolder || top.starts_with('.');
    if (isOurs || std::find(kept.begin(), kept.end(), top) != kept.end()) {
        refuse("touches what must stay: " + entry.name);
    }
}

std::vector<Entry> checkedEntries(zip_t* zip, const std::vector<std::string_view>& kept) {
    const zip_int64_t count = zip_get_num_entries(zip, 0);
    if (count > mostEntries) refuse("holds too many files");
    std::vector<Entry> entries;
    std::unordered_set<std::string> names;
    zip_uint64_t total = 0;
    for (zip_int64_t place = 0; place < count; ++place) {
        zip_stat_t facts;
        if (zip_stat_index(zip, static_cast<zip_uint64_t>(place), 0, &facts) != 0) refuse("is damaged");
        // Normalised before the checks, so that "a/./b" and "a/b" count as the same file and
        // "a/../.b/c" is judged by its real top, ".b".
        const Entry entry{facts.index, fs::path(facts.name).lexically_normal().string(), facts.size};
        if (!names.insert(entry.name).second) refuse("holds a file twice: " + entry.name);
        checkName(entry, kept);
        checkKind(zip, entry);
        // Each size is cut to just above the limit, so that huge stated sizes can't make the sum
        // wrap round to a small one.
        total += std::min(entry.size, mostBytes + 1);
        if (total > mostBytes) refuse("is too large");
        // Folders pass through the same checks but are not unpacked, so an empty one is not
        // created.
        if (!entry.name.ends_with('/')) entries.push_back(entry);
    }
    return entries;
}

std::string contentOf(zip_t* zip, const Entry& entry) {
    const std::unique_ptr<zip_file_t, decltype(&zip_fclose)> file(zip_fopen_index(zip, entry.place, 0),
                                                                  zip_fclose);
    // For a stated size of 5 there is room for 6: a file that ends early fills less than 5, a
    // longer one fills 6, and both are refused. The size is already limited by checkedEntries().
    std::string content(entry.size + 1, '\0');  // one more, to see whether it ends where it said
    std::size_t filled = 0;
    while (file && filled < content.size()) {
        const zip_int64_t count = zip_fread(file.get(), content.data() + filled, content.size() - filled);
        if (count < 0) refuse("is damaged: " + entry.name);
        if (count == 0) break;
        filled += static_cast<std::size_t>(count);
    }
    if (!file || filled != entry.size) refuse("is damaged: " + entry.name);
    content.pop_back();
    return content;
}

void unpackOrThrow(const std::string& file, const std::vector<std::string_view>& kept) {
    const Zip zip(zip_open(file.c_str(), ZIP_RDONLY, nullptr), zip_discard);
    if (!zip) refuse("is no archive");
    std::vector<std::string> names;
    // The list is complete before the loop starts, so nothing is written until every entry has
    // passed.
    for (const Entry& entry : checkedEntries(zip.get(), kept)) {
        if (fs::is_directory(fs::path(Files::dataFolder()) / entry.name))
            refuse("puts a file in the place of a folder: " + entry.name);
        names.push_back(entry.name);
        if (!Files::writeData(std::string(draftFolder) + "/" + entry.name, contentOf(zip.get(), entry))) {
            refuse("can't be unpacked");
        }
    }
    replaceFiles(fs::path(Files::dataFolder()) / draftFolder, Files::dataFolder(), names);
}
}  // namespace

bool unpack(std::string_view file, const std::vector<std::string_view>& kept) {
    const std::optional<std::string> path = Files::dataPath(file);
    if (!path) return false;
    // A run that was cut short may have left files here, which must not mix with the new ones.
    Files::removeData(draftFolder);
    try {
        unpackOrThrow(*path, kept);
        Files::removeData(draftFolder);
        return true;
    } catch (const std::exception& error) {
        Log::error("the archive " + std::string(file) + " " + error.what());
        Files::removeData(draftFolder);
        return false;
    }
}
}  // namespace Archive
