/*
 * Gives the Base64 text of a SHA-1 digest for bytes, a stream or a file, with "" for empty input.
 */
#include "game/content/files/FileHash.h"

#include <fstream>

#include "engine/storage/Hash.h"

std::string FileHash::GetHash(std::string_view bytes) {
    return bytes.empty() ? "" : Hash::base64(Hash::sha1(bytes));
}

std::string FileHash::GetHash(std::istream& stream) {
    const bool isEmpty = stream.peek() == std::istream::traits_type::eof();
    const std::string hash = isEmpty ? "" : Hash::base64(Hash::sha1(stream));
    // Reading to the end leaves the stream in a failed state, in which seekg would do nothing.
    stream.clear();
    stream.seekg(0);
    return hash;
}

std::string FileHash::GetFileHash(const std::string& file) {
    std::ifstream stream(file, std::ios::binary);
    // A file that can't be opened peeks as ended, so it gives "" like an empty one.
    return GetHash(stream);
}
