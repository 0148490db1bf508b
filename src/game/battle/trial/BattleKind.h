#pragma once
#include <string_view>

#include "game/core/Fight.h"

// A way to fight that plays by itself, as ./play --stage NUMBER --mode NAME. Its row stands in
// BattleKind.cpp.
struct BattleKind {
    std::string_view name;
    Fight (*fight)(int number);      // what its controller reads when the scene begins
    int (*placeOnRoad)(int number);  // which an average player has come to when he fights it

    static const BattleKind road;
    static const BattleKind first;                         // the one before the road
    static const BattleKind* find(std::string_view name);  // none: there is no such one
};
