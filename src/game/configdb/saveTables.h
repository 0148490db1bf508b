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

// What the player did so far, by statistic.
struct SaveStatTable {
    COLUMNS((int, Id), (int, Day), (int, Week), (int, Month), (int, Total))
    bool operator==(const SaveStatTable&) const = default;
};

// What is worn: equipment in slots 1 to 6, gems in their sockets, slot times 10 plus 1 to 5. Value: which
// one, by its own Id, 0 for none.
struct SaveRole1Table {
    COLUMNS((int, Id), (int, Value))
    bool operator==(const SaveRole1Table&) const = default;
};

// A piece of equipment that the player has.
struct SaveEquipTable {
    COLUMNS((int, Id), (int, EquipId), (int, Quality), (int, SLevel))
    bool operator==(const SaveEquipTable&) const = default;
};

// A gem. Entry: its row of GemTable. LockSelf: the player keeps it from being used up.
struct SaveGemTable {
    COLUMNS((int, Id), (int, Entry), (int, Quality), (int, Part), (int, LockSelf))
    bool operator==(const SaveGemTable&) const = default;
};

// An artifact. SubEntry: its further entries. Belongs: the tower that has it. LockState: kept from being used
// up.
struct SaveArtiTable {
    COLUMNS((int, Id), (int, ArtiId), (int, Quality), (int, SLevel), (int, Entry), (std::string, SubEntry),
            (int, Timestamp), (int, Belongs), (int, LockState))
    bool operator==(const SaveArtiTable&) const = default;
};

// The artifacts of a tower. Id: tower times 10 plus slot 1 to 4.
struct Save2TowerArtiTable {
    COLUMNS((int, Id), (int, Value))
    bool operator==(const Save2TowerArtiTable&) const = default;
};

struct SaveStrTable {
    COLUMNS((int, Id), (std::string, Value))
    bool operator==(const SaveStrTable&) const = default;
};
