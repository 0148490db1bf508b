/*
 * Fits a banner to its text, slides it in from the right, lets it stay and slides it out to the
 * left. Init sets all this up as one chain of tweens, whose last step gives the object back to the
 * pool.
 */
#include "game/core/HintCtrl.h"

#include <algorithm>

#include "engine/animation/Tween.h"
#include "engine/ui/Text.h"
#include "game/core/PoolMng.h"

COMPONENT(HintCtrl);

namespace {
constexpr float belowEdge = 210.0f;  // bars and buttons lie above
constexpr float outside = 1000.0f;   // of the widest screen
constexpr Vec2 smallest{300.0f, 80.0f}, roundText{200.0f, 20.0f};
constexpr float widestText = 500.0f;
}  // namespace

void HintCtrl::Init(std::string_view textStr, float stayTime) {
    text->setText(textStr);
    const Vec2 wanted = text->preferredSize(widestText) + roundText;
    // Each axis has its own minimum: a text of 60 by 30 wants 260 by 50 and gets 300 by 80.
    const Vec2 size{std::max(smallest.x, wanted.x), std::max(smallest.y, wanted.y)};
    UiRect& banner = object().findOrAdd<UiRect>();
    banner.setSize(size);
    // Half the height is added so that the top edge stays at the same place for every size, given
    // a centred pivot: a height of 80 gives -250.
    banner.setAnchoredPosition({outside, -belowEdge - size.y / 2.0f});
    tween(banner)
        .moveLocalXTo(0.0f, moveInTime)
        .ease(Ease::Out)
        .wait(stayTime)
        .moveLocalXTo(-outside, moveOutTime)
        .ease(Ease::In)
        .inRealTime()
        .then([this] { PoolMng::Instance().Despawn(object()); });
}
