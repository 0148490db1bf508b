/*
 * Opens the message box and fills it. ShowMsgBoxPanel gives ShowPanel a call that runs Init on the
 * box, and Exit uses it to ask before the game quits. Texts and answers go on to PanelTipBoxCtrl;
 * the back button is handled here.
 */
#include "game/core/PanelMsgBoxCtrl.h"

#include "engine/platform/Device.h"
#include "game/core/LoadScene.h"
#include "game/core/LocalLanguage.h"
#include "game/core/names/tips.h"

COMPONENT(PanelMsgBoxCtrl);

void PanelMng::ShowMsgBoxPanel(MsgBoxType type, std::string msg, std::string txtYes,
                               std::function<void()> yesCb, int sortingOrder, std::string txtNo,
                               std::function<void()> noCb) {
    // Captures copies, so it needs none of the arguments should it run after this method has
    // returned.
    const auto init = [=](PanelMsgBoxCtrl& box) { box.Init(type, msg, txtYes, yesCb, txtNo, noCb); };
    ShowPanel<PanelMsgBoxCtrl>(panels::messageBox, init, sortingOrder);
}

void PanelMng::Exit() {
    if (!LoadScene::m_DbLoaded) return Device::quit();  // there are no words to ask with yet
    // A box that is already open keeps its text and its calls.
    if (GetPanel(panels::messageBox)) return;
    ShowMsgBoxPanel(MsgBoxType::Question, LocalLanguage::GetTips(tips::quitGame),
                    LocalLanguage::GetTips(tips::confirm), Device::quit, orders::messageBox,
                    LocalLanguage::GetTips(tips::cancel));
}

void PanelMsgBoxCtrl::Init(MsgBoxType type, std::string_view tip, std::string_view yeslab,
                           std::function<void()> yesCb, std::string_view nolab, std::function<void()> noCb) {
    PanelTipBoxCtrl::Init(type, tip, yeslab, std::move(yesCb), nolab, std::move(noCb));
    // So a Question shows yes and no, a Dismissible yes and back.
    btnBack->object().setActive(type == MsgBoxType::Dismissible);
}

void PanelMsgBoxCtrl::onCreated() {
    PanelTipBoxCtrl::onCreated();
    btnBack->onClick([this] { close(); });
}
