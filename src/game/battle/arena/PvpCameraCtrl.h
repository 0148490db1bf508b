#pragma once
#include <array>

#include "engine/ui/UiPart.h"

// Which side of the arena is seen. It begins at the other one, so that everybody knows whom he faces. The
// player may look from one to the other; when a dragon that he does not see is half beaten, the view goes
// there for a moment. The fight itself never asks what is seen.
class PvpCameraCtrl : public UiPart {
public:
    static inline Ref<PvpCameraCtrl> Instance;
    static constexpr float untilIntroduced = 5.0f;  // seconds

    void lookAt(bool inTeam1);  // as the player wants it
    bool sees(bool inTeam1) const;
    void stay();  // somebody else moves the view

private:
    void onCreated() override { Instance = this; }
    void onStarted() override;
    void onPointerDown(const Pointer&) override {}  // or no drag would begin here
    void onDrag(const Pointer& pointer) override;

    Routine introduce();
    Routine glance(bool inTeam1);
    void watch();

    RoutineTicket looking;
    std::array<bool, 2> wasHalfBeaten{};  // ours and theirs
    double lastWish = 0.0;                // when the player has looked around
};
