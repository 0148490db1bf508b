#pragma once
#include <map>
#include <set>
#include <string>
#include <string_view>
#include <vector>

#include "pack/tables/Texts.h"

class Json;

// A value as it was written, and what it is as a number. 0 when it is none.
struct Cell {
    explicit Cell(std::string text = "");
    std::string text;
    double number = 0.0;
    bool isNumber = false;
};

struct Column {
    enum class Kind { Whole, Decimal, Text, AllLanguages, Price };
    bool isNumber() const { return kind == Kind::Whole || kind == Kind::Decimal; }
    bool isTranslated() const { return !isNumber() && kind != Kind::Text; }  // its cells name a text

    std::string name;
    Kind kind;
};

// One table: the columns of its record, and the rows that were written for it.
class WrittenTable {
public:
    using Row = std::vector<Cell>;  // a cell for each column

    WrittenTable(std::string name, std::vector<Column> columns, int keyColumns)
        : name(std::move(name)), columns(std::move(columns)), keyColumns(keyColumns) {}

    void add(const Json& cells, Problems& problems);
    std::string keyOf(const Row& row) const;  // "12", or "3|12" in a table with a key of two numbers
    const Row* find(const std::string& key) const;
    const Cell& cell(const Row& row, std::string_view column) const { return row[placeOf(column)]; }
    std::size_t placeOf(std::string_view column) const;  // throws when there is no such column

    const std::string name;
    const std::vector<Column> columns;
    const int keyColumns;
    std::vector<Row> rows;

private:
    void findSlips(const Json& cells, const std::string& key, Problems& problems) const;
    Cell read(const Column& column, const Json& cell, const std::string& key, Problems& problems) const;

    std::map<std::string, std::size_t> places;  // of the rows, by key
};

// All tables of the game, with their texts.
class Content {
public:
    // `lines` has a table a line: ["ItemTable",[{"Id":1,...},...]].
    Content(std::string_view lines, Texts texts, Problems& problems);

    const WrittenTable& table(const std::string& name) const { return tables.at(name); }
    const std::map<std::string, WrittenTable>& all() const { return tables; }
    const Texts texts;
    std::set<std::string> pictures;  // content paths of all that are drawn; none while nobody knows

private:
    std::map<std::string, WrittenTable> tables;
};
