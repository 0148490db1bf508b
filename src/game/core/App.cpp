#include "game/core/App.h"

#include <SDL2/SDL.h>
#include <malloc.h>

#include <algorithm>
#include <cstdlib>
#include <filesystem>

#include "engine/base/Log.h"
#include "engine/input/Input.h"
#include "engine/platform/Device.h"
#include "engine/platform/Settings.h"
#include "engine/render/Pictures.h"
#include "engine/render/Stage.h"
#include "engine/storage/Database.h"
#include "engine/storage/Files.h"
#include "engine/text/Fonts.h"

namespace {
constexpr double frameSeconds = 1.0 / 60.0;
constexpr float letterSeconds = 0.002f;  // what a frame may spend on letters that will be needed soon

std::string playersFolder() {
    const char* const data = std::getenv("XDG_DATA_HOME");
    const char* const home = std::getenv("HOME");
    return (data ? std::string(data) : std::string(home ? home : ".") + "/.local/share") + "/quillmarch";
}

// Without the package there are no letters of our own to say it with.
bool hasPackage(bool isVisible) {
    const std::string firstScene = *Files::packagePath("Assets/Scenes/InitScene.prefab");
    if (std::filesystem::exists(firstScene)) return true;
    const std::string words =
        "The game's package is missing or not complete:\nthere is no " + firstScene + "\n./play builds it.";
    Log::error(words);
    if (isVisible) SDL_ShowSimpleMessageBox(SDL_MESSAGEBOX_ERROR, "Quillmarch", words.c_str(), nullptr);
    return false;
}

// What a scene leaves behind goes back to the system before the next one begins.
class Thrift : public WorldPart {
    void onSceneEnd() override { malloc_trim(0); }
};

double now() {
    return static_cast<double>(SDL_GetPerformanceCounter()) /
           static_cast<double>(SDL_GetPerformanceFrequency());
}
}  // namespace

void App::useLittleMemory() {
    mallopt(M_MMAP_THRESHOLD, 1 << 17);  // pictures, packed or not, go back to the system, not into a reserve
    mallopt(M_ARENA_MAX, 1);             // or each thread that loads keeps one of its own: 20 MB together
}

void App::useFolders(const std::string& dataFolder) {
    Database::keepMemory();
    std::filesystem::path folder = std::filesystem::canonical("/proc/self/exe").parent_path();
    if (!std::filesystem::exists(folder / "package")) folder = folder.parent_path();  // benchmarks lie deeper
    Files::setPackageFolder(folder / "package");
    Files::setDataFolder(dataFolder.empty() ? playersFolder() : dataFolder);
}

std::unique_ptr<App> App::start(const Options& options) {
    useFolders(options.dataFolder);
    if (!hasPackage(options.isVisible)) return nullptr;
    // It gets ready while the window opens. Its players lie beside the game's folder, where no update reaches
    // them.
    std::unique_ptr<LocalServer> server;
    if (LocalServer::isWanted()) {
        const std::filesystem::path programs = std::filesystem::path(Files::packageFolder()).parent_path();
        server =
            std::make_unique<LocalServer>(Files::dataFolder() + "-server", programs / "quillmarch-server");
    }
    if (!options.isVisible) SDL_SetHint(SDL_HINT_VIDEODRIVER, "offscreen");
    std::unique_ptr<Window> window = Window::open("Quillmarch", options.screen);
    return window ? std::unique_ptr<App>(new App(std::move(window), std::move(server))) : nullptr;
}

App::App(std::unique_ptr<Window> opened, std::unique_ptr<LocalServer> started)
    : server(std::move(started)), window(std::move(opened)), renderer(std::make_unique<Renderer>(*window)) {
    if (server) Settings::put("server.address", server->address());
    Input::current().setScreen(window->screen());
    Stage::current().setRenderer(renderer.get());
    Pictures::current().loadGroup("ui");
    world.part<Thrift>();
}

App::~App() {
    Stage::current().setRenderer(nullptr);
    if (server) Settings::put("server.address", "local");
}

void App::run() {
    double last = now();
    while (takeEvents() && !Device::isQuitting()) {
        const double start = now();
        askForServer();
        world.advance(static_cast<float>(start - last));
        last = start;
        Fonts::warmUp(letterSeconds);
        const double rest = start + frameSeconds - now();
        if (rest > 0.001) SDL_Delay(static_cast<Uint32>(rest * 1000.0));
    }
    world.tell("onQuit", [](Component& component) { component.onQuit(); });
}

// A busy device may start it later than its player can wait for the first picture.
void App::askForServer() {
    using namespace std::chrono_literals;
    if (server && Settings::text("server.address").empty())
        Settings::put("server.address", server->address(0s));
}

bool App::takeEvents() {
    SDL_Event event;
    while (SDL_PollEvent(&event)) {
        if (event.type == SDL_QUIT) return false;
        if (event.type == SDL_WINDOWEVENT) tellWorld(event);
        Input::current().take(event);
    }
    Input::current().setScreen(window->screen());
    return true;
}

// On a desktop the game is put aside when its window is made small.
void App::tellWorld(const SDL_Event& event) {
    const auto what = event.window.event;
    if (what == SDL_WINDOWEVENT_FOCUS_GAINED || what == SDL_WINDOWEVENT_FOCUS_LOST) {
        const bool hasFocus = what == SDL_WINDOWEVENT_FOCUS_GAINED;
        world.tell("onFocus", [hasFocus](Component& component) { component.onFocus(hasFocus); });
    } else if (what == SDL_WINDOWEVENT_MINIMIZED || what == SDL_WINDOWEVENT_RESTORED) {
        const bool isPaused = what == SDL_WINDOWEVENT_MINIMIZED;
        world.tell("onPaused", [isPaused](Component& component) { component.onPaused(isPaused); });
    }
}
