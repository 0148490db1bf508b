// How players live: a hasty, an average and a thorough one, each for 120 days by the game's own rules (see
// game/life). Only their battles are drawn by lot, with the chances that bench/balance has measured.
//     life          three lives of each
//     life 20       as many lives as you like
//     life 20 things   also what they were given, by the number of the item
// Prints lines "name value unit". What they should lead to stands in assets/tables/balance.mjs.
#include <fmt/format.h>
#include <sys/wait.h>
#include <unistd.h>

#include <algorithm>
#include <cstdlib>
#include <filesystem>
#include <map>

#include "barePackage.h"
#include "engine/object/World.h"
#include "engine/platform/Settings.h"
#include "engine/storage/Files.h"
#include "game/configdb/ExcelDB.h"
#include "game/core/App.h"
#include "game/life/MachinePlayer.h"
#include "game/player/ItemMng.h"
#include "game/player/SettingMng.h"
#include "game/player/rewards.h"

namespace {
namespace fs = std::filesystem;
constexpr int days = 120;
bool tellsThings = false;

struct Diary {
    std::vector<int> stages;  // that were won, at the end of each day
    int longestWall = 0;      // days on which he played and won no new stage
    int firstLoss = 0;        // how far he had come, errands on the way counted
    double won = 0.0;         // share of the battles
    std::map<std::string, double> things;
};

Diary live(const MachinePlayer::Habits& habits, int life) {
    const World world;
    MachinePlayer player(habits, static_cast<std::uint64_t>(life));
    Diary diary;
    ItemMng::logChange = [&diary](int, int kind, const std::string& what, int count) {
        if (kind == rewards::Item && count > 0) diary.things[what] += count;
    };
    int wall = 0;
    while (player.day < days) {
        const std::size_t before = player.fights.size();
        const int stage = SettingMng::Get(settings::highestStage);
        player.liveDay();
        diary.stages.push_back(SettingMng::Get(settings::highestStage));
        if (player.fights.size() > before) wall = diary.stages.back() > stage ? 0 : wall + 1;
        diary.longestWall = std::max(diary.longestWall, wall);
    }
    const auto lost = std::ranges::find(player.fights, false, &MachinePlayer::Fight::isWon);
    diary.firstLoss = static_cast<int>(lost - player.fights.begin()) + 1;
    const auto won = std::ranges::count(player.fights, true, &MachinePlayer::Fight::isWon);
    diary.won =
        static_cast<double>(won) / static_cast<double>(std::max<std::size_t>(player.fights.size(), 1));
    return diary;
}

void report(const MachinePlayer::Habits& habits, int lives) {
    std::vector<Diary> diaries;
    for (int life = 1; life <= lives; ++life) diaries.push_back(live(habits, life));
    const auto print = [&](const std::string& name, const char* unit, auto value) {
        double sum = 0.0;
        for (Diary& diary : diaries) sum += value(diary);
        fmt::print("{}-{} {:.3g} {}\n", habits.name, name, sum / lives, unit);
    };
    for (const int day : {1, 3, 7, 14, 30, 60, 120})
        print(fmt::format("day-{}", day), "stage",
              [day](const Diary& diary) { return diary.stages[day - 1]; });
    print("won", "%", [](const Diary& diary) { return 100.0 * diary.won; });
    print("first-loss", "stage", [](const Diary& diary) { return diary.firstLoss; });
    print("longest-wall", "days", [](const Diary& diary) { return diary.longestWall; });
    if (tellsThings) {
        for (const auto& [item, count] : diaries.front().things)
            print("item-" + item, "things", [&item](Diary& diary) { return diary.things[item]; });
    }
    std::fflush(stdout);
}
}  // namespace

int main(int count, char** arguments) {
    Settings::load("quillmarch.toml");
    setenv("SDL_AUDIODRIVER", "dummy", 0);  // nobody listens
    const fs::path folder = fs::temp_directory_path() / fmt::format("quillmarch-life-{}", getpid());
    App::useFolders(folder);
    useBarePackage(folder / "package");
    tellsThings = count > 2;
    const int lives = count > 1 ? std::atoi(arguments[1]) : 3;
    for (const MachinePlayer::Habits& habits : MachinePlayer::kinds) {
        if (fork() != 0) continue;
        Files::setDataFolder(folder / habits.name);
        if (!ExcelDB::Instance().LoadExcelDB(*Files::packagePath("excel.ldb"))) _exit(1);
        report(habits, lives);
        _exit(0);
    }
    while (wait(nullptr) > 0) {
    }
    fs::remove_all(folder);
}
