#include "game/rules/offers/DailyTreat.h"

#include <algorithm>

#include "game/core/Config.h"
#include "game/player/SettingMng.h"
#include "game/player/TimeMng.h"

bool DailyTreat::isFree() const { return SettingMng::Get(takenToday) == 0; }

int DailyTreat::advertsLeft() const {
    return std::clamp(adverts + 1 - SettingMng::Get(takenToday), 0, adverts);
}

int DailyTreat::opensAt() const { return SettingMng::Get(nextAdvert); }

bool DailyTreat::takeFree() const {
    if (!isFree()) return false;
    SettingMng::Set(takenToday, 1);
    return true;
}

// Also when the clock has been moved meanwhile, and nobody knows the time: he has watched it.
bool DailyTreat::takeForAdvert() const {
    const bool isTooEarly = TimeMng::Now() > 0 && opensAt() > TimeMng::Now();
    if (isFree() || advertsLeft() == 0 || isTooEarly) return false;
    SettingMng::Add(takenToday, 1);
    SettingMng::Set(nextAdvert, TimeMng::Now() + Config::AdvertPause);
    return true;
}
