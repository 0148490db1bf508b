#pragma once

// Which bag of the hero's things the player looks at: GameMng::PackageType.
namespace bags {

inline constexpr int equip = 0;
inline constexpr int gems = 2;
inline constexpr int pets = 4;

}  // namespace bags
