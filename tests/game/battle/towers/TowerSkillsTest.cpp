/*
 * Fights short battles between a tower and a few enemies and reads the outcome from hit points,
 * places and the number of attacks in the air. Most tests call build(), which starts a new battle
 * and sets target, and then give() if jewels matter. As the moment of an attack isn't known
 * beforehand, they step the world until the first one shows or hits, and measure from there. A
 * huge loss of hit points breaks the tower where a test asks what outlives it.
 */
#include "../BattleTest.h"
#include "game/battle/towers/TowerCtrl.h"
#include "game/battle/towers/TowerMng.h"
#include "game/battle/towers/attacks/LaserDamageCtrl.h"
#include "game/battle/towers/attacks/LightWaveBulletCtrl.h"
#include "game/battle/towers/attacks/LightingDamageCtrl.h"
#include "game/battle/towers/attacks/LiziDamageCtrl.h"
#include "game/battle/towers/attacks/RayBulletCtrl.h"
#include "game/battle/towers/attacks/TianfaBulletCtrl.h"
#include "game/battle/towers/skills/TowerSkillBase.h"
#include "game/core/PoolMng.h"

class TowerSkillsTest : public BattleTest {
protected:
    // On its ground, with somebody beside it who can take it. Nobody else fights.
    TowerCtrl& build(int type, const std::vector<int>& cards = {}) {
        GameCtrl& battle = beginEmpty();
        playerCtrl::Instance->RemoveSkill(1);
        battle.BuildTower(true, 0, type);
        TowerCtrl& tower = *battle.side().GetTower(type);
        tower.TowerAddSkillMuti(cards);
        target = &putAt(tower.position() + Vec2{-2.5f, 0.0f});
        return tower;
    }
    enemyCtrl& putAt(Vec2 place) {
        enemyCtrl& enemy = *GameCtrl::Instance->CreateOneEnemy(place, 1, 1, "", false, 0);
        // Several tests compare with 1e6 to notice the first hit, so this number and theirs must
        // change together.
        enemy.maxHp = enemy.curHp = 1e6f;
        // Keeps him where he was put, so that the distances in the tests hold until an attack
        // moves him.
        enemy.SetStop(1000.0f);
        return enemy;
    }
    // What only jewels give.
    void give(TowerCtrl& tower, const std::map<int, float>& attributes) {
        for (const auto& [attribute, value] : attributes)
            TowerMng::GetTowerAttr(tower.m_TowerId).AddTempAttrValue(attribute, value);
        // The attributes have to be in place before these two calls take the skill through its
        // change, so the order matters.
        tower.find<TowerSkillBase>()->TowerOverStart(true);
        tower.find<TowerSkillBase>()->TowerOverStart(false);
    }
    // Measures the present target. After another build() that is a new enemy with full hit points,
    // so losses of two battles can be compared.
    float lossIn(float seconds) {
        const float before = target->curHp;
        world.run(seconds);
        return before - target->curHp;
    }
    template <class T>
    int count() const {
        // Counts what hangs below the bullets of the battle at this moment; an attack that has
        // left them is over.
        return static_cast<int>(GameCtrl::Instance->bullets->findAllInChildren<T>().size());
    }
    int rays() const { return count<LaserDamageCtrl>(); }

    Ref<enemyCtrl> target;
};

TEST_F(TowerSkillsTest, HurtWhoeverIsNear) {
    for (const int tower : {1, 2, 3, 4, 5, 6, 7, 8, 9, 10}) {
        build(tower);
        world.run(5.0f);
        EXPECT_LT(target->curHp, 1e6f) << tower;
    }
}

TEST_F(TowerSkillsTest, QuillsStunOnceAJewelSaysSo) {
    constexpr int stunningQuills = 140;
    // The share of 0 is the counter-check: the quill hits there too, but must not stun.
    for (const float share : {0.0f, 1.0f}) {
        give(build(1), {{stunningQuills, share}});
        while (target->curHp == 1e6f) world.run(World::stepSeconds);
        EXPECT_EQ(target->isParalysising(), share > 0.0f);
    }
}

