/*
 * A click after less than half a second is a tap. A finger that stays longer brings a hold
 * instead, and its end when the press is over.
 */
#pragma once
#include "engine/ui/UiPart.h"
#include "engine/ui/touch/Handlers.h"

// Tells a tap from a finger that stays.
class PressArea final : public UiPart {
public:
    static constexpr float holdSeconds = 0.5f;

    void onTap(std::function<void()> call) { tapped.set(std::move(call)); }
    void onHold(std::function<void()> call) { held.set(std::move(call)); }  // while it is still down
    void onHoldEnd(std::function<void()> call) { released.set(std::move(call)); }

private:
    // Once disabled it hears no Up any more, so a running hold must end here.
    void onDisabled() override { endPress(); }
    void onPointerDown(const Pointer& pointer) override;
    void onPointerUp(const Pointer&) override { endPress(); }
    void onPointerClick(const Pointer& pointer) override;
    Routine hold();
    void endPress();

    Handlers<> tapped, held, released;
    RoutineTicket waiting;
    bool isHeld = false;
};
