#include "game/battle/GameCtrl.h"

#include "game/battle/enemies/enemyCtrl.h"

COMPONENT(GameCtrl);

void GameCtrl::onCreated() {
    BaseGameCtrl::onCreated();
    Instance = this;
}
void GameCtrl::onStarted() { BaseGameCtrl::onStarted(); }
void GameCtrl::onPhysicsStep(float) {}
void GameCtrl::onDestroyed() { BaseGameCtrl::onDestroyed(); }
Vec2 GameCtrl::TowerGroundPosition(int) const { return {}; }
std::string GameCtrl::GetStageName() const { return BaseGameCtrl::GetStageName(); }
std::string GameCtrl::GetStageString() const { return BaseGameCtrl::GetStageString(); }
void GameCtrl::OwnCrystal(int) {}
void GameCtrl::EnemyDie(enemyCtrl&) {}
void GameCtrl::GameEnd(bool) {}
void GameCtrl::FocusTo(Object&, std::function<void()>) {}
void GameCtrl::ClearGameData() {}
