#pragma once
#include <memory>
#include <string>
#include <string_view>

#include "game/configdb/Table.h"
#include "game/configdb/allTables.h"
#include "game/configdb/waveTables.h"

// The game's tables, read from the encrypted file "excel.ldb". Each is read whole on its first use and kept:
//     const ::ItemTable* item = ExcelDB::Instance().ItemTable(items::gold);  // null when there is none
//     for (const ::StageTable& stage : ExcelDB::Instance().StageTable()) ...
class ExcelDB {
public:
    static ExcelDB& Instance();

    // Opens the file. Tables that were read from another one stay. False, and a line in the log, when that is
    // no database or has another key.
    bool LoadExcelDB(const std::string& excelDbPath);
    // The ending of the columns that texts are read from: "en", "zh" or a number. Loaded rows change their
    // texts.
    void SetLanguage(std::string_view language);

#define TABLE_ACCESS(Name)                     \
    const ::Table<::Name>& Name();             \
    const ::Name* Name(int key);               \
    const ::Name* Name(int first, int second); \
    const ::Name* Name(std::string_view key);
    CONFIG_TABLES(TABLE_ACCESS)
    SAVE_TABLES(TABLE_ACCESS)
#undef TABLE_ACCESS

#define WAVE_ACCESS(Name)             \
    const Table<StageXTable>& Name(); \
    const StageXTable* Name(int key);
    WAVE_TABLES(WAVE_ACCESS)
#undef WAVE_ACCESS

    // The waves of a stage: 1 to 310, 901 to 918, and 10001 to 10004 for the errands. None for other numbers.
    const Table<StageXTable>* InitStage(int stage);

    ExcelDB();
    ~ExcelDB();

private:
    struct Tables;  // kept out of this header, which nearly every source of the game includes

    void load(AnyTable& table, std::string_view name);
    const Table<StageXTable>& waves(std::string_view name);

    std::unique_ptr<Database> database;
    std::unique_ptr<Tables> tables;
    std::string language = "en";
};
