/*
 * Sells the welcome gifts and hands out their days. Opening a tab sets curGiftType and the texts
 * of that gift; RefreshUi then draws its days and the one button that fits. A take or a purchase
 * changes the save, which calls RefreshUi again for the gift still open. The days are counted from
 * 0 in the code and from 1 on the screen.
 */
#include <array>
#include <vector>

#include "engine/template/Assets.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "engine/ui/Toggle.h"
#include "game/core/language/LocalLanguage.h"
#include "game/core/names/offers.h"
#include "game/core/names/settings/recharges.h"
#include "game/core/names/tips/common.h"
#include "game/core/names/tips/offers.h"
#include "game/core/names/tips/tasks.h"
#include "game/player/SettingMng.h"
#include "game/player/TimeMng.h"
#include "game/player/redrawWithSave.h"
#include "game/rules/GameMng.h"
#include "game/rules/offers/welcomeGifts.h"
#include "game/ui/parts/Countdown.h"
#include "game/ui/parts/PriceButton.h"
#include "game/ui/parts/RewardRow.h"
#include "game/ui/parts/Tabs.h"
#include "game/ui/shop/offers/offerPicture.h"

// What one day of a welcome gift brings, and when.
class WelcomeDay : public Component {
public:
    FIELDS(title, rewards, state, ends, done)
    void show(int gift, int day);

private:
    Text* title = nullptr;
    RewardRow* rewards = nullptr;
    Text* state = nullptr;
    Countdown* ends = nullptr;
    Object* done = nullptr;
};
COMPONENT(WelcomeDay);

// Days below taken are done, those from taken up to ready can be claimed, and day ready is the
// next. With 1 taken and 1 ready, ready is 2: day 0 is done, day 1 waits to be claimed, and day 2
// shows the countdown.
void WelcomeDay::show(int gift, int day) {
    const int taken = welcomeGifts::daysTaken(gift), ready = taken + welcomeGifts::daysReady(gift);
    const bool isTaken = day < taken, isReady = !isTaken && day < ready;
    // Without a clock there is nothing to count down to, so the day falls back to the words for
    // later.
    const bool isNext = welcomeGifts::isBought(gift) && day == ready && TimeMng::Now() > 0;
    title->setText(LocalLanguage::GetTipsFormat(tips::dayNumber, day + 1));
    rewards->show(welcomeGifts::rewardOf(gift, day), isTaken);
    done->setActive(isTaken);
    ends->object().setActive(isNext);
    if (isNext) ends->until(TimeMng::NextDay());
    state->object().setActive(!isTaken && !isNext);
    // Before the purchase the first day promises its reward for today, and the others say later.
    const bool isToday = !welcomeGifts::isBought(gift) && day == 0;  // for whoever buys it
    state->setText(LocalLanguage::GetTips(isReady   ? tips::claimToday
                                          : isToday ? tips::today
                                                    : tips::claimLater));
    state->setStyle(isReady || isToday ? "gain" : "flat");
}

// The three welcome gifts, one on each tab.
class ShouchongCtrl : public Component {
public:
    FIELDS(titleText, toggles, picture, txtTips, days, btnBuy, btnTake)

private:
    void onStarted() override;
    void ActivePanel(int gift);
    void RefreshUi();
    void showButton();

    int curGiftType = 0;
    Text* titleText = nullptr;
    Tabs* toggles = nullptr;
    Image* picture = nullptr;
    Text* txtTips = nullptr;
    std::vector<WelcomeDay*> days;
    PriceButton* btnBuy = nullptr;
    Button* btnTake = nullptr;
};
COMPONENT(ShouchongCtrl);

void ShouchongCtrl::onStarted() {
    SettingMng::Set(settings::firstRechargeShown, 1);
    // The tabs are matched to the gifts by their order in the template, and there must be at least
    // as many toggles as gifts.
    const std::vector<Toggle*> tabs = toggles->object().findAllInChildren<Toggle>();
    for (int gift = 0; gift < welcomeGifts::gifts; ++gift) {
        const std::string price = GameMng::IapInfo(offers::firstRecharge(gift)).priceString;
        tabs[gift]->object().findInChildren<Text>()->setText(
            LocalLanguage::GetTipsFormat(tips::firstRechargeTab, price));
    }
    btnTake->onClick([this] { welcomeGifts::take(curGiftType); });
    toggles->onOpen([this](int gift) { ActivePanel(gift); });
    redrawWithSave(*this, &ShouchongCtrl::RefreshUi);
}

// The help texts are indexed by gift, so a fourth gift needs a fourth entry here. RefreshUi comes
// last because showButton may replace the help text with the note about the unknown clock.
void ShouchongCtrl::ActivePanel(int gift) {
    constexpr std::array words{tips::firstRechargeHelp, tips::firstRechargeHelp1, tips::firstRechargeHelp2};
    curGiftType = gift;
    titleText->setText(GameMng::GetIapName(offers::firstRecharge(gift)));
    picture->setPicture(offerPicture(offers::firstRecharge(gift)));
    txtTips->setText(LocalLanguage::GetTips(words[gift]));
    RefreshUi();
}

void ShouchongCtrl::RefreshUi() {
    // The template must hold at least welcomeGifts::days entries in days.
    for (int day = 0; day < welcomeGifts::days; ++day) days[day]->show(curGiftType, day);
    showButton();
}

// It sells, then it gives, and in between it says when.
void ShouchongCtrl::showButton() {
    const bool isReady = welcomeGifts::daysReady(curGiftType) > 0;
    const bool isBought = welcomeGifts::isBought(curGiftType), isTimeless = isBought && TimeMng::Now() <= 0;
    if (isTimeless) txtTips->setText(LocalLanguage::GetTips(tips::clockUnknown));
    btnTake->object().setActive(isReady);
    btnBuy->object().setActive(!isReady && !isTimeless);
    btnBuy->offer(Price::money(offers::firstRecharge(curGiftType)));
    btnBuy->limit(welcomeGifts::daysTaken(curGiftType) < welcomeGifts::days ? 1 : 0);
    btnBuy->closeUntil(isBought ? TimeMng::NextDay() : 0);
}
