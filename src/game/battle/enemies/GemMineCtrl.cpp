/*
 * Runs a mine whose drawers are broken one after the other, each at least as hard as the one
 * before. Init closes the first and puts the mine to sleep; physics steps ask whether it is awake,
 * and only then does addHp accept anything. At no health, die drops a scroll and either removes
 * the mine or closes the next drawer.
 */
#include "game/battle/enemies/GemMineCtrl.h"

#include <algorithm>
#include <array>

#include "engine/base/numbers.h"
#include "engine/physics/Body.h"
#include "engine/ui/Slider.h"
#include "engine/ui/Text.h"
#include "game/battle/BaseGameCtrl.h"
#include "game/battle/hero/playerCtrl.h"
#include "game/configdb/ExcelDB.h"
#include "game/configdb/stageTables.h"
#include "game/core/AssetMng.h"
#include "game/core/PoolMng.h"
#include "game/core/SoundManager.h"
#include "game/core/names/events/battleCourse.h"
#include "game/core/names/pickups.h"
#include "game/core/names/sounds/growth.h"

COMPONENT(GemMineCtrl);

namespace {
constexpr std::array hpFactor{16, 20, 40, 80, 120, 160, 180, 200};  // by drawer
constexpr int drawers = static_cast<int>(hpFactor.size());
constexpr int drawersAtFirst = 2, firstOrders = 3;  // on the first stages
constexpr float territory = 10.0f;
constexpr Vec2 middle{0.0f, 1.0f};
constexpr float planDistance = 2.0f;
constexpr float pauseSeconds = 2.0f;  // in which the next drawer cannot be hit

int drawersOfStage() {
    const StageTable* const stage = ExcelDB::Instance().StageTable(BaseGameCtrl::stage());
    // Stages up to order 3 have two drawers; later ones, and a stage without a row, have all
    // eight.
    return stage && stage->Order <= firstOrders ? drawersAtFirst : drawers;
}
}  // namespace

void GemMineCtrl::Init(int baseHp) {
    m_BaseHp = baseHp;
    // Must be set before closeDrawer, which takes the health and the label from it.
    level = 1;
    actived = false;
    closeDrawer();
    sleep(territory, "grassRing");
}

// Fills the health for the current level: a base of 50 gives 800 for the first drawer and 10000
// for the eighth. The level is capped at the table's size, so the index stays inside it.
void GemMineCtrl::closeDrawer() {
    // On the last stages it is too much for an int.
    curHp = maxHp = static_cast<float>(m_BaseHp) * static_cast<float>(hpFactor[std::min(level, drawers) - 1]);
    estimateHp = maxHp;
    hpBar->setValue(1.0f);
    lvTxt->setText(std::to_string(level));
}

Vec2 GemMineCtrl::getCenterPos() const { return position() + middle; }

void GemMineCtrl::onPhysicsStep(float seconds) {
    if (!BaseGameCtrl::isPlaying()) return;
    actived = isAwake(seconds);
    countDown(seconds);
}

void GemMineCtrl::addHp(float hp, int, bool isCrit, int) {
    // After the last drawer the health stays at 0, so a further hit can't drop another scroll.
    if (!actived || curHp <= 0.0f) return;
    curHp = std::clamp(curHp + hp, 0.0f, maxHp);
    estimateHp = curHp;
    if (hp < 0.0f) creatureCtrl::flash();
    // Healing, and hits that round to 0, show no number.
    if (const int shown = roundUp(hp); shown < 0)
        PoolMng::GetGameCtrl()->ShowHitLabel(static_cast<float>(shown), getCenterPos(), isCrit);
    hpBar->setValue(curHp / maxHp);
    if (curHp <= 0.0f) die();
}

void GemMineCtrl::die() {
    const playerCtrl* const winner = playerCtrl::Instance;
    // The scroll falls on the side away from the hero: with him at 5 and the mine at 3 it lands at
    // 1. Without a hero it falls to the right.
    const float side = winner && position().x < winner->position().x ? -1.0f : 1.0f;
    PoolMng::GetGameCtrl()->DropItem(items::towerScroll, position() + Vec2{side * planDistance, 0.0f});
    // The level is raised before the comparison. With two drawers the first break gives 2 and goes
    // on, the second gives 3 and removes the mine.
    if (++level > drawersOfStage()) return PoolMng::Instance().Despawn(object());
    closeDrawer();
    fire(events::drawerBroken);
    // The new drawer is already full here, and its body leaves the physics until the pause is
    // over.
    mRig->setSimulated(false);
    SoundManager::Instance().PlaySound(sounds::levelUp);
    PoolMng::Instance().Spawn(AssetMng::LoadUIAsset("ui_26"), position(), 0.0f, PoolMng::battle.bullets);
    after(pauseSeconds, [this] { mRig->setSimulated(true); });
}
