// Fights of the Debate Club.
//     arena         what a step costs in the largest fight, beside what Box2D itself needs for its bodies
//     arena 1000    so many fights between average players of 2 to 8 weeks: how often the one with more power
//                   wins, and how long a debate lasts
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
#include "game/battle/arena/PvpSceneCtrl.h"
#include "game/battle/arena/arenaTeam.h"
#include "game/battle/dragon/DragonCtrl.h"
#include "game/battle/trial/BattleKind.h"
#include "game/battle/trial/StageRun.h"
#include "game/life/MachinePlayer.h"
#include "game/player/UserData.h"
#include "game/rules/GameMng.h"
#include "times.h"

namespace {
constexpr int workers = 3;
constexpr int opponent = 4711;  // user id

// Both have lived as average players, the other one until he had come as far as that.
struct Pair {
    int stage, otherStage;
};
constexpr std::array pairs{Pair{40, 40}, Pair{46, 42}, Pair{42, 46}, Pair{55, 45},  Pair{45, 55},
                           Pair{70, 70}, Pair{90, 80}, Pair{80, 90}, Pair{100, 70}, Pair{70, 100}};

struct Score {
    double power = 0.0, otherPower = 0.0;
    int won = 0, lost = 0;  // by a dragon's fall
    int outOfTime = 0, endless = 0;
    double seconds = 0.0, shortest = 1e9, longest = 0.0;
};

bool isStanding(const DragonCtrl* dragon) { return dragon && dragon->curHp > 0.0f; }

Fight againstOpponent(int) {
    UserInfo other;
    other.Uid = opponent;
    PvpSceneCtrl::choose(other, 0);
    return {Fight::Debate};
}

void fight(std::uint64_t seed, Score& score) {
    const BattleKind debate{"", againstOpponent, nullptr};
    StageRun run;
    run.kind = &debate;
    run.care = AutoPilot::Care::None;
    run.seed = seed;
    run.play();
    const PvpSceneCtrl* const over = PvpSceneCtrl::Instance;
    const double seconds = over ? over->gameTime : 0.0;
    score.seconds += seconds;
    score.shortest = std::min(score.shortest, seconds);
    score.longest = std::max(score.longest, seconds);
    if (!run.isWon || !over) {
        ++score.endless;
    } else if (isStanding(over->GetDragonCtrl(true)) && isStanding(over->GetDragonCtrl(false))) {
        ++score.outOfTime;
    } else {
        ++(*run.isWon ? score.won : score.lost);
    }
}

Score fightAll(const Pair& pair, int count) {
    const World world;
    Score score;
    comeTo(pair.otherStage);
    arenaTeam::formFirst();
    score.otherPower = static_cast<double>(GameMng::GetTotalPower());
    const PlayerSave other = ExcelDB::ownSave();
    comeTo(pair.stage);
    arenaTeam::formFirst();
    score.power = static_cast<double>(GameMng::GetTotalPower());
    UserData::SaveOwnData(opponent, "");
    static_cast<PlayerSave&>(Player::part<UserDataStruct>(opponent)) = other;
    for (int i = 1; i <= count; ++i) fight(static_cast<std::uint64_t>(i), score);
    return score;
}

void print(const Pair& pair, const Score& score, int count) {
    fmt::print(
        "stage {:3} against {:3}: power {:4.0f} % of the other's, won {:3.0f} %, out of time {}, endless {}, "
        "{:.0f} s ({:.0f} to {:.0f})\n",
        pair.stage, pair.otherStage, 100.0 * score.power / score.otherPower, 100.0 * score.won / count,
        score.outOfTime, score.endless, score.seconds / count, score.shortest, score.longest);
    std::fflush(stdout);
}

// Each process takes the next pairs.
void countVictories(int count) {
    const int each = std::max(1, count / static_cast<int>(pairs.size()));
    for (std::size_t worker = 0; worker < workers; ++worker) {
        if (fork() != 0) continue;
        for (std::size_t i = worker; i < pairs.size(); i += workers)
            print(pairs[i], fightAll(pairs[i], each), each);
        _exit(0);
    }
    while (wait(nullptr) > 0) {
    }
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
    while (battle.isPlaying() && battle.gameTime < 120.0f) {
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
