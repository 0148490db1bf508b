/*
 * Rewrites SQL for PostgreSQL in one pass from left to right, and cleans texts of zeros and broken
 * UTF-8.
 */
#include "server/postgres/dialect.h"

#include <unicode/utf8.h>

#include <algorithm>
#include <array>
#include <cctype>
#include <utility>

namespace {
// The first match wins, so the long phrase must stand before "integer", which would otherwise turn
// its start into "bigint".
constexpr std::array<std::pair<std::string_view, std::string_view>, 3> words{{
    {"integer primary key autoincrement", "bigserial primary key"},
    {"integer", "bigint"},
    {" without rowid", ""},
}};
}

std::string toPostgres(std::string_view sql) {
    std::string result;
    int places = 0;
    while (!sql.empty()) {
        const auto* const word = std::find_if(
            words.begin(), words.end(), [sql](const auto& word) { return sql.starts_with(word.first); });
        if (word != words.end()) {
            result += word->second;
            sql.remove_prefix(word->first.size());
            continue;
        }
        const bool isPlace = sql.front() == '?';
        const bool isNumbered = isPlace && sql.size() > 1 && std::isdigit(static_cast<unsigned char>(sql[1]));
        result += isPlace ? '$' : sql.front();
        // Bare places are counted, so "? ?" becomes "$1 $2". In "?2" only the mark changes here,
        // and the digit follows as an ordinary letter: "$2".
        if (isPlace && !isNumbered) result += std::to_string(++places);
        sql.remove_prefix(1);
    }
    return result;
}

std::string wholeLetters(std::string_view text) {
    std::string result;
    for (std::size_t at = 0; at < text.size();) {
        const std::size_t start = at;
        UChar32 letter = 0;
        U8_NEXT(text.data(), at, text.size(), letter);
        // U8_NEXT has moved on and gives a negative letter for broken bytes.
        result += letter > 0 ? text.substr(start, at - start) : "?";
    }
    return result;
}
