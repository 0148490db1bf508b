/*
 * Fires shots, bouncing balls and a puddle at monsters that stand still, and checks whom they hit,
 * whom they tell and when they go back to their pool. stand builds a row at a height of 5, take
 * gets an effect from the pool, and fire sends an arrow to the right along that row. At a speed of
 * 10 an arrow covers one unit in 0.1 seconds, which sets the length of most runs. Both shots and
 * monsters are pooled, so LifeRef shows whether a shot's life is over.
 */
#include "game/battle/shots/bulletCtrl.h"

#include "../BattleTest.h"
#include "game/battle/damageSources.h"
#include "game/battle/shots/BounceBullet.h"
#include "game/battle/shots/KnifeCtrl.h"
#include "game/battle/shots/MagicBallCtrl.h"
#include "game/battle/zones/PosionZoneCtrl.h"
#include "game/core/PoolMng.h"

namespace {
constexpr int target = 1;
constexpr int arrow = 132, bouncing = 131, puddle = 125;  // effects
constexpr int paperBall = 12, ballHit = 15, lastingKnife = 43, curlingStone = 65;
constexpr int endlessKnife = 83;  // skill
constexpr int source = 1;

class bulletCtrlTest : public BattleTest {
protected:
    // Nobody else shoots.
    void beginQuiet() {
        beginEmpty();
        playerCtrl::Instance->object().setActive(false);
    }
    BaseGameCtrl& battle() { return *PoolMng::GetGameCtrl(); }
    // In a row to the right of the middle, where nobody else stands. They stay where they are.
    enemyCtrl& stand(float x, float health = 100.0f) {
        enemyCtrl& enemy = *battle().CreateOneEnemy({x, 5.0f}, target, 1, "", false, 0);
        enemy.maxHp = enemy.curHp = health;
        enemy.SetStop(99.0f);
        return enemy;
    }
    template <class Shot = bulletCtrl>
    Shot& take(int effect, Vec2 place = {0.0f, 5.4f}) {
        // The effect must carry the component that is asked for, as the result of find is
        // dereferenced at once.
        return *PoolMng::Instance().SpawnSkill(effect, place)->find<Shot>();
    }
    bulletCtrl& fire(int penetrate = 1, const Strike& does = {.damage = 10.0f, .source = source}) {
        bulletCtrl& shot = take(arrow);
        shot.init(true, {1.0f, 0.0f}, does, 10.0f, penetrate);
        return shot;
    }
};
}  // namespace

TEST_F(bulletCtrlTest, HitsAsManyAsItMayAndGoesBack) {
    for (const int penetrate : {0, 1, 2, 9}) {
        beginQuiet();
        const std::array<enemyCtrl*, 3> row{&stand(1.0f), &stand(2.0f), &stand(3.0f)};
        const LifeRef<bulletCtrl> shot = &fire(penetrate);
        world.run(0.5f);
        const auto hit =
            std::count_if(row.begin(), row.end(), [](const enemyCtrl* one) { return one->curHp < 100.0f; });
        // A shot that may hit nobody still hits one. With 2 it strikes two and is gone; with 9 it
        // passes all three and is still flying after half a second, as nothing has used it up.
        EXPECT_EQ(hit, std::clamp(penetrate, 1, 3)) << penetrate;
        EXPECT_EQ(shot.get() != nullptr, penetrate > 3) << penetrate;
    }
}

TEST_F(bulletCtrlTest, LeavesAlsoWhenItIsAimedAtNothing) {
    beginQuiet();
    const LifeRef<bulletCtrl> shot = &take(arrow);
    shot->init(true, {}, {.damage = 10.0f, .source = source}, 10.0f);
    world.run(4.0f);
    EXPECT_EQ(shot.get(), nullptr);
}

TEST_F(bulletCtrlTest, BringsStatusesOnlyToWhoeverLives) {
    beginQuiet();
    enemyCtrl& weak = stand(1.0f, 5.0f);
    enemyCtrl& strong = stand(2.0f);
    fire(9, {.damage = 10.0f, .source = source, .freeze = 5.0f, .paralysis = 5.0f});
    world.run(0.3f);
    // The damage of 10 kills the one with 5 health, and the statuses of the same hit must not
    // reach it any more.
    EXPECT_TRUE(weak.IsDead && !weak.isHeld());
    EXPECT_TRUE(strong.isFreezing() && strong.isParalysising() && strong.hasFrozen);
}

