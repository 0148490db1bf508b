#include "pack/tables/writeDatabase.h"

#include <fmt/format.h>

#include <algorithm>
#include <stdexcept>

#include "engine/storage/Database.h"

namespace {
// The endings of a translated column's names. A plain name, without an ending, shows English. The game
// offers only languages that have columns, so those without any text get none.
std::vector<std::string> endingsOf(Column::Kind kind, const Texts& texts) {
    if (kind == Column::Kind::Price) return {"_en", "_30", "_zh", ""};
    std::vector<std::string> endings;
    for (const std::string_view language : languages)
        if (!texts.in(language).empty()) endings.push_back(fmt::format("_{}", language));
    return endings;
}

// Columns of the file: a translated one of the record makes many.
struct Stored {
    std::string name;
    std::string_view type;
    std::size_t place;     // in the row as it was written
    std::string language;  // of a translated text
};

std::vector<Stored> storedColumnsOf(const WrittenTable& table, const Texts& texts) {
    std::vector<Stored> stored;
    for (std::size_t place = 0; place < table.columns.size(); ++place) {
        const Column& column = table.columns[place];
        if (column.isTranslated()) {
            for (const std::string& ending : endingsOf(column.kind, texts))
                stored.push_back(
                    {column.name + ending, "text", place, ending.empty() ? "en" : ending.substr(1)});
        } else {
            const bool isText = column.kind == Column::Kind::Text,
                       isWhole = column.kind == Column::Kind::Whole;
            stored.push_back({column.name, isText ? "text" : isWhole ? "integer" : "real", place, ""});
        }
    }
    return stored;
}

// The game walks through a table as its rows are stored. A primary key sorts them, so it must not disturb
// their order.
std::string statementsFor(const WrittenTable& table, const std::vector<Stored>& stored) {
    const auto id = [](const WrittenTable::Row& row) { return row[0].number; };
    const bool isSorted = table.keyColumns == 1 && std::ranges::is_sorted(table.rows, {}, id);
    std::string columns, key;
    for (const Stored& column : stored)
        columns += fmt::format("{}\"{}\" {}", columns.empty() ? "" : ", ", column.name, column.type);
    if (isSorted)
        return fmt::format("create table \"{}\" ({}, primary key (\"{}\"))", table.name, columns,
                           stored[0].name);
    for (int i = 0; i < table.keyColumns; ++i)
        key += fmt::format("{}\"{}\"", i > 0 ? ", " : "", stored[i].name);
    return fmt::format("create table \"{0}\" ({1}); create unique index \"{0}Key\" on \"{0}\" ({2})",
                       table.name, columns, key);
}

void writeTable(Database& database, const WrittenTable& table, const Texts& texts) {
    const std::vector<Stored> stored = storedColumnsOf(table, texts);
    bool isFine = database.run(statementsFor(table, stored));
    std::string places = "?";
    for (std::size_t i = 1; i < stored.size(); ++i) places += ",?";
    Statement insert = database.prepare(fmt::format("insert into \"{}\" values ({})", table.name, places));
    for (const WrittenTable::Row& row : table.rows) {
        for (const Stored& column : stored) {
            const Cell& cell = row[column.place];
            if (column.type == "integer")
                insert.bind(static_cast<std::int64_t>(cell.number));
            else if (column.type == "real")
                insert.bind(cell.number);
            else
                insert.bind(std::string_view(
                    column.language.empty() ? cell.text : texts.inCell(column.language, cell.text)));
        }
        isFine = insert.run() && isFine;
    }
    if (!isFine) throw std::runtime_error("can't write the table " + table.name);
}
}  // namespace

void writeDatabase(const Content& content, const std::filesystem::path& file, const std::string& key) {
    std::filesystem::remove(file);
    Database database(file.string(), Database::Mode::Write, key);
    // Nobody reads a file that was not finished, so it needs no protection while it is written.
    database.run("pragma synchronous = off; pragma journal_mode = off; begin");
    for (const auto& [name, table] : content.all()) writeTable(database, table, content.texts);
    if (!database.run("commit")) throw std::runtime_error("can't write " + file.string());
}
