#pragma once

// Which bag of the hero's things the player looks at: GameMng::PackageType.
namespace bags {

inline constexpr int equip = 0;  // these three are the tabs of the hero's page ...
inline constexpr int gems = 2;
inline constexpr int pets = 4;
inline constexpr int equipMerge = 1;  // ... and these lie over it
inline constexpr int gemMerge = 3;

}  // namespace bags
