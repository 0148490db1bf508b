/*
 * Runs the counter for a change in power; a further Init on the same tip adds to the gain and goes
 * on from the number on the screen.
 */
#include "game/rules/PowerTips.h"

#include "engine/animation/Tween.h"
#include "engine/ui/Text.h"
#include "game/core/Util.h"

COMPONENT(PowerTips);

namespace {
constexpr float countSeconds = 1.0f, readSeconds = 0.6f;
}

void PowerTips::Init(std::int64_t currentPower, std::int64_t addPower) {
    const bool isRunning = gain > 0;
    gain += addPower;
    addPowerText->setText("+" + Util::FormatPower(gain));
    const auto show = [this](long long power) {
        shown = power;
        powerText->setText(Util::FormatPower(power));
    };
    // If 1000 + 200 has counted to 1100 when 50 more arrive, it runs on from 1100 to 1250 and
    // reads "+250".
    const long long from = isRunning ? shown : currentPower;
    show(from);
    // The old count would otherwise destroy the tip in the middle of the new one.
    killTweens(object());
    tween(*this).count(from, currentPower + addPower, countSeconds, show).wait(readSeconds).then([this] {
        destroy(&object());
    });
}
