#pragma once
#include <deque>
#include <optional>
#include <vector>

#include "engine/input/Pointer.h"
#include "engine/object/World.h"
#include "engine/ui/touch/Attention.h"

struct InputEvent;

enum class PointerHook { Down, Up, Click, Enter, Leave, DragBegin, Drag, DragEnd };

// Brings fingers and the mouse to the objects that they meet: to the first of all that lie there, or the
// nearest one above it that has such a hook.
class Pointers : public WorldPart {
public:
    static Pointers& current() { return World::current().part<Pointers>(); }

    // Everything that catches touches at that place, from front to back.
    static std::vector<Object*> hitsAt(Vec2 place);
    // What a finger means there: also a small button just beside it.
    static Object* touchedAt(Vec2 place);
    // The object itself or the first one above it that has such hooks.
    static Object* nearestWith(Object* object, ComponentType::Hook hook);
    // Calls the hook of one object's own components, and of nobody else. False when none of them has it.
    static bool send(Object& object, PointerHook hook, const Pointer& pointer);

    // No more taps in this frame: something comes up, and a second finger does not mean it.
    void rest() { isResting = true; }
    // Nor for so long: somebody shall see what a closed cover has left below his finger.
    void rest(float seconds);
    // A second tap at the place of this one still belongs to it for so long.
    void lengthenTap(float seconds);
    // For whoever hears a drag begin that is meant for somebody else.
    void passDrag(const Pointer& pointer, Object& to);
    const Attention& attention() const { return awareness; }

    int order() const override { return -80; }
    void beforeFrame(float realSeconds) override;

private:
    struct Finger {
        Pointer pointer;
        Ref<Object> touched;  // what the press has met; its hooks may stand further up
        Ref<Object> pressed, dragged, hovered;
        bool isDown = false;
        bool mayClick = true;
    };
    struct Tap {
        Ref<Object> target;
        Vec2 place;
        double end;  // of what still belongs to it, in real time
    };

    void take(const InputEvent& event);
    void press(Finger& finger);
    void move(Finger& finger);
    void release(Finger& finger, bool mayClick);
    bool isAfterthought(const Finger& finger) const;
    void beginDrag(Finger& finger);
    void hover(Finger& finger, Object* touched);

    bool isResting = false;
    double hearsFrom = 0.0;  // see Attention::secondsSeen()
    Attention awareness;
    std::optional<Tap> lastTap;
    std::deque<Finger> fingers;  // hooks may add one while another is looked at
};
