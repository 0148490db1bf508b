#pragma once
#include <string_view>

// The name of a class as its source writes it, without the namespaces around it. The class may be declared only.
template <class T>
constexpr std::string_view typeName() {
    constexpr std::string_view text = __PRETTY_FUNCTION__;
    constexpr std::size_t from = text.find("T = ") + 4;
    constexpr std::string_view whole = text.substr(from, text.rfind(']') - from);
    constexpr std::size_t space = whole.rfind("::");
    return space == std::string_view::npos ? whole : whole.substr(space + 2);
}
