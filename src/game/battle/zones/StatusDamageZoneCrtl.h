#pragma once
#include "game/battle/DamageArea.h"

// A cold spot that a snowball leaves: hurts monsters as they come in; from some levels on it slows and
// freezes them.
class StatusDamageZoneCrtl : public DamageArea {
public:
    void init(bool isOurs, float damage, int damageSource, int skillId, float coldSeconds);
};
