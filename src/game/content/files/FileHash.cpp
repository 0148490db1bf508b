#include "game/content/files/FileHash.h"

#include <iterator>

#include "engine/storage/Hash.h"
#include "game/content/files/FileUtil.h"

std::string FileHash::GetHash(std::string_view bytes) {
    return bytes.empty() ? "" : Hash::base64(Hash::sha1(bytes));
}

std::string FileHash::GetHash(std::istream& stream) {
    const std::string bytes(std::istreambuf_iterator<char>(stream), {});
    stream.clear();
    stream.seekg(0);
    return GetHash(bytes);
}

std::string FileHash::GetFileHash(const std::string& file) { return GetHash(FileUtil::ReadFileToByte(file)); }
