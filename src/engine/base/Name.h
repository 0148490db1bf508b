#pragma once
#include <compare>
#include <functional>
#include <string>
#include <string_view>

// A text that is compared as often as a number. Each text is kept once for the whole run, so use it for names
// of objects, tags, states and pictures, never for what players type.
class Name {
public:
    Name() = default;
    Name(std::string_view text);
    Name(const char* text) : Name(std::string_view(text)) {}
    Name(const std::string& text) : Name(std::string_view(text)) {}

    const std::string& text() const;
    bool empty() const { return number == 0; }
    bool operator==(const Name&) const = default;

private:
    friend struct std::hash<Name>;
    unsigned number = 0;
};

template <>
struct std::hash<Name> {
    std::size_t operator()(Name name) const noexcept { return name.number; }
};
