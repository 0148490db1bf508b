#pragma once
#include <cstdint>
#include <list>
#include <string_view>
#include <unordered_map>

#include "game/configdb/columnPlaces.h"

class Database;

// What the tables of all records share: their rows by key.
class AnyTable {
public:
    // Reads the file until that has worked once. What an earlier, broken reading brought stays.
    void load(Database& database, std::string_view name, std::string_view language);
    // Another language: the rows that are there take their texts from it.
    void translate(Database& database, std::string_view name, std::string_view language);

protected:
    AnyTable(const ColumnPlaces& columns, int keyColumns) : columns(columns), keyColumns(keyColumns) {}
    ~AnyTable() = default;

    const void* findRow(int first, int second) const;
    const void* findRow(std::string_view key) const;

private:
    virtual void* add() = 0;

    const ColumnPlaces& columns;
    const int keyColumns;  // the first ones
    std::unordered_map<std::uint64_t, void*> byKey;
    bool isWhole = false;
};

// All rows of a table, in the order of the file, and by their key. Rows never move.
template <class Row>
class Table : public AnyTable {
public:
    Table() : AnyTable(placesOf<Row>(), keyColumnsOf()) {}

    const Row* find(int id) const { return static_cast<const Row*>(findRow(id, 0)); }
    // For the tables with a key of two numbers.
    const Row* find(int first, int second) const { return static_cast<const Row*>(findRow(first, second)); }
    // The same as a text: "3|12".
    const Row* find(std::string_view key) const { return static_cast<const Row*>(findRow(key)); }

    auto begin() const { return rows.begin(); }
    auto end() const { return rows.end(); }
    std::size_t size() const { return rows.size(); }
    bool isEmpty() const { return rows.empty(); }

private:
    static constexpr int keyColumnsOf() {
        if constexpr (requires { Row::keyColumns; }) return Row::keyColumns;
        return 1;
    }
    void* add() override { return &rows.emplace_back(); }

    std::list<Row> rows;  // compiles in a third of a deque's time, which counts for eighty tables
};
