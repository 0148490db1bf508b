/*
 * Checks tweens: rows of steps on an object that world.run moves on in frames of 0.02 s. A row is
 * written as one chain, where with puts a step beside the one before it and the others follow in
 * turn. The tests stop the time between and at the ends of steps and compare with values worked
 * out by hand. They also cover how rows end early, by a kill, a destroyed object or a new life.
 */
#include "engine/animation/Tween.h"

#include <gtest/gtest.h>

#include "engine/base/Log.h"

namespace {
class Mover : public Component {
public:
    std::string done;
    Routine walk() {
        co_await tween(object()).moveTo({1, 0}, 0.1f);
        done += "there";
    }
};

class TweenTest : public testing::Test {
protected:
    World world;
    Object& object = Object::create("thing");
};
}  // namespace

TEST_F(TweenTest, RunsItsRowInOrderOnGameTime) {
    std::string said;
    tween(object)
        .moveTo({10, 0}, 0.1f)
        .with()
        .scaleTo(2.0f, 0.2f)
        .call([&] { said += "a"; })
        .wait(0.1f)
        .moveLocalYTo(5, 0.1f)
        .ease(Ease::In)
        .then([&] { said += "b"; });
    world.run(0.06f);
    // Without an ease the pace is even: 0.06 of 0.1 s is 6 of 10 units, and 0.06 of 0.2 s is 0.3
    // of the way from 1 to 2.
    EXPECT_NEAR(object.position().x, 6, 1e-4f);
    EXPECT_NEAR(object.scale().y, 1.3f, 1e-4f);
    world.setTimeScale(0);
    tween(object).rotateTo(90, 0.5f).inRealTime();
    world.run(0.5f);
    EXPECT_NEAR(object.position().x, 6, 1e-4f) << "the game is paused";
    EXPECT_EQ(object.rotation(), 90) << "but not everything";
    world.setTimeScale(1);
    world.run(0.14f);
    EXPECT_EQ(said, "a") << "0.2 s are ten frames";
    world.run(0.16f);
    // The rise began at 0.3 s, after the longer of the two first steps and the wait. At 0.36 s its
    // share is 0.6, squared by Ease::In to 0.36, and 0.36 of 5 is 1.8.
    EXPECT_NEAR(object.position().y, 1.8f, 1e-3f);
    world.run(0.04f);
    EXPECT_EQ(object.position(), (Vec2{10, 5}));
    EXPECT_EQ(said, "ab");
}

TEST_F(TweenTest, EndsAtOnceWithoutTime) {
    bool isDone = false;
    // A row without any length is over within its own statement, before a frame has run.
    const Tween tweened = tween(object).scaleTo(3, 0).then([&] { isDone = true; });
    EXPECT_TRUE(isDone);
    EXPECT_FALSE(tweened.isRunning());
    EXPECT_EQ(object.scale().x, 3);
    tween(object).call([] {}).loop();  // must come back
}

TEST_F(TweenTest, EndsWithItsObjectOrItsPooledLifeWithoutCompletion) {
    Mover& mover = Object::create("mover", &object).add<Mover>();
    int calls = 0;
    tween(mover).wait(0.1f).then([&] { ++calls; });
    tween(object).wait(0.1f).then([&] { ++calls; });
    object.setActive(false);
    world.run(0.1f);
    EXPECT_EQ(calls, 2) << "switched off is not gone";
    tween(object).wait(0.1f).then([&] { ++calls; });
    object.beginNextLife();
    // Started after beginNextLife, so that it is the destruction of its object that ends this one.
    tween(mover).wait(0.1f).then([&] { ++calls; });
    destroyNow(&mover.object());
    world.run(0.2f);
    EXPECT_EQ(calls, 2);
}

TEST_F(TweenTest, LoopsAndSwings) {
    int rounds = 0;
    tween(object).scaleTo(2, 0.1f).scaleTo(1, 0.1f).call([&] { ++rounds; }).loop(3);
    tween(object).moveXTo(1, 0.1f).moveLocalYTo(1, 0.1f).swing(1);
    world.run(0.3f);
    EXPECT_NEAR(object.position().y, 0, 1e-4f) << "back the same way, last change first";
    // Two steps forth take 0.2 s and y has gone back by 0.3 s, so x is next and still at 1.
    EXPECT_NEAR(object.position().x, 1, 1e-4f);
    world.run(0.3f);
    // The way back ended at 0.4 s. A second swing would have the object at 1, 1 by now.
    EXPECT_EQ(object.position(), Vec2{});
    EXPECT_EQ(rounds, 3);
}

