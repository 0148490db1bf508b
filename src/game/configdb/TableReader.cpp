/*
 * Matches a record's columns with those that a table really has, then selects them in the record's
 * order. The constructor first asks for the column names alone, and builds the real query from
 * them. After that, next steps through the rows and fill copies the current one into a record by
 * the offsets of its fields.
 */
#include "game/configdb/TableReader.h"

#include <algorithm>

#include "engine/base/Log.h"

namespace {
std::string lowered(std::string_view text) {
    std::string result(text);
    for (char& letter : result) {
        if (letter >= 'A' && letter <= 'Z') letter = static_cast<char>(letter - 'A' + 'a');
    }
    return result;
}

std::string quoted(std::string_view name) {
    std::string result = "\"";
    // A quote within a name is doubled, as SQL wants it.
    for (const char letter : name) result += letter == '"' ? "\"\"" : std::string(1, letter);
    return result + "\"";
}
}  // namespace

TableReader::TableReader(Database& database, std::string_view table, std::string_view language,
                         const ColumnPlaces& columns)
    : columns(columns) {
    // With limit 0 the statement has column names but yields no rows.
    const Statement all = database.prepare("select * from " + quoted(table) + " limit 0");
    std::vector<std::string> known;
    for (int place = 0; place < all.columns(); ++place) known.push_back(lowered(all.column(place)));
    // Returning here leaves isOpen false, so hasFailed reports it and the table is not taken as
    // whole.
    if (known.empty()) {
        Log::errorOnce("config database: can't read the table " + std::string(table));
        return;
    }
    const auto has = [&known](const std::string& column) {
        return std::find(known.begin(), known.end(), lowered(column)) != known.end();
    };
    std::string list;
    for (const ColumnPlace& place : columns) {
        const std::string column = place.name;
        const std::string translated = column + "_" + std::string(language);  // in the language that is shown
        // For Name in "zh" the order is Name_zh, Name, Name_en. A real column always comes quoted,
        // so a bare null can only mean that none was found.
        const std::string chosen = has(translated)       ? quoted(translated)
                                   : has(column)         ? quoted(column)
                                   : has(column + "_en") ? quoted(column + "_en")
                                                         : "null";
        if (chosen == "null")
            Log::errorOnce("config database: " + std::string(table) + " has no column " + column);
        // A missing column still takes its place as null, because fill and key count on result i
        // belonging to columns[i].
        list += (list.empty() ? "" : ", ") + chosen;
    }
    rows = database.prepare("select " + list + " from " + quoted(table));
    isOpen = !rows.hasFailed();
}

void TableReader::fill(void* row) const {
    for (int i = 0; i < static_cast<int>(columns.size()); ++i) {
        const ColumnPlace& column = columns[i];
        if (column.kind == ColumnPlace::Kind::Whole)
            column.in<int>(row) = rows.toInt(i);
        else if (column.kind == ColumnPlace::Kind::Decimal)
            column.in<float>(row) = static_cast<float>(rows.toDouble(i));
        else
            column.in<std::string>(row) = rows.toText(i);
    }
}
