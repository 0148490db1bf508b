/*
 * Checks how a creature's health answers to hits, heals, zones and explosions, and how the nearest
 * enemies are looked up. The fixture puts bare creatures and zones together from an object and a
 * circle collider, and each test starts from a fresh empty battle. Health cases call addHp
 * directly and then read the newest label on the battle's canvas, while zone cases only let the
 * world run and look at curHp afterwards.
 */
#include "game/battle/creatureCtrl.h"

#include "BattleTest.h"
#include "engine/physics/CircleCollider.h"
#include "engine/ui/Text.h"
#include "game/battle/layers.h"
#include "game/battle/stage/Enemies.h"
#include "game/battle/zones/CircleExplode.h"
#include "game/battle/zones/damageZoneCtrl.h"
#include "game/core/PoolMng.h"

namespace {
// A creature without rules of its own.
class Dummy : public creatureCtrl {
    // The override does not call the base, so this wait is counted down here and nothing else of a
    // creature's step takes part in the tests.
    void onPhysicsStep(float seconds) override { m_LastCircleDamgeCd -= seconds; }
};

class creatureCtrlTest : public BattleTest {
protected:
    Dummy& stand(Vec2 place, float health) {
        // The object is switched on only at the end, when the layer, the place, the collider and
        // maxHp are all set.
        Object& object = Object::create("dummy", PoolMng::GetGameCtrl()->enemys, false);
        object.setLayer(Layers::number(layers::enemys));
        object.setPosition(place);
        object.add<CircleCollider>();
        Dummy& dummy = object.add<Dummy>();
        dummy.maxHp = health;
        object.setActive(true);
        return dummy;
    }
    // Reads the last child of the label canvas, or gives an empty text when there is none. Older
    // labels count too, so a test that expects no number needs a battle in which none was shown.
    std::string lastNumber() const {
        const std::vector<Object*>& labels = PoolMng::GetGameCtrl()->labelCanvas->children();
        return labels.empty() ? "" : labels.back()->find<Text>()->text();
    }
    template <class Zone>
    Zone& zone(Vec2 place) {
        Object& object = Object::create("zone", PoolMng::GetGameCtrl()->bullets, false);
        object.setPosition(place);
        object.add<CircleCollider>().setTrigger(true);
        Zone& made = object.add<Zone>();
        object.setActive(true);
        return made;
    }
};
}  // namespace

TEST_F(creatureCtrlTest, CountsHitsAndHealsInWholeNumbers) {
    const struct {
        const char* why;
        float before, change, after;
        std::string shown;
    } cases[] = {
        {"a hit", 50.0f, -10.5f, 39.5f, "-10"},
        {"a scratch shows no number", 50.0f, -0.4f, 49.6f, ""},
        {"a heal beyond the most", 95.0f, 20.7f, 100.0f, "+20"},
        {"the last hit", 5.0f, -20.0f, 0.0f, "-20"},
        {"the dead cannot be healed", 0.0f, 20.0f, 0.0f, ""},
    };
    for (const auto& [why, before, change, after, shown] : cases) {
        // A new battle for each case, or the number of the case before would still be the last
        // label.
        beginEmpty();
        Dummy& dummy = stand({4.0f, 6.0f}, 100.0f);
        dummy.curHp = before;
        // Writing curHp goes round addHp, so the flag has to be set by hand to match it.
        dummy.IsDead = before == 0.0f;
        dummy.addHp(change);
        EXPECT_FLOAT_EQ(dummy.curHp, after) << why;
        EXPECT_EQ(dummy.IsDead, after == 0.0f) << why;
        EXPECT_EQ(lastNumber(), shown) << why;
    }
}

TEST_F(creatureCtrlTest, TellsSmallHealsTogether) {
    beginEmpty();
    Dummy& dummy = stand({4.0f, 6.0f}, 100.0f);
    dummy.curHp = 50.0f;
    // Heals of 2 are saved up: after 2 and 4 nothing is shown, and the third shows the sum, 6.
    for (const std::string_view shown : {"", "", "+6"}) {
        dummy.addHp(2.0f);
        EXPECT_EQ(lastNumber(), shown);
    }
}

TEST_F(creatureCtrlTest, IsHurtByOneOfManyZonesAtATime) {
    beginEmpty();
    const Vec2 place{20.0f, 20.0f};
    Dummy& dummy = stand(place, 100.0f);
    // The zones share one source, and two of them lie on the same spot. If their damage were added
    // up, 80 would be left after 0.3 seconds instead of 90.
    for (int i = 0; i < 2; ++i)
        zone<damageZoneCtrl>(place).init(true, {.damage = 10.0f, .source = 1005}, 5.0f);
    zone<damageZoneCtrl>(place + Vec2{5.0f, 0.0f}).init(true, {.damage = 10.0f, .source = 1005}, 5.0f);
    world.run(0.3f);
    EXPECT_FLOAT_EQ(dummy.curHp, 90.0f);
    world.run(0.4f);
    EXPECT_FLOAT_EQ(dummy.curHp, 80.0f);
}

TEST_F(creatureCtrlTest, IsHurtOnceByAnExplosionThatReachesIt) {
    beginEmpty();
    Dummy& dummy = stand({20.0f, 20.0f}, 100.0f);
    // The centre is 1.5 away from the creature, so the explosion has to grow before it reaches
    // him: nothing is lost after 0.1 seconds, and 10 just once by 0.7.
    CircleExplode& explosion = zone<CircleExplode>({21.5f, 20.0f});
    explosion.object().setScale(0.3f);
    explosion.init(true, 1.0f, 0.5f, 2.0f, 10.0f, 5);
    world.run(0.1f);
    EXPECT_FLOAT_EQ(dummy.curHp, 100.0f) << "it grows";
    world.run(0.6f);
    EXPECT_FLOAT_EQ(dummy.curHp, 90.0f);
}

TEST_F(creatureCtrlTest, IsFoundInTheFirstRingThatHoldsAnybody) {
    GameCtrl& battle = beginEmpty();
    const Vec2 place{20.0f, 20.0f};
    // Seen from their edges; both in the second ring, the third is further away.
    for (const float way : {2.9f, 1.8f, 4.0f}) {
        battle.CreateOneEnemy(place + Vec2{way, 0.0f}, 1, 1, "", false, 0)->SetStop(100.0f);
    }
    const struct {
        const char* why;
        float reach;
        int found;
    } cases[] = {{"no ring at all", 0.4f, 0},
                 {"the first ring is empty", 2.0f, 0},
                 {"the second one", 3.0f, 2},
                 {"nobody looks further then", 9.0f, 2}};
    // The search ends at the first ring with somebody in it. A reach of 9 therefore still finds
    // two, though the third enemy at 4.0 is well within it.
    for (const auto& [why, reach, found] : cases) {
        EXPECT_EQ(Enemies::nearest(place, reach, layers::enemys).count(), found) << why;
    }
}
