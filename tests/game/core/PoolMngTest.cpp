/*
 * Spawns and returns objects through the one PoolMng and checks which object comes back and in
 * what state. Despawn only switches an object off and keeps it, and the next Spawn of the same
 * template takes the one that has waited longest. During a battle, monsters whose last appearance
 * is past are destroyed instead of kept. Effects return by themselves.
 */
#include "game/core/PoolMng.h"

#include <gtest/gtest.h>

#include "engine/object/World.h"
#include "engine/template/Template.h"
#include "game/core/element.h"

// Outside the unnamed namespace, since in there it would be another type than the one
// PoolMng::battle points to.
class BaseGameCtrl : public Component {};

namespace {
class Moth : public Component {
public:
    std::vector<Vec2> births;  // where it was when each life began

private:
    // Records the place at the moment of enabling, so a Spawn that enabled first and moved
    // afterwards would show here.
    void onEnabled() override { births.push_back(position()); }
};
COMPONENT(Moth);

class PoolMngTest : public testing::Test {
protected:
    World world;
    const Template moth{"Juese/moth.prefab", element("Moth", {{"pos", "3 4"}, {"scale", "2"}})};
    const Template otherMoth{"Skill/moth.prefab", element("Moth", {})};
    PoolMng& pool = PoolMng::Instance();
};
}  // namespace

TEST_F(PoolMngTest, HandsOutTheOldestAgainAsGoodAsNew) {
    Object* const first = pool.Spawn(&moth, {1.0f, 2.0f}, 90.0f);
    // Without a place, the one in the template counts.
    Object* const second = pool.Spawn(&moth);
    EXPECT_EQ(second->localPosition(), (Vec2{3.0f, 4.0f}));
    // Ends with the object's life in the game, though the object itself stays in the pool. Whoever
    // aimed at it does not go on aiming at its next life.
    const LifeRef<Object> target = first;
    first->setScale(9.0f);
    first->setName("renamed");
    pool.Despawn(*first);
    pool.Despawn(*second);
    EXPECT_FALSE(first->isActive());
    EXPECT_FALSE(target);

    Object& nest = Object::create("nest");
    nest.setPosition({10.0f, 0.0f});
    // The place is counted from the parent: 10 + 5 = 15. The scale of 9 is back at the template's
    // 2.
    EXPECT_EQ(pool.Spawn(&moth, {5.0f, 0.0f}, 0.0f, &nest), first);
    EXPECT_EQ(first->position(), (Vec2{15.0f, 0.0f}));
    EXPECT_EQ(first->scale(), (Vec2{2.0f, 2.0f}));
    EXPECT_EQ(first->find<Moth>()->births, (std::vector<Vec2>{{1.0f, 2.0f}, {15.0f, 0.0f}}));
    EXPECT_EQ(pool.Spawn(&moth), second);
    EXPECT_NE(pool.Spawn(&otherMoth), first) << "another template of the same name";
    EXPECT_EQ(pool.Spawn(nullptr), nullptr);
}

TEST_F(PoolMngTest, GivesNobodyWhatSomebodyElseHasOrWhatIsGone) {
    Object* const twice = pool.Spawn(&moth);
    Object* const gone = pool.Spawn(&moth);
    pool.Despawn(*gone);
    pool.Despawn(*twice);
    // The second return must not put it into the pool again, or two callers would get the same
    // object.
    pool.Despawn(*twice);
    destroyNow(gone);
    EXPECT_EQ(pool.Spawn(&moth), twice);
    EXPECT_NE(pool.Spawn(&moth), twice);
}

TEST_F(PoolMngTest, EndsMonstersThatDoNotComeAgain) {
    float seconds = 30.0f;
    PoolMng::battle = {&Object::create("battle").add<BaseGameCtrl>(), nullptr, &seconds};
    // The key is the template's name without its folder, the value the second in which the last
    // one comes.
    pool.EnemyLastShow["moth"] = 30;
    pool.Preload(&moth, 2);
    const Ref<Object> early = pool.Spawn(&moth), late = pool.Spawn(&moth), next = pool.Spawn(&moth);
    pool.Despawn(*early);
    world.run(0.02f);
    EXPECT_TRUE(early) << "one more may still come in this second";

    // Now 30 is past. Returning one moth also clears away the one that was kept before.
    seconds = 30.5f;
    pool.Despawn(*late);
    world.run(0.02f);
    EXPECT_FALSE(early);
    EXPECT_FALSE(late);

    // Without its controller the battle no longer counts, and a returned moth is kept though the
    // clock is beyond 30.
    destroy(PoolMng::GetGameCtrl());
    world.run(0.02f);
    pool.Despawn(*next);
    world.run(0.02f);
    EXPECT_TRUE(next) << "the battle is over";
}

TEST_F(PoolMngTest, TakesEffectsBackWithTheirLastSpark) {
    const Template puff(
        "puff", element("Particles", {{"with", "ParticleEndCheck"}, {"duration", "0.1"}, {"life", "0.5"}}));
    Object* const first = pool.Spawn(&puff);
    // Sparks are born for 0.1 seconds and live for 0.5, so the last is gone by 0.6: still there at
    // 0.4, returned at 0.8. The rounds repeat to show that the check begins anew with each life.
    for (int life = 0; life < 3; ++life) {
        world.run(0.4f);
        EXPECT_TRUE(first->isActive());
        world.run(0.4f);
        EXPECT_FALSE(first->isActive());
        EXPECT_EQ(pool.Spawn(&puff), first);
    }
}
