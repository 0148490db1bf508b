/*
 * Shows the night that nights::next() returns and starts its fight in exchange for stamina. redraw
 * is handed to redrawWithSave on start and chooses between the details, which showNight fills in,
 * and a closing text when no night comes back. The button that showNight sets up leads to OnEnter,
 * which asks for the night again instead of keeping the drawn one, then pays, sets a flag and sets
 * out.
 */
#include <algorithm>

#include "engine/animation/Animator.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/battle/night/TowerModeGameCtrl.h"
#include "game/configdb/ExcelDB.h"
#include "game/core/AssetMng.h"
#include "game/core/Config.h"
#include "game/core/Util.h"
#include "game/core/language/LocalLanguage.h"
#include "game/core/names/icons.h"
#include "game/core/names/items.h"
#include "game/core/names/panels/stages.h"
#include "game/core/names/settings/flags.h"
#include "game/core/names/sources/battles.h"
#include "game/core/names/tips/battle.h"
#include "game/core/names/tips/stages.h"
#include "game/player/ItemMng.h"
#include "game/player/SettingMng.h"
#include "game/player/redrawWithSave.h"
#include "game/rules/stages.h"
#include "game/rules/tasks/nights.h"
#include "game/ui/parts/PriceButton.h"
#include "game/ui/parts/RewardRow.h"
#include "game/ui/parts/growth/ResistanceView.h"

// The next night: who comes, what it pays the first time, and the way there. Below are those that are quiet.
class TowerModeUiCtrl : public Component {
public:
    FIELDS(stageText, explanation, coming, leaders, stageAttr, rewardObj, awardLayout, sweeping, btnSaodang,
           btnEnter, opensWith, allQuiet, wren)

private:
    void onCreated() override;
    void onEnabled() override;
    void onStarted() override;
    void redraw();
    void showNight(const TMStageTable& night);
    void OnEnter();

    Text* stageText = nullptr;
    Text* explanation = nullptr;
    Object* coming = nullptr;
    std::vector<Image*> leaders;
    ResistanceView* stageAttr = nullptr;
    Object* rewardObj = nullptr;
    RewardRow* awardLayout = nullptr;
    Object* sweeping = nullptr;
    Button* btnSaodang = nullptr;
    PriceButton* btnEnter = nullptr;
    Object* allQuiet = nullptr;
    Text* opensWith = nullptr;  // in its place, until the road has come there
    Animator* wren = nullptr;
    bool hasStarted = false;
};
COMPONENT(TowerModeUiCtrl);

void TowerModeUiCtrl::onCreated() {
    btnSaodang->onClick([] { open(panels::towerModeSweep); });
}

// Her figure wakes up whenever it appears.
void TowerModeUiCtrl::onEnabled() {
    after(0.0f, [this] { wren->trigger("sleep"); });
}

void TowerModeUiCtrl::onStarted() { redrawWithSave(*this, &TowerModeUiCtrl::redraw); }

void TowerModeUiCtrl::redraw() {
    const TMStageTable* const night = nights::next();
    // The button's parent is switched here and the button itself in showNight, so a night that is
    // not open yet hides the button without its parent.
    for (Object* part : {&explanation->object(), coming, rewardObj, btnEnter->object().parent()})
        part->setActive(night);
    // Depends on the quiet nights alone, so the sweep can still be offered when no next night is
    // left.
    sweeping->setActive(nights::quiet() > 0);
    allQuiet->setActive(!night);
    night ? showNight(*night) : stageText->setText(LocalLanguage::GetTips(tips::allStagesWon));
}

void TowerModeUiCtrl::showNight(const TMStageTable& night) {
    stageText->setText(LocalLanguage::GetTipsFormat(tips::night, night.Id));
    const int bosses[]{night.Boss5, night.Boss10, night.Boss15, night.Boss20};
    // The shorter of the two lists sets the end: a layout may have fewer pictures than the four
    // bosses, and pictures beyond the fourth are left as they are.
    for (std::size_t i = 0; i < std::min(leaders.size(), std::size(bosses)); ++i) {
        // Looks only at the places before this one, so the first of several equal bosses stays.
        // With 7, 7, 9, 7 the first and the third picture are shown; a boss of 0 hides its
        // picture, too.
        const bool comesAgain = std::find(bosses, bosses + i, bosses[i]) != bosses + i;
        leaders[i]->object().setActive(bosses[i] > 0 && !comesAgain);
        leaders[i]->setPicture(AssetMng::LoadIcon(std::to_string(bosses[i]), icons::stageBoss));
    }
    stageAttr->Init(night.EnemyResistance);
    awardLayout->show(night.Reward1);
    // The amount offered here is the one that OnEnter checks and takes, so change all three places
    // together.
    btnEnter->offer(Price::things(items::stamina, Config::PowerCost), [this] { OnEnter(); });
    const bool isOpen = nights::isOpen(night);
    btnEnter->object().setActive(isOpen);
    opensWith->object().parent()->setActive(!isOpen);
    opensWith->setText(
        LocalLanguage::GetTipsFormat(tips::stageNeeded, stages::GetStageNameFromOrder(night.MianLevelLock)));
}

void TowerModeUiCtrl::OnEnter() {
    const TMStageTable* const night = nights::next();
    // The night may have changed since the button was drawn, so both its existence and its opening
    // are asked for again.
    if (!night || !nights::isOpen(*night) || hasStarted) return;
    // Comes before hasStarted is set, so a player who is short of stamina can try again later.
    if (!ItemMng::CheckItem(items::stamina, Config::PowerCost, true)) return;
    hasStarted = true;  // a second tap comes before the scene has changed
    ItemMng::AddItem(items::stamina, -Config::PowerCost, sources::towerMode, true);
    SettingMng::SetFlag(settings::dayFlags, settings::dayFlag::towerModeEntered, true);
    Fight::night(night->Id).setOut();
}
