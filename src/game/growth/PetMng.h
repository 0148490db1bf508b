#pragma once
#include <string_view>

// The player's pets and their pasture.
class PetMng {
public:
    // What a level of a talent costs; empty when there is none. Type 1: for all pets, 2: for the hero.
    static std::string_view GetCostItem(int level, int type);
};
