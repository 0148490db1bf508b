#include "game/ui/start/SwitchAccountCtrl.h"

#include "engine/ui/Button.h"
#include "engine/ui/Text.h"
#include "game/core/LocalLanguage.h"
#include "game/core/Util.h"
#include "game/core/names/events.h"
#include "game/core/names/tips.h"
#include "game/net/SdkMng.h"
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
    const OwnedCall<bool> after{this, [this](bool isSignedIn) { AfterLogin(isSignedIn); }};
    for (const auto& [button, service] : {std::pair(btnGoogle, &AccountAuthMng::LoginGoogle),
                                          std::pair(btnApple, &AccountAuthMng::AppleLogin)}) {
        button->onClick([this, after, service] {
            signIn = [after, service] { service(after); };
            signIn();
        });
    }
    btnBack->onClick([] { GameMng::GoBack(panels::switchAccount); });
}

void SwitchAccountCtrl::AfterLogin(bool isSignedIn) {
    if (!isSignedIn) return Util::ShowTip(tips::signInFailed);
    if (m_IsBind)
        return SdkMng::Instance().LinkAccount({this, [this](bool isLinked) { tellOfLink(isLinked); }});
    SdkMng::RememberStranger();
    SdkMng::Instance().Leave();
}

void SwitchAccountCtrl::tellOfLink(bool isLinked) {
    fire(events::userInfoChanged);
    if (!isLinked) return offerItsGame();
    GameMng::GoBack(panels::switchAccount);
    Util::ShowTip(tips::accountBound);
}

// He has played before, on another phone, and wants that game rather than the guest's.
void SwitchAccountCtrl::offerItsGame() {
    const auto change = [this] {
        m_IsBind = false;
        signIn();
    };
    GameMng::ShowMsgBoxPanel(MsgBoxType::Question, LocalLanguage::GetTips(tips::accountHasGame),
                             LocalLanguage::GetTips(tips::confirm), {this, change}, orders::messageBox,
                             LocalLanguage::GetTips(tips::cancel));
}
