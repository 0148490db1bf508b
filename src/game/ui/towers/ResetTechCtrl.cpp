/*
 * Fills the panel when it starts: the text gets its number from the settings, and the button gets
 * the price, with DoReset as what it does.
 */
#include "engine/ui/Text.h"
#include "game/battle/towers/TowerMng.h"
#include "game/core/language/LocalLanguage.h"
#include "game/core/names/panels/towers.h"
#include "game/core/names/settings/towers.h"
#include "game/core/names/tips/towers.h"
#include "game/player/SettingMng.h"
#include "game/player/rewards.h"
#include "game/rules/GameMng.h"
#include "game/ui/parts/PriceButton.h"

// Asks whether the player wants all ideas for towers back as bricks, and for how much.
class ResetTechCtrl : public Component {
public:
    FIELDS(textTry, btnConfirm)

private:
    void onStarted() override;
    static void DoReset();

    Text* textTry = nullptr;
    PriceButton* btnConfirm = nullptr;
};
COMPONENT(ResetTechCtrl);

void ResetTechCtrl::onStarted() {
    textTry->setText(LocalLanguage::GetTipsFormat(tips::techResets, SettingMng::Get(settings::techResets)));
    const std::string written = TowerMng::techResetPrice();  // the entries read from it
    const std::vector<rewards::Entry> price = rewards::read(written);
    // No entries means a free reset. Otherwise the first entry alone is the price, its first
    // number being the thing and its second the amount.
    btnConfirm->offer(price.empty() ? Price::free() : Price::things(price[0].number(0), price[0].number(1)),
                      DoReset);
}

void ResetTechCtrl::DoReset() {
    // The panel stays open when the reset fails.
    if (TowerMng::ResetTechs()) GameMng::GoBack(panels::techReset);
}
