#pragma once
#include "engine/ui/Button.h"
#include "engine/ui/Text.h"
#include "game/core/panels/PanelMng.h"

// A sentence with one or two buttons, as a part of some panel: it hides itself when it has been answered.
class PanelTipBoxCtrl : public Component {
public:
    FIELDS(btnConfirm, btnCancel, txtTip, txtYes, txtNo)
    virtual void Init(MsgBoxType type, std::string_view tip, std::string_view yeslab, OwnedCall<> yesCb,
                      std::string_view nolab, OwnedCall<> noCb);

protected:
    void onCreated() override;
    virtual void close() { object().setActive(false); }

private:
    void stepAside();
    void answer(OwnedCall<> call);

    Button *btnConfirm = nullptr, *btnCancel = nullptr;
    Text *txtTip = nullptr, *txtYes = nullptr, *txtNo = nullptr;
    OwnedCall<> YesCB, NoCB;
};
