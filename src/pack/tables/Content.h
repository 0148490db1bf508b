#pragma once
#include <map>
#include <string>
#include <string_view>
#include <tuple>
#include <variant>
#include <vector>

#include "game/configdb/allTables.h"
#include "pack/tables/Texts.h"

class Json;

// What breaks a rule, a line each. All of it is told at once.
using Problems = std::vector<std::string>;

// Every row of every table, as it was written. A translated column holds the name of its text.
class Content {
public:
    // `tables` has a table a line: ["ItemTable",[{"Id":1,...},...]].
    Content(std::string_view tables, Texts texts, Problems& problems);

    template <class Row>
    std::vector<Row>& rows() {
        return std::get<std::vector<Row>>(tables);
    }
    // Calls visit("ItemTable", rows) for each.
    template <class Visit>
    void eachTable(Visit visit) {
#define VISIT_TABLE(Name) visit(std::string_view(#Name), rows<Name>());
        CONFIG_TABLES(VISIT_TABLE)
        SAVE_TABLES(VISIT_TABLE)
#undef VISIT_TABLE
        for (auto& [name, table] : waves) visit(std::string_view(name), table);
    }

    std::map<std::string, std::vector<StageXTable>, std::less<>> waves;
    const Texts texts;

private:
#define LIST_OF_ROWS(Name) std::vector<Name>,
    std::tuple<CONFIG_TABLES(LIST_OF_ROWS) SAVE_TABLES(LIST_OF_ROWS) std::monostate> tables;
#undef LIST_OF_ROWS
};

template <class Row>
constexpr int keyColumnsOf() {
    if constexpr (requires { Row::keyColumns; }) return Row::keyColumns;
    return 1;
}

// "12", or "3|12" in a table with a key of two numbers.
template <class Row>
std::string keyOf(Row& row) {
    std::string key;
    int left = keyColumnsOf<Row>();
    row.visitColumns([&](const char*, const auto& field) {
        if constexpr (std::is_same_v<std::remove_cvref_t<decltype(field)>, int>)
            if (left-- > 0) key += (key.empty() ? "" : "|") + std::to_string(field);
    });
    return key;
}
