/*
 * Sells arena coupons for diamonds, or gives one for a watched advert. The number to buy lives in
 * the panel alone, so change redraws by itself, while redrawWithSave is given redraw for what the
 * save holds. Both ways to pay end in grantCoupons, which shows and names the reward.
 */
#include <algorithm>

#include "engine/object/Object.h"
#include "engine/ui/Button.h"
#include "engine/ui/Text.h"
#include "game/core/Config.h"
#include "game/core/names/adverts.h"
#include "game/core/names/arenaCoins.h"
#include "game/core/names/items.h"
#include "game/core/names/settings/arena.h"
#include "game/core/names/sources/battles.h"
#include "game/player/ItemMng.h"
#include "game/player/SettingMng.h"
#include "game/player/redrawWithSave.h"
#include "game/player/rewards.h"
#include "game/rules/GameMng.h"
#include "game/ui/parts/PriceButton.h"

// Sells the right to speak in the Debate Club; twice a day an advert pays for it.
class PvpCouponCtrl : public Component {
public:
    FIELDS(btnMinus, btnPlus, count, buy, advert)

private:
    void onStarted() override;
    void redraw();
    void change(int by);
    void BuyCoupons();
    void watch();

    // Stays between 1 and mostCoupons; change is the one place that alters it.
    int buyCount = 1;
    Button* btnMinus = nullptr;
    Button* btnPlus = nullptr;
    Text* count = nullptr;
    PriceButton* buy = nullptr;
    PriceButton* advert = nullptr;
};
COMPONENT(PvpCouponCtrl);

namespace {
constexpr int couponPrice = 50;  // diamonds
constexpr int mostCoupons = 99;  // at once

void grantCoupons(int count) {
    GameMng::ShowRewardPanel(rewards::text(items::arenaCoupon, count), sources::arenaCoupon);
}
}  // namespace

void PvpCouponCtrl::onStarted() {
    btnMinus->onClick([this] { change(-1); });
    btnPlus->onClick([this] { change(1); });
    advert->offer(Price::advert(), [this] { watch(); });
    redrawWithSave(*this, &PvpCouponCtrl::redraw);
}

void PvpCouponCtrl::redraw() {
    count->setText("×" + std::to_string(buyCount));
    btnMinus->object().setActive(buyCount > 1);
    // Offered anew at each redraw, so that the price follows the number: 3 coupons cost 150.
    buy->offer(Price::things(items::diamonds, buyCount * couponPrice), [this] { BuyCoupons(); });
    // Adverts left are the allowance less those counted in the settings, and not below 0 if more
    // were counted.
    advert->limit(std::max(Config::CouponAdCount - SettingMng::Get(settings::arenaCoupons), 0));
}

void PvpCouponCtrl::change(int by) {
    // At 1 a further minus changes nothing, and at 99 a further plus.
    buyCount = std::clamp(buyCount + by, 1, mostCoupons);
    redraw();
}

void PvpCouponCtrl::BuyCoupons() {
    // Same product as the price in redraw, taken away as a negative amount: 3 coupons give -150.
    ItemMng::AddItem(items::diamonds, -buyCount * couponPrice, sources::arenaCoupon, true);
    grantCoupons(buyCount);
}

// It may end when the player has left long ago: the coupon is due all the same.
void PvpCouponCtrl::watch() {
    // Captures nothing of the panel, so it can run after the panel is gone.
    const auto pay = [] {
        SettingMng::Add(settings::arenaCoupons, 1);
        grantCoupons(1);
    };
    GameMng::WatchAds({noOwner, pay}, adverts::arenaCoupon, true, true);
}
