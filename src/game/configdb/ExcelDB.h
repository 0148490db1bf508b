#pragma once
#include <memory>
#include <string>
#include <string_view>

#include "game/configdb/SaveTable.h"
#include "game/configdb/Table.h"
#include "game/configdb/tableNames.h"
#include "game/configdb/waveTables.h"

struct PlayerSave;
class SaveReport;
struct StageXTable;
#define DECLARE_ROW(Name) struct Name;
CONFIG_TABLES(DECLARE_ROW)
SAVE_TABLES(DECLARE_ROW)
#undef DECLARE_ROW

// The game's tables, read from the encrypted file "excel.ldb". Each is read whole on its first use and kept:
//     const ItemTable* item = ExcelDB::Instance().ItemTable(items::gold);  // null when there is none
//     for (const StageTable& stage : ExcelDB::Instance().StageTable()) ...
// Their rows stand in the headers beside this one, by theme: who reads a row includes its header.
class ExcelDB {
public:
    static ExcelDB& Instance() {
        static ExcelDB instance;
        return instance;
    }

    // Opens the file. Tables that were read from another one stay. False, and a line in the log, when that is
    // no database or has another key.
    bool LoadExcelDB(const std::string& excelDbPath);
    // Whether all of that file can be read. Worth asking before it replaces another one.
    static bool IsWhole(const std::string& excelDbPath);
    // The ending of the columns that texts are read from: "en", "zh" or a number. Loaded rows change their
    // texts.
    void SetLanguage(std::string_view language);

#define TABLE_ACCESS(Name)                     \
    const ::Table<::Name>& Name();             \
    const ::Name* Name(int key);               \
    const ::Name* Name(int first, int second); \
    const ::Name* Name(std::string_view key);
    CONFIG_TABLES(TABLE_ACCESS)
#undef TABLE_ACCESS

#define WAVE_ACCESS(Name)             \
    const Table<StageXTable>& Name(); \
    const StageXTable* Name(int key);
    WAVE_TABLES(WAVE_ACCESS)
#undef WAVE_ACCESS

    // The waves of a stage; none for other numbers.
    const Table<StageXTable>* InitStage(int stage);

    // ---- the player's own save: these rows change ----
#define SAVE_ACCESS(Name)      \
    SaveTable<::Name>& Name(); \
    ::Name* Name(int key);
    SAVE_TABLES(SAVE_ACCESS)
#undef SAVE_ACCESS
    static PlayerSave& ownSave();

    PlayerSave firstSave();  // with which a new player begins
    void LoadDataDB();
    // Replaces one table of the save, "SaveItemTable", by {"3":{"Id":3,"Count":7}}. What can't be read
    // changes nothing.
    void SetTableData(std::string_view tableName, const std::string& json);
    // What the server has not been told yet; empty when it knows everything. It counts as told from now on.
    // Valid until the next call.
    const std::string& GetAllDbChangeData(std::string_view userId);

    ExcelDB();
    ~ExcelDB();

private:
    struct Tables;  // kept out of this header, which nearly every source of the game includes

    void load(AnyTable& table, std::string_view name);
    const Table<StageXTable>& waves(std::string_view name);

    std::unique_ptr<Database> database;
    std::unique_ptr<Tables> tables;
    std::string language = "en";
    std::unique_ptr<SaveReport> report;
};
