/*
 * Lets the player sweep a stage: choose a count, see the sure rewards and the price, and confirm.
 * Refresh draws all of it from sweeps::offer(), and OnConfirm asks for that offer anew on the tap,
 * since it may have changed after the last drawing. From there it goes one of three ways: an
 * explanation when nothing is left, a sweep for stamina, or an advert followed by a single sweep.
 */
#include <algorithm>

#include "engine/ui/Text.h"
#include "game/configdb/ExcelDB.h"
#include "game/configdb/stageTables.h"
#include "game/core/Config.h"
#include "game/core/Util.h"
#include "game/core/language/LocalLanguage.h"
#include "game/core/names/adverts.h"
#include "game/core/names/items.h"
#include "game/core/names/panels/shop.h"
#include "game/core/names/panels/stages.h"
#include "game/core/names/settings/challenges.h"
#include "game/core/names/settings/flags.h"
#include "game/core/names/tips/common.h"
#include "game/core/names/tips/payments.h"
#include "game/core/names/tips/stages.h"
#include "game/player/ItemMng.h"
#include "game/player/SettingMng.h"
#include "game/player/redrawWithSave.h"
#include "game/player/rewards.h"
#include "game/rules/GameMng.h"
#include "game/rules/stages.h"
#include "game/rules/tasks/sweeps.h"
#include "game/ui/parts/CostView.h"
#include "game/ui/parts/HowMany.h"
#include "game/ui/parts/PriceButton.h"
#include "game/ui/parts/RewardRow.h"

// Takes the rewards of a stage that has been won, for stamina alone.
class PanelClearLvCtrl : public Component {
public:
    FIELDS(stageName, howMany, txt_today, preview, stamina, btnConfirm)
    void init(int stage) { m_Stage = stage; }

private:
    void onStarted() override;
    void Refresh();
    void OnConfirm();
    void explainLimit();
    void DoClear();

    int m_Stage = 0;
    bool hasSwept = false;

    Text* stageName = nullptr;
    HowMany* howMany = nullptr;
    Text* txt_today = nullptr;
    RewardRow* preview = nullptr;
    CostView* stamina = nullptr;  // what it takes beside an advert
    PriceButton* btnConfirm = nullptr;
};
COMPONENT(PanelClearLvCtrl);
PANEL(panels::sweep, &PanelClearLvCtrl::init);

void PanelClearLvCtrl::onStarted() {
    howMany->onChange([this] { Refresh(); });
    redrawWithSave(*this, &PanelClearLvCtrl::Refresh);
}

void PanelClearLvCtrl::Refresh() {
    const sweeps::Offer today = sweeps::offer();
    // Set before count() is read below, because the preview and the price both depend on that
    // count.
    howMany->limit(today.most);
    const StageTable* const stage = ExcelDB::Instance().StageTable(m_Stage);
    // Without a row for the stage nothing below is drawn, and the button gets no offer here.
    if (!stage) return;
    stageName->setText(stages::name(*stage) + ". " + std::string(stage->Name));
    preview->show(rewards::text(sweeps::sureRewards(*stage, howMany->count())));
    // Whoever has a card sweeps as long as his stamina lasts.
    const int swept = SettingMng::Get(settings::stageSweeps), left = std::max(today.most, today.adverts);
    // With 2 swept and 3 left the text reads 2/5; with a valid month card it is just 2.
    const std::string limit = GameMng::IsMonthCardValid() ? "" : "/" + std::to_string(swept + left);
    txt_today->setText(LocalLanguage::GetTipsFormat(tips::sweepsToday, std::to_string(swept) + limit));
    // An advert goes with exactly one sweep, so the count matters only for the stamina price: 3
    // sweeps cost three times PowerCost.
    btnConfirm->offer(today.adverts > 0 ? Price::advert()
                                        : Price::things(items::stamina, howMany->count() * Config::PowerCost),
                      [this] { OnConfirm(); });
    stamina->object().setActive(today.adverts > 0);
    stamina->show(items::stamina, Config::PowerCost);
    if (today.adverts > 0) btnConfirm->limit(today.adverts);
}

// Whoever has watched an advert gets his sweep, wherever he is by then.
void PanelClearLvCtrl::OnConfirm() {
    const sweeps::Offer today = sweeps::offer();
    if (today.most == 0) return explainLimit();
    if (today.adverts == 0) return DoClear();
    // Asked before the advert, so that nobody watches one and then lacks the stamina for the
    // sweep.
    if (!ItemMng::CheckItem(items::stamina, Config::PowerCost, true)) return;
    // Holds the stage by value and nothing of the panel, which may have gone by the time the
    // advert ends.
    const auto sweep = [stage = m_Stage] {
        if (sweeps::sweep(stage, 1)) GameMng::GoBack(panels::sweep);
    };
    GameMng::WatchAds({noOwner, sweep}, adverts::stageSweep, false, true);
}

// The card sweeps without one; who does not want to hear of it today reads it in passing.
void PanelClearLvCtrl::explainLimit() {
    GameMng::GoBack(panels::sweep);
    Util::ShowTip(tips::limitReached);
    if (SettingMng::GetFlag(settings::dayFlags, settings::dayFlag::noAdvertOffer))
        return Util::ShowTip(tips::noAdvertsForSweeps);
    open(panels::noAdverts, true);
}

void PanelClearLvCtrl::DoClear() {
    // hasSwept is tested first, so a second tap does not reach sweeps::sweep. It is set only after
    // a success, so a refused sweep can be tried again.
    if (hasSwept || !sweeps::sweep(m_Stage, howMany->count())) return;
    hasSwept = true;  // a second tap comes before the panel has gone
    GameMng::GoBack(panels::sweep);
}
