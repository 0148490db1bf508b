#pragma once

// The rank of a monster, as EnemyTable has it.
namespace grades {
inline constexpr int common = 1, elite = 2, boss = 3;
}  // namespace grades
