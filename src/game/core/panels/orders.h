#pragma once
#include "game/core/panels/Panel.h"

// Which canvas something is shown on; the higher one lies in front. Here stand these few and no others, since
// a new line builds half the game again: a panel with a canvas of its own tells in its line how that lies to
// them, orders::popUp + 1.
namespace orders {

inline constexpr int page = 0;        // the city's pages
inline constexpr int overPage = 200;  // opened from the role page
inline constexpr int speech = 800;
inline constexpr int panel = Panel<>{}.order;  // unless another one fits better
inline constexpr int popUp = 1009;             // rewards, hints, details
inline constexpr int messageBox = 1029;

}  // namespace orders
