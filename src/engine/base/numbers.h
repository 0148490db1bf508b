#pragma once
#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

// One name for every way to round. They never rely on a mode of the processor, and what does not fit ends at
// the nearest number that does.
int roundHalfEven(double value);
int roundDown(double value);
int roundUp(double value);
int cutToZero(double value);

// At most 7 digits, none in vain, always with a point: 0.8, 12.5, 1E+07.
std::string numberText(float value);

// Blanks around and a sign are fine, anything else is not a number.
std::optional<int> parseInt(std::string_view text);
std::optional<std::int64_t> parseLong(std::string_view text);
std::optional<float> parseFloat(std::string_view text);
std::optional<double> parseDouble(std::string_view text);
