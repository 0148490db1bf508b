#pragma once
#include <string>
#include <string_view>
#include <type_traits>

// The text of a column that is named at run time, such as "Attr3"; its first letter may be small. Nothing for unknown
// names. Who knows the column takes the record's field instead.
template <class Row>
std::string columnText(const Row& row, std::string_view name) {
    std::string found;
    const auto isMeant = [name](std::string_view column) {
        return !name.empty() && name.substr(1) == column.substr(1) &&
               (name[0] == column[0] || name[0] - 'a' + 'A' == column[0]);
    };
    const_cast<Row&>(row).visitColumns([&](const char* column, const auto& field) {  // only read
        if (!isMeant(column)) return;
        if constexpr (std::is_convertible_v<decltype(field), const std::string&>) {
            found = field;
        } else {
            found = std::to_string(field);
        }
    });
    return found;
}
