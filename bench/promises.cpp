// Does what a card, a jewel or a coat promises come true? Each promise is tried in two battles with the same
// crowd and the same luck, one with it and one without. Prints by how much something shall grow, by how much
// it does and what the player reads, and names those that do nothing, less than half of it, or harm. Where
// that may be luck, it tries them in more battles, and names those that are undecided even then. What pets
// learn shows in what they dig up. Ends with 0 if there are none.
//     promises                all of them
//     promises habit          those whose name begins so
//     promises skill-4 20     in 20 battles, whatever comes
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
constexpr int workers = 4, battlesAtOnce = 4, mostBattles = 40;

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
    promises.addCoatSkills();
    promises.addCards();
    promises.addAntiques();
    promises.addKettle();
    promises.addIdeas();
    promises.addGarden();
    std::erase_if(promises.all, [&](const Promise& one) { return !one.name.starts_with(wanted); });
    std::erase_if(promises.trials, [&](const auto& trial) {
        return std::ranges::none_of(promises.all, [&](const Promise& one) {
            return one.with == trial.first || one.without == trial.first;
        });
    });
    return promises;
}

// Battles with the next seeds for each, all in processes of their own, so that nothing reaches the next one.
void tryAgain(const std::map<std::string, FieldTrial>& trials, int battles, Reports& reports) {
    const std::size_t size = trials.size() * static_cast<std::size_t>(battles) * sizeof(Report);
    auto* const shared =
        static_cast<Report*>(mmap(nullptr, size, PROT_READ | PROT_WRITE, MAP_SHARED | MAP_ANONYMOUS, -1, 0));
    int running = 0;
    Report* report = shared;
    for (const auto& [name, trial] : trials) {
        for (int battle = 1; battle <= battles; ++battle, ++report) {
            if (running == workers) wait(nullptr), --running;
            report->fill(NAN);  // stays so if it crashes
            ++running;
            if (fork() != 0) continue;
            const World world;
            FieldTrial own = trial;
            own.seed = reports[name].size() + static_cast<std::size_t>(battle);
            *report = own.run();
            _exit(0);
        }
    }
    while (wait(nullptr) > 0) {
    }
    report = shared;
    for (const auto& [name, trial] : trials) {
        reports[name].insert(reports[name].end(), report, report + battles);
        report += battles;
    }
    munmap(shared, size);
}

struct Outcome {
    double came = 0.0, doubt = 0.0;  // shares: what came, and how much of it may be luck
    std::size_t battles = 0;
};

// Of all battles together, so that one with a small crowd counts less.
Outcome outcomeOf(const Promise& promise, Reports& reports) {
    if (promise.came) return {*promise.came};
    const std::vector<Report>&with = reports[promise.with], &without = reports[promise.without];
    const std::size_t battles = std::min(with.size(), without.size());
    const double count = static_cast<double>(battles);
    double usual = 0.0, sum = 0.0, squares = 0.0;
    for (std::size_t i = 0; i < battles; ++i) {
        usual += without[i][promise.meter] / count;
        sum += (with[i][promise.meter] - without[i][promise.meter]) / count;
    }
    if (usual == 0.0) return {sum > 0.0 ? 1.0 : 0.0 * sum, 0.0, battles};
    for (std::size_t i = 0; i < battles; ++i) {
        const double luck = with[i][promise.meter] - without[i][promise.meter] * (1.0 + sum / usual);
        squares += luck * luck;
    }
    return {sum / usual, 2.0 * std::sqrt(squares / count / std::max(count - 1.0, 1.0)) / usual, battles};
}

constexpr double enough = 0.5;  // of what was promised

bool isSure(const Promise& promise, const Outcome& outcome) {
    return !(std::abs(outcome.came / promise.share - enough) < outcome.doubt / std::abs(promise.share));
}

std::string_view verdict(const Promise& promise, const Outcome& outcome) {
    if (promise.with.empty() && !promise.came) return "NOT TRIED";
    if (std::isnan(outcome.came)) return "CRASHES";
    const double kept = outcome.came / promise.share, atBest = kept + outcome.doubt / std::abs(promise.share);
    if (atBest >= enough) return "";
    return kept < -0.1 ? "DOES HARM" : kept < 0.1 ? "DOES NOTHING" : "DOES LESS";
}

// Of so many promises some look broken by mere bad luck: many battles have the last word about those.
bool isDecided(const Promise& promise, const Outcome& outcome) {
    return outcome.battles >= mostBattles || (isSure(promise, outcome) && verdict(promise, outcome).empty());
}

Reports tryAll(const Promises& promises, int battles, bool areMoreAllowed) {
    Reports reports;
    std::map<std::string, FieldTrial> open = promises.trials;
    while (!open.empty()) {
        tryAgain(open, battles, reports);
        open.clear();
        if (!areMoreAllowed) break;
        for (const Promise& promise : promises.all) {
            const Outcome outcome = outcomeOf(promise, reports);
            if (promise.with.empty() || isDecided(promise, outcome)) continue;
            for (const std::string& name : {promise.with, promise.without})
                if (reports[name].size() == outcome.battles) open[name] = promises.trials.at(name);
        }
    }
    return reports;
}
}  // namespace

int main(int count, char** arguments) {
    if (!battlefield::prepare("promises")) return 1;
    const Promises promises = promisesOf(count > 1 ? arguments[1] : "");
    const int wanted = count > 2 ? std::max(std::atoi(arguments[2]), 2) : 0;
    Reports reports = tryAll(promises, wanted > 0 ? wanted : battlesAtOnce, wanted == 0);
    int broken = 0, undecided = 0;
    for (const Promise& promise : promises.all) {
        const Outcome outcome = outcomeOf(promise, reports);
        std::string_view trouble = verdict(promise, outcome);
        if (!trouble.empty())
            ++broken;
        else if (!isSure(promise, outcome))
            trouble = "undecided", ++undecided;
        fmt::print("{:16}{:+6.0f} %{:+6.0f} % ({:.0f})  {:13} {}\n", promise.name, 100.0 * promise.share,
                   100.0 * outcome.came, 100.0 * outcome.doubt, trouble, promise.text);
    }
    fmt::print("{} of {} promises are broken, {} undecided\n", broken, promises.all.size(), undecided);
    return broken > 0 ? 1 : 0;
}