TEST_F(TweenTest, ScalesByFactorsThatMeet) {
    object.setScale({-2, 2});
    for (int i = 0; i < 3; ++i) {
        // These begin at 0, 0.06 and 0.12 s and overlap. Each multiplies by 2 and 0.5 in the end,
        // so together they must leave the scale as it was, with the sign of x. Aiming at fixed
        // sizes taken from the moment of the start would not.
        tween(object).scaleBy({2, 0.5f}, 0.1f).scaleBy({0.5f, 2}, 0.1f);
        world.run(0.06f);
    }
    EXPECT_GT(object.scale().y, 0);
    EXPECT_LT(object.scale().y, 1.5f);
    world.run(0.2f);
    EXPECT_NEAR(object.scale().x, -2, 1e-4f);
    EXPECT_NEAR(object.scale().y, 2, 1e-4f) << "as large as before";
}

TEST_F(TweenTest, KillsOneOrMovesOrAll) {
    const Tween turn = tween(object).rotateTo(90, 1);
    const Tween grow = tween(object).scaleTo(2, 1);
    const Tween jump = tween(object).jumpTo({1, 0}, 2, 1);
    // A jump counts as a move, turning and growing don't.
    killMoves(object);
    EXPECT_TRUE(!jump.isRunning() && grow.isRunning());
    grow.kill();
    EXPECT_TRUE(!grow.isRunning() && turn.isRunning());
    // The row kills itself from its own call, so the step behind it must not run.
    tween(object).wait(0.02f).call([&] { killTweens(object); }).then([] {
        ADD_FAILURE() << "killed from within";
    });
    world.run(0.1f);
    EXPECT_FALSE(turn.isRunning());
}

TEST_F(TweenTest, KeepsItsPaceOnAPathAndInAJump) {
    const Vec2 corner[] = {{4, 0}, {4, 1}};
    tween(object).follow(corner, 0.5f);
    world.run(0.3f);
    // The path is 4 + 1 = 5 units long, so 0.3 of 0.5 s are 3 units. With equal time for both legs
    // x would be 4 already.
    EXPECT_NEAR(object.position().x, 3, 1e-4f);
    world.run(0.2f);
    EXPECT_EQ(object.position(), corner[1]);
    tween(object).jumpTo({4, 11}, 2, perSecond(10));
    world.run(0.5f);
    // 10 units at 10 per second take 1 s. Halfway y is 1 + 5, plus the full height 2 of the hop.
    EXPECT_NEAR(object.position().y, 8, 1e-3f) << "half of 10 units, on top of the hop";
    world.run(0.5f);
    EXPECT_EQ(object.position(), (Vec2{4, 11}));
}

TEST_F(TweenTest, CountsLargeAmountsToTheLastDigit) {
    const long long gold = 9'007'199'254'740'993;  // a double can't hold it
    long long shown = -1;
    tween(object).count(7LL, gold, 0.1f, [&](long long now) { shown = now; });
    // The start value is reported at once, before the first frame.
    EXPECT_EQ(shown, 7);
    world.run(0.1f);
    EXPECT_EQ(shown, gold);
}

TEST_F(TweenTest, LetsARoutineWaitAndSurvivesAnError) {
    Mover& mover = object.add<Mover>();
    mover.start(mover.walk());
    world.run(0.12f);
    EXPECT_EQ(mover.done, "there");
    Log::Catcher log;
    // The error must end up in the log under the object's name and not reach the test.
    tween(object).call([] { throw std::runtime_error("tripped"); });
    EXPECT_EQ(log.count("thing: tween: tripped"), 1);
}

TEST(Ease, KeepsBothEndsAndItsCharacter) {
    // Goes up to InOutBounce, so an ease placed behind it in the enum would be left out.
    for (int i = 0; i <= static_cast<int>(Ease::InOutBounce); ++i) {
        EXPECT_EQ(eased(static_cast<Ease>(i), 0), 0);
        EXPECT_EQ(eased(static_cast<Ease>(i), 1), 1);
    }
    // This one overshoots its end before it settles there.
    EXPECT_GT(eased(*parseEase("outBack"), 0.7f), 1);
    EXPECT_EQ(eased(*parseEase("in"), 0.5f), 0.25f);
    EXPECT_FALSE(parseEase("outbakc"));
}
