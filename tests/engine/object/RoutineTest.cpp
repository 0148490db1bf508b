/*
 * Checks coroutines that run on a component, timed calls and events, above all when they end.
 * Worker offers small routines that write into its string done, so that its text shows how far
 * they came and in which order. The tests start them, let the world run for an exact time and read
 * the text. Routines, timed calls and listeners depend on the component that started them, so
 * hiding or destroying its object is part of many cases.
 */
#include <gtest/gtest.h>

#include <memory>

#include "engine/base/Log.h"
#include "engine/object/World.h"

namespace {
class Worker : public Component {
public:
    std::string done;

    Routine count(int times) {
        for (int i = 0; i < times; ++i) {
            co_await waitSeconds(0.1);
            done += std::to_string(i);
        }
    }
    Routine both() {
        // Waiting for another routine lasts until that one has ended, so "!" can't come before
        // "01".
        co_await count(2);
        done += "!";
        co_await nextFrame();
        done += "?";
    }
    Routine endItself() {
        co_await waitSeconds(0.1);
        destroyNow(&object());
        // The object is gone for others, but its memory lasts through this frame, so the running
        // code may still touch its fields. The next co_await is where it ends.
        done += "still here";
        co_await waitSeconds(0.1);
        ADD_FAILURE() << "its object is gone";
    }
    Routine fail() {
        co_await nextFrame();
        throw std::runtime_error("tripped");
    }
    Routine takeAlong(RoutineTicket other) {
        // A guard: shared_ptr calls its deleter even for a null pointer, so the other routine is
        // stopped when this one's frame is destroyed. That makes one stop happen in the middle of
        // another.
        const std::shared_ptr<void> end(nullptr, [this, other](void*) { stop(other); });
        co_await waitSeconds(1);
    }
    Routine hurry() {
        while (true) co_await waitSeconds(0);
    }
    Routine note(double seconds) {
        co_await waitSeconds(seconds);
        done += "now";
    }
    Routine real() {
        co_await waitRealSeconds(0.1);
        done += "real";
    }
};

class RoutineTest : public testing::Test {
protected:
    World world;
    Worker& worker = Object::create("worker").add<Worker>();
};
}  // namespace

TEST_F(RoutineTest, WaitsForGameTimeAndForOthers) {
    worker.start(worker.both());
    world.run(0.1f);
    EXPECT_EQ(worker.done, "0") << "five steps are 0.1 s";
    // Game time stands still now, so count() stays at "0" while the wait in real seconds goes on.
    world.setTimeScale(0);
    worker.start(worker.real());
    world.run(0.2f);
    EXPECT_EQ(worker.done, "0real");
    world.setTimeScale(1);
    // Together 0.24 s of game time: "1!" comes at 0.2 s, and "?" one frame later.
    world.run(0.14f);
    EXPECT_EQ(worker.done, "0real1!?");
}

TEST_F(RoutineTest, ThoseThatHardlyWaitHoldUpNobody) {
    // A wait of zero seconds in an endless loop must still give way, or the run would never
    // return.
    worker.start(worker.hurry());
    worker.start(worker.note(0.1005));
    world.run(0.1f);
    EXPECT_EQ(worker.done, "now");
}

TEST_F(RoutineTest, EndsWithItsObjectAlsoFromWithin) {
    const Log::Catcher log;
    worker.start(worker.count(9));
    // Hiding the object ends its routines for good; showing it again doesn't resume them.
    worker.object().setActive(false);
    worker.object().setActive(true);
    world.run(0.5f);
    EXPECT_EQ(worker.done, "");

    worker.start(worker.takeAlong(worker.start(worker.count(9))));
    worker.stopRoutines();
    world.run(0.5f);
    EXPECT_EQ(worker.done, "");

    worker.start(worker.fail());
    // Destroys the worker, so nothing after the next run may use it.
    worker.start(worker.endItself());
    world.run(0.5f);
    EXPECT_EQ(log.count("worker, Worker, routine: tripped"), 1);
    EXPECT_EQ(log.errors().size(), 1u);
}

TEST_F(RoutineTest, TimedCallsKeepTheirBeatAndCanBeStopped) {
    int beats = 0;
    const RoutineTicket beat = worker.every(0.05f, [&beats] { ++beats; });
    worker.start(worker.count(20));
    world.run(10.0f);
    // 10 / 0.05 = 200, although the beat is no multiple of the 0.02 s step. Rounded up to 0.06 s
    // each time it would be only 166.
    EXPECT_EQ(beats, 200);
    worker.stopRoutines();
    world.run(0.1f);
    // stopRoutines() ends count() but not the timed call, which needs its own ticket.
    EXPECT_EQ(beats, 202);
    worker.stop(beat);
    world.run(1.0f);
    EXPECT_EQ(beats, 202);
}

TEST_F(RoutineTest, TimedCallsSleepWhileTheirObjectIsHidden) {
    int beats = 0;
    worker.every(1.0f, [&beats] { ++beats; });
    worker.after(0.5f, [this] { worker.done += "after"; });
    worker.object().setActive(false);
    world.run(10.5f);
    EXPECT_EQ(worker.done, "");
    worker.object().setActive(true);
    // No time passes here, yet both overdue calls come. The ten missed beats become a single one,
    // and the next follows at 11 s as if nothing had happened.
    world.advance(0.0f);
    EXPECT_EQ(worker.done, "after");
    EXPECT_EQ(beats, 1) << "right again in the first frame, also without a step";
    world.run(0.5f);
    EXPECT_EQ(beats, 2) << "and on its old beat";

    worker.object().setActive(false);
    worker.object().beginNextLife();
    worker.object().setActive(true);
    world.run(2.0f);
    EXPECT_EQ(beats, 2) << "a pool hands it out without the calls of its last life";
}

TEST_F(RoutineTest, EventsReachWhoListensAtThatMoment) {
    constexpr Event<int> rang{"Rang"};
    // Has the same name but carries no number, so it counts as another event; "other" must not
    // turn up.
    constexpr Event<> rangWithoutNumber{"Rang"};
    std::string heard;
    Worker& second = Object::create("second").add<Worker>();
    worker.listen(rang, [&](int number) {
        heard += std::to_string(number);
        if (number == 1) {
            destroyNow(&second.object());
            // Added while the event is being fired: it misses the 1 and hears from the 2 on.
            worker.listen(rang, [&](int) { heard += "new"; });
        }
    });
    second.listen(rang, [&](int) { heard += "second"; });
    worker.listen(rangWithoutNumber, [&] { heard += "other"; });
    fire(rang, 1);
    fire(rang, 2);
    EXPECT_EQ(heard, "12new");
    // Takes away the listener that was added last and leaves the first, hence a 3 without another
    // "new".
    eventBus().stopListening(worker, rang);
    fire(rang, 3);
    EXPECT_EQ(heard, "12new3");
}
