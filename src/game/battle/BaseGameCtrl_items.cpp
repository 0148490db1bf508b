#include "game/battle/BaseGameCtrl.h"

void BaseGameCtrl::ShowHitLabel(float, Vec2, bool) {}
