#pragma once
#include <string>
#include <string_view>

#include "engine/object/Fields.h"
#include "game/configdb/columnPlaces.h"

// A text that a table holds once for each language. The row keeps the one that is shown now.
struct LocalText : std::string {
    using std::string::string;
    using std::string::operator=;
};
// Only these columns are there; other languages take the plain one.
struct PriceText : LocalText {};  // Price, Price_en, Price_zh and Price_30

// COLUMNS((int, Id), (LocalText, Name)) in a record names the columns of its table, once and for all: the
// record's fields, reading, the file that is packed and its checks all follow from it.
#define COLUMNS(...)                                                                                      \
    FOR_EACH_ALL(FOR_EACH_COLUMN(__VA_ARGS__))                                                            \
    template <class Visitor>                                                                              \
    void visitColumns(Visitor&& visitor){FOR_EACH_ALL(FOR_EACH_VISIT(__VA_ARGS__))} std::string GetParam( \
        std::string_view paramName) const {                                                               \
        return columnText(*this, paramName);                                                              \
    }

#define COLUMN_FIELD(type, name) type name{};
#define COLUMN_VISIT(type, name) visitor(#name, name);
#define FOR_EACH_COLUMN(column, ...) \
    COLUMN_FIELD column __VA_OPT__(FOR_EACH_MORE_COLUMNS FOR_EACH_NONE(__VA_ARGS__))
#define FOR_EACH_MORE_COLUMNS() FOR_EACH_COLUMN
#define FOR_EACH_VISIT(column, ...) \
    COLUMN_VISIT column __VA_OPT__(FOR_EACH_MORE_VISITS FOR_EACH_NONE(__VA_ARGS__))
#define FOR_EACH_MORE_VISITS() FOR_EACH_VISIT
