/*
 * Tries features on both sides of the stage or level that opens them, by changing the saved
 * settings between two rounds of the same questions. Feature 7 hangs on the stage and 50 on the
 * level, while 99 doesn't exist.
 */
#include "game/rules/UnlockFuncMng.h"

#include "RulesTest.h"
#include "game/core/Config.h"
#include "game/core/names/settings/levels.h"
#include "game/core/names/settings/progress.h"

namespace {
struct UnlockFuncMngTest : RulesTest {
    // The switch is static and would stay on for the tests that follow, also after a failed
    // expectation.
    ~UnlockFuncMngTest() override { Config::IsTestUnlockAll = false; }
};
}  // namespace

TEST_F(UnlockFuncMngTest, OpensFeaturesByStageOrLevel) {
    SettingMng::Set(settings::highestStageOrder, 9);
    SettingMng::Set(settings::playerLevel, 19);
    EXPECT_FALSE(UnlockFuncMng::IsUnlockByGameStage(7));
    EXPECT_TRUE(UnlockFuncMng::IsUnlockByGameStage(50)) << "no stage is asked for";
    EXPECT_FALSE(UnlockFuncMng::IsUnlockByRoleLv(50));
    EXPECT_FALSE(UnlockFuncMng::CanShowRedDot(50));
    SettingMng::Set(settings::highestStageOrder, 10);
    SettingMng::Set(settings::playerLevel, 20);
    EXPECT_TRUE(UnlockFuncMng::IsUnlockByGameStage(7));
    EXPECT_TRUE(UnlockFuncMng::CanShowRedDot(50));

    EXPECT_FALSE(UnlockFuncMng::IsUnlockByGameStage(99)) << "there is no such feature";
    // An unknown feature is closed itself, yet holds back neither a child nor a red dot.
    EXPECT_TRUE(UnlockFuncMng::IsChildUnlockByGameStage(99, false));
    EXPECT_TRUE(UnlockFuncMng::CanShowRedDot(99));
}

TEST_F(UnlockFuncMngTest, NamesTheStageThatOpensAFeature) {
    EXPECT_EQ(UnlockFuncMng::IsUnlock(7), "2");
    EXPECT_EQ(UnlockFuncMng::IsUnlock(99), "");
}

TEST_F(UnlockFuncMngTest, OpensEverythingForTesters) {
    Config::IsTestUnlockAll = true;
    EXPECT_TRUE(UnlockFuncMng::IsUnlockByGameStage(99));
    EXPECT_FALSE(UnlockFuncMng::CanShowRedDot(7));
}
