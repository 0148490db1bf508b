#pragma once
#include <string>
#include <vector>

#include "engine/object/OwnedCall.h"
#include "game/core/panels/Panel.h"
#include "game/core/panels/orders.h"

namespace panels {

// Whoever gives something opens it, so it stands alone: entries of rewards, a title if it is a special one,
// and who waits for the panel.
inline constexpr Panel<std::vector<std::string>, std::string, OwnedCall<>> rewards{"Panel_AwardsPopup",
                                                                                   orders::popUp};

}  // namespace panels
