// Starts the game, or one of the ways to look at it without a window. See ./play --help.
#include <algorithm>
#include <cstdio>
#include <filesystem>
#include <memory>
#include <optional>
#include <random>
#include <string_view>
#include <utility>

#include "engine/base/Log.h"
#include "engine/base/numbers.h"
#include "engine/object/World.h"
#include "engine/platform/Settings.h"
#include "engine/storage/Files.h"
#include "engine/storage/TemporaryFolder.h"
#include "engine/template/Scenes.h"
#include "game/battle/BaseGameCtrl.h"
#include "game/battle/trial/Film.h"
#include "game/battle/trial/StageRun.h"
#include "game/battle/trial/tryOut.h"
#include "game/configdb/ExcelDB.h"
#include "game/core/App.h"
#include "game/core/tour/Tour.h"
#include "game/growth/PlayerAttr.h"
#include "game/life/MachinePlayer.h"
#include "game/life/comeBack.h"
#include "game/player/ItemMng.h"

namespace {
// "9:20", as wide as the canvas.
Screen phoneOf(std::string_view shape) {
    const std::size_t colon = shape.find(':');
    Screen phone;
    // Without a colon the screen keeps its own measures.
    if (colon == shape.npos) return phone;
    const float width = parseFloat(shape.substr(0, colon)).value_or(9.0f);
    const float height = parseFloat(shape.substr(colon + 1)).value_or(16.0f);
    // The width stays and the height follows: 900 wide at "9:20" becomes 2000 high. A side that
    // can't be read counts as 9 or 16.
    phone.height = roundHalfEven(static_cast<float>(phone.width) * height / width);
    return phone;
}

int tour(const std::string& folder, std::string_view name, std::string_view shape) {
    const Screen phone = phoneOf(shape);
    const std::string data = folder + "/.tour-player";
    for (const char* part : {"", "-server"}) std::filesystem::remove_all(data + part);  // always a new player
    // The app gets a pointer to the phone, which is declared earlier and so outlives it.
    const std::unique_ptr<App> app = App::start({&phone, data, false});
    return app && Tour::walk(*app, folder, name) == 0 ? 0 : 1;
}

// With pictures it needs somebody who draws them.
int playStage(std::string_view stage, std::string_view mode, std::string_view seed,
              const std::string& pictures) {
    // No mode means the road. An unknown one ends with 2, to tell it from a start that failed,
    // which ends with 1.
    const BattleKind* const kind = mode.empty() ? &BattleKind::road : BattleKind::find(mode);
    if (!kind) {
        std::fprintf(stderr, "There is no mode %s.\n", std::string(mode).c_str());
        return 2;
    }
    // Declared before the app, the world and the film, so that it goes after them.
    const TemporaryFolder folder;
    App::useFolders(folder.path());
    if (!ExcelDB::Instance().LoadExcelDB(*Files::packagePath("excel.ldb"))) return 1;
    Settings::put("server.address", "local");  // nobody has logged in
    PlayerSave save;
    {
        const World ofHisOwn;  // without pictures, which each of his battles would load
        comeTo(kind->placeOnRoad(parseInt(stage).value_or(1)));
        // Only the save leaves this block. His world ends here, before the app or the next world
        // is made.
        save = std::move(ExcelDB::ownSave());
    }
    const Screen screen;
    const std::unique_ptr<App> app = pictures.empty() ? nullptr : App::start({&screen, folder.path(), false});
    // There is a bare world just when there is no app: without pictures, or when the app did not
    // start. The stage is then played without a film.
    const std::unique_ptr<World> world = app ? nullptr : std::make_unique<World>();
    Settings::put("server.address", "local");
    ExcelDB::ownSave() = std::move(save);
    // The save has to be in its place first; comeBackWith keeps the same order.
    PlayerAttr::Init();
    StageRun run;
    run.kind = kind;
    run.stage = parseInt(stage).value_or(1);
    // Without a seed it is 1, not a random one, so that a run can be repeated.
    run.seed = static_cast<std::uint64_t>(parseLong(seed).value_or(1));
    std::optional<Film> film;
    // The call holds a reference to the film inside the optional, so the film must stay where it
    // is until play() is over.
    if (app) run.watch = [&film = film.emplace(*app, pictures)](float seconds) { film.watch(seconds); };
    run.play();
    // An empty isWon means that the battle was not decided.
    const char* const end = !run.isWon ? "still going on" : *run.isWon ? "won" : "lost";
    std::printf("stage %d %s after %.0f s; a step took %.2f ms, at worst %.1f ms, with up to %d monsters\n",
                run.stage, end, run.seconds, run.milliseconds, run.slowest, run.mostEnemies);
    // A lost battle is no error: the exit code only tells that it was played.
    return 0;
}

int show(void (*tryOut)(int number), std::string_view number) {
    const TemporaryFolder folder;
    const std::unique_ptr<App> app = App::start({.dataFolder = folder.path("player")});
    if (!app || !ExcelDB::Instance().LoadExcelDB(*Files::packagePath("excel.ldb"))) return 1;
    // Needs the tables and the app, and has to set everything up before run() takes over. A number
    // that can't be read counts as 1.
    tryOut(parseInt(number).value_or(1));
    app->run();
    return 0;
}

// Whoever measures or tests brings his own; a player has another one each time.
void drawLuck() {
    // Battles and items get a generator each, with a seed of its own, so that draws for one don't
    // shift those for the other.
    std::random_device dice;
    BaseGameCtrl::nextChance = Random(dice());
    ItemMng::chance = Random(dice());
}

// A game that ends with the window, and so does its server.
int playFrom(int day) {
    const TemporaryFolder folder;
    const std::string data = folder.path("player");
    App::useFolders(data);
    if (!ExcelDB::Instance().LoadExcelDB(*Files::packagePath("excel.ldb"))) return 1;
    // Has to come before the app starts, as he lives these days in a world of his own. The tables
    // are loaded by hand above because he needs them already.
    PlayerSave save = pastOf(day);
    const std::unique_ptr<App> app = App::start({.dataFolder = data});
    if (!app) return 1;
    comeBackWith(std::move(save));
    // Only now, so his past was lived with the generators as they stood, and what comes from here
    // on is new.
    drawLuck();
    app->run();
    return 0;
}

int play() {
    const std::unique_ptr<App> app = App::start({});
    if (!app) return 1;
    Log::writeTo(Files::dataFolder() + "/log.txt");  // a player's terminal stays quiet
    // Before the first scene, so that nothing in it draws from the old generators.
    drawLuck();
    Scenes::load("InitScene");
    app->run();
    return 0;
}
}  // namespace

