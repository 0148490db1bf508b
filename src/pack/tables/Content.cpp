#include "pack/tables/Content.h"

#include <fmt/format.h>

#include <cmath>
#include <limits>
#include <optional>

#include "engine/storage/Json.h"
#include "game/configdb/waveTables.h"

namespace {
// Fills one record from the columns that were written for it.
class RowReader {
public:
    RowReader(std::string_view table, const Json& cells, Problems& problems)
        : table(table), cells(cells), problems(problems) {}

    template <class Row>
    Row read() {
        Row row;
        std::size_t known = 0;
        row.visitColumns([&](const char* column, auto& field) {
            known += cells.has(column);
            take(column, cells[column], field, row);
        });
        reportUnknown(row, known);
        return row;
    }

private:
    template <class Row>
    void take(const char* column, const Json& cell, int& field, Row& row) {
        const double number = numberIn(column, cell, row);
        const bool fits = number == std::floor(number) && std::abs(number) <= std::numeric_limits<int>::max();
        if (fits) field = static_cast<int>(number);
        else report(column, cell, row, "a whole number of 32 bits");
    }
    template <class Row>
    void take(const char* column, const Json& cell, float& field, Row& row) {
        field = static_cast<float>(numberIn(column, cell, row));
    }
    template <class Row>
    void take(const char*, const Json& cell, std::string& field, Row&) {
        field = cell.toText();
    }
    // Rows that share a text name the row that has it, or the whole text: 12, or TipsTable.Name.12.
    template <class Row>
    void take(const char* column, const Json& cell, LocalText& field, Row& row) {
        const std::string key = cell.toText().empty() ? keyOf(row) : cell.toText();
        field = key.find('.') == std::string::npos ? fmt::format("{}.{}.{}", table, column, key) : key;
    }

    template <class Row>
    double numberIn(const char* column, const Json& cell, Row& row) {
        const bool isEmpty = cell.isNull() || (cell.isText() && cell.toText().empty());
        if (!isEmpty && !cell.isNumber()) report(column, cell, row, "a number");
        return cell.isNumber() ? cell.toDouble() : 0.0;
    }
    template <class Row>
    void report(const char* column, const Json& cell, Row& row, std::string_view wanted) {
        problems.push_back(fmt::format("{} {}, {}: \"{}\" is not {}", table, keyOf(row), column, cell.toText(), wanted));
    }
    // Names with a small first letter are notes for the formulas.
    template <class Row>
    void reportUnknown(Row& row, std::size_t known) {
        for (const auto& [name, cell] : cells.members()) {
            if (known == cells.members().size()) return;
            bool isKnown = name.empty() || (name[0] >= 'a' && name[0] <= 'z');
            row.visitColumns([&](const char* column, const auto&) { isKnown = isKnown || name == column; });
            if (!isKnown) problems.push_back(fmt::format("{} {}: there is no column {}", table, keyOf(row), name));
        }
    }

    std::string_view table;
    const Json& cells;
    Problems& problems;
};
}  // namespace

Content::Content(std::string_view lines, Texts texts, Problems& problems) : texts(std::move(texts)) {
#define ADD_WAVES(Name) waves[#Name];
    WAVE_TABLES(ADD_WAVES)
    std::map<std::string, Json> written;
    while (!lines.empty()) {
        const std::string_view line = lines.substr(0, lines.find('\n'));
        lines.remove_prefix(std::min(line.size() + 1, lines.size()));
        const Json table = Json::parse(line);
        written[table[0].toText()] = table[1];
    }
    eachTable([&]<class Row>(std::string_view name, std::vector<Row>& rows) {
        const auto found = written.extract(std::string(name));
        if (found.empty()) return;
        for (const Json& cells : found.mapped().items()) rows.push_back(RowReader(name, cells, problems).read<Row>());
    });
    for (const auto& [name, rows] : written) problems.push_back("there is no table " + name);
}
