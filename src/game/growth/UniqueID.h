#pragma once
#include <algorithm>

#include "game/configdb/SaveTable.h"
#include "game/player/SettingMng.h"

// For a new piece: never the id of one that the player has, whatever the save remembers as the last.
template <class Row>
int UniqueID(SaveTable<Row>& owned, int lastSetting) {
    int highest = 1;
    for (const Row& piece : owned) highest = std::max(highest, piece.Id);
    const int next = std::max(SettingMng::Get(lastSetting), highest) + 1;
    SettingMng::Set(lastSetting, next);
    return next;
}
