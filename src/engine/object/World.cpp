/*
 * Drives the scene: advance turns real time into fixed steps and one frame, and calls component
 * hooks, the world's parts and the scheduler in a set order. Hooks may add, switch off or end
 * objects while a loop runs, so loops go by index, hook lists get holes instead of shrinking, and
 * ended objects are deleted later, in sweep. Components are created, enabled and then started; at
 * their end they are disabled before they are destroyed. A new scene takes over at the end of a
 * frame, once the old one has been swept.
 */
#include "engine/object/World.h"

#include <algorithm>
#include <cassert>
#include <cmath>

#include "engine/base/Log.h"
#include "engine/object/FreeLists.h"

namespace {
World* current = nullptr;
}  // namespace

World::World() {
    assert(!::current && "there is one world at a time");
    ::current = this;
    scene = new Object("Scene");
    kept = new Object("Kept");
    activate(*scene);
    activate(*kept);
}

World::~World() {
    end(*scene);
    if (nextScene) end(*nextScene);
    end(*kept);
    sweep();
    // Parts go in reverse order, while current is still set, so that their destructors can reach
    // the world.
    for (auto part = partOrder.rbegin(); part != partOrder.rend(); ++part) {
        std::erase_if(parts, [part](const auto& known) { return known.second.get() == *part; });
    }
    ::current = nullptr;
}

World& World::current() {
    assert(::current && "no world yet");
    return *::current;
}

bool World::isBeat(float beats) const {
    // True in the frame in which the beat count passes a whole number. With 2 beats a second, a
    // frame of 0.1 that ends at 1.05 goes from 1.9 to 2.1, so it is one.
    return std::floor(realTime * beats) != std::floor((realTime - lastRealFrame) * beats);
}

void World::addPart(std::unique_ptr<WorldPart>& place, std::unique_ptr<WorldPart> part) {
    place = std::move(part);
    const auto isEarlier = [](const WorldPart* one, const WorldPart* other) {
        return one->order() < other->order();
    };
    const auto at = std::upper_bound(partOrder.begin(), partOrder.end(), place.get(), isEarlier);
    // A part put in at or before the running one pushes that one back. With turn 2 and a new part
    // at 1, the running part moves to 3; without the shift it would be called twice.
    if (at - partOrder.begin() <= static_cast<std::ptrdiff_t>(turn))
        ++turn;  // whoever made it goes on where it was
    partOrder.insert(at, place.get());
}

template <class Call>
void World::callParts(Call call) {
    // The index is a member so that addPart can shift it. Calls must not nest: an inner round
    // leaves it at the end and cuts the outer one short.
    for (turn = 0; turn < partOrder.size(); ++turn) {
        try {
            call(*partOrder[turn]);
        } catch (...) {  // mostly of somebody who listens to it
            Log::errorOnce("a part of the world: " + messageOf(std::current_exception()));
        }
    }
}

void World::setTimeScale(float value) { scale = std::isfinite(value) ? std::clamp(value, 0.0f, 3.0f) : 1.0f; }

// ---- the loop ----

void World::advance(float seconds) {
    seconds = std::isfinite(seconds) ? std::max(seconds, 0.0f) : 0.0f;
    realTime += seconds;
    callParts([=, this](WorldPart& part) {
        startWaiting();  // a finger may come down on what the part before has made
        part.beforeFrame(seconds);
    });
    // A long hang counts in full for realTime, but is played as mostSeconds at the most, which
    // limits the steps to catch up on.
    const float played = std::min(seconds, mostSeconds) * scale;
    owed += played;
    // The small tolerance keeps rounding from putting off a step that is due by a whole frame;
    // owed may then fall just below zero.
    while (owed > stepSeconds - 1e-5f) {
        owed -= stepSeconds;
        step();
        if (scale == 0.0f) owed = 0.0f;  // somebody has paused the game
    }
    frame(played, seconds);
}

void World::run(float seconds) {
    for (int count = static_cast<int>(std::lround(seconds / stepSeconds)); count > 0; --count)
        advance(stepSeconds);
}

void World::step() {
    ++steps;
    gameTime = static_cast<double>(steps) / stepsPerSecond;  // exact, however long it runs
    // Component hooks come before the parts, and routines last, so that a routine which wakes in
    // this step finds the work of both done.
    callHooks(StepList, "onPhysicsStep", [](Component& component) { component.onPhysicsStep(stepSeconds); });
    callParts([](WorldPart& part) { part.onStep(stepSeconds); });
    scheduler.onStep(gameTime);
}

