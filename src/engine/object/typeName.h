#pragma once
#include <array>
#include <span>
#include <string_view>
#include <utility>

// The name of a class as its source writes it, without the namespaces around it. The class may be declared
// only.
template <class T>
constexpr std::string_view typeName() {
    constexpr std::string_view text = __PRETTY_FUNCTION__;
    constexpr std::size_t from = text.find("T = ") + 4;
    constexpr std::string_view whole = text.substr(from, text.rfind(']') - from);
    constexpr std::size_t space = whole.rfind("::");
    return space == std::string_view::npos ? whole : whole.substr(space + 2);
}

template <auto value>
constexpr std::string_view valueText() {
    constexpr std::string_view text = __PRETTY_FUNCTION__;
    constexpr std::size_t from = text.find("value = ") + 8;
    return text.substr(from, text.rfind(']') - from);
}

// The names in an enum class as its source writes them, counted from 0 without a gap.
template <class T>
std::span<const std::string_view> enumeratorNames() {
    static constexpr std::size_t most = 32;
    static constexpr auto texts = []<std::size_t... number>(std::index_sequence<number...>) {
        return std::array<std::string_view, most>{valueText<static_cast<T>(number)>()...};
    }(std::make_index_sequence<most>());
    static constexpr auto names = [] {
        std::array<std::string_view, most> all;
        std::size_t count = 0;
        for (const std::string_view text : texts) {
            if (const char first = text[text.rfind(')') + 1]; first >= '0' && first <= '9')
                break;  // "(Align)3"
            all[count++] = text.substr(text.rfind(':') + 1);
        }
        return std::pair(all, count);
    }();
    return {names.first.data(), names.second};
}
