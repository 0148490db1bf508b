/*
 * Shows a tower's look, price and remaining cooldown, and draws the tower on request. Init()
 * chooses the tower and its index, and a timer keeps the cooldown picture up to date. draw() is
 * left for derived classes to call, and asks the battle for the cooldown again before it draws.
 */
#include "game/ui/battle/cards/TowerCard.h"

#include "engine/ui/Image.h"
#include "engine/ui/Joystick.h"
#include "engine/ui/Text.h"
#include "engine/ui/touch/Pointers.h"
#include "game/battle/BaseGameCtrl.h"
#include "game/battle/towers/TowerMng.h"
#include "game/configdb/ExcelDB.h"
#include "game/configdb/towerTables.h"
#include "game/core/AssetMng.h"
#include "game/core/Util.h"
#include "game/core/names/icons.h"
#include "game/core/names/tips/battle.h"

void TowerCard::onCreated() {
    cdImage->setFill(Image::Fill::Vertical);
    every(0.1f, [this] { showCooldown(); });
}

// The cards lie where thumbs steer: one that moves on wants to get away from here.
void TowerCard::onDragBegin(const Pointer& pointer) {
    if (Joystick* const joystick = findInScene<Joystick>())
        Pointers::current().passDrag(pointer, joystick->object());
}

void TowerCard::Init(int towerId, int towerIndex) {
    const TowerInfoTable& tower = *ExcelDB::Instance().TowerInfoTable(towerId);
    m_TowerId = towerId;
    m_TowerIndex = towerIndex;
    icon->setPicture(AssetMng::LoadIcon(TowerMng::GetTowerLookIcon(tower), icons::smallTower));
    txtName->setText(tower.Name);
    txtCost->setText(std::to_string(TowerMng::GetTowerCost(towerId)));
    // Drawn at once, so that a reused card does not show the former tower's cooldown until the
    // next tick.
    showCooldown();
}

void TowerCard::draw() {
    BaseGameCtrl& battle = *PoolMng::GetGameCtrl();
    if (battle.GetTowerCd(m_TowerId) > 0.0f) return Util::ShowTip(tips::towerCooling);
    battle.DrawTower(m_TowerId, m_TowerIndex);
}

void TowerCard::showCooldown() {
    const BaseGameCtrl* const battle = PoolMng::GetGameCtrl();
    const TowerInfoTable* const tower = ExcelDB::Instance().TowerInfoTable(m_TowerId);
    // With 5 seconds left of a RebuildCD of 20, a quarter of the picture is filled. The timer may
    // tick without a battle or before Init(), hence the checks.
    if (battle && tower)
        cdImage->setFillAmount(battle->GetTowerCd(m_TowerId) / static_cast<float>(tower->RebuildCD));
}