TEST_F(TowerSkillsTest, DartsSplitAndPoison) {
    TowerCtrl& tower = build(2);
    while (target->curHp == 1e6f) world.run(World::stepSeconds);
    // The tower goes right after the first hit, so that it throws no more darts and a further loss
    // comes from the poison.
    tower.addHp(-1e9f);
    const float left = target->curHp;
    world.run(3.0f);
    EXPECT_LT(target->curHp, left) << "the poison goes on";
    constexpr int splits = 23;  // card
    build(2, {splits});
    // This one stands about 4.3 units from the tower, the target only 2.5.
    const enemyCtrl& other = putAt(target->position() + Vec2{-1.5f, 1.5f});
    world.run(6.0f);
    EXPECT_LT(other.curHp, 1e6f);
}

TEST_F(TowerSkillsTest, BetterJewelsAnswerKillsWithMoreDarts) {
    constexpr int killsForVolley = 147, dartsForKill = 149;
    for (const float darts : {1.0f, 4.0f}) {
        // One kill is enough for a volley, and the second attribute says how many darts it has.
        give(build(2), {{killsForVolley, 1.0f}, {dartsForKill, darts}});
        putAt(target->position() + Vec2{0.0f, 2.0f});
        // The next hit kills him, while the enemy beside him keeps his full hit points.
        target->curHp = 1.0f;
        while (target->curHp > 0.0f) world.run(World::stepSeconds);
        world.run(0.2f);
        // The dart that killed must be gone and the volley still flying, so the count is exactly 1
        // or 4.
        EXPECT_EQ(count<bulletCtrl>(), darts);
    }
}

TEST_F(TowerSkillsTest, StormsThatBringStormsStayWithinLimits) {
    TowerCtrl& tower = build(3);
    constexpr int hitsForStorm = 150, boltsOfStorm = 151;
    // With one hit enough for a storm, the bolts of a storm could call the next one without end.
    give(tower, {{hitsForStorm, 1.0f}, {boltsOfStorm, 5.0f}});
    int most = 0;
    for (int step = 0; step < 250; ++step) {
        world.run(World::stepSeconds);
        // The peak is kept because bolts come and go between the steps.
        most = std::max(most, count<LightingDamageCtrl>());
    }
    EXPECT_GT(most, 2) << "there was one";
    EXPECT_LE(most, 12) << "and no further one before it was over";
}

TEST_F(TowerSkillsTest, BakeThoseSoonerWhoStandAlone) {
    constexpr int fasterForOne = 153;
    // The comma settles the order: build() has to replace the target before lossIn() reads its hit
    // points.
    const float plain = (build(4), lossIn(20.0f));
    give(build(4), {{fasterForOne, 1.0f}});
    EXPECT_GT(lossIn(20.0f), 1.5f * plain);
}

TEST_F(TowerSkillsTest, DumplingsFlyOnAsOftenAsTheyMay) {
    constexpr int landsAgain = 85;
    TowerCtrl& tower = build(5);
    give(tower, {{landsAgain, 2.0f}});
    while (count<DumplingCtrl>() == 0) world.run(World::stepSeconds);
    // The tower breaks with its first dumpling in the air, so whatever lands later comes from that
    // one.
    tower.addHp(-1e9f);
    int most = 0;
    for (int step = 0; step < 200; ++step) {
        world.run(World::stepSeconds);
        most = std::max(most, count<LiziDamageCtrl>());
    }
    // One landing and two more make 3, and their damage is there at the same time for at least one
    // step.
    EXPECT_EQ(most, 3) << "what is in the air does not need its tower";
    EXPECT_EQ(count<LiziDamageCtrl>() + count<DumplingCtrl>(), 0);
}

TEST_F(TowerSkillsTest, LightHitsEverybodyInItsWayOnce) {
    TowerCtrl& tower = build(6);
    constexpr int push = 52;
    give(tower, {{push, 3.0f}});  // along its own way
    // The three stand one behind the other at 2, 3 and 4 units from the tower, at the height of
    // the light.
    const Vec2 behind{-1.0f, 0.0f}, onTheWay = tower.position() + Vec2{-2.0f, 1.15f};
    target->setPosition(onTheWay);
    const enemyCtrl* const row[] = {target, &putAt(onTheWay + behind), &putAt(onTheWay + behind * 2.0f)};
    while (count<LightWaveBulletCtrl>() == 0) world.run(World::stepSeconds);
    // No second wave may start, or it would hit the row again.
    tower.addHp(-1e9f);
    int hits = 0;
    for (int step = 0; step < 100; ++step) {
        const float before = row[0]->curHp + row[1]->curHp + row[2]->curHp;
        world.run(World::stepSeconds);
        // Adds 1 for a step in which the row lost hit points, however many were hit in it. The
        // gaps between the three spread their hits over different steps, and a second hit on
        // somebody would make a fourth.
        hits += row[0]->curHp + row[1]->curHp + row[2]->curHp < before;
    }
    EXPECT_EQ(hits, 3);
}

