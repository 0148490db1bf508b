#pragma once

// Monsters with a role in the rules. All others are known by their row in EnemyTable only.
namespace enemies {
inline constexpr int jar = 15;          // stands around until somebody breaks it
inline constexpr int doorMonster = 23;  // comes out of doors
inline constexpr int elephant = 52;     // holds whoever touches him while he brings his door
inline constexpr int partingShot = 53;  // has the last word as he falls
inline constexpr int door = 140;        // brought by the Elephant
}  // namespace enemies
