/*
 * Fills a question with its texts and one or two buttons and keeps both callbacks until it is
 * answered. The buttons are hooked up once in onCreated and look up YesCB or NoCB when tapped, so
 * Init can be called again for another question.
 */
#include "game/core/panels/PanelTipBoxCtrl.h"

#include "engine/ui/Button.h"
#include "engine/ui/Layout.h"
#include "engine/ui/touch/Pointers.h"
#include "game/core/language/LocalLanguage.h"
#include "game/core/names/tips/buttons.h"
#include "game/core/panels/BackKey.h"
#include "game/core/panels/secondsToSee.h"

COMPONENT(PanelTipBoxCtrl);

void PanelTipBoxCtrl::Init(MsgBoxType type, std::string_view tip, std::string_view yeslab, OwnedCall<> yesCb,
                           std::string_view nolab, OwnedCall<> noCb) {
    txtTip->setText(tip);
    txtYes->setText(yeslab);
    txtNo->setText(nolab.empty() ? LocalLanguage::GetTips(tips::cancel) : std::string(nolab));
    YesCB = std::move(yesCb);
    NoCB = std::move(noCb);
    btnCancel->object().setActive(type != MsgBoxType::Notice && type != MsgBoxType::Dismissible);
    // Set either way, since the box may have shown a Warning before.
    btnCancel->object().findOrAdd<BackKey>().setEnabled(type != MsgBoxType::Warning);
    // For 0.6 seconds new taps don't count on the button that costs something: "yes" when
    // spending, "no" in a warning.
    if (type == MsgBoxType::Spending) btnConfirm->wakeForNewTapsIn(secondsToSee);
    if (type == MsgBoxType::Warning) btnCancel->wakeForNewTapsIn(secondsToSee);
    if (type != MsgBoxType::Notice) stepAside();
}

// A "yes" never lies under the finger that has brought the question.
void PanelTipBoxCtrl::stepAside() {
    constexpr Vec2 fingertip{44.0f, 44.0f}, higher{0.0f, 200.0f};
    // The new texts may have changed the layout; without this the bounds would be those from
    // before.
    Layout::arrangeAll();
    const Rect yes = btnConfirm->rect().bounds();
    // A button from x = 100 to 200 counts as 56 to 244, so a last press at 60, if it fits in
    // height too, moves the frame up by 200.
    if (!Rect{yes.min - fingertip, yes.max + fingertip}.contains(Pointers::current().attention().lastPress()))
        return;
    // The frame is the button's grandparent, so the prefab has to keep that depth.
    UiRect& frame = *btnConfirm->object().parent()->parent()->find<UiRect>();
    frame.setAnchoredPosition(frame.anchoredPosition() + higher);
}

void PanelTipBoxCtrl::onCreated() {
    btnConfirm->onClick([this] { answer(YesCB); });
    btnCancel->onClick([this] { answer(NoCB); });
}

// `call` is a copy, so it survives the emptying of both members.
void PanelTipBoxCtrl::answer(OwnedCall<> call) {
    YesCB = NoCB = {};  // a second tap in the same frame must not buy twice
    call();
    close();
}
