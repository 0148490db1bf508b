#include "game/battle/towerChoices.h"

#include "BattleTest.h"
#include "game/battle/skillChoices.h"

using towerChoicesTest = BattleTest;

// A new player can build the towers 1, 2 and 4.
TEST_F(towerChoicesTest, FollowWhatHasBeenTaken) {
    OrderedMap<int, int> taken;
    EXPECT_EQ((TowerChoices{taken, 3}.all()), (std::vector<int>{1, 2, 4}));
    EXPECT_EQ((TowerChoices{taken, 0}.all()), std::vector<int>());
    taken[2] = 1;
    const std::vector<int> improvements = TowerChoices{taken, 0}.all();
    EXPECT_FALSE(improvements.empty());
    for (const int card : improvements) {
        const TowerSkillTable& row = *ExcelDB::Instance().TowerSkillTable(card);
        EXPECT_EQ(row.AdditionId, 2) << "of a tower that stands";
        taken[card] = row.Times;
    }
    for (const int card : TowerChoices{taken, 0}.all())
        EXPECT_EQ(taken.find(card), nullptr) << "often enough";
}

TEST_F(towerChoicesTest, FillTheFirstChoiceWithTowersAndLaterOnesWithTea) {
    Random chance(1);
    OrderedMap<int, int> taken;
    EXPECT_EQ((TowerChoices{taken, 3}.draw(5, chance)), (std::vector<int>{4, 2, 1, 1, 1}));
    EXPECT_EQ((TowerChoices{taken, 0}.draw(1, chance)), std::vector<int>{skillChoices::tea});
    EXPECT_TRUE((TowerChoices{taken, 3}.draw(0, chance)).empty());
}
