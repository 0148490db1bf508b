#pragma once

namespace settings {

inline constexpr int battlePet = 2700;
constexpr int petStar(int pet) { return 2600 + pet; }  // 0: not ours
inline constexpr int cardPetExplained = 5654;          // that it can choose in battles

}  // namespace settings
