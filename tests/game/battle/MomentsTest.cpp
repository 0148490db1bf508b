/*
 * Checks how many effects and damage labels appear when many enemies are struck or die close
 * together. Both tests count effects by name among the children of the battle's bullets.
 */
#include "game/battle/Moments.h"

#include "BattleTest.h"
#include "engine/physics/Body.h"

namespace {
constexpr int skill = 1, common = 1;

class MomentsTest : public BattleTest {
protected:
    int seen(std::string_view effect) const {
        return static_cast<int>(
            std::ranges::count_if(GameCtrl::Instance->bullets->children(),
                                  [effect](const Object* one) { return one->name() == effect; }));
    }
};
}  // namespace

TEST_F(MomentsTest, LeaveTheCrowdInSight) {
    GameCtrl& battle = beginEmpty();
    battle.damageTypes.DamageTypeDic[skill] = {1};
    playerCtrl::Instance->InitAttr = {};  // no great hits
    std::vector<enemyCtrl*> crowd;
    for (int i = 0; i < 30; ++i) {
        crowd.push_back(&call(battle, {.enemyId = common}));
        crowd.back()->setPosition({-4.0f + 0.25f * static_cast<float>(i), 7.0f});
        // With a million health each enemy outlives both blows of 10, so no death adds to the
        // count.
        crowd.back()->maxHp = crowd.back()->curHp = 1e6f;
    }
    // No world step lies between the rounds, so the limits of 14 effects and 8 labels hold for
    // what is on the screen, not for each round.
    for (int again = 0; again < 2; ++again) {
        for (enemyCtrl* enemy : crowd) enemy->addHp(-10.0f, skill);
        EXPECT_EQ(seen("struck_steel"), 14);
        EXPECT_EQ(battle.labelCanvas->childCount(), 8) << "side by side";
    }
    playerCtrl::Instance->addHp(-10.0f);
    EXPECT_EQ(battle.labelCanvas->childCount(), 9) << "what the hero loses is always told";
}

TEST_F(MomentsTest, LetATroopPopTogether) {
    GameCtrl& battle = beginEmpty();
    const auto answer = [&](Vec2 place) {
        enemyCtrl& enemy = call(battle, {.enemyId = common});
        enemy.setPosition(place);
        enemy.addHp(-1e9f, skill);
    };
    // The deaths at 0, 0.3 and 0.6 belong together, those at -4 and 4 are too far off. The one at
    // 0.9 then makes the fourth.
    for (const float x : {-4.0f, 0.0f, 0.3f, 4.0f, 0.6f}) answer({x, 6.0f});
    EXPECT_EQ(seen("troopPops"), 0) << "three and two strangers";
    answer({0.9f, 6.0f});
    EXPECT_EQ(seen("troopPops"), 1);
}
