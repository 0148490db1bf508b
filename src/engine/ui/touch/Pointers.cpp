/*
 * Turns the input events of a frame into hook calls on objects. beforeFrame() first moves on the
 * attention clock and the holding times, then gives each event to take(), which updates the finger
 * and leads to press(), move() or release(). The press settles who gets Down and Up, until a long
 * enough move hands the finger to a drag. Hooks may change the scene or the fingers, so the
 * finger's state is mostly changed before they are called.
 */
#include "engine/ui/touch/Pointers.h"

#include <algorithm>

#include "engine/input/Input.h"
#include "engine/ui/ScrollView.h"

namespace {
constexpr float dragThreshold = 12.0f;  // a finger trembles that much
constexpr double doubleTapSeconds = 0.3;

// Relies on the order of the enum: the press hooks first, then the two for hovering, then the
// drags. A new value has to go into its own group.
ComponentType::Hook kindOf(PointerHook hook) {
    if (hook <= PointerHook::Click) return ComponentType::Press;
    return hook <= PointerHook::Leave ? ComponentType::Hover : ComponentType::Drag;
}

void callHook(Component& component, PointerHook hook, const Pointer& pointer) {
    switch (hook) {
        case PointerHook::Down:
            return component.onPointerDown(pointer);
        case PointerHook::Up:
            return component.onPointerUp(pointer);
        case PointerHook::Click:
            return component.onPointerClick(pointer);
        case PointerHook::Enter:
            return component.onPointerEnter(pointer);
        case PointerHook::Leave:
            return component.onPointerLeave(pointer);
        case PointerHook::DragBegin:
            return component.onDragBegin(pointer);
        case PointerHook::Drag:
            return component.onDrag(pointer);
        case PointerHook::DragEnd:
            return component.onDragEnd(pointer);
    }
}

void tell(Object* object, PointerHook hook, const Pointer& pointer) {
    if (object && object->isActive()) Pointers::send(*object, hook, pointer);
}
}  // namespace

Object* Pointers::nearestWith(Object* object, ComponentType::Hook hook) {
    while (object && !(object->hooks() & hook)) object = object->parent();
    return object;
}

bool Pointers::send(Object& object, PointerHook hook, const Pointer& pointer) {
    bool isHeard = false;
    // By index, with the size asked anew each round: a hook may add components, which could spoil
    // an iterator.
    for (std::size_t i = 0; i < object.components().size(); ++i) {
        Component& component = *object.components()[i];
        if (!component.isWorking() || !component.type().has(kindOf(hook))) continue;
        isHeard = true;
        guarded(component, "a pointer hook", [&] { callHook(component, hook, pointer); });
    }
    return isHeard;
}

void Pointers::rest(float seconds) { hearsFrom = awareness.secondsSeen() + seconds; }

void Pointers::lengthenTap(float seconds) {
    // Counts from now, not from the tap, and replaces the old end, so a small value can also
    // shorten it.
    if (lastTap) lastTap->end = World::current().realSeconds() + seconds;
}

void Pointers::beforeFrame(float realSeconds) {
    // Cleared before the events are taken, so a rest() from one of their hooks holds for the
    // remaining events of this frame.
    isResting = false;
    awareness.notice(realSeconds, std::ranges::any_of(fingers, &Finger::isDown));
    for (Finger& finger : fingers) {
        if (finger.isDown) finger.pointer.heldSeconds += realSeconds;
    }
    for (const InputEvent& event : Input::current().events()) take(event);
}

void Pointers::take(const InputEvent& event) {
    World::current().startWaiting();
    // The finger's number is its index: if finger 2 comes first, 0 and 1 are made as well.
    for (int next = static_cast<int>(fingers.size()); next <= event.finger; ++next) {
        fingers.emplace_back().pointer.finger = next;
    }
    Finger& finger = fingers[event.finger];
    switch (event.kind) {
        case InputEvent::Press:
        case InputEvent::Move:
        case InputEvent::Release:
            // The step since this finger's last event, so it has to be taken before the place is
            // overwritten.
            finger.pointer.moved = event.place - finger.pointer.place;
            finger.pointer.place = event.place;
            break;
        case InputEvent::Cancel:
            // Whoever was pressed or dragged still gets its Up or DragEnd, but no Click.
            return release(finger, false);
        case InputEvent::Wheel:
            if (Object* const object = touchedAt(event.place)) ScrollView::turnWheel(*object, event.turned);
            return;
        default:
            return;
    }
    if (event.kind == InputEvent::Press) press(finger);
    if (event.kind == InputEvent::Move) move(finger);
    if (event.kind == InputEvent::Release) release(finger, !isResting);
}

