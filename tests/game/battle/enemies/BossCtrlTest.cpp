/*
 * Tests two manners of a boss: the cover that keeps one huge blow from finishing him, and the
 * halts while he shows himself and when he is half beaten. Both tests call the boss into an empty
 * battle, give him a million health and drive him with addHp and world time, watching his health,
 * his animator's state and the way he covers.
 */
#include "game/battle/enemies/BossCtrl.h"

#include "../BattleTest.h"
#include "engine/animation/Animator.h"

using BossCtrlTest = BattleTest;

TEST_F(BossCtrlTest, TakesCoverFromWhoeverWouldBeatHimAtOnce) {
    GameCtrl& battle = beginEmpty(6);
    playerCtrl::Instance->RemoveSkill(1);
    enemyCtrl& boss = call(battle, {.enemyId = 58, .isEnd = true});
    boss.maxHp = boss.curHp = 1e6f;
    boss.setPosition({0.0f, 3.0f});
    world.run(2.0f);
    // Each blow is worth twice his full health but stops at the next quarter: 750000, 500000, then
    // 250000 are left. Only the fourth goes all the way.
    for (const float left : {0.75f, 0.5f, 0.25f}) {
        boss.addHp(-2e6f);
        EXPECT_FLOAT_EQ(boss.curHp, left * boss.maxHp);
        world.run(0.1f);
        // Under cover a fifth gets through, 2000 of 10000.
        boss.addHp(-1e4f);
        EXPECT_FLOAT_EQ(boss.curHp, left * boss.maxHp - 2e3f) << "little gets through";
        // Long enough for the cover to end before the next great blow.
        world.run(8.5f);
    }
    boss.addHp(-2e6f);
    EXPECT_TRUE(boss.IsDead);
}

TEST_F(BossCtrlTest, StandsStillWhileHeShowsWhoHeIsAndThatHeIsHalfBeaten) {
    GameCtrl& battle = beginEmpty(6);
    playerCtrl::Instance->RemoveSkill(1);
    enemyCtrl& boss = call(battle, {.enemyId = 58});
    boss.setPosition({0.0f, BaseGameCtrl::viewRect().max.y + 1.0f});
    boss.maxHp = boss.curHp = 1e6f;
    const Animator& animator = *boss.find<Animator>();
    // Runs step by step until the state is reached, but gives up after 2000 steps, so a boss who
    // never gets there fails the test instead of hanging it.
    const auto waitFor = [&](const char* state) {
        for (int steps = 0; animator.state() != Name(state) && steps < 2000; ++steps)
            world.run(World::stepSeconds);
        return animator.state() == Name(state);
    };
    // Measures from start to end in a straight line, not along the path.
    const auto wayIn = [&](float seconds) {
        const Vec2 before = boss.position();
        world.run(seconds);
        return distance(boss.position(), before);
    };
    world.run(0.5f);
    EXPECT_GT(wayIn(0.5f), 0.1f) << "he marches in";
    ASSERT_TRUE(waitFor("enter"));
    EXPECT_LT(boss.position().y, BaseGameCtrl::viewRect().max.y - 2.0f);
    world.run(0.1f);
    EXPECT_LT(wayIn(0.5f), 0.01f);
    ASSERT_TRUE(waitFor("run"));
    // Takes 600000 of a million, enough to bring him below half.
    boss.addHp(-0.6e6f);
    ASSERT_TRUE(waitFor("half"));
    world.run(0.1f);
    EXPECT_LT(wayIn(0.5f), 0.01f);
    ASSERT_TRUE(waitFor("run"));
    world.run(0.1f);
    EXPECT_GT(wayIn(1.5f), 0.1f) << "he goes on";
}
