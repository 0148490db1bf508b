#pragma once
#include "game/configdb/columns.h"

// What a player owns and has done. The file holds the rows that a new player begins with.

struct SaveItemTable {
    COLUMNS((int, Id), (int, Count))
};

struct SaveSettingTable {
    COLUMNS((int, Id), (int, Value))
};

struct SaveStatTable {
    COLUMNS((int, Id), (int, Day), (int, Week), (int, Month), (int, Total))
};

struct SaveRole1Table {
    COLUMNS((int, Id), (int, Value))
};

struct SaveEquipTable {
    COLUMNS((int, Id), (int, EquipId), (int, Quality), (int, SLevel))
};

struct SaveGemTable {
    COLUMNS((int, Id), (int, Entry), (int, Quality), (int, Part), (int, LockSelf))
};

struct SaveArtiTable {
    COLUMNS((int, Id), (int, ArtiId), (int, Quality), (int, SLevel), (int, Entry), (std::string, SubEntry),
            (int, Timestamp), (int, Belongs), (int, LockState))
};

struct Save2TowerArtiTable {
    COLUMNS((int, Id), (int, Value))
};

struct SaveStrTable {
    COLUMNS((int, Id), (std::string, Value))
};
