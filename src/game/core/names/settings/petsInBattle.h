#pragma once

namespace settings {

inline constexpr int battlePet = 2700;         // the one that comes along
inline constexpr int cardPetExplained = 5654;  // that it can choose in battles

}  // namespace settings
