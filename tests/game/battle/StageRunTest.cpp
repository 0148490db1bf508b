#include "game/battle/trial/StageRun.h"

#include "BattleTest.h"
#include "game/growth/PlayerAttr.h"

// Somebody who has just begun, without any gear, wins the first stage; and with the same luck he does so
// again in the very same way.
TEST(StageRunTest, TheSameSeedGivesTheSameVictory) {
    Settings::load("quillmarch.toml");
    App::useFolders(battleFolder.path());
    ASSERT_TRUE(ExcelDB::Instance().LoadExcelDB(*Files::packagePath("excel.ldb")));
    StageRun first, second;
    for (StageRun* run : {&first, &second}) {
        const World world;
        ExcelDB::Instance().LoadDataDB();
        PlayerAttr::Init();
        run->play();
    }
    EXPECT_EQ(first.isWon, true);
    EXPECT_GT(first.towers, 0);
    EXPECT_EQ(std::tuple(first.steps, first.kills, first.heroDamage),
              std::tuple(second.steps, second.kills, second.heroDamage));
}
