#pragma once
#include <array>

class AttrRow;

struct AttackAndHealth {
    float attack = 0.0f, health = 0.0f;
};
// What the next level changes; the same twice: it is the highest one.
void showStrength(const std::array<AttrRow*, 2>& rows, int nextLevel, AttackAndHealth now,
                  AttackAndHealth next);
