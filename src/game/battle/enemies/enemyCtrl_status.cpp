#include "game/battle/enemies/enemyCtrl.h"

void enemyCtrl::freeze(float) {}
void enemyCtrl::paralysis(float, float) {}
void enemyCtrl::VertigoTimes(float) {}
void enemyCtrl::slowDown(float, float) {}
void enemyCtrl::KnockBackTo(float, Vec2, bool) {}
void enemyCtrl::BeDrageTo(Vec2, float) {}
void enemyCtrl::Burn(float, float, int, int, int) {}
void enemyCtrl::ClearBurn() {}
void enemyCtrl::addDebuff(BuffType, float) {}
void enemyCtrl::reomveDebuff(BuffType) {}
void enemyCtrl::SetExplodeData(Vec2, float) {}
void enemyCtrl::SetLightWaveDamage(float, float) {}
void enemyCtrl::SetLightDamage(float, float) {}
void enemyCtrl::AttackKoockback(Vec2) {}
void enemyCtrl::AttackShake() {}
