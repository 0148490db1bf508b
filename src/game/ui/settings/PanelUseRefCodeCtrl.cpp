/*
 * Sends a friend's code to the server and closes the panel once it is accepted. The loading panel
 * covers the wait, and each of the two callbacks hides it before doing anything else.
 */
#include "engine/ui/Button.h"
#include "engine/ui/InputField.h"
#include "game/core/Util.h"
#include "game/core/language/LocalLanguage.h"
#include "game/core/names/panels/people.h"
#include "game/core/names/tips/payments.h"
#include "game/net/SdkMng.h"
#include "game/rules/GameMng.h"
#include "game/rules/events/giftCodes.h"

// Takes the code of the friend who has told the player of this game. What it brings is booked with the
// server's answer, and shows itself.
class PanelUseRefCodeCtrl : public Component {
public:
    FIELDS(input, btnConfirm)

private:
    void onCreated() override {
        btnConfirm->onClick([this] { use(giftCodes::plain(input->text())); });
    }
    static void use(const std::string& code);

    InputField* input = nullptr;
    Button* btnConfirm = nullptr;
};
COMPONENT(PanelUseRefCodeCtrl);

void PanelUseRefCodeCtrl::use(const std::string& code) {
    // Without a login, or while a request is under way, the press does nothing and shows no tip.
    if (!SdkMng::IsLogin || GameMng::IsShowingLoading()) return;
    if (code.empty()) return Util::ShowTip(tips::codeUnknown);
    // Neither callback captures anything of the panel, so both can run without an owner.
    const auto take = [](const JsonUseGift& reply) {
        GameMng::HideLoading();
        if (reply.isFine()) return GameMng::GoBack(panels::referralCode);
        // The server's own words are preferred; the general tip stands in when it sent none.
        ServerMng::ShowNotice(reply.err.empty() ? LocalLanguage::GetTips(tips::codeUnknown) : reply.err);
    };
    const auto fail = [] {
        GameMng::HideLoading();
        ServerMng::ShowNotice(LocalLanguage::GetTips(tips::codeFailed));
    };
    GameMng::ShowLoadinguiPanel();
    ServerMng::Instance().ReqUseRefCode(code, {noOwner, take}, {noOwner, fail});
}
