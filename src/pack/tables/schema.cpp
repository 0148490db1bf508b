/*
 * Builds an empty table for every name in the game's table lists: a default record shows its
 * fields to a visitor, and the C++ type of each field decides the kind of its column.
 */
#include "pack/tables/schema.h"

#include "game/configdb/allTables.h"
#include "game/configdb/waveTables.h"

namespace {
using Kind = Column::Kind;

Kind kindOf(const int&) { return Kind::Whole; }
Kind kindOf(const float&) { return Kind::Decimal; }
Kind kindOf(const std::string&) { return Kind::Text; }
Kind kindOf(const LocalText&) { return Kind::AllLanguages; }
Kind kindOf(const PriceText&) { return Kind::Price; }

void add(std::vector<Column>& columns, const char* name, Kind kind) { columns.push_back({name, kind}); }

template <class Row>
WrittenTable emptyTable(const char* name) {
    std::vector<Column> columns;
    Row().visitColumns(
        [&columns](const char* column, const auto& field) { add(columns, column, kindOf(field)); });
    // A record that names no number of key columns is keyed by its first one. The writer takes the
    // key from the front, so key fields must be visited first.
    int keyColumns = 1;
    if constexpr (requires { Row::keyColumns; }) keyColumns = Row::keyColumns;
    return {name, std::move(columns), keyColumns};
}
}  // namespace

std::vector<WrittenTable> emptyTables() {
    std::vector<WrittenTable> tables;
#define ADD_TABLE(Name) tables.push_back(emptyTable<Name>(#Name));
    CONFIG_TABLES(ADD_TABLE)
    SAVE_TABLES(ADD_TABLE)
#define ADD_WAVES(Name) tables.push_back(emptyTable<StageXTable>(#Name));
    WAVE_TABLES(ADD_WAVES)
    return tables;
}
