#include "engine/ui/Button.h"
#include "game/core/Util.h"
#include "game/core/names/tips.h"
#include "game/net/SdkMng.h"
#include "game/rules/GameMng.h"
#include "game/ui/start/AccountAuthMng.h"

// Before the first login: as a guest, or with an account.
class LoginCtrl : public Component {
public:
    FIELDS(btnAnonymous, btnGoogle, btnApple, btnBack)

private:
    void onCreated() override;
    void AfterLogin(bool isSignedIn);

    Button* btnAnonymous = nullptr;
    Button* btnGoogle = nullptr;
    Button* btnApple = nullptr;
    Button* btnBack = nullptr;
};
COMPONENT(LoginCtrl);

void LoginCtrl::onCreated() {
    btnAnonymous->onClick([this] {
        SdkMng::RememberAccount(SdkMng::guest);
        AfterLogin(true);
    });
    const OwnedCall<bool> after{this, [this](bool isSignedIn) { AfterLogin(isSignedIn); }};
    btnGoogle->onClick([after] { AccountAuthMng::LoginGoogle(after); });
    btnApple->onClick([after] { AccountAuthMng::AppleLogin(after); });
    btnBack->onClick([] { GameMng::GoBack(panels::login); });
}

void LoginCtrl::AfterLogin(bool isSignedIn) {
    if (!isSignedIn) return Util::ShowTip(tips::signInFailed);
    GameMng::GoBack(panels::login);
    SdkMng::Instance().CallLogin();
}
