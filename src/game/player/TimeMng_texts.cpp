/*
 * Turns durations and points in time into texts. Durations are split by whole divisions that drop
 * the rest, with words from LocalLanguage where they are wanted. Of the two that take a point in
 * time, TimeString prints it as in Greenwich, while ConvertStringToDateTime adds the player's zone
 * first.
 */
#include <fmt/chrono.h>

#include <algorithm>

#include "engine/base/numbers.h"
#include "game/core/language/LocalLanguage.h"
#include "game/core/language/localNumbers.h"
#include "game/core/names/tips/counts.h"
#include "game/core/names/tips/letters.h"
#include "game/player/TimeMng.h"

namespace {
constexpr int minuteSeconds = 60;
}  // namespace

std::string TimeMng::FormatTime(int seconds, bool needHour, bool needDay, std::string_view separator) {
    const int minutes = seconds / minuteSeconds;
    if (!needHour && !needDay)
        return fmt::format("{:02}{}{:02}", minutes, separator, seconds % minuteSeconds);
    // Hours are cut to those within a day only if the days stand before them: 90000 seconds show
    // 01:00:00 after one day, or else 25:00:00. needDay brings the hours along even without
    // needHour.
    const int hours = needDay ? seconds % daySeconds / hourSeconds : seconds / hourSeconds;
    const std::string clock = fmt::format("{:02}{}{:02}{}{:02}", hours, separator, minutes % 60, separator,
                                          seconds % minuteSeconds);
    return needDay ? fmt::format("{}{} {}", FormatGetDays(seconds), LocalLanguage::GetTips(tips::days), clock)
                   : clock;
}

std::string TimeMng::FormatTimeAuto(int seconds) {
    // Exactly a day still gives 24:00:00; a second more gives one day.
    if (seconds <= daySeconds) return FormatTime(seconds, true, false, ":");
    return std::to_string(FormatGetDays(seconds)) + LocalLanguage::GetTips(tips::days);
}

std::string TimeMng::FormatTimeBefore(int seconds) {
    // The largest unit that fits, rounded down: 7199 seconds are one hour ago.
    if (seconds >= daySeconds) return LocalLanguage::GetTipsFormat(tips::daysAgo, seconds / daySeconds);
    if (seconds >= hourSeconds) return LocalLanguage::GetTipsFormat(tips::hoursAgo, seconds / hourSeconds);
    if (seconds >= minuteSeconds)
        return LocalLanguage::GetTipsFormat(tips::minutesAgo, seconds / minuteSeconds);
    return LocalLanguage::GetTips(tips::justNow);
}

std::string TimeMng::TimeString(int time) {
    return fmt::format("{:%Y-%m-%d %H:%M:%S}", fmt::gmtime(std::time_t{time > 0 ? time : Now()}));
}

std::string TimeMng::ConvertStringToDateTime(std::string_view time) {
    // A text that is no number counts as 0, the start of Unix time.
    return localNumbers::date(std::time_t{parseInt(time).value_or(0)} + zoneSeconds());
}

std::string TimeMng::GetTimeStrDHMByTime(int seconds, bool isShowWord, std::string_view dateSign,
                                         bool isShowMin, std::string_view minSign) {
    seconds = std::max(seconds, 0);
    const bool hasDays = seconds >= daySeconds;
    const int hours = seconds % daySeconds / hourSeconds;
    std::string text;
    if (hasDays) {
        text += std::to_string(FormatGetDays(seconds));
        text += isShowWord ? LocalLanguage::GetTips(tips::days) : std::string(dateSign);
    }
    if (hours > 0) text += std::to_string(hours) + std::string(isShowWord ? "" : dateSign);
    // isShowMin matters only from a day on. Without words, with "/" as dateSign and "." as
    // minSign, 93780 seconds give "1/2/3.", or "1/2/" without minutes; 7380 give "2/3/" either
    // way.
    if (hasDays && !isShowMin) return text;
    text += std::to_string(seconds % hourSeconds / minuteSeconds);
    return text + std::string(isShowWord ? "" : (hasDays ? minSign : dateSign));
}
