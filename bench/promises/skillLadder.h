#pragma once
#include <array>

// What a skill deals by level, against its first one: SKILL_LADDER in assets/tables/balance.mjs.
inline constexpr std::array skillLadder{1.0, 1.9, 3.1, 4.6, 6.6, 10.5, 16.0};
