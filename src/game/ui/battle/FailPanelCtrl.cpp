/*
 * Fills the screen after a defeat: the time held out against the record, one suggestion for
 * growing stronger, the rewards, and at most one gift panel. onStarted runs these steps after the
 * base class has started. The way home and the way to a suggested page both end in a click on
 * btnConfirm, so IsBackFromFail is set either way.
 */
#include "game/ui/battle/FailPanelCtrl.h"

#include <algorithm>

#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/battle/GameCtrl.h"
#include "game/core/LocalLanguage.h"
#include "game/core/PoolMng.h"
#include "game/core/SoundManager.h"
#include "game/core/Util.h"
#include "game/core/names/events.h"
#include "game/core/names/sounds.h"
#include "game/core/names/tips.h"
#include "game/player/CacheUserData.h"
#include "game/player/SettingMng.h"
#include "game/rules/GameMng.h"
#include "game/ui/battle/waysToGrow.h"

COMPONENT(FailPanelCtrl);

namespace {
constexpr int helpUntilStage = 4;

// Compares addresses, since the events share one type; a page that is neither the role nor the
// store counts as buildings.
std::string_view panelOf(const Event<>& page) {
    if (&page == &events::showRole) return panels::role;
    return &page == &events::showStore ? panels::store : panels::buildings;
}

bool getsHelp() {
    const GameCtrl* const battle = GameCtrl::Instance;
    return GameMng::isReady(panels::helpGift) && battle && battle->IsMainStage() &&
           SettingMng::Get(settings::highestStage) <= helpUntilStage &&
           !SettingMng::GetFlag(settings::lastingFlags, settings::lastingFlag::helpGift);
}
}  // namespace

void FailPanelCtrl::onStarted() {
    SettlementCtrl::onStarted();
    SoundManager::Instance().PlaySound(sounds::defeat);
    btnConfirm->onClick([] { GameMng::IsBackFromFail = true; });
    showTime();
    showWayToGrow();
    start(showRewards());
    showGifts();
}

void FailPanelCtrl::showTime() {
    const BaseGameCtrl* const battle = PoolMng::GetGameCtrl();
    const int seconds = battle ? static_cast<int>(battle->gameTime) : 0, best = CacheUserData::BestRecord();
    // A tie is no record: with a best of 90, 90 seconds leave the tip hidden and 91 show it. best
    // keeps its old value after the update, hence the max below.
    newRecordTip->setActive(seconds > best);
    if (seconds > best) CacheUserData::UpdateBestRecord(seconds);
    tmpTexts[0]->setText(Util::TimeString(seconds, false));
    tmpTexts[1]->setText(Util::TimeString(std::max(seconds, best), false));
}

void FailPanelCtrl::showWayToGrow() {
    const WayToGrow best = bestWayToGrow();
    const bool isOpen = best.page && GameMng::isReady(panelOf(*best.page));
    if (!isOpen) {  // then the way home is the one thing to do
        btnConfirm->object().setActive(false);
        growText->setText(LocalLanguage::GetTips(tips::home));
        btnGrow->onClick([this] { btnConfirm->click(); });
        return;
    }
    wayIcon->setPicture(best.icon);
    wayText->setText(best.advice);
    // The page is captured by value, as best is gone by the time of the tap.
    btnGrow->onClick([this, page = best.page] {
        // Switched off first, so that a second tap cannot ask for the page again.
        btnGrow->setInteractable(false);
        showInCity(*page);
        btnConfirm->click();
    });
}

// Beginners get something to wear; for all others the piggy bank fills.
void FailPanelCtrl::showGifts() const {
    if (getsHelp()) return open(panels::helpGift);
    const BaseGameCtrl* const battle = PoolMng::GetGameCtrl();
    // Without a battle, or with nothing saved, no panel opens.
    const int added = battle ? battle->savedDiamonds : 0;
    if (added > 0) open(panels::piggyBankFills, added, {});
}
