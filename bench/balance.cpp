// How the stages go for somebody who owns no gear: each is played by itself with many seeds, three at a time.
//     balance                   stages 1 to 30, 20 seeds each
//     balance 7 10 100          stages 7 to 10, 100 seeds each
//     balance 12 12 100 1       with what an average player owns by then
//     balance 12 12 100 1.15    with a hero who is 1.15 times as strong as his
// Each is played by a careful player, by a lazy one who walks through the crowd, and by nobody at all.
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

StageRun finish(const Running& running) {
    StageRun run;
    const bool isTold = read(running.answer, &run, sizeof run) == sizeof run;
    close(running.answer);
    waitpid(running.process, nullptr, 0);
    if (isTold && run.seen.firstMonster > 0.0f) return run;
    fmt::print(stderr, "A battle could not be played. Is the package complete?\n");
    std::exit(1);
}

std::vector<StageRun> playAll(StageRun run, int seeds) {
    std::vector<StageRun> played;
    std::deque<Running> running;
    for (int seed = 1; seed <= seeds || !running.empty(); ++seed) {
        if (seed <= seeds) {
            run.seed = static_cast<std::uint64_t>(seed);
            running.push_back(begin(run));
        }
        if (running.size() < atOnce && seed < seeds) continue;
        played.push_back(finish(running.front()));
        running.pop_front();
    }
    return played;
}

// ---- what came of them ----

void report(const std::string& who, const std::vector<StageRun>& played) {
    const auto print = [&](const char* name, const char* unit,
                           const std::function<double(const StageRun&)>& value) {
        double sum = 0.0;
        for (const StageRun& run : played) sum += value(run);
        fmt::print("{}-{} {:.3g} {}\n", who, name,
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
          [](const StageRun& run) { return 100.0 * run.seen.unseenKills / std::max(run.kills, 1); });
    print("first-monster", "s", [](const StageRun& run) { return run.seen.firstMonster; });
    print("longest-empty", "s", [](const StageRun& run) { return run.seen.longestEmpty; });
    print("in-first-minute", "monsters", [](const StageRun& run) { return run.seen.inFirstMinute; });
    print("before-the-boss", "monsters", [](const StageRun& run) { return run.seen.beforeTheBoss; });
    print("first-card", "s", [](const StageRun& run) { return run.seen.firstCard; });
    print("second-card", "s", [](const StageRun& run) { return run.seen.secondCard; });
    print("cards", "cards", [](const StageRun& run) { return run.seen.cards; });
    print("hurried-cards", "cards", [](const StageRun& run) { return run.seen.hurriedCards; });
    print("first-wound", "s", [](const StageRun& run) { return run.seen.firstWound; });
    print("hero-lost", "healths", [](const StageRun& run) { return run.seen.heroLost; });
    print("hero-shocks", "times", [](const StageRun& run) { return run.seen.heroShocks; });
    print("dragon-shocks", "times", [](const StageRun& run) { return run.seen.dragonShocks; });
    print("hero-damage", "hits", [](const StageRun& run) { return run.heroDamage; });
    print("tower-damage", "hits", [](const StageRun& run) { return run.towerDamage; });
    print("dragon-damage", "hits", [](const StageRun& run) { return run.dragonDamage; });
    std::fflush(stdout);
}

constexpr std::pair<const char*, AutoPilot::Care> players[] = {{"careful", AutoPilot::Care::Careful},
                                                               {"lazy", AutoPilot::Care::Lazy},
                                                               {"absent", AutoPilot::Care::None}};
}  // namespace

int main(int count, char** arguments) {
    Settings::load("quillmarch.toml");
    setenv("SDL_AUDIODRIVER", "dummy", 0);  // nobody listens
    const auto wish = [&](int place, double otherwise) {
        return place < count ? std::atof(arguments[place]) : otherwise;
    };
    const int first = static_cast<int>(wish(1, 1)), last = static_cast<int>(wish(2, 30)),
              seeds = static_cast<int>(wish(3, 20));
    const float power = static_cast<float>(wish(4, 0.0));
    for (int stage = first; stage <= last; ++stage) {
        for (const auto& [name, care] : players) {
            StageRun run;
            run.stage = stage;
            run.care = care;
            if (power > 0.0f) run.growth = PlayerGrowth::average(stage, power);
            report(fmt::format("stage-{}-{}", stage, name), playAll(run, seeds));
        }
    }
}
