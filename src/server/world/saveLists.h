#pragma once
#include <array>
#include <string_view>

// One list of a save under its three names. All columns are whole numbers but the last one of the artifacts.
struct SaveList {
    std::string_view table;   // in our file
    std::string_view upload;  // in a change set
    std::string_view reply;   // in the answer to a login
    std::string_view columns;
    int numbers;  // how many of them a row has
};

inline constexpr std::array saveLists{
    SaveList{"saveItem", "item", "item", "id, count", 2},
    SaveList{"saveRole", "role", "role", "id, value", 2},
    SaveList{"saveSetting", "setting", "set", "id, value", 2},
    SaveList{"saveStat", "stat", "stat", "id, day, week, month, total", 5},
    SaveList{"saveEquip", "equip", "equip", "id, equipId, quality, level", 4},
    SaveList{"saveArti", "arti", "arti",
             "id, artiId, quality, level, entry, timestamp, belongs, locked, subEntry", 8},
    SaveList{"saveTowerArti", "towerArti", "artiTower", "id, value", 2},
    SaveList{"saveGem", "gem", "gem", "id, entry, quality, part, locked", 5},
};
