/*
 * Lays a damage area on top of an enemy that can't walk off and reads from its health how often it
 * was hit. The fixture builds both at the same place, and each hit of the area takes 10 of 100.
 * Two more tests cover searches within searches and sparks from the pool.
 */
#include "game/battle/DamageArea.h"

#include "BattleTest.h"
#include "engine/physics/CircleCollider.h"
#include "game/battle/layers.h"
#include "game/battle/stage/Enemies.h"
#include "game/core/AssetMng.h"
#include "game/core/PoolMng.h"

namespace {
constexpr Vec2 place{20.0f, 20.0f};

class DamageAreaTest : public BattleTest {
protected:
    // The health is set after the creation, which brings its own, and the stop of 99 outlasts the
    // seconds that a test runs.
    enemyCtrl& stand() {
        enemyCtrl& enemy = *PoolMng::GetGameCtrl()->CreateOneEnemy(place, 1, 1, "", false, 0);
        enemy.maxHp = enemy.curHp = 100.0f;
        enemy.SetStop(99.0f);
        return enemy;
    }
    // The object becomes active when collider and area are both on it. No step of the world runs
    // in here, so a case can still change the timing before the first hit.
    DamageArea& lay() {
        Object& object = Object::create("area", PoolMng::GetGameCtrl()->bullets, false);
        object.setPosition(place);
        object.add<CircleCollider>().setTrigger(true);
        DamageArea& area = object.add<DamageArea>();
        object.setActive(true);
        area.arm(true, {.damage = 10.0f});
        return area;
    }
};
}  // namespace

TEST_F(DamageAreaTest, HurtsWhileItIsOpenAndAsOftenAsItIsTold) {
    const struct {
        const char* why;
        void (*tell)(DamageArea&);
        float atOnce, afterOneSecond;
    } cases[] = {
        {"once, as they come in", [](DamageArea&) {}, 90.0f, 90.0f},
        {"whoever stands there when it opens", [](DamageArea& area) { area.SetColliderTime(0.5f, 0.6f); },
         100.0f, 90.0f},
        {"not after it has closed", [](DamageArea& area) { area.SetColliderTime(0.0f, 0.01f); }, 100.0f,
         100.0f},
        {"again and again", [](DamageArea& area) { area.repeat(0.3f); }, 90.0f, 70.0f},
        {"until it is over", [](DamageArea& area) { area.repeat(0.3f), area.last(0.5f); }, 90.0f, 80.0f},
    };
    // Repeating gives three hits within the second, 100 to 70, while last(0.5) ends it after the
    // second one at 80.
    for (const auto& [why, tell, atOnce, afterOneSecond] : cases) {
        beginEmpty();
        enemyCtrl& enemy = stand();
        tell(lay());
        world.run(0.1f);
        EXPECT_FLOAT_EQ(enemy.curHp, atOnce) << why;
        world.run(0.9f);
        EXPECT_FLOAT_EQ(enemy.curHp, afterOneSecond) << why;
    }
}

TEST_F(DamageAreaTest, OneSearchLeavesTheOthersAlone) {
    beginEmpty();
    for (int i = 0; i < 3; ++i) stand();
    // The inner searches run while the outer result is still being walked through, so they must
    // not share one list. Each of the three finds the two others without itself.
    int met = 0;
    for (const enemyCtrl* one : Enemies::ArroundCreatures(place, 2.0f, layers::enemys)) {
        met += Enemies::ArroundCreatures(place, 2.0f, layers::enemys, one).count();
        EXPECT_TRUE(Enemies::ArroundCreatures({-20.0f, 0.0f}, 1.0f, layers::enemys).isEmpty());
    }
    EXPECT_EQ(met, 3 * 2);
}

TEST_F(DamageAreaTest, SparksHurtWhomTheyTouchOnceInEachOfTheirLives) {
    beginEmpty();
    const enemyCtrl& enemy = stand();
    // The second spawn has to hurt again, 95 to 90. A spark that remembered whom it touched before
    // it went back to the pool would leave 95.
    for (const float left : {95.0f, 90.0f}) {
        PoolMng::Instance().Spawn(AssetMng::LoadUIAsset("ui_26"), place);
        world.run(1.5f);
        EXPECT_FLOAT_EQ(enemy.curHp, left);
    }
}
