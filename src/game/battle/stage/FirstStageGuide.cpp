/*
 * Leads the player through the first battle step by step, driven by events. A letterbox is set up
 * at the start, the first tower card chosen moves on to the sentence orb, and the next skill
 * chosen ends guide mode and starts the routine that hands out ink for two towers before the
 * component destroys itself. `isCanFinishGuide` separates the first half from the second, and the
 * physics step looks after the arrow when its goal is gone.
 */
#include "game/battle/stage/FirstStageGuide.h"

#include "game/battle/GameCtrl.h"
#include "game/battle/dragon/DragonCtrl.h"
#include "game/battle/enemies/enemyCtrl.h"
#include "game/battle/hero/playerCtrl.h"
#include "game/battle/stage/DropObject.h"
#include "game/battle/towers/TowerMng.h"
#include "game/core/language/LocalLanguage.h"
#include "game/core/names/enemies.h"
#include "game/core/names/events/cards.h"
#include "game/core/names/events/towers.h"
#include "game/core/names/orbs.h"
#include "game/core/names/tips/firstBattle.h"

COMPONENT(FirstStageGuide);

namespace {
constexpr float sentenceSeconds = 3.0f;
constexpr float wholeField = 1000.0f;
constexpr int firstTower = 1;
}  // namespace

void FirstStageGuide::onStarted() {
    constexpr Vec2 letterboxPlace{3.4f, -4.6f};  // in view, and in nobody's way
    constexpr const char* inkpotLoot = "11";     // of DropTable: ink for one card
    battle = find<GameCtrl>();
    battle->newGuideMode = true;
    battle->makeRoom(letterboxPlace);
    battle->CreateOneEnemy(letterboxPlace, enemies::jar, 1, inkpotLoot, false, 0);
    listen(events::guideTowerSkillChosen, [this] { NextSkillGuide(); });
    listen(events::guideSkillChosen, [this] { QuitNewGuide(); });
    listen(events::towerDrawn, [this] { ++towersDrawn; });
    after(1.0f, [this] { StartNewGuide(); });
}

void FirstStageGuide::StartNewGuide() {
    say(tips::blankPage);
    say(tips::guideFirstDrop);
    // If no letterbox is left after the first second, the arrow goes to an inkpot on the ground,
    // if one lies there.
    for (const enemyCtrl* enemy : battle->enemys->findAllInChildren<enemyCtrl>()) {
        if (enemy->m_EnemyId == enemies::jar) return pointAt(&enemy->object());
    }
    pointAt(firstPickup(items::inkpot));
}

void FirstStageGuide::NextSkillGuide() {
    constexpr Vec2 belowKettle{0.0f, -5.0f}, aboveKettle{0.0f, 5.0f};
    if (isCanFinishGuide) return;
    isCanFinishGuide = true;
    battle->inkForDrawing = TowerMng::GetTowerCost(firstTower);  // no further plan comes before he has drawn
    say(tips::guideFetch);
    const DragonCtrl* const dragon = BaseGameCtrl::m_DragonCtrl;
    if (!firstPickup(items::largeOrb) && dragon) {  // not where she stands: she shall fetch it
        // Puts the orb on the far side of the kettle: with the hero at y -2 and the dragon at 0,
        // it is dropped at 5.
        const bool isBelow = playerCtrl::Instance->position().y < dragon->position().y;
        battle->DropItem(items::largeOrb, dragon->position() + (isBelow ? aboveKettle : belowKettle));
    }
    pointAt(firstPickup(items::largeOrb));
}

void FirstStageGuide::QuitNewGuide() {
    // A skill chosen before the tower step does not end the guide.
    if (!isCanFinishGuide) return;
    pointAt(nullptr);
    battle->newGuideMode = false;
    start(bringInkpots());
}

// Each lies on a free ground: whoever fetches it stands where he can draw.
Routine FirstStageGuide::bringInkpots() {
    constexpr int lessons = 2, inAPot = 30;  // ink
    constexpr float firstPause = 1.0f, pause = 25.0f;
    for (int lesson = 0; lesson < lessons; ++lesson) {
        co_await waitSeconds(lesson == 0 ? firstPause : pause);
        co_await waitUntil([] { return BaseGameCtrl::isPlaying() && playerCtrl::Instance->curHp > 0.0f; });
        const int ground = battle->groundBelow(playerCtrl::Instance->position(), wholeField);
        if (ground == BaseGameCtrl::noGround) break;
        battle->inkForDrawing = TowerMng::GetTowerCost(firstTower);
        const int missing = std::max(battle->missingInk(ground), 1);  // more would bring a plan at once
        // Rounded up to whole pots: 30 missing ink makes one, 31 makes two.
        battle->DropItem(items::inkpot, battle->TowerGroundPosition(ground), (missing - 1) / inAPot + 1,
                         {.liesThere = true});
        pointAt(firstPickup(items::inkpot));
        say(lesson == 0 ? tips::guideInkpot : tips::guideNextInkpot);
        // The first lesson waits for a total of one tower, the second for two, so one drawn early,
        // during the pause, counts already.
        co_await waitUntil([this, lesson] { return towersDrawn > lesson; });
        battle->inkForDrawing = 0;
    }
    destroy(this);
}

// A thumb that has never steered passes the letterbox by: it opens to whoever comes near. Then its ink lies
// there.
void FirstStageGuide::onPhysicsStep(float) {
    constexpr float near = 1.6f;
    enemyCtrl* const letterbox = target ? target->find<enemyCtrl>() : nullptr;
    if (letterbox && letterbox->curHp > 0.0f &&
        distance(playerCtrl::Instance->position(), letterbox->position()) < near) {
        letterbox->addHp(-letterbox->curHp);
        letterbox->DieAction();
    }
    // The goal is gone: in the first half the arrow moves on to an inkpot, later it vanishes.
    // Finding none clears `isPointing`, so the search is not repeated at each step.
    if (BaseGameCtrl::isPlaying() && isPointing && !target)
        pointAt(isCanFinishGuide ? nullptr : firstPickup(items::inkpot));
}

void FirstStageGuide::say(int tip) { battle->PlayerSpeak(LocalLanguage::GetTips(tip), sentenceSeconds); }

void FirstStageGuide::pointAt(Object* thing) {
    target = thing;
    // Kept apart from `target`, which empties when its object goes: together they tell a lost goal
    // from none at all.
    isPointing = thing;
    thing ? battle->ShowDirectionTo(thing->position()) : battle->RemoveDirection();
}

// Takes the first in the order of the children, not the nearest.
Object* FirstStageGuide::firstPickup(int itemId) const {
    for (const DropObject* drop : battle->drops->findAllInChildren<DropObject>()) {
        if (drop->itemId() == itemId) return &drop->object();
    }
    return nullptr;
}
