/*
 * Feeds hand-made SDL events into the engine's input and checks what a game reads from it: finger
 * numbers, canvas places and keys. The helpers build an event and pass it to take(); world.run()
 * then makes the frame after which the tests look at events() and wasPressed(). Input::current()
 * is fetched after the World is built, because fields are set up in the order of their
 * declaration.
 */
#include "engine/input/Input.h"

#include <SDL.h>
#include <gtest/gtest.h>

namespace {
class InputTest : public testing::Test {
protected:
    InputTest() { input.setScreen({375, 667}); }

    void touch(Uint32 type, SDL_FingerID finger, float x, float y) {
        SDL_Event event{};
        event.type = type;
        event.tfinger.fingerId = finger;
        event.tfinger.x = x;
        event.tfinger.y = y;
        input.take(event);
    }
    void key(Uint32 type, SDL_Keycode code, bool isRepeat = false) {
        SDL_Event event{};
        event.type = type;
        event.key.keysym.sym = code;
        event.key.repeat = isRepeat;
        input.take(event);
    }

    World world;
    Input& input = Input::current();
};
}  // namespace

TEST_F(InputTest, CountsFingersFromTheFirstFreeNumber) {
    touch(SDL_FINGERDOWN, 70, 0.5f, 0.5f);
    // SDL gives touches from 0 to 1 starting at the top left, the canvas counts from its middle
    // with y upwards, so (1, 0) becomes (375, 667).
    touch(SDL_FINGERDOWN, 71, 1.0f, 0.0f);
    touch(SDL_FINGERUP, 70, 0.5f, 0.5f);
    touch(SDL_FINGERDOWN, 72, 0.0f, 1.0f);
    touch(SDL_FINGERMOTION, 71, 0.0f, 0.0f);
    SDL_Event echo{};  // the system repeats touches as a mouse
    echo.type = SDL_MOUSEBUTTONDOWN;
    echo.button.which = SDL_TOUCH_MOUSEID;
    echo.button.button = SDL_BUTTON_LEFT;
    input.take(echo);
    world.run(0.02f);
    std::string fingers;
    for (const InputEvent& event : input.events()) fingers += std::to_string(event.finger);
    // 70 gets 0 and 71 gets 1. Once 70 is up, 72 takes the free 0 while 71 keeps its 1. The echo
    // adds no sixth digit.
    EXPECT_EQ(fingers, "01001");
    EXPECT_EQ(input.events()[1].place, Vec2(375, 667));
    EXPECT_EQ(input.events()[3].place, Vec2(-375, -667));
}

TEST_F(InputTest, ReachesTheCanvasInAWindowOfAnyShape) {
    // The tablet reaches 667 upwards and 667 * 600 / 800 = 500 sideways, so the canvas ends at (1
    // + 375 / 500) / 2 = 0.875 of its width. The phone is bound by its width instead: 375 * 900 /
    // 400 = 844.
    const struct {
        const char* why;
        int width, height;
        float right;  // end of the canvas, of the window's width
        float top;
    } cases[] = {{"a long phone", 400, 900, 1.0f, 844.0f},
                 {"a tablet", 600, 800, 0.875f, 667.0f},
                 {"a whole desktop", 1920, 1080, 0.658f, 667.0f}};
    for (const auto& [why, width, height, right, top] : cases) {
        input.setScreen(Screen::within(width, height));
        touch(SDL_FINGERDOWN, 70, right, 0.0f);
        touch(SDL_FINGERUP, 70, right, 0.0f);
        world.run(0.02f);
        EXPECT_LT(distance(input.events()[0].place, {375.0f, top}), 2.0f) << why;
        EXPECT_LT(distance(input.screen().canvas().max, {375.0f, top}), 2.0f) << why;
    }
}

TEST_F(InputTest, KeysAreCommandsOnceAndNeverWhileWriting) {
    key(SDL_KEYDOWN, SDLK_ESCAPE);
    key(SDL_KEYDOWN, SDLK_w);
    world.run(0.02f);
    EXPECT_TRUE(input.wasPressed(Key::Back) && input.isDown(Key::W));
    // A key held down comes again marked as a repeat, which mustn't count as another press.
    key(SDL_KEYDOWN, SDLK_ESCAPE, true);
    world.run(0.02f);
    EXPECT_FALSE(input.wasPressed(Key::Back));
    input.setTyping(true);
    EXPECT_FALSE(input.isDown(Key::W));
    input.setTyping(false);
    SDL_Event left{};
    left.type = SDL_WINDOWEVENT;
    left.window.event = SDL_WINDOWEVENT_FOCUS_LOST;
    input.take(left);
    world.run(0.02f);
    EXPECT_FALSE(input.isDown(Key::W)) << "nobody tells us when it is let go";
}
