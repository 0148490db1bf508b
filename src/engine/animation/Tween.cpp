/*
 * Stops tweens before their end, either one through its handle or those in the current world that
 * match a test.
 */
#include "engine/animation/Tween.h"

namespace {
Tweens& allTweens() { return World::current().part<Tweens>(); }
}  // namespace

void Tween::kill() const {
    if (isRunning()) allTweens().kill(*run);
}

void killTweens(const Object& object) {
    allTweens().killWhere([&object](const TweenRun& run) { return run.object.get() == &object; });
}

void killMoves(const Object& object) {
    allTweens().killWhere([&object](const TweenRun& run) {
        // One matching step, even one still to come, ends the whole row.
        return std::ranges::any_of(run.steps,
                                   [&object](const auto& step) { return step->moved.get() == &object; });
    });
}

void killAllTweens() {
    allTweens().killWhere([](const TweenRun&) { return true; });
}
