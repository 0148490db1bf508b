#pragma once
#include "game/battle/DamageArea.h"
#include "game/battle/towers/DumplingCtrl.h"

// Where a dumpling has landed.
class LiziDamageCtrl : public DamageArea {
public:
    Serving served;
};
