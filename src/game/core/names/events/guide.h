/*
 * Declares the tutorial's events: each stands for one fixed step and carries nothing, except
 * pointAtStage, which needs to say where.
 */
#pragma once
#include "engine/object/Event.h"

namespace events {

// names/events.h defines this name too, so no source file can include both.
inline constexpr Event<> guideToMap{"GuideBackCombat"};
inline constexpr Event<> guideLeavesGems{"DoGuideCloseGemMode"};
inline constexpr Event<> guideDrawsGold{"DoGuideBuyGold"};
inline constexpr Event<> guideDrawsGem{"DoGuideBuyGem"};
inline constexpr Event<> guideOpensArtifact{"DoGuideArtiGift"};
inline constexpr Event<> guideScrollsContent{"ChangeContentHeight"};
inline constexpr Event<> removeMapPointer{"ClosePanelGuide2"};
inline constexpr Event<int> pointAtStage{"ShowHandToStage"};  // stage id

}  // namespace events
