/*
 * Steps the world while the hero casts and tells the moments of his volleys from the growing
 * number of bullets. A second test checks that a volley hits and slows an enemy who walks past.
 */
#include "game/battle/skills/VolleySkill.h"

#include "BattleTest.h"
#include "game/battle/shots/bulletCtrl.h"
#include "game/core/PoolMng.h"

using VolleySkillTest = BattleTest;

TEST_F(VolleySkillTest, CastsSoonAfterItWasLearnedAndThenInTime) {
    const struct {
        int skill;
        float first, pause;
    } cases[] = {{1, 0.5f, 0.8f}, {3, 0.8f, 0.8f}, {113, 0.5f, 3.0f}, {115, 3.0f, 3.0f}};
    for (const auto& [skill, first, pause] : cases) {
        GameCtrl& battle = beginEmpty();
        playerCtrl& hero = *playerCtrl::Instance;
        hero.RemoveSkill(1);
        world.run(1.0f);
        // Shots left from skill 1 would vanish during the count and could hide a new one.
        for (Object* shot : battle.bullets->children()) destroyNow(shot);
        hero.addSkill(skill);
        std::vector<float> times;
        for (int step = 1; step < 400; ++step) {
            const int before = battle.bullets->childCount();
            world.run(World::stepSeconds);
            // Bullets that appear within 0.5 seconds of the last noted time belong to the same
            // volley. The shortest pause in the table is 0.8, so no real volley is missed.
            const bool isNewVolley =
                times.empty() || static_cast<float>(step) * World::stepSeconds - times.back() > 0.5f;
            if (battle.bullets->childCount() > before && isNewVolley)
                times.push_back(static_cast<float>(step) * World::stepSeconds);
        }
        ASSERT_GE(times.size(), 2u) << skill;
        EXPECT_NEAR(times[0], first, 0.03f) << skill;
        EXPECT_NEAR(times[1] - times[0], pause, 0.03f) << skill;
    }
}

TEST_F(VolleySkillTest, HitsWhoWalksPastAndChillsHim) {
    GameCtrl& battle = beginEmpty();
    playerCtrl::Instance->RemoveSkill(1);
    enemyCtrl& enemy = call(battle, {.enemyId = 1});
    enemy.setPosition(playerCtrl::Instance->position() + Vec2{6.0f, 2.0f});
    enemy.maxHp = enemy.curHp = 1e6f;
    playerCtrl::Instance->addSkill(113);
    // Skill 113 first casts after 0.5 seconds, so at 0.55 its shots are out but must not have
    // arrived.
    world.run(0.55f);
    EXPECT_FLOAT_EQ(enemy.curHp, 1e6f);
    world.run(1.2f);
    EXPECT_LT(enemy.curHp, 1e6f);
    EXPECT_LT(enemy.GetVelocity().length(), 0.6f * enemy.moveSpeed);
}
