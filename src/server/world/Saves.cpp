/*
 * Turns a player's save from uploaded JSON into rows of the database and back, with SQL put
 * together from the descriptions in saveLists. An upload takes two steps: readSaveChanges parses
 * and limits it without the database, then Saves::change stores the result. The id is the first
 * number of a row, and a text is bound and read after the numbers, so it has to be the last of
 * list.columns. Errors of the database show in the Store's attempt, not here.
 */
#include "server/world/Saves.h"

#include <fmt/format.h>

#include <algorithm>
#include <bit>
#include <map>
#include <optional>

#include "engine/base/Log.h"
#include "engine/base/lists.h"
#include "engine/base/numbers.h"
#include "game/configdb/ExcelDB.h"
#include "game/configdb/PlayerSave.h"

namespace {
constexpr int mostRows = 20'000;    // in one upload; a save after years has half of them
constexpr int mostFound = 10'000;   // things of a kind that are kept
constexpr int highestId = 100'000;  // that the tables give
constexpr std::size_t longestText = 500;
constexpr std::size_t mostAtOnce = 16;  // rows that one statement writes

// Compares addresses: a copy of the list would not count.
bool hasText(const SaveList& list) { return &list == &saveList::arti; }

std::vector<std::string_view> columnsOf(const SaveList& list) {
    std::vector<std::string_view> columns = split(list.columns, ',');
    // No column may be blank: find_first_not_of would give npos, and so much can't be removed.
    for (std::string_view& column : columns) column.remove_prefix(column.find_first_not_of(' '));
    return columns;
}

std::optional<std::vector<int>> parseNumbers(std::string_view text) {
    std::vector<int> numbers;
    for (const std::string_view part : split(text, ',')) {
        const std::optional<int> number = parseInt(part);
        if (!number) return std::nullopt;
        numbers.push_back(*number);
    }
    return numbers;
}

// "3,7"; an artifact has a text with commas of its own, between quotes:
// "12,105,3,6,4,'101|2|3.5,104|1|12',0,2,0".
std::optional<SaveRow> parseSaveRow(const SaveList& list, std::string text) {
    SaveRow row;
    if (hasText(list)) {
        // In the example the closing quote and its comma are erased with the text, so
        // "12,105,3,6,4,0,2,0" is left, eight numbers. Without a first quote start + 1 wraps to 0,
        // which does no harm, as the check comes before start is used.
        const std::size_t start = text.find('\'');
        const std::size_t end = text.find("',", start + 1);
        if (start == text.npos || end == text.npos) return std::nullopt;
        row.text = text.substr(start + 1, end - start - 1);
        text.erase(start, end + 2 - start);
    }
    std::optional<std::vector<int>> numbers = parseNumbers(text);
    if (!numbers || static_cast<int>(numbers->size()) != list.numbers) return std::nullopt;
    const int id = numbers->front();
    // Ids from the tables have a fixed limit. Those of found things have none, so Saves::change
    // limits their count instead.
    if (row.text.size() > longestText || id < 0 || (!list.isFound && id > highestId)) return std::nullopt;
    row.numbers = std::move(*numbers);
    return row;
}

template <class Row>
SaveRow saveRowOf(Row& row) {
    SaveRow result;
    row.visitColumns([&result](const char*, const auto& column) {
        // What fits into a list of ints is a number; anything else has to be the text.
        if constexpr (requires { result.numbers.push_back(column); }) {
            result.numbers.push_back(column);
        } else {
            result.text = column;
        }
    });
    return result;
}

// Writes so many rows of one list at once.
std::string writingSql(const SaveList& list, std::size_t rows) {
    std::string places = "(?", changes, all;
    // Columns "id, num" and two rows give "(?, ?, ?), (?, ?, ?)", where the first place is the
    // uid. The update names every column, since SqliteConnection replaces the whole row.
    for (const std::string_view column : columnsOf(list)) {
        places += ", ?";
        changes += fmt::format("{0}{1} = excluded.{1}", changes.empty() ? "" : ", ", column);
    }
    for (std::size_t i = 0; i < rows; ++i) all += (i ? ", " : "") + places + ")";
    return fmt::format("insert into {} (uid, {}) values {} on conflict (uid, id) do update set {}",
                       list.table, list.columns, all, changes);
}

// No row twice: one statement could not write it.
std::vector<SaveRow> lastOfEach(std::vector<SaveRow> rows) {
    std::map<int, SaveRow> last;
    for (SaveRow& row : rows) {
        const int id = row.numbers.front();
        // The later row wins: 3,7 and then 3,9 leave 3,9.
        last.insert_or_assign(id, std::move(row));
    }
    rows.clear();
    for (auto& [id, row] : last) rows.push_back(std::move(row));
    return rows;
}

Json readRow(const SaveList& list, const Store::Rows& rows) {
    Json row;
    for (int i = 0; i < list.numbers; ++i) {
        // The answer is one longer than the stored row: 12,105 becomes 12,0,105.
        if (&list == &saveList::towerArti && i == 1) row.add(0);  // a place that nobody reads
        row.add(rows.toInt(i));
    }
    return row;
}

// Some of the list, so that no upload keeps the others waiting: `room` is left for all its lists together.
SaveChange readSaveChange(const SaveList& list, const Json& json, int& room) {
    SaveChange change{&list, {}, {}};
    const Json::Items &removed = json["rmv"].items(), &rows = json["upd"].items();
    // Removals come first and use up room too: with room for 100, 90 removals leave 10 rows. A row
    // that can't be parsed also costs its place.
    for (std::size_t i = 0; i < removed.size() && room > 0; ++i, --room) {
        change.removed.push_back(removed[i].toInt());
    }
    for (std::size_t i = 0; i < rows.size() && room > 0; ++i, --room) {
        std::optional<SaveRow> row = parseSaveRow(list, rows[i].toText());
        if (row) change.rows.push_back(std::move(*row));
    }
    // Counted before lastOfEach, so that a duplicate is not reported as impossible.
    const std::size_t leftOut = removed.size() - change.removed.size() + rows.size() - change.rows.size();
    if (leftOut) Log::error(fmt::format("{} impossible rows for {} are left out", leftOut, list.table));
    change.rows = lastOfEach(std::move(change.rows));
    return change;
}
}  // namespace

