/*
 * The header arms it with a ready Strike, so nothing more is needed here.
 */
#include "game/battle/zones/BulletFixedCtrl.h"

COMPONENT(BulletFixedCtrl);
