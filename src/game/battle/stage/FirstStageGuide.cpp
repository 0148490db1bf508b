#include "game/battle/stage/FirstStageGuide.h"

#include "game/battle/GameCtrl.h"
#include "game/battle/dragon/DragonCtrl.h"
#include "game/battle/enemies/enemyCtrl.h"
#include "game/battle/stage/DropObject.h"
#include "game/core/language/LocalLanguage.h"
#include "game/core/names/enemies.h"
#include "game/core/names/events/cards.h"
#include "game/core/names/orbs.h"
#include "game/core/names/tips/firstBattle.h"

COMPONENT(FirstStageGuide);

namespace {
constexpr float sentenceSeconds = 3.0f;
}

void FirstStageGuide::onStarted() {
    constexpr Vec2 letterboxPlace{3.4f, -4.6f};  // in view, and in nobody's way
    constexpr const char* inkpotLoot = "11";     // of DropTable: ink for one card
    battle = find<GameCtrl>();
    battle->newGuideMode = true;
    battle->makeRoom(letterboxPlace);
    battle->CreateOneEnemy(letterboxPlace, enemies::jar, 1, inkpotLoot, false, 0);
    listen(events::guideTowerSkillChosen, [this] { NextSkillGuide(); });
    listen(events::guideSkillChosen, [this] { QuitNewGuide(); });
    after(1.0f, [this] { StartNewGuide(); });
}

void FirstStageGuide::StartNewGuide() {
    say(tips::blankPage);
    say(tips::guideFirstDrop);
    for (const enemyCtrl* enemy : battle->enemys->findAllInChildren<enemyCtrl>()) {
        if (enemy->m_EnemyId == enemies::jar) return pointAt(&enemy->object());
    }
    pointAt(firstPickup(items::inkpot));
}

void FirstStageGuide::NextSkillGuide() {
    constexpr Vec2 belowKettle{0.0f, -5.0f};
    if (isCanFinishGuide) return;
    isCanFinishGuide = true;
    say(tips::guideFetch);
    const DragonCtrl* const dragon = BaseGameCtrl::m_DragonCtrl;
    if (!firstPickup(items::largeOrb) && dragon)
        battle->DropItem(items::largeOrb, dragon->position() + belowKettle);
    pointAt(firstPickup(items::largeOrb));
}

void FirstStageGuide::QuitNewGuide() {
    if (!isCanFinishGuide) return;
    pointAt(nullptr);
    battle->newGuideMode = false;
    destroy(this);
}

// What was in the letterbox lies there once it is broken.
void FirstStageGuide::onPhysicsStep(float) {
    if (BaseGameCtrl::isPlaying() && isPointing && !target)
        pointAt(isCanFinishGuide ? nullptr : firstPickup(items::inkpot));
}

void FirstStageGuide::say(int tip) { battle->PlayerSpeak(LocalLanguage::GetTips(tip), sentenceSeconds); }

void FirstStageGuide::pointAt(Object* thing) {
    target = thing;
    isPointing = thing;
    thing ? battle->ShowDirectionTo(thing->position()) : battle->RemoveDirection();
}

Object* FirstStageGuide::firstPickup(int itemId) const {
    for (const DropObject* drop : battle->drops->findAllInChildren<DropObject>()) {
        if (drop->itemId() == itemId) return &drop->object();
    }
    return nullptr;
}
