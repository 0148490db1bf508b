#include <fmt/format.h>

#include "engine/base/Log.h"
#include "engine/ui/Button.h"
#include "engine/ui/InputField.h"
#include "engine/ui/Text.h"
#include "game/core/language/LocalLanguage.h"
#include "game/core/names/panels/account.h"
#include "game/core/names/tips/account.h"
#include "game/rules/GameMng.h"

// Nobody gives up his game by mistake: he has to type his number first. Nothing is deleted from here, so no
// button of the game leads to it.
class DeleteAccountPanelCtrl : public Component {
public:
    FIELDS(question, input, btnConfirm, btnCancel)

private:
    void onCreated() override;
    void redraw();

    Text* question = nullptr;
    InputField* input = nullptr;
    Button* btnConfirm = nullptr;
    Button* btnCancel = nullptr;
};
COMPONENT(DeleteAccountPanelCtrl);

void DeleteAccountPanelCtrl::onCreated() {
    question->setText(LocalLanguage::GetTipsFormat(tips::typeNumberToDelete, *ServerMng::Uid));
    input->onChange([this](const std::string&) { redraw(); });
    btnConfirm->onClick([] {
        Log::info("注销账号");
        GameMng::GoBack(panels::deleteAccount);
    });
    btnCancel->onClick([] { GameMng::GoBack(panels::deleteAccount); });
    redraw();
}

void DeleteAccountPanelCtrl::redraw() {
    const bool isSure = input->text() == fmt::to_string(*ServerMng::Uid);
    btnConfirm->setInteractable(isSure);
    btnConfirm->setGrey(!isSure);
}
