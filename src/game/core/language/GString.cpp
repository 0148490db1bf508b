/*
 * Fills numbered places in one pass from left to right, so braces inside a value are never filled
 * in turn.
 */
#include "game/core/language/GString.h"

std::string GString::fill(std::string_view format, std::initializer_list<std::string> values) {
    std::string text;
    for (std::size_t at = 0; at < format.size(); ++at) {
        const std::string_view rest = format.substr(at);
        // Only one digit is read, so {10} stays as it is. Characters below '0' wrap round to huge
        // numbers and fail the range check, as does the size itself.
        const std::size_t number = rest.size() > 2 ? static_cast<std::size_t>(rest[1] - '0') : values.size();
        if (rest.starts_with("{{") || rest.starts_with("}}")) {
            text += rest[0];
            ++at;
        } else if (rest[0] == '{' && number < values.size() && rest[2] == '}') {
            text += values.begin()[number];
            at += 2;
        } else {
            text += rest[0];
        }
    }
    return text;
}