void World::frame(float seconds, float realSeconds) {
    lastFrame = seconds;
    lastRealFrame = std::min(realSeconds, mostSeconds);
    callHooks(FrameList, "onFrame", [seconds](Component& component) { component.onFrame(seconds); });
    scheduler.onFrame(realTime);
    callParts([=](WorldPart& part) { part.onFrame(seconds, realSeconds); });
    callHooks(LateList, "onLateFrame", [seconds](Component& component) { component.onLateFrame(seconds); });
    // Objects given to destroy end here, after the last hooks of the frame. The scene changes
    // after that, so afterFrame already meets the new one.
    sweep();
    if (nextScene) endScene();
    callParts([](WorldPart& part) { part.afterFrame(); });
}

template <class Hook>
void World::callHooks(List list, const char* where, Hook hook) {
    startWaiting();
    std::vector<Component*>& all = lists[list];
    // Holes are closed only here, before the walk, so no index shifts during it. Places are
    // counted anew because leave relies on them: in A, hole, C the place of C goes from 2 to 1.
    if (std::exchange(hasHoles[list], false)) {
        std::erase(all, nullptr);
        for (std::size_t i = 0; i < all.size(); ++i) all[i]->places[list] = static_cast<int>(i);
    }
    for (std::size_t i = 0, count = all.size(); i < count; ++i) {  // who joins now has its turn next time
        if (Component* const component = all[i]) guarded(*component, where, [&] { hook(*component); });
    }
}

void World::startWaiting() {
    // onStarted may enable others, which join the end of this list and start in the same pass. One
    // switched off meanwhile is skipped and queued again by its next enable.
    for (std::size_t i = 0; i < toStart.size(); ++i) {
        Component* const component = toStart[i];
        if (!component || !component->working || component->started) continue;
        component->started = true;
        guarded(*component, "onStarted", [component] { component->onStarted(); });
    }
    toStart.clear();
}

// ---- on and off ----

void World::collect(Object& top, bool active) {
    top.activeInTree = active;
    for (Component* component : top.own) scratch.emplace_back(component);
    for (Object* part : top.parts) {
        // A part that is switched off itself is left out with all below it, whatever happens
        // above.
        if (part->selfActive) collect(*part, active);
    }
}

// First all are created, then all are enabled: an enabled hook may use any part of its template.
void World::activate(Object& top) {
    // scratch serves as a stack: a hook that switches on another tree works above last and cuts
    // back to its own first, so this range stays whole.
    const std::size_t first = scratch.size();
    collect(top, true);
    const std::size_t last = scratch.size();
    for (std::size_t i = first; i < last; ++i) {
        Component* const component = scratch[i];
        if (!component || component->created || !component->owner->activeInTree) continue;
        component->created = true;
        guarded(*component, "onCreated", [component] { component->onCreated(); });
    }
    for (std::size_t i = first; i < last; ++i) {
        Component* const component = scratch[i];
        // Checked again, since a hook of the first pass may have switched the object off.
        if (!component || !component->owner->activeInTree) continue;
        if (component->enabled) enable(*component);
        // Also for components that are not enabled: timed calls sleep by the state of the object
        // alone.
        scheduler.wake(*component);
    }
    scratch.resize(first);
}

void World::tell(const char* hook, const std::function<void(Component&)>& call) {
    const std::size_t first = scratch.size();
    for (Object* root : {kept, scene}) {
        if (root->activeInTree) collect(*root, true);
    }
    // All are gathered before the first call, so calls may change the tree; whoever stops working
    // meanwhile is left out.
    for (std::size_t i = first, last = scratch.size(); i < last; ++i) {
        Component* const component = scratch[i];
        if (component && component->working) guarded(*component, hook, [&] { call(*component); });
    }
    scratch.resize(first);
}

void World::deactivate(Object& top) {
    const std::size_t first = scratch.size();
    // Marks the whole tree inactive before the first onDisabled, which is how disable knows to
    // stop routines.
    collect(top, false);
    for (std::size_t i = first, last = scratch.size(); i < last; ++i) {
        if (Component* const component = scratch[i]) disable(*component);
    }
    scratch.resize(first);
}

