/*
 * Reads a colour from text: first an exact, case-sensitive match with the plain names, then # with
 * six or eight hex digits. Anything else gives nullopt.
 */
#include "engine/base/Color.h"

#include <array>
#include <charconv>
#include <utility>

namespace {
constexpr std::array<std::pair<std::string_view, unsigned>, 10> plainColors{{
    {"black", 0x000000},
    {"white", 0xFFFFFF},
    {"red", 0xFF0000},
    {"green", 0x008000},
    {"blue", 0x0000FF},
    {"yellow", 0xFFFF00},
    {"orange", 0xFFA500},
    {"purple", 0x800080},
    {"grey", 0x808080},
    {"gray", 0x808080},
}};
}  // namespace

std::optional<Color> Color::parse(std::string_view text) {
    for (const auto& [name, value] : plainColors) {
        if (text == name) return rgb(value);
    }
    if (!text.starts_with('#') || (text.size() != 7 && text.size() != 9)) return std::nullopt;
    unsigned value = 0;
    const auto [end, error] = std::from_chars(text.data() + 1, text.data() + text.size(), value, 16);
    // Parsing stops at the first character that is no hex digit, so "#12G456" ends early and is
    // refused.
    if (error != std::errc() || end != text.data() + text.size()) return std::nullopt;
    if (text.size() == 7) return rgb(value);
    // "#FFC42E80" splits into 0xFFC42E and alpha 0x80, which is 128 / 255 or about 0.5.
    return rgb(value >> 8, static_cast<float>(value & 255) / 255.0f);
}
