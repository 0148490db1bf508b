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
    for (const char letter : name) result += letter == '"' ? "\"\"" : std::string(1, letter);
    return result + "\"";
}
}  // namespace

bool TableReader::open() {
    const Statement all = database.prepare("select * from " + quoted(table) + " limit 0");
    std::vector<std::string> known;
    for (int place = 0; place < all.columns(); ++place) known.push_back(lowered(all.column(place)));
    if (known.empty()) {
        Log::errorOnce("config database: can't read the table " + table);
        return false;
    }
    const auto has = [&known](const std::string& column) {
        return std::find(known.begin(), known.end(), lowered(column)) != known.end();
    };
    std::string list;
    for (const std::string& column : wanted) {
        const std::string translated = column + "_" + language;  // the text in the language that is shown
        const std::string chosen = has(translated) ? quoted(translated) : has(column) ? quoted(column) : "null";
        list += (list.empty() ? "" : ", ") + chosen;
    }
    rows = database.prepare("select " + list + " from " + quoted(table));
    return !rows.hasFailed();
}

bool TableReader::next() { return rows.next(); }
