#pragma once
#include <string>
#include <vector>

#include "engine/object/OwnedCall.h"
#include "game/core/panels/Panel.h"
#include "game/core/panels/orders.h"

enum class MsgBoxType;

namespace panels {

// Text and button, each with what a tap there does.
inline constexpr Panel<MsgBoxType, std::string, std::string, OwnedCall<>, std::string, OwnedCall<>>
    messageBox{"Panel_MsgBox", orders::messageBox};
// Text, the price in plain items (see player/rewards.h), and who takes it.
inline constexpr Panel<std::string, std::string, OwnedCall<>> spending{"Panel_Spend", orders::messageBox};
// Over everything.
inline constexpr Panel<> loading{.name = "Panel_Loadingui", .order = 9999, .isSilent = true};
// Entries of rewards, a title if it is a special one, and who waits for the panel.
inline constexpr Panel<std::vector<std::string>, std::string, OwnedCall<>> rewards{"Panel_AwardsPopup",
                                                                                   orders::popUp};
// What follows: a ticket is used, the advert is watched, or neither.
inline constexpr Panel<OwnedCall<>, OwnedCall<>, OwnedCall<>> advertPrompt{"Panel_AdsTip",
                                                                           orders::popUp + 10};

}  // namespace panels
