/*
 * Gives access to two kinds of tables: read-only configuration from a database file, and the
 * player's own save, which lives in Player. Every configuration accessor passes through load(), so
 * LoadExcelDB() has to succeed before there is anything to read. Macros write out the accessors
 * from the lists of tables. A new save is filled from configuration tables that bear the names of
 * its row types.
 */
#include "game/configdb/ExcelDB.h"

#include <set>
#include <unordered_map>

#include "engine/base/Log.h"
#include "engine/object/typeName.h"
#include "engine/platform/Settings.h"
#include "engine/storage/Database.h"
#include "engine/storage/JsonRecord.h"
#include "game/configdb/Player.h"
#include "game/configdb/PlayerSave.h"
#include "game/configdb/allTables.h"
#include "game/configdb/hasTextsIn.h"

// One member for each name in CONFIG_TABLES, such as ofStageTable. The wave tables all have the
// same row type, so they are kept by name in a map.
struct ExcelDB::Tables {
#define TABLE_MEMBER(Name) Table<::Name> of##Name;
    CONFIG_TABLES(TABLE_MEMBER)
    std::unordered_map<std::string, Table<StageXTable>> ofWaves;
};

ExcelDB::ExcelDB() : tables(std::make_unique<Tables>()), report(std::make_unique<SaveReport>()) {}
// Defined here, where Tables is complete, as its unique_ptr needs that to delete it.
ExcelDB::~ExcelDB() = default;

namespace {
// None, and a line in the log, when it is spoilt.
std::unique_ptr<Database> open(const std::string& file, bool isCheckedWhole) {
    auto opened =
        std::make_unique<Database>(file, Database::Mode::ReadOnly, Settings::text("secrets.database_key"));
    // The search through the whole file is made only on request.
    if (opened->isOpen() && !(isCheckedWhole && opened->isSpoiltAnywhere())) return opened;
    Log::error("config database: " + file + " is missing, damaged or has another key");
    return nullptr;
}

std::set<std::string, std::less<>> textColumns;

void readTextColumns(Database& database) {
    textColumns.clear();
    // table_info gives a row for each column of the table, with the column's name at index 1.
    constexpr int name = 1;
    Statement columns = database.prepare("pragma table_info(TipsTable)");
    while (columns.next()) textColumns.emplace(columns.toText(name));
}
}  // namespace

// For "en" it looks for Name_en. TipsTable speaks for all tables, and before a database is loaded
// the answer is no.
bool hasTextsIn(std::string_view language) { return textColumns.contains("Name_" + std::string(language)); }

bool ExcelDB::LoadExcelDB(const std::string& excelDbPath) {
    std::unique_ptr<Database> opened = open(excelDbPath, false);
    if (!opened) return false;
    // Replaced only after the new file has opened, so a failed load leaves the old database in
    // use.
    database = std::move(opened);
    readTextColumns(*database);
    return true;
}

// Opens the file for itself and closes it again; the database in use is not touched.
bool ExcelDB::IsWhole(const std::string& excelDbPath) { return open(excelDbPath, true) != nullptr; }

void ExcelDB::SetLanguage(std::string_view newLanguage) {
    if (language == newLanguage) return;
    language = newLanguage;
    // Without a database the language is just remembered, and load() passes it on later.
    if (!database) return;
#define TRANSLATE(Name) tables->of##Name.translate(*database, #Name, language);
    CONFIG_TABLES(TRANSLATE)
}

void ExcelDB::load(AnyTable& table, std::string_view name) {
    if (database) table.load(*database, name, language);
}

