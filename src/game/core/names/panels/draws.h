#pragma once
#include <string>
#include <vector>

#include "game/core/panels/Panel.h"
#include "game/core/panels/orders.h"

namespace panels {

inline constexpr Panel<> equipDraw{"Panel_GashaponEquip", orders::overPage};
inline constexpr Panel<> gemDraw{"Panel_GashaponGem", orders::overPage};
inline constexpr Panel<int> limitedDrawPreview{"Panel_LimitGashaponAwardPreview"};  // tips::drawChances
// One of parcels::Kind, what lay in it, whether to leave out the ceremony, and whether an offer may follow.
inline constexpr Panel<int, std::vector<std::string>, bool, bool> drawEffect{"Panel_GashaponEffect"};
inline constexpr Panel<> drawChances{"Panel_GemRandDetail"};
inline constexpr Panel<> advertWheelHelp{"Panel_GuanYingDes"};
inline constexpr Panel<> treasure{"Panel_Mizang"};
inline constexpr Panel<> treasureHelp{"Panel_MizangDes"};
inline constexpr Panel<> treasureKeys{"Panel_BuyMizangKey"};

}  // namespace panels
