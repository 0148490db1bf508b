/*
 * Rounds floating-point numbers to int, writes them as text and reads numbers back from text. The
 * rounding functions work out a whole number as a double and leave the step to int to fitted().
 * The parsers share parsed(), which gives a number when the whole trimmed text is one, and nothing
 * otherwise.
 */
#include "engine/base/numbers.h"

#include <fmt/format.h>

#include <charconv>
#include <cmath>
#include <limits>

namespace {
int fitted(double value) {
    // Casting NaN or a number out of range to int is undefined, so both are caught first: 3e9 ends
    // at 2147483647.
    if (std::isnan(value)) return 0;
    if (value >= std::numeric_limits<int>::max()) return std::numeric_limits<int>::max();
    if (value <= std::numeric_limits<int>::min()) return std::numeric_limits<int>::min();
    return static_cast<int>(value);
}

std::string_view trimmed(std::string_view text) {
    const auto isBlank = [](char letter) { return letter == ' ' || (letter >= '\t' && letter <= '\r'); };
    while (!text.empty() && isBlank(text.front())) text.remove_prefix(1);
    while (!text.empty() && isBlank(text.back())) text.remove_suffix(1);
    // std::from_chars refuses a leading plus, so "+5" becomes "5". "+-5" keeps its plus and fails.
    if (text.size() > 1 && text[0] == '+' && text[1] != '-') text.remove_prefix(1);
    return text;
}

template <class Number>
std::optional<Number> parsed(std::string_view text) {
    text = trimmed(text);
    Number value{};
    const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), value);
    if (error != std::errc() || end != text.data() + text.size()) return std::nullopt;
    return value;
}

template <class Number>
std::optional<Number> finite(std::optional<Number> value) {
    // std::from_chars also reads "inf" and "nan".
    return value && std::isfinite(*value) ? value : std::nullopt;
}
}  // namespace

int roundHalfEven(double value) {
    const double below = std::floor(value), rest = value - below;
    if (rest != 0.5) return fitted(rest < 0.5 ? below : below + 1.0);
    // A tie goes to the even neighbour: 2.5 gives 2 and 3.5 gives 4. For -2.5 the floor is -3,
    // which is odd, so it gives -2.
    return fitted(std::fmod(below, 2.0) == 0.0 ? below : below + 1.0);
}

int roundDown(double value) { return fitted(std::floor(value)); }
int roundUp(double value) { return fitted(std::ceil(value)); }
int cutToZero(double value) { return fitted(std::trunc(value)); }

std::string numberText(float value) {
    if (std::isnan(value)) return "NaN";
    if (std::isinf(value)) return value > 0 ? "Infinity" : "-Infinity";
    if (value == 0.0f) return "0";
    std::string text = fmt::format("{:.7g}", value);
    if (const std::size_t exponent = text.find('e'); exponent != std::string::npos) text[exponent] = 'E';
    return text;
}

std::optional<int> parseInt(std::string_view text) { return parsed<int>(text); }
std::optional<std::int64_t> parseLong(std::string_view text) { return parsed<std::int64_t>(text); }
std::optional<float> parseFloat(std::string_view text) { return finite(parsed<float>(text)); }
std::optional<double> parseDouble(std::string_view text) { return finite(parsed<double>(text)); }
