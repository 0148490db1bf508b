/*
 * Registers LiziDamageCtrl as a component; its behaviour comes from DamageArea.
 */
#include "game/battle/towers/LiziDamageCtrl.h"

COMPONENT(LiziDamageCtrl);
