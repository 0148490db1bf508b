// Does what a card, a jewel or a coat promises come true? Each promise is tried in two battles with the same
// crowd and the same luck, one with it and one without. Prints what the player reads, what that lets expect
// and what came of it, and names those that do nothing, less than half of it, or harm. Ends with 0 if there
// are none.
//     promises            all of them
//     promises habit      those whose name begins so
#include <fmt/format.h>
#include <sys/wait.h>
#include <unistd.h>

#include <cmath>
#include <vector>

#include "battlefield.h"
#include "engine/base/lists.h"
#include "engine/base/numbers.h"
#include "engine/object/World.h"
#include "game/battle/FieldTrial.h"
#include "game/battle/playerCtrl.h"
#include "game/battle/towers/TowerCtrl.h"
#include "game/core/names/attributes.h"
#include "game/ui/battle/skillLooks.h"

namespace {
constexpr int workers = 4, seeds = 4;

struct Promise {
    std::string name, text;
    FieldTrial::Meter meter;
    double share;  // by which the meter shall grow
    FieldTrial without, with;
};

// ---- what a number of an attribute lets expect ----

struct Expected {
    FieldTrial::Meter meter;
    double share;
};

Expected expectedOfHero(int attribute, double value) {
    using enum FieldTrial::Meter;
    switch (attribute) {
        case attributes::attack:
            return {HeroDamage, value};
        case attributes::walkingSpeed:
            return {HeroWalked, value};
        case attributes::armour:
            return {HeroLost, -value};
        case attributes::waitingTime:
            return {HeroDamage, 1.0 / (1.0 + value) - 1.0};
        case attributes::greatHits:
            return {HeroDamage, value / 100.0};
        case attributes::healthRate:
            return {HeroHealth, value};
        default:
            return {HeroDamage, 0.0};
    }
}

// ---- whatever promises something ----

using Promises = std::vector<Promise>;

std::string readable(const skillLooks::Change& change) {
    return change.what + " " + (change.now.empty() ? "" : change.now + " > ") + change.next;
}

// Each level against the one before.
void addSkills(Promises& all) {
    constexpr std::array ladder{1.0, 1.35, 1.8, 2.4,
                                3.2, 5.2,  8.0};  // SKILL_LADDER in assets/tables/balance.mjs
    for (const SkillTable& row : ExcelDB::Instance().SkillTable()) {
        if (row.PreSkillId == 0 || row.NoRand > 0) continue;
        const auto knowing = [](int skill) {
            return FieldTrial{.prepare = [skill](GameCtrl&) { playerCtrl::Instance->addTestSkill(skill); }};
        };
        all.push_back({fmt::format("skill-{}-{}", row.Type, row.Level),
                       fmt::format("{}: {}", row.Name, readable(skillLooks::change(row.Id))),
                       FieldTrial::HeroDamage, ladder[row.Level - 1] / ladder[row.Level - 2] - 1.0,
                       knowing(row.PreSkillId), knowing(row.Id)});
    }
}

void addHabits(Promises& all) {
    for (const PassiveSkillTable& row : ExcelDB::Instance().PassiveSkillTable()) {
        if (row.UpgradeSkill != 0) continue;
        const Expected expected = expectedOfHero(row.AttrId, row.Value);
        all.push_back({fmt::format("habit-{}", row.Id),
                       fmt::format("{}: {}", row.Name, readable(skillLooks::change(row.Id))),
                       expected.meter,
                       expected.share,
                       {},
                       {.prepare = [id = row.Id](GameCtrl&) { playerCtrl::Instance->AddPassiveSkill(id); }}});
    }
}

void takeWithNeeds(GameCtrl& battle, const TowerSkillTable& card) {
    forEachPart(card.Needs, ',', [&](std::string_view need) {
        const TowerSkillTable* const row = ExcelDB::Instance().TowerSkillTable(parseInt(need).value_or(0));
        if (!row || battle.side().dic_towerSkillTimes.contains(row->Id)) return;
        takeWithNeeds(battle, *row);
        battle.AddTowerSkill(row->Id, true);
    });
}

void addCards(Promises& all) {
    for (const TowerSkillTable& row : ExcelDB::Instance().TowerSkillTable()) {
        if (row.Id == row.AdditionId) continue;
        const auto taking = [&row](bool isTaken) {
            return FieldTrial{.prepare = [&row, isTaken](GameCtrl& battle) {
                takeWithNeeds(battle, row);
                for (TowerCtrl* tower : battle.side().standing()) tower->setPosition({2.0f, 0.0f});
                if (isTaken) battle.AddTowerSkill(row.Id, true);
            }};
        };
        all.push_back({fmt::format("card-{}-{}", row.AdditionId, row.Id),
                       fmt::format("{}: {}", row.Name, skillLooks::towerEffect(row, 1)),
                       FieldTrial::TowerDamage, 0.1, taking(false), taking(true)});
    }
}

Promises promisesOf(const std::string& wanted) {
    const World world;  // some texts ask what the player has
    ExcelDB::Instance().LoadDataDB();
    Promises all;
    addSkills(all);
    addHabits(all);
    addCards(all);
    std::erase_if(all, [&](const Promise& promise) { return !promise.name.starts_with(wanted); });
    return all;
}

// ---- trying them ----

double tried(const Promise& promise, FieldTrial trial) {
    double sum = 0.0;
    for (int seed = 1; seed <= seeds; ++seed) {
        const World world;
        trial.seed = static_cast<std::uint64_t>(seed);
        sum += trial.run()[promise.meter];
    }
    return sum;
}

double came(const Promise& promise) {
    const double without = tried(promise, promise.without), with = tried(promise, promise.with);
    return without > 0.0 ? with / without - 1.0 : with > 0.0 ? 1.0 : 0.0;
}

std::vector<double> tryAll(const Promises& promises) {
    std::vector<double> results(promises.size());
    std::array<int, workers> pipes{};
    for (std::size_t worker = 0; worker < workers; ++worker) {
        int ends[2];
        if (pipe(ends) != 0) return results;
        if (fork() == 0) {
            for (std::size_t i = worker; i < promises.size(); i += workers) {
                const double result = came(promises[i]);
                if (write(ends[1], &result, sizeof result) != sizeof result) _exit(1);
            }
            _exit(0);
        }
        close(ends[1]);
        pipes[worker] = ends[0];
    }
    for (std::size_t i = 0; i < promises.size(); ++i) {
        if (read(pipes[i % workers], &results[i], sizeof results[i]) != sizeof results[i]) results[i] = NAN;
    }
    while (wait(nullptr) > 0) {
    }
    return results;
}

const char* verdict(double promised, double came) {
    const double kept = came / promised;
    return std::isnan(came) ? "CRASHES"
           : kept < -0.1    ? "DOES HARM"
           : kept < 0.1     ? "DOES NOTHING"
           : kept < 0.5     ? "DOES LESS"
                            : "";
}
}  // namespace

int main(int count, char** arguments) {
    if (!battlefield::prepare("promises")) return 1;
    const Promises promises = promisesOf(count > 1 ? arguments[1] : "");
    const std::vector<double> results = tryAll(promises);
    int broken = 0;
    for (std::size_t i = 0; i < promises.size(); ++i) {
        const auto& [name, text, meter, share, without, with] = promises[i];
        const std::string_view trouble = verdict(share, results[i]);
        if (!trouble.empty()) ++broken;
        fmt::print("{:14}{:+7.0f} %{:+7.0f} %  {:13} {}\n", name, 100.0 * share, 100.0 * results[i], trouble,
                   text);
    }
    fmt::print("{} of {} promises are broken\n", broken, promises.size());
    return broken > 0 ? 1 : 0;
}
