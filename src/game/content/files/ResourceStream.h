#pragma once
#include <cstdint>
#include <string>
#include <string_view>

// The numbers, truths and texts of content files, one after the other: little-endian, texts after their
// length.
class ResourceWriter {
public:
    void WriteUInt(std::uint32_t value);
    void WriteBool(bool value) { bytes += value ? '\1' : '\0'; }
    void WriteString(std::string_view value);
    const std::string& ToBytes() const { return bytes; }

private:
    std::string bytes;
};

// Reads what such a writer has written. What is missing at the end reads as 0, false or "".
class ResourceReader {
public:
    explicit ResourceReader(std::string_view bytes) : left(bytes) {}

    std::uint32_t ReadUInt();
    bool ReadBool();
    std::string ReadString();  // one longer than what is left stays unread

    std::size_t mLength() const { return left.size(); }  // of what is left
    bool isWhole() const { return !isCut; }              // nothing has been missing so far

private:
    std::string_view take(std::size_t count);

    std::string_view left;
    bool isCut = false;
};
