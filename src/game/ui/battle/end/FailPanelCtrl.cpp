/*
 * Fills the defeat screen once, in onStarted(), after the base class has set up the settlement. It
 * shows the waves reached at night or the time played elsewhere, then the reason for the defeat,
 * the advice and the rewards. The advice decides what the main button does: follow the best tip or
 * go home.
 */
#include "game/ui/battle/end/FailPanelCtrl.h"

#include <algorithm>

#include "engine/ui/Button.h"
#include "engine/ui/Text.h"
#include "game/battle/GameCtrl.h"
#include "game/battle/dragon/DragonCtrl.h"
#include "game/battle/night/TowerModeGameCtrl.h"
#include "game/core/PoolMng.h"
#include "game/core/SoundManager.h"
#include "game/core/Util.h"
#include "game/core/language/LocalLanguage.h"
#include "game/core/names/panels/gifts.h"
#include "game/core/names/sounds/battle.h"
#include "game/core/names/tips/battle.h"
#include "game/core/names/tips/buttons.h"
#include "game/core/names/tips/endOfBattle.h"
#include "game/player/CacheUserData.h"
#include "game/player/SettingMng.h"
#include "game/rules/GameMng.h"
#include "game/ui/guide/AdviceList.h"

COMPONENT(FailPanelCtrl);

void FailPanelCtrl::onStarted() {
    SettlementCtrl::onStarted();
    SoundManager::Instance().PlaySound(sounds::defeat);
    trouble->setActive(!shown.empty());
    showHowFar();
    // Must come before showWaysToGrow(), because it may limit how many tips the list shows.
    tellWhy();
    showWaysToGrow();
    start(showRewards());
    fillPiggyBank();
}

void FailPanelCtrl::showHowFar() {
    const TowerModeGameCtrl* const night = TowerModeGameCtrl::Instance;
    wave->setActive(night);
    seconds->setActive(!night);
    if (!night) return showTime();
    waveText->setText(LocalLanguage::GetTipsFormat(tips::waveOfNight, night->wave(), NightSchedule::waves));
}

void FailPanelCtrl::showTime() {
    const BaseGameCtrl* const battle = PoolMng::GetGameCtrl();
    // The former record is read before it is overwritten, so the second text never shows the new
    // time as the old one. After a best of 300 seconds, 301 is a record and 300 is not. Without a
    // battle the time is 0.
    const int played = battle ? static_cast<int>(battle->gameTime) : 0, former = CacheUserData::BestRecord();
    const bool isRecord = played > former;
    if (isRecord) CacheUserData::UpdateBestRecord(played);
    newRecordTip->setActive(isRecord);
    for (Object* part : {best, &tmpTexts[1]->object()}) part->setActive(!isRecord);
    tmpTexts[0]->setText(Util::TimeString(played, false));
    tmpTexts[1]->setText(Util::TimeString(former, false));
}

void FailPanelCtrl::tellWhy() {
    constexpr int fewer = 2;  // ways to grow: they would not have helped
    const DragonCtrl* const dragon = BaseGameCtrl::m_DragonCtrl;
    // Without a dragon this is false, so the text stays hidden and the tips are not limited.
    const bool wasAlone = dragon && dragon->wasAlone();
    alone->object().setActive(wasAlone);
    if (!wasAlone) return;
    alone->setText(LocalLanguage::GetTips(dragon->isEgg() ? tips::eggWasAlone : tips::kettleWasAlone));
    help->tellAtMost(fewer);
}

void FailPanelCtrl::showWaysToGrow() {
    // When there is advice, the confirm button stays as a second choice; otherwise btnGrow takes
    // over the way home.
    if (help->show([this] { leave(); })) return btnGrow->onClick([this] { help->followBest(); });
    btnConfirm->object().setActive(false);  // then the way home is the one thing to do
    growText->setText(LocalLanguage::GetTips(tips::home));
    btnGrow->onClick([this] { leave(); });
}

void FailPanelCtrl::leave() {
    // Both flags are set before the base class leaves, so that no earlier victory is still marked.
    GameMng::IsBackFromFail = true;
    GameMng::IsBackFromSucc = false;
    SettlementCtrl::leave();
}

void FailPanelCtrl::fillPiggyBank() const {
    const BaseGameCtrl* const battle = PoolMng::GetGameCtrl();
    const int added = battle ? battle->savedDiamonds : 0;
    if (added > 0) open(panels::piggyBankFills, added, {});
}
