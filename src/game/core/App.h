#pragma once
#include <memory>
#include <string>

#include "engine/object/World.h"
#include "engine/render/Renderer.h"
#include "engine/render/Window.h"
#include "game/core/LocalServer.h"

union SDL_Event;

// The window, the world in it, the loop between the two, and the local server if there is no other.
class App {
public:
    struct Options {
        const Screen* screen = nullptr;  // none: it fits the desktop
        std::string dataFolder;          // empty: the player's own
        bool isVisible = true;           // else it is drawn without a display
    };

    // For the start of main, since it does not change what has been taken before.
    static void useLittleMemory();
    // Where the package and the player's data lie, also for what runs without an App.
    static void useFolders(const std::string& dataFolder);
    // None when there is nothing to draw or to draw on. The log, and if it can a small window, say what is
    // missing.
    static std::unique_ptr<App> start(const Options& options);
    ~App();

    // Until the player closes the window.
    void run();
    // One frame without waiting, for tours and tests.
    void advance(float seconds) { world.advance(seconds); }

    Renderer& picture() { return *renderer; }

private:
    App(std::unique_ptr<Window> opened, std::unique_ptr<LocalServer> server);
    bool takeEvents();
    void askForServer();
    void tellWorld(const SDL_Event& event);

    std::unique_ptr<LocalServer> server;  // outlives the world, which may save at its end
    std::unique_ptr<Window> window;
    std::unique_ptr<Renderer> renderer;  // outlives the world that draws with it
    World world;
};
