/*
 * Writes the device's weekday into a setting when the component is created, and again whenever a
 * day begins during play, which it learns from the dayChanged event that TimeMng fires.
 */
#include "engine/base/Log.h"
#include "engine/object/Object.h"
#include "engine/platform/Device.h"
#include "game/core/names/events/clock.h"
#include "game/core/names/settings/clock.h"
#include "game/core/names/stats.h"
#include "game/player/SettingMng.h"
#include "game/player/StatMng.h"

// Keeps in the save on which day of the week the player was here last.
class TimeInspection : public Component {
private:
    void onCreated() override;
    static void record();
};
COMPONENT(TimeInspection);

void TimeInspection::onCreated() {
    Log::info("记录前登录天数:" + std::to_string(StatMng::Get(stats::daysPlayed, Total)));
    record();
    listen(events::dayChanged, [] {
        Log::info("刷新记录天数");
        record();
    });
}

void TimeInspection::record() {
    // Compared first, so that a second visit on the same weekday writes nothing.
    if (SettingMng::Get(settings::recordedWeekday) != Device::weekday())
        SettingMng::Set(settings::recordedWeekday, Device::weekday());
}
