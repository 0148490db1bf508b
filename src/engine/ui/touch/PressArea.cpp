/*
 * Times each press with a routine, which endPress() stops when the finger goes up or the control
 * is disabled.
 */
#include "engine/ui/touch/PressArea.h"

#include "engine/input/Pointer.h"

COMPONENT(PressArea);

void PressArea::onPointerDown(const Pointer&) { waiting = start(hold()); }

void PressArea::onPointerClick(const Pointer& pointer) {
    if (pointer.heldSeconds < holdSeconds) tapped.call();
}

Routine PressArea::hold() {
    co_await waitRealSeconds(holdSeconds);
    isHeld = true;
    held.call();
}

void PressArea::endPress() {
    stop(waiting);
    // Reset before the call, so each hold ends once.
    if (std::exchange(isHeld, false)) released.call();
}
