// Does what a card, a jewel or a coat promises come true? Each promise is tried in two battles with the same
// crowd and the same luck, one with it and one without. Prints by how much something shall grow, by how much
// it does and what the player reads, and names those that do nothing, less than half of it, or harm. Ends
// with 0 if there are none.
//     promises            all of them
//     promises habit      those whose name begins so
#include <fmt/format.h>
#include <sys/mman.h>
#include <sys/wait.h>
#include <unistd.h>

#include <cmath>

#include "battlefield.h"
#include "engine/object/World.h"
#include "promises/Promise.h"

namespace {
constexpr int workers = 4, seeds = 4;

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
    std::erase_if(promises.all, [&](const Promise& one) { return !one.name.starts_with(wanted); });
    std::erase_if(promises.trials, [&](const auto& trial) {
        return std::ranges::none_of(promises.all, [&](const Promise& one) {
            return one.with == trial.first || one.without == trial.first;
        });
    });
    return promises;
}

FieldTrial::Report tried(FieldTrial trial) {
    FieldTrial::Report sum{};
    for (trial.seed = 1; trial.seed <= seeds; ++trial.seed) {
        const World world;
        const FieldTrial::Report report = trial.run();
        for (std::size_t meter = 0; meter < sum.size(); ++meter) sum[meter] += report[meter];
    }
    return sum;
}

// Each in a process of its own, so that nothing reaches the next one.
std::map<std::string, FieldTrial::Report> tryAll(const std::map<std::string, FieldTrial>& trials) {
    const std::size_t size = trials.size() * sizeof(FieldTrial::Report);
    auto* const reports = static_cast<FieldTrial::Report*>(
        mmap(nullptr, size, PROT_READ | PROT_WRITE, MAP_SHARED | MAP_ANONYMOUS, -1, 0));
    int running = 0;
    FieldTrial::Report* report = reports;
    for (const auto& [name, trial] : trials) {
        if (running == workers) wait(nullptr), --running;
        report->fill(NAN);  // stays so if it crashes
        if (fork() == 0) {
            *report = tried(trial);
            _exit(0);
        }
        ++running, ++report;
    }
    while (wait(nullptr) > 0) {
    }
    std::map<std::string, FieldTrial::Report> all;
    report = reports;
    for (const auto& [name, trial] : trials) all[name] = *report++;
    munmap(reports, size);
    return all;
}

std::string_view verdict(const Promise& promise, double came) {
    const double kept = came / promise.share;
    return promise.with.empty() ? "NOT TRIED"
           : std::isnan(came)   ? "CRASHES"
           : kept < -0.1        ? "DOES HARM"
           : kept < 0.1         ? "DOES NOTHING"
           : kept < 0.5         ? "DOES LESS"
                                : "";
}
}  // namespace

int main(int count, char** arguments) {
    if (!battlefield::prepare("promises")) return 1;
    const Promises promises = promisesOf(count > 1 ? arguments[1] : "");
    auto reports = tryAll(promises.trials);
    int broken = 0;
    for (const Promise& promise : promises.all) {
        const double without = reports[promise.without][promise.meter],
                     with = reports[promise.with][promise.meter];
        const double came = without != 0.0 ? with / without - 1.0 : with > 0.0 ? 1.0 : 0.0 * with;
        const std::string_view trouble = verdict(promise, came);
        if (!trouble.empty()) ++broken;
        fmt::print("{:16}{:+7.0f} %{:+7.0f} %  {:13} {}\n", promise.name, 100.0 * promise.share, 100.0 * came,
                   trouble, promise.text);
    }
    fmt::print("{} of {} promises are broken\n", broken, promises.all.size());
    return broken > 0 ? 1 : 0;
}
