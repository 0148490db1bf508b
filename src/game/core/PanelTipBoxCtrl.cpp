/*
 * Fills a box with its sentence and buttons, and runs the call of the one that is tapped. Init
 * stores both calls, the click handlers from onCreated look them up at the tap, and answer empties
 * them, runs the chosen one and closes the box.
 */
#include "game/core/PanelTipBoxCtrl.h"

#include "engine/ui/Button.h"
#include "engine/ui/Canvas.h"
#include "game/core/LocalLanguage.h"
#include "game/core/names/orders.h"
#include "game/core/names/tips.h"

COMPONENT(PanelTipBoxCtrl);

void PanelTipBoxCtrl::Init(MsgBoxType type, std::string_view tip, std::string_view yeslab, OwnedCall<> yesCb,
                           std::string_view nolab, OwnedCall<> noCb) {
    txtTip->setText(tip);
    txtYes->setText(yeslab);
    // An empty label becomes the word for cancel.
    txtNo->setText(nolab.empty() ? LocalLanguage::GetTips(tips::cancel) : std::string(nolab));
    YesCB = std::move(yesCb);
    NoCB = std::move(noCb);
    btnCancel->object().setActive(type == MsgBoxType::Question);
    const Canvas* const canvas = object().findInParents<Canvas>();
    const bool isAboutMoney = canvas && canvas->order() == orders::phoneSheet;
    if (isAboutMoney) btnConfirm->ignoreHaste();  // nobody agrees to pay before he has read what for
}

void PanelTipBoxCtrl::onCreated() {
    btnConfirm->onClick([this] { answer(YesCB); });
    btnCancel->onClick([this] { answer(NoCB); });
}

// Takes the call by value, since the member it comes from is emptied before it runs.
void PanelTipBoxCtrl::answer(OwnedCall<> call) {
    YesCB = NoCB = {};  // a second tap in the same frame must not buy twice
    call();
    close();
}
