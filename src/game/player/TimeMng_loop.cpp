/*
 * Drives everything that happens with time while a player is logged in. StartLoop starts the
 * routine GameLoop, which about once a second calls pass, and this lets beginPeriods end what is
 * due before it grows stamina and counts a second of play. The end of each period stands in a
 * setting; once it is past, the period's counters and settings go back to 0, and then an event
 * tells the others. While the time is unknown a pass does nothing.
 */
#include <algorithm>

#include "engine/base/Log.h"
#include "engine/storage/Files.h"
#include "engine/storage/Json.h"
#include "engine/storage/KeyValueStore.h"
#include "game/configdb/petTables.h"
#include "game/configdb/saveTables.h"
#include "game/configdb/textTables.h"
#include "game/core/Config.h"
#include "game/core/names/events/clock.h"
#include "game/core/names/items.h"
#include "game/core/names/points.h"
#include "game/core/names/settings/adverts.h"
#include "game/core/names/settings/arena.h"
#include "game/core/names/settings/artifacts.h"
#include "game/core/names/settings/cards.h"
#include "game/core/names/settings/challenges.h"
#include "game/core/names/settings/clock.h"
#include "game/core/names/settings/discounts.h"
#include "game/core/names/settings/draws.h"
#include "game/core/names/settings/flags.h"
#include "game/core/names/settings/garden.h"
#include "game/core/names/settings/nights.h"
#include "game/core/names/settings/people.h"
#include "game/core/names/settings/recharges.h"
#include "game/core/names/settings/shop.h"
#include "game/core/names/settings/tasks.h"
#include "game/core/names/sources/presents.h"
#include "game/core/names/stats.h"
#include "game/player/CacheUserData.h"
#include "game/player/ItemMng.h"
#include "game/player/SettingMng.h"
#include "game/player/StatMng.h"
#include "game/player/TimeMng.h"
#include "game/player/storedTimes.h"

namespace {
constexpr int strokeLasts = 3 * TimeMng::daySeconds;

// Settings that begin at 0 again.
struct Block {
    // Both ends belong to the block; a single setting is named twice.
    int first, last;
};
// These are ranges of ids, so a setting that is given an id between two ends is cleared every day
// as well. One that must last has to lie outside.
constexpr Block ofOneDay[] = {
    {settings::normalDrawsToday, settings::goldDrawsToday},
    {settings::resourceRuns(0), settings::interestChest(2)},
    {settings::interestRuns, settings::interestRuns},
    {settings::advertsUnasked, settings::ticketsUnasked},
    {settings::dayFlags, settings::dayFlags},
    {settings::treasureKeysBought, settings::treasureKeysBought},
    {settings::victoriesDoubled, settings::towerModeSweeps},
    {settings::wheelDrawsToday, settings::wheelDrawsToday},
    {settings::stageSweeps, settings::stageSweeps},
    {settings::monthCardShown, settings::monthCardShown},
    {settings::likesGiven, settings::likesGiven},
    {settings::friendStamina, settings::friendStamina},
    {settings::task(1), settings::task(11)},
    {settings::task(19), settings::task(24)},
    {settings::varietyBought(0), settings::varietyContents(7, 3)},
    {settings::goldBoughtToday, settings::goldBoughtToday + 2},
    {settings::profitPaid, settings::profitPaid},
    {settings::arenaGoodsBought(1), settings::arenaGoodsBought(30)},
    {settings::arenaCoupons, settings::arenaCoupons},
    {settings::discountAdverts(1), settings::discountAdverts(1)},
    {settings::artifactPointsToday, settings::artifactPointsToday},
};
constexpr Block ofOneWeek[] = {
    {settings::task(12), settings::task(18)},
    {settings::task(25), settings::task(30)},
    {settings::artifactPointsWeek, settings::artifactPointsWeek},
    {settings::discountAdverts(2), settings::discountAdverts(2)},
};

void clear(const Block& block) {
    for (int id = block.first; id <= block.last; ++id) {
        // Zeros are skipped to spare a write. A setting without a row reads as 0 too, and so gets
        // none here.
        if (SettingMng::Get(id) != 0) SettingMng::Set(id, 0);
    }
}

void clearFlags(int setting, int first, int last) {
    for (int flag = first; flag <= last; ++flag) SettingMng::SetFlag(setting, flag, false);
}

// A pet that nobody has stroked for three days likes its owner less.
void coolPets(int now) {
    for (const PastureCollectTable& pet : ExcelDB::Instance().PastureCollectTable()) {
        const int favour = SettingMng::Get(settings::petFavour(pet.Id));
        // A pet that was never stroked has 0 as its time, which counts as long ago.
        if (favour <= 0 || now - SettingMng::Get(settings::petStroke(pet.Id)) < strokeLasts) continue;
        // A favour of 5 less 8 would be -3 and becomes 0. The inner max keeps the upper bound from
        // falling below the lower one, for which std::clamp is undefined.
        SettingMng::Set(settings::petFavour(pet.Id),
                        std::clamp(favour - pet.Reducefeeling, 0, std::max(pet.Maxfeeling, 0)));
    }
}

void beginDay(int now) {
    storedTimes::mendDays();
    // Asked while the statistics and settings still hold what the ended day left in them; the next
    // lines set them to 0.
    TimeMng::keepEarned(TimeMng::Day);
    TimeMng::UpdateGameData(TimeMng::Day);
    for (const Block& block : ofOneDay) clear(block);
    // One setting for each row of the table, which is known only at run time, so these can't stand
    // in ofOneDay.
    for (const RedDotTable& redDot : ExcelDB::Instance().RedDotTable()) {
        clear({settings::redDotDismissed(redDot.Id), settings::redDotDismissed(redDot.Id)});
    }
    CacheUserData::UpdateLikedToday("");
    coolPets(now);
    // These flags last until the time in discountWeekEnd, so a new day alone doesn't clear them.
    if (SettingMng::Get(settings::discountWeekEnd) < now) clearFlags(settings::discountsBought, 1, 6);
    clearFlags(settings::discountsOfDay, 1, 6);
    clearFlags(settings::rechargeWeekClaims, settings::rechargeDayCounted, settings::rechargeDayCountedHigh);
    ItemMng::SetItem(items::dailyPoints, 0, true);
    TimeMng::breakUpArtifacts();
    TimeMng::resetDailyLimits(now);
    KeyValueStore::instance().set("propScCount", 0);
    CacheUserData::UpdateFailTipsDaily(0);
    // Fired last, so that listeners find the settings already cleared.
    fire(events::dayChanged);
}

void beginWeek() {
    TimeMng::keepEarned(TimeMng::Week);
    TimeMng::UpdateGameData(TimeMng::Week);
    for (const Block& block : ofOneWeek) clear(block);
    ItemMng::SetItem(items::weeklyPoints, 0, true);
    clearFlags(settings::discountsOfWeek, 1, 6);
    fire(events::weekChanged);
}

// Whether a period is over. The first one of a new player only begins.
bool isOver(int setting, int now, int next) {
    const int end = SettingMng::Get(setting);
    // An end of 1000 is not yet over at 1000, but is at 1001.
    if (end >= now) return false;
    // Stored before the caller does its work: if that throws, GameLoop catches it, and the same
    // period doesn't begin again each second.
    SettingMng::Set(setting, next);
    return end > 0;
}

void growStamina(int now) {
    const int missing = ItemMng::GetTotalPowerLimit() - ItemMng::ItemCount(items::stamina);
    if (missing <= 0) return;
    const int since = SettingMng::Get(settings::staminaSince);
    // Without a starting time the count begins now, and the first point takes the full
    // PowerSeconds.
    if (since <= 0) return SettingMng::Set(settings::staminaSince, now);
    // Whole points only. If a point took 300 seconds, 299 would give none and leave staminaSince
    // alone, so that the time goes on adding up.
    const int grown = (now - since) / Config::PowerSeconds;
    if (grown <= 0) return;
    // A long absence fills up to the limit and no further: time for 40 points with 12 missing
    // gives 12.
    ItemMng::AddItem(items::stamina, std::min(grown, missing), sources::regrowth, false);
    SettingMng::Set(settings::staminaSince, now);
}
}  // namespace

