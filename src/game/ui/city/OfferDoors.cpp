/*
 * Opens and closes the doors to the offers on a shelf, and hides the button of the shelf when
 * there is nothing behind it. The table offerDoors gives each door its panel and its condition;
 * hangDoors ties the panels to the buttons by the same index. Refresh goes through all conditions,
 * then sets the countdowns and the piggy bank. It is tied to the save, and a timer calls it when
 * the running offers come or go in between.
 */
#include <algorithm>
#include <array>

#include "engine/template/Assets.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Slider.h"
#include "game/core/names/features/presents.h"
#include "game/core/names/offers.h"
#include "game/core/names/panels/gifts.h"
#include "game/core/names/settings/dailyGifts.h"
#include "game/core/names/settings/offers.h"
#include "game/player/SettingMng.h"
#include "game/player/TimeMng.h"
#include "game/player/firstHour.h"
#include "game/player/redrawWithSave.h"
#include "game/rules/GameMng.h"
#include "game/rules/UnlockFuncMng.h"
#include "game/rules/offers/DailyLimitMng.h"
#include "game/rules/offers/piggyBank.h"
#include "game/rules/offers/welcomeGifts.h"
#include "game/ui/city/doorShelf.h"
#include "game/ui/parts/Countdown.h"
#include "game/ui/parts/DynamicEffect.h"

namespace {
struct OfferDoor {
    const Panel<>& panel;
    bool (*isOpen)();  // asked only when the panel is there
};

// In the order of prefabs/offers/Doors.
constexpr std::array<OfferDoor, 8> offerDoors{{
    {panels::firstRecharge,
     [] { return UnlockFuncMng::isOpen(UnlockFuncIdx::Shouchong) && welcomeGifts::isShown(); }},
    {panels::runningOffers, GameMng::CheckHasGift},
    {panels::dailyGifts, [] { return UnlockFuncMng::isOpen(UnlockFuncIdx::DailyLimit); }},
    {panels::discounts, [] { return UnlockFuncMng::isOpen(UnlockFuncIdx::DiscountGift); }},
    {panels::passes, [] { return UnlockFuncMng::isOpen(UnlockFuncIdx::Token); }},
    {panels::piggyBank,
     [] { return UnlockFuncMng::isOpen(UnlockFuncIdx::Cunqianguan) && GameMng::currentPiggyBank(); }},
    {panels::relayGift, [] { return UnlockFuncMng::isOpen(UnlockFuncIdx::Shouchong); }},
    {panels::rechargeRewards,
     [] { return UnlockFuncMng::isOpen(UnlockFuncIdx::Shouchong) && GameMng::IsLeichongActive(); }},
}};
}  // namespace

// Leads to the offers that there are just now.
class OfferDoors : public Component {
public:
    FIELDS(btnOffers, shelf, doors, runningEnds, teaEnds, piggy, saved, full)

private:
    void onCreated() override;
    void onStarted() override;
    void Refresh();
    void showTea();
    void showPiggyBank();

    Button* btnOffers = nullptr;
    Button* shelf = nullptr;
    // Filled from the prefab, and the index is the only tie to offerDoors: a new door needs its
    // row at the same place in the table, and there may be no more doors than rows.
    std::vector<Button*> doors;
    Countdown* runningEnds = nullptr;
    Countdown* teaEnds = nullptr;
    Image* piggy = nullptr;
    Slider* saved = nullptr;  // what is in it, until it is full
    Object* full = nullptr;
    // What CheckHasGift said at the last Refresh. The timer compares it with the present answer
    // and draws anew only when they differ.
    bool hasRunning = false;
};
COMPONENT(OfferDoors);

void OfferDoors::onCreated() {
    hangDoors(*btnOffers, *shelf, doors, [](std::size_t i) -> const Panel<>& { return offerDoors[i].panel; });
}

void OfferDoors::onStarted() {
    redrawWithSave(*this, &OfferDoors::Refresh);
    every(1.0f, [this] {
        if (hasRunning != GameMng::CheckHasGift()) Refresh();
    });
}

void OfferDoors::Refresh() {
    // Switches the parent of the button, so whatever else hangs there goes with it. This has to be
    // done before isAny is worked out below.
    for (std::size_t i = 0; i < doors.size(); ++i)
        doors[i]->object().parent()->setActive(offerDoors[i].isOpen());
    hasRunning = GameMng::CheckHasGift();
    // The stored time plus runningSeconds is the end: a stored 5000 and a length of 3600 would
    // count down to 8600. Asked only while an offer runs.
    if (hasRunning) runningEnds->until(SettingMng::Get(GameMng::GetGiftMaxTimeId()) + offers::runningSeconds);
    showTea();
    showPiggyBank();
    // Looks at the shelf's children as the loop above has just left them. Even with open doors the
    // button stays hidden when mayAskForMoney says no.
    const bool isAny =
        mayAskForMoney() && std::ranges::any_of(shelf->object().children(), &Object::isSelfActive);
    btnOffers->object().setActive(isAny);
    // Without its button the shelf must not stay open either. The other way round it is left as it
    // is, so a shelf that the player has opened does not close on a redraw.
    if (!isAny) shelf->object().setActive(false);
}

void OfferDoors::showTea() {
    const bool isServed = DailyLimitMng::isOpenNow();
    teaEnds->object().setActive(isServed);
    // At the end of the countdown the method calls itself and asks anew: it either hides the
    // countdown or starts the next one with the new end.
    if (isServed) teaEnds->until(SettingMng::Get(settings::dailyGiftsEnd), [this] { showTea(); });
}

void OfferDoors::showPiggyBank() {
    const IapTable* const bank = GameMng::currentPiggyBank();
    // Nothing needs to be drawn then, because the condition of this door asks for the same bank
    // and keeps the door closed.
    if (!bank) return;
    const bool isFull = piggyBank::isFull(*bank);
    piggy->setPicture(Assets::get<Picture>(piggyBank::pictureOf(*bank)));
    piggy->find<DynamicEffect>()->SetState(isFull);  // it can hardly stand
    saved->object().setActive(!isFull);
    full->setActive(isFull);
    // The floor of 1 keeps a size of 0 from becoming a division by zero. With 30 saved and a size
    // of 120 the slider stands at 0.25.
    saved->setValue(static_cast<float>(SettingMng::Get(settings::piggyBank)) /
                    static_cast<float>(std::max(piggyBank::sizeOf(*bank), 1)));
}
