#include "RulesTest.h"
#include "game/rules/GameMng.h"

namespace {
struct RewardsTest : RulesTest {
    int calls = 0;
    std::function<void()> count = [this] { ++calls; };
};
}  // namespace

TEST_F(RewardsTest, GrantsBeforeAnythingIsShown) {
    GameMng::ShowRewardPanel("2|500,1|1|7,1|1|3", sources::mail, count);
    EXPECT_EQ(ItemMng::ItemCount(items::gold), 500);
    EXPECT_EQ(ItemMng::ItemCount(items::diamonds), 10);
    EXPECT_EQ(calls, 0);
    world.run(0.1f);
    EXPECT_EQ(calls, 1);
    EXPECT_NE(GameMng::GetPanel(panels::rewards), nullptr);
    EXPECT_EQ(ItemMng::ItemCount(items::gold), 500) << "the panel only shows";
}

TEST_F(RewardsTest, CallsBackOnceWhateverBecomesOfThePanel) {
    GameMng::ShowRewardPanel("", sources::mail, count);
    EXPECT_EQ(calls, 1) << "there is nothing to show";
    GameMng::ShowRewardPanel("2|500", sources::mail, count);
    world.changeScene(world.prepareScene("Next"));
    world.run(0.1f);
    EXPECT_EQ(calls, 2);
    EXPECT_EQ(ItemMng::ItemCount(items::gold), 500);
}
