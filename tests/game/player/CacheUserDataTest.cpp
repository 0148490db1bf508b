/*
 * Checks that the best record and the game data belong to whatever userId returns at the time of
 * the call, so going from wren to finch and back shows empty values and then 120 again.
 */
#include "game/player/CacheUserData.h"

#include <gtest/gtest.h>

#include "engine/storage/Files.h"
#include "engine/storage/TemporaryFolder.h"

TEST(CacheUserData, KeepsAccountsApart) {
    const TemporaryFolder folder;
    Files::setDataFolder(folder.path());
    CacheUserData::userId = [] { return "wren"; };
    EXPECT_EQ(CacheUserData::BestRecord(), 0);
    CacheUserData::UpdateBestRecord(120);
    CacheUserData::UpdateGameData("{}");
    CacheUserData::userId = [] { return "finch"; };
    EXPECT_EQ(CacheUserData::BestRecord(), 0);
    EXPECT_EQ(CacheUserData::GameData(), "") << "nobody resumes another one's battle";
    CacheUserData::userId = [] { return "wren"; };
    EXPECT_EQ(CacheUserData::BestRecord(), 120);
}