// The three lookups go through the first accessor, so they load as well. The leading :: is needed
// because the method hides the row type of the same name.
#define TABLE_ACCESS(Name)                                                                    \
    const ::Table<::Name>& ExcelDB::Name() {                                                  \
        load(tables->of##Name, #Name);                                                        \
        return tables->of##Name;                                                              \
    }                                                                                         \
    const ::Name* ExcelDB::Name(int key) { return Name().find(key); }                         \
    const ::Name* ExcelDB::Name(int first, int second) { return Name().find(first, second); } \
    const ::Name* ExcelDB::Name(std::string_view key) { return Name().find(key); }
CONFIG_TABLES(TABLE_ACCESS)

#define WAVE_ACCESS(Name)                                              \
    const Table<StageXTable>& ExcelDB::Name() { return waves(#Name); } \
    const StageXTable* ExcelDB::Name(int key) { return Name().find(key); }
WAVE_TABLES(WAVE_ACCESS)

const Table<StageXTable>& ExcelDB::waves(std::string_view name) {
    // Made on first use. References into an unordered_map stay valid as it grows, so callers may
    // keep theirs.
    Table<StageXTable>& waves = tables->ofWaves[std::string(name)];
    load(waves, name);
    return waves;
}

// Null for a stage that has no row in StageTable.
const Table<StageXTable>* ExcelDB::InitStage(int stage) {
    return StageTable(stage) ? &waves(waveTableOf(stage)) : nullptr;
}

PlayerSave& ExcelDB::ownSave() { return Player::part<PlayerSave>(); }

// The save is fetched at every call, so these follow whatever Player holds now.
#define SAVE_ACCESS(Name, table)                                   \
    SaveTable<::Name>& ExcelDB::Name() { return ownSave().table; } \
    ::Name* ExcelDB::Name(int key) { return ownSave().table.find(key); }
SAVE_ACCESS(Save2TowerArtiTable, save2TowerArtiTable)
SAVE_ACCESS(SaveStrTable, saveStrTable)
SAVE_ACCESS(SaveGemTable, saveGemTable)
SAVE_ACCESS(SaveItemTable, saveItemTable)
SAVE_ACCESS(SaveArtiTable, saveArtiTable)
SAVE_ACCESS(SaveStatTable, saveStatTable)
SAVE_ACCESS(SaveEquipTable, saveEquipTable)
SAVE_ACCESS(SaveRole1Table, saveRole1Table)
SAVE_ACCESS(SaveSettingTable, saveSettingTable)

void ExcelDB::LoadDataDB() { ownSave() = firstSave(); }

const std::string& ExcelDB::GetAllDbChangeData(std::string_view userId) {
    return report->write(ownSave(), userId);
}

// Reads each table into a temporary one and inserts its rows into the save. Without a database
// load() does nothing, and no rows are added.
PlayerSave ExcelDB::firstSave() {
    PlayerSave save;
    const auto read = [this]<class Row>(SaveTable<Row>& table) {
        Table<Row> rows;
        load(rows, typeName<Row>());
        for (const Row& row : rows) table.Insert(row);
    };
    save.visitTables([&read](const char*, auto& table) { read(table); });
    // saveStrTable has a call of its own, here and in SetTableData(); keep the two alike.
    read(save.saveStrTable);
    return save;
}

namespace {
// Replaces and does not merge: a row that the JSON lacks is gone afterwards. The names of the
// outer members are not used, only the columns within.
template <class Row>
void replaceRows(SaveTable<Row>& table, const Json& rows) {
    for (const Row& row : table) table.Delete(row.Id);
    for (const auto& [id, columns] : rows.members()) {
        Row row;
        row.visitColumns(
            [&columns](const char* name, auto& column) { JsonFieldReader::read(columns[name], column); });
        table.Insert(row);
    }
}
}  // namespace

void ExcelDB::SetTableData(std::string_view tableName, const std::string& json) {
    const Json rows = Json::parse(json);
    // Checked before anything is deleted, so text that is no JSON object leaves the save as it
    // was.
    if (!rows.isObject()) return;
    const auto replace = [&]<class Row>(SaveTable<Row>& table) {
        // A name that fits no table changes nothing.
        if (typeName<Row>() == tableName) replaceRows(table, rows);
    };
    PlayerSave& save = ownSave();
    save.visitTables([&replace](const char*, auto& table) { replace(table); });
    replace(save.saveStrTable);
}
