#pragma once

// Texts are UTF-8: a letter has up to four bytes. This tells its first one from those that follow.
constexpr bool beginsLetter(char byte) { return (byte & 0xC0) != 0x80; }
