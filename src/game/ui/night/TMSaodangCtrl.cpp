#include <cmath>

#include "engine/ui/Text.h"
#include "game/configdb/ExcelDB.h"
#include "game/configdb/itemTables.h"
#include "game/core/Config.h"
#include "game/core/Util.h"
#include "game/core/language/LocalLanguage.h"
#include "game/core/names/adverts.h"
#include "game/core/names/items.h"
#include "game/core/names/panels/payments.h"
#include "game/core/names/settings/nights.h"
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
    FIELDS(content, textSweepCount, advice, btnNormal, btnAds, btnDiam)

private:
    void onStarted() override;
    void Refresh();
    static void pay(int item, int count, int sweepsSoFar);
    static void OnAds();
    static void DoSaodang(bool isDouble);

    RewardRow* content = nullptr;  // what may be found
    Text* textSweepCount = nullptr;
    Object* advice = nullptr;  // to wait until it costs little again
    PriceButton* btnNormal = nullptr;
    PriceButton* btnAds = nullptr;
    PriceButton* btnDiam = nullptr;
};
COMPONENT(TMSaodangCtrl);

namespace {
std::string about(float count) { return "~" + Util::FormatNum(std::lround(count)); }

// Whoever pays so much shall know for what: "Sweep", "Bricks: ~7".
std::string question(const std::string& what) {
    std::string all = what;
    for (const auto& [id, count] : nights::finds()) {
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
    for (const auto& [item, count] : finds) cells[item] = 1;
    content->show(rewards::text(cells));
    int place = 0;
    for (const auto& [item, count] : finds) {
        AwardItemView* const cell = content->cellAt(place++).find<AwardItemView>();
        if (cell && count >= 1.0f) cell->SetCount(about(count));
    }
    redrawWithSave(*this, &TMSaodangCtrl::Refresh);
}

void TMSaodangCtrl::Refresh() {
    const int today = SettingMng::Get(settings::towerModeSweeps), price = nights::sweepPrice();
    textSweepCount->setText(LocalLanguage::GetTipsFormat(tips::sweepsToday, today));
    advice->setActive(today > 0);
    btnNormal->object().setActive(today <= 0);
    btnAds->object().setActive(today <= 0);
    btnDiam->object().setActive(today > 0);
    btnNormal->offer(Price::things(items::stamina, Config::PowerCost),
                     [today] { pay(items::stamina, Config::PowerCost, today); });
    btnAds->offer(Price::advert(), OnAds);
    // Where a little stamina was enough the first time it costs a lot now.
    btnDiam->offer(Price::things(items::diamonds, price), [this, today, price] {
        open(panels::spending, question(btnDiam->object().findInChildren<Text>()->text()),
             rewards::text(items::diamonds, price),
             {this, [today, price] { pay(items::diamonds, price, today); }});
    });
}

// A second tap comes before the new price is shown.
void TMSaodangCtrl::pay(int item, int count, int sweepsSoFar) {
    if (SettingMng::Get(settings::towerModeSweeps) != sweepsSoFar) return;
    if (!ItemMng::CheckItem(item, count, true)) return;
    ItemMng::AddItem(item, -count, sources::towerMode, true);
    DoSaodang(false);
}

// Whoever watches has luck in one of ten cases. The panel may have closed meanwhile.
void TMSaodangCtrl::OnAds() {
    constexpr float luck = 0.1f;
    if (SettingMng::Get(settings::towerModeSweeps) > 0) return;  // a second tap
    GameMng::WatchAds({noOwner, [] { DoSaodang(ItemMng::chance.unit() < luck); }}, adverts::nightSweep, false,
                      true);
}

void TMSaodangCtrl::DoSaodang(bool isDouble) {
    GameMng::ShowRewardPanel(nights::sweep(isDouble), sources::towerMode);
}
