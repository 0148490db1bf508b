#include "game/core/PanelMsgBoxCtrl.h"

COMPONENT(PanelMsgBoxCtrl);

void PanelMng::ShowMsgBoxPanel(MsgBoxType type, std::string msg, std::string txtYes,
                               std::function<void()> yesCb, int sortingOrder, std::string txtNo,
                               std::function<void()> noCb) {
    const auto init = [=](PanelMsgBoxCtrl& box) { box.Init(type, msg, txtYes, yesCb, txtNo, noCb); };
    ShowPanel<PanelMsgBoxCtrl>(panels::messageBox, init, sortingOrder);
}

void PanelMsgBoxCtrl::Init(MsgBoxType type, std::string_view tip, std::string_view yeslab,
                           std::function<void()> yesCb, std::string_view nolab, std::function<void()> noCb) {
    txtTip->setText(tip);
    txtYes->setText(yeslab);
    txtNo->setText(nolab);
    YesCB = std::move(yesCb);
    NoCB = std::move(noCb);
    btnCancel->object().setActive(type == MsgBoxType::Question);
    btnBack->object().setActive(type == MsgBoxType::Note);
}

void PanelMsgBoxCtrl::onCreated() {
    btnConfirm->onClick([this] { OnYes(); });
    btnCancel->onClick([this] { OnNo(); });
    btnBack->onClick([this] { OnBack(); });
}

// What the answer opens comes with the next frame, so it stays.
void PanelMsgBoxCtrl::answer(std::function<void()> call) {
    if (call) call();
    PanelMng::GoBack(panels::messageBox);
}