SaveChanges readSaveChanges(const Json& upload) {
    SaveChanges changes;
    int room = mostRows;
    for (const SaveList* const list : saveLists) {
        if (!upload.has(list->upload)) continue;
        // The upload holds a list as JSON inside a text, hence the second parsing.
        changes.push_back(readSaveChange(*list, Json::parse(upload[list->upload].toText()), room));
    }
    return changes;
}

Saves::Saves(Store& store) : store(store) {
    for (const SaveList* const list : saveLists) {
        std::string columns;
        for (const std::string_view column : columnsOf(*list)) {
            const bool isText = hasText(*list) && column == "subEntry";
            columns += fmt::format("{} {}, ", column, isText ? "text" : "integer");
        }
        store.run(
            fmt::format("create table if not exists {} (uid integer, {}primary key (uid, id)) without rowid",
                        list->table, columns));
    }
}

void Saves::begin(int uid) {
    // Overwrites rows with the same id but removes none: older ones stay unless clear() came
    // first.
    PlayerSave save = ExcelDB::Instance().firstSave();
    const auto put = [&](const SaveList& list, auto& table) {
        std::vector<SaveRow> rows;
        for (auto& row : table) rows.push_back(saveRowOf(row));
        write(uid, list, rows);
    };
    put(saveList::item, save.saveItemTable);
    put(saveList::role, save.saveRole1Table);
    put(saveList::setting, save.saveSettingTable);
    put(saveList::stat, save.saveStatTable);
    put(saveList::equip, save.saveEquipTable);
    put(saveList::arti, save.saveArtiTable);
    put(saveList::towerArti, save.save2TowerArtiTable);
    put(saveList::gem, save.saveGemTable);
}

Json Saves::read(int uid) {
    Json save;
    for (const SaveList* const list : saveLists) {
        Json rows{Json::Items{}}, texts{Json::Items{}};
        const std::string sql =
            fmt::format("select {} from {} where uid = ? order by id", list->columns, list->table);
        Store::Rows found = store.rows(sql, uid);
        while (found.next()) {
            rows.add(readRow(*list, found));
            // Grows in step with the rows: the third text belongs to the third artifact.
            if (hasText(*list)) texts.add(found.toText(list->numbers));
        }
        save.set(list->reply, std::move(rows));
        if (hasText(*list)) save.set("artiSubs", std::move(texts));
    }
    return save;
}

void Saves::change(int uid, const SaveChanges& changes) {
    for (const SaveChange& change : changes) {
        const std::string_view table = change.list->table;
        const std::string removal = fmt::format("delete from {} where uid = ? and id = ?", table);
        // Removals go first: they lower the count that isFull sees, and an id that is both removed
        // and sent ends up stored.
        for (const int id : change.removed) store.write(removal, uid, id);
        if (!change.rows.empty() && isFull(uid, *change.list)) {
            write(uid, *change.list, knownRows(uid, change));  // what he has may still get better
        } else {
            write(uid, *change.list, change.rows);
        }
    }
}

// Takes 29 rows as 16, 8, 4 and 1, and does nothing when there are none.
void Saves::write(int uid, const SaveList& list, std::span<const SaveRow> rows) {
    while (!rows.empty()) {
        // 16, 8, 4, 2 and 1 at once: each is a statement that the database has to learn.
        const std::size_t count = std::bit_floor(std::min(rows.size(), mostAtOnce));
        std::vector<SqlValue> values;
        for (const SaveRow& row : rows.first(count)) {
            // Order and number of the values must match the places in writingSql: uid, numbers,
            // text. The texts are only viewed, so the rows have to live until writeAll is done.
            values.emplace_back(uid);
            values.insert(values.end(), row.numbers.begin(), row.numbers.end());
            if (hasText(list)) values.emplace_back(row.text);
        }
        store.writeAll(writingSql(list, count), values);
        rows = rows.subspan(count);
    }
}

bool Saves::isFull(int uid, const SaveList& list) {
    // The other lists need no count, as parseSaveRow limits their ids.
    if (!list.isFound) return false;
    return store.number(fmt::format("select count(*) from {} where uid = ?", list.table), uid) >= mostFound;
}

std::vector<SaveRow> Saves::knownRows(int uid, const SaveChange& change) {
    const std::string search = fmt::format("select 1 from {} where uid = ? and id = ?", change.list->table);
    std::vector<SaveRow> known = change.rows;
    // number() gives 0 for an id that he doesn't have, and that row goes.
    std::erase_if(known, [&](const SaveRow& row) { return !store.number(search, uid, row.numbers.front()); });
    if (known.size() < change.rows.size())
        Log::error(fmt::format("player {} has too much in {}", uid, change.list->table));
    return known;
}

void Saves::clear(int uid) {
    // Follows saveLists like the constructor, so a list added there is cleared too.
    for (const SaveList* const list : saveLists) {
        store.write(fmt::format("delete from {} where uid = ?", list->table), uid);
    }
}
