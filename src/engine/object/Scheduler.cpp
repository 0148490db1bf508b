/*
 * Runs coroutines on game time, real time and frames. A started routine runs at once up to its
 * first wait, which files a waiter in one of two heaps ordered by due time or in the frame queue.
 * onStep and onFrame move the clocks and resume what has fallen due, and goOn passes a run that is
 * done or stopped to finish. Waiters stay filed when their run ends: its number moves on, so they
 * no longer match and are dropped.
 */
#include "engine/object/Scheduler.h"

#include <algorithm>

#include "engine/object/Component.h"
#include "engine/object/Object.h"
#include "engine/object/World.h"

namespace {
// Steps add up to a little less or more than the time that was asked for.
constexpr double grace = 0.001;

Scheduler& scheduler() { return World::current().scheduler; }
}  // namespace

std::coroutine_handle<> Routine::promise_type::finish() noexcept {
    // With no caller, control returns to goOn. Otherwise the waiting routine goes straight on and
    // is the one that its next wait resumes.
    if (!caller) return std::noop_coroutine();
    run->innermost = caller;
    return caller;
}

std::coroutine_handle<> Routine::await_suspend(Handle waiting) {
    promise_type& inner = handle.promise();
    inner.run = waiting.promise().run;
    inner.caller = waiting;
    inner.run->innermost = handle;
    return handle;
}

void WaitForTime::await_suspend(Routine::Handle waiting) const {
    scheduler().waitForTime(*waiting.promise().run, seconds, isReal);
}
void WaitForFrame::await_suspend(Routine::Handle waiting) const {
    scheduler().waitForFrame(*waiting.promise().run);
}

Scheduler::~Scheduler() {
    for (RoutineRun& run : runs) {
        if (run.outermost) run.outermost.destroy();
    }
}

// As many again, so that a battle soon has enough.
void Scheduler::makeRoom() {
    const std::size_t wanted = std::max<std::size_t>(2 * runs.size(), 64);
    // Room for all runs, so that finish can give one back without allocating: 64 at first, then
    // 128. The deque keeps older runs at their addresses.
    freeRuns.reserve(wanted);
    while (runs.size() < wanted) freeRuns.push_back(&runs.emplace_back());
}

RoutineTicket Scheduler::start(Component& owner, Routine routine, bool isTimedCall) {
    if (freeRuns.empty()) makeRoom();
    RoutineRun& run = *freeRuns.back();
    freeRuns.pop_back();
    run.owner = &owner;
    run.outermost = run.innermost = std::exchange(routine.handle, nullptr);
    run.outermost.promise().run = &run;
    run.isTimedCall = isTimedCall;
    run.isOverdue = false;
    run.isStopped = false;
    run.before = nullptr;
    run.after = owner.routines;
    if (run.after) run.after->before = &run;
    owner.routines = &run;
    // Taken before goOn, since a routine that does not wait is finished there and its number moves
    // on; stop then ignores the ticket.
    const RoutineTicket ticket{&run, run.number};
    goOn(run);
    return ticket;
}

void Scheduler::stop(RoutineTicket ticket) {
    if (!ticket.run || ticket.run->number != ticket.number) return;
    if (ticket.run->isRunning) {
        ticket.run->isStopped = true;
    } else {
        finish(*ticket.run);
    }
}

void Scheduler::stopAll(Component& owner, bool areTimedCalls) {
    for (RoutineRun* run = owner.routines; run;) {
        // A run that is running now is only marked by stop and stays in the list, so without
        // isStopped this loop would not end.
        const bool isMeant = run->isTimedCall == areTimedCalls && !run->isStopped;
        if (isMeant) stop({run, run->number});
        run = isMeant ? owner.routines : run->after;  // what it held may have stopped others, too
    }
}

void Scheduler::wake(Component& owner) {
    for (RoutineRun* run = owner.routines; run; run = run->after) {
        if (std::exchange(run->isOverdue, false)) waitForFrame(*run);
    }
}

void Scheduler::waitForTime(RoutineRun& run, double seconds, bool isReal) {
    std::vector<Timed>& heap = isReal ? realTimes : gameTimes;
    // Due a little early: half a second asked for at 2.0 is due at 2.499, so a clock that reads
    // 2.49999 still wakes it.
    heap.push_back({(isReal ? realNow : gameNow) + seconds - grace, ++order, waiterOf(run)});
    std::push_heap(heap.begin(), heap.end());
}

void Scheduler::onStep(double gameSeconds) {
    gameNow = gameSeconds;
    resumeDue(gameTimes, gameNow);
}

void Scheduler::onFrame(double realSeconds) {
    realNow = realSeconds;
    frameScratch.swap(frameQueue);  // who waits again meanwhile has its turn next time
    for (const Waiter waiter : frameScratch) resume(waiter);
    frameScratch.clear();
    resumeDue(realTimes, realNow);
}

void Scheduler::resumeDue(std::vector<Timed>& heap, double now) {
    // Waits filed during this call get a higher order. Without that limit, a routine that waits
    // for 0 seconds in a loop would keep this call from returning.
    const unsigned long last = order;
    while (!heap.empty() && heap.front().due <= now) {
        const Timed next = heap.front();
        std::pop_heap(heap.begin(), heap.end());
        heap.pop_back();
        if (next.order <= last) {
            resume(next.waiter);
        } else {
            tooSoon.push_back(next);  // has begun to wait just now: it must not hold up the others
        }
    }
    for (const Timed& next : tooSoon) {
        heap.push_back(next);
        std::push_heap(heap.begin(), heap.end());
    }
    tooSoon.clear();
}

void Scheduler::resume(Waiter waiter) {
    if (!waiter.isValid()) return;
    // A timed call of an inactive object is only marked and stands in no queue; wake puts it into
    // the frame queue later.
    waiter.run->isOverdue = waiter.run->isTimedCall && !waiter.run->owner->object().isActive();
    if (!waiter.run->isOverdue) goOn(*waiter.run);
}

void Scheduler::goOn(RoutineRun& run) {
    run.isRunning = true;
    run.innermost.resume();
    run.isRunning = false;
    if (!run.isStopped && !run.outermost.done()) return;
    if (const std::exception_ptr error = run.outermost.promise().error) {
        reportFailure(*run.owner, "routine", error);
    }
    finish(run);
}

void Scheduler::finish(RoutineRun& run) {
    (run.before ? run.before->after : run.owner->routines) = run.after;
    if (run.after) run.after->before = run.before;
    // Must come before the place is free again: destroying the frame below may start a new routine
    // in it, which needs its own number.
    ++run.number;
    const Routine::Handle done = std::exchange(run.outermost, nullptr);
    freeRuns.push_back(&run);
    done.destroy();  // last, since what it held may start or stop others
}
