#pragma once
#include "game/battle/DamageArea.h"
#include "game/battle/towers/skills/DumplingCtrl.h"

// Where a dumpling has landed.
class LiziDamageCtrl : public DamageArea {
public:
    Serving served;
};
