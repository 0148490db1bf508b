/*
 * Shows one of three packs at a time, with arrows between them and one saved end time for them
 * all. onStarted goes to the first pack not yet bought and puts the end time in order; InitGift
 * then draws the current pack. It is drawn again after a save, a turn of the page or the end of
 * the countdown.
 */
#include <algorithm>

#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/configdb/ExcelDB.h"
#include "game/configdb/itemTables.h"
#include "game/core/names/events/cityPages.h"
#include "game/core/names/offers.h"
#include "game/core/names/settings/offers.h"
#include "game/player/SettingMng.h"
#include "game/player/TimeMng.h"
#include "game/player/redrawWithSave.h"
#include "game/rules/GameMng.h"
#include "game/ui/parts/Countdown.h"
#include "game/ui/parts/PriceButton.h"
#include "game/ui/parts/RewardRow.h"
#include "game/ui/shop/offers/offerPicture.h"

// What Siskin has on his load, for whoever lacks patterns or bricks: three packs, each sold once.
class SuperGiftCtrl : public Component {
public:
    FIELDS(titleText, awardImg, ends, rewards, price, btnLeft, btnRight, btnMoreIap)

private:
    void onStarted() override;
    void InitGift();
    void turn(int way);
    void ResetEndTime();
    // A pack is known as bought by its purchase count, so the arrows can still lead back to it
    // while its button is used up.
    static bool IsGiftGot(int pack) { return SettingMng::GetIapCount(offers::superGift(pack)) > 0; }

    static constexpr int packs = 3, offerSeconds = TimeMng::daySeconds;
    int current = 0;
    Text* titleText = nullptr;
    Image* awardImg = nullptr;
    Countdown* ends = nullptr;
    RewardRow* rewards = nullptr;
    PriceButton* price = nullptr;
    Button* btnLeft = nullptr;
    Button* btnRight = nullptr;
    Button* btnMoreIap = nullptr;
};
COMPONENT(SuperGiftCtrl);

// The search for an unbought pack stops at the last one. With packs 0 and 1 bought it opens on 2,
// and with all three bought also on 2.
void SuperGiftCtrl::onStarted() {
    btnLeft->onClick([this] { turn(-1); });
    btnRight->onClick([this] { turn(1); });
    btnMoreIap->onClick([] {
        // The panels go first, so that the store does not open behind them. The handler captures
        // nothing of this panel.
        GameMng::RemoveAllPanel();
        fire(events::showStore);
    });
    while (current + 1 < packs && IsGiftGot(current)) ++current;
    ResetEndTime();
    redrawWithSave(*this, &SuperGiftCtrl::InitGift);
}

// An end further off than one full span cannot be right, for instance after the clock was set
// back. If the span were 100 and the time 1000, ends of 950 and 1300 would both become 1100, while
// 1050 would stay. Without a clock the saved end is left alone.
void SuperGiftCtrl::ResetEndTime() {
    const int now = TimeMng::Now(), end = SettingMng::Get(settings::superGiftEnd);
    if (now > 0 && (end < now || end > now + offerSeconds))
        SettingMng::Set(settings::superGiftEnd, now + offerSeconds);
}

void SuperGiftCtrl::InitGift() {
    const int offer = offers::superGift(current);
    const IapTable* const row = ExcelDB::Instance().IapTable(offer);
    titleText->setText(GameMng::GetIapName(offer));
    awardImg->setPicture(offerPicture(offer));
    rewards->show(row ? row->Item : "");
    price->offer(Price::money(offer));
    price->limit(IsGiftGot(current) ? 0 : 1);
    ends->object().setActive(!IsGiftGot(current) && TimeMng::Now() > 0);
    ends->until(SettingMng::Get(settings::superGiftEnd), [this] {
        // InitGift reads the saved end, so that must be looked at first.
        ResetEndTime();
        InitGift();
    });
    btnLeft->object().setActive(current > 0);
    btnRight->object().setActive(current + 1 < packs);
}

void SuperGiftCtrl::turn(int way) {
    // Stops at the ends and does not go round.
    current = std::clamp(current + way, 0, packs - 1);
    InitGift();
}
