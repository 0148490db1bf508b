#pragma once
#include <string>

#include "engine/object/OwnedCall.h"
#include "game/core/panels/Panel.h"
#include "game/core/panels/orders.h"

namespace panels {

// Item and count, the price as tables write it, and who goes on once it is paid.
inline constexpr Panel<int, int, std::string, OwnedCall<>> buyItem{"Panel_ItemBuy"};
inline constexpr Panel<int> lackGold{"Panel_GoldLack"}, lackDiamonds{"Panel_GemLack"};  // so much is missing
inline constexpr Panel<bool> noAdverts{"Panel_NoAds", orders::popUp};  // whether sweeps have run out
// Rewards of which one can be chosen, and who takes it.
inline constexpr Panel<std::string, OwnedCall<std::string>> chooseReward{"Panel_SelfChooseAward",
                                                                         orders::popUp};
inline constexpr Panel<> giftCode{"Panel_CDKEY"};

}  // namespace panels