void Pointers::press(Finger& finger) {
    if (finger.isDown) release(finger, false);  // its end got lost
    Object* const touched = touchedAt(finger.pointer.place);
    finger.isDown = true;
    awareness.noticePress(finger.pointer.place);
    finger.touched = touched;
    finger.pressed = nearestWith(touched, ComponentType::Press);
    finger.dragged = nullptr;
    // Settled here for the whole press: one that begins too early brings no click, however late it
    // ends. isAfterthought() reads finger.pressed, which must be set by now.
    finger.mayClick = !isAfterthought(finger) && awareness.secondsSeen() >= hearsFrom;
    finger.pointer.pressed = touched;
    finger.pointer.pressedAt = finger.pointer.place;
    // take() has measured the jump from where the finger was last, which is no movement of this
    // press.
    finger.pointer.moved = {};
    finger.pointer.heldSeconds = 0.0f;
    hover(finger, touched);
    tell(finger.pressed, PointerHook::Down, finger.pointer);
}

void Pointers::move(Finger& finger) {
    finger.pointer.pressed = finger.touched;
    hover(finger, touchedAt(finger.pointer.place));
    if (!finger.isDown) return;
    // Measured from the start of the press, so small steps add up: after three of 5 in one
    // direction it is 15, and the drag begins.
    const bool isFar = distance(finger.pointer.place, finger.pointer.pressedAt) > dragThreshold;
    if (!finger.dragged && isFar) beginDrag(finger);
    // The event that begins a drag also brings its first Drag. If a DragBegin hook has called
    // passDrag(), this goes to the new object.
    tell(finger.dragged, PointerHook::Drag, finger.pointer);
}

// From now on the finger belongs to whoever is dragged: a list scrolls although the finger came down on a
// button.
void Pointers::beginDrag(Finger& finger) {
    finger.dragged = nearestWith(finger.touched, ComponentType::Drag);
    if (!finger.dragged) return;
    if (finger.pressed && finger.pressed != finger.dragged) {
        tell(finger.pressed, PointerHook::Up, finger.pointer);
        // Now release() sends neither a second Up nor a Click. An object that is both pressed and
        // dragged stays pressed and can still be clicked.
        finger.pressed = nullptr;
    }
    tell(finger.dragged, PointerHook::DragBegin, finger.pointer);
}

void Pointers::passDrag(const Pointer& pointer, Object& to) {
    Finger& finger = fingers[pointer.finger];
    const Ref<Object> pressed = std::exchange(finger.pressed, nullptr);
    finger.dragged = &to;
    tell(pressed, PointerHook::Up, finger.pointer);
    tell(finger.dragged, PointerHook::DragBegin, finger.pointer);
}

void Pointers::release(Finger& finger, bool mayClick) {
    if (!finger.isDown) return;
    // The finger is up before any hook runs, and the copies below serve the calls: a hook that
    // leads back here for this finger ends at the check above.
    finger.isDown = false;
    finger.pointer.pressed = finger.touched;
    const Ref<Object> pressed = finger.pressed, dragged = finger.dragged;
    finger.pressed = finger.dragged = nullptr;
    tell(pressed, PointerHook::Up, finger.pointer);
    if (mayClick && finger.mayClick && pressed &&
        nearestWith(touchedAt(finger.pointer.place), ComponentType::Press) == pressed) {
        // Noted before the Click, whose hook may call lengthenTap() for this very tap.
        lastTap = {pressed, finger.pointer.place, World::current().realSeconds() + doubleTapSeconds};
        tell(pressed, PointerHook::Click, finger.pointer);
    }
    tell(dragged, PointerHook::DragEnd, finger.pointer);
    finger.touched = nullptr;
    finger.pointer.pressed = nullptr;
}

// The second half of a double tap doesn't mean what its first half has brought to light: what lay below a
// closed dialog, or the button for taking off in the place of the one for putting on.
bool Pointers::isAfterthought(const Finger& finger) const {
    if (!lastTap || World::current().realSeconds() >= lastTap->end) return false;
    if (!Attention::isSameSpot(finger.pointer.place, lastTap->place)) return false;
    const Object* const there = nearestWith(touchedAt(lastTap->place), ComponentType::Press);
    // Blocks the press only if the tapped place now leads to another object, and the press meets
    // that one. Fast taps on one button all count.
    return there == finger.pressed && there != lastTap->target;
}

void Pointers::hover(Finger& finger, Object* touched) {
    Object* const next = nearestWith(touched, ComponentType::Hover);
    // Going from one part of a hovered object to another changes nothing, as both lead to the same
    // object.
    if (next == finger.hovered) return;
    const Ref<Object> left = finger.hovered;
    finger.hovered = next;
    tell(left, PointerHook::Leave, finger.pointer);
    tell(finger.hovered, PointerHook::Enter, finger.pointer);
}
