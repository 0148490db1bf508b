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
    btnGoogle->onClick([after] { AccountAuthMng::LoginGoogle(after); });
    btnApple->onClick([after] { AccountAuthMng::AppleLogin(after); });
    btnBack->onClick([] { GameMng::GoBack(panels::switchAccount); });
}

void SwitchAccountCtrl::AfterLogin(bool isSignedIn) {
    if (!isSignedIn) return Util::ShowTip(tips::signInFailed);
    if (m_IsBind) return SdkMng::Instance().LinkAccount({this, [](bool isLinked) { tellOfLink(isLinked); }});
    SdkMng::RememberStranger();
    SdkMng::Instance().Leave();
}

void SwitchAccountCtrl::tellOfLink(bool isLinked) {
    fire(events::userInfoChanged);
    if (!isLinked) return Util::ShowTip(tips::accountHasGame);
    GameMng::GoBack(panels::switchAccount);
    Util::ShowTip(tips::accountBound);
}
