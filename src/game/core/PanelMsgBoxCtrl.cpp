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
    PanelTipBoxCtrl::Init(type, tip, yeslab, std::move(yesCb), nolab, std::move(noCb));
    btnBack->object().setActive(type == MsgBoxType::Dismissible);
}

void PanelMsgBoxCtrl::onCreated() {
    PanelTipBoxCtrl::onCreated();
    btnBack->onClick([this] { close(); });
}
