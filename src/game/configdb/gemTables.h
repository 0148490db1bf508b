#pragma once
#include "game/configdb/columns.h"

// Gems.

// What a gem does besides giving the attribute of its slot.
struct GemTable {
    // Part: the slots it fits, "1|4". Target: 100 the hero, 101 the dragon, 102 both and all towers, else the
    // tower. Attr: the attributes "17|18" to which it adds; none for a special effect. StartGrade: the lowest
    // quality that has it. ValueType: how many numbers "5|10" stand in Lv0 to Lv6, a column a quality.
    COLUMNS((int, Id), (std::string, Part), (float, ValueWeight), (int, Weight), (int, Target),
            (std::string, Attr), (int, StartGrade), (int, ValueType), (std::string, Lv0), (std::string, Lv1),
            (std::string, Lv2), (std::string, Lv3), (std::string, Lv4), (std::string, Lv5),
            (std::string, Lv6), (LocalText, Des))
};

// What every gem of slot Id gives the hero, a column a quality.
struct GemBaseAttrTable {
    COLUMNS((int, Id), (int, Attr), (int, Lv0), (int, Lv1), (int, Lv2), (int, Lv3), (int, Lv4), (int, Lv5),
            (int, Lv6))
};
