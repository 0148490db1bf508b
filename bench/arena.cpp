// Fights of the Debate Club between two players who own the same, an average one of 2 to 4 months.
//     arena         what a step costs in the largest fight, beside what Box2D itself needs for its bodies
//     arena 1000    so many fights: who wins them, and how many run out of time
// Prints lines "name value unit".
#include <fmt/format.h>
#include <sys/wait.h>
#include <unistd.h>

#include <algorithm>
#include <array>
#include <cstdlib>

#include "battlefield.h"
#include "engine/physics/Physics.h"
#include "engine/physics/Simulation.h"
#include "game/battle/BattleKind.h"
#include "game/battle/StageRun.h"
#include "game/battle/arena/PvpSceneCtrl.h"
#include "game/battle/dragon/DragonCtrl.h"
#include "game/life/MachinePlayer.h"
#include "times.h"

namespace {
constexpr std::array stages{40, 60, 110, 190};  // to which the players have come; before, the club is closed
constexpr int workers = 3;

// Of the fights that one process has seen.
struct Score {
    int won = 0, lost = 0;  // by a dragon's fall
    int outOfTime = 0, endless = 0;
    double seconds = 0.0;
};

bool isStanding(const DragonCtrl* dragon) { return dragon && dragon->curHp > 0.0f; }

void fight(std::uint64_t seed, Score& score) {
    StageRun run;
    run.kind = BattleKind::find("debate");
    run.care = AutoPilot::Care::None;
    run.seed = seed;
    run.play();
    score.seconds += run.seconds;
    const PvpSceneCtrl* const over = PvpSceneCtrl::Instance;
    if (!run.isWon || !over) {
        ++score.endless;
    } else if (isStanding(over->GetDragonCtrl(true)) && isStanding(over->GetDragonCtrl(false))) {
        ++score.outOfTime;
    } else {
        ++(*run.isWon ? score.won : score.lost);
    }
}

// Each process has its own player for a quarter of the fights, and a world for each fight.
Score fightAll(int count, int worker) {
    Score score;
    for (std::size_t quarter = 0; quarter < stages.size(); ++quarter) {
        const World world;
        comeTo(stages[quarter]);
        const int each = count / static_cast<int>(stages.size());
        for (int i = worker; i < each; i += workers)
            fight(quarter * 100000 + static_cast<std::uint64_t>(i) + 1, score);
    }
    return score;
}

void countVictories(int count) {
    Score sum;
    std::array<int, workers> pipes{};
    for (int worker = 0; worker < workers; ++worker) {
        int ends[2];
        if (pipe(ends) != 0) return;
        if (fork() == 0) {
            const Score score = fightAll(count, worker);
            _exit(write(ends[1], &score, sizeof score) == sizeof score ? 0 : 1);
        }
        close(ends[1]);
        pipes[static_cast<std::size_t>(worker)] = ends[0];
    }
    for (const int pipe : pipes) {
        Score score;
        if (read(pipe, &score, sizeof score) != sizeof score) continue;
        sum.won += score.won, sum.lost += score.lost;
        sum.outOfTime += score.outOfTime, sum.endless += score.endless;
        sum.seconds += score.seconds;
    }
    while (wait(nullptr) > 0) {
    }
    const int decided = sum.won + sum.lost, all = decided + sum.outOfTime + sum.endless;
    fmt::print("fights {} fights\ndecided_by_a_dragon {} fights\n", all, decided);
    fmt::print("won_of_those {:.1f} percent\n", 100.0 * sum.won / std::max(decided, 1));
    fmt::print("out_of_time {} fights\nendless {} fights\n", sum.outOfTime, sum.endless);
    fmt::print("length {:.0f} s\n", sum.seconds / std::max(all, 1));
}

// Everybody owns what somebody has at the end of the road, and nobody falls.
void measureSteps() {
    constexpr int lastStage = 300;
    const World world;
    comeTo(lastStage);
    BaseGameCtrl& battle = *enterBattle(*BattleKind::find("debate"), lastStage);
    World::current().run(World::stepSeconds);  // or it has not begun
    std::vector<double> ours, bare;
    int most = 0;
    while (battle.isPlaying && battle.gameTime < 120.0f) {
        for (const bool inTeam1 : {true, false}) {
            DragonCtrl& dragon = *battle.GetDragonCtrl(inTeam1);
            dragon.curHp = dragon.maxHp;
        }
        const auto start = std::chrono::steady_clock::now();
        World::current().run(World::stepSeconds);
        ours.push_back(millisecondsSince(start));
        bare.push_back(Physics::current().simulation().boxMilliseconds());
        most = std::max(most, battle.enemys->childCount());
    }
    const double step = median(ours), bareStep = median(bare);
    fmt::print("step {:.3f} ms\nbare_step {:.3f} ms\nratio {:.2f} times\nmonsters {}\n", step, bareStep,
               step / bareStep, most);
    fmt::print("slowest_step {:.2f} ms\n", *std::ranges::max_element(ours));
}
}  // namespace

int main(int count, char** arguments) {
    if (!battlefield::prepare("arena")) return 1;
    count > 1 ? countVictories(std::atoi(arguments[1])) : measureSteps();
}
