#pragma once
#include <string>

#include "engine/object/OwnedCall.h"
#include "game/core/panels/Panel.h"
#include "game/core/panels/orders.h"

class Button;
struct GuideTable;

namespace panels {

// The control to touch, as findControl knows it; the guide and its step.
inline constexpr Panel<std::string, int, int> guide{
    .name = "PanelGuide", .order = orders::popUp, .isSilent = true};
inline constexpr Panel<Ref<Button>> finger{"Panel_Finger", orders::popUp + 1};  // on that one
// One of newsKinds, the id of what is new, and who goes on afterwards.
inline constexpr Panel<int, int, OwnedCall<>> guideTip{"Panel_GuideTip", orders::popUp};
// The page, who goes on afterwards, and whether a battle waits for it.
inline constexpr Panel<GuideTable, OwnedCall<bool>, bool> guideInside{"Panel_GuideInside", orders::popUp};
inline constexpr Panel<int> stageRule{"Panel_GuideInside"};  // what is different on a stage: 1 to 6

}  // namespace panels
