/*
 * Offers a sweep of the quiet nights and hands out what it finds. Refresh() picks the buttons by
 * the number of sweeps today: stamina or an advert before the first, diamonds after it. A paid
 * sweep goes from sweepFor() through the broom's animation in sweepUp() to pay(), which takes the
 * price and calls DoSaodang(). The advert skips the animation and reaches DoSaodang() from its own
 * callback. Diamonds are asked about in a further panel first.
 */
#include <cmath>
#include <utility>

#include "engine/animation/Tween.h"
#include "engine/ui/Text.h"
#include "game/configdb/ExcelDB.h"
#include "game/configdb/itemTables.h"
#include "game/core/Config.h"
#include "game/core/SoundManager.h"
#include "game/core/Util.h"
#include "game/core/language/LocalLanguage.h"
#include "game/core/names/adverts.h"
#include "game/core/names/items.h"
#include "game/core/names/panels/payments.h"
#include "game/core/names/settings/nights.h"
#include "game/core/names/sounds/rewards.h"
#include "game/core/names/sources/battles.h"
#include "game/core/names/tips/phrases.h"
#include "game/core/names/tips/stages.h"
#include "game/core/panels/PanelMng.h"
#include "game/player/ItemMng.h"
#include "game/player/SettingMng.h"
#include "game/player/redrawWithSave.h"
#include "game/player/rewards.h"
#include "game/rules/GameMng.h"
#include "game/rules/parts/AwardItemView.h"
#include "game/rules/tasks/nights.h"
#include "game/ui/parts/PriceButton.h"
#include "game/ui/parts/RewardRow.h"

// Sweeps all quiet nights at once: the first time in a day for stamina or an advert, then for diamonds.
class TMSaodangCtrl : public Component {
public:
    FIELDS(quietNights, content, broom, textSweepCount, advice, btnNormal, btnAds, btnDiam)

private:
    void onStarted() override;
    void Refresh();
    void sweepFor(int item, int count);
    Routine sweepUp(int item, int count, int sweepsSoFar);
    // This and the two below are static: they touch none of the panel's fields, so they do not
    // depend on it still being open.
    static void pay(int item, int count, int sweepsSoFar);
    static void OnAds();
    static void DoSaodang(bool isDouble);

    Text* quietNights = nullptr;
    RewardRow* content = nullptr;  // what may be found
    Object* broom = nullptr;
    Text* textSweepCount = nullptr;
    Object* advice = nullptr;  // to wait until it costs little again
    PriceButton* btnNormal = nullptr;
    PriceButton* btnAds = nullptr;
    PriceButton* btnDiam = nullptr;
    // True from the accepted tap until the broom has arrived, and just long enough to refuse a
    // second animation.
    bool isSweeping = false;
};
COMPONENT(TMSaodangCtrl);

namespace {
// Rounds to the nearest whole number: 6.6 becomes "~7".
std::string about(float count) { return "~" + Util::FormatNum(std::lround(count)); }

// Whoever pays so much shall know for what: "Sweep", "Bricks: ~7".
std::string question(const std::string& what) {
    std::string all = what;
    for (const auto& [id, count] : nights::finds()) {
        // Finds expected less than once are left out of the question, and so are items that the
        // table does not know.
        const ItemTable* const item = count >= 1.0f ? ExcelDB::Instance().ItemTable(id) : nullptr;
        if (item)
            all += "\n" + LocalLanguage::GetTipsFormat(tips::valueOf, std::string(item->Name), about(count));
    }
    return all + "\n" + LocalLanguage::GetTips(tips::cheaperTomorrow);
}
}  // namespace

void TMSaodangCtrl::onStarted() {
    const OrderedMap<int, float> finds = nights::finds();
    OrderedMap<int, int> cells;
    // A count of 1 only gives every item a cell; the real estimates are written over it below.
    for (const auto& [item, count] : finds) cells[item] = 1;
    content->show(rewards::text(cells));
    int place = 0;
    for (const auto& [item, count] : finds) {
        // Cells are matched to finds by position, so the row must keep the order of the map. An
        // estimate below 1 leaves its cell as it was.
        AwardItemView* const cell = content->cellAt(place++).find<AwardItemView>();
        if (cell && count >= 1.0f) cell->SetCount(about(count));
    }
    quietNights->setText(LocalLanguage::GetTipsFormat(tips::quietNights, nights::quiet()));
    redrawWithSave(*this, &TMSaodangCtrl::Refresh);
}

