#pragma once
#include "game/configdb/columns.h"

// Gems.

struct GemTable {
    COLUMNS((int, Id), (std::string, Part), (float, ValueWeight), (int, Weight), (int, Target),
            (std::string, Attr), (int, StartGrade), (int, ValueType), (std::string, Lv0), (std::string, Lv1),
            (std::string, Lv2), (std::string, Lv3), (std::string, Lv4), (std::string, Lv5),
            (std::string, Lv6), (LocalText, Des))
};

struct GemBaseAttrTable {
    COLUMNS((int, Id), (int, Attr), (int, Lv0), (int, Lv1), (int, Lv2), (int, Lv3), (int, Lv4), (int, Lv5),
            (int, Lv6))
};
