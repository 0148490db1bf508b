#pragma once
#include <string>

#include "engine/object/OwnedCall.h"
#include "game/core/panels/Panel.h"
#include "game/core/panels/orders.h"

enum class MsgBoxType;

namespace panels {

// Text and button, each with what a tap there does.
inline constexpr Panel<MsgBoxType, std::string, std::string, OwnedCall<>, std::string, OwnedCall<>>
    messageBox{"Panel_MsgBox", orders::messageBox};
// Over everything.
inline constexpr Panel<> loading{.name = "Panel_Loadingui", .order = 9999, .isSilent = true};

}  // namespace panels
