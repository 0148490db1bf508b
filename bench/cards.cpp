// What Wren's cards are worth in real crowds, for an average player. Cards are drawn by lot, so that each
// skill is held with all others. What a skill did is set against its share of what all held ones promise in
// the same second (SkillTable::Worth): with 1 it keeps its promise. The column "weight" of
// assets/tables/skills.tsv sets it right.
//     cards            40 battles on each of a few stages
//     cards 100 25     100 battles on stage 25
//     cards pages 10   what 10 battles on each of some early and two later stages offer, to whoever plans and
//     to
//                      whoever takes the greatest number: of the pages that show a skill beside others, the
//                      share on which its number is the greatest, and how many pages of a battle show it
//     cards signs      what each skill does alone to a crowd, to one monster near her and to one far away, in
//                      damage for each point of Worth, and to how many of a crowd it does more than hurt:
//                      what the column "good" of skills.tsv says has to follow from it
// Prints lines "name value unit".
#include <fmt/format.h>
#include <sys/wait.h>
#include <unistd.h>

#include <algorithm>
#include <array>
#include <cstdlib>
#include <functional>
#include <vector>

#include "battlefield.h"
#include "engine/object/World.h"
#include "game/battle/cards/dealtASecond.h"
#include "game/battle/cards/skillChoices.h"
#include "game/battle/hero/playerCtrl.h"
#include "game/battle/trial/FieldTrial.h"
#include "game/battle/trial/StageRun.h"
#include "game/configdb/ExcelDB.h"
#include "game/configdb/skillTables.h"
#include "game/configdb/towerTables.h"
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
        run.taste = AutoPilot::chooseAny;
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

// ---- what the pages offer ----

// How often a skill stood on one, and was worth most there, by kind.
struct Pages {
    std::array<int, kinds + 1> with{}, ledBy{};
    int all = 0, open = 0;         // where the second number is nearly as good as the greatest
    int battles = 0, crowded = 0;  // that show one skill on more than half of their pages

    void note(const std::vector<int>& cards);
    void addBattle(const Pages& one);
    void print(int stage) const;
};

void Pages::note(const std::vector<int>& cards) {
    constexpr float nearly = 0.9f;
    const playerCtrl& hero = *playerCtrl::Instance;
    std::vector<std::pair<float, int>> numbers;
    for (const int card : cards) {
        skillChoices::Known then{hero.skillList, hero.passiveSkillList};
        if (card < skillChoices::tea) then.learn(card);
        const SkillTable* const skill =
            skillChoices::isActive(card) ? ExcelDB::Instance().SkillTable(card) : nullptr;
        numbers.emplace_back(dealtASecond::byHero(then), skill ? skill->Type : 0);
        if (skill) ++with[skill->Type];
    }
    std::ranges::sort(numbers, std::greater());
    ++all;
    constexpr float same = 0.995f;  // nobody sees which is greater
    ledBy[numbers[0].second] += numbers[1].first < same * numbers[0].first;
    open += numbers[1].first > nearly * numbers[0].first;
}

void Pages::addBattle(const Pages& one) {
    for (int kind = 0; kind <= kinds; ++kind) with[kind] += one.with[kind], ledBy[kind] += one.ledBy[kind];
    all += one.all;
    open += one.open;
    ++battles;
    crowded += 2 * *std::ranges::max_element(one.with) > one.all;
}

void Pages::print(int stage) const {
    const auto percent = [](int part, int whole) { return 100.0 * part / std::max(whole, 1); };
    fmt::print("stage-{} pages {} open {:.0f} % battles-crowded-by-one {:.0f} %\n", stage, all,
               percent(open, all), percent(crowded, battles));
    for (int kind = 1; kind <= kinds; ++kind) {
        if (with[kind] == 0) continue;
        fmt::print("stage-{}-skill-{} on {:.0f} % leads {:.0f} % of {}\n", stage, kind,
                   percent(with[kind], all), percent(ledBy[kind], with[kind]), with[kind]);
    }
    std::fflush(stdout);
}

void lookAtPages(int stage, int battles) {
    const World world;
    comeTo(stage);
    Pages sum;
    for (int seed = 0; seed < battles; ++seed) {
        StageRun run;
        run.stage = stage;
        run.seed = static_cast<std::uint64_t>(seed);
        const AutoPilot::Taste taste = seed % 2 ? AutoPilot::choose : AutoPilot::chooseGreatest;
        Pages pages;
        run.watch = [&](float seconds) {
            if (seconds > 0.0f) return;
            PoolMng::GetGameCtrl()->choices.adviser = [&](const std::vector<int>& cards, bool isForTowers) {
                if (!isForTowers && cards.size() > 1) pages.note(cards);
                return taste(cards, isForTowers);
            };
        };
        run.play();
        sum.addBattle(pages);
    }
    sum.print(stage);
}