TEST_F(bulletCtrlTest, ComesBackTheSameWay) {
    beginQuiet();
    enemyCtrl& struck = stand(1.0f);
    const LifeRef<bulletCtrl> shot = &fire(9);
    // It turns after 0.4 seconds, at about 10 * 0.4 = 4 units, and must then be able to strike the
    // same monster again. Another 0.6 seconds bring it to about 4 - 6 = -2, left of where it
    // began.
    shot->SetReturn(0.4f);
    world.run(0.4f);
    EXPECT_FLOAT_EQ(struck.curHp, 90.0f);
    world.run(0.6f);
    EXPECT_FLOAT_EQ(struck.curHp, 80.0f);
    ASSERT_TRUE(shot);
    EXPECT_LT(shot->position().x, 0.0f);
    EXPECT_FLOAT_EQ(std::abs(shot->object().rotation()), 180.0f);
}

TEST_F(bulletCtrlTest, ExplodesAtItsFirstHitAndSparesWhomItHasHit) {
    beginQuiet();
    enemyCtrl& first = stand(1.0f);
    enemyCtrl& beside = stand(1.7f);
    // The first one stands within the explosion as well and would fall to 80 if it were not
    // spared. The other, 0.7 farther on, is hurt by the explosion alone, as the arrow ends at its
    // first hit.
    fire().SetExplode(2.0f, {1.0f, 1.0f}, 0.0f);
    world.run(0.6f);
    EXPECT_FLOAT_EQ(first.curHp, 90.0f);
    EXPECT_FLOAT_EQ(beside.curHp, 90.0f);
}

TEST_F(bulletCtrlTest, TellsTowersOfHitsKillsAndTheBorder) {
    beginQuiet();
    std::vector<SubBullet> told;
    battle().listen(subBullet, [&told](const SubBullet& one) { told.push_back(one); });
    enemyCtrl& weak = stand(1.0f, 5.0f);
    bulletCtrl& shot = fire(9);
    shot.SetCreateSub();
    shot.SetGemKillSub();
    shot.SetViewRectSub(1.0f);
    world.run(2.0f);
    ASSERT_EQ(told.size(), 3u);
    // One hit that kills is told twice, first as a kill and then as a hit. The shot may strike
    // nine, so it flies on and tells of the border last.
    EXPECT_EQ(told[0].subType, SubBullet::Kill);
    EXPECT_EQ(told[0].excepEmemyInsId, weak.InsId);
    EXPECT_EQ(told[1].subType, SubBullet::Hit);
    EXPECT_EQ(told[2].subType, SubBullet::ViewBorder);
}

// The same monster may stand somewhere else again before the shot arrives.
TEST_F(bulletCtrlTest, LeavesTheNextLifeOfItsTargetAlone) {
    beginQuiet();
    enemyCtrl& enemy = stand(1.0f);
    bulletCtrl& shot = fire(9);
    bool wasHit = false;
    // Runs in the middle of the hit, before the damage. The monster goes back to its pool and the
    // same object stands up at -5, so the hit must notice that its target's life has ended and
    // leave the new health alone.
    const auto moveEnemy = [&] {
        wasHit = true;
        PoolMng::Instance().Despawn(enemy.object());
        stand(-5.0f);
    };
    shot.SetHitAction({noOwner, moveEnemy});
    world.run(0.5f);
    EXPECT_TRUE(wasHit);
    EXPECT_FLOAT_EQ(enemy.position().x, -5.0f);
    EXPECT_FLOAT_EQ(enemy.curHp, 100.0f);
}

