#pragma once
#include <charconv>
#include <deque>
#include <string>
#include <string_view>
#include <type_traits>
#include <utility>
#include <vector>

// What has changed in one table, as items of JSON lists.
struct TableChanges {
    std::string removed, changed, added;
};

// For a text within JSON.
void appendEscaped(std::string& to, std::string_view text);

// Rows of a player's save, in the order in which they came, and by their id. A row is changed in place:
//     if (SaveGemTable* gem = ExcelDB::Instance().SaveGemTable(id)) gem->LockSelf = 1;
// What has changed is found by comparing, so nobody needs to say so. A deleted row can still be read by who
// holds it, until the next login.
template <class Row>
class SaveTable {
    struct Entry {
        Row row;
        Row reported;  // as the server knows it
        Row seen;      // as the last look found it
        bool isThere = false;
        bool isReported = false;
        bool isSeen = false;
    };

public:
    // Ids lie in one flat array. What counts them up never gets this far; a broken save might.
    static constexpr int idLimit = 1 << 20;
    static constexpr bool isId(int id) { return id >= 0 && id < idLimit; }

    SaveTable() = default;
    SaveTable(SaveTable&&) = default;
    SaveTable& operator=(SaveTable&&) = default;
    // A copy has the rows, and nothing of what was told about them.
    SaveTable(const SaveTable& others) {
        for (const Row& row : others) Insert(row);
    }
    SaveTable& operator=(const SaveTable& others) { return *this = SaveTable(others); }

    Row* find(int id) {
        if (static_cast<std::size_t>(id) >= byId.size()) return nullptr;  // negative ones are huge then
        Entry* const entry = byId[id];
        return entry && entry->isThere ? &entry->row : nullptr;
    }
    const Row* find(int id) const { return const_cast<SaveTable*>(this)->find(id); }
    bool contains(int id) const { return find(id) != nullptr; }
    std::size_t size() const { return count; }
    bool isEmpty() const { return count == 0; }

    // Takes the place of a row with the same id. Null for an id that can't be.
    Row* Insert(const Row& row) {
        if (!isId(row.Id)) return nullptr;
        const std::size_t id = static_cast<std::size_t>(row.Id);
        if (id >= byId.size()) byId.resize(id + 1);
        if (!byId[id]) byId[id] = &entries.emplace_back();
        Entry& entry = *byId[id];
        if (!entry.isThere) ++count;
        entry.row = row;
        entry.isThere = true;
        return &entry.row;
    }
    void Delete(int id) {
        if (!contains(id)) return;
        byId[id]->isThere = false;
        --count;
    }
    void clear() {
        byId.clear();
        entries.clear();
        count = 0;
        wasCleared = true;
    }

    // Whether anything is different from the last call.
    bool hasChanged() {
        bool isDifferent = std::exchange(wasCleared, false);
        for (Entry& entry : entries) {
            if (entry.isThere == entry.isSeen && (!entry.isThere || entry.row == entry.seen)) continue;
            see(entry);
            isDifferent = true;
        }
        return isDifferent;
    }
    // Whatever this row has become, it is no news.
    void overlook(int id) {
        if (contains(id)) see(*byId[id]);
    }

    // Walks the rows; inserting and deleting meanwhile is fine.
    template <class Table, class Value>
    class Walk {
    public:
        Walk(Table& table, std::size_t place) : table(table), place(place) { skipDeleted(); }
        Value& operator*() const { return table.entries[place].row; }
        Walk& operator++() {
            ++place;
            skipDeleted();
            return *this;
        }
        bool operator!=(std::nullptr_t) const { return place < table.entries.size(); }

    private:
        void skipDeleted() {
            while (place < table.entries.size() && !table.entries[place].isThere) ++place;
        }
        Table& table;
        std::size_t place;
    };
    auto begin() { return Walk<SaveTable, Row>(*this, 0); }
    auto begin() const { return Walk<const SaveTable, const Row>(*this, 0); }
    std::nullptr_t end() const { return nullptr; }

    // Adds what differs from the last call, which counts as told from now on.
    void report(TableChanges& changes) {
        for (Entry& entry : entries) {
            if (entry.isThere && !entry.isReported) {
                appendRow(changes.added, entry.row);
            } else if (entry.isThere && entry.row != entry.reported) {
                appendRow(changes.changed, entry.row);
            } else if (!entry.isThere && entry.isReported) {
                appendItem(changes.removed);
                appendNumber(changes.removed, entry.row.Id);
            } else {
                continue;
            }
            entry.isReported = entry.isThere;
            entry.reported = entry.row;
        }
    }

private:
    static void see(Entry& entry) {
        entry.isSeen = entry.isThere;
        entry.seen = entry.row;
    }

    static void appendItem(std::string& text) { text += text.empty() ? "\n    " : ",\n    "; }
    static void appendNumber(std::string& text, int number) {
        char digits[12];
        text.append(digits, std::to_chars(digits, digits + sizeof digits, number).ptr);
    }
    // "12,105,3": the columns in their order, texts between single quotes.
    static void appendRow(std::string& text, Row& row) {
        appendItem(text);
        text += '"';
        const std::size_t start = text.size();
        row.visitColumns([&](const char*, const auto& column) {
            if (text.size() > start) text += ',';
            if constexpr (std::is_same_v<decltype(column), const int&>) {
                appendNumber(text, column);
            } else {
                text += '\'';
                appendEscaped(text, column);
                text += '\'';
            }
        });
        text += '"';
    }

    std::deque<Entry> entries;  // they never move
    std::vector<Entry*> byId;
    std::size_t count = 0;
    bool wasCleared = false;
};
