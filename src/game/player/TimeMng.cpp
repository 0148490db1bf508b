/*
 * Works out the time as the device's clock plus a correction learned from a server, and derives
 * from it when the player's next day, week and month begin. Now() checks whether the device's
 * clock has been moved since it was last set; if so it answers 0 and asks for the time, first of
 * the game's server, then of another source. Either answer ends in SetServerTime, which renews the
 * correction and the stored starting moment together.
 */
#include "game/player/TimeMng.h"

#include <algorithm>
#include <chrono>
#include <cstdlib>

#include "engine/base/Log.h"
#include "engine/base/numbers.h"
#include "engine/net/Http.h"
#include "engine/platform/Device.h"
#include "engine/platform/Settings.h"
#include "engine/storage/KeyValueStore.h"
#include "game/core/Config.h"
#include "game/player/CacheUserData.h"
#include "game/player/redrawWithSave.h"
#include "game/player/storedTimes.h"

COMPONENT(TimeMng);

namespace {
constexpr int mostDrift = 60;  // a device clock that jumps further has been moved
constexpr float pauseBetweenRequests = 1.0f;
constexpr std::string_view startOfDevice = "systemUpTime";  // when the clock was set last

// The player's own calendar day, by the clock that also ends it.
std::chrono::sys_days dayOf(int time) {
    // The zone is added before rounding down to a day, and startOf takes it off again: with a zone
    // of 8 hours, 17:00 in Greenwich belongs to the day that began there at 16:00.
    return std::chrono::floor<std::chrono::days>(
        std::chrono::sys_seconds(std::chrono::seconds(time + TimeMng::zoneSeconds())));
}

bool isLongAgo(int time, int seconds) { return storedTimes::isOver(time + seconds, seconds); }

int startOf(std::chrono::sys_days day) {
    return static_cast<int>(std::chrono::sys_seconds(day).time_since_epoch().count()) -
           TimeMng::zoneSeconds();
}
}  // namespace

// ---- what time it is ----

int TimeMng::Now() {
    const int device = NowTime();
    if (Config::Testing) return device + deltaSeconds;
    // Both terms grow alike while the clock runs, so the difference changes only when it is moved:
    // 5000 less 1000 seconds since boot is 4000, but 7600 once the clock is put an hour ahead.
    const int started = device - static_cast<int>(GetSystemRunTime());
    KeyValueStore& store = KeyValueStore::instance();
    if (store.number(startOfDevice, -1) < 0) store.set(startOfDevice, started);
    if (std::abs(started - store.number(startOfDevice)) >= mostDrift) {
        Instance().RequestSeverTime();
        return 0;
    }
    return std::max(device + serverDeltaTime + deltaSeconds, 0);
}

int TimeMng::zoneSeconds() { return KeyValueStore::instance().number("zone") * hourSeconds; }

int TimeMng::NowTime() { return static_cast<int>(NowTimeMS() / 1000); }

std::int64_t TimeMng::NowTimeMS() { return Device::unixMilliseconds(); }

std::int64_t TimeMng::GetSystemRunTime() { return static_cast<std::int64_t>(Device::secondsSinceBoot()); }

int TimeMng::OnlineTime() {
    const int now = Now();
    return now > 0 ? now - loginTimes : 0;
}

int TimeMng::NextDay(int time) {
    if (time == 0) time = Now();
    return time > 0 ? startOf(dayOf(time) + std::chrono::days(1)) : 0;
}

int TimeMng::NextWeek() {
    const int now = Now();
    if (now <= 0) return 0;
    const std::chrono::sys_days today = dayOf(now);
    const unsigned weekday = std::chrono::weekday(today).iso_encoding();  // 1 Monday to 7 Sunday
    // On a Wednesday, 3, this adds 5 days and reaches Monday; on a Monday it adds 7, so never
    // today.
    return startOf(today + std::chrono::days(8 - weekday));
}

int TimeMng::NextMonth() {
    const int now = Now();
    if (now <= 0) return 0;
    const std::chrono::year_month_day today(dayOf(now));
    // Adding a month to year and month alone carries December into the next year, and no day such
    // as the 31st has to fit.
    return startOf((today.year() / today.month() + std::chrono::months(1)) / 1);
}

// ---- setting the clock ----

void TimeMng::SetServerTime(int serverTime) {
    const int device = NowTime();
    serverDeltaTime = serverTime - device;
    // Now() compares with this value; were the old one left, it would go on answering 0 and
    // asking.
    KeyValueStore::instance().set(startOfDevice, device - static_cast<int>(GetSystemRunTime()));
    redrawSoon();  // panels that were opened before have no times yet
}

void TimeMng::RequestSeverTime() {
    // Now() may ask again on each call until an answer comes; only the first call sends something.
    if (isRequestingServer) return;
    isRequestingServer = true;
    const auto take = [this](const HttpAnswer& answer) {
        const std::optional<int> time = answer.isFine() ? parseInt(answer.body) : std::nullopt;
        // The other source is tried with isRequestingServer still set, so both attempts count as
        // one request.
        if (!time || *time <= 0) return GetWebTime();
        SetServerTime(*time);
        isRequestingServer = false;
    };
    Http::current().send({.url = serverUrl() + "/st"}, {this, take});
}

void TimeMng::GetWebTime() {
    const auto take = [this](const HttpAnswer& answer) {
        const int time = answer.isFine() ? static_cast<int>(answer.time()) : 0;
        if (time > 0) {
            SetServerTime(time);
            isRequestingServer = false;
        } else {
            Log::errorOnce("时间转换错误...");
            // Held a second longer after a failure, or the next Now() would send another request
            // at once.
            after(pauseBetweenRequests, [this] { isRequestingServer = false; });
        }
    };
    Http::current().send({.url = Settings::text("server.time_source")}, {this, take});
}

// ---- not too often ----

bool TimeMng::IsCanVibrate() {
    return !Config::IsVibrateCheckWithSpac ||
           isLongAgo(CacheUserData::LastVibrateTimes(), Config::VibrateCheckTimes);
}
bool TimeMng::IsCanRecordByTower() {
    return isLongAgo(CacheUserData::LastTowerUpTimes(), Config::TowerUpTimes);
}
bool TimeMng::IsCanCheckStatus() {
    return isLongAgo(CacheUserData::LastCheckStatusTimes(), Config::CheckStatusTimes);
}
