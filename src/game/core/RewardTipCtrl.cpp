/*
 * Slides a line in from the right, lets it stay, slides it out to the left and gives its object
 * back to the pool; by the defaults that takes 1 + 3 + 1 = 5.
 */
#include "game/core/RewardTipCtrl.h"

#include "engine/animation/Tween.h"
#include "engine/ui/Text.h"
#include "game/core/PoolMng.h"

COMPONENT(RewardTipCtrl);

namespace {
constexpr float screenWidth = 750.0f;
}

void RewardTipCtrl::Init(std::string_view line) {
    text->setText(line);
    // A reused copy still stands at the left, where its last run ended.
    text->object().setLocalPosition({screenWidth, 0.0f});
    tween(*text)
        .moveLocalXTo(0.0f, moveInTime)
        .ease(Ease::Out)
        .wait(stayTime)
        .moveLocalXTo(-screenWidth, moveOutTime)
        .ease(Ease::In)
        .inRealTime()
        .then([this] { PoolMng::Instance().Despawn(object()); });
}
