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
    // Things that are found get the next id each time. All others have the ids that the tables give them.
    bool isFound = false;
};

namespace saveList {
inline constexpr SaveList item{"saveItem", "item", "item", "id, count", 2};
inline constexpr SaveList role{"saveRole", "role", "role", "id, value", 2};
inline constexpr SaveList setting{"saveSetting", "setting", "set", "id, value", 2};
inline constexpr SaveList stat{"saveStat", "stat", "stat", "id, day, week, month, total", 5};
inline constexpr SaveList equip{"saveEquip", "equip", "equip", "id, equipId, quality, level", 4, true};
inline constexpr SaveList arti{
    "saveArti", "arti", "arti", "id, artiId, quality, level, entry, timestamp, belongs, locked, subEntry",
    8,          true};
inline constexpr SaveList towerArti{"saveTowerArti", "towerArti", "artiTower", "id, value", 2};
inline constexpr SaveList gem{"saveGem", "gem", "gem", "id, entry, quality, part, locked", 5, true};
}  // namespace saveList

inline constexpr std::array saveLists{
    &saveList::item,  &saveList::role, &saveList::setting,   &saveList::stat,
    &saveList::equip, &saveList::arti, &saveList::towerArti, &saveList::gem,
};
