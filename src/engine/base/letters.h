#pragma once
#include <algorithm>
#include <cctype>
#include <string_view>

// Texts are UTF-8: a letter has up to four bytes. This tells its first one from those that follow.
constexpr bool beginsLetter(char byte) { return (byte & 0xC0) != 0x80; }

// "Left" and "left" are the same; only for words of a program, since other scripts have rules of their own.
inline bool isSameWord(std::string_view one, std::string_view other) {
    return std::equal(one.begin(), one.end(), other.begin(), other.end(),
                      [](unsigned char a, unsigned char b) { return std::tolower(a) == std::tolower(b); });
}
