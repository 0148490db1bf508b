/*
 * Keeps a small JSON object of texts, sealed as a whole with one random key. Key and sealed text
 * lie in separate files, each with a copy beside it. On construction each key is tried on each
 * sealed text until a pair fits, and copies that are missing or differ are then written again.
 * Every set seals and writes all texts anew.
 */
#include "engine/storage/ProtectedStore.h"

#include <memory>
#include <vector>

#include "engine/base/Log.h"
#include "engine/storage/Cipher.h"
#include "engine/storage/Files.h"
#include "engine/storage/Hash.h"

namespace {
const std::string textFile = std::string(Files::storeFolder) + "/protected";
const std::string keyFile = textFile + ".key";
constexpr std::size_t keySize = 32;

std::string copyOf(const std::string& file) { return file + ".copy"; }

// The copies that are there, the newest first.
std::vector<std::string> readBoth(const std::string& file) {
    std::vector<std::string> found;
    for (const std::string& name : {file, copyOf(file)}) {
        if (std::optional<std::string> content = Files::readData(name)) found.push_back(std::move(*content));
    }
    return found;
}

// The first file alone decides the result. A copy that was not written shows up in areAlike at the
// next start.
bool writeBoth(const std::string& file, std::string_view content) {
    if (!Files::writeData(file, content, Files::Owner)) return false;
    Files::writeData(copyOf(file), content, Files::Owner);  // if it fails, the next start tries again
    return true;
}

bool areAlike(const std::vector<std::string>& copies) { return copies.size() == 2 && copies[0] == copies[1]; }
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

// The random key drawn here stays only if no pair opens; it reaches the disk with the first set.
// Two copies of each make at most four attempts.
ProtectedStore::ProtectedStore() : key(Hash::randomBytes(keySize)) {
    const std::vector<std::string> keys = readBoth(keyFile), sealed = readBoth(textFile);
    for (const std::string& someKey : keys) {
        for (const std::string& some : sealed) {
            const std::optional<std::string> opened = Cipher::unseal(some, someKey);
            if (!opened) continue;
            key = someKey;
            texts = Json::parse(*opened);
            isKeyKept = areAlike(keys) || writeBoth(keyFile, key);
            // Writes the very text that opened, so a damaged copy can't replace the good one.
            if (!areAlike(sealed)) writeBoth(textFile, some);
            return;
        }
    }
    if (!sealed.empty()) Log::error("the protected texts can't be opened any more, they begin anew");
}

bool ProtectedStore::set(std::string_view name, std::string_view text) {
    texts.set(name, text);
    // The key has to be on disk before any text sealed with it, or nothing could open that text
    // after a restart. If the key can't be written, the old sealed text stays untouched.
    isKeyKept = isKeyKept || writeBoth(keyFile, key);
    const std::optional<std::string> sealed = Cipher::seal(texts.compact(), key);
    return isKeyKept && sealed && writeBoth(textFile, *sealed);
}
