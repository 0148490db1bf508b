#include "game/rules/UnlockFuncMng.h"

#include "RulesTest.h"
#include "game/core/Config.h"

namespace {
struct UnlockFuncMngTest : RulesTest {
    UnlockFuncMngTest()
        : RulesTest(R"(
            create table UnlockFuncTable (Id integer primary key, UnlockLevel, Unlockrolelv);
            insert into UnlockFuncTable values (7, 10, 0), (50, 0, 20);
            create table StageTable (Id integer primary key, 'Order', Before, Next);
            insert into StageTable values (1, 1, 0, 2), (2, 10, 1, 901), (901, 11, 2, 902), (902, 12, 901, 3);)") {}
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
