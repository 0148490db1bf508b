// What screens cost on which nobody does anything, each for ten seconds at 60 frames a second, and how much
// memory the game holds there. Prints lines "name value unit". `still city-town` looks only at that stop of
// the tour.
#include <fmt/format.h>
#include <sys/wait.h>
#include <unistd.h>

#include <chrono>
#include <ctime>
#include <filesystem>
#include <string>
#include <thread>
#include <vector>

#include "engine/platform/Settings.h"
#include "engine/template/Scenes.h"
#include "game/core/App.h"
#include "game/core/LoadScene.h"
#include "game/core/panels/PanelMng.h"
#include "game/core/tour/Tour.h"
#include "memory.h"

namespace {
constexpr int frames = 600;
constexpr int settlingFrames = 120;  // until the hand that points at the first stage has gone
constexpr auto frame = std::chrono::microseconds(16667);

double workedSeconds() { return static_cast<double>(std::clock()) / CLOCKS_PER_SEC; }  // of all threads

double percentOfCore(App& app) {
    for (int i = 0; i < settlingFrames; ++i) app.advance(1.0f / 60.0f);
    const double before = workedSeconds();
    const auto start = std::chrono::steady_clock::now();
    for (int i = 1; i <= frames; ++i) {
        app.advance(1.0f / 60.0f);
        std::this_thread::sleep_until(start + i * frame);
    }
    const std::chrono::duration<double> taken = std::chrono::steady_clock::now() - start;
    return 100.0 * (workedSeconds() - before) / taken.count();
}

// What a new player sees first, and then stops of the tour.
const std::vector<std::string> screens{"start",       "map-first",     "map-snow",
                                       "city-town",   "city-store",    "city-role",
                                       "site-towers", "site-kettle",   "battle-choice-helps",
                                       "end-victory", "message-notice"};

// For a new player, since the tour finds its way only with one.
void look(const std::string& screen) {
    const std::string folder = (std::filesystem::temp_directory_path() / "quillmarch-still").string();
    std::filesystem::remove_all(folder);
    std::filesystem::create_directories(folder);
    const Screen phone;
    const std::unique_ptr<App> app = App::start({&phone, folder, false});
    if (!app) return;
    if (screen == "start") {
        LoadScene::Load("StartScene");
        while (Scenes::active() != "StartScene") app->advance(1.0f / 60.0f);
    } else {
        Tour::walk(*app, folder, screen);
    }
    fmt::print("still.{} {:.1f} percent of a core\n", screen, percentOfCore(*app));
    fmt::print("still.{}_memory {} MB\n", screen, memoryInMegabytes());
    std::filesystem::remove_all(folder);
}
}  // namespace

int main(int count, char** names) {
    Settings::load("quillmarch.toml");
    setenv("SDL_AUDIODRIVER", "dummy", 0);
    const std::vector<std::string> wanted(names + 1, names + count);
    for (const std::string& screen : wanted.empty() ? screens : wanted) {
        if (fork() == 0) return look(screen), 0;  // a game of its own
        wait(nullptr);
    }
}
