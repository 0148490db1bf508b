/*
 * Shows a feature as locked or open, whether the news comes through the event or a direct Refresh.
 */
#include "game/core/RecvLockState.h"

#include "game/core/names/recordEvents.h"

COMPONENT(RecvLockState);

void RecvLockState::onStarted() {
    listen(events::lockChanged,
           [this](const RecvLockStateEvent& news) { Refresh(news.isEnable, news.lockIdx); });
}

void RecvLockState::Refresh(bool isEnable, int lockIdx) {
    if (lockIdx != unlockIdx) return;
    // Set first, since the lock, images and texts below all follow it.
    isOpen = isEnable;
    lockTrans->setActive(!isOpen);
    for (Image* image : imgs) image->setGrey(!isOpen);
    for (Text* text : texts) text->setColor(isOpen ? Color() : Color{0.5f, 0.5f, 0.5f});
}
