// How the stages go for an average player: each is played by itself with many seeds, three at a time.
//     balance                   stages 1 to 30, 20 seeds each
//     balance 7 10 100          stages 7 to 10, 100 seeds each
//     balance 12 12 100 1.15    with a hero who is 1.15 times as strong
// Prints lines "name value unit". The numbers to turn stand in assets/tables/balance.mjs. What they should
// lead to: the first six stages are won; the first loss comes between stages 7 and 10, in the last minute,
// and a day later the same stage is won; from then on four of five. A card after 12 s, the next after 20 to
// 30 s, then 15 levels of the hero and nine of his towers in a battle, of which half the dragon's health is
// left.
#include <fmt/format.h>
#include <sys/wait.h>
#include <unistd.h>

#include <cstdlib>
#include <deque>
#include <filesystem>
#include <functional>
#include <vector>

#include "engine/platform/Settings.h"
#include "engine/storage/Files.h"
#include "game/battle/StageRun.h"
#include "game/configdb/ExcelDB.h"
#include "game/core/App.h"

namespace {
constexpr int atOnce = 3;

// ---- battles ----

struct Running {
    pid_t process = -1;
    int answer = -1;  // the reading end of a pipe
};

void playAndTell(StageRun run, int pipeEnd) {
    const std::string folder =
        std::filesystem::temp_directory_path() / fmt::format("quillmarch-balance-{}", getpid());
    App::useFolders(folder);
    if (!ExcelDB::Instance().LoadExcelDB(*Files::packagePath("excel.ldb"))) return;
    run.play();
    std::filesystem::remove_all(folder);
    if (write(pipeEnd, &run, sizeof run) != sizeof run)
        fmt::print(stderr, "a battle could not tell its end\n");
}

// In a process of its own, since a battle changes the save.
Running begin(const StageRun& run) {
    int ends[2];
    if (pipe(ends) != 0) return {};
    const pid_t process = fork();
    if (process == 0) {
        playAndTell(run, ends[1]);
        _exit(0);
    }
    close(ends[1]);
    return {process, ends[0]};
}

void finish(const Running& running, std::vector<StageRun>& played) {
    StageRun run;
    if (read(running.answer, &run, sizeof run) == sizeof run) played.push_back(run);
    close(running.answer);
    waitpid(running.process, nullptr, 0);
}

std::vector<StageRun> playAll(int stage, int seeds, const PlayerGrowth& growth) {
    std::vector<StageRun> played;
    std::deque<Running> running;
    for (int seed = 1; seed <= seeds || !running.empty(); ++seed) {
        if (seed <= seeds) {
            StageRun run;
            run.stage = stage;
            run.seed = static_cast<std::uint64_t>(seed);
            run.growth = growth;
            running.push_back(begin(run));
        }
        if (running.size() < atOnce && seed < seeds) continue;
        finish(running.front(), played);
        running.pop_front();
    }
    return played;
}

// ---- what came of them ----

void report(int stage, const std::vector<StageRun>& played) {
    const auto print = [&](const char* name, const char* unit,
                           const std::function<double(const StageRun&)>& value) {
        double sum = 0.0;
        for (const StageRun& run : played) sum += value(run);
        fmt::print("stage-{}-{} {:.3g} {}\n", stage, name,
                   sum / static_cast<double>(std::max<std::size_t>(played.size(), 1)), unit);
    };
    print("won", "%", [](const StageRun& run) { return run.isWon.value_or(false) ? 100.0 : 0.0; });
    print("length", "s", [](const StageRun& run) { return run.seconds; });
    print("hero-level", "levels", [](const StageRun& run) { return run.heroLevel; });
    print("tower-level", "levels", [](const StageRun& run) { return run.towerLevel; });
    print("towers", "towers", [](const StageRun& run) { return run.towers; });
    print("falls", "falls", [](const StageRun& run) { return run.falls; });
    print("dragon-left", "%", [](const StageRun& run) { return 100.0 * run.dragonHealth; });
    print("kills", "monsters", [](const StageRun& run) { return run.kills; });
    print("unseen-kills", "%",
          [](const StageRun& run) { return 100.0 * run.unseenKills / std::max(run.kills, 1); });
    print("longest-empty", "s", [](const StageRun& run) { return run.longestEmpty; });
    print("first-card", "s", [](const StageRun& run) { return run.cardSeconds[0]; });
    print("second-card", "s", [](const StageRun& run) { return run.cardSeconds[1]; });
    print("enemies-act-1", "monsters", [](const StageRun& run) { return run.enemies[0]; });
    print("enemies-act-2", "monsters", [](const StageRun& run) { return run.enemies[1]; });
    print("enemies-act-3", "monsters", [](const StageRun& run) { return run.enemies[2]; });
    print("hero-damage", "hits", [](const StageRun& run) { return run.heroDamage; });
    print("tower-damage", "hits", [](const StageRun& run) { return run.towerDamage; });
    print("dragon-damage", "hits", [](const StageRun& run) { return run.dragonDamage; });
    std::fflush(stdout);
}
}  // namespace

int main(int count, char** arguments) {
    Settings::load("quillmarch.toml");
    setenv("SDL_AUDIODRIVER", "dummy", 0);  // nobody listens
    const auto wish = [&](int place, double otherwise) {
        return place < count ? std::atof(arguments[place]) : otherwise;
    };
    const int first = static_cast<int>(wish(1, 1)), last = static_cast<int>(wish(2, 30)),
              seeds = static_cast<int>(wish(3, 20));
    for (int stage = first; stage <= last; ++stage)
        report(stage, playAll(stage, seeds, PlayerGrowth::average(stage, static_cast<float>(wish(4, 1.0)))));
}
