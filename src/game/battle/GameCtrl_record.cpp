#include "game/battle/GameCtrl.h"

void GameCtrl::RecordGame() {}
void GameCtrl::ClearGameData() {}
