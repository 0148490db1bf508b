#pragma once
#include "engine/ui/UiPart.h"

// Steers with a thumb anywhere on its rectangle, or with the keys WASD and the arrows. Its part "base"
// appears where the thumb comes down, and "knob" on it follows the thumb.
class Joystick final : public UiPart {
public:
    // As far as the thumb has moved, at most 1 long.
    Vec2 direction() const;
    // Does not steer while it is off; may steer without being seen.
    void setShown(bool isShown);
    void letGo();

    void visitFields(FieldVisitor& visitor) override;

private:
    static constexpr int nobody = -1;

    void onCreated() override;
    void onDisabled() override { letGo(); }
    void onPointerDown(const Pointer& pointer) override;
    void onPointerUp(const Pointer& pointer) override;
    void onDragBegin(const Pointer& pointer) override;
    void onDrag(const Pointer& pointer) override;
    void onDragEnd(const Pointer& pointer) override { onPointerUp(pointer); }
    void takeFinger(const Pointer& pointer, Vec2 place);
    void show();

    Object* base = nullptr;
    Object* knob = nullptr;
    float radius = 90.0f;
    Vec2 middle, tilt;  // on the canvas; up to 1 long
    int finger = nobody;
    bool isUsable = true;
    bool isShown = true;
};
