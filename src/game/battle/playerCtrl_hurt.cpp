/*
 * The bodies here are empty: calling them changes nothing, and neither does addHpPercent, which
 * goes through addHp.
 */
#include "game/battle/playerCtrl.h"

void playerCtrl::addHp(float, int, bool, int) {}
void playerCtrl::Revive(float, bool) {}
void playerCtrl::dispear() {}
void playerCtrl::KeepInovke() {}
void playerCtrl::slowDown(float, float) {}
void playerCtrl::RemoveTouchingEnemy(int) {}
void playerCtrl::RecordDamage(int, double) {}
void playerCtrl::RecordKill(int) {}
void playerCtrl::AddEnemyKill() {}
