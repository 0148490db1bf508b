#include "pack/tables/writeDatabase.h"

#include <fmt/format.h>

#include <algorithm>
#include <stdexcept>

#include "engine/storage/Database.h"

namespace {
// The languages of a translated column; the plain column, without an ending, shows English.
struct Endings {
    std::vector<std::string_view> languages;
    bool hasPlain = false;
};

template <class Field>
const Endings& endingsOf() {
    static const Endings endings = [] {
        if (std::is_same_v<Field, ChineseText>) return Endings{{"zh"}, false};
        if (std::is_same_v<Field, PriceText>) return Endings{{"en", "30", "zh"}, true};
        Endings all{{languages.begin(), languages.end()}, false};
        if (std::is_same_v<Field, NumberedText>) {
            std::erase_if(all.languages, [](auto one) { return one == "zh" || one == "en" || one == "41"; });
            all.hasPlain = true;
        }
        return all;
    }();
    return endings;
}

template <class Field>
constexpr bool isTranslated = std::is_base_of_v<LocalText, Field>;

std::string columnsOf(const char* name, const int&) { return fmt::format("\"{}\" integer", name); }
std::string columnsOf(const char* name, const float&) { return fmt::format("\"{}\" real", name); }
std::string columnsOf(const char* name, const std::string&) { return fmt::format("\"{}\" text", name); }
template <class Field>
    requires isTranslated<Field>
std::string columnsOf(const char* name, const Field&) {
    std::vector<std::string> columns;
    for (const std::string_view language : endingsOf<Field>().languages)
        columns.push_back(fmt::format("\"{}_{}\" text", name, language));
    if (endingsOf<Field>().hasPlain) columns.push_back(fmt::format("\"{}\" text", name));
    return fmt::format("{}", fmt::join(columns, ", "));
}

void put(Statement& insert, const Texts&, const int& field) { insert.bind(field); }
// Stored as it was written, 0.421 and not 0.42100000381.
void put(Statement& insert, const Texts&, const float& field) { insert.bind(std::stod(fmt::format("{}", field))); }
void put(Statement& insert, const Texts&, const std::string& field) { insert.bind(std::string_view(field)); }
template <class Field>
    requires isTranslated<Field>
void put(Statement& insert, const Texts& texts, const Field& name) {
    for (const std::string_view language : endingsOf<Field>().languages)
        insert.bind(std::string_view(texts.find(language, name)));
    if (endingsOf<Field>().hasPlain) insert.bind(std::string_view(texts.find("en", name)));
}

// The game reads rows in the order of the file, so they are stored as they come: a primary key would sort them.
template <class Row>
std::string statementsFor(std::string_view table, std::vector<Row>& rows) {
    std::vector<std::string> columns;
    std::vector<std::string> names;
    Row row;
    row.visitColumns([&](const char* name, const auto& field) {
        columns.push_back(columnsOf(name, field));
        names.push_back(fmt::format("\"{}\"", name));
    });
    names.resize(keyColumnsOf<Row>());
    if constexpr (requires { row.Id; }) {
        if (names.size() == 1 && std::ranges::is_sorted(rows, {}, &Row::Id)) {
            columns[0] += " primary key";
            return fmt::format("create table \"{}\" ({});", table, fmt::join(columns, ", "));
        }
    }
    return fmt::format("create table \"{0}\" ({1}); create unique index \"{0}Key\" on \"{0}\" ({2});", table,
                       fmt::join(columns, ", "), fmt::join(names, ", "));
}

template <class Row>
void writeTable(Database& database, const Texts& texts, std::string_view table, std::vector<Row>& rows) {
    bool isFine = database.run(statementsFor(table, rows));
    if (rows.empty() || !isFine) return;
    const int columns = database.prepare(fmt::format("select * from \"{}\"", table)).columns();
    std::string places = "?";
    for (int i = 1; i < columns; ++i) places += ",?";
    Statement insert = database.prepare(fmt::format("insert into \"{}\" values ({})", table, places));
    for (Row& row : rows) {
        row.visitColumns([&](const char*, const auto& field) { put(insert, texts, field); });
        isFine = insert.run() && isFine;
    }
    if (!isFine) throw std::runtime_error(fmt::format("can't write the table {}", table));
}
}  // namespace

void writeDatabase(Content& content, const std::filesystem::path& file, const std::string& key) {
    std::filesystem::remove(file);
    Database database(file.string(), Database::Mode::Write, key);
    database.run("pragma synchronous = off; pragma journal_mode = off; begin");  // a broken run starts anew
    content.eachTable([&](std::string_view name, auto& rows) { writeTable(database, content.texts, name, rows); });
    if (!database.run("commit")) throw std::runtime_error("can't write " + file.string());
}
