#pragma once
#include "game/net/SdkMng.h"

class Button;
class Text;

// While somebody plays: his game becomes that of an account, or he goes on with another one.
class SwitchAccountCtrl : public Component {
public:
    FIELDS(titel, desText, btnGoogle, btnApple, btnBack)
    void Init(bool isBind);

private:
    void onCreated() override;
    void AfterLogin(const Account& account);
    void AfterLoginToBind();
    void offerGameOf(const Account& account);

    Text* titel = nullptr;
    Text* desText = nullptr;
    Button* btnGoogle = nullptr;
    Button* btnApple = nullptr;
    Button* btnBack = nullptr;
    bool m_IsBind = false;
};
