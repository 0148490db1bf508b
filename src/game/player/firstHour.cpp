/*
 * Holds back requests for money in the hour after the stored first entry, and as long as
 * Config::HideIap is set.
 */
#include "game/player/firstHour.h"

#include "game/core/Config.h"
#include "game/core/names/settings/firstDay.h"
#include "game/player/SettingMng.h"
#include "game/player/TimeMng.h"
#include "game/player/storedTimes.h"

bool mayAskForMoney() {
    const int end = SettingMng::Get(settings::firstEntry) + TimeMng::hourSeconds;
    // A first entry stored ahead of now puts the end more than an hour off, which isOver takes for
    // over.
    return !Config::HideIap && storedTimes::isOver(end, TimeMng::hourSeconds);
}
