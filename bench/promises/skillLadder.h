#pragma once
#include <array>

// What a skill deals by level, against its first one: SKILL_LADDER in assets/tables/balance.mjs.
inline constexpr std::array skillLadder{1.0, 1.45, 2.1, 3.0, 4.2, 6.8, 10.0};
