/*
 * Base fixture that puts controls on canvas 0 and sends touches to them. Each touch helper passes
 * its events to the input and runs a frame after each, so the effects are there when it returns.
 */
#pragma once
#include <gtest/gtest.h>

#include "engine/input/Input.h"
#include "engine/ui/Canvas.h"

// A world without a window, whose controls are touched through real events.
class ScreenTest : public testing::Test {
protected:
    static constexpr float frame = World::stepSeconds;

    template <class Part>
    Part& add(const char* name, const Rect& place, Object* parent = nullptr) {
        Object& object = Object::create(name, parent ? parent : &canvas.object());
        UiRect& rect = object.add<UiRect>();
        rect.setSize(place.size());
        rect.setAnchoredPosition(place.centre());
        return object.add<Part>();
    }
    void press(Vec2 place, int finger = 0) { input.press(place, finger), world.run(frame); }
    void move(Vec2 place, int finger = 0) { input.move(place, finger), world.run(frame); }
    void release(Vec2 place, int finger = 0) { input.release(place, finger), world.run(frame); }
    void tap(Vec2 place) { press(place), release(place); }
    // With the default of 10 steps this takes 12 frames: the press, ten even moves and the
    // release.
    void drag(Vec2 from, Vec2 to, int steps = 10) {
        press(from);
        for (int i = 1; i <= steps; ++i)
            move(mix(from, to, static_cast<float>(i) / static_cast<float>(steps)));
        release(to);
    }

    // Stands first because members are initialised in order, and the next two are looked up once
    // there is a world.
    World world;
    Input& input = Input::current();
    Canvas& canvas = Canvas::at(0);
};
