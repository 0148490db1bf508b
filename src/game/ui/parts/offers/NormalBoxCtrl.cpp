/*
 * Takes a chest from locked or claimable through opening to claimed, and gives its reward when the
 * animation ends. Chests don't know each other: events::chestsOpening tells them that one opens,
 * and they ignore taps until it is over. However Opening is left, by its end, by onDisabled() or
 * by another init(), noneOpens has to be fired, or the others would stay deaf to taps.
 */
#include "game/ui/parts/offers/NormalBoxCtrl.h"

#include "engine/animation/Animator.h"
#include "engine/ui/Button.h"
#include "game/core/SoundManager.h"
#include "game/core/names/events/city.h"
#include "game/core/names/events/panels.h"
#include "game/core/names/sounds/rewards.h"
#include "game/core/names/sources/draws.h"
#include "game/rules/GameMng.h"
#include "game/ui/parts/offers/TreasureInfoPanelCtrl.h"

COMPONENT(NormalBoxCtrl);

namespace {
constexpr int oneOpens = 2, noneOpens = 1;  // what events::chestsOpening carries
}

void NormalBoxCtrl::init(int state, std::string itemString, std::function<void()> cb,
                         std::function<void()> clickCB, std::function<void()> showRewardCb) {
    // An owner may set up the same chest again while it opens: then the callbacks are replaced,
    // and the animation goes on. This has to be compared before m_ItemString is overwritten.
    const bool goesOnOpening = m_State == Opening && state == Claimable && itemString == m_ItemString;
    m_ItemString = std::move(itemString);
    m_Cb = std::move(cb);
    m_clickCb = std::move(clickCB);
    m_showRewardCb = std::move(showRewardCb);
    if (goesOnOpening) return;
    if (m_State == Opening) fire(events::chestsOpening, noneOpens);
    canClick = true;
    show(static_cast<State>(state));
}

void NormalBoxCtrl::show(State state) {
    m_State = state;
    lightEffect->setActive(state == Claimable);
    touchEffect->setActive(state == Opening);
    // Locked is 0 but is sent as 1, the same as Claimable; the light effect tells the two apart.
    find<Animator>()->setInt("state", state == Locked ? 1 : state);
}

void NormalBoxCtrl::onStarted() {
    find<Button>()->onClick([this] { touch(); });
    listen(events::chestsOpening, [this](int news) { canClick = news == noneOpens; });
}

void NormalBoxCtrl::touch() {
    if (!canClick) return;
    if (m_State == Locked) return tellContents();
    if (m_State != Claimable) return;
    SoundManager::Instance().PlaySound(sounds::chestOpens);
    if (m_clickCb) m_clickCb();
    show(Opening);
    fire(events::chestsOpening, oneOpens);
}

void NormalBoxCtrl::tellContents() const {
    if (m_MainBoxIdx >= 0) return fire(events::stageChestTouched, m_MainBoxIdx);
    TreasureInfoPanelCtrl::show(*find<UiRect>(), m_ItemString);
}

// Marked and paid in one go.
void NormalBoxCtrl::AnimationFinish() {
    // A chest that was disabled meanwhile is Claimable again, so a late call from the animation
    // gives nothing.
    if (m_State != Opening) return;
    fire(events::chestsOpening, noneOpens);
    // Claimed before anybody is called back, so that an init() from there doesn't find it still
    // opening.
    show(Claimed);
    GameMng::ShowRewardPanel(m_ItemString, sources::chest, {this, m_showRewardCb});
    if (m_Cb) m_Cb();
}

// Whoever turns to another page while it opens finds it closed again.
void NormalBoxCtrl::onDisabled() {
    if (m_State != Opening) return;
    show(Claimable);
    fire(events::chestsOpening, noneOpens);
}
