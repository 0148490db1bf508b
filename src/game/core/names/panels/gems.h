#pragma once
#include "game/core/panels/Panel.h"
#include "game/core/panels/orders.h"

namespace panels {

inline constexpr Panel<int, int> gem{"Panel_GemDescrip"};   // one to set; or 0, and a slot with its sockets
inline constexpr Panel<int, int> gemInfo{"Panel_GemInfo"};  // one that somebody has; 0 is us
inline constexpr Panel<int, int, int> gemPreview{"Panel_GemInfo"};  // any: its entry, quality and slot
inline constexpr Panel<int> socketedGem{"Panel_GemUnRequire"};
inline constexpr Panel<int> gemReroll{"Panel_GemClearEntry"};
inline constexpr Panel<int, int> gemEntries{"Panel_GemAvailableEntry"};  // slot and quality
inline constexpr Panel<> gemMerge{"Panel_GemMerge", orders::overPage};
inline constexpr Panel<> gemAttributes{"Panel_GemTotalAttr"};

}  // namespace panels
