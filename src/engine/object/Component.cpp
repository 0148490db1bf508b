/*
 * Connects a component with its object and with the current world. Place and name come from the
 * owner, while routines, timed calls and events go to the world's scheduler and event bus. Timed
 * calls are routines too, built from the two coroutines below and started with a flag that sets
 * them apart. reportFailure() counts errors and ends a component's work through setEnabled().
 */
#include "engine/object/Component.h"

#include <cmath>

#include "engine/base/Log.h"
#include "engine/object/Object.h"
#include "engine/object/World.h"

namespace {
constexpr int mostFailures = 10;

// Takes the call by value, since a coroutine outlives the function that started it.
Routine callAfter(float seconds, std::function<void()> call) {
    co_await waitSeconds(seconds);
    call();
}

// Counts from its start, so that a long row of calls does not drift. Those that it has slept through are one.
Routine callEvery(double seconds, std::function<void()> call) {
    double due = World::current().seconds() + seconds;
    while (true) {
        co_await waitSeconds(due - World::current().seconds());
        const double late = std::max(World::current().seconds() - due, 0.0);
        // Moves due on by whole intervals until it lies ahead. With an interval of 1 and due at
        // 10, waking at 13.5 is 3.5 late, so due becomes 14 and one call is made.
        due += seconds * (1.0 + std::floor(late / seconds));
        call();
    }
}
}  // namespace

std::string messageOf(const std::exception_ptr& error) {
    try {
        // Throwing it again is how its type can be found out. The pointer must hold an exception.
        std::rethrow_exception(error);
    } catch (const std::exception& known) {
        return known.what();
    } catch (...) {
        return "unknown error";
    }
}

const std::string& Component::name() const { return owner->name(); }
Vec2 Component::position() const { return owner->position(); }
void Component::setPosition(Vec2 position) { owner->setPosition(position); }

void Component::setEnabled(bool isOn) {
    if (enabled == isOn) return;
    enabled = isOn;
    // On an inactive object, or before creation, just the wish is recorded and the world is not
    // told.
    if (!owner->isActive() || !created) return;
    isOn ? World::current().enable(*this) : World::current().disable(*this);
}

RoutineTicket Component::start(Routine routine) {
    if (!owner->isActive()) {
        Log::error(name() + ": a routine can't start while the object is switched off");
        return {};
    }
    return World::current().scheduler.start(*this, std::move(routine));
}

void Component::stop(RoutineTicket ticket) { World::current().scheduler.stop(ticket); }
void Component::stopRoutines() { World::current().scheduler.stopRoutines(*this); }
void Component::stopTimedCalls() { World::current().scheduler.stopTimedCalls(*this); }

RoutineTicket Component::after(float seconds, std::function<void()> call) {
    return World::current().scheduler.start(*this, callAfter(seconds, std::move(call)), true);
}

RoutineTicket Component::every(float seconds, std::function<void()> call) {
    // Never shorter than one step: an interval of 0 would divide by zero in callEvery().
    return World::current().scheduler.start(
        *this, callEvery(std::max(seconds, World::stepSeconds), std::move(call)), true);
}

void reportFailure(Component& component, const char* where, const std::exception_ptr& error) {
    const std::string who = component.name() + ", " + component.type().name.text();
    Log::errorOnce(who + ", " + where + ": " + messageOf(error));
    // Errors with the same text are logged once but all of them count. The equality makes the
    // switching off happen at the tenth and not again with each later one.
    if (component.countFailure() == mostFailures) {
        Log::error(who + ": switched off after " + std::to_string(mostFailures) + " errors");
        component.setEnabled(false);
    }
}

EventBus& eventBus() { return World::current().events; }
