/*
 * Draws the stamina a player holds against the limit, and offers more for an advert or for
 * diamonds. Refresh takes its figures from the item counts, the settings and staminaShop, and
 * gives both buttons their offer and limit anew; onStarted hands it to redrawWithSave. No amount
 * is kept here, so a change in the shop's rules shows up with the next Refresh.
 */
#include <algorithm>

#include "engine/ui/Slider.h"
#include "engine/ui/Text.h"
#include "game/core/language/LocalLanguage.h"
#include "game/core/names/adverts.h"
#include "game/core/names/items.h"
#include "game/core/names/settings/clock.h"
#include "game/core/names/tips/payments.h"
#include "game/player/ItemMng.h"
#include "game/player/SettingMng.h"
#include "game/player/TimeMng.h"
#include "game/player/redrawWithSave.h"
#include "game/rules/GameMng.h"
#include "game/rules/offers/staminaShop.h"
#include "game/ui/parts/Countdown.h"
#include "game/ui/parts/PriceButton.h"

// How much stamina there is, when the next point has grown, and what fills it up at once.
class PowerInfoCtrl : public Component {
public:
    FIELDS(rolePower, bar, recoverTime, prices, btnBuyForAdvertising, btnBuyForDiam)

private:
    void onStarted() override { redrawWithSave(*this, &PowerInfoCtrl::Refresh); }
    void Refresh();
    void BuyForAdvertising();

    Text* rolePower = nullptr;
    Slider* bar = nullptr;
    Countdown* recoverTime = nullptr;
    Text* prices = nullptr;  // the next purchase costs more
    PriceButton* btnBuyForAdvertising = nullptr;
    PriceButton* btnBuyForDiam = nullptr;
};
COMPONENT(PowerInfoCtrl);

void PowerInfoCtrl::Refresh() {
    const auto name = [](const PriceButton& button, int gained) {
        button.object().child("title")->find<Text>()->setText("+" + std::to_string(gained));
    };
    name(*btnBuyForAdvertising, staminaShop::forAdvert);
    name(*btnBuyForDiam, staminaShop::forDiamonds);
    const int stamina = ItemMng::ItemCount(items::stamina), most = ItemMng::GetTotalPowerLimit();
    rolePower->setText(LocalLanguage::GetTipsFormat(tips::someOf, stamina, most));
    // Both are cast before dividing, since whole numbers would give 0 for anything below the
    // limit: 15 of 30 has to come out as 0.5.
    bar->setValue(static_cast<float>(stamina) / static_cast<float>(most));
    const int since = SettingMng::Get(settings::staminaSince);
    // The countdown needs room below the limit, a noted start and a known clock. At 30 of 30, or
    // with a start of 0, it is hidden and gets no end.
    const bool isGrowing = stamina < most && since > 0 && TimeMng::Now() > 0;
    recoverTime->object().setActive(isGrowing);
    // The end is a point in time, not a length: a start at 1000 and 600 seconds a point would give
    // 1600.
    if (isGrowing) recoverTime->until(since + Config::PowerSeconds);
    btnBuyForAdvertising->offer(Price::advert(), [this] { BuyForAdvertising(); });
    btnBuyForAdvertising->limit(staminaShop::advertsLeft());
    // The first figure comes from the same call as the diamond button's price below, so text and
    // button agree.
    prices->setText(LocalLanguage::GetTipsFormat(tips::staminaPrices, staminaShop::price(),
                                                 staminaShop::price(1), staminaShop::firstPrice));
    btnBuyForDiam->offer(Price::things(items::diamonds, staminaShop::price()), staminaShop::buy);
    btnBuyForDiam->limit(staminaShop::purchasesLeft());
}

void PowerInfoCtrl::BuyForAdvertising() {
    // The reward is handed over as a call instead of being given here, and noOwner ties that call
    // to no component, this one included.
    GameMng::WatchAds({noOwner, staminaShop::takeForAdvert}, adverts::stamina, true, true);
}
