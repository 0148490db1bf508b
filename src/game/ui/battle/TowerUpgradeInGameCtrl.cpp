/*
 * Lets either of the card's two buttons draw the tower anew.
 */
#include "game/ui/battle/TowerUpgradeInGameCtrl.h"

#include "engine/ui/Button.h"

COMPONENT(TowerUpgradeInGameCtrl);

void TowerUpgradeInGameCtrl::onCreated() {
    TowerCard::onCreated();
    for (Button* button : {btnBg, btnUpgrade}) button->onClick([this] { draw(); });
}