void TMSaodangCtrl::Refresh() {
    // Read again on each refresh, because a sweep changes which buttons are due and may change the
    // price.
    const int today = SettingMng::Get(settings::towerModeSweeps), price = nights::sweepPrice();
    textSweepCount->setText(LocalLanguage::GetTipsFormat(tips::sweepsToday, today));
    advice->setActive(today > 0);
    btnNormal->object().setActive(today <= 0);
    btnAds->object().setActive(today <= 0);
    btnDiam->object().setActive(today > 0);
    btnNormal->offer(Price::things(items::stamina, Config::PowerCost),
                     [this] { sweepFor(items::stamina, Config::PowerCost); });
    btnAds->offer(Price::advert(), OnAds);
    // Where a little stamina was enough the first time it costs a lot now.
    btnDiam->offer(Price::things(items::diamonds, price), [this, price] {
        open(panels::spending, question(btnDiam->object().findInChildren<Text>()->text()),
             rewards::text(items::diamonds, price),
             {this, [this, price] { sweepFor(items::diamonds, price); }});
    });
}

void TMSaodangCtrl::sweepFor(int item, int count) {
    // exchange() returns the old value: the first tap gets false and starts the broom, and a tap
    // during the sweep gets true and does nothing. The number of sweeps is noted now, for pay() to
    // compare.
    if (!std::exchange(isSweeping, true))
        start(sweepUp(item, count, SettingMng::Get(settings::towerModeSweeps)));
}

// Things jump where the broom comes along. It is paid for at the end: whoever closes the panel has lost
// nothing.
Routine TMSaodangCtrl::sweepUp(int item, int count, int sweepsSoFar) {
    constexpr float aside = 290.0f, turn = 16.0f, jump = 1.25f, jumpSeconds = 0.1f;
    constexpr int strokes = 3;
    // Three swings there and back at 0.12 seconds a stroke make 0.72 seconds, which is also the
    // time of the broom's way across.
    constexpr float strokeSeconds = 0.12f, seconds = 2.0f * strokes * strokeSeconds;
    broom->setLocalPosition({-aside, broom->localPosition().y});
    broom->setActive(true);
    tween(*broom).rotateTo(turn, strokeSeconds).rotateTo(-turn, strokeSeconds).loop(strokes);
    SoundManager::Instance().PlaySound(sounds::sweep);
    for (Object* cell : content->object().children()) {
        // The part of the way at which the broom meets the cell. At x = -290 it is 0, in the
        // middle 0.5, which waits 0.36 seconds, and at 290 it is 1.
        const float share = (cell->localPosition().x + aside) / (2.0f * aside);
        tween(*cell).wait(share * seconds).scaleTo(jump, jumpSeconds).scaleTo(1.0f, jumpSeconds);
    }
    // Only this move is awaited, and the payment hangs on it being finished.
    co_await tween(*broom).moveLocalXTo(aside, seconds);
    broom->setActive(false);
    // Cleared before pay(), which may return early; otherwise the buttons would stay dead after a
    // refused payment.
    isSweeping = false;
    pay(item, count, sweepsSoFar);
}

// A second tap comes before the new price is shown.
void TMSaodangCtrl::pay(int item, int count, int sweepsSoFar) {
    // If an advert sweep was counted while the broom was moving, the number no longer matches, and
    // nothing is taken for a price that was offered before it.
    if (SettingMng::Get(settings::towerModeSweeps) != sweepsSoFar) return;
    // Checked only now, after the animation, since the items may have been spent since the tap.
    if (!ItemMng::CheckItem(item, count, true)) return;
    ItemMng::AddItem(item, -count, sources::towerMode, true);
    DoSaodang(false);
}

// Whoever watches has luck in one of ten cases. The panel may have closed meanwhile.
void TMSaodangCtrl::OnAds() {
    constexpr float luck = 0.1f;
    // The advert is for the first sweep of the day only, and the button may still be there until
    // the next refresh.
    if (SettingMng::Get(settings::towerModeSweeps) > 0) return;  // a second tap
    // The callback has no owner, so the reward comes even if the panel is gone. The draw for a
    // double sweep is made after watching; 0.05 would win and 0.1 would not.
    GameMng::WatchAds({noOwner, [] { DoSaodang(ItemMng::chance.unit() < luck); }}, adverts::nightSweep, false,
                      true);
}

void TMSaodangCtrl::DoSaodang(bool isDouble) {
    // The sweep comes first, because its result is the text of rewards that the panel shows.
    const std::string found = nights::sweep(isDouble);
    GameMng::ShowRewardPanel(found, sources::towerMode, {}, orders::popUp,
                             LocalLanguage::GetTipsFormat(tips::nightsSwept, nights::quiet()));
}
