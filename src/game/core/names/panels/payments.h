#pragma once
#include <string>

#include "engine/object/OwnedCall.h"
#include "game/core/panels/Panel.h"
#include "game/core/panels/orders.h"

namespace panels {

// Text, the price in plain items (see player/rewards.h), and who takes it.
inline constexpr Panel<std::string, std::string, OwnedCall<>> spending{"Panel_Spend", orders::messageBox};
// What follows: a ticket is used, the advert is watched, or neither.
inline constexpr Panel<OwnedCall<>, OwnedCall<>, OwnedCall<>> advertPrompt{"Panel_AdsTip",
                                                                           orders::popUp + 10};

}  // namespace panels
