/*
 * Draws one tower of a row, ours or another player's, and marks it when it is chosen. Init sets
 * the ids and the picture; Refresh rewrites only the level, so it can follow the save. The towers
 * know nothing of each other: they agree on the chosen one through events.
 */
#include "game/ui/city/TowerScrollCtrl.h"

#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/battle/towers/TowerMng.h"
#include "game/configdb/ExcelDB.h"
#include "game/core/AssetMng.h"
#include "game/core/names/events.h"
#include "game/core/names/icons.h"
#include "game/core/names/panels.h"
#include "game/player/SettingMng.h"
#include "game/player/redrawWithSave.h"
#include "game/rules/GameMng.h"
#include "game/rules/RecvLockState.h"

COMPONENT(TowerScrollCtrl);

void TowerScrollCtrl::Init(int towerId, bool isselect, int uid) {
    m_TowerId = towerId;
    Uid = uid;
    const TowerInfoTable* const tower = ExcelDB::Instance().TowerInfoTable(towerId);
    if (!tower) return;
    icon->setPicture(AssetMng::LoadIcon(TowerMng::GetTowerLookIcon(*tower), icons::smallTower));
    selcet->setActive(isselect);
    // Reaching the level is enough: with an UnlockLevel of 12, a highest order of 11 is locked and
    // 12 is open. It is the progress of the tower's owner that counts.
    const bool isLocked = SettingMng::Get(settings::highestStageOrder, uid) < tower->UnlockLevel;
    lock->Refresh(!isLocked);
    lvText->object().setActive(!isLocked);
    object().setActive(!isLocked || uid == 0);  // of others only what they have is shown
    Refresh();
}

void TowerScrollCtrl::Refresh() {
    lvText->setText("Lv." + std::to_string(TowerMng::GetLevel(m_TowerId, Uid)));
}

void TowerScrollCtrl::onStarted() {
    // Each tower compares the id with its own, so the same event marks the new one and clears the
    // old one.
    const auto mark = [this](int tower) { selcet->setActive(tower == m_TowerId); };
    find<Button>()->onClick([this] { OnClick(); });
    listen(events::towerTouched, mark);
    listen(events::towerTurnedTo, mark);
    redrawWithSave(*this, &TowerScrollCtrl::Refresh);
}

void TowerScrollCtrl::OnClick() {
    // The press does not set the mark itself; it comes back through the listener in onStarted.
    if (Uid == 0) return fire(events::towerTouched, m_TowerId);
    open(panels::tower, m_TowerId, Uid);
}
