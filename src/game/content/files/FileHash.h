#pragma once
#include <istream>
#include <string>
#include <string_view>

// The SHA-1 digest by which a version list knows a file, in Base64. Nothing has none: "".
class FileHash {
public:
    static std::string GetHash(std::string_view bytes);
    // From where the stream stands to its end; afterwards it stands at its beginning.
    static std::string GetHash(std::istream& stream);
    static std::string GetFileHash(const std::string& file);
};
