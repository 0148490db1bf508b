/*
 * Draws one tower cell and passes on taps. Init sets the tower and the player, then draws at once;
 * later redraws come with the save. A tap on an own tower fires towerTouched, while the cell
 * learns through towerTurnedTo which tower is shown in the end and sets its mark by that.
 */
#include "game/ui/towers/TowerScrollCtrl.h"

#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/battle/towers/TowerMng.h"
#include "game/configdb/ExcelDB.h"
#include "game/configdb/towerTables.h"
#include "game/core/AssetMng.h"
#include "game/core/RedDot.h"
#include "game/core/names/events/city.h"
#include "game/core/names/icons.h"
#include "game/core/names/panels/towers.h"
#include "game/core/names/redDots/growth.h"
#include "game/core/names/settings/progress.h"
#include "game/core/tour/marks.h"
#include "game/player/SettingMng.h"
#include "game/player/redrawWithSave.h"
#include "game/rules/stages.h"

COMPONENT(TowerScrollCtrl);

void TowerScrollCtrl::Init(int towerId, bool isselect, int uid) {
    m_TowerId = towerId;
    Uid = uid;
    showMark(object(), Mark::Chosen, isselect);
    Refresh();
}

void TowerScrollCtrl::Refresh() {
    const TowerInfoTable* const tower = ExcelDB::Instance().TowerInfoTable(m_TowerId);
    if (!tower) return;
    // A tower with UnlockLevel 20 is locked at 19 and open from 20 on. What counts is the progress
    // of the cell's player.
    const bool isLocked = SettingMng::Get(settings::highestStageOrder, Uid) < tower->UnlockLevel;
    object().setActive(!isLocked || Uid == 0);  // of others only what they have is shown
    icon->setPicture(AssetMng::LoadIcon(TowerMng::GetTowerLookIcon(*tower), icons::smallTower));
    find<Image>()->setPicture(AssetMng::LoadQualitySprite(isLocked ? 1 : 3));
    icon->setGrey(isLocked);
    icon->setAlpha(isLocked ? 0.5f : 1.0f);
    lock->setActive(isLocked);
    showMark(object(), Mark::Better, Uid == 0 && RedDot::isOn(redDots::towerCell, m_TowerId));
    // A locked tower shows the stage that opens it where its level would be.
    lvText->setText(isLocked ? stages::GetStageNameFromOrder(tower->UnlockLevel)
                             : std::to_string(TowerMng::GetLevel(m_TowerId, Uid)));
}

void TowerScrollCtrl::onStarted() {
    find<Button>()->onClick([this] { OnClick(); });
    // Each cell compares for itself, so one event marks the new cell and clears the old one.
    listen(events::towerTurnedTo,
           [this](int tower) { showMark(object(), Mark::Chosen, tower == m_TowerId); });
    redrawWithSave(*this, &TowerScrollCtrl::Refresh);
}

void TowerScrollCtrl::OnClick() const {
    if (Uid == 0) return fire(events::towerTouched, m_TowerId);
    open(panels::tower, m_TowerId, Uid);
}
