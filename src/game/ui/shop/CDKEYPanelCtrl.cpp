/*
 * Takes a typed gift code and tries it first among the game's own codes, then at the server. Empty
 * and used codes are refused before either is asked. The game's own codes are answered at once,
 * while the server's answer comes through callbacks: a yes remembers the code and closes the
 * panel, anything else shows a notice and leaves it open.
 */
#include "engine/ui/Button.h"
#include "engine/ui/InputField.h"
#include "game/core/Util.h"
#include "game/core/language/LocalLanguage.h"
#include "game/core/names/panels/shop.h"
#include "game/core/names/protocol.h"
#include "game/core/names/tips/offers.h"
#include "game/core/names/tips/payments.h"
#include "game/core/names/tips/stages.h"
#include "game/rules/GameMng.h"
#include "game/rules/events/giftCodes.h"

// Takes a gift code. Whatever it brings shows itself.
class CDKEYPanelCtrl : public Component {
public:
    FIELDS(input, btnConfirm)

private:
    void onStarted() override {
        btnConfirm->onClick([this] { CheckCDKEY(); });
    }
    void CheckCDKEY();
    static bool CheckLocalGift(const std::string& typed);
    static void askServer(const std::string& code);

    InputField* input = nullptr;
    Button* btnConfirm = nullptr;
};
COMPONENT(CDKEYPanelCtrl);

namespace {
void explainCode(int tip) { ServerMng::ShowNotice(LocalLanguage::GetTips(tip)); }
}  // namespace

void CDKEYPanelCtrl::CheckCDKEY() {
    const std::string& typed = input->text();
    // Two forms are in use from here on: the server gets the plain code, the checks of giftCodes
    // get the text as it was typed.
    const std::string code = giftCodes::plain(typed);
    if (code.empty()) return Util::ShowTip(tips::codeUnknown);
    if (giftCodes::IsUsed(typed)) return Util::ShowTip(tips::codeUsed);
    // True means that the matter is settled, even if the code was refused. Only a code that isn't
    // the game's own goes on to the server.
    if (!CheckLocalGift(typed)) askServer(code);
}

// Whether it was one of the game's own.
bool CDKEYPanelCtrl::CheckLocalGift(const std::string& typed) {
    switch (giftCodes::tryOwn(typed)) {
        case giftCodes::Answer::NotOurs:
            return false;
        case giftCodes::Answer::Given:
            return true;
        case giftCodes::Answer::Used:
            Util::ShowTip(tips::codeUsed);
            return true;
        case giftCodes::Answer::NeedsStage:
            Util::ShowTip(LocalLanguage::GetTipsFormat(tips::stageNeeded, giftCodes::stageNeeded));
            return true;
        case giftCodes::Answer::NeedsPurchase:
            Util::ShowTip(tips::buyFirst);
            return true;
    }
    // Reached only by a value outside the cases above; it counts as not the game's own.
    return false;
}

// What the server gives is booked with its answer, also after a restart.
void CDKEYPanelCtrl::askServer(const std::string& code) {
    // The code is copied, since the reference may be gone by the time the answer comes.
    const auto take = [code](const JsonUseGift& reply) {
        GameMng::HideLoading();
        // Tested ahead of the general refusal, so that a used code gets its own words and isn't
        // called unknown.
        if (reply.rlt == protocol::codeUsed) return explainCode(tips::codeUsed);
        if (!reply.isFine()) return explainCode(tips::codeUnknown);
        // Only an accepted code is remembered, so one that failed on the way isn't marked as used
        // here.
        giftCodes::remember(code);
        GameMng::GoBack(panels::giftCode);
    };
    const auto fail = [] {
        GameMng::HideLoading();
        explainCode(tips::codeFailed);
    };
    GameMng::ShowLoadinguiPanel();
    ServerMng::Instance().ReqUseGift(code, {noOwner, take}, {noOwner, fail});
}
