/*
 * Checks which tower cards TowerChoices offers. It works on a map from each card taken to how
 * often it was taken, and on the number of free grounds: new towers need a ground, improvements
 * need their tower to stand. The tests look either at all possible cards or at drawn pages, where
 * tea and repeated towers fill the gaps.
 */
#include "game/battle/cards/towerChoices.h"

#include "BattleTest.h"
#include "game/battle/cards/skillChoices.h"
#include "game/battle/towers/TowerMng.h"
#include "game/configdb/towerTables.h"
#include "game/core/Config.h"
#include "game/core/names/settings/progress.h"
#include "game/player/SettingMng.h"

using towerChoicesTest = BattleTest;

namespace {
// The card must have a row, since the result is a reference to it.
const TowerSkillTable& rowOf(int card) { return *ExcelDB::Instance().TowerSkillTable(card); }
}  // namespace

TEST_F(towerChoicesTest, FollowWhatHasBeenTaken) {
    OrderedMap<int, int> taken;
    const std::vector<int> towers = TowerChoices{taken, 3}.all();
    ASSERT_FALSE(towers.empty());
    // A card that builds a tower names itself in AdditionId, while an improvement names its tower
    // there.
    for (const int card : towers) EXPECT_EQ(rowOf(card).AdditionId, card);
    EXPECT_EQ((TowerChoices{taken, 0}.all()), std::vector<int>()) << "no ground is free";

    taken[1] = 1;
    const std::vector<int> improvements = TowerChoices{taken, 0}.all();
    ASSERT_FALSE(improvements.empty());
    for (const int card : improvements) {
        EXPECT_EQ(rowOf(card).AdditionId, 1) << "of a tower that stands";
        // Takes each improvement as often as its row allows, so none of them may be in the next
        // list.
        taken[card] = rowOf(card).Times;
    }
    for (const int card : TowerChoices{taken, 0}.all())
        EXPECT_EQ(taken.find(card), nullptr) << "often enough";
}

TEST_F(towerChoicesTest, OfferNothingForATowerThatDoesNotStand) {
    constexpr int quill = 1, sternLook = 9, pointAtHim = 76;
    // Progress, tech and the other cards are all provided, so the missing tower alone can hold the
    // card back.
    SettingMng::Set(settings::highestStageOrder, Config::StageCount);
    TowerMng::SetTechLevel(rowOf(pointAtHim).NeedId, 1);
    OrderedMap<int, int> taken;
    for (const int card : {sternLook, 73, 74, 75}) taken[card] = 1;
    for (const bool hasQuills : {false, true}) {
        if (hasQuills) taken[quill] = 1;
        EXPECT_EQ(std::ranges::count(TowerChoices{taken, 0}.all(), pointAtHim), hasQuills);
    }
}

TEST_F(towerChoicesTest, FillTheFirstChoiceWithATowerAndLaterOnesWithTea) {
    Random chance(1);
    OrderedMap<int, int> taken;
    const int towers = static_cast<int>(TowerChoices{taken, 3}.all().size());
    const std::vector<int> first = TowerChoices{taken, 3}.draw(towers + 2, chance);
    // Two places are left over once each tower is shown, and tower 1 fills both: 1 + 2 = 3.
    EXPECT_EQ(std::count(first.begin(), first.end(), 1), 3);
    // The third argument says how many of the cards will be taken. If that is all of them, no
    // tower may appear twice.
    const std::vector<int> plan = TowerChoices{taken, 5}.draw(towers + 2, chance, towers + 2);
    EXPECT_EQ(std::count(plan.begin(), plan.end(), 1), 1) << "a plan builds all that it shows";
    EXPECT_EQ((TowerChoices{taken, 0}.draw(1, chance)), std::vector<int>{skillChoices::tea});
    EXPECT_TRUE((TowerChoices{taken, 3}.draw(0, chance)).empty());
}

TEST_F(towerChoicesTest, NeverOfferOneTowerAloneWhileAnotherCanBeBuilt) {
    Random chance(1);
    OrderedMap<int, int> taken;
    taken[1] = 1;
    for (int time = 0; time < 100; ++time) {
        const std::vector<int> cards = TowerChoices{taken, 3}.draw(3, chance);
        EXPECT_TRUE(std::ranges::any_of(cards, [](int card) { return rowOf(card).AdditionId != 1; }));
    }
}

TEST_F(towerChoicesTest, HaveAGroundForEachTowerThatWillBeTaken) {
    Random chance(1);
    const OrderedMap<int, int> taken;
    // Returns the largest number of towers on one of 20 pages, as a single page could have few by
    // chance.
    const auto mostTowers = [&](int toTake) {
        int most = 0;
        for (int time = 0; time < 20; ++time)
            most = std::max(most, TowerChoices::towersIn(TowerChoices{taken, 1}.draw(3, chance, toTake)));
        return most;
    };
    EXPECT_EQ(mostTowers(1), 3) << "one of them will do";
    // With two cards to take and one free ground, a second tower on the page might have no place
    // to stand.
    EXPECT_EQ(mostTowers(2), 1);
}
