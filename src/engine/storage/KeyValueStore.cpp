/*
 * Keeps numbers and texts in a map and mirrors every change into an SQLite table. Lookups touch
 * only the map; set changes the map first and the row second, so a refused write still leaves the
 * value for this run. The constructor fills the map from the file, and when the file is spoilt it
 * saves what it can through that same map into a new file.
 */
#include "engine/storage/KeyValueStore.h"

#include <filesystem>

#include "engine/base/Log.h"
#include "engine/storage/Files.h"

namespace fs = std::filesystem;

namespace {
// The value column has no declared type on purpose: SQLite then stores an int as an integer and a
// text as a text, and readAll tells them apart with typeof.
constexpr const char* layout =
    "pragma journal_mode = wal; pragma synchronous = normal;"
    "create table if not exists Entry (key text primary key, value) without rowid";

// The database must be closed before this. The "-wal" and "-shm" files belong to the old file and
// may not lie beside a new one of the same name.
void putAside(const std::string& file) {
    std::error_code problem;
    fs::rename(file, file + ".spoilt", problem);
    for (const char* rest : {"-wal", "-shm"}) fs::remove(file + rest, problem);
    Log::error("spoilt, put aside and begun anew: " + fs::path(file).filename().string());
}
}  // namespace

// Another data folder gets a new store and the old one is destroyed, so don't keep the reference
// across such a change.
KeyValueStore& KeyValueStore::instance() {
    static std::string folder;
    static std::unique_ptr<KeyValueStore> store;
    if (!store || folder != Files::dataFolder()) {
        folder = Files::dataFolder();
        store =
            std::make_unique<KeyValueStore>(folder + "/" + std::string(Files::storeFolder) + "/values.db");
    }
    return *store;
}

KeyValueStore::KeyValueStore(std::string file) {
    std::error_code problem;
    fs::create_directories(fs::path(file).parent_path(), problem);
    database = std::make_unique<Database>(file, Database::Mode::Write);
    if (database->isSpoiltAnywhere()) {
        // Whatever can still be read goes into the map before the file is let go; the reset then
        // closes it, so that it can be renamed.
        if (database->isOpen()) readAll();
        database.reset();
        putAside(file);
        database = std::make_unique<Database>(file, Database::Mode::Write);
    }
    if (!makeTable()) return;
    // After an ordinary start the map is still empty and writeAll does nothing. After a spoilt
    // file it carries the rescued entries into the new table.
    writeAll();
    readAll();
}

void KeyValueStore::writeAll() {
    for (const auto& [key, entry] : entries) {
        std::visit([this, &key = key](const auto& value) { write(key, value); }, entry);
    }
}

void KeyValueStore::readAll() {
    for (Statement rows = database->prepare("select key, value, typeof(value) from Entry"); rows.next();) {
        Entry& entry = entries[std::string(rows.toText(0))];
        if (rows.toText(2) == "integer") {
            entry = rows.toInt(1);
        } else {
            entry = std::string(rows.toText(1));
        }
    }
}

int KeyValueStore::number(std::string_view key, int missing) const {
    const auto found = entries.find(std::string(key));
    // There is no conversion between the kinds: after set("a", "5"), number("a") gives what was
    // named for missing, not 5.
    const int* const number = found == entries.end() ? nullptr : std::get_if<int>(&found->second);
    return number ? *number : missing;
}

std::string KeyValueStore::text(std::string_view key, std::string_view missing) const {
    const auto found = entries.find(std::string(key));
    const std::string* const text =
        found == entries.end() ? nullptr : std::get_if<std::string>(&found->second);
    return text ? *text : std::string(missing);
}

bool KeyValueStore::makeTable() {
    hasTable = database->isOpen() && database->run(layout);
    // SQLite compiles a statement against the tables that exist, so this can only follow the
    // layout.
    if (hasTable) insert = database->prepare("insert or replace into Entry values (?, ?)");
    return hasTable;
}

template <class Value>
bool KeyValueStore::write(std::string_view key, Value value) {
    if (!hasTable && !makeTable()) return false;  // the disk may have been full before
    return insert.bind(key).bind(value).run();
}

bool KeyValueStore::set(std::string_view key, int number) {
    entries[std::string(key)] = number;
    return write(key, number);
}

bool KeyValueStore::set(std::string_view key, std::string_view text) {
    Entry& entry = entries[std::string(key)];
    if (std::string* const last = std::get_if<std::string>(&entry)) {
        last->assign(text);  // a running battle is written again and again, and needs as much room
    } else {
        entry = std::string(text);
    }
    return write(key, text);
}

// A key that the map doesn't hold costs no access to the disk.
void KeyValueStore::remove(std::string_view key) {
    if (entries.erase(std::string(key)) == 0 || !database->isOpen()) return;
    database->prepare("delete from Entry where key = ?").bind(key).run();
}
