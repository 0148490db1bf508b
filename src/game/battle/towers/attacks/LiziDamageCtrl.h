#pragma once
#include "game/battle/DamageArea.h"
#include "game/battle/towers/attacks/DumplingCtrl.h"

// Where a dumpling has landed.
class LiziDamageCtrl : public DamageArea {
public:
    Serving served;
};
