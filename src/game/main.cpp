// Starts the game, or one of the ways to look at it without a window. See ./play --help.
#include <cstdio>
#include <filesystem>
#include <string_view>

#include "engine/base/numbers.h"
#include "engine/platform/Settings.h"
#include "engine/storage/Files.h"
#include "engine/template/Scenes.h"
#include "game/battle/StageRun.h"
#include "game/configdb/ExcelDB.h"
#include "game/core/App.h"
#include "game/core/Tour.h"

namespace {
int tour(const std::string& folder) {
    const Screen phone;
    const std::unique_ptr<App> app = App::start({&phone, folder + "/data", false});
    return app && Tour::walk(*app, folder) == 0 ? 0 : 1;
}

// "5" and "7" for: --stage 5 --seed 7
int playStage(std::string_view stage, std::string_view seed) {
    App::useFolders(std::filesystem::temp_directory_path() / "quillmarch-stage");
    if (!ExcelDB::Instance().LoadExcelDB(*Files::packagePath("excel.ldb"))) return 1;
    StageRun run;
    run.stage = parseInt(stage).value_or(1);
    run.seed = static_cast<std::uint64_t>(parseLong(seed).value_or(1));
    run.play();
    const char* const end = !run.isWon ? "still going on" : *run.isWon ? "won" : "lost";
    std::printf("stage %d %s after %.0f s; a step took %.2f ms, at worst %.1f ms, with up to %d monsters\n", run.stage,
                end, run.seconds, run.milliseconds, run.slowest, run.mostEnemies);
    return 0;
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
    if (!wish.empty()) setenv("SDL_AUDIODRIVER", "dummy", 0);  // nobody listens
    if (wish == "--tour" && count > 2) return tour(arguments[2]);
    if (wish == "--stage" && count > 2) return playStage(arguments[2], count > 4 ? arguments[4] : "");
    return play();
}
