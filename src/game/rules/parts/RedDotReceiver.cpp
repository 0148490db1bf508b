/*
 * Shows or hides a dot by asking RedDotManager, after a save, on an event and every two seconds;
 * an id of 0 or less sets up none of these looks.
 */
#include "game/rules/parts/RedDotReceiver.h"

#include "engine/object/Object.h"
#include "game/core/names/events/redDots.h"
#include "game/player/redrawWithSave.h"
#include "game/rules/RedDotManager.h"

COMPONENT(RedDotReceiver);

namespace {
constexpr float secondsBetweenLooks = 2.0f;
}

void RedDotReceiver::onEnabled() {
    if (redRotId <= 0) return;
    // Being enabled again would otherwise leave two clocks running.
    stop(clock);
    clock = every(secondsBetweenLooks, [this] { Refresh(); });
}

void RedDotReceiver::onStarted() {
    if (redRotId <= 0) return;
    redrawWithSave(*this, &RedDotReceiver::Refresh);
    listen(events::redDotChanged, [](int) { redrawSoon(); });
}

void RedDotReceiver::setKey(int of) {
    key = of;
    Refresh();
}

void RedDotReceiver::Refresh() { dot->setActive(RedDotManager::isShown(redRotId, key)); }
