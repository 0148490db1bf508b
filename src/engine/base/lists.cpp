/*
 * Cuts text into parts, strips blanks and reads rows of numbers written like "1|2,3|4". split()
 * and trimmed() return views into the given text, which must outlive them.
 */
#include "engine/base/lists.h"

#include <algorithm>

#include "engine/base/Log.h"
#include "engine/base/numbers.h"

std::vector<std::string_view> split(std::string_view text, char mark) {
    std::vector<std::string_view> parts;
    if (text.empty()) return parts;
    // Empty parts are kept: "a,,b" gives three, and "a," ends with an empty one.
    for (std::size_t from = 0, to = 0; to != text.npos; from = to + 1) {
        to = text.find(mark, from);
        parts.push_back(text.substr(from, to - from));
    }
    return parts;
}

std::string_view trimmed(std::string_view text) {
    constexpr std::string_view blanks = " \t\r\n";
    text.remove_prefix(std::min(text.find_first_not_of(blanks), text.size()));
    // For nothing but blanks the search gives npos, and npos + 1 wraps to 0: an empty view.
    return text.substr(0, text.find_last_not_of(blanks) + 1);
}

std::vector<std::vector<double>> numberRows(std::string_view text, std::size_t least) {
    std::vector<std::vector<double>> rows;
    for (const std::string_view entry : split(text, ',')) {
        std::vector<double> row;
        const std::vector<std::string_view> parts = split(entry, '|');
        for (const std::string_view part : parts) {
            if (const std::optional<double> number = parseDouble(part)) row.push_back(*number);
        }
        // One part that is no number leaves the row shorter than parts, and the whole row is
        // dropped.
        if (row.size() == parts.size() && row.size() >= least) {
            rows.push_back(std::move(row));
        } else {
            Log::errorOnce("no row of " + std::to_string(least) + " numbers: " + std::string(entry));
        }
    }
    return rows;
}
