/*
 * Checks settings as numbers, as flags packed into one number, and as the record of which stages
 * are open.
 */
#include "game/player/SettingMng.h"

#include <gtest/gtest.h>

#include "engine/object/World.h"
#include "game/core/names/settings/bags.h"
#include "game/core/names/settings/flags.h"
#include "game/core/names/settings/progress.h"

TEST(SettingMng, KeepsNumbersAndFlags) {
    const World world;
    EXPECT_EQ(SettingMng::Get(settings::dayFlags), 0);
    EXPECT_EQ(SettingMng::Add(settings::lastEquip, 7), 7);
    SettingMng::SetFlag(settings::dayFlags, settings::dayFlag::treasureKeyAdvert, true);
    // This flag is the bit worth 2.
    EXPECT_EQ(SettingMng::Get(settings::dayFlags), 2);
    SettingMng::AddIapCount(101);
    // The count for 101 is kept under 7000 + 101.
    EXPECT_EQ(SettingMng::Get(7101), 1);
    EXPECT_EQ(SettingMng::Get(settings::lastEquip, 99), 0) << "a player who was never fetched";
    EXPECT_EQ(SettingMng::Get(-1), 0);
}

TEST(SettingMng, OpensStagesOneAfterTheOther) {
    const World world;
    SettingMng::Set(settings::highestStage, 7);
    EXPECT_TRUE(SettingMng::IsStageUnlock(7, 0));
    EXPECT_FALSE(SettingMng::IsStageUnlock(8, 0));
    // Being the highest stage opens 7 at 0 but not at 1; that takes a state set at 0.
    EXPECT_FALSE(SettingMng::IsStageUnlock(7, 1));
    SettingMng::SetStageState(7, 0, 1);
    EXPECT_TRUE(SettingMng::IsStageUnlock(7, 1));
}
