// What screens cost on which nobody does anything, each for ten seconds at 60 frames a second, and how much
// memory the game holds there. Prints lines "name value unit".
#include <fmt/format.h>

#include <chrono>
#include <ctime>
#include <filesystem>
#include <thread>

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

void tell(App& app, const char* screen) {
    fmt::print("still.{} {:.1f} percent of a core\n", screen, percentOfCore(app));
    fmt::print("still.{}_memory {} MB\n", screen, memoryInMegabytes());
}
}  // namespace

int main() {
    Settings::load("quillmarch.toml");
    setenv("SDL_AUDIODRIVER", "dummy", 0);
    const std::string folder = (std::filesystem::temp_directory_path() / "quillmarch-still").string();
    std::filesystem::remove_all(folder);  // the tour finds its way only with a new player
    std::filesystem::create_directories(folder);
    const Screen phone;
    const std::unique_ptr<App> app = App::start({&phone, folder, false});
    if (!app) return 1;
    LoadScene::Load("StartScene");
    while (Scenes::active() != "StartScene") app->advance(1.0f / 60.0f);
    tell(*app, "start");  // where a crowd hops
    for (const char* const stop : {"init", "map-first"}) {
        Tour::walk(*app, folder, stop);
        tell(*app, stop);
    }
    PanelMng::RemoveAllPanel();
    PanelMng::ShowMsgBoxPanel(MsgBoxType::Notice, "Nothing moves here.", "Good");
    tell(*app, "message-notice");
    std::filesystem::remove_all(folder);
}
