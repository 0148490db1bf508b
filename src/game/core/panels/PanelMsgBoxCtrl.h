#pragma once
#include "game/core/names/panels/questions.h"
#include "game/core/panels/PanelTipBoxCtrl.h"

// The same as a panel of its own.
class PanelMsgBoxCtrl : public PanelTipBoxCtrl {
public:
    FIELDS_AFTER(PanelTipBoxCtrl, btnBack)
    void Init(MsgBoxType type, std::string_view tip, std::string_view yeslab, OwnedCall<> yesCb,
              std::string_view nolab, OwnedCall<> noCb) override;

private:
    void onCreated() override;
    // All of them. What the answer has opened comes with the next frame, so it stays.
    void close() override { PanelMng::GoBack(panels::messageBox); }

    Button* btnBack = nullptr;  // all around it
};
