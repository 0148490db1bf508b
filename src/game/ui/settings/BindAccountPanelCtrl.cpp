/*
 * Takes an account name and a password typed twice, and asks the server to bind them to the
 * player's game. The checks run in turn, and the first that fails shows its tip and ends the
 * attempt with the panel still open.
 */
#include "engine/ui/Button.h"
#include "engine/ui/InputField.h"
#include "game/core/Util.h"
#include "game/core/names/panels/account.h"
#include "game/core/names/tips/account.h"
#include "game/net/SdkMng.h"
#include "game/rules/GameMng.h"

// Gives the player's game an account name and a password.
class BindAccountPanelCtrl : public Component {
public:
    FIELDS(account, password, passwordAgain, btnConfirm)

private:
    void onCreated() override {
        btnConfirm->onClick([this] { bind(); });
    }
    void bind();

    InputField* account = nullptr;
    InputField* password = nullptr;
    InputField* passwordAgain = nullptr;
    Button* btnConfirm = nullptr;
};
COMPONENT(BindAccountPanelCtrl);

void BindAccountPanelCtrl::bind() {
    if (account->text().empty()) return Util::ShowTip(tips::accountMissing);
    if (password->text().empty()) return Util::ShowTip(tips::passwordMissing);
    if (password->text() != passwordAgain->text()) return Util::ShowTip(tips::passwordsDiffer);
    // The panel closes right after the request is sent and doesn't wait for the answer.
    SdkMng::Instance().ReqServerBindAccount(account->text(), password->text());
    GameMng::GoBack(panels::bindAccount);
}
