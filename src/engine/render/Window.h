#pragma once
#include <memory>

#include "engine/render/Screen.h"

struct SDL_Window;
union SDL_Event;

// The window that the game is played in, with an OpenGL ES 3.0 context. SDL_VIDEODRIVER=offscreen opens it
// without a display, and everything is drawn as ever.
class Window {
public:
    // None when there is no display or no OpenGL, which the log explains. Without a size it has the shape of
    // a phone and fits the desktop.
    static std::unique_ptr<Window> open(const char* title, const Screen* size = nullptr);
    ~Window();
    Window(const Window&) = delete;
    Window& operator=(const Window&) = delete;

    const Screen& screen() const { return size; }
    void show();  // what has been drawn
    // True once after the desktop has lost our picture or changed its size.
    bool wantsPicture();
    // What was drawn last is still there to be drawn over.
    bool keepsPicture() const { return isKept; }
    SDL_Window* handle() const { return window; }

private:
    Window() = default;
    bool start(const char* title, const Screen& wanted);
    static int noteEvent(void* self, SDL_Event* event);
    void measure();

    Screen size;
    SDL_Window* window = nullptr;
    void* context = nullptr;
    bool isExposed = true;
    bool isKept = false;
};