TEST_F(bulletCtrlTest, ComesBackToThePoolOnceWhenItMeetsManyAtOnce) {
    beginQuiet();
    for (int i = 0; i < 5; ++i) stand(1.0f);
    BounceBullet& sweet = take<BounceBullet>(bouncing);
    sweet.init(true, {1.0f, 0.0f}, {.damage = 10.0f}, 9.0f, 10.0f, 1, 0);
    world.run(0.3f);
    // Had the ball been given back twice, the pool would hold it twice and hand the same object to
    // both calls. Five monsters on one spot make it meet several in one step.
    EXPECT_NE(&take<BounceBullet>(bouncing), &take<BounceBullet>(bouncing));
}

TEST_F(bulletCtrlTest, StaysWithinTheViewWhenItBounces) {
    beginQuiet();
    BounceBullet& sweet = take<BounceBullet>(bouncing, {});
    sweet.init(false, {1.0f, 0.7f}, {}, 30.0f, 15.0f, 999, 0);
    for (int i = 0; i < 20; ++i) {
        world.run(0.5f);
        EXPECT_TRUE(BaseGameCtrl::viewRect().contains(sweet.position())) << i;
    }
}

// A monster turns it, too: then it comes to the same side of the view twice in a row.
TEST_F(bulletCtrlTest, ABallBetweenAMonsterAndTheBorderStaysInTheView) {
    beginQuiet();
    const Rect& view = BaseGameCtrl::viewRect();
    // With so much health it outlives every bounce, so the ball stays shut in between it and the
    // border.
    stand(view.max.x - 3.0f, 1e6f);
    MagicBallCtrl& ball = take<MagicBallCtrl>(paperBall, {view.max.x - 1.5f, 5.4f});
    ball.fire(true, {1.0f, 0.0f}, 10.0f, 9.0f, 9.0f, ballHit);
    for (int i = 0; i < 16; ++i) {
        world.run(0.5f);
        EXPECT_TRUE(view.contains(ball.position())) << i;
    }
}

TEST_F(bulletCtrlTest, WhatBouncesKeepsUpWithTheHero) {
    beginEmpty();
    playerCtrl& hero = *playerCtrl::Instance;
    KnifeCtrl& knife = take<KnifeCtrl>(lastingKnife, hero.position());
    knife.fire(true, {-0.05f, 1.0f}, endlessKnife);
    const LifeRef<bulletCtrl> stone = &take(curlingStone, hero.position());
    stone->init(true, {-0.05f, 1.0f}, {}, 7.0f, 99);
    stone->SetBounce(9.0f);
    for (int i = 0; i < 300; ++i) {
        // He walks 300 * 0.08 = 24 units and the view goes with him. Both shots fly almost
        // straight up and slightly to the left, so they would fall behind unless the moving border
        // took them along.
        hero.setPosition(hero.position() + Vec2{0.08f, 0.0f});
        world.run(World::stepSeconds);
    }
    EXPECT_GT(knife.position().x, BaseGameCtrl::viewRect().min.x - 0.5f);
    ASSERT_TRUE(stone);
    EXPECT_GT(stone->position().x, BaseGameCtrl::viewRect().min.x - 0.5f);
}

TEST_F(bulletCtrlTest, EndsWhenATowerGivesItNoSpeed) {
    beginQuiet();
    const LifeRef<bulletCtrl> shot = &take(arrow);
    shot->init(true, {1.0f, 0.0f}, {.damage = 10.0f, .source = damageSources::tower(1)}, 0.0f);
    world.run(3.0f);
    EXPECT_FALSE(shot);
}

TEST_F(bulletCtrlTest, PuddlesHurtAllAtOnceThenWait) {
    beginQuiet();
    const std::array<enemyCtrl*, 2> both{&stand(1.0f), &stand(1.4f)};
    // Placed between the two so that it touches both. The wait must start once for the whole
    // puddle, or the first one hurt would shield the other.
    take<PosionZoneCtrl>(puddle, {1.2f, 5.0f}).init(true, {.damage = 10.0f}, 3.0f, 1.0f);
    world.run(0.5f);
    for (const enemyCtrl* one : both) EXPECT_FLOAT_EQ(one->curHp, 90.0f);
    world.run(1.0f);
    for (const enemyCtrl* one : both) EXPECT_FLOAT_EQ(one->curHp, 80.0f);
}
