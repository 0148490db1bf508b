#pragma once
#include <string>
#include <string_view>

#include "game/configdb/SaveTable.h"
#include "game/configdb/saveTables.h"

// All that one player owns and has done.
struct PlayerSave {
    // By tower type * 10 + part: the artifact fitted there.
    SaveTable<Save2TowerArtiTable> save2TowerArtiTable;
    SaveTable<SaveGemTable> saveGemTable;
    SaveTable<SaveItemTable> saveItemTable;
    SaveTable<SaveArtiTable> saveArtiTable;
    SaveTable<SaveStatTable> saveStatTable;
    SaveTable<SaveEquipTable> saveEquipTable;
    SaveTable<SaveRole1Table> saveRole1Table;  // by slot the equipment worn, by slot * 10 + socket the gem
    SaveTable<SaveSettingTable> saveSettingTable;
    SaveTable<SaveStrTable> saveStrTable;  // stays on this device

    // Those that the server keeps, by the names that it knows.
    template <class Call>
    void visitTables(Call call) {
        call("towerArti", save2TowerArtiTable);
        call("gem", saveGemTable);
        call("item", saveItemTable);
        call("arti", saveArtiTable);
        call("stat", saveStatTable);
        call("equip", saveEquipTable);
        call("role", saveRole1Table);
        call("setting", saveSettingTable);
    }

    void clear();
    bool hasChanged();  // since the last call
};

// Writes what has changed in a save as the server reads it. Its texts are kept, so that a call allocates
// nothing.
class SaveReport {
public:
    // Everything since the last call; empty when that is nothing. Valid until the next call.
    const std::string& write(PlayerSave& save, std::string_view userId);

private:
    template <class Row>
    void add(SaveTable<Row>& table, std::string_view name);

    TableChanges changes;
    std::string tableText, text, deviceId;
};
