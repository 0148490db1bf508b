/*
 * Asks the player something in a message box that is a panel of its own. The PanelMng methods pack
 * the question, labels and callbacks and open panels::messageBox; its registration leads them to
 * Init, so the arguments of open() must keep Init's order. Texts and answers are left to the base
 * class, while this one adds the button around the box.
 */
#include "game/core/panels/PanelMsgBoxCtrl.h"

#include "engine/platform/Device.h"
#include "game/core/LoadScene.h"
#include "game/core/language/LocalLanguage.h"
#include "game/core/names/panels/questions.h"
#include "game/core/names/tips/account.h"
#include "game/core/names/tips/buttons.h"
#include "game/core/names/tips/endOfBattle.h"

COMPONENT(PanelMsgBoxCtrl);
PANEL(panels::messageBox, &PanelMsgBoxCtrl::Init);

void PanelMng::ShowMsgBoxPanel(MsgBoxType type, std::string msg, std::string txtYes, OwnedCall<> yesCb,
                               std::optional<int> sortingOrder, std::string txtNo, OwnedCall<> noCb) {
    open(panels::messageBox.at(sortingOrder.value_or(panels::messageBox.order)), type, std::move(msg),
         std::move(txtYes), std::move(yesCb), std::move(txtNo), std::move(noCb));
}

void PanelMng::AskToEnd(std::string question, std::string end, OwnedCall<> ending, OwnedCall<> stays) {
    // Staying is the "yes" here and ending the "no". As a Warning, the box doesn't let the back
    // key say "no", so ending takes a tap.
    ShowMsgBoxPanel(MsgBoxType::Warning, std::move(question), LocalLanguage::GetTips(tips::stay),
                    std::move(stays), {}, std::move(end), std::move(ending));
}

void PanelMng::Exit() {
    if (!LoadScene::m_DbLoaded) return Device::quit();  // there are no words to ask with yet
    // Any open message box counts, not just this question, so asking again doesn't stack boxes.
    if (GetPanel(panels::messageBox)) return;
    ShowMsgBoxPanel(MsgBoxType::Question, LocalLanguage::GetTips(tips::quitGame),
                    LocalLanguage::GetTips(tips::confirm), {noOwner, Device::quit}, {},
                    LocalLanguage::GetTips(tips::cancel));
}

void PanelMsgBoxCtrl::Init(MsgBoxType type, std::string_view tip, std::string_view yeslab, OwnedCall<> yesCb,
                           std::string_view nolab, OwnedCall<> noCb) {
    PanelTipBoxCtrl::Init(type, tip, yeslab, std::move(yesCb), nolab, std::move(noCb));
    // The base class hides the cancel button for this type, so this one is the way out besides
    // "yes".
    btnBack->object().setActive(type == MsgBoxType::Dismissible);
}

void PanelMsgBoxCtrl::onCreated() {
    PanelTipBoxCtrl::onCreated();
    // Closes without calling either callback.
    btnBack->onClick([this] { close(); });
}
