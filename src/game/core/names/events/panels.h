#pragma once
#include "engine/object/Event.h"

namespace events {

inline constexpr Event<> panelCloses{"PanelCloses"};            // what lay below it comes to light
inline constexpr Event<> panelsClosed{"CheckPopUp"};            // nothing is open: the next pop-up may come
inline constexpr Event<> closeDescription{"ItemDesPanelShow"};  // of an item: its cell is gone
inline constexpr Event<> closeTreasurePreview{"ShowtreasureInfo"};
inline constexpr Event<int> chestsOpening{"NormalBoxOnAni"};  // 2 one opens: touch none; 1 it is open
inline constexpr Event<> advertPromptClosed{"AdsTipCancel"};

}  // namespace events
