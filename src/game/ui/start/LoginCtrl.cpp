#include "engine/ui/Button.h"
#include "game/core/names/panels/account.h"
#include "game/rules/GameMng.h"
#include "game/ui/start/AccountAuthMng.h"

// Before the first login: as a guest, or with an account.
class LoginCtrl : public Component {
public:
    FIELDS(btnAnonymous, btnGoogle, btnApple, btnBack)

private:
    void onCreated() override;
    void onStarted() override;
    static void AfterLogin(const Account& account);

    Button* btnAnonymous = nullptr;
    Button* btnGoogle = nullptr;
    Button* btnApple = nullptr;
    Button* btnBack = nullptr;
};
COMPONENT(LoginCtrl);

void LoginCtrl::onCreated() {
    btnAnonymous->onClick([] { AfterLogin({SdkMng::guest}); });
    const AccountAuthMng::Result after{this, &LoginCtrl::AfterLogin};
    btnGoogle->onClick([after] { AccountAuthMng::LoginGoogle(after); });
    btnApple->onClick([after] { AccountAuthMng::AppleLogin(after); });
    btnBack->onClick([] { GameMng::GoBack(panels::login); });
}

// The shortest way for a newcomer. Whoever has had an account would find another game there than his own.
void LoginCtrl::onStarted() {
    if (SdkMng::usedService() == Account::None) GameMng::ShowHand(btnAnonymous->rect());
}

void LoginCtrl::AfterLogin(const Account& account) {
    if (account.id.empty()) return;
    SdkMng::RememberAccount(account);
    GameMng::GoBack(panels::login);
    SdkMng::Instance().CallLogin();
}
