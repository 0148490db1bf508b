#pragma once
#include "engine/ui/UiPart.h"

// Lies on a control that the player can't use yet, see prefabs/parts/Lock. The control is grey, and a tap
// says what opens it. Who has seen it closed also sees it spring open.
class RecvLockState : public UiPart {
public:
    FIELDS(unlockIdx)
    OPERATIONS(unlocked, vanish)  // its animation calls them
    // Whether a lock lies on that control. Then it also says what opens it.
    static bool isLocked(const Object& control);
    bool IsEnable() const { return isOpen; }
    // For a control that waits for something else than a feature (unlockIdx="-1").
    void Refresh(bool isEnable);

private:
    void onCreated() override;
    void onStarted() override;
    void follow();
    Routine springOpen();
    bool isInSight() const;
    void unlocked();
    void vanish() { object().setActive(false); }

    // The lock itself keeps its colours.
    void onDrawBegin(DrawList& list) override;
    void onDrawEnd(DrawList& list) override;

    int unlockIdx = 0;  // see UnlockFuncIdx; 0: there is nothing to open
    bool isOpen = false;
};
