#pragma once
#include <optional>
#include <string_view>

// Each part from 0 to 1, not premultiplied.
struct Color {
    float red = 1.0f;
    float green = 1.0f;
    float blue = 1.0f;
    float alpha = 1.0f;

    // 0xFFC42E
    static constexpr Color rgb(unsigned value, float alpha = 1.0f) {
        return {((value >> 16) & 255) / 255.0f, ((value >> 8) & 255) / 255.0f, (value & 255) / 255.0f, alpha};
    }
    // "#FFC42E", "#FFC42E80", or one of the few plain names that texts use ("red", "green", ...).
    static std::optional<Color> parse(std::string_view text);

    constexpr bool operator==(const Color&) const = default;
    constexpr Color operator*(const Color& other) const {
        return {red * other.red, green * other.green, blue * other.blue, alpha * other.alpha};
    }
    constexpr Color withAlpha(float value) const { return {red, green, blue, value}; }
};

constexpr Color mix(const Color& from, const Color& to, float share) {
    const auto part = [share](float a, float b) { return a + (b - a) * share; };
    return {part(from.red, to.red), part(from.green, to.green), part(from.blue, to.blue),
            part(from.alpha, to.alpha)};
}
