/*
 * Leads the tour through the bad day, the daily errands, the difficulties of a stage and a battle
 * for gold. The stops set the player's progress directly instead of playing for it. Several build
 * on an earlier one: the claim needs the victory that was marked before, and the stops with cards,
 * plans and coins need the battle that "errands-gold" starts.
 */
#include "engine/template/Scenes.h"
#include "engine/ui/Button.h"
#include "game/battle/GameCtrl.h"
#include "game/battle/trial/AutoPilot.h"
#include "game/core/names/errands.h"
#include "game/core/names/panels/stages.h"
#include "game/core/names/settings/challenges.h"
#include "game/core/names/settings/levels.h"
#include "game/core/names/settings/progress.h"
#include "game/core/panels/PanelMng.h"
#include "game/core/tour/Tour.h"
#include "game/player/SettingMng.h"
#include "game/rules/tasks/badDay.h"
#include "game/ui/errands/difficulties.h"
#include "game/ui/parts/Tabs.h"

// Battles beside the road.
namespace {
void comeTo(int stage, int level) {
    // Both settings for the highest stage get the same number, so that they agree.
    SettingMng::Set(settings::highestStage, stage);
    SettingMng::Set(settings::highestStageOrder, stage);
    SettingMng::Set(settings::playerLevel, level);
}
}  // namespace

TOUR_STOP("errands-bad-day", 659, 4.0f) {
    comeTo(6, 4);
    // InterestChallengeCtrl does this when it starts; this stop goes straight into the battle.
    badDay::ResetEffect();
    Fight::badDay(6).setOut();
}
TOUR_STOP("errands-first", 660, 2.0f) {
    Scenes::load("MainCityScene");
    comeTo(6, 4);
}
TOUR_STOP("errands-day", 662) {
    comeTo(24, 16);
    SettingMng::Set(settings::resourceRuns(0), 1);
    SettingMng::Set(settings::resourceRuns(1), 3);
}
TOUR_STOP("errands-worse-days", 663) {
    // The states are the stored ones, 1 for won and 2 for paid: stage 5 has a chest at its last
    // difficulty, stage 6 at its first.
    for (const auto& [stage, difficulty, state] :
         {std::tuple(5, 0, 2), std::tuple(5, 1, 2), std::tuple(5, 2, 1), std::tuple(6, 0, 1)})
        SettingMng::SetStageState(stage, difficulty, state);
    // The panel must be open already, as its tabs are used at once.
    PanelMng::GetPanel(panels::challenges)->descendant("togs")->find<Tabs>()->open(0);
}
TOUR_STOP("errands-speechless", 664) { open(panels::difficulties, 5, 2); }
TOUR_STOP("errands-worse-day-paid", 665) {
    PanelMng::GoBack(panels::difficulties);
    // Pays because this difficulty was set to 1 two stops earlier; otherwise claim would return
    // without a panel.
    difficulties::claim(5, 2);
}
TOUR_STOP("errands-gold", 666, 3.0f) {
    PanelMng::RemoveAllPanel();
    comeTo(3, 4);
    Fight::at(errands::gold).setOut();
}
TOUR_STOP("errands-gold-cards-marked", 667, 0.5f) {
    // "skillItems" only leads to its parent, whose children are the cards; there must be four at
    // least for the click below.
    const std::vector<Object*> cards = sceneRoot().descendant("skillItems")->parent()->children();
    cards[3]->find<Button>()->click();
}
TOUR_STOP("errands-gold-plans", 668, 1.5f) {
    PanelMng::RemoveAllPanel();
    GameCtrl::Instance->draftTowerSkills(1);
}
TOUR_STOP("errands-gold-coins", 669, 25.0f) {
    PanelMng::RemoveAllPanel();
    GameCtrl& battle = *GameCtrl::Instance;
    // Before draftSkills, so that the new draft is not skipped along with the old choices.
    battle.choices.skipAll();
    battle.object().add<AutoPilot>();
    battle.draftSkills(5);
}
