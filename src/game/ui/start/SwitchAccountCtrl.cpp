/*
 * One panel serves two purposes, told apart by the flag that Init() stores. Both sign in through
 * AccountAuthMng and arrive in AfterLogin(). To switch, the current game is left at once for the
 * account. To bind, the server side is asked to link it: success closes the panel, and a refusal
 * leads to the offer to change to that account's game.
 */
#include "game/ui/start/SwitchAccountCtrl.h"

#include "engine/ui/Button.h"
#include "engine/ui/Text.h"
#include "game/core/Util.h"
#include "game/core/language/LocalLanguage.h"
#include "game/core/names/events/account.h"
#include "game/core/names/panels/account.h"
#include "game/core/names/tips/account.h"
#include "game/core/names/tips/buttons.h"
#include "game/core/panels/orders.h"
#include "game/rules/GameMng.h"
#include "game/ui/start/AccountAuthMng.h"

COMPONENT(SwitchAccountCtrl);
PANEL(panels::switchAccount, &SwitchAccountCtrl::Init);

void SwitchAccountCtrl::Init(bool isBind) {
    m_IsBind = isBind;
    titel->setText(LocalLanguage::GetTips(isBind ? tips::bindAccount : tips::switchAccount));
    desText->setText(LocalLanguage::GetTips(isBind ? tips::whyBind : tips::whySwitch));
}

void SwitchAccountCtrl::onCreated() {
    const AccountAuthMng::Result after{this, [this](const Account& account) { AfterLogin(account); }};
    btnGoogle->onClick([after] { AccountAuthMng::LoginGoogle(after); });
    btnApple->onClick([after] { AccountAuthMng::AppleLogin(after); });
    btnBack->onClick([] { GameMng::GoBack(panels::switchAccount); });
}

void SwitchAccountCtrl::AfterLogin(const Account& account) {
    // The sign-in has shown its tip already; the panel stays open for another try.
    if (account.id.empty()) return;
    if (!m_IsBind) return SdkMng::Instance().Leave(account);
    // Keeps its own copy of the account, since the answer comes after this method has returned.
    const auto tell = [this, account](bool isLinked) {
        isLinked ? AfterLoginToBind() : offerGameOf(account);
    };
    SdkMng::Instance().LinkAccount(account, {this, tell});
}

void SwitchAccountCtrl::AfterLoginToBind() {
    // Tells the listeners first, then closes the panel and shows the tip.
    fire(events::userInfoChanged);
    GameMng::GoBack(panels::switchAccount);
    Util::ShowTip(tips::accountBound);
}

// He has played before, on another phone, and wants that game rather than the guest's.
void SwitchAccountCtrl::offerGameOf(const Account& account) {
    // Happens only on confirmation. Cancel has no handler, so the guest's game goes on and the
    // panel stays.
    const auto change = [account] { SdkMng::Instance().Leave(account); };
    GameMng::ShowMsgBoxPanel(MsgBoxType::Question, LocalLanguage::GetTips(tips::accountHasGame),
                             LocalLanguage::GetTips(tips::confirm), {this, change}, orders::messageBox,
                             LocalLanguage::GetTips(tips::cancel));
}
