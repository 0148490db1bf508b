/*
 * Tests monsters' skills one by one: that each hurts a hero in reach, is refused when nobody is
 * near or others are crossing, and goes on or ends rightly when its monster falls or is held. The
 * fixture's stand places a motionless monster at a given distance above a hero who neither strikes
 * nor heals. A skill is started with SkillAct, and isHeroHurtWithin then runs the world and looks
 * for any health lost.
 */
#include "game/battle/enemies/skills/EnemySkill.h"

#include "../BattleTest.h"

namespace {
constexpr int healthASecond = 11;  // attribute

class EnemySkillTest : public BattleTest {
protected:
    // Nobody moves by himself, and the hero does not heal.
    enemyCtrl& stand(int monster, float way) {
        playerCtrl& hero = *playerCtrl::Instance;
        hero.RemoveSkill(1);
        hero.maxHp = hero.curHp = 1e6f;
        // Adds the attribute's own negative, which makes it 0. Otherwise a small wound could heal
        // before it is looked for.
        hero.InitAttr.add(healthASecond, -hero.InitAttr[healthASecond]);
        enemyCtrl& made =
            *GameCtrl::Instance->CreateOneEnemy(hero.position() + Vec2{0.0f, way}, monster, 1, "", false, 0);
        made.maxHp = made.curHp = 1e6f;
        made.pose(100.0f);
        return made;
    }
    // Moves time on as well as looking. It compares with the full health given by stand, so that
    // has to come first, and an earlier wound counts too.
    bool isHeroHurtWithin(float seconds) {
        world.run(seconds);
        return playerCtrl::Instance->curHp < 1e6f;
    }
};
}  // namespace

TEST_F(EnemySkillTest, HurtAHeroWhoStandsThere) {
    const struct {
        int monster;
        std::vector<int> skills;
    } cases[] = {
        {3, {1, 12, 14, 17, 19, 35, 38, 39, 51}},       // shots
        {40, {11, 20, 23, 27, 29, 45}},                 // marks on the ground
        {59, {5, 18, 21, 22, 25, 26, 37, 46, 49, 50}},  // rays
        {43, {3, 4, 44, 47}},
        {62, {41}},
        {74, {59, 60, 61}},  // acts
        {52, {53, 54}},
        {66, {65}},
        {75, {63, 64}},
        {77, {56, 57, 58}},
    };
    for (const auto& [monster, skills] : cases) {
        for (const int skill : skills) {
            // Each skill gets its own battle, so that no wound or leftover shot of the one before
            // can pass for its own.
            beginEmpty();
            EXPECT_TRUE(stand(monster, 2.2f).SkillAct(skill)) << skill;
            EXPECT_TRUE(isHeroHurtWithin(5.0f)) << skill;
        }
    }
}

TEST_F(EnemySkillTest, CostNothingWhenNobodyIsNear) {
    beginEmpty();
    enemyCtrl& far = stand(3, 60.0f);
    // Besides skills with nobody in reach, a number far from the others is refused too, without
    // any harm.
    for (const int skill : {1, 3, 4, 11, 21, 12345}) EXPECT_FALSE(far.SkillAct(skill)) << skill;
}

// Or a crowd's red strips would cover the field, with nowhere to go.
TEST_F(EnemySkillTest, CrossTheFieldByTurns) {
    constexpr int dash = 3, threeLines = 18;
    for (const auto& [skill, atOnce] : {std::pair{dash, 2}, {threeLines, 1}}) {
        beginEmpty();
        // He is placed first but asks last. Since each turn below has a monster of its own, his
        // refusal comes from the others' turns and not from a skill he has just used.
        enemyCtrl& last = stand(40, 2.0f);
        for (int turn = 0; turn < atOnce; ++turn) EXPECT_TRUE(stand(40, 2.0f).SkillAct(skill)) << skill;
        EXPECT_FALSE(last.SkillAct(skill)) << skill;
        // By now the others are across, and the same monster may go.
        world.run(5.0f);
        EXPECT_TRUE(last.SkillAct(skill)) << skill;
    }
}

// A puddle, a mark and what lands there outlive the monster; its next shots do not.
TEST_F(EnemySkillTest, GoOnOrEndWithTheMonsterThatHasFallen) {
    const struct {
        int skill;
        bool goesOn;
    } cases[] = {{23, true}, {21, false}, {3, false}, {4, false}};
    for (const auto& [skill, goesOn] : cases) {
        beginEmpty();
        enemyCtrl& monster = stand(40, 4.0f);
        ASSERT_TRUE(monster.SkillAct(skill)) << skill;
        world.run(0.1f);
        // Twice his health, so he falls for certain, a tenth of a second into the skill.
        monster.addHp(-2e6f);
        EXPECT_EQ(isHeroHurtWithin(3.0f), goesOn) << skill;
    }
}

// Or a block of ice would charge at the hero, and leap.
TEST_F(EnemySkillTest, AreGivenUpByWhoIsHeldMeanwhile) {
    for (const int skill : {3, 4, 2, 21, 44, 47}) {
        beginEmpty();
        enemyCtrl& monster = stand(40, 4.0f);
        const Vec2 place = monster.position();
        ASSERT_TRUE(monster.SkillAct(skill)) << skill;
        world.run(0.1f);
        // Held for longer than the four seconds that are watched, so he does not come free in
        // between.
        monster.paralysis(10.0f);
        EXPECT_FALSE(isHeroHurtWithin(4.0f)) << skill;
        // A dash or leap could miss the hero, so his place is checked as well.
        EXPECT_LT(distance(monster.position(), place), 0.1f) << skill;
    }
}

TEST_F(EnemySkillTest, ThePartingShotComesAsHeFalls) {
    constexpr int partingShot = 53, shooter = 3;
    // The shooter is there for comparison: his fall must not hurt anybody.
    for (const int monster : {partingShot, shooter}) {
        beginEmpty();
        stand(monster, 2.2f).addHp(-2e6f);
        EXPECT_EQ(isHeroHurtWithin(3.0f), monster == partingShot) << monster;
    }
}
