// Starts the game, or one of the ways to look at it without a window. See ./play --help.
#include <string_view>

#include "engine/platform/Settings.h"
#include "engine/template/Scenes.h"
#include "game/core/App.h"
#include "game/core/Tour.h"

namespace {
int tour(const std::string& folder) {
    const Screen phone;
    const std::unique_ptr<App> app = App::start({&phone, folder + "/data", false});
    return app && Tour::walk(*app, folder) == 0 ? 0 : 1;
}

int play() {
    const std::unique_ptr<App> app = App::start({});
    if (!app) return 1;
    Scenes::load("InitScene");
    app->run();
    return 0;
}
}  // namespace

int main(int count, char** arguments) {
    Settings::load("quillmarch.toml");
    const std::string_view wish = count > 1 ? arguments[1] : "";
    if (wish == "--tour" && count > 2) return tour(arguments[2]);
    return play();
}
