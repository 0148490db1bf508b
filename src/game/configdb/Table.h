#pragma once
#include <charconv>
#include <cstdint>
#include <deque>
#include <string>
#include <string_view>
#include <unordered_map>

#include "game/configdb/TableReader.h"

// All rows of a table, in the order of the file, and by their key. Rows stay where they are for the whole run.
template <class Row>
class Table {
public:
    const Row* find(int id) const { return findKey(keyOf(id, 0)); }
    // For the tables with a key of two numbers.
    const Row* find(int first, int second) const { return findKey(keyOf(first, second)); }
    const Row* find(std::string_view key) const;  // the same as a text: "3|12"

    auto begin() const { return rows.begin(); }
    auto end() const { return rows.end(); }
    std::size_t size() const { return rows.size(); }
    bool isEmpty() const { return rows.empty(); }

    // Reads the file until that has worked once. What an earlier, broken reading brought stays.
    void load(Database& database, std::string_view name, std::string_view language) {
        if (isWhole) return;
        isWhole = readRows<Row>(database, name, language, [this](const Row& row) {
            const std::uint64_t key = keyOf(row);
            if (byKey.contains(key)) return;  // the first row of a key wins
            byKey.emplace(key, &rows.emplace_back(row));
        });
    }
    // Another language: the rows take their texts from it.
    void translate(Database& database, std::string_view name, std::string_view language) {
        if (rows.empty()) return;
        readRows<Row>(database, name, language, [this](const Row& row) {
            const auto known = byKey.find(keyOf(row));
            if (known != byKey.end()) *known->second = row;
        });
    }

private:
    static constexpr int keyColumns = [] {
        if constexpr (requires { Row::keyColumns; }) return Row::keyColumns;
        return 1;
    }();

    static std::uint64_t keyOf(int first, int second) {
        return static_cast<std::uint64_t>(static_cast<std::uint32_t>(first)) << 32 | static_cast<std::uint32_t>(second);
    }
    static std::uint64_t keyOf(const Row& row) {
        int numbers[2] = {0, 0}, place = 0;
        const_cast<Row&>(row).visitColumns([&](const char*, const auto& field) {
            if constexpr (std::is_same_v<std::remove_cvref_t<decltype(field)>, int>) {
                if (place < keyColumns) numbers[place++] = field;
            }
        });
        return keyOf(numbers[0], numbers[1]);
    }
    const Row* findKey(std::uint64_t key) const {
        const auto found = byKey.find(key);
        return found == byKey.end() ? nullptr : found->second;
    }

    std::deque<Row> rows;
    std::unordered_map<std::uint64_t, Row*> byKey;
    bool isWhole = false;
};

template <class Row>
const Row* Table<Row>::find(std::string_view key) const {
    int first = 0, second = 0;
    const char *const begin = key.data(), *const end = begin + key.size();
    const auto [bar, firstError] = std::from_chars(begin, end, first);
    if (firstError != std::errc() || bar == end || *bar != '|') return nullptr;
    const auto [last, secondError] = std::from_chars(bar + 1, end, second);
    if (secondError != std::errc() || last != end) return nullptr;
    const bool isPlain = key == std::to_string(first) + "|" + std::to_string(second);  // not "03|12"
    return isPlain ? find(first, second) : nullptr;
}
