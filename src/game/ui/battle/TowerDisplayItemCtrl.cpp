/*
 * Adds touch to a tower card: a tap draws the tower, and a hold shows its description until the
 * hold ends.
 */
#include "game/ui/battle/TowerDisplayItemCtrl.h"

#include "engine/ui/Text.h"
#include "engine/ui/touch/PressArea.h"
#include "game/configdb/ExcelDB.h"
#include "game/configdb/towerTables.h"

COMPONENT(TowerDisplayItemCtrl);

void TowerDisplayItemCtrl::onCreated() {
    TowerCard::onCreated();
    press->onTap([this] { draw(); });
    press->onHold([this] { des->setActive(true); });
    press->onHoldEnd([this] { des->setActive(false); });
}

void TowerDisplayItemCtrl::Init(int towerId, int towerIndex) {
    TowerCard::Init(towerId, towerIndex);
    txtDes->setText(ExcelDB::Instance().TowerInfoTable(towerId)->Des);
    // Cards are set up again for another ground, and one may still show its description.
    des->setActive(false);
}
