#include "engine/ui/Button.h"
#include "engine/ui/DropDown.h"
#include "engine/ui/InputField.h"
#include "engine/ui/Text.h"
#include "game/core/LocalLanguage.h"
#include "game/core/names/tips.h"
#include "game/net/problemReport.h"
#include "game/rules/GameMng.h"

// What players want to tell the makers of the game.
class PanelReportCtrl : public Component {
public:
    FIELDS(btnConfirm, btnBack, input, dropdown, desText)

private:
    void onCreated() override;
    void showHint(int category);

    Button* btnConfirm = nullptr;
    Button* btnBack = nullptr;
    InputField* input = nullptr;
    DropDown* dropdown = nullptr;
    Text* desText = nullptr;
};
COMPONENT(PanelReportCtrl);

// English stands before each category, so that every helper can sort the reports.
void PanelReportCtrl::onCreated() {
    dropdown->setOptions({"IAP Problem - " + LocalLanguage::GetTips(tips::reportPurchase),
                          "Bug Report - " + LocalLanguage::GetTips(tips::reportBug),
                          "Other - " + LocalLanguage::GetTips(tips::reportOther)});
    dropdown->onChange([this](int category) { showHint(category); });
    showHint(problemReport::Purchase);
    btnBack->onClick([] { GameMng::GoBack(panels::report); });
    btnConfirm->onClick([this] {
        const auto category = static_cast<problemReport::Category>(dropdown->selected());
        if (problemReport::submit(category, input->text())) GameMng::GoBack(panels::report);
    });
}

void PanelReportCtrl::showHint(int category) {
    desText->setText(category == problemReport::Purchase
                         ? LocalLanguage::GetTipsFormat(tips::reportOrder, "GPA.XXXX-XXXX-XXXX-XXXXX")
                         : LocalLanguage::GetTips(tips::reportHint));
}
