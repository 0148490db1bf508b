#pragma once
#include "game/battle/DamageArea.h"

// A net of live wires. However many lie there, each monster is hurt by one at a time.
class LightingZoneCtrl : public DamageArea {
public:
    void init(bool isOurs, const Strike& does, float seconds);

private:
    void touch(LivingObject& victim) override;
};
