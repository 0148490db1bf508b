#include "game/battle/towers/TowerGround.h"

COMPONENT(TowerGround);
