#pragma once
#include <memory>
#include <string>
#include <string_view>
#include <unordered_map>
#include <variant>

#include "engine/storage/Database.h"

// Small things that this device remembers: numbers and texts by name. What set has taken survives a crash. A
// spoilt file is put aside, and a new one begun with all that can still be read.
class KeyValueStore {
public:
    explicit KeyValueStore(std::string file);
    // The game's own, in the data folder.
    static KeyValueStore& instance();

    // An entry of the other kind counts as missing.
    int number(std::string_view key, int missing = 0) const;
    std::string text(std::string_view key, std::string_view missing = "") const;
    bool has(std::string_view key) const { return entries.contains(std::string(key)); }

    // False when the disk refuses: then it is remembered until the game ends.
    bool set(std::string_view key, int number);
    bool set(std::string_view key, std::string_view text);
    bool set(std::string_view key, const char* text) { return set(key, std::string_view(text)); }
    void remove(std::string_view key);

private:
    using Entry = std::variant<int, std::string>;
    void readAll();
    void writeAll();
    bool makeTable();
    template <class Value>
    bool write(std::string_view key, Value value);

    std::unique_ptr<Database> database;
    Statement insert;  // of an entry; there as soon as the table is
    bool hasTable = false;
    std::unordered_map<std::string, Entry> entries;  // reading never waits for the disk
};
