#include "engine/platform/Device.h"
#include "game/core/LoadScene.h"
#include "game/core/MPackageSetting.h"
#include "game/core/MonoSingleton.h"
#include "game/core/language/LocalLanguage.h"
#include "game/core/names/tips/letters.h"
#include "game/player/TimeMng.h"

// A day after the player has left, the phone reminds him, and from then on every day. While he plays it is
// silent.
class MobileNotificationsManager : public MonoSingleton<MobileNotificationsManager> {
private:
    void onStarted() override { start(remindOnceThereAreTexts()); }
    void onPaused(bool isPaused) override {
        if (!LoadScene::m_DbLoaded) return;  // it has no words yet: that of the last time stays
        Device::cancelNotifications();
        if (isPaused) remind();
    }
    // A game that is killed can't say so.
    Routine remindOnceThereAreTexts() {
        co_await waitUntil([] { return LoadScene::m_DbLoaded; });
        Device::cancelNotifications();
        remind();
    }
    void remind() {
        Device::notifyIn(TimeMng::daySeconds, MPackageSetting::productname,
                         LocalLanguage::GetTips(tips::comeBack), true);
    }
};
COMPONENT(MobileNotificationsManager);
