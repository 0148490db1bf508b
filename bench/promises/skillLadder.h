#pragma once
#include <array>

// What a skill deals by level, against its first one: SKILL_LADDER in assets/tables/balance.mjs.
inline constexpr std::array skillLadder{1.0, 1.5, 2.3, 3.5, 5.3, 8.8, 13.5};
