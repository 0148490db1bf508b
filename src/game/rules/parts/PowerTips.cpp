/*
 * Counts a power value up on screen, then destroys its object; a second Init while it runs extends
 * the count.
 */
#include "game/rules/parts/PowerTips.h"

#include "engine/animation/Tween.h"
#include "engine/ui/Text.h"
#include "game/core/Util.h"

COMPONENT(PowerTips);

namespace {
constexpr float countSeconds = 1.0f, readSeconds = 0.6f;
}

void PowerTips::Init(std::int64_t currentPower, std::int64_t addPower) {
    // Init(100, 20) and then Init(120, 30) show +50 and count on to 150, because before stays 100
    // and shown keeps the number reached.
    if (!isRunning) before = shown = currentPower;
    isRunning = true;
    killTweens(object());
    const long long now = currentPower + addPower;
    // The tween that would have ended it is already killed, so it must go here.
    if (now <= before) return destroy(&object());
    addPowerText->setText("+" + Util::FormatPower(now - before));
    const auto show = [this](long long power) {
        shown = power;
        powerText->setText(Util::FormatPower(power));
    };
    show(shown);
    tween(*this).count(shown, now, countSeconds, show).wait(readSeconds).then([this] { destroy(&object()); });
}