int main(int count, char** arguments) {
    App::useLittleMemory();
    // Loaded before the options are looked at, so that what they put wins over the file.
    Settings::load("quillmarch.toml");
    // "7" for --seed 7; empty when it was not asked for.
    const auto wish = [&](std::string_view option) -> std::string_view {
        char** const end = arguments + count;
        char** const found = std::find(arguments, end, option);
        // An option that is the last word has no value and counts as not asked for. Otherwise the
        // next word is taken whatever it is: "--tour --only" names a folder "--only".
        return end - found > 1 ? found[1] : "";
    };
    // Skills, monsters and days open a game to be played, so they keep their sound and the phone's
    // questions.
    const bool isPlayed = wish("--tour").empty() && wish("--stage").empty();
    if (!isPlayed) {
        // The 0 leaves a driver alone that is already set in the environment. It has to be there
        // before SDL opens the sound.
        setenv("SDL_AUDIODRIVER", "dummy", 0);  // nobody listens
        Settings::put("phone.asks", "false");   // or answers
    }
    // Put before the ways part, so that it holds for each of them.
    if (const std::string_view language = wish("--language"); !language.empty())
        Settings::put("phone.language", std::string(language));
    // The first option that is found decides: with both --tour and --stage there is only the tour.
    if (const std::string_view folder = wish("--tour"); !folder.empty())
        return tour(std::string(folder), wish("--only"), wish("--shape"));
    if (const std::string_view stage = wish("--stage"); !stage.empty())
        return playStage(stage, wish("--mode"), wish("--seed"), std::string(wish("--pictures")));
    if (const std::string_view skill = wish("--skill"); !skill.empty()) return show(trySkill, skill);
    if (const std::string_view monster = wish("--monster"); !monster.empty())
        return show(tryMonster, monster);
    if (const std::string_view day = wish("--day"); !day.empty()) return playFrom(parseInt(day).value_or(1));
    return play();
}
