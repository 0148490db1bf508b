#pragma once
#include <initializer_list>
#include <string>
#include <string_view>

#include "game/core/language/localNumbers.h"

// Fills in texts that come from tables and servers. What the code itself writes is made with fmt.
namespace GString {
// Puts the values in place of {0}, {1} and so on. A place without a value stays as it is; {{ and }} are
// braces.
std::string fill(std::string_view format, std::initializer_list<std::string> values);

inline std::string textOf(int value) { return std::to_string(value); }
inline std::string textOf(float value) { return localNumbers::text(value); }
inline std::string textOf(std::string_view value) { return std::string(value); }

template <class... Values>
std::string Format(std::string_view format, const Values&... values) {
    return fill(format, {textOf(values)...});
}
}  // namespace GString
