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
    std::int64_t before = 0;  // any of it
    long long shown = 0;
    bool isRunning = false;
    Text* powerText = nullptr;
    Text* addPowerText = nullptr;
};
