/*
 * Checks particles and trails by the number and place of the shapes on the stage after the world
 * has run for a while. The times add up within a test, since each run goes on where the last one
 * ended.
 */
#include <gtest/gtest.h>

#include "engine/object/Object.h"
#include "engine/render/Marker.h"
#include "engine/render/Particles.h"
#include "engine/render/Stage.h"
#include "engine/render/Trail.h"

namespace {
class EffectsTest : public testing::Test {
protected:
    // The stage is called up before any effect is made, so it is there from the first frame.
    EffectsTest() { Stage::current(); }
    int shapesAfter(float seconds) {
        world.run(seconds);
        return Stage::current().list().size();
    }
    World world;
};

Particles& addBurst(Object& object, int count, float life) {
    Particles& particles = object.add<Particles>();
    // Stopped before the settings change, so that the burst waits for play and uses the values
    // below.
    particles.stop();
    particles.settings.loops = false;
    particles.settings.duration = 0.1f;
    particles.settings.rate = 0.0f;
    particles.settings.burst = count;
    // Both ends of the range are equal, so the particles' end can be foretold.
    particles.settings.life = {life, life};
    return particles;
}
}  // namespace

TEST_F(EffectsTest, TellsOnceWhenTheLastParticleOfAllIsGone) {
    Object& effect = Object::create("effect");
    Particles& sparks = addBurst(effect, 5, 0.2f);
    addBurst(Object::create("smoke", &effect), 3, 0.5f);
    int stopped = 0;
    sparks.onStopped([&stopped] { ++stopped; });
    sparks.play();
    // Play on the parent starts the child too: 5 + 3 at 0.1 s. By 0.3 s the sparks with their 0.2
    // s are gone, and by 0.7 s the smoke as well. Only then is the end reported.
    EXPECT_EQ(shapesAfter(0.1f), 8);
    EXPECT_EQ(shapesAfter(0.2f), 3);
    EXPECT_EQ(stopped, 0);
    EXPECT_EQ(shapesAfter(0.4f), 0);
    EXPECT_EQ(stopped, 1);
    sparks.play();
    EXPECT_EQ(shapesAfter(1.0f), 0);
    EXPECT_EQ(stopped, 2);
}

TEST_F(EffectsTest, ParticlesComeAtTheirRateWithinThePool) {
    Particles& smoke = Object::create("smoke").add<Particles>();
    smoke.settings.rate = 50.0f;
    smoke.settings.life = {0.5f, 0.5f};
    // Without speed the particles do not drift off the canvas, where they would not be counted.
    smoke.settings.speed = {};
    // 50 a second that live half a second each make 25 at a time.
    EXPECT_NEAR(shapesAfter(2.0f), 25, 1);
    smoke.settings.life = {10.0f, 10.0f};
    // Five seconds would bring 250 more, none of which dies in that time, so the limit of the pool
    // decides.
    EXPECT_EQ(shapesAfter(5.0f), smoke.settings.most);
    smoke.object().setActive(false);
    smoke.object().setActive(true);
    EXPECT_LE(shapesAfter(0.02f), 1) << "the next life begins without the particles of the last one";
}

TEST_F(EffectsTest, ATrailFollowsAndEnds) {
    Object& shot = Object::create("shot");
    Trail& trail = shot.add<Trail>();
    for (int i = 0; i < 50; ++i) {
        shot.setPosition({0.05f * static_cast<float>(i), 0.0f});
        world.run(0.02f);
    }
    // The trail lasts 0.3 s, which is 15 steps of 0.02 s with 0.05 units each: 0.75 units behind
    // the shot.
    const float length = 0.3f / 0.02f * 0.05f;
    float first = 1e6f;
    for (const DrawList::Vertex& corner : Stage::current().list().drawn().vertices)
        first = std::min(first, corner.place.x);
    // The corners are in canvas units, 100 to a unit of the world.
    EXPECT_NEAR(first / 100.0f, shot.position().x - length, 0.1f);
    trail.clear();
    shot.setPosition({-3.0f, 0.0f});
    EXPECT_EQ(shapesAfter(0.02f), 0) << "no streak from where it was";
}
