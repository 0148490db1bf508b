// How long the player waits: for the first picture, for the start scene after his tap, for the game after
// the next one, and between two scenes. The first run, which copies the tables, is not counted.
#include <algorithm>
#include <chrono>
#include <cstdio>
#include <filesystem>
#include <string>
#include <thread>

#include "engine/base/workedMilliseconds.h"
#include "engine/platform/Settings.h"
#include "engine/render/Pictures.h"
#include "engine/storage/KeyValueStore.h"
#include "engine/template/Scenes.h"
#include "engine/ui/Button.h"
#include "game/core/App.h"
#include "game/core/LoadScene.h"
#include "game/core/names/settings/firstDay.h"
#include "game/net/SdkMng.h"
#include "game/player/SettingMng.h"
#include "memory.h"
#include "times.h"

namespace {
using Clock = std::chrono::steady_clock;

// At 60 frames a second, until the scene has been seen.
void playTo(App& app, const std::string& scene) {
    for (bool isSeen = false; !isSeen;) {
        const auto start = Clock::now();
        isSeen = Scenes::active() == scene;
        app.advance(1.0f / 60.0f);
        std::this_thread::sleep_until(start + std::chrono::microseconds(16667));
    }
}

// Of the first second of a scene, those in which something may be missing.
int framesWithoutPictures(App& app) {
    int count = 0;
    for (int i = 0; i < 60; ++i) {
        app.advance(1.0f / 60.0f);
        count += Pictures::current().isLoading();
    }
    return count;
}

// Of the game's own thread, while the pictures of a panel come that nobody has opened yet.
double slowestFrameWith(App& app, const char* group) {
    Pictures::current().loadGroup(group);
    double most = 0.0;
    while (Pictures::current().isLoading()) {
        const double before = workedMilliseconds();
        app.advance(1.0f / 60.0f);
        most = std::max(most, workedMilliseconds() - before);
    }
    return most;
}
}  // namespace

int main() {
    Settings::load("quillmarch.toml");
    const std::filesystem::path here = std::filesystem::canonical("/proc/self/exe").parent_path();
    const std::filesystem::path device = std::filesystem::temp_directory_path() / "quillmarch-start";
    for (const char* const part : {"", "-server"}) std::filesystem::remove_all(device.string() + part);
    std::filesystem::create_directories(device);
    std::filesystem::copy_file(here / "../package/excel.ldb", device / "excel.ldb",
                               std::filesystem::copy_options::overwrite_existing);

    const Screen phone;
    auto start = Clock::now();
    const std::unique_ptr<App> app = App::start({&phone, device, false});
    if (!app || !Scenes::load("InitScene")) return 1;
    playTo(*app, "InitScene");
    std::printf("start.first_picture %.0f ms\n", millisecondsSince(start));

    start = Clock::now();
    sceneRoot().findInChildren<Button>()->click();
    playTo(*app, "StartScene");
    std::printf("start.start_scene %.0f ms\n", millisecondsSince(start));

    // The first game begins with a battle; who has fought it comes to the city.
    KeyValueStore::instance().set("privacyAgree", 0);
    SdkMng::RememberAccount({SdkMng::guest});
    for (const char* const scene : {"AdventureScene", "MainCityScene", "MainCityScene"}) {
        Object& button = *sceneRoot().descendant("btnStart");
        while (!button.isActive()) app->advance(1.0f / 60.0f);
        start = Clock::now();
        button.find<Button>()->click();
        playTo(*app, scene);
        std::printf("start.login_to_%s %.0f ms\n", scene, millisecondsSince(start));
        std::printf("start.without_pictures_in_%s %d frames\n", scene, framesWithoutPictures(*app));
        std::printf("start.new_pictures_in_%s %.0f ms in the slowest frame\n", scene,
                    slowestFrameWith(*app, "gear"));
        SettingMng::Set(settings::firstBattleDue, 0);
        SdkMng::Instance().Leave();
        playTo(*app, "StartScene");
    }
    std::printf("start.memory %d MB\n", memoryInMegabytes());

    start = Clock::now();
    LoadScene::Load("StartScene");
    playTo(*app, "LoadScene");
    playTo(*app, "StartScene");
    std::printf("start.scene_change %.0f ms\n", millisecondsSince(start));
    std::filesystem::remove_all(device);
}
