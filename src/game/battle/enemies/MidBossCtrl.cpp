/*
 * Runs a boss who sleeps until the hero has stood near him long enough, then fights, and pays with
 * two scrolls. onStarted puts him to sleep, and each physics step asks isAwake. The first step
 * that hears yes sets actived, which also opens addHp; from then on the steps go to enemyCtrl,
 * except on early stages while the hero is down.
 */
#include "game/battle/enemies/MidBossCtrl.h"

#include <utility>

#include "engine/physics/Body.h"
#include "engine/ui/Slider.h"
#include "game/battle/BaseGameCtrl.h"
#include "game/battle/Moments.h"
#include "game/battle/hero/playerCtrl.h"
#include "game/configdb/ExcelDB.h"
#include "game/configdb/stageTables.h"
#include "game/core/PoolMng.h"
#include "game/core/language/LocalLanguage.h"
#include "game/core/names/pickups.h"
#include "game/core/names/tips/battle.h"

COMPONENT(MidBossCtrl);

namespace {
constexpr int prizeCount = 3;  // skills in each scroll
constexpr float aside = 2.0f;
constexpr int earlyOrder = 5;  // up to there he does not use that the hero is down
constexpr float fallSeconds = 0.1f;
constexpr float secondsToWake = 2.0f, drowsySeconds = 4.0f;
constexpr Color drowsy{1.0f, 0.77f, 0.18f};
}  // namespace

// The bar starts full, and addHp moves it from then on. Without this call hpBar stays null and
// addHp skips it.
void MidBossCtrl::showHealthOn(Slider& bar) {
    hpBar = &bar;
    bar.setValue(1.0f);
}

void MidBossCtrl::onStarted() { sleep(territory, "napRing", secondsToWake); }

void MidBossCtrl::onPhysicsStep(float seconds) {
    // isAwake is asked last because it also moves the waking clock, which so stands still while
    // the battle isn't playing.
    if (!BaseGameCtrl::isPlaying() || IsDead || !isAwake(seconds)) return;
    // exchange hands back the old value, so only the first step awake gets in here.
    if (!std::exchange(actived, true)) {
        pose(drowsySeconds);
        PoolMng::GetGameCtrl()->ShowLabel(LocalLanguage::GetTips(tips::bossIsDrowsy), getTopPos(), drowsy);
    }
    const StageTable* const stage = ExcelDB::Instance().StageTable(BaseGameCtrl::stage());
    // On a stage of Order 5 he stops while the hero is missing or inactive; from Order 6 on, or
    // without a stage row, he goes on.
    const bool isFair = (hero && hero->object().isActive()) || !stage || stage->Order > earlyOrder;
    isFair ? enemyCtrl::onPhysicsStep(seconds) : mRig->setVelocity({});
}

void MidBossCtrl::addHp(float hp, int damageSource, bool isCrit, int damageType) {
    // Before he wakes, his health can't change in either direction.
    if (!actived) return;
    enemyCtrl::addHp(hp, damageSource, isCrit, damageType);
    if (hpBar) hpBar->setValue(curHp / maxHp);
}

void MidBossCtrl::die() {
    BaseGameCtrl* const battle = PoolMng::GetGameCtrl();
    const DropWay way{.isScattered = true};
    // Both prizes are dropped before the base die runs, so that nothing it does to him can shift
    // their places.
    battle->DropItem(items::skillScroll, position() - Vec2{aside, 0.0f}, prizeCount, way);
    battle->DropItem(items::towerScroll, position() + Vec2{aside, 0.0f}, prizeCount, way);
    enemyCtrl::die();
}

// He is no part of the stage: nobody counts him.
void MidBossCtrl::dispear() {
    // The base dispear isn't called, so all that has to end with him must be ended here.
    endDeeds();
    Moments::current().bossAnswered(position());
    after(fallSeconds, [this] { DieAction(); });
}
