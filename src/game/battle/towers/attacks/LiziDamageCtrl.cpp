/*
 * Registers a component whose behaviour comes entirely from DamageArea.
 */
#include "game/battle/towers/attacks/LiziDamageCtrl.h"

COMPONENT(LiziDamageCtrl);
