#include "engine/ui/UiPart.h"
#include "engine/ui/touch/Pointers.h"

// On a sheet that notices fingers but does not keep them: all that lies below feels them, too, until they are
// gone.
class PassEventUI : public UiPart {
private:
    void onPointerDown(const Pointer& pointer) override {
        touched.clear();
        for (Object* hit : Pointers::hitsAt(pointer.place)) {
            if (!hit->isBelow(object()) && !hit->find<PassEventUI>()) touched.push_back(hit);
        }
        pass(PointerHook::Down, pointer);
    }
    // Also to what the finger has left meanwhile, so that no joystick stays pushed.
    void onDrag(const Pointer& pointer) override { pass(PointerHook::Drag, pointer); }
    void onPointerUp(const Pointer& pointer) override { pass(PointerHook::Up, pointer); }

    void pass(PointerHook hook, const Pointer& pointer) const {
        for (Object* object : touched) {
            if (object) Pointers::send(*object, hook, pointer);
        }
    }

    std::vector<Ref<Object>> touched;
};
COMPONENT(PassEventUI);
