/*
 * Takes one bank through being bought, being filled and being opened. Refresh works out the state
 * from the savings and the purchase count, and onConfirm acts on that stored state, so the button
 * does what the last redraw wrote on it. onStarted must pick the bank first, since the other steps
 * read its fields.
 */
#include <algorithm>

#include "engine/ui/Button.h"
#include "engine/ui/Slider.h"
#include "engine/ui/Text.h"
#include "game/core/LocalLanguage.h"
#include "game/core/names/events.h"
#include "game/core/names/offers.h"
#include "game/core/names/sources.h"
#include "game/core/names/tips.h"
#include "game/player/ItemMng.h"
#include "game/player/SettingMng.h"
#include "game/player/redrawWithSave.h"
#include "game/rules/GameMng.h"
#include "game/rules/piggyBank.h"

// Battles fill the piggy bank. Once it has been bought it opens when it is full, and the next one follows.
class cunqianguanCtrl : public Component {
public:
    FIELDS(titleText, hintText, bar, amount, btnConfirm)

private:
    enum State { Buy, Fill, Open };

    void onCreated() override;
    void onStarted() override;
    void Refresh();
    void onConfirm();
    void open();

    Text* titleText = nullptr;
    Text* hintText = nullptr;
    Slider* bar = nullptr;
    Text* amount = nullptr;
    Button* btnConfirm = nullptr;

    // Picked in onStarted, which registers Refresh and the listener only when there is one.
    const IapTable* bank = nullptr;
    State state = Buy;
};
COMPONENT(cunqianguanCtrl);

void cunqianguanCtrl::onCreated() {
    btnConfirm->onClick([this] { onConfirm(); });
}

void cunqianguanCtrl::onStarted() {
    bank = GameMng::currentPiggyBank();
    if (!bank) return GameMng::GoBack();  // the last one has been emptied
    piggyBank::markSeen(*bank);
    redrawWithSave(*this, &cunqianguanCtrl::Refresh);
    listen(events::offerBought, [this](int offer) {
        // Other offers may be bought while this panel is open; only this bank's own purchase is
        // passed on.
        if (offer != bank->Id) return;
        fire(events::piggyBankBought);
    });
}

void cunqianguanCtrl::Refresh() {
    // Savings are cut to the size, so bar and text stop there: 130 saved in a bank of 100 reads
    // 100/100.
    const int size = piggyBank::sizeOf(*bank), saved = std::min(SettingMng::Get(settings::piggyBank), size);
    const bool isFull = saved >= size, isBought = SettingMng::GetIapCount(bank->Id) > 0;
    // Not being bought outweighs being full: a full bank without a purchase is still in Buy, with
    // piggyBankFull as its hint.
    state = !isBought ? Buy : isFull ? Open : Fill;
    titleText->setText(GameMng::GetIapName(bank->Id));
    // A size of 0 would mean dividing by zero. The bar is drawn full instead, which agrees with
    // isFull, as 0 >= 0 holds.
    bar->setValue(size > 0 ? static_cast<float>(saved) / static_cast<float>(size) : 1.0f);
    amount->setText(std::to_string(saved) + "/" + std::to_string(size));
    const int hint = isBought ? tips::piggyBankFills : isFull ? tips::piggyBankFull : tips::piggyBankTeaser;
    // A bought bank gets piggyBankFills even when full, but in Open the text is left blank, so
    // that hint is seen in Fill only.
    hintText->setText(state == Open ? "" : LocalLanguage::GetTipsFormat(hint, size));
    btnConfirm->object().findInChildren<Text>()->setText(
        state == Buy ? LocalLanguage::GetTips(tips::buy) + " " + GameMng::IapInfo(bank->Id).priceString
                     : LocalLanguage::GetTips(state == Open ? tips::claim : tips::filling));
}

void cunqianguanCtrl::onConfirm() {
    if (state == Buy) return GameMng::IapBuy(bank->Id);
    if (state == Open) return open();
    GameMng::GoBack();
    fire(events::guideToMap);  // there it fills
}

// What went in beyond its size is gone.
void cunqianguanCtrl::open() {
    // Switched off before anything is paid out, so that a second press does not claim again.
    btnConfirm->setInteractable(false);
    // The bank is marked under its own SetId and the savings are set to 0 before the diamonds
    // come, so whatever reacts to the new diamonds finds both settings done.
    SettingMng::Set(bank->SetId, 1);
    SettingMng::Set(settings::piggyBank, 0);
    ItemMng::AddItem(items::diamonds, piggyBank::sizeOf(*bank), sources::piggyBank, true);
    GameMng::GoBack();
    fire(events::piggyBankClaimed);
}
