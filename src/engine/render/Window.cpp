/*
 * Opens a window with an OpenGL ES context through SDL and keeps track of its size. open() starts
 * the video subsystem, chooses a size and lets start() make window and context; if a step fails,
 * the half-made object is destroyed and the caller gets none. Afterwards an event watch measures
 * the window anew and raises a flag, which wantsPicture() hands out once and lowers.
 */
#include "engine/render/Window.h"

#include <SDL.h>
#include <epoxy/egl.h>

#include <algorithm>
#include <string>
#include <string_view>
#include <utility>

#include "engine/base/Log.h"

namespace {
// Needs the video subsystem to be running: before that SDL returns null, which a string_view can't
// be made from.
bool isInvisible() {
    const std::string_view driver = SDL_GetCurrentVideoDriver();
    return driver == "offscreen" || driver == "dummy";
}

// Without a display there is only one buffer, and nobody takes it away.
bool canKeepPicture() {
    return isInvisible() ||
           (eglGetCurrentContext() && eglSurfaceAttrib(eglGetCurrentDisplay(), eglGetCurrentSurface(EGL_DRAW),
                                                       EGL_SWAP_BEHAVIOR, EGL_BUFFER_PRESERVED));
}

// 9 to 16, as large as the desktop allows with room for the title bar. Without a desktop, the size of the
// drawings.
Screen phoneShaped() {
    SDL_Rect desktop;
    Screen screen;
    if (isInvisible() || SDL_GetDisplayUsableBounds(0, &desktop) != 0) return screen;
    constexpr int title = 64;
    // A desktop of 1920 by 1040 allows 976 in height, as its width would allow 3413. If the
    // default height is no less, the window becomes 549 by 976.
    screen.height = std::clamp(std::min(desktop.h - title, desktop.w * 16 / 9), 320, screen.height);
    screen.width = screen.height * 9 / 16;
    return screen;
}
}  // namespace

std::unique_ptr<Window> Window::open(const char* title, const Screen* size) {
    SDL_SetHint(SDL_HINT_VIDEO_X11_FORCE_EGL, "1");  // which can keep pictures
    if (SDL_InitSubSystem(SDL_INIT_VIDEO) != 0) {
        Log::error(std::string("no display to open a window on: ") + SDL_GetError());
        return nullptr;
    }
    // From here on the destructor balances SDL_InitSubSystem(), on the failing returns too.
    std::unique_ptr<Window> made(new Window);
    // Without a display and without being asked to, the library would go on where nobody sees it.
    if (isInvisible() && !SDL_GetHint(SDL_HINT_VIDEODRIVER)) {
        Log::error("no display to open a window on; SDL_VIDEODRIVER=offscreen does without one");
        return nullptr;
    }
    if (made->start(title, size ? *size : phoneShaped())) return made;
    // Logged while the object still lives, as its destructor calls SDL again and could change the
    // error.
    Log::error(std::string("no window with OpenGL ES 3.0: ") + SDL_GetError());
    return nullptr;
}

bool Window::start(const char* title, const Screen& wanted) {
    // SDL reads these attributes when it makes the window and the context, so they must be set
    // before both.
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_PROFILE_MASK, SDL_GL_CONTEXT_PROFILE_ES);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MAJOR_VERSION, 3);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MINOR_VERSION, 0);
    SDL_GL_SetAttribute(SDL_GL_DEPTH_SIZE, 0);
    window = SDL_CreateWindow(title, SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED, wanted.width,
                              wanted.height, SDL_WINDOW_OPENGL | SDL_WINDOW_RESIZABLE);
    if (!window) return false;
    context = SDL_GL_CreateContext(window);
    if (!context) return false;
    SDL_SetWindowMinimumSize(window, 90, 160);
    SDL_GL_SetSwapInterval(1);
    // Asks about the current context and its surface, so it must follow SDL_GL_CreateContext(),
    // which makes them current.
    isKept = canKeepPicture();
    SDL_AddEventWatch(&Window::noteEvent, this);
    measure();
    return true;
}

Window::~Window() {
    // Comes first, so that no event reaches an object whose window is already gone.
    SDL_DelEventWatch(&Window::noteEvent, this);
    if (context) SDL_GL_DeleteContext(context);
    if (window) SDL_DestroyWindow(window);
    SDL_QuitSubSystem(SDL_INIT_VIDEO);
}

void Window::measure() {
    int width = 0, height = 0;
    SDL_GL_GetDrawableSize(window, &width, &height);
    size = Screen::within(width, height);
}

// SDL calls this as an event comes in, without waiting for the game to poll it, and ignores the
// answer of a watch.
int Window::noteEvent(void* self, SDL_Event* event) {
    if (event->type != SDL_WINDOWEVENT) return 0;
    const auto what = event->window.event;
    if (what != SDL_WINDOWEVENT_EXPOSED && what != SDL_WINDOWEVENT_SIZE_CHANGED) return 0;
    Window& window = *static_cast<Window*>(self);
    window.measure();
    window.isExposed = true;
    return 0;
}

bool Window::wantsPicture() { return std::exchange(isExposed, false); }

void Window::show() { SDL_GL_SwapWindow(window); }
