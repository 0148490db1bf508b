#pragma once
#include <string>
#include <string_view>
#include <type_traits>
#include <vector>

#include "engine/storage/Database.h"

// Reads the columns that a record names, whatever their order in the file and the case of their letters. Columns that
// the file lacks and empty cells read as 0 or no text.
class TableReader {
public:
    TableReader(Database& database, std::string_view table, std::string_view language)
        : database(database), table(table), language(language) {}

    void want(std::string_view column) { wanted.emplace_back(column); }
    bool open();  // false, and a line in the log, when the table can't be read
    bool next();
    bool hasFailed() const { return rows.hasFailed(); }

    void read(int place, int& field) const { field = rows.toInt(place); }
    void read(int place, float& field) const { field = static_cast<float>(rows.toDouble(place)); }
    void read(int place, std::string& field) const { field = rows.toText(place); }

private:
    Database& database;
    std::string table, language;
    std::vector<std::string> wanted;
    Statement rows;
};

// Calls take(row) for every row, in the order of the file. False when that broke off.
template <class Row, class Take>
bool readRows(Database& database, std::string_view table, std::string_view language, Take take) {
    TableReader reader(database, table, language);
    Row row;
    row.visitColumns([&](const char* column, const auto&) { reader.want(column); });
    if (!reader.open()) return false;
    while (reader.next()) {
        int place = 0;
        row.visitColumns([&](const char*, auto& field) { reader.read(place++, field); });
        take(row);
    }
    return !reader.hasFailed();
}
