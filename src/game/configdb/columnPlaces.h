#pragma once
#include <cstddef>
#include <string>
#include <string_view>
#include <vector>

// Where a record keeps a column. With these, one piece of code reads the records of all tables.
struct ColumnPlace {
    enum class Kind { Whole, Decimal, Text };

    template <class Field>
    Field& in(void* row) const {
        return *reinterpret_cast<Field*>(static_cast<std::byte*>(row) + offset);
    }
    template <class Field>
    const Field& in(const void* row) const {
        return *reinterpret_cast<const Field*>(static_cast<const std::byte*>(row) + offset);
    }

    const char* name;
    Kind kind;
    std::size_t offset;
};

class ColumnPlaces : public std::vector<ColumnPlace> {
public:
    // `field` is a part of `row`.
    void add(const char* name, const void* row, const int& field);
    void add(const char* name, const void* row, const float& field);
    void add(const char* name, const void* row, const std::string& field);
};

template <class Row>
const ColumnPlaces& placesOf() {
    static const ColumnPlaces places = [] {
        ColumnPlaces all;
        Row row;
        row.visitColumns([&](const char* name, const auto& field) { all.add(name, &row, field); });
        return all;
    }();
    return places;
}

// The text of a column that is named at run time, such as "Attr3"; its first letter may be small. Nothing for
// unknown names. Who knows the column takes the record's field instead.
std::string columnText(const ColumnPlaces& places, const void* row, std::string_view name);
template <class Row>
std::string columnText(const Row& row, std::string_view name) {
    return columnText(placesOf<Row>(), &row, name);
}
