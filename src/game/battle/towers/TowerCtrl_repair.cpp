// How a tower stands up again, and what drives it further than usual.
#include <fmt/format.h>

#include "engine/base/Log.h"
#include "engine/base/runDown.h"
#include "engine/physics/Body.h"
#include "game/battle/BaseGameCtrl.h"
#include "game/battle/towers/TowerCtrl.h"
#include "game/battle/towers/TowerUICtrl.h"
#include "game/battle/towers/skills/TowerSkillBase.h"
#include "game/core/PoolMng.h"
#include "game/core/SoundManager.h"
#include "game/core/names/events/towers.h"
#include "game/core/names/sounds/battle.h"

namespace {
// Added for each over-drive by jewels: one begun with 4 seconds left runs on for 14.
constexpr float gemOverSeconds = 10.0f;
}

void TowerCtrl::onPhysicsStep(float seconds) {
    if (!BaseGameCtrl::isPlaying()) return;
    if (over != Over::None) {
        if (passOvertimes <= 0.0f) endOver();
        runDown(seconds, passOvertimes);
    }
    // One whose repair takes no time stands up with the next step.
    if (repairCd > 0.0f || curHp <= 0.0f) return repair(seconds);
    // Not reached while a repair runs, so this time stands still until then.
    runDown(seconds, m_LastCircleDamgeCd);
}

void TowerCtrl::repair(float seconds) {
    repairCd -= seconds;
    if (uiCtrl) uiCtrl->RefreshRepair(1.0f - repairCd / totalRepairCd);
    if (repairCd <= 0.0f) Revive();
}

// Over-drives call this for standing towers too, which then get full health but no mending. It
// leaves repairCd alone, so a caller that wants the repair to stop clears it first.
void TowerCtrl::Revive() {
    // Has to be read before curHp is filled.
    const bool wasBroken = curHp <= 0.0f;
    rig->setSimulated(true);
    curHp = maxHp;
    if (uiCtrl) {
        uiCtrl->RefreshHp(1.0f);
        uiCtrl->SetState(false, false);
    }
    if (subObject1) subObject1->setActive(true);
    if (repairEffect) PoolMng::Instance().Despawn(*repairEffect);
    if (wasBroken) showAtOnce("mend");  // it may fire with the next step
    if (skill) skill->OnRevive();
    if (inTeam1) fire(events::towerRevived, m_TowerId);
}

void TowerCtrl::drawAgain() {
    repairCd = 0.0f;
    SoundManager::Instance().PlaySound(sounds::towerBuilt);
    Revive();
}

// ---- over-drives ----

void TowerCtrl::OverTower(std::function<void()> ended) {
    repairCd = 0.0f;
    // Set, not added: the dragon's time replaces what an earlier over-drive had left.
    passOvertimes = PoolMng::GetGameCtrl()->side(inTeam1).dragon5Dur;
    Log::info(fmt::format("passOvertimes:{} {}", passOvertimes, name()));
    beginOver(Over::Dragon, std::move(ended));
    if (skill) skill->TowerOverStart(true);
    Revive();
}

// A broken tower's repair goes on meanwhile, and makes it whole once more.
void TowerCtrl::GemOver(std::function<void()> ended) {
    // Under the dragon nothing changes and ended is called at once, so it must hold a function.
    if (over == Over::Dragon) return ended();
    passOvertimes += gemOverSeconds;
    beginOver(Over::Gems, std::move(ended));
    if (skill) skill->TowerGemOver(++GemOverCount);
    Revive();
}

void TowerCtrl::beginOver(Over kind, std::function<void()> ended) {
    // Comes before overEnded is overwritten, or the earlier caller would never hear of its end.
    // endOver won't do here, as it would also clear the passOvertimes that both callers have just
    // set.
    tellOverEnded();
    over = kind;
    overEnded = std::move(ended);
}

void TowerCtrl::endOver() {
    BaseGameCtrl* const battle = PoolMng::GetGameCtrl();
    if (battle && over != Over::Gems) battle->side(inTeam1).isDragonOver = false;
    over = Over::None;
    passOvertimes = 0.0f;
    if (skill) {
        skill->TowerOverStart(false);
        skill->TowerGemOver(0);
    }
    // Comes last, so that an over-drive begun by the callback isn't wiped by the lines above.
    tellOverEnded();
}

void TowerCtrl::tellOverEnded() {
    // Emptied before the call, so the callback runs once even if it leads back here.
    if (const std::function<void()> ended = std::exchange(overEnded, {})) ended();
}

// Back to the pool, or with the battle's end.
void TowerCtrl::onDisabled() {
    for (Object* part : {uiCtrl ? &uiCtrl->object() : nullptr, repairEffect.get()}) {
        if (part) PoolMng::Instance().Despawn(*part);
    }
    // Whoever waits for the end gets an answer even when the tower goes away in the middle.
    tellOverEnded();
}
