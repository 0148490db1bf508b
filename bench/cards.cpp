// What Wren's cards are worth in real crowds, for an average player. Cards are drawn by lot, so that each
// skill is held with all others. What a skill did is set against its share of what all held ones promise in
// the same second (SkillTable::Worth): with 1 it keeps its promise. The column "weight" of
// assets/tables/skills.tsv sets it right.
//     cards            40 battles on each of a few stages
//     cards 100 25     100 battles on stage 25
// Prints lines "name value unit".
#include <fmt/format.h>
#include <sys/wait.h>
#include <unistd.h>

#include <array>
#include <cstdlib>
#include <vector>

#include "battlefield.h"
#include "engine/object/World.h"
#include "game/battle/hero/playerCtrl.h"
#include "game/battle/trial/StageRun.h"
#include "game/configdb/ExcelDB.h"
#include "game/configdb/skillTables.h"
#include "game/life/MachinePlayer.h"

namespace {
constexpr int kinds = 21, workers = 4;

// Damage, by kind.
struct Account {
    std::array<double, kinds + 1> due{}, done{};

    void add(const Account& other) {
        for (int kind = 1; kind <= kinds; ++kind) {
            due[kind] += other.due[kind];
            done[kind] += other.done[kind];
        }
    }
};

// Looks at each second of a battle.
class Bookkeeper : public Component {
public:
    Account* account = nullptr;

private:
    void onStarted() override {
        every(1.0f, [this] { count(); });
    }
    void count() {
        const playerCtrl* const hero = playerCtrl::Instance;
        if (!hero) return;
        double all = 0.0, allPromised = 0.0;
        for (const auto& [kind, damage] : hero->typeDamage) {
            if (kind < 1 || kind > kinds) continue;
            const double isNew = damage - counted[kind];
            counted[kind] = damage;
            account->done[kind] += isNew;
            all += isNew;
        }
        const auto promise = [](int skill) { return ExcelDB::Instance().SkillTable(skill)->Worth; };
        for (const int skill : hero->skillList) allPromised += promise(skill);
        for (const int skill : hero->skillList) {
            constexpr int quillShot = 1, starQuill = 21;  // whose damage counts as that of the first
            const int kind = ExcelDB::Instance().SkillTable(skill)->Type;
            account->due[kind == starQuill ? quillShot : kind] += all * promise(skill) / allPromised;
        }
    }
    std::array<double, kinds + 1> counted{};
};
COMPONENT(Bookkeeper);

Account fight(int stage, int battles, int worker) {
    Account account;
    const World world;
    comeTo(stage);
    for (int seed = worker; seed < battles; seed += workers) {
        StageRun run;
        run.stage = stage;
        run.seed = seed;
        run.care = AutoPilot::Care::Lazy;
        run.isPlanning = false;
        Object& desk = Object::create("desk", &World::current().keptRoot());
        desk.add<Bookkeeper>().account = &account;
        run.play();
        destroyNow(&desk);
    }
    return account;
}

Account fightAll(int stage, int battles) {
    Account sum;
    std::array<int, workers> pipes{};
    for (int worker = 0; worker < workers; ++worker) {
        int ends[2];
        if (pipe(ends) != 0) return sum;
        if (fork() == 0) {
            const Account account = fight(stage, battles, worker);
            _exit(write(ends[1], &account, sizeof account) == sizeof account ? 0 : 1);
        }
        close(ends[1]);
        pipes[worker] = ends[0];
    }
    for (const int pipe : pipes) {
        Account account;
        if (read(pipe, &account, sizeof account) == sizeof account) sum.add(account);
        close(pipe);
    }
    while (wait(nullptr) > 0) {
    }
    return sum;
}
}  // namespace

int main(int count, char** arguments) {
    if (!battlefield::prepare("cards")) return 1;
    const int battles = count > 1 ? std::atoi(arguments[1]) : 40;
    const std::vector<int> stages =
        count > 2 ? std::vector{std::atoi(arguments[2])} : std::vector{5, 20, 50, 120};
    Account sum;
    for (const int stage : stages) sum.add(fightAll(stage, battles));
    for (int kind = 1; kind <= kinds; ++kind) {
        if (sum.due[kind] > 0.0) fmt::print("skill-{} {:.2f} times\n", kind, sum.done[kind] / sum.due[kind]);
    }
}
