#pragma once
#include <cstdint>
#include <string>
#include <string_view>

#include "game/configdb/PlayerValue.h"
#include "game/core/MonoSingleton.h"
#include "game/core/Question.h"

// The game's clock: the device's, set right by the server's. Times are whole Unix seconds. While the game
// runs it also begins each day, week and month, and lets stamina grow.
class TimeMng : public MonoSingleton<TimeMng> {
public:
    static constexpr int hourSeconds = 3600, daySeconds = 24 * hourSeconds;

    // 0 while nobody knows, since somebody has moved the device's clock: leave out what depends on time.
    static int Now();
    static int OnlineTime();  // since the login
    // When the next one begins for the player; 0 while Now() is unknown. `time`: from then on, not from now.
    static int NextDay(int time = 0);
    static int NextWeek();
    static int NextMonth();

    // ---- as texts ----
    // "02:05:09"; needDay puts "3 d " before it, without needHour it is "125:09".
    static std::string FormatTime(int seconds, bool needHour, bool needDay, std::string_view separator);
    static std::string FormatTimeAuto(int seconds);  // "23:59:59", or "3 d" above a day
    static int FormatGetDays(int seconds) { return seconds / daySeconds; }
    static std::string FormatTimeBefore(int seconds);  // "5 minutes ago"
    static std::string TimeString(int time = 0);       // date and time; 0: now
    // The player's date at that time, a number.
    static std::string ConvertStringToDateTime(std::string_view time);
    // Days, hours and minutes, as far as there are any. isShowWord: "days" stands behind those, and no sign.
    static std::string GetTimeStrDHMByTime(int seconds, bool isShowWord, std::string_view dateSign,
                                           bool isShowMin, std::string_view minSign);

    // ---- not too often ----
    static bool IsCanVibrate();
    static bool IsCanRecordByTower();
    static bool IsCanCheckStatus();

    // ---- the clock itself ----
    static int NowTime();      // the device's, uncorrected
    static int zoneSeconds();  // what the player's day is ahead of that in Greenwich
    static std::int64_t NowTimeMS();
    static std::int64_t GetSystemRunTime();  // since the device was started
    static void SetServerTime(int serverTime);
    void RequestSeverTime();  // of the server, or else of some other web site
    static void RecordLoginTime(int time) { loginTimes = time; }

    static inline PlayerValue<int> loginTimes;  // 0: nobody is logged in
    static inline int deltaSeconds = 0;         // for trying out what comes later

    // ---- a look at it each second, from the city on, until the player leaves ----
    void StartLoop();
    void StopLoop();
    enum Period { Day, Week, Month };
    static void UpdateGameData(Period type);  // its statistics begin at 0 again
    static void beginPeriods();               // the day, week and month that are due

    // ---- asked of the rooms above ----
    static inline Question<std::string()> serverUrl{"serverUrl"};
    static inline Question<bool()> isLoggedIn{"isLoggedIn"};
    static inline Question<void()> breakUpArtifacts{"breakUpArtifacts"};         // unwanted ones, once a day
    static inline Question<void(int now)> resetDailyLimits{"resetDailyLimits"};  // of offers
    // What was earned in a day or a week that ends, and not fetched.
    static inline Question<void(Period)> keepEarned{"keepEarned"};
    static inline Question<void()> sendChangeLog{"sendChangeLog"};  // of items, if one waits

private:
    void GetWebTime();
    Routine GameLoop();
    void pass();

    static inline int serverDeltaTime = 0;
    bool isRequestingServer = false;
    static inline PlayerValue<bool> isGameLooping;
    RoutineTicket loop;
};
