/*
 * Stores encrypted texts for the account that is logged in, and copies, deletes and looks up files
 * in the data folder. The text functions all get their path from accountPath and stop when it
 * gives none. Writing and reading must use the same key and start value from Config, or older
 * files can't be read. The folder functions go through entriesOf, which makes a list before
 * anything is done with it.
 */
#include <algorithm>
#include <filesystem>
#include <vector>

#include "engine/base/Log.h"
#include "engine/storage/Cipher.h"
#include "engine/storage/Files.h"
#include "game/core/Config.h"
#include "game/core/Util.h"

namespace fs = std::filesystem;

namespace {
// User ids come from the server: none may lead into another account's folder.
bool isPlainName(std::string_view name) {
    return !name.empty() && name.find_first_of("/\\") == std::string_view::npos;
}

// Server 3, user "u7" and file "bag" give "3-u7/bag"; the server in front keeps equal user ids on
// two servers apart. Nobody logged in gives none without a log entry, a name that isn't plain
// gives none with one.
std::optional<std::string> accountPath(std::string_view file) {
    const std::optional<Util::Account> account = Util::account();
    if (!account) return std::nullopt;
    if (isPlainName(account->user) && isPlainName(file)) {
        return std::to_string(account->server) + "-" + account->user + "/" + std::string(file);
    }
    Log::error("no name for a file of user '" + account->user + "': " + std::string(file));
    return std::nullopt;
}

bool copy(const std::optional<std::string>& content, std::string_view target) {
    // Tests whether there is content, not whether it is empty: an empty file is copied as well.
    return content && Files::writeData(target, *content);
}

// Nothing where there is no such folder.
template <class Walk>
std::vector<fs::directory_entry> entriesOf(std::string_view folder) {
    std::error_code problem;
    // With the error code a folder that can't be opened yields an end iterator, hence an empty
    // list, instead of throwing. Having the whole list first also means that nothing is deleted
    // while the folder is being walked.
    return std::vector<fs::directory_entry>(Walk(Files::dataPath(folder).value_or(""), problem), Walk());
}
}  // namespace

bool Util::WriteFile(std::string_view file, std::string_view text) {
    if (!account()) Log::error("尚未登录，不允许往存档存储数据！");
    const std::optional<std::string> path = accountPath(file);
    const std::optional<std::string> secret =
        Cipher::encrypt(text, Config::EncryptKey(), Config::EncryptIv());
    // Writes only when both the path and the encrypted text exist, so a failed encryption leaves
    // the old file as it is.
    return path && secret && Files::writeData(*path, *secret, Files::Owner);
}

std::optional<std::string> Util::ReadDecryptedText(std::string_view file) {
    const std::optional<std::string> path = accountPath(file);
    const std::optional<std::string> secret = path ? Files::readData(*path) : std::nullopt;
    // Every step hands on the lack of a value, so no login, no file and a failed decryption all
    // end as none.
    return secret ? Cipher::decrypt(*secret, Config::EncryptKey(), Config::EncryptIv()) : std::nullopt;
}

bool Util::SaveFileExists(std::string_view file) {
    const std::optional<std::string> path = accountPath(file);
    // Doesn't decrypt, so a file can exist here and still give none in ReadDecryptedText.
    return path && Files::readData(*path);
}

bool Util::StreamingCopyToPersistent(std::string_view source, std::string_view target) {
    return copy(Files::readPackage(source), target);
}

bool Util::Copy2Persistent(std::string_view source, std::string_view target) {
    return copy(Files::readData(source), target);
}

bool Util::DeleteCacheRoot(std::string_view folder) { return Files::removeData(folder); }

bool Util::DeleteAllFile(std::string_view folder) {
    const std::vector<fs::directory_entry> entries = entriesOf<fs::recursive_directory_iterator>(folder);
    for (const fs::directory_entry& entry : entries) {
        std::error_code problem;
        // A file that can't be removed is logged and the others are still tried. The answer tells
        // whether the folder had any entries, subfolders included.
        if (!entry.is_directory() && !fs::remove(entry.path(), problem))
            Log::error("can't delete " + entry.path().string());
    }
    return !entries.empty();
}

// Looks only at folders directly inside the given one; an empty prefix fits any of them.
bool Util::DirectoryContainsPrefix(std::string_view folder, std::string_view prefix) {
    return std::ranges::any_of(
        entriesOf<fs::directory_iterator>(folder), [prefix](const fs::directory_entry& entry) {
            return entry.is_directory() && entry.path().filename().string().starts_with(prefix);
        });
}
