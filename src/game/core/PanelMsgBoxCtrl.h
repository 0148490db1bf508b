/*
 * Holds the buttons, texts and pending calls of a message box: Init takes them for one question,
 * and OnYes, OnNo and OnBack hand the matching call to answer.
 */
#pragma once
#include "engine/ui/Button.h"
#include "engine/ui/Text.h"
#include "game/core/PanelMng.h"

// A sentence with one or two buttons.
class PanelMsgBoxCtrl : public Component {
public:
    FIELDS(btnConfirm, btnCancel, btnBack, txtTip, txtYes, txtNo)
    void Init(MsgBoxType type, std::string_view tip, std::string_view yeslab, std::function<void()> yesCb,
              std::string_view nolab, std::function<void()> noCb);

private:
    void onCreated() override;
    // The call goes by value, so answer has its own copy whatever becomes of the member.
    void OnYes() { answer(YesCB); }
    void OnNo() { answer(NoCB); }
    void OnBack() { answer({}); }
    static void answer(std::function<void()> call);

    Button *btnConfirm = nullptr, *btnCancel = nullptr, *btnBack = nullptr;
    Text *txtTip = nullptr, *txtYes = nullptr, *txtNo = nullptr;
    std::function<void()> YesCB, NoCB;
};
