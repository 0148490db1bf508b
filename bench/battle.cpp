// The largest battle: a thousand monsters, three hundred shots, ten towers, the dragon and the hero. What a
// step costs beside what Box2D itself needs for the same bodies, and what it takes to draw it. Prints lines
// "name value unit".
#include <epoxy/gl.h>
#include <fmt/format.h>

#include <algorithm>
#include <ctime>

#include "allocations.h"
#include "battlefield.h"
#include "engine/base/workedMilliseconds.h"
#include "engine/physics/Physics.h"
#include "engine/physics/Simulation.h"
#include "engine/render/Pictures.h"
#include "engine/render/Renderer.h"
#include "engine/render/Stage.h"
#include "game/battle/dragon/DragonCtrl.h"
#include "game/battle/hero/playerCtrl.h"
#include "game/battle/towers/TowerCtrl.h"
#include "times.h"

namespace {
using Clock = std::chrono::steady_clock;

constexpr int mostMonsters = 1000, commonMonsters = 300, shots = 300, towers = 10;
constexpr int hitsOfShot = 5;
constexpr float shotSpeed = 1.0f;  // so that most are under way, while some hit in each step
constexpr float health = 500.0f;
constexpr int warmSteps = 3000;  // until as many labels as ever have been seen at once
constexpr int measuredSteps = 1000, measuredFrames = 200;

// The first hook of each frame, and so the end of the steps before it.
class StepEnd : public Component {
public:
    Clock::time_point time;
    double worked = 0.0;

private:
    void onFrame(float) override {
        time = Clock::now();
        worked = workedMilliseconds();
    }
};

void build(GameCtrl& battle) {
    for (int i = 0; i < towers; ++i) {
        battle.BuildTower(true, i, i + 1);
        battle.side().buildTowers[i]->setPosition(direction(360.0f * i / towers) * 3.5f);
    }
}

// Nobody whom the battle needs falls, and whoever is gone is replaced.
void keepUp(GameCtrl& battle, int monsters) {
    for (LivingObject* const one : {static_cast<LivingObject*>(battle.GetDragonCtrl(true)),
                                    static_cast<LivingObject*>(battle.GetPlayerCtrl(true))}) {
        one->maxHp = one->curHp = 1e9f;
    }
    for (const auto& [ground, tower] : battle.side().buildTowers) {
        TowerCtrl* const built = tower->find<TowerCtrl>();
        built->curHp = built->maxHp;
    }
    battlefield::fill(battle, monsters, health);
    while (battle.bullets->childCount() < shots) battlefield::shoot(hitsOfShot, shotSpeed);
}

void measureSteps(World& world, GameCtrl& battle, const StepEnd& stepEnd) {
    std::vector<double> ours, bare;
    ours.reserve(measuredSteps);
    bare.reserve(measuredSteps);
    double slowest = 0.0;
    long warmAllocations = 0;
    for (int i = -warmSteps; i < measuredSteps; ++i) {
        keepUp(battle, mostMonsters);
        const long before = allocations;
        const double workedBefore = workedMilliseconds();
        const Clock::time_point start = Clock::now();
        world.advance(World::stepSeconds);
        if (i < 0) continue;
        slowest = std::max(slowest, stepEnd.worked - workedBefore);
        warmAllocations += allocations - before;
        ours.push_back(std::chrono::duration<double, std::milli>(stepEnd.time - start).count());
        bare.push_back(Physics::current().simulation().boxMilliseconds());
    }
    const double step = median(ours), bareStep = median(bare);
    fmt::print("step {:.3f} ms\nbare_step {:.3f} ms\nratio {:.2f} times\n", step, bareStep, step / bareStep);
    fmt::print("slowest_step {:.2f} ms\n", slowest);
    fmt::print("allocations {:.1f} each second\n",
               static_cast<double>(warmAllocations) * World::stepsPerSecond / measuredSteps);
}

void measureFrames(World& world, GameCtrl& battle, const Renderer& renderer, int monsters) {
    std::vector<double> times;
    const int callsBefore = renderer.drawCalls();
    const double workedBefore = workedMilliseconds();
    const std::clock_t allBefore = std::clock();  // of all threads
    for (int i = 0; i < measuredFrames; ++i) {
        keepUp(battle, monsters);
        const Clock::time_point start = Clock::now();
        world.advance(1.0f / 60.0f);
        glFinish();
        times.push_back(millisecondsSince(start));
    }
    const double worked = workedMilliseconds() - workedBefore;
    const double all = static_cast<double>(std::clock() - allBefore) * 1e3 / CLOCKS_PER_SEC;
    fmt::print("frame_with_{} {:.2f} ms\n", monsters, median(times));
    fmt::print("game_with_{} {:.2f} ms\nfilling_with_{} {:.2f} ms on all cores\n", monsters,
               worked / measuredFrames, monsters, (all - worked) / measuredFrames);
    fmt::print("draw_calls_with_{} {:.2f} each frame\n", monsters,
               static_cast<double>(renderer.drawCalls() - callsBefore) / measuredFrames);
}
}  // namespace

int main() {
    setenv("SDL_VIDEODRIVER", "offscreen", 0);
    setenv("SDL_AUDIODRIVER", "dummy", 0);
    if (!battlefield::prepare("battle")) return 1;
    const std::unique_ptr<Window> window = Window::open("battle");
    if (!window) return 1;
    Renderer renderer(*window);
    World world;
    const StepEnd& stepEnd = world.keptRoot().add<StepEnd>();
    Stage::current().setRenderer(&renderer);
    GameCtrl& battle = battlefield::open(world);
    Pictures::current().finishLoading();
    build(battle);

    Stage::current().setRenderer(nullptr);  // whose threads would take part in what is measured
    measureSteps(world, battle, stepEnd);
    Stage::current().setRenderer(&renderer);
    measureFrames(world, battle, renderer, mostMonsters);
    while (battle.enemys->childCount() > commonMonsters)
        PoolMng::Instance().Despawn(*battle.enemys->children().back());
    measureFrames(world, battle, renderer, commonMonsters);
    Stage::current().setRenderer(nullptr);
}
