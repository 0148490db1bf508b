#pragma once
#include <vector>

#include "engine/object/OwnedCall.h"
#include "game/core/panels/Panel.h"
#include "game/core/panels/orders.h"

namespace panels {

inline constexpr Panel<> bag{"Panel_MyPackage"};
// One that somebody has, whose it is (0: ours), and his slot, for the gems in it.
inline constexpr Panel<int, int, int> equip{"Panel_EquipDescrip"};
inline constexpr Panel<int, int> equipPreview{"Panel_EquipAwardPreview"};  // its id and quality
// The same, then the price in diamonds, and who goes on once it is paid.
inline constexpr Panel<int, int, int, OwnedCall<>> buyEquip{"Panel_EquipAwardPreview"};
inline constexpr Panel<> equipMerge{"Panel_Fusion", orders::overPage};
inline constexpr Panel<std::vector<int>> mergeThese{"Panel_Fusion", orders::overPage};  // chosen already
inline constexpr Panel<int> equipMerged{"Panel_FusionSucc"};                            // what has come out
inline constexpr Panel<> chooseEquip{"Panel_SelfChooseEquip"};
inline constexpr Panel<> skins{"Panel_DressUp", orders::overPage};

}  // namespace panels
