#include "server/world/Store.h"

#include <gtest/gtest.h>

#include <fstream>

#include "engine/TemporaryFolder.h"
#include "engine/base/Log.h"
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
