/*
 * Starts bosses' skills by number and checks that afterwards they march again, whatever happens in
 * between, from a touch or a push to the loss of half their health. The fixture's meet places a
 * boss near a sturdy hero and bars him from using skills on his own, so that only SkillAct starts
 * one. A boss counts as back when isBack says so. Other tests cover the elephant's door, his hold
 * on the hero and marks in a clip that come after a fall.
 */
#include "game/battle/enemies/BossSkills.h"

#include "../BattleTest.h"
#include "engine/animation/Animator.h"
#include "engine/physics/Body.h"
#include "game/battle/enemies/Guaiwu52DoorCtrl.h"

namespace {
class BossSkillsTest : public BattleTest {
protected:
    // The ban on skills lasts 1000 seconds, longer than any test here. With 0 seconds he is
    // returned before he has had a step in which to show himself.
    enemyCtrl& meet(int monster, float seconds = 5.0f) {  // until he has shown who he is
        playerCtrl& hero = *playerCtrl::Instance;
        hero.RemoveSkill(1);
        hero.maxHp = hero.curHp = 1e6f;
        enemyCtrl& boss =
            *GameCtrl::Instance->CreateOneEnemy(hero.position() + Vec2{0.0f, 3.0f}, monster, 1, "", false, 0);
        boss.maxHp = boss.curHp = 1e6f;
        boss.useNoSkill(1000.0f);
        world.run(seconds);
        return boss;
    }
    // Both are needed: a boss whose clip runs while his body is not simulated would look right but
    // stay where he is.
    static bool isBack(const enemyCtrl& boss) {
        return boss.state() == EnemyAnimatorState::Run && boss.find<Body>()->isSimulated();
    }
};
}  // namespace

// Whatever comes in between: he touches somebody, or half his health goes.
TEST_F(BossSkillsTest, MarchOnAfterAllThatTheyDo) {
    // A boss without skills in the list is only tested for being half beaten.
    const struct {
        int monster;
        std::vector<int> skills;
    } cases[] = {{45, {}},           {52, {52, 53, 54}}, {66, {65}},
                 {74, {59, 60, 61}}, {75, {63, 64}},     {77, {56, 57, 58}}};
    for (const auto& [monster, skills] : cases) {
        beginEmpty();
        enemyCtrl& boss = meet(monster);
        for (const int skill : skills) {
            EXPECT_TRUE(boss.SkillAct(skill)) << skill;
            world.run(0.2f);
            // He must be busy by now, or finding him back later would prove nothing.
            EXPECT_FALSE(isBack(boss)) << skill;
            boss.ResetAttack();
            // Three skills take him to 700000, 400000 and 100000, so he passes half his health in
            // the middle of the second one.
            boss.addHp(-0.3e6f);
            world.run(12.0f);
            EXPECT_TRUE(isBack(boss)) << skill;
        }
        // Leaves exactly 100000 whatever he has lost so far, so those with fewer skills are half
        // beaten now.
        boss.addHp(-boss.curHp + 0.1e6f);
        world.run(8.0f);
        EXPECT_TRUE(isBack(boss)) << monster << " half beaten";
    }
}

TEST_F(BossSkillsTest, MarchOnWhenTheyAreHalfBeatenBeforeTheyHaveShownWhoTheyAre) {
    for (const int monster : {45, 75}) {
        beginEmpty();
        enemyCtrl& boss = meet(monster, 0.0f);
        const Vec2 inView = boss.position();
        // Far out of view he cannot show himself yet, and the loss of half his health comes first.
        boss.setPosition(inView + Vec2{0.0f, 30.0f});
        world.run(0.2f);
        boss.addHp(-0.6e6f);
        world.run(0.1f);
        EXPECT_FALSE(isBack(boss)) << monster;
        boss.setPosition(inView);
        world.run(8.0f);
        EXPECT_TRUE(isBack(boss)) << monster;
    }
}