void World::wake(Component& component) {
    component.created = true;
    guarded(component, "onCreated", [&component] { component.onCreated(); });
    if (component.enabled && component.owner->activeInTree) enable(component);
}

void World::enable(Component& component) {
    if (component.working) return;
    component.working = true;
    const ComponentType& type = *component.kind;
    if (type.has(ComponentType::PhysicsStep)) join(component, StepList);
    if (type.has(ComponentType::Frame)) join(component, FrameList);
    // The lists are joined before onEnabled runs, so a component that switches itself off in that
    // hook leaves them properly.
    if (type.has(ComponentType::LateFrame)) join(component, LateList);
    if (!component.started) toStart.emplace_back(&component);
    guarded(component, "onEnabled", [&component] { component.onEnabled(); });
}

void World::disable(Component& component) {
    if (!component.working) return;
    component.working = false;
    for (const List list : {StepList, FrameList, LateList}) leave(component, list);
    // Routines end only when the object is off, not when just the component is disabled. Timed
    // calls are kept and sleep.
    if (!component.owner->activeInTree) component.stopRoutines();
    guarded(component, "onDisabled", [&component] { component.onDisabled(); });
}

void World::join(Component& component, List list) {
    component.places[list] = static_cast<int>(lists[list].size());
    lists[list].push_back(&component);
}

void World::leave(Component& component, List list) {
    const int place = std::exchange(component.places[list], -1);
    if (place < 0) return;
    // Only emptied, since callHooks may be walking this list; erasing would make it skip the next
    // component.
    lists[list][place] = nullptr;
    hasHoles[list] = true;
}

// ---- the end ----

void World::end(Component& component) {
    if (component.hasEnded()) return;
    disable(component);
    component.stopRoutines();
    component.stopTimedCalls();
    // Only a component that had its onCreated hears of its end.
    if (component.created) guarded(component, "onDestroyed", [&component] { component.onDestroyed(); });
    component.Living::end();
}

void World::end(Object& top) {
    if (top.hasEnded()) return;
    // The active tree is disabled as a whole first, so each onDisabled there runs before the first
    // onDestroyed below.
    if (top.activeInTree) deactivate(top);
    top.selfActive = false;
    const auto endAll = [this](const auto& again, Object& object) -> void {
        for (std::size_t i = 0; i < object.own.size(); ++i) end(*object.own[i]);
        for (std::size_t i = 0; i < object.parts.size(); ++i) again(again, *object.parts[i]);
        object.Living::end();
    };
    endAll(endAll, top);
    top.detach();
    // Only the top is queued for deletion; it stays in memory until sweep, even after destroyNow.
    ended.push_back(&top);
}

void World::sweep() {
    // Ending one may request the end of others; they join this list and go in the same sweep.
    for (std::size_t i = 0; i < toDestroy.size(); ++i) {
        Living* const living = toDestroy[i];
        if (Object* const object = dynamic_cast<Object*>(living)) {
            end(*object);
        } else if (Component* const component = dynamic_cast<Component*>(living)) {
            component->object().removeNow(*component);
        }
    }
    toDestroy.clear();
    if (ended.empty()) return;
    // Parts are told while the ended objects are still in memory.
    callParts([](WorldPart& part) { part.beforeRelease(); });
    while (!ended.empty()) {
        Living* const living = ended.back();
        ended.pop_back();
        delete living;
    }
}

void destroy(Object* object) {
    if (object) World::current().toDestroy.emplace_back(object);
}

void destroy(Component* component) {
    if (component) World::current().toDestroy.emplace_back(component);
}

void destroyNow(Object* object) {
    if (object) World::current().end(*object);
}

// ---- scenes ----

Object& World::prepareScene(Name name) {
    Object& root = *new Object(name);
    root.selfActive = false;
    return root;
}

void World::changeScene(Object& newRoot) {
    // The last request in a frame wins: a scene prepared earlier and not yet shown is ended.
    // Naming the same root twice changes nothing.
    if (nextScene && nextScene != &newRoot) end(*nextScene);
    nextScene = &newRoot;
}

void World::endScene() {
    end(*scene);
    sweep();
    callParts([](WorldPart& part) { part.onSceneEnd(); });
    FreeLists::trimAll();
    // Read only now, so a changeScene from a hook of the ending scene still counts. It is cleared
    // before the new scene wakes, so a request from there waits for the next frame's end.
    scene = std::exchange(nextScene, nullptr);
    scene->setActive(true);
}
