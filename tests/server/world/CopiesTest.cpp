#include "server/world/Copies.h"

#include <gtest/gtest.h>

#include <filesystem>
#include <fstream>

#include "engine/base/Log.h"
#include "engine/storage/TemporaryFolder.h"
#include "server/world/Store.h"

TEST(Copies, TakeThePlaceOfASpoiltFile) {
    const TemporaryFolder folder;
    const std::string file = folder.path("players.db");
    const auto people = [&file] { return Store(file).number("select count(*) from person"); };
    const auto spoil = [&file](int place) {
        std::fstream bytes(file, std::ios::in | std::ios::out | std::ios::binary);
        bytes.seekp(place) << std::string(2000, '?');
    };
    Copies copies(file);
    EXPECT_FALSE(copies.repair()) << "the first start";
    {
        Store store(file);
        store.run("create table person (name text)");
        copies.make();                                                           // before anybody has played
        std::filesystem::copy_file(file, folder.path("players-2999-12-31.db"));  // by a clock that was wrong
        store.begin();
        for (int i = 0; i < 1000; ++i) store.write("insert into person values (?)", std::string(50, 'x'));
        store.finish();
        copies.make();
        store.write("insert into person values ('somebody new')");
    }
    EXPECT_FALSE(copies.repair());
    EXPECT_EQ(people(), 1001);

    const Log::Catcher log;
    spoil(20000);  // far from its beginning, which alone is read when it is opened
    EXPECT_EQ(copies.repair().value_or("").size(), std::string("2026-12-31").size());
    EXPECT_EQ(people(), 1000);
    copies.make();
    std::filesystem::resize_file(file, 0);  // which would pass for a new one
    EXPECT_NE(copies.repair().value_or(""), "");
    EXPECT_EQ(people(), 1000);
    spoil(0);
    EXPECT_EQ(copies.repair(), "") << "there is no other copy";
    EXPECT_FALSE(std::filesystem::exists(file)) << "to begin anew";
}
