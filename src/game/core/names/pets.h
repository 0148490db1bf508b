#pragma once

// Pets with a role in the rules: those that choose for the player in battle, if he lets them.
namespace pets {
inline constexpr int plumb = 3;
inline constexpr int index = 4;
inline constexpr int madam = 5;
constexpr bool picksPlans(int pet) { return pet == plumb || pet == madam; }  // for towers
constexpr bool picksCards(int pet) { return pet == index || pet == madam; }  // for the hero
}  // namespace pets
