#pragma once
#include <deque>
#include <vector>

#include "engine/object/Routine.h"

// One started routine. Its place is used again; the number tells one use from the next.
struct RoutineRun {
    Component* owner = nullptr;
    Routine::Handle outermost;
    Routine::Handle innermost;  // where it goes on
    RoutineRun* before = nullptr;
    RoutineRun* after = nullptr;
    unsigned number = 1;
    bool isTimedCall = false;  // after() and every(): sleeps while its object is switched off
    bool isOverdue = false;    // its time came while it slept
    bool isRunning = false;
    bool isStopped = false;  // while running: it ends as soon as it waits
};

// Lets routines go on when their time has come, in the order in which that was. Warm, it allocates nothing.
class Scheduler {
public:
    ~Scheduler();

    RoutineTicket start(Component& owner, Routine routine, bool isTimedCall = false);
    void stop(RoutineTicket ticket);
    void stopRoutines(Component& owner) { stopAll(owner, false); }
    void stopTimedCalls(Component& owner) { stopAll(owner, true); }
    void wake(Component& owner);  // its object is switched on again

    void onStep(double gameSeconds);
    void onFrame(double realSeconds);

    void waitForTime(RoutineRun& run, double seconds, bool isReal);
    void waitForFrame(RoutineRun& run) { frameQueue.push_back(waiterOf(run)); }

private:
    struct Waiter {
        RoutineRun* run;
        unsigned number;
        bool isValid() const { return run->number == number; }
    };
    struct Timed {
        double due;
        unsigned long order;
        Waiter waiter;
        // The one that is due first stands at the top of the heap.
        bool operator<(const Timed& other) const {
            return due != other.due ? due > other.due : order > other.order;
        }
    };

    void stopAll(Component& owner, bool areTimedCalls);
    static Waiter waiterOf(RoutineRun& run) { return {&run, run.number}; }
    void makeRoom();
    void resume(Waiter waiter);
    void goOn(RoutineRun& run);
    void finish(RoutineRun& run);
    void resumeDue(std::vector<Timed>& heap, double now);

    std::deque<RoutineRun> runs;
    std::vector<RoutineRun*> freeRuns;
    std::vector<Timed> gameTimes, realTimes, tooSoon;
    std::vector<Waiter> frameQueue, frameScratch;
    double gameNow = 0.0, realNow = 0.0;
    unsigned long order = 0;
};
