/*
 * Keeps counters, each a row with a total and counts for the day, week and month. Record adds to
 * all four and then looks at the id: play time goes on to CheckOnlineEvent, money to checkRevenue,
 * and both may send an event. The counts of a period are set back by TimeMng::UpdateGameData, not
 * here.
 */
#include "game/player/StatMng.h"

#include <algorithm>
#include <array>

#include "engine/base/Log.h"
#include "engine/base/numbers.h"
#include "game/configdb/saveTables.h"
#include "game/core/EventRecord.h"
#include "game/core/names/settings/flags.h"
#include "game/core/names/stats.h"
#include "game/core/names/stats/shop.h"
#include "game/player/SettingMng.h"
#include "game/player/UserData.h"

namespace {
// Once a player has brought in a whole unit of money, those who count players hear of it, once.
void checkRevenue() {
    // Advert revenue is counted in ten-thousandths of the unit, offers in hundredths, of which 85
    // percent are taken: 4000 and 100 make 0.4 + 0.85 = 1.25, which is enough.
    const float revenue =
        static_cast<float>(StatMng::Get(stats::advertRevenue, StatType::Total)) / 10000.0f +
        static_cast<float>(StatMng::Get(stats::offerListCents, StatType::Total)) * 0.85f / 100.0f;
    constexpr int isSent = settings::lastingFlag::achievementSent;
    if (revenue < 1.0f || SettingMng::GetFlag(settings::lastingFlags, isSent)) return;
    // The mark is a setting and so outlasts the session; without it each later payment would send
    // the event again.
    SettingMng::SetFlag(settings::lastingFlags, isSent, true);
    EventRecord::TrackEvent("achievement_unlocked", "description", "1");
}
}  // namespace

int StatMng::Get(int id, int type, int uid) {
    const SaveStatTable* const row = UserData::saveOf(uid).saveStatTable.find(id);
    if (!row) return 0;
    switch (type) {
        case StatType::Total:
            return row->Total;
        case StatType::Day:
            return row->Day;
        case StatType::Week:
            return row->Week;
        case StatType::Month:
            return row->Month;
        default:
            return 0;
    }
}

void StatMng::Record(int id, int value) {
    SaveStatTable* row = ExcelDB::Instance().SaveStatTable(id);
    // A statistic gets its row when it is first counted. If Insert refuses it, nothing is counted
    // and no event follows.
    if (!row) row = ExcelDB::Instance().SaveStatTable().Insert({id, 0, 0, 0, 0});
    if (!row) return Log::errorOnce("There is no statistic " + std::to_string(id));
    for (int* const count : {&row->Day, &row->Week, &row->Month, &row->Total}) {
        *count = cutToZero(static_cast<double>(*count) + value);  // a full counter stays full
    }
    if (id == stats::secondsPlayed) CheckOnlineEvent(row->Total);
    if (id == stats::advertRevenue || id == stats::offerListCents) checkRevenue();
}

void StatMng::Set(int id, int value) {
    ExcelDB::Instance().SaveStatTable().Insert({id, value, value, value, value});
}

void StatMng::CheckOnlineEvent(int totalSeconds) {
    constexpr std::array marks{60, 300, 600, 1800, 3600, 14400, 43200, 86400, 172800, 259200};
    // Only an exact hit counts, so this relies on the total growing by single seconds, as
    // TimeMng::pass records them.
    if (std::find(marks.begin(), marks.end(), totalSeconds) == marks.end()) return;
    EventRecord::TrackEvent("play_time", "seconds", std::to_string(totalSeconds));
}
