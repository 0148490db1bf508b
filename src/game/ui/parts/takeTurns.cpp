/*
 * Wraps both callbacks so that they share the time of the last accepted tap, and a tap on either
 * button too soon after it is dropped.
 */
#include "game/ui/parts/takeTurns.h"

#include <memory>

#include "engine/object/World.h"
#include "engine/ui/Button.h"

void takeTurns(Button& one, std::function<void()> call, Button& other, std::function<void()> otherCall) {
    constexpr double doubleTapSeconds = 0.3;
    // Starts one interval back, so that even a tap at second 0 counts.
    const auto lastTap = std::make_shared<double>(-doubleTapSeconds);
    const auto unlessDouble = [lastTap](std::function<void()> wish) {
        return [lastTap, wish = std::move(wish)] {
            const double now = World::current().realSeconds();
            if (now - *lastTap < doubleTapSeconds) return;
            *lastTap = now;
            wish();
        };
    };
    one.onClick(unlessDouble(std::move(call)));
    other.onClick(unlessDouble(std::move(otherCall)));
}
