/*
 * Turns numbers and texts into bytes and back. Each read goes through take, which alone moves the
 * reader on and notes when bytes are missing. The reader only views its bytes, so they must
 * outlive it.
 */
#include "game/content/files/ResourceStream.h"

void ResourceWriter::WriteUInt(std::uint32_t value) {
    // Lowest byte first: 258 becomes 2, 1, 0, 0.
    for (int shift = 0; shift < 32; shift += 8) bytes += static_cast<char>(value >> shift & 0xFF);
}

void ResourceWriter::WriteString(std::string_view value) {
    WriteUInt(static_cast<std::uint32_t>(value.size()));
    bytes += value;
}

std::string_view ResourceReader::take(std::size_t count) {
    if (count > left.size()) {
        // Nothing is used up, and the mark stays even if a shorter read succeeds later, so one
        // isWhole after several reads covers them all.
        isCut = true;
        return {};
    }
    const std::string_view taken = left.substr(0, count);
    left.remove_prefix(count);
    return taken;
}

std::uint32_t ResourceReader::ReadUInt() {
    std::uint32_t value = 0;
    int shift = 0;
    for (const char byte : take(4)) {
        // Without the unsigned step, a byte above 127 could spill its sign into the higher bits.
        value |= std::uint32_t{static_cast<unsigned char>(byte)} << shift;
        shift += 8;
    }
    return value;
}

bool ResourceReader::ReadBool() {
    const std::string_view byte = take(1);
    return !byte.empty() && byte.front() != '\0';
}

std::string ResourceReader::ReadString() { return std::string(take(ReadUInt())); }
