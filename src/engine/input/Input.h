#pragma once
#include <array>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/Vec2.h"
#include "engine/object/World.h"
#include "engine/render/Screen.h"

union SDL_Event;

// The keys that mean something here. Back is the phone's own key, Escape on a desktop.
enum class Key {
    None,
    Backspace,
    Delete,
    Left,
    Right,
    Up,
    Down,
    Home,
    End,
    Tab,
    Enter,
    Back,
    A,
    D,
    Q,
    S,
    W,
    Count
};

struct InputEvent {
    enum Kind { Press, Move, Release, Cancel, Wheel, KeyDown, KeyUp, Typed };
    Kind kind;
    int finger = 0;  // 0 is the mouse or the first finger
    Vec2 place{};    // on the canvas
    Vec2 turned{};   // the wheel, in notches
    Key key = Key::None;
    std::string text{};  // what was typed, any script
};

// What fingers, mouse and keys do, in points of the canvas. It comes from the window, or from code in tests
// and tours, and counts from the next frame on.
class Input : public WorldPart {
public:
    static Input& current() { return World::current().part<Input>(); }

    int order() const override { return -100; }
    void beforeFrame(float realSeconds) override;

    // ---- from the window ----
    void take(const SDL_Event& event);
    const Screen& screen() const { return window; }
    void setScreen(const Screen& screen) { window = screen; }

    // ---- by code ----
    void press(Vec2 place, int finger = 0) { add({InputEvent::Press, finger, place}); }
    void move(Vec2 place, int finger = 0) { add({InputEvent::Move, finger, place}); }
    void release(Vec2 place, int finger = 0) { add({InputEvent::Release, finger, place}); }
    void cancel(int finger = 0) { add({InputEvent::Cancel, finger}); }
    void turnWheel(Vec2 place, Vec2 notches) { add({InputEvent::Wheel, 0, place, notches}); }
    void keyDown(Key key) { add({InputEvent::KeyDown, 0, {}, {}, key}); }
    void keyUp(Key key) { add({InputEvent::KeyUp, 0, {}, {}, key}); }
    void tapKey(Key key) { keyDown(key), keyUp(key); }
    void type(std::string_view text) { add({InputEvent::Typed, 0, {}, {}, Key::None, std::string(text)}); }

    // ---- for this frame ----
    const std::vector<InputEvent>& events() const { return now; }
    // As commands: never while somebody writes a text.
    bool wasPressed(Key key) const;
    bool isDown(Key key) const { return !typing && held[static_cast<std::size_t>(key)]; }

    // Phones show their keyboard meanwhile.
    bool isTyping() const { return typing; }
    void setTyping(bool isTyping);

private:
    void add(InputEvent event) { next.push_back(std::move(event)); }
    void takeFinger(const SDL_Event& event);
    void releaseAll();
    int fingerNumber(long long id);

    Screen window;
    std::vector<InputEvent> now, next;
    std::array<bool, static_cast<std::size_t>(Key::Count)> held{};
    bool typing = false;
    std::vector<std::optional<long long>> fingers;  // what the window calls them; none where a number is free
};