// Else he would stand there untouched for ever, and the stage could not be won.
TEST_F(BossSkillsTest, MarchOnWhenTheyAreHalfBeatenAsTheyBeginABlow) {
    for (const int monster : {45, 75}) {
        beginEmpty();
        enemyCtrl& boss = meet(monster);
        boss.find<Animator>()->trigger("blow");
        // No step runs after the trigger, so the blow and the half beaten clip are asked for at
        // the same moment.
        boss.addHp(-0.6e6f);
        world.run(8.0f);
        EXPECT_TRUE(isBack(boss)) << monster;
    }
}

// The clip in which he falls goes on for a moment, and so do its marks.
TEST_F(BossSkillsTest, CallNoCloudOnceTheyHaveFallen) {
    beginEmpty();
    enemyCtrl& boss = meet(75);
    ASSERT_TRUE(boss.SkillAct(63));
    boss.addHp(-1e9f);
    // Counted after the fall, so that only what the mark itself would add is seen. The mark is
    // still answered with true.
    const int parts = boss.object().childCount();
    EXPECT_TRUE(boss.find<BossSkills>()->callOperation("ThunderSkill3End"));
    EXPECT_EQ(boss.object().childCount(), parts);
}

TEST_F(BossSkillsTest, BringADoorOnlyOnceTheLastOneIsClosed) {
    beginEmpty();
    enemyCtrl& elephant = meet(52);
    ASSERT_TRUE(elephant.SkillAct(52));
    world.run(3.0f);
    ASSERT_TRUE(Guaiwu52DoorCtrl::Instance);
    EXPECT_GT(GameCtrl::Instance->enemys->children().size(), 4u);
    // The skill is refused while a door stands, and is free again once Instance is empty.
    EXPECT_FALSE(elephant.SkillAct(52));
    Guaiwu52DoorCtrl::Instance->addHp(-1e9f);
    world.run(4.0f);
    EXPECT_FALSE(Guaiwu52DoorCtrl::Instance);
    EXPECT_TRUE(elephant.SkillAct(52));
}

// Those whom a tower has stunned hold nobody.
TEST_F(BossSkillsTest, OnlyTheElephantHoldsWhomHeTouches) {
    beginEmpty();
    playerCtrl& hero = *playerCtrl::Instance;
    enemyCtrl& elephant = meet(52);
    // The round without a door has to come first, as a door brought in the other would still be
    // standing.
    for (const bool bringsDoor : {false, true}) {
        if (bringsDoor) EXPECT_TRUE(elephant.SkillAct(52));
        elephant.paralysis(0.1f);
        elephant.setPosition(hero.position() + Vec2{0.0f, 0.5f});
        const float before = hero.curHp;
        // Stops at the first loss of health, so that the freeze is read before it can run out.
        for (int step = 0; step < 100 && hero.curHp == before; ++step) world.run(World::stepSeconds);
        EXPECT_LT(hero.curHp, before);
        EXPECT_EQ(hero.m_FreezingTime > 0.0f, bringsDoor);
        world.run(2.0f);
    }
}

// He has touched somebody by then, or nobody could push him.
TEST_F(BossSkillsTest, MarchOnWhenAPushEndsWithTheirDash) {
    beginEmpty();
    enemyCtrl& boss = meet(75);
    ASSERT_TRUE(boss.SkillAct(63));
    boss.KnockBackTo(1.0f, {0.0f, 1.0f});
    // Ends the dash by hand while the push of one second is still going on.
    boss.find<BossSkills>()->callOperation("OnThunderSkill1Cb2");
    world.run(12.0f);
    const Vec2 place = boss.position();
    // Gives him somebody to walk to. If the push had left him stuck, he would not move.
    playerCtrl::Instance->setPosition(place + Vec2{0.0f, -4.0f});
    world.run(1.0f);
    EXPECT_GT(distance(boss.position(), place), 0.1f);
}
