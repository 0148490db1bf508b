/*
 * Notes for each column its name, its kind and how far its field lies from the start of the
 * record. The overload of add picks the kind from the field's type, and columnText reads a field
 * back by that kind.
 */
#include "game/configdb/columnPlaces.h"

namespace {
// The field has to lie within the row; the distance then holds for every record of that type.
std::size_t offsetOf(const void* field, const void* row) {
    return static_cast<std::size_t>(static_cast<const std::byte*>(field) -
                                    static_cast<const std::byte*>(row));
}
}  // namespace

void ColumnPlaces::add(const char* name, const void* row, const int& field) {
    push_back({name, ColumnPlace::Kind::Whole, offsetOf(&field, row)});
}
void ColumnPlaces::add(const char* name, const void* row, const float& field) {
    push_back({name, ColumnPlace::Kind::Decimal, offsetOf(&field, row)});
}
void ColumnPlaces::add(const char* name, const void* row, const std::string& field) {
    push_back({name, ColumnPlace::Kind::Text, offsetOf(&field, row)});
}

std::string columnText(const ColumnPlaces& places, const void* row, std::string_view name) {
    // On an empty name substr(1) would throw.
    if (name.empty()) return "";
    for (const ColumnPlace& place : places) {
        const std::string_view column = place.name;
        // Only the first letter may differ in case: "attr3" finds "Attr3", but "ATTR3" does not.
        const bool isMeant =
            name.substr(1) == column.substr(1) && (name[0] == column[0] || name[0] - 'a' + 'A' == column[0]);
        if (!isMeant) continue;
        if (place.kind == ColumnPlace::Kind::Whole) return std::to_string(place.in<int>(row));
        if (place.kind == ColumnPlace::Kind::Decimal) return std::to_string(place.in<float>(row));
        return place.in<std::string>(row);
    }
    return "";
}
