#include "engine/base/Log.h"
#include "engine/storage/Cipher.h"
#include "engine/storage/Files.h"
#include "game/core/Config.h"
#include "game/core/Util.h"

namespace {
// User ids come from the server: none may lead into another account's folder.
bool isPlainName(std::string_view name) {
    return !name.empty() && name.find_first_of("/\\") == std::string_view::npos;
}

std::optional<std::string> accountPath(std::string_view file) {
    const std::optional<Util::Account> account = Util::account();
    if (!account) {
        Log::error("no account is logged in for " + std::string(file));
        return std::nullopt;
    }
    if (isPlainName(account->user) && isPlainName(file)) {
        return std::to_string(account->server) + "-" + account->user + "/" + std::string(file);
    }
    Log::error("no name for a file of user '" + account->user + "': " + std::string(file));
    return std::nullopt;
}
}  // namespace

bool Util::WriteFile(std::string_view file, std::string_view text) {
    const std::optional<std::string> path = accountPath(file);
    const std::optional<std::string> secret =
        Cipher::encrypt(text, Config::EncryptKey(), Config::EncryptIv());
    return path && secret && Files::writeData(*path, *secret, Files::Owner);
}

std::optional<std::string> Util::ReadDecryptedText(std::string_view file) {
    const std::optional<std::string> path = accountPath(file);
    const std::optional<std::string> secret = path ? Files::readData(*path) : std::nullopt;
    return secret ? Cipher::decrypt(*secret, Config::EncryptKey(), Config::EncryptIv()) : std::nullopt;
}
