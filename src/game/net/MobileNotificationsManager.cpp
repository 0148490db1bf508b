#include "engine/platform/Device.h"
#include "game/core/LocalLanguage.h"
#include "game/core/MPackageSetting.h"
#include "game/core/MonoSingleton.h"
#include "game/core/names/tips.h"

// A day after the player has left, the phone reminds him, and from then on every day. While he plays it is
// silent.
class MobileNotificationsManager : public MonoSingleton<MobileNotificationsManager> {
private:
    static constexpr int day = 86400;

    void onInstance() override {
        after(0.2f, [this] { onPaused(true); });  // a game that is killed can't say when
    }
    void onPaused(bool isPaused) override {
        Device::cancelNotifications();
        if (isPaused) {
            Device::notifyIn(day, MPackageSetting::productname, LocalLanguage::GetTips(tips::comeBack), true);
        }
    }
};
COMPONENT(MobileNotificationsManager);