// Each stage for itself.
void lookAtAllPages(int battles) {
    for (const int stage : {1, 2, 3, 5, 10, 20, 51, 52}) {
        if (fork() != 0) continue;
        lookAtPages(stage, battles);
        _exit(0);
    }
    while (wait(nullptr) > 0) {
    }
}

// ---- where a skill is good ----

FieldTrial::Report tryAlone(int skill, FieldTrial trial) {
    constexpr int battles = 4;
    trial.prepare = [skill](GameCtrl&) { playerCtrl::Instance->addTestSkill(skill); };
    FieldTrial::Report sum{};
    for (trial.seed = 1; trial.seed <= battles; ++trial.seed) {
        const FieldTrial::Report one = trial.run();
        std::ranges::transform(sum, one, sum.begin(),
                               [](double all, double value) { return all + value / battles; });
    }
    return sum;
}

void printSigns(const SkillTable& skill) {
    using enum FieldTrial::Meter;
    constexpr Vec2 near{1.5f, 0.0f}, far{6.0f, 0.0f};
    const World world;
    const FieldTrial::Report crowd = tryAlone(skill.Id, {});
    const auto share = [&](double damage) { return damage / (skill.Worth * 40.0 * 78.0); };
    fmt::print("skill-{}-{} crowd {:.2f} near {:.2f} far {:.2f} held {:.0f} % slowed {:.0f} % good {} {}\n",
               skill.Type, skill.Level, share(crowd[HeroDamage]),
               share(tryAlone(skill.Id, {.crowd = FieldTrial::Lone, .ahead = near})[HeroDamage]),
               share(tryAlone(skill.Id, {.crowd = FieldTrial::Lone, .ahead = far})[HeroDamage]),
               100.0 * crowd[Held], 100.0 * crowd[Slowed], skill.GoodFor, skill.Name);
    std::fflush(stdout);
}

// The same for a tower: nobody walks up to him, so he stands in its reach.
void printSigns(const TowerInfoTable& tower) {
    using enum FieldTrial::Meter;
    const World world;
    const auto stand = [&](FieldTrial::Crowd crowd) {
        constexpr int battles = 4;
        FieldTrial::Report sum{};
        FieldTrial trial{.crowd = crowd, .prepare = [&tower](GameCtrl& battle) {
                             playerCtrl::Instance->RemoveAllSkills();
                             battle.AddTowerSkill(tower.Id, true);
                         }};
        for (trial.seed = 1; trial.seed <= battles; ++trial.seed)
            std::ranges::transform(sum, trial.run(), sum.begin(),
                                   [](double all, double one) { return all + one / battles; });
        return sum;
    };
    const FieldTrial::Report crowd = stand(FieldTrial::Sturdy), lone = stand(FieldTrial::Lone);
    const double unit = tower.Worth * tower.Attack;
    fmt::print("tower-{} crowd {:.1f} lone {:.1f} held {:.1f} % slowed {:.1f} % {}\n", tower.Id,
               crowd[TowerDamage] / unit, lone[TowerDamage] / unit, 100.0 * crowd[Held],
               100.0 * crowd[Slowed], tower.Name);
    std::fflush(stdout);
}

void printAllSigns() {
    std::vector<pid_t> running;
    for (const TowerInfoTable& tower : ExcelDB::Instance().TowerInfoTable()) {
        if (fork() != 0) continue;
        printSigns(tower);
        _exit(0);
    }
    while (wait(nullptr) > 0) {
    }
    for (const SkillTable& skill : ExcelDB::Instance().SkillTable()) {
        if (skill.Level % 2 == 0 && skill.Level < 6) continue;
        if (running.size() == workers) wait(nullptr), running.pop_back();
        if (const pid_t process = fork(); process == 0) {
            printSigns(skill);
            _exit(0);
        } else {
            running.push_back(process);
        }
    }
    while (wait(nullptr) > 0) {
    }
}
}  // namespace

int main(int count, char** arguments) {
    if (!battlefield::prepare("cards")) return 1;
    if (count > 1 && std::string_view(arguments[1]) == "signs") {
        printAllSigns();
        return 0;
    }
    if (count > 1 && std::string_view(arguments[1]) == "pages") {
        lookAtAllPages(count > 2 ? std::atoi(arguments[2]) : 10);
        return 0;
    }
    const int battles = count > 1 ? std::atoi(arguments[1]) : 40;
    const std::vector<int> stages =
        count > 2 ? std::vector{std::atoi(arguments[2])} : std::vector{5, 20, 50, 120};
    Account sum;
    for (const int stage : stages) sum.add(fightAll(stage, battles));
    for (int kind = 1; kind <= kinds; ++kind) {
        if (sum.due[kind] > 0.0) fmt::print("skill-{} {:.2f} times\n", kind, sum.done[kind] / sum.due[kind]);
    }
}
