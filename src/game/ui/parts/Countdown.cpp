/*
 * Writes the time left until a given second, once at the start and then with each tick, and calls
 * back when it has run out.
 */
#include "game/ui/parts/Countdown.h"

#include <algorithm>

#include "engine/object/Object.h"
#include "engine/ui/Text.h"
#include "game/player/TimeMng.h"

COMPONENT(Countdown);

void Countdown::onStarted() {
    every(1.0f, [this] { tick(); });
}

void Countdown::until(int second, std::function<void()> over) {
    end = second;
    isOver = std::move(over);
    show();
}

void Countdown::tick() {
    if (end == 0) return;
    show();
    if (TimeMng::Now() < end) return;
    // Cleared before the callback runs, so that it may call until again without its new end being
    // lost.
    end = 0;
    if (const std::function<void()> over = std::exchange(isOver, {})) over();
}

void Countdown::show() {
    Text& words = time ? *time : *find<Text>();
    const bool isKnown = TimeMng::Now() > 0;
    words.setText(isKnown ? TimeMng::FormatTimeAuto(std::max(end - TimeMng::Now(), 0)) : "--:--");
}
