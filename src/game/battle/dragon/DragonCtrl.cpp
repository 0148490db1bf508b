#include "game/battle/dragon/DragonCtrl.h"

COMPONENT(DragonCtrl);

void DragonCtrl::init(int, bool, int ofUser) { uid = ofUser; }
void DragonCtrl::EnterAddHp(float) {}
void DragonCtrl::Revive() {}
void DragonCtrl::CountEnemy(int) {}
void DragonCtrl::GemAddHpByTimeGone() {}
void DragonCtrl::RemoveTouchingEnemy(int) {}
void DragonCtrl::ReLoadInvincibStatus(int) {}
