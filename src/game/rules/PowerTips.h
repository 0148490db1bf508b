#pragma once
#include <cstdint>

#include "engine/object/Object.h"

class Text;

// Counts the player's fighting power up to what it has become, then goes away. What it gains meanwhile is
// added.
class PowerTips : public Component {
public:
    FIELDS(powerText, addPowerText)
    void Init(std::int64_t currentPower, std::int64_t addPower);

private:
    std::int64_t shown = 0, gain = 0;
    Text* powerText = nullptr;
    Text* addPowerText = nullptr;
};
