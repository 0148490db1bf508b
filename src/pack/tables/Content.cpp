/*
 * Reads tables written as JSON into rows of cells and checks them against the columns of the
 * schema. All tables exist, empty, before the first line is read, and each line then adds rows to
 * one of them. Mistakes in the data are gathered as problems instead of ending the reading, so one
 * run can report many.
 */
#include "pack/tables/Content.h"

#include <fmt/format.h>

#include <algorithm>
#include <charconv>
#include <cmath>
#include <limits>
#include <stdexcept>

#include "engine/base/lists.h"
#include "engine/storage/Json.h"
#include "pack/tables/schema.h"

namespace {
// Such a column is for the formulas only.
bool isNote(const std::string& column) { return column[0] >= 'a' && column[0] <= 'z'; }
}  // namespace

// It is a number only if the whole text was used. "12|3" is read as 12 up to the mark, so the
// number must be set back to 0.
Cell::Cell(std::string written) : text(std::move(written)) {
    const char* const end = text.data() + text.size();
    const auto [rest, error] = std::from_chars(text.data(), end, number);
    isNumber = error == std::errc() && rest == end;
    if (!isNumber) number = 0.0;
}

std::size_t WrittenTable::placeOf(std::string_view column) const {
    const auto found = std::ranges::find(columns, column, &Column::name);
    if (found == columns.end()) throw std::runtime_error(fmt::format("{} has no column {}", name, column));
    return static_cast<std::size_t>(found - columns.begin());
}

// The key is made of the first one or two cells, so the key columns must stand first in the
// schema.
std::string WrittenTable::keyOf(const Row& row) const {
    return keyColumns == 1 ? row[0].text : row[0].text + "|" + row[1].text;
}

// The pointer leads into `rows`, so it holds only until another row is added.
const WrittenTable::Row* WrittenTable::find(const std::string& key) const {
    const auto found = places.find(key);
    return found == places.end() ? nullptr : &rows[found->second];
}

void WrittenTable::add(const Json& cells, Problems& problems) {
    Row row;
    std::string key;
    std::size_t known = 0;
    for (const Column& column : columns) {
        const Json& cell = cells[column.name];
        known += !cell.isNull();
        row.push_back(read(column, cell, key, problems));
        // The key is complete once its last column is read; cells after that can use it in their
        // messages and as the name of their text.
        if (static_cast<int>(row.size()) == keyColumns) key = keyOf(row);
    }
    // Fewer known cells than members means that one is null or in no column, and only then is it
    // worth searching. {"Id":1,"Nme":"x"} has two members, but only one is known.
    if (known < cells.members().size()) findSlips(cells, key, problems);
    // With a key that is there twice, both rows are kept, but `find` goes on answering with the
    // first.
    if (!places.emplace(key, rows.size()).second)
        problems.push_back(fmt::format("{} {} is there twice", name, key));
    rows.push_back(std::move(row));
}

// What was written, but is in no column.
void WrittenTable::findSlips(const Json& cells, const std::string& key, Problems& problems) const {
    for (const auto& [column, cell] : cells.members()) {
        if (isNote(column)) continue;
        if (std::ranges::find(columns, column, &Column::name) == columns.end()) {
            problems.push_back(fmt::format("{} {}: there is no column {}", name, key, column));
        } else if (cell.isNull()) {  // a formula went wrong
            problems.push_back(fmt::format("{} {}, {}: is neither a number nor a text", name, key, column));
        }
    }
}

Cell WrittenTable::read(const Column& column, const Json& cell, const std::string& key,
                        Problems& problems) const {
    Cell read(cell.toText());
    // Empty is its own text, 12 that of row 12, - none; any other is written with its whole name.
    if (column.isTranslated()) {
        if (read.text == "-") return Cell();
        // In row 12 of ItemTable, an empty cell in a translated column Title becomes "12" and then
        // "ItemTable.Title.12". A text with a dot is taken as a whole name and left alone.
        if (read.text.empty()) read.text = key;
        if (read.text.find('.') == std::string::npos)
            read.text = fmt::format("{}.{}.{}", name, column.name, read.text);
    }
    if (!column.isNumber()) return read;
    if (read.text.empty()) return Cell("0");
    const bool fits =
        std::abs(read.number) <= std::numeric_limits<int>::max() && read.number == std::floor(read.number);
    // The cell is returned in spite of the problem, so that each row still has a cell for each
    // column.
    if (!read.isNumber || (column.kind == Column::Kind::Whole && !fits))
        problems.push_back(fmt::format("{} {}, {}: \"{}\" is not a {}number", name, key, column.name,
                                       read.text, column.kind == Column::Kind::Whole ? "whole " : ""));
    return read;
}

Content::Content(std::string_view lines, Texts texts, Problems& problems) : texts(std::move(texts)) {
    // The name is const and is therefore copied, not moved, so it can serve as the key while the
    // table moves.
    for (WrittenTable& table : emptyTables()) tables.emplace(table.name, std::move(table));
    forEachPart(lines, '\n', [&](std::string_view line) {
        const Json written = Json::parse(line);
        const auto table = tables.find(written[0].toText());
        if (table == tables.end()) return problems.push_back("there is no table " + written[0].toText());
        for (const Json& cells : written[1].items()) table->second.add(cells, problems);
    });
}
