/*
 * Keeps a pool of runs and plays each as a row of groups, a group being the steps that run side by
 * side. make() hands out a place; start() lists the run and plays it with no time passed, which
 * begins the first group. From then on onFrame() passes time through advance() to play(), which
 * shows the current group and enters the next when it is over. A finished run stays listed until
 * onFrame() drops it and frees its place.
 */
#include "engine/animation/Tweens.h"

#include <algorithm>

#include "engine/base/Log.h"

namespace {
// Frames add up to a little less than the time that was asked for.
constexpr float grace = 0.001f;
constexpr std::size_t commonSteps = 4;  // more than most tweens have
constexpr std::size_t fewestPlaces = 64;

void enterSteps(TweenRun& run, std::size_t first, std::size_t last) {
    run.first = first;
    run.last = last;
    run.length = 0.0f;
    for (std::size_t i = first; i < last; ++i) {
        TweenStep& step = *run.steps[i];
        // The start value is read on the first entry only, after earlier steps have changed it;
        // later loops and the way back keep it.
        if (!std::exchange(step.hasBegun, true)) step.begin();
        step.shown = -1.0f;
        run.length = std::max(run.length, step.seconds);
    }
}

void enterFrom(TweenRun& run, std::size_t first) {
    std::size_t last = first + 1;
    while (last < run.steps.size() && run.steps[last]->isWithLast) ++last;
    enterSteps(run, first, last);
}

void enterBefore(TweenRun& run, std::size_t last) {
    std::size_t first = last - 1;
    while (first > 0 && run.steps[first]->isWithLast) --first;
    enterSteps(run, first, last);
}

bool enterNextLoop(TweenRun& run) {
    // A count of 1 drops to 0 and ends here; a negative one skips the test and goes on.
    if (run.loops > 0 && --run.loops == 0) return false;
    const auto takesTime = [](const auto& step) { return step->seconds > 0.0f; };
    if (std::ranges::none_of(run.steps, takesTime)) return false;  // or it would never come back
    if (run.turnsBack) {
        run.isBackwards = !run.isBackwards;
        enterSteps(run, run.first, run.last);
        return true;
    }
    // Back to front, so that the earliest start wins: after 0 to 5 to 9 it goes to 5, then to 0.
    for (std::size_t i = run.steps.size(); i-- > 0;) run.steps[i]->rewind();
    enterFrom(run, 0);
    return true;
}

bool enterNext(TweenRun& run) {
    if (run.isBackwards && run.first > 0) {
        enterBefore(run, run.first);
    } else if (!run.isBackwards && run.last < run.steps.size()) {
        enterFrom(run, run.last);
    } else {
        return enterNextLoop(run);
    }
    return true;
}

void showSteps(TweenRun& run, float time) {
    // With lengths 1 and 0.4 side by side, the shorter step stands still on the way back until 0.6
    // has passed.
    if (run.isBackwards) time = run.length - time;
    for (std::size_t i = run.first; i < run.last && !run.isOver; ++i) {
        TweenStep& step = *run.steps[i];
        const float momentary = run.isBackwards ? 0.0f : 1.0f;
        const float share = step.seconds > 0.0f ? std::clamp(time / step.seconds, 0.0f, 1.0f) : momentary;
        // An unchanged share is not shown again, so a call runs once per entry.
        if (share != std::exchange(step.shown, share)) step.show(eased(step.ease, share));
    }
}
}  // namespace

// As many again, so that a battle soon has enough.
void Tweens::makeRoom() {
    const std::size_t wanted = std::max(2 * places.size(), fewestPlaces);
    freePlaces.reserve(wanted);
    runs.reserve(wanted);
    while (places.size() < wanted) {
        // A deque that grows at its back leaves its elements in place, so pointers to runs stay
        // valid.
        freePlaces.push_back(&places.emplace_back());
        freePlaces.back()->steps.reserve(commonSteps);
    }
}

TweenRun& Tweens::make(Living& owner, Object& object) {
    if (freePlaces.empty()) makeRoom();
    TweenRun& run = *freePlaces.back();
    freePlaces.pop_back();
    TweenRun fresh;
    fresh.steps.swap(run.steps);  // keeps its memory
    fresh.number = run.number;
    fresh.owner = &owner;
    fresh.object = &object;
    run = std::move(fresh);
    return run;
}

void Tweens::start(TweenRun& run) {
    run.isFresh = isBeforeMoves;
    runs.push_back(&run);
    advance(run, 0.0f);
}

void Tweens::onFrame(float seconds, float) {
    isBeforeMoves = false;
    // Cut, so that what pops up after a long load still pops.
    const float realSeconds = World::current().realFrameSeconds();
    // The count is taken first: what a call starts meanwhile waits for the next frame.
    for (std::size_t i = 0, count = runs.size(); i < count; ++i) {
        TweenRun& run = *runs[i];
        const float passed = run.isReal ? realSeconds : seconds;
        if (!std::exchange(run.isFresh, false) && run.isAlive() && passed > 0.0f) advance(run, passed);
    }
    std::erase_if(runs, [this](TweenRun* run) {
        if (run->isAlive()) return false;
        freePlaces.push_back(run);
        return true;
    });
}

void Tweens::advance(TweenRun& run, float seconds) {
    run.isRunning = true;
    run.time += seconds;
    try {
        play(run);
    } catch (...) {
        const Object* const object = run.object.get();
        Log::error((object ? object->name() : "somebody gone") +
                   ": tween: " + messageOf(std::current_exception()));
        run.isOver = true;
    }
    run.isRunning = false;
    if (run.isOver) end(run);
}

void Tweens::play(TweenRun& run) {
    bool goesOn = true;
    while (goesOn) {
        if (!run.owner.get()) run.isOver = true;
        const bool isLast = run.time >= run.length - grace;
        showSteps(run, isLast ? run.length : run.time);
        if (run.isOver) return;
        if (!isLast) break;
        // The rest goes to the next group: 0.35 of 0.3 leaves 0.05.
        run.time -= run.length;
        goesOn = enterNext(run);
    }
    if (run.onChange) run.onChange();
    if (goesOn || run.isOver) return;
    // Set before the call, so that handles and killWhere() already take the run as ended.
    run.isOver = true;
    if (run.onEnd) run.onEnd();
}

void Tweens::kill(TweenRun& run) {
    run.isOver = true;
    // While play() is at work the run is only marked, as end() would destroy the step or function
    // still executing; advance() ends it afterwards.
    if (!run.isRunning) end(run);
}

void Tweens::end(TweenRun& run) {
    // Handles keep the old number, so they no longer match once the place is used again.
    ++run.number;
    run.steps.clear();
    run.onChange = nullptr;
    run.onEnd = nullptr;
}
