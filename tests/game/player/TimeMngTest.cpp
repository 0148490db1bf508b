/*
 * Sets the clock and the time zone by hand and checks what follows from them: where days, weeks
 * and months end, what a new day resets, how stamina grows and how times are written. The clock
 * goes on by itself after SetServerTime, so several checks allow a second or two. The loop works
 * while the world runs, so a test has to run it before looking at results.
 */
#include "game/player/TimeMng.h"

#include <httplib.h>

#include <thread>

#include "engine/net/Http.h"
#include "engine/platform/Settings.h"
#include "engine/storage/Database.h"
#include "engine/storage/KeyValueStore.h"
#include "engine/storage/TemporaryFolder.h"
#include "engine/template/Package.h"
#include "game/core/names/events/clock.h"
#include "game/core/names/items.h"
#include "game/core/names/settings/clock.h"
#include "game/core/names/settings/draws.h"
#include "game/core/names/settings/flags.h"
#include "game/core/names/settings/garden.h"
#include "game/core/names/settings/progress.h"
#include "game/core/names/settings/shop.h"
#include "game/core/names/settings/tasks.h"
#include "game/core/names/stats.h"
#include "game/player/ItemMng.h"
#include "game/player/SettingMng.h"
#include "game/player/StatMng.h"

namespace {
constexpr int noon = 1718020800;  // Monday, 10 June 2024, in Greenwich

class TimeMngTest : public PackageTest {
protected:
    TimeMngTest() {
        Files::setDataFolder(data.path());
        Settings::put("secrets.database_key", "key");
        // The test of the new day needs these rows: pet 1, which loses 5, and red dot 41.
        Database(data.path("pets.ldb"), Database::Mode::Write, "key").run(R"(
            create table PastureCollectTable (Id integer primary key, Maxfeeling integer, Reducefeeling integer);
            insert into PastureCollectTable values (1, 100, 5);
            create table RedDotTable (Id integer primary key);
            insert into RedDotTable values (1), (41);)");
        ExcelDB::Instance().LoadExcelDB(data.path("pets.ldb"));
        TimeMng::isLoggedIn = [] { return true; };
        TimeMng::SetServerTime(noon);
    }
    // These calls are static and would outlive the test, and serverUrl may refer to one of its
    // locals.
    ~TimeMngTest() override {
        TimeMng::isLoggedIn = nullptr;
        TimeMng::serverUrl = nullptr;
    }

    const TemporaryFolder data;
};
}  // namespace

TEST_F(TimeMngTest, FindsTheNextDayWhereverThePlayerLives) {
    // In zone 8 midnight falls at 86400 - 8 * 3600 = 57600 in Greenwich seconds, in zone -5 at 5 *
    // 3600 = 18000. Exactly at midnight the answer is the one after, a full day later.
    const std::tuple<const char*, int, int, int> cases[] = {
        {"east, morning", 8, 1000, 57600},
        {"east, night", 8, 60000, 57600 + 86400},
        {"west, before its midnight", -5, 1000, 18000},
        {"west, after its midnight", -5, 20000, 18000 + 86400},
        {"on the stroke", 0, 86400, 2 * 86400},
    };
    for (const auto& [why, zone, time, next] : cases) {
        KeyValueStore::instance().set("zone", zone);
        EXPECT_EQ(TimeMng::NextDay(time), next) << why;
    }
}

TEST_F(TimeMngTest, FindsTheNextWeekAndMonth) {
    KeyValueStore::instance().set("zone", 0);
    const int midnight = noon - noon % 86400;
    EXPECT_EQ(TimeMng::NextWeek(), midnight + 7 * 86400) << "from a Monday";
    EXPECT_EQ(TimeMng::NextMonth(), 1719792000) << "1 July";
    TimeMng::SetServerTime(1735689599);  // the last second of 2024, a Tuesday
    // The clock may have passed into January by now, and then the answer is 1 February. Both
    // checks hold for that too.
    EXPECT_EQ(TimeMng::NextMonth() % 86400, 0);
    EXPECT_GE(TimeMng::NextMonth(), 1735689600);
    TimeMng::SetServerTime(midnight - 3600);
    EXPECT_EQ(TimeMng::NextWeek(), midnight) << "from a Sunday";
}

