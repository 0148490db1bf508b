/*
 * Shows the current piggy bank and lets one button buy it, lead to the battles that fill it, or
 * open it. onStarted fetches the bank, and Refresh then derives the state from the purchase count
 * and the fill level. onConfirm acts on that state, so what a tap does agrees with the label drawn
 * last. Buying, claiming and going to the map are each announced by an event.
 */
#include <algorithm>

#include "engine/render/Pictures.h"
#include "engine/template/Assets.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Slider.h"
#include "engine/ui/Text.h"
#include "game/configdb/itemTables.h"
#include "game/core/language/LocalLanguage.h"
#include "game/core/names/events/guide.h"
#include "game/core/names/events/offers.h"
#include "game/core/names/settings/offers.h"
#include "game/core/names/tips/buttons.h"
#include "game/core/names/tips/common.h"
#include "game/core/names/tips/offers.h"
#include "game/core/panels/secondsToSee.h"
#include "game/player/SettingMng.h"
#include "game/player/redrawWithSave.h"
#include "game/rules/GameMng.h"
#include "game/rules/offers/piggyBank.h"

// Battles fill the piggy bank. Once it has been bought it opens when it is full, and the next one follows.
class cunqianguanCtrl : public Component {
public:
    FIELDS(titleText, pigSprite, hintText, bar, points, curCoin, curCoinText, totalCoinText, btnConfirm)

private:
    // Buy covers a bank that is not bought, full or not. A bought one is in Fill until it is full,
    // and then in Open.
    enum State { Buy, Fill, Open };

    void onCreated() override;
    void onStarted() override;
    void Refresh();
    void showCount(int saved, int size) const;
    void onConfirm();
    void open();

    Text* titleText = nullptr;
    Image* pigSprite = nullptr;
    Text* hintText = nullptr;
    Slider* bar = nullptr;
    Object* points = nullptr;   // a way over the pig's back ...
    Object* curCoin = nullptr;  // ... that what is in it climbs while it fills
    Text* curCoinText = nullptr;
    Text* totalCoinText = nullptr;
    Button* btnConfirm = nullptr;

    const IapTable* bank = nullptr;
    State state = Buy;
};
COMPONENT(cunqianguanCtrl);

void cunqianguanCtrl::onCreated() {
    btnConfirm->onClick([this] { onConfirm(); });
}

void cunqianguanCtrl::onStarted() {
    bank = GameMng::currentPiggyBank();
    // This has to come before Refresh and the purchase listener are registered, since both use the
    // bank without checking it.
    if (!bank) return GameMng::GoBack(*this);  // the last one has been emptied
    piggyBank::markSeen(*bank);
    pigSprite->setPicture(Assets::get<Picture>(piggyBank::pictureOf(*bank)));
    redrawWithSave(*this, &cunqianguanCtrl::Refresh);
    btnConfirm->wakeForNewTapsIn(secondsToSee);
    listen(events::offerBought, [this](int offer) {
        if (offer == bank->Id) fire(events::piggyBankBought);
    });
}

void cunqianguanCtrl::Refresh() {
    // The save may hold more than fits, so the count is capped: 1300 saved for a bank of 1000
    // shows as 1000/1000.
    const int size = piggyBank::sizeOf(*bank), saved = std::min(SettingMng::Get(settings::piggyBank), size);
    const bool isFull = piggyBank::isFull(*bank), isBought = SettingMng::GetIapCount(bank->Id) > 0;
    // The purchase is tested first, so a full bank that is not bought still asks for money and
    // cannot be opened.
    state = !isBought ? Buy : isFull ? Open : Fill;
    titleText->setText(GameMng::GetIapName(bank->Id));
    showCount(saved, size);
    const int hint = isBought ? tips::piggyBankFills : isFull ? tips::piggyBankFull : tips::piggyBankTeaser;
    hintText->setText(state == Open ? "" : LocalLanguage::GetTipsFormat(hint, size));
    btnConfirm->object().findInChildren<Text>()->setText(
        state == Buy ? LocalLanguage::GetTips(tips::buy) + " " + GameMng::IapInfo(bank->Id).priceString
                     : LocalLanguage::GetTips(state == Open ? tips::claim : tips::filling));
}

void cunqianguanCtrl::showCount(int saved, int size) const {
    // A size of zero counts as full, which also avoids dividing by zero.
    const float share = size > 0 ? static_cast<float>(saved) / static_cast<float>(size) : 1.0f;
    bar->setValue(share);
    totalCoinText->setText(std::to_string(saved) + "/" + std::to_string(size));
    curCoinText->setText(std::to_string(saved));
    curCoin->setActive(saved < size);
    // Turns the share into a place along the points. With five points and a share of 0.6, way is
    // 0.6 * 4 = 2.4, so the coin stands 40 percent of the way from child 2 to child 3.
    const float way = std::clamp(share, 0.0f, 1.0f) * static_cast<float>(points->childCount() - 1);
    // At a share of 1 way would be 4, and child 5 does not exist. The cap keeps last at 3, and the
    // coin goes the full distance to child 4. At least two points are needed.
    const int last = std::min(static_cast<int>(way), points->childCount() - 2);
    const Vec2 from = points->child(last)->localPosition(), to = points->child(last + 1)->localPosition();
    curCoin->setLocalPosition(from + (to - from) * (way - static_cast<float>(last)));
}

void cunqianguanCtrl::onConfirm() {
    if (state == Buy) return GameMng::IapBuy(bank->Id);
    if (state == Open) return open();
    GameMng::GoBack(*this);
    fire(events::guideToMap);  // there it fills
}

void cunqianguanCtrl::open() {
    // The qualified name reaches the rule and not this method again. If the rule refuses, the
    // panel stays open and no claim is announced.
    if (!piggyBank::open(*bank)) return;
    GameMng::GoBack(*this);
    fire(events::piggyBankClaimed);
}
