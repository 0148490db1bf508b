#include "engine/storage/ProtectedStore.h"

#include <memory>

#include "engine/base/Log.h"
#include "engine/storage/Cipher.h"
#include "engine/storage/Files.h"
#include "engine/storage/Hash.h"

namespace {
const std::string textFile = std::string(Files::storeFolder) + "/protected";
const std::string keyFile = textFile + ".key";
constexpr std::size_t keySize = 32;
}  // namespace

ProtectedStore& ProtectedStore::instance() {
    static std::string folder;
    static std::unique_ptr<ProtectedStore> store;
    if (!store || folder != Files::dataFolder()) {
        folder = Files::dataFolder();
        store = std::make_unique<ProtectedStore>();
    }
    return *store;
}

ProtectedStore::ProtectedStore() : key(Files::readData(keyFile).value_or("")) {
    if (key.size() != keySize) {
        key = Hash::randomBytes(keySize);
        Files::writeData(keyFile, key, Files::Owner);
    }
    const std::optional<std::string> sealed = Files::readData(textFile);
    if (!sealed) return;
    const std::optional<std::string> opened = Cipher::unseal(*sealed, key);
    if (opened) {
        texts = Json::parse(*opened);
    } else {
        Log::error("the protected texts can't be opened any more, they begin anew");
    }
}

bool ProtectedStore::set(std::string_view name, std::string_view text) {
    texts.set(name, text);
    const std::optional<std::string> sealed = Cipher::seal(texts.compact(), key);
    return sealed && Files::writeData(textFile, *sealed, Files::Owner);
}
