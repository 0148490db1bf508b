/*
 * Turns a touch or held keys into one direction, at most 1 long. The first finger to press or drag
 * claims the stick by its id, and other fingers are passed over until letGo() frees it. The point
 * of that touch becomes the middle, a drag sets the tilt against it, and show() places base and
 * knob to match.
 */
#include "engine/ui/Joystick.h"

#include "engine/input/Input.h"
#include "engine/input/Pointer.h"
#include "engine/ui/Image.h"

COMPONENT(Joystick);

Vec2 Joystick::direction() const {
    if (!isUsable || !isWorking()) return {};
    if (finger != nobody) return tilt;
    const Input& input = Input::current();
    // Opposite keys cancel to 0. D and W together give (1, 1), which is cut to about (0.71, 0.71).
    const auto axis = [&input](Key less, Key lessToo, Key more, Key moreToo) {
        const bool isLess = input.isDown(less) || input.isDown(lessToo),
                   isMore = input.isDown(more) || input.isDown(moreToo);
        return static_cast<float>(isMore) - static_cast<float>(isLess);
    };
    return Vec2{axis(Key::A, Key::Left, Key::D, Key::Right), axis(Key::S, Key::Down, Key::W, Key::Up)}
        .normalised();
}

void Joystick::setShown(bool shown) {
    isShown = shown;
    show();
}

void Joystick::letGo() {
    finger = nobody;
    tilt = {};
    show();
}

void Joystick::visitFields(FieldVisitor& visitor) {
    visitor.value("base", base);
    visitor.value("knob", knob);
    visitor.value("radius", radius);
    visitor.value("usable", isUsable);
    visitor.value("shown", isShown);
}

void Joystick::onCreated() {
    object().findOrAdd<Image>();  // without a picture: fingers meet it all the same
    if (!base) base = object().child("base");
    if (!knob && base) knob = base->child("knob");
    show();
}

void Joystick::takeFinger(const Pointer& pointer, Vec2 place) {
    // A drag that follows a press finds the finger taken, so the middle stays put.
    if (!isUsable || finger != nobody) return;
    finger = pointer.finger;
    middle = place;
    tilt = {};
    show();
}

void Joystick::onPointerDown(const Pointer& pointer) { takeFinger(pointer, pointer.place); }

// It may have come down on something that lies over it.
void Joystick::onDragBegin(const Pointer& pointer) { takeFinger(pointer, pointer.pressedAt); }

void Joystick::onPointerUp(const Pointer& pointer) {
    if (pointer.finger == finger) letGo();
}

void Joystick::onDrag(const Pointer& pointer) {
    if (pointer.finger != finger) return;
    // With a radius of 90, a way of 45 tilts by 0.5 and one of 180 by 1. The lower bound avoids a
    // division by zero.
    const Vec2 way = (pointer.place - middle) / std::max(radius, 1.0f);
    tilt = way.squaredLength() > 1.0f ? way.normalised() : way;
    show();
}

void Joystick::show() {
    const bool isSeen = isShown && finger != nobody;
    if (base) {
        base->setActive(isSeen);
        if (isSeen) base->setPosition(middle);
    }
    // Comes after base: the knob may stand below it and move along.
    if (knob) knob->setPosition(middle + tilt * radius);
}