TEST_F(TimeMngTest, AsksWhatTimeItIsWhenTheDeviceClockWasMoved) {
    httplib::Server site;
    // This address gives a page instead of a time, so the clock has to fall back on the Date
    // header of the other one.
    site.Get("/st", [](const httplib::Request&, httplib::Response& answer) {
        answer.set_content("<html>a hotel's login page</html>", "text/html");
    });
    site.Get("/", [](const httplib::Request&, httplib::Response& answer) {
        answer.set_header("Date", "Mon, 10 Jun 2024 12:00:00 GMT");
    });
    site.set_keep_alive_max_count(1);  // else it waits for more when it stops
    const std::string address = "http://127.0.0.1:" + std::to_string(site.bind_to_any_port("127.0.0.1"));
    std::thread thread([&site] { site.listen_after_bind(); });
    TimeMng::serverUrl = [&address] { return address; };
    Settings::put("server.time_source", address + "/");

    KeyValueStore& store = KeyValueStore::instance();
    TimeMng::SetServerTime(1000);
    // A stored uptime that is 50 seconds off is put up with. The second step makes it 100, and
    // then the time is unknown: Now and NextDay give 0 until an answer has come.
    store.set("systemUpTime", store.number("systemUpTime") - 50);
    EXPECT_GT(TimeMng::Now(), 0) << "clocks drift";
    store.set("systemUpTime", store.number("systemUpTime") - 50);
    EXPECT_EQ(TimeMng::Now(), 0);
    EXPECT_EQ(TimeMng::NextDay(), 0);
    while (Http::current().isBusy()) world.advance(0.01f);
    EXPECT_NEAR(TimeMng::Now(), noon, 2);
    site.stop();
    // The thread uses site, so it has to end before site does.
    thread.join();
}

TEST_F(TimeMngTest, BeginsANewDayOnceHoweverLongThePlayerWasAway) {
    int days = 0;
    class Listener : public Component {};
    Object::create("listener").add<Listener>().listen(events::dayChanged, [&days] { ++days; });
    TimeMng& clock = TimeMng::Instance();
    clock.StartLoop();
    world.run(0.1f);
    EXPECT_EQ(days, 0) << "a new player's first day only begins";
    EXPECT_EQ(StatMng::Get(stats::daysPlayed, StatType::Total), 1);

    const int kept[] = {settings::highestStage, settings::staminaSince, settings::task(12)};
    const int cleared[] = {settings::normalDrawsToday, settings::task(1), settings::varietyContents(7, 3),
                           settings::redDotDismissed(41)};
    for (const int id : kept) SettingMng::Set(id, noon);
    for (const int id : cleared) SettingMng::Set(id, 1);
    // Pet 1 has less than the 5 it loses, so it ends at 0 and not below.
    SettingMng::Set(settings::petFavour(1), 3);
    SettingMng::Set(settings::petFavour(2), 3);  // a pet that the tables don't know
    // Three days pass, but the change is told once and one day played is added. From Monday this
    // leads to Thursday, so the week of task 12 isn't over.
    TimeMng::SetServerTime(noon + 3 * 86400);
    clock.StartLoop();  // nobody minds
    world.run(3.1f);
    EXPECT_EQ(days, 1);
    EXPECT_EQ(StatMng::Get(stats::daysPlayed, StatType::Total), 2);
    // The loop takes a step at its start and then one a second, which makes 4 in 3.2 seconds. A
    // second loop would count more.
    EXPECT_EQ(StatMng::Get(stats::secondsPlayed, StatType::Total), 4) << "one loop";
    EXPECT_EQ(SettingMng::Get(settings::highestStage), noon);
    EXPECT_EQ(SettingMng::Get(settings::task(12)), noon) << "it lasts a week";
    for (const int id : cleared) EXPECT_EQ(SettingMng::Get(id), 0) << id;
    EXPECT_EQ(SettingMng::Get(settings::petFavour(1)), 0);

    clock.StopLoop();
    world.run(2.0f);
    EXPECT_EQ(StatMng::Get(stats::secondsPlayed, StatType::Total), 4);
}

TEST_F(TimeMngTest, LetsStaminaGrowToItsLimit) {
    ExcelDB::Instance().SaveItemTable().Insert({items::stamina, 27});
    // A point takes 1200 seconds, so these 3100 give two, 27 + 2 = 29, with 700 left over. The
    // whole day further down would give 72, but growth ends at 30.
    SettingMng::Set(settings::staminaSince, noon - 2 * 1200 - 700);
    TimeMng::Instance().StartLoop();
    world.run(0.1f);
    EXPECT_EQ(ItemMng::ItemCount(items::stamina), 29);
    SettingMng::Set(settings::staminaSince, noon - 86400);
    world.run(1.0f);
    EXPECT_EQ(ItemMng::ItemCount(items::stamina), 30);
}

TEST_F(TimeMngTest, WritesTimes) {
    EXPECT_EQ(TimeMng::FormatTime(3725, true, false, ":"), "01:02:05");
    // Without hours the minutes run on past 59: 62 * 60 + 5 = 3725.
    EXPECT_EQ(TimeMng::FormatTime(3725, false, false, ":"), "62:05");
    EXPECT_EQ(TimeMng::FormatTime(2 * 86400 + 5 * 3600 + 189, false, true, ":"), "2#23 05:03:09");
    // Exactly a day is still written in hours; one second more is written in days alone.
    EXPECT_EQ(TimeMng::FormatTimeAuto(86400), "24:00:00");
    EXPECT_EQ(TimeMng::FormatTimeAuto(86401), "1#23");
    // This is 16:00 in Greenwich, and nine hours further east it is already 01:00 on the 11th.
    EXPECT_EQ(TimeMng::ConvertStringToDateTime("1718035200"), "10/06/2024");
    KeyValueStore::instance().set("zone", 9);
    EXPECT_EQ(TimeMng::ConvertStringToDateTime("1718035200"), "11/06/2024") << "in Tokyo";
}
