/*
 * Draws one step of a pass and its rewards for the three tiers. InitTokenItem settles whether the
 * player has come this far and showAward adds, tier by tier, what is owned and taken. The tap
 * handler that claims a reward is set anew with each drawing.
 */
#include "game/ui/shop/offers/TokenAwardItemCtrl.h"

#include "engine/template/Assets.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/core/tour/marks.h"
#include "game/rules/parts/AwardItemView.h"
#include "game/ui/parts/moves.h"

COMPONENT(TokenAwardItemCtrl);

void TokenAwardItemCtrl::InitTokenItem(passes::Way way, const passes::Step& step, int reached, bool isNext) {
    constexpr float faded = 0.62f;
    // Just enough is enough: with needs at 10, a reached of 10 counts.
    const bool isReached = reached >= step.needs;
    badge->setPicture(Assets::get<Picture>(isReached ? "theme/step" : "theme/step-later"));
    txtNeeds->setText(std::to_string(step.needs));
    walked->setActive(isReached);
    limit->setActive(isNext);
    group->setAlpha(isReached ? 1.0f : faded);
    for (const passes::Tier tier : {passes::Free, passes::Plain, passes::Sugar})
        showAward(way, tier, step, isReached);
}

void TokenAwardItemCtrl::showAward(passes::Way way, passes::Tier tier, const passes::Step& step,
                                   bool isReached) const {
    // The tier is the index into both awards and step.rewards, so the order in the template must
    // follow the enum.
    AwardItemView& award = *awards[tier];
    const bool isTaken = passes::isTaken(way, tier, step), isOwned = passes::isOwned(way, tier);
    const bool isReady = isReached && isOwned && !isTaken;
    award.InitWithString(step.rewards[tier]);
    award.SetState(false, !isOwned);
    showMark(award.object(), Mark::Taken, isTaken);
    showMark(award.object(), Mark::Ready, isReady);
    // An empty handler takes away the one from an earlier drawing, so a reward that is taken or
    // not yet due no longer answers. Way, tier and step are copied, as the tap comes long after
    // the caller's step has gone out of reach.
    award.onTap(!isReady ? std::function<void()>() : [&award, way, tier, step] {
        moves::claim(award.object(), passes::take(way, tier, step), passes::sourceOf(way, tier));
    });
}
