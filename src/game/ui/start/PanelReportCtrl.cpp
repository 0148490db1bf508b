/*
 * Lets the player pick a category, write a text and send both. The choice in the dropdown decides
 * which hint stands beside the input, and its index goes into the report as the category. The
 * panel closes when the report's callback comes, not at the tap.
 */
#include "engine/ui/Button.h"
#include "engine/ui/DropDown.h"
#include "engine/ui/InputField.h"
#include "engine/ui/Text.h"
#include "game/core/Config.h"
#include "game/core/language/LocalLanguage.h"
#include "game/core/names/panels/account.h"
#include "game/core/names/tips/account.h"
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

namespace {
// With the name that helpers have for it, where players can read that. The report tells it by number.
std::string category(const char* english, int tip) {
    return (Config::Language == "en" ? english + std::string(" - ") : "") + LocalLanguage::GetTips(tip);
}
}  // namespace

void PanelReportCtrl::onCreated() {
    // The order has to be that of problemReport::Category, because the selected index is cast to
    // it below.
    dropdown->setOptions({category("IAP Problem", tips::reportPurchase),
                          category("Bug Report", tips::reportBug), category("Other", tips::reportOther)});
    dropdown->onChange([this](int category) { showHint(category); });
    // Nobody has chosen yet, so the first hint is set by hand.
    showHint(problemReport::Purchase);
    btnBack->onClick([] { GameMng::GoBack(panels::report); });
    btnConfirm->onClick([this] {
        const auto category = static_cast<problemReport::Category>(dropdown->selected());
        // The callback belongs to this panel, as it closes it.
        problemReport::submit(category, input->text(), {this, [] { GameMng::GoBack(panels::report); }});
    });
}

void PanelReportCtrl::showHint(int category) {
    // Only purchases ask for an order number, and the pattern shows what one looks like.
    desText->setText(category == problemReport::Purchase
                         ? LocalLanguage::GetTipsFormat(tips::reportOrder, "GPA.XXXX-XXXX-XXXX-XXXXX")
                         : LocalLanguage::GetTips(tips::reportHint));
}
