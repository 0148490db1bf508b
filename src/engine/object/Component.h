#pragma once
#include <exception>
#include <functional>
#include <string>
#include <string_view>

#include "engine/base/Vec2.h"
#include "engine/object/Event.h"
#include "engine/object/Fields.h"
#include "engine/object/Living.h"
#include "engine/object/Routine.h"

class Collider;
class DrawList;
class Object;
struct ComponentType;
struct Pointer;

// A part of a scene object that does something. Override the hooks you need; the others cost nothing. Their
// order: created, enabled, (the maker's init), started, then steps and frames, disabled, destroyed.
class Component : public Living {
public:
    // ---- hooks ----
    virtual void onCreated() {}                       // once, as soon as it is active in its scene
    virtual void onEnabled() {}                       // for each life of a pooled object
    virtual void onStarted() {}                       // once, before its first step or frame; parents first
    virtual void onPhysicsStep(float /*seconds*/) {}  // every 0.02 s of game time
    virtual void onFrame(float /*seconds*/) {}        // game time since the last frame
    virtual void onLateFrame(float /*seconds*/) {}    // after all others have moved
    virtual void onDisabled() {}
    virtual void onDestroyed() {}
    // Its object hangs on another parent or has another place among its siblings.
    virtual void onRegrouped(bool /*keepsPlace*/) {}

    virtual void onCollisionEnter(Collider& /*other*/) {}  // after the simulation of a step
    virtual void onCollisionStay(Collider& /*other*/) {}   // in every step, also at rest
    virtual void onCollisionExit(Collider& /*other*/) {}
    virtual void onTriggerEnter(Collider& /*other*/) {}  // one of the two lets others pass
    virtual void onTriggerStay(Collider& /*other*/) {}
    virtual void onTriggerExit(Collider& /*other*/) {}

    virtual void onPointerDown(const Pointer&) {}
    virtual void onPointerUp(const Pointer&) {}
    virtual void onPointerClick(const Pointer&) {}  // released over the object that was pressed
    virtual void onPointerEnter(const Pointer&) {}
    virtual void onPointerLeave(const Pointer&) {}
    virtual void onDragBegin(const Pointer&) {}
    virtual void onDrag(const Pointer&) {}
    virtual void onDragEnd(const Pointer&) {}

    virtual void onDraw(DrawList&) {}       // shows itself; called for all that is active, parents first
    virtual void onDrawBegin(DrawList&) {}  // changes how everything below it is shown ...
    virtual void onDrawEnd(DrawList&) {}    // ... up to here: canvases, groups, masks
    virtual void onVisible(bool /*isVisible*/) {}  // its picture came into a view or left every view
    virtual void onPaused(bool /*isPaused*/) {}    // the phone put the game aside
    virtual void onFocus(bool /*hasFocus*/) {}
    virtual void onQuit() {}

    virtual void visitFields(FieldVisitor&) {}
    virtual bool callOperation(std::string_view /*operation*/) { return false; }

    // ---- where it is ----
    Object& object() const { return *owner; }
    const std::string& name() const;
    Vec2 position() const;
    void setPosition(Vec2 position);
    template <class T>
    T* find() const;  // on the same object

    bool isEnabled() const { return enabled; }
    void setEnabled(bool isOn);
    // Switched on, on an active object, and alive.
    bool isWorking() const { return working; }

    // ---- what takes time, and ends with it ----
    RoutineTicket start(Routine routine);  // ends also when the object is switched off
    void stop(RoutineTicket ticket);
    void stopRoutines();  // all but the timed calls
    // These sleep while the object is switched off. What has come due meanwhile follows once, before it is
    // seen again: a countdown is right at once.
    RoutineTicket after(float seconds, std::function<void()> call);
    RoutineTicket every(float seconds, std::function<void()> call);  // first after that time
    void stopTimedCalls();
    template <class... Payload, class Call>
    void listen(const Event<Payload...>& event, Call call);

    const ComponentType& type() const { return *kind; }
    int countFailure() { return ++failures; }

private:
    friend class Object;
    friend class Scheduler;
    friend class World;

    Object* owner = nullptr;
    const ComponentType* kind = nullptr;
    RoutineRun* routines = nullptr;
    int places[3] = {-1, -1, -1};  // in the world's lists of hooks
    int failures = 0;
    bool enabled = true;
    bool created = false;
    bool started = false;
    bool working = false;
};

// Says once where something went wrong. A component that fails again and again is switched off.
void reportFailure(Component& component, const char* where, const std::exception_ptr& error);
std::string messageOf(const std::exception_ptr& error);
// Whatever the call throws ends there and is reported.
template <class Call>
void guarded(Component& component, const char* where, const Call& call) {
    try {
        call();
    } catch (...) {
        reportFailure(component, where, std::current_exception());
    }
}

EventBus& eventBus();

template <class... Payload>
void fire(const Event<Payload...>& event, std::type_identity_t<Payload>... payload) {
    eventBus().fire(event, payload...);
}

template <class... Payload, class Call>
void Component::listen(const Event<Payload...>& event, Call call) {
    eventBus().listen(*this, event, std::function<void(Payload...)>(std::move(call)));
}