void TimeMng::StartLoop() {
    if (isGameLooping) return;
    // The flag begins anew with each player, but the routine belongs to this object and may still
    // run. A second one beside it would count every second twice.
    StopLoop();  // the last player's
    isGameLooping = true;
    loop = start(GameLoop());
}

void TimeMng::StopLoop() {
    isGameLooping = false;
    stop(loop);
}

Routine TimeMng::GameLoop() {
    while (true) {
        try {
            if (isLoggedIn()) pass();
        } catch (...) {  // one bad second must not end all those after it
            Log::errorOnce("the game's clock: " + messageOf(std::current_exception()));
        }
        // Outside the try, so that a failed pass is followed by a pause as well and not repeated
        // at once.
        co_await waitSeconds(1.0);
    }
}

void TimeMng::beginPeriods() {
    const int now = Now();
    storedTimes::mendHours();
    // Must come before isOver, which moves nextDay on. It also holds while nextDay is still 0, so
    // a new player's first day is counted although beginDay doesn't run.
    if (SettingMng::Get(settings::nextDay) < now) StatMng::Record(stats::daysPlayed, 1);
    if (isOver(settings::nextDay, now, NextDay())) beginDay(now);
    if (isOver(settings::nextWeek, now, NextWeek())) beginWeek();
    if (isOver(settings::nextMonth, now, NextMonth())) {
        UpdateGameData(Month);
        fire(events::monthChanged);
    }
}

void TimeMng::pass() {
    const int now = Now();
    if (now <= 0) return;
    beginPeriods();
    // Fires again on each pass while the draw is free, since nothing here moves the setting on;
    // listeners must expect repeats.
    if (now >= SettingMng::Get(settings::freeGoldDraw)) fire(events::freeGoldDraw);
    growStamina(now);
    sendChangeLog();
    StatMng::Record(stats::secondsPlayed, 1);
}

// Sets one column to 0 directly in the rows and leaves Total alone, then writes the whole table to
// its file once: an object with a member for each row by its id, and in that the columns by name.
void TimeMng::UpdateGameData(Period type) {
    Json::Members rows;
    for (SaveStatTable& row : ExcelDB::Instance().SaveStatTable()) {
        (type == Day ? row.Day : type == Week ? row.Week : row.Month) = 0;
        Json::Members columns;
        row.visitColumns([&](const char* name, const int& value) { columns.emplace_back(name, value); });
        rows.emplace_back(std::to_string(row.Id), std::move(columns));
    }
    Files::writeData("SaveStatTable", Json(std::move(rows)).compact());
}
