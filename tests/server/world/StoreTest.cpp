#include "server/world/Store.h"

#include <gtest/gtest.h>
#include <signal.h>

#include <fstream>
#include <thread>

#include "engine/base/Log.h"
#include "engine/storage/TemporaryFolder.h"
#include "server/SharedDatabase.h"

class StoreTest : public testing::TestWithParam<bool> {
protected:
    const TemporaryFolder folder;
    const std::string place = GetParam() ? SharedDatabase::empty() : folder.path("players.db");
};
INSTANTIATE_TEST_SUITE_P(Places, StoreTest, SharedDatabase::orFile());

TEST_P(StoreTest, KeepsEachAttemptWholeOrNotAtAll) {
    const Log::Catcher log;
    Store store(place);
    store.run("create table person (name text unique)");
    const auto add = [&store](std::string_view name) { store.write("insert into person values (?)", name); };

    store.begin();
    EXPECT_TRUE(store.attempt([&] { add("Wren"); }));
    EXPECT_FALSE(store.attempt([&] {
        add("Finch");
        add("Wren");
        add("Heron");
    }));
    EXPECT_TRUE(store.attempt([&] { add("Sparrow"); })) << "the next one can't help it";
    EXPECT_EQ(Store(place).number("select count(*) from person"), 0) << "not yet promised to anybody";
    EXPECT_TRUE(store.finish());
    EXPECT_EQ(Store(place).text("select min(name) || ',' || max(name) || count(*) from person"),
              "Sparrow,Wren2");
}

TEST_P(StoreTest, LetsAnotherProcessStartAtAnyTime) {
    const char* const tables =
        "create table if not exists one (name text); create index if not exists oneByName on one (name);"
        "create table if not exists two (name text); create index if not exists twoByName on two (name)";
    Store store(place);
    store.run(tables);
    store.begin();
    EXPECT_TRUE(store.attempt([&] { store.write("insert into two values ('Wren')"); }));
    std::thread start([&] {
        Store second(place);
        second.run(tables);
        EXPECT_TRUE(second.isReady());
    });
    std::this_thread::sleep_for(std::chrono::milliseconds(300));
    EXPECT_TRUE(store.attempt([&] { store.write("insert into one values ('Wren')"); }));
    EXPECT_TRUE(store.finish());
    start.join();
}

TEST(SharedStore, DoesNothingByHalvesWhenTwoWaitForEachOther) {
    if (!openPostgres) GTEST_SKIP() << "there is only the file";
    const Log::Catcher log;
    const std::string place = SharedDatabase::empty();
    Store first(place), second(place);
    first.run(
        "create table person (name text, age integer); insert into person values ('Wren', 1), ('Finch', 1)");
    const auto celebrate = [](Store& store, std::string_view name) {
        return store.attempt([&] { store.write("update person set age = age + 1 where name = ?", name); });
    };
    first.begin();
    second.begin();
    EXPECT_TRUE(celebrate(first, "Wren"));
    EXPECT_TRUE(celebrate(second, "Finch"));
    bool isFirstStored = false;
    std::thread other([&] {
        celebrate(first, "Finch");
        isFirstStored = first.finish();
    });
    celebrate(second, "Wren");
    const bool isSecondStored = second.finish();
    other.join();
    EXPECT_NE(isFirstStored, isSecondStored) << "one has to do all of it once more";
    EXPECT_NE(first.wasInterrupted(), second.wasInterrupted());
}

TEST(SharedStore, TellsNobodyThePasswordInItsAddress) {
    const Log::Catcher log;
    for (const char* const password : {"hush%hush", "hush@hush"}) {
        EXPECT_FALSE(Store(std::string("postgresql://wren:") + password + "@127.0.0.1/world").isReady());
    }
    EXPECT_EQ(log.count("hush"), 0);
}

TEST(SharedStore, GoesOnAfterACrash) {
    if (!openPostgres) GTEST_SKIP() << "there is only the file";
    const Log::Catcher log;
    const std::string place = SharedDatabase::empty();
    Store store(place);
    // Then PostgreSQL ends all the others, and starts again.
    kill(Store(place).number("select pg_backend_pid()"), SIGKILL);
    std::this_thread::sleep_for(std::chrono::milliseconds(100));
    store.begin();
    EXPECT_TRUE(store.finish() || store.wasInterrupted());
}

TEST(Store, AnswersWithNoHalfOfWhatItHolds) {
    const Log::Catcher log;
    const TemporaryFolder folder;
    const std::string file = folder.path("players.db");
    {
        Store filled(file);
        filled.run("create table person (name text)");
        filled.begin();
        for (int i = 0; i < 1000; ++i) filled.write("insert into person values (?)", std::string(50, 'x'));
        filled.finish();
    }
    Store store(file);
    std::fstream(file, std::ios::in | std::ios::out | std::ios::binary).seekp(40960)
        << std::string(8192, '?');

    store.begin();
    EXPECT_FALSE(store.attempt([&store] {
        for (Store::Rows rows = store.rows("select name from person"); rows.next();) {
        }
    }));
    EXPECT_TRUE(store.isSpoilt());
}
