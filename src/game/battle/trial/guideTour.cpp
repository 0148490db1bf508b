/*
 * Leads through the guide battle in AdventureScene and then through the first stage. Some stops
 * step in by defeating the monsters, clicking a card or adding an AutoPilot, and the empty ones
 * leave the battle running as it is. Since a stop depends on what the earlier ones left behind,
 * most of them look up the battle or panel anew and do nothing if it is gone.
 */
#include "engine/template/Scenes.h"
#include "engine/ui/Button.h"
#include "game/battle/enemies/enemyCtrl.h"
#include "game/battle/stage/GuideGameCtrl.h"
#include "game/battle/trial/AutoPilot.h"
#include "game/battle/trial/stageForPictures.h"
#include "game/core/names/events/cards.h"
#include "game/core/names/panels/battle.h"
#include "game/core/names/settings/progress.h"
#include "game/core/panels/PanelMng.h"
#include "game/core/tour/Tour.h"
#include "game/player/SettingMng.h"

// The first battle of all, from one prize to the next. Its end plays by itself.
namespace {
void beginGuide() {
    BaseGameCtrl::nextChance = Random(2);
    Scenes::load("AdventureScene");
}

// Without a battle the guide is begun instead, and nobody is hit this time. Each monster loses
// exactly the health it has left.
void answerAll() {
    const GameCtrl* const battle = findInScene<GameCtrl>();
    if (!battle) return beginGuide();
    for (enemyCtrl* enemy : battle->enemys->findAllInChildren<enemyCtrl>()) enemy->addHp(-enemy->curHp);
}

void letPlay() {
    // findOrAdd keeps it at one pilot, even if the battle has one already.
    if (GameCtrl* const battle = findInScene<GameCtrl>()) battle->object().findOrAdd<AutoPilot>();
}
}  // namespace

TOUR_STOP("guide", 380, 3.0f) { beginGuide(); }
TOUR_STOP("guide-wave", 381, 9.0f) {}
TOUR_STOP("guide-prize", 382, 2.0f) { answerAll(); }
TOUR_STOP("guide-goes-on", 383, 26.0f) { letPlay(); }
TOUR_STOP("guide-card", 384, 30.0f) {}
TOUR_STOP("guide-egg", 385, 27.0f) {
    // The scroll may not be open at this moment; then there is nothing to click.
    if (const Object* const scroll = PanelMng::GetPanel(panels::skillScroll))
        scroll->descendant("button")->find<Button>()->click();
    if (GameCtrl* const battle = findInScene<GameCtrl>()) battle->choices.Skip_RoleSkill = true;
}
TOUR_STOP("guide-boss", 386, 4.5f) {}
TOUR_STOP("guide-won", 387, 9.0f) { answerAll(); }
// Three that nobody knows yet: their cards have the most to say.
TOUR_STOP("guide-before-skills", 387, 1.0f) { beginGuide(); }
TOUR_STOP("guide-skills", 387, 4.5f) {
    // The wave is set before the scroll is shown, so that the cards come up in a battle that
    // stands at wave 5.
    findInScene<GuideGameCtrl>()->currentWave = 5;
    findInScene<GameCtrl>()->choices.showScroll(3, false);
}

// What the first stage shows to a new player.
TOUR_STOP("first-stage", 388, 4.5f) {
    // Written before the stage starts, so that the battle begins with a player who has no
    // progress.
    SettingMng::Set(settings::highestStageOrder, 0);
    playForPictures(1, 1);
}
TOUR_STOP("first-stage-ink", 389, 1.5f) {
    if (GameCtrl::Instance) GameCtrl::Instance->BombAllEnemies(0.0f);
}
TOUR_STOP("first-stage-sentence", 390, 0.8f) { fire(events::guideTowerSkillChosen); }
