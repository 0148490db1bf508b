#pragma once
#include <functional>
#include <string>
#include <string_view>
#include <vector>

#include "game/core/PanelMng.h"

// The panels, and the rules that the whole game shares. Callers write GameMng:: for both.
class GameMng : public PanelMng {
public:
    // ---- rewards ----
    // Grants at once all that the text names (see player/rewards.h), then shows it. `src` is one of
    // names/sources.h. `cb` runs once: as the panel opens, or instead of it.
    static void ShowRewardPanel(std::string_view rewardItems, int src, std::function<void()> cb = {},
                                int sortingOrder = orders::popUp, std::string title = {});
    static std::string SingleRewardItem(int id);  // what SingleRewardTable holds there
};
