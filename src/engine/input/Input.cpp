/*
 * Gathers what the window and other code report in one queue and hands it over a frame at a time.
 * take() turns SDL events into the same calls that code can make, and these append to next.
 * beforeFrame() then makes that batch the current one and updates held from it, so a key changes
 * its state there and not when its event arrives.
 */
#include "engine/input/Input.h"

#include <SDL.h>

#include <algorithm>

namespace {
constexpr std::pair<SDL_Keycode, Key> keys[] = {
    {SDLK_ESCAPE, Key::Back},
    {SDLK_AC_BACK, Key::Back},
    {SDLK_RETURN, Key::Enter},
    {SDLK_KP_ENTER, Key::Enter},
    {SDLK_TAB, Key::Tab},
    {SDLK_DELETE, Key::Delete},
    {SDLK_BACKSPACE, Key::Backspace},
    {SDLK_LEFT, Key::Left},
    {SDLK_RIGHT, Key::Right},
    {SDLK_UP, Key::Up},
    {SDLK_DOWN, Key::Down},
    {SDLK_HOME, Key::Home},
    {SDLK_END, Key::End},
    {SDLK_a, Key::A},
    {SDLK_d, Key::D},
    {SDLK_q, Key::Q},
    {SDLK_s, Key::S},
    {SDLK_w, Key::W},
};

Key keyOf(SDL_Keycode code) {
    const auto found =
        std::find_if(std::begin(keys), std::end(keys), [code](const auto& key) { return key.first == code; });
    return found == std::end(keys) ? Key::None : found->second;
}

Vec2 point(int x, int y) { return {static_cast<float>(x), static_cast<float>(y)}; }
}  // namespace

void Input::beforeFrame(float) {
    // The old batch goes before the swap, so next starts out empty and what is added during the
    // frame waits for the following one. A key that goes down and up within one batch ends as not
    // held, but wasPressed() still finds it.
    now.clear();
    std::swap(now, next);
    for (const InputEvent& event : now) {
        if (event.kind == InputEvent::KeyDown) held[static_cast<std::size_t>(event.key)] = true;
        if (event.kind == InputEvent::KeyUp) held[static_cast<std::size_t>(event.key)] = false;
    }
}

void Input::take(const SDL_Event& event) {
    const bool isTouch = event.button.which == SDL_TOUCH_MOUSEID;  // all mouse events have it there
    switch (event.type) {
        case SDL_MOUSEBUTTONDOWN:
            // SDL can make mouse events out of touches as well. They are passed over because
            // fingers have their own events, and one tap would otherwise press twice.
            if (!isTouch && event.button.button == SDL_BUTTON_LEFT) {
                press(window.toCanvas(point(event.button.x, event.button.y)));
            }
            break;
        case SDL_MOUSEBUTTONUP:
            if (!isTouch && event.button.button == SDL_BUTTON_LEFT) {
                release(window.toCanvas(point(event.button.x, event.button.y)));
            }
            break;
        case SDL_MOUSEMOTION:
            if (!isTouch) move(window.toCanvas(point(event.motion.x, event.motion.y)));
            break;
        case SDL_MOUSEWHEEL:
            turnWheel(window.toCanvas(point(event.wheel.mouseX, event.wheel.mouseY)),
                      {event.wheel.preciseX, event.wheel.preciseY});
            break;
        case SDL_FINGERDOWN:
        case SDL_FINGERMOTION:
        case SDL_FINGERUP:
            takeFinger(event);
            break;
        case SDL_KEYDOWN:  // a key that stays down repeats what it does to a text, but no command
            // This relies on the order of Key: what stands up to Down may repeat, what comes after
            // it, from Home on, may not. Moving an entry across that border changes its behaviour.
            if (const Key key = keyOf(event.key.keysym.sym); !event.key.repeat || key <= Key::Down)
                keyDown(key);
            break;
        case SDL_KEYUP:
            keyUp(keyOf(event.key.keysym.sym));
            break;
        case SDL_TEXTINPUT:
            type(event.text.text);
            break;
        case SDL_WINDOWEVENT:
            if (event.window.event == SDL_WINDOWEVENT_FOCUS_LOST) releaseAll();
            break;
        default:
            break;
    }
}

void Input::takeFinger(const SDL_Event& event) {
    const int finger = fingerNumber(event.tfinger.fingerId);
    // SDL gives the place of a finger as a fraction of the window: 0.5 in a window 800 wide is 400
    // before toCanvas().
    const Vec2 place = window.toCanvas(Vec2{event.tfinger.x, event.tfinger.y} * window.windowSize());
    if (event.type == SDL_FINGERDOWN) press(place, finger);
    if (event.type == SDL_FINGERMOTION) move(place, finger);
    if (event.type == SDL_FINGERUP) {
        release(place, finger);
        // Freed only after the release is queued, as that still carries the number.
        fingers[finger].reset();
    }
}

// The smallest number that is free, so that the first finger is always 0.
int Input::fingerNumber(long long id) {
    // A known finger keeps its number. With 0 and 1 down, lifting 0 leaves a gap that the next
    // finger takes, while the other stays 1.
    auto place = std::find(fingers.begin(), fingers.end(), id);
    if (place == fingers.end()) place = std::find(fingers.begin(), fingers.end(), std::nullopt);
    if (place == fingers.end()) place = fingers.insert(place, std::nullopt);
    *place = id;
    return static_cast<int>(place - fingers.begin());
}

// Another window takes over: nobody will tell us when these are let go.
void Input::releaseAll() {
    for (std::size_t key = 0; key < held.size(); ++key) {
        if (held[key]) keyUp(static_cast<Key>(key));
    }
}

void Input::setTyping(bool isTyping) {
    typing = isTyping;
    // Without SDL's video part there is no text input to switch, so just the flag changes.
    if (SDL_WasInit(SDL_INIT_VIDEO)) isTyping ? SDL_StartTextInput() : SDL_StopTextInput();
}

bool Input::wasPressed(Key key) const {
    return !typing && std::any_of(now.begin(), now.end(), [key](const InputEvent& event) {
        return event.kind == InputEvent::KeyDown && event.key == key;
    });
}
