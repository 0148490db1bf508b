#pragma once
#include <functional>

#include "engine/object/Component.h"

class Button;
class Text;

// While somebody plays: his game becomes that of an account, or he goes on with another one.
class SwitchAccountCtrl : public Component {
public:
    FIELDS(titel, desText, btnGoogle, btnApple, btnBack)
    void Init(bool isBind);

private:
    void onCreated() override;
    void AfterLogin(bool isSignedIn);
    void tellOfLink(bool isLinked);
    void offerItsGame();

    Text* titel = nullptr;
    Text* desText = nullptr;
    Button* btnGoogle = nullptr;
    Button* btnApple = nullptr;
    Button* btnBack = nullptr;
    std::function<void()> signIn;  // once more with the service that was chosen
    bool m_IsBind = false;
};
