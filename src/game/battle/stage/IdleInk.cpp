/*
 * Twice a second, looks for ground where a tower could be drawn with the ink at hand, and after
 * enough idle time puts a sketch there and, while no boss is about, a trail to it. The look runs
 * on a timer set in onStarted. A drawn tower resets the idle time and is counted in the key-value
 * store, so the shorter patience ends across battles, not within one. groundToDrawOn picks the
 * place; show and hide keep sketch and trail in step with it.
 */
#include "game/battle/stage/IdleInk.h"

#include <utility>

#include "engine/storage/KeyValueStore.h"
#include "game/battle/GameCtrl.h"
#include "game/battle/hero/playerCtrl.h"
#include "game/battle/towers/TowerGround.h"
#include "game/core/language/LocalLanguage.h"
#include "game/core/names/events/towers.h"
#include "game/core/names/tips/firstBattle.h"

COMPONENT(IdleInk);

namespace {
constexpr float lookSeconds = 0.5f;
constexpr float shortPatience = 3.0f, patience = 15.0f;
constexpr float wholeField = 1000.0f, muchCloser = 2.0f;
constexpr int lessons = 2;  // towers
constexpr float sentenceSeconds = 4.0f;
constexpr std::string_view towersDrawn = "towersDrawn";  // in all battles

int drawnSoFar() { return static_cast<int>(KeyValueStore::instance().number(towersDrawn)); }
}  // namespace

void IdleInk::onStarted() {
    battle = find<GameCtrl>();
    listen(events::towerDrawn, [this] {
        KeyValueStore::instance().set(towersDrawn, drawnSoFar() + 1);
        idleSeconds = 0.0f;
    });
    every(lookSeconds, [this] { look(); });
}

void IdleInk::look() {
    if (!BaseGameCtrl::isPlaying()) return;
    const int ground = groundToDrawOn();
    if (ground == BaseGameCtrl::noGround) idleSeconds = 0.0f;
    // Changing from one ground to another hides the old sketch but keeps the idle time, so the new
    // one can show in this same look.
    if (shown && shown->TowerIndex != ground) hide();
    if (ground == BaseGameCtrl::noGround) return;
    idleSeconds += lookSeconds;
    const bool isQuiet = battle->allBoss.empty(), isLearning = drawnSoFar() < lessons;
    // A learner sees it at the sixth look with ground to draw on (6 * 0.5 = 3 seconds), others at
    // the thirtieth.
    if (idleSeconds < (isLearning ? shortPatience : patience)) return;
    show(ground, isQuiet);
    if (isLearning && isQuiet && !std::exchange(isTold, true))
        battle->PlayerSpeak(LocalLanguage::GetTips(tips::guideDraw), sentenceSeconds);
}

// The one that is shown, unless she has come much closer to another. None where she stands on one already,
// and sees what can be drawn there.
int IdleInk::groundToDrawOn() const {
    const playerCtrl* const hero = playerCtrl::Instance;
    const bool isBusy = battle->newGuideMode || battle->isEnding() || battle->isNearlyWon() ||
                        battle->side().towerIds.empty() || !hero || hero->curHp <= 0.0f;
    const Vec2 place = isBusy ? Vec2{} : hero->position();
    if (isBusy || battle->groundBelow(place) != BaseGameCtrl::noGround) return BaseGameCtrl::noGround;
    const bool isStillFree = shown && !battle->GetAvailableTowerList(shown->TowerIndex).empty();
    // With the shown ground 6 units away, another one must lie within 4 to replace it. This keeps
    // the sketch from jumping between two grounds that are about equally near.
    const float reach = isStillFree ? distance(place, shown->position()) - muchCloser : wholeField;
    int ground = battle->groundBelow(place, reach);
    if (ground == BaseGameCtrl::noGround && isStillFree) ground = shown->TowerIndex;
    return ground == BaseGameCtrl::noGround || battle->missingInk(ground) > 0 ? BaseGameCtrl::noGround
                                                                              : ground;
}

void IdleInk::show(int ground, bool withTrail) {
    if (!shown) {
        shown = battle->groundAt(ground);
        if (shown) shown->showSketch(battle->GetAvailableTowerList(ground).front());
    }
    const Vec2 place = battle->TowerGroundPosition(ground);
    // The sketch stays when a boss turns up; the trail goes.
    if (!withTrail) {
        battle->RemoveDirectionTo(place);
    } else if (!battle->isShowingDirection()) {
        battle->ShowDirectionTo(place);
    }
}

void IdleInk::hide() {
    shown->hideSketch();
    battle->RemoveDirectionTo(shown->position());
    shown = nullptr;
}
