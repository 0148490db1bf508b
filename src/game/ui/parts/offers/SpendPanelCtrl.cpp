#include "game/core/language/LocalLanguage.h"
#include "game/core/names/panels/payments.h"
#include "game/core/names/tips/buttons.h"
#include "game/core/panels/PanelTipBoxCtrl.h"
#include "game/player/ItemMng.h"
#include "game/ui/parts/CostView.h"
#include "game/ui/parts/copies.h"

// Whether so much may go for it. Every price that a question asks for is shown here, so that nobody has to
// remember it.
class SpendPanelCtrl : public PanelTipBoxCtrl {
public:
    FIELDS_AFTER(PanelTipBoxCtrl, costs, need)
    void ask(std::string_view question, std::string_view price, OwnedCall<> yes);

private:
    void close() override { PanelMng::GoBack(panels::spending); }

    Object* costs = nullptr;
    const Template* need = nullptr;
};
COMPONENT(SpendPanelCtrl);
PANEL(panels::spending, &SpendPanelCtrl::ask);

void SpendPanelCtrl::ask(std::string_view question, std::string_view price, OwnedCall<> yes) {
    showCopies<CostView>(*costs, *need, ItemMng::GetSureItem(price),
                         [](CostView& one, const auto& item) { one.show(item.first, item.second); });
    Init(MsgBoxType::Spending, question, LocalLanguage::GetTips(tips::confirm), std::move(yes), "", {});
}
