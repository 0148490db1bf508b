/*
 * Leads one battle through its screens, from the first wave over bosses, choices, scroll and pause
 * to the fall of the hero. The stops depend on their order: the first loads the scene, and later
 * ones use the hero, the bosses and the panels left by those before. A stop that needs the battle
 * running again clears the panels and resumes the game first.
 */
#include "engine/template/Scenes.h"
#include "engine/ui/Button.h"
#include "engine/ui/Toggle.h"
#include "game/battle/GameCtrl.h"
#include "game/battle/playerCtrl.h"
#include "game/core/BackKey.h"
#include "game/core/PanelMng.h"
#include "game/core/Tour.h"
#include "game/core/names/events.h"

// Each screen over a battle that is going on.
namespace {
constexpr int kingGrudge = 58;

void fight(int stage) {
    // Stage and chance are set before the scene loads, so that it starts with them.
    BaseGameCtrl::stage = stage;
    BaseGameCtrl::chance = Random(7);
    Scenes::load("GameScene");
}
}  // namespace

TOUR_STOP("battle-wave", 420, 8.6f) {
    fight(6);
}
TOUR_STOP("battle-wave-announced", 421, 0.3f) { fire(events::waveAnnounced, false); }
TOUR_STOP("battle-boss", 422, 0.3f) {
    fire(events::waveAnnounced, true);
    fire(events::bossAppeared, 1, kingGrudge);
    fire(events::bossAppeared, 2, kingGrudge + 1);
    fire(events::bossHurt, 2, 0.4f);
}
TOUR_STOP("battle-choice", 424, 0.8f) {
    // Both bosses of the stop before have to go first.
    fire(events::bossDied, 1);
    fire(events::bossDied, 2);
    playerCtrl* const hero = playerCtrl::Instance;
    // Skills and habits come before the level, so that the choice has owned ones to show.
    for (const int skill : {1, 6, 12}) hero->addSkill(skill);
    for (const int skill : {1001, 1005}) hero->AddPassiveSkill(skill);
    GameCtrl::Instance->LevelUp(1);
}
TOUR_STOP("battle-tower-choice", 425, 0.8f) {
    PanelMng::ClearPanels();
    GameCtrl::Instance->ResumeGame();
    GameCtrl::Instance->CrystalLevelUp(1, true);
}
TOUR_STOP("battle-scroll-rolls", 426, 1.0f) {
    PanelMng::ClearPanels();
    GameCtrl::Instance->ResumeGame();
    GameCtrl::Instance->showScroll(3, false);
}
// Nothing to do: the scroll opened by the stop before plays on.
TOUR_STOP("battle-scroll", 427, 2.5f) {}
TOUR_STOP("battle-paused", 428, 0.6f) {
    PanelMng::ClearPanels();
    for (const int card : {1, 11, 12, 2}) GameCtrl::Instance->AddTowerSkill(card, true);
    GameCtrl::Instance->ResumeGame();
    // Back opens the pause panel, which the next two stops fetch by name.
    BackKey::press(sceneRoot());
}
TOUR_STOP("battle-paused-towers", 429, 0.6f) { PanelMng::GetPanel(panels::pause)->descendant("btnTower")->find<Toggle>()->setOn(true); }
TOUR_STOP("battle-statistics", 430, 0.6f) { PanelMng::GetPanel(panels::pause)->descendant("btnStatistics")->find<Button>()->click(); }
TOUR_STOP("battle-hero-down", 431, 2.5f) {
    PanelMng::ClearPanels();
    GameCtrl::Instance->ResumeGame();
    // Twice the full health is more than he can have: with 100 at most he loses 200.
    if (playerCtrl* const hero = playerCtrl::Instance) hero->addHp(-hero->maxHp * 2.0f);
}