TEST_F(TowerSkillsTest, WaitUntilALastingAttackIsOver) {
    TowerCtrl& tower = build(10);
    int most = 0, attacks = 0, before = 0;
    for (float time = 0.0f; time < 20.0f; time += World::stepSeconds) {
        world.run(World::stepSeconds);
        // A new attack shows as a rise in the number of rays; a ray that merely goes on adds
        // nothing.
        attacks += rays() > before;
        before = rays();
        most = std::max(most, before);
    }
    EXPECT_EQ(most, 1);
    // An attack of 3.3 seconds and a rest of 2.1 fit 3.7 times into 20 seconds, so 3 or 4 attacks
    // pass.
    EXPECT_NEAR(attacks, 20.0f / (3.3f + 2.1f), 1.0f) << "a rest after each";
    while (rays() == 0) world.run(0.1f);
    tower.addHp(-1e9f);
    world.run(0.1f);
    EXPECT_EQ(rays(), 0) << "a broken tower has none";
}

TEST_F(TowerSkillsTest, CloudsDrawMonstersTogether) {
    constexpr int drags = 66;  // card
    build(8, {drags});
    const enemyCtrl& other = putAt(target->position() + Vec2{0.0f, 2.0f});
    world.run(3.0f);
    EXPECT_LT(distance(target->position(), other.position()), 1.5f);
}

TEST_F(TowerSkillsTest, LooksThatFollowEndWithTheFirstOne) {
    constexpr int twoNeighbours = 72;  // card
    build(9, {twoNeighbours});
    // With the target there are four enemies, yet one look and its two followers make three.
    for (const float x : {-1.0f, 0.0f, 1.0f}) putAt(target->position() + Vec2{x, -5.0f});
    while (count<RayBulletCtrl>() == 0) world.run(World::stepSeconds);
    world.run(0.5f);
    EXPECT_EQ(count<RayBulletCtrl>(), 3);
    while (count<RayBulletCtrl>() == 3) world.run(World::stepSeconds);
    // The loop above ends as soon as one look is gone. The others get two more steps to go as
    // well.
    world.run(2.0f * World::stepSeconds);
    EXPECT_EQ(count<RayBulletCtrl>(), 0);
}

TEST_F(TowerSkillsTest, LooksStayLongerOnceAJewelCountsWhoFalls) {
    constexpr int moreForKill = 135;
    // Each call fights a battle of its own, in which the target falls at the first hit and a
    // second enemy is left. The time runs from the first look until none is there.
    const auto secondsOfLook = [&](float jewel) {
        give(build(9), {{moreForKill, jewel}});
        putAt(target->position() + Vec2{0.0f, 2.0f});
        target->curHp = 1.0f;
        while (count<RayBulletCtrl>() == 0) world.run(World::stepSeconds);
        float seconds = 0.0f;
        for (; count<RayBulletCtrl>() > 0; seconds += World::stepSeconds) world.run(World::stepSeconds);
        return seconds;
    };
    // The usual length of a look drops out of the difference, which has to be 3 seconds, give or
    // take 0.1.
    EXPECT_NEAR(secondsOfLook(1.7f) - secondsOfLook(0.4f), 6 * 0.5f, 0.1f);
}

// A cloud follows the middle of whoever it pulls: if he rose with it, both would leave the field.
TEST_F(TowerSkillsTest, CloudsLiftNobody) {
    constexpr int cloud = 113;  // effect
    beginEmpty();
    enemyCtrl& boss = *GameCtrl::Instance->CreateOneEnemy({0.0f, 3.0f}, 58, 20, "", false, 0);
    TianfaBulletCtrl* const rain = SpawnSkill<TianfaBulletCtrl>(cloud, boss.getCenterPos());
    ASSERT_TRUE(rain);
    rain->init(true, {.damage = 1.0f}, {.speed = 2.0f, .drag = 1.0f}, 10.0f, &boss);
    world.run(5.0f);
    // He starts at a height of 3.0, which leaves 0.2 for small movements.
    EXPECT_LT(boss.position().y, 3.2f);
}
