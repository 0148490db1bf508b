#pragma once
#include "game/configdb/columns.h"

// What a player owns and has done. The config database holds the rows that a new player begins with.

struct SaveItemTable {
    COLUMNS((int, Id), (int, Count))
    bool operator==(const SaveItemTable&) const = default;
};

struct SaveSettingTable {
    COLUMNS((int, Id), (int, Value))
    bool operator==(const SaveSettingTable&) const = default;
};

struct SaveStatTable {
    COLUMNS((int, Id), (int, Day), (int, Week), (int, Month), (int, Total))
    bool operator==(const SaveStatTable&) const = default;
};

struct SaveRole1Table {
    COLUMNS((int, Id), (int, Value))
    bool operator==(const SaveRole1Table&) const = default;
};

struct SaveEquipTable {
    COLUMNS((int, Id), (int, EquipId), (int, Quality), (int, SLevel))
    bool operator==(const SaveEquipTable&) const = default;
};

struct SaveGemTable {
    COLUMNS((int, Id), (int, Entry), (int, Quality), (int, Part), (int, LockSelf))
    bool operator==(const SaveGemTable&) const = default;
};

struct SaveArtiTable {
    COLUMNS((int, Id), (int, ArtiId), (int, Quality), (int, SLevel), (int, Entry), (std::string, SubEntry),
            (int, Timestamp), (int, Belongs), (int, LockState))
    bool operator==(const SaveArtiTable&) const = default;
};

struct Save2TowerArtiTable {
    COLUMNS((int, Id), (int, Value))
    bool operator==(const Save2TowerArtiTable&) const = default;
};

struct SaveStrTable {
    COLUMNS((int, Id), (std::string, Value))
    bool operator==(const SaveStrTable&) const = default;
};
