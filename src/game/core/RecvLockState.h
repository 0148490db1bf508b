#pragma once
#include <vector>

#include "engine/ui/Image.h"
#include "engine/ui/Text.h"

// A button that is grey, with a lock on it, until its feature opens. Its panel tells it with Refresh, others
// with events::lockChanged.
class RecvLockState : public Component {
public:
    FIELDS(unlockIdx, lockTrans, imgs, texts)
    // Does nothing when another feature is meant.
    void Refresh(bool isEnable, int lockIdx);
    bool IsEnable() const { return isOpen; }

private:
    void onStarted() override;

    int unlockIdx = 0;            // see names/features.h
    Object* lockTrans = nullptr;  // the lock
    std::vector<Image*> imgs;
    std::vector<Text*> texts;
    bool isOpen = false;
};
