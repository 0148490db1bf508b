// Does what a card, a jewel or a coat promises come true? Each promise is tried in two battles with the same
// crowd and the same luck, one with it and one without. Prints by how much something shall grow, by how much
// it does and what the player reads, and names those that do nothing, less than half of it, or harm, unless
// that may be luck. Ends with 0 if there are none.
//     promises                all of them
//     promises habit          those whose name begins so
//     promises skill-4 20     with 20 battles instead of 4, to be surer
#include <fmt/format.h>
#include <sys/mman.h>
#include <sys/wait.h>
#include <unistd.h>

#include <cmath>
#include <cstdlib>

#include "battlefield.h"
#include "engine/object/World.h"
#include "promises/Promise.h"

namespace {
constexpr int workers = 4, usualBattles = 4;

using Report = FieldTrial::Report;
using Reports = std::map<std::string, std::vector<Report>>;  // by trial, one for each seed

Promises promisesOf(const std::string& wanted) {
    const World world;  // some texts ask what the player has
    ExcelDB::Instance().LoadDataDB();
    Promises promises;
    promises.addSkills();
    promises.addHabits();
    promises.addJewels();
    promises.addGear();
    promises.addCompanions();
    promises.addCards();
    promises.addKettle();
    promises.addIdeas();
    std::erase_if(promises.all, [&](const Promise& one) { return !one.name.starts_with(wanted); });
    std::erase_if(promises.trials, [&](const auto& trial) {
        return std::ranges::none_of(promises.all, [&](const Promise& one) {
            return one.with == trial.first || one.without == trial.first;
        });
    });
    return promises;
}

// Each in a process of its own, so that nothing reaches the next one.
Reports tryAll(const std::map<std::string, FieldTrial>& trials, int battles) {
    const std::size_t size = trials.size() * static_cast<std::size_t>(battles) * sizeof(Report);
    auto* const shared =
        static_cast<Report*>(mmap(nullptr, size, PROT_READ | PROT_WRITE, MAP_SHARED | MAP_ANONYMOUS, -1, 0));
    int running = 0;
    Report* report = shared;
    for (const auto& [name, trial] : trials) {
        for (int seed = 1; seed <= battles; ++seed, ++report) {
            if (running == workers) wait(nullptr), --running;
            report->fill(NAN);  // stays so if it crashes
            ++running;
            if (fork() != 0) continue;
            const World world;
            FieldTrial own = trial;
            own.seed = static_cast<std::uint64_t>(seed);
            *report = own.run();
            _exit(0);
        }
    }
    while (wait(nullptr) > 0) {
    }
    Reports all;
    report = shared;
    for (const auto& [name, trial] : trials) all[name].assign(report, report + battles), report += battles;
    munmap(shared, size);
    return all;
}

struct Outcome {
    double came = 0.0, doubt = 0.0;  // shares: what came, and how much of it may be luck
};

Outcome outcomeOf(const Promise& promise, Reports& reports) {
    const std::vector<Report>&with = reports[promise.with], &without = reports[promise.without];
    const double count = static_cast<double>(with.size());
    double usual = 0.0, sum = 0.0, squares = 0.0;
    for (const Report& report : without) usual += report[promise.meter] / count;
    for (std::size_t i = 0; i < with.size(); ++i) {
        const double more = with[i][promise.meter] - without[i][promise.meter];
        const double share = usual != 0.0 ? more / usual : more > 0.0 ? 1.0 : 0.0 * more;
        sum += share;
        squares += share * share;
    }
    const double came = sum / count;
    return {came, 2.0 * std::sqrt(std::max(squares / count - came * came, 0.0) / std::max(count - 1.0, 1.0))};
}

std::string_view verdict(const Promise& promise, const Outcome& outcome) {
    if (promise.with.empty()) return "NOT TRIED";
    if (std::isnan(outcome.came)) return "CRASHES";
    const double kept = outcome.came / promise.share, atBest = kept + outcome.doubt / std::abs(promise.share);
    if (atBest >= 0.5) return "";
    return kept < -0.1 ? "DOES HARM" : kept < 0.1 ? "DOES NOTHING" : "DOES LESS";
}
}  // namespace

int main(int count, char** arguments) {
    if (!battlefield::prepare("promises")) return 1;
    const Promises promises = promisesOf(count > 1 ? arguments[1] : "");
    Reports reports =
        tryAll(promises.trials, count > 2 ? std::max(std::atoi(arguments[2]), 1) : usualBattles);
    int broken = 0;
    for (const Promise& promise : promises.all) {
        const Outcome outcome = outcomeOf(promise, reports);
        const std::string_view trouble = verdict(promise, outcome);
        if (!trouble.empty()) ++broken;
        fmt::print("{:16}{:+6.0f} %{:+6.0f} % ({:.0f})  {:13} {}\n", promise.name, 100.0 * promise.share,
                   100.0 * outcome.came, 100.0 * outcome.doubt, trouble, promise.text);
    }
    fmt::print("{} of {} promises are broken\n", broken, promises.all.size());
    return broken > 0 ? 1 : 0;
}
