/*
 * Only registers the component; its behaviour is that of DamageArea.
 */
#include "game/battle/towers/skills/LiziDamageCtrl.h"

COMPONENT(LiziDamageCtrl);
