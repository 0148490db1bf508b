// Plays as nobody would think of: taps, drags, waits, turns the clock, gets odd answers from the server,
// kills the game and starts it again, and stops at whatever a player would find wrong. The same seed does the
// same again.
//     monkey --seed 7                     one life after another from that one on, for ten seconds
//     monkey --seed 7 --seconds 600
//     monkey --seed 7 --seconds 0         that life alone
//     monkey --seed 7 --shorten           lives that life again, and leaves out what the fault can do without
#include <fmt/format.h>
#include <sys/mman.h>
#include <sys/wait.h>
#include <unistd.h>

#include <algorithm>
#include <chrono>
#include <csignal>
#include <cstdlib>
#include <cstring>
#include <fstream>
#include <new>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/numbers.h"
#include "engine/platform/Settings.h"
#include "engine/storage/Files.h"
#include "engine/storage/TemporaryFolder.h"
#include "game/configdb/ExcelDB.h"
#include "game/core/App.h"
#include "game/life/comeBack.h"
#include "monkey/Session.h"

namespace {
using Clock = std::chrono::steady_clock;
// Has to stay within Memory::mostSteps, since each step is written into an array of that size.
constexpr int stepsOfLife = 400;
constexpr int stepsToTell = 15;
constexpr int startOfTime = 1'800'000'000;

// The mapping is shared and made before any fork, so the parent can read what a game wrote even
// after that game was killed.
Memory& shareMemory() {
    void* const place =
        mmap(nullptr, sizeof(Memory), PROT_READ | PROT_WRITE, MAP_SHARED | MAP_ANONYMOUS, -1, 0);
    if (place == MAP_FAILED) std::abort();
    return *new (place) Memory;
}

// Sets everything back, the fault and the plan too. The seed comes by value, so memory.seed itself
// may be passed in.
void begin(Memory& memory, std::uint64_t seed) {
    constexpr int days[] = {0, 2, 7, 30};
    // The seed picks the past as well: 7 % 4 = 3 gives day 30, and seed 8 gives day 0, a new
    // player.
    memory = {.seed = seed, .day = days[seed % std::size(days)]};
    memory.clocks = {startOfTime * 1000LL, 1000.0};
}

// The last words of a game that has crashed.
std::string wordsIn(const std::string& file) {
    std::string line, words;
    for (std::ifstream said(file); std::getline(said, line);) {
        // Without its first letter the word matches both "Error:" and "error:".
        if (line.starts_with("SUMMARY") || line.find("rror:") != line.npos) words += "\n    " + line;
    }
    return words;
}

void play(Memory& memory, TestServer& server, int steps) {
    // A past is made up just for the first start of a life; later ones find what the game has
    // stored on the device.
    if (memory.starts > 1 || memory.day == 0) return Session(memory, server).play(steps);
    ExcelDB::Instance().LoadExcelDB(*Files::packagePath("excel.ldb"));
    PlayerSave save = pastOf(memory.day);
    Session session(memory, server);
    comeBackWith(std::move(save));
    session.play(steps);
}

void startGame(Memory& memory, TestServer& server, const std::string& said, int steps) {
    ++memory.starts;
    // Unwritten output would be copied into the child along with its buffers and could appear
    // twice.
    std::fflush(nullptr);
    const pid_t game = fork();
    if (game == 0) {
        // Sent to a file, so that wordsIn can read it once the process is gone.
        if (!std::freopen(said.c_str(), "w", stderr)) std::_Exit(1);
        Device::useClocks(&memory.clocks);
        play(memory, server, steps);
        // Leaves without running the exit handlers and static destructors copied from the parent.
        std::_Exit(0);
    }
    int end = 0;
    waitpid(game, &end, 0);
    // Steps used up, a quit, a kill and a fault that Session has told all end with 0. What is left
    // is a crash, a failed exit or the alarm of a frame that took too long.
    if (end == 0) return;
    const std::string how = WIFSIGNALED(end) ? strsignal(WTERMSIG(end)) : "an error";
    fmt::format_to_n(memory.fault, sizeof memory.fault - 1, "the game ends with {}{}", how, wordsIn(said));
}

// Until something is wrong, or he has had enough.
void live(Memory& memory, int steps) {
    // Folder and server outlast the single starts, so each start finds what the one before has
    // stored, and the next life begins with neither.
    const TemporaryFolder device;
    TestServer server;
    Files::setDataFolder(device.path("player"));
    while (!memory.fault[0] && memory.stepCount < steps)
        startGame(memory, server, device.path("said"), steps);
}

void tell(const Memory& memory) {
    fmt::print("seed {}, step {}: {}\n", memory.seed, memory.stepCount, memory.fault);
    // A planned life is told in full, any other by its end: after 40 steps these are 26 to 40.
    const int first = memory.plannedCount > 0 ? 0 : std::max(memory.stepCount - stepsToTell, 0);
    for (int i = first; i < memory.stepCount; ++i) fmt::print("{:5} {}\n", i + 1, memory.steps[i].words());
    if (memory.screen[0]) fmt::print("He sees {}\n", memory.screen);
}

// The same again with these steps alone.
bool isStillWrong(Memory& memory, const std::vector<Step>& steps, const std::string& fault) {
    // This has to come before the plan is filled in, since it empties the plan.
    begin(memory, memory.seed);
    memory.plannedCount = static_cast<int>(steps.size());
    std::ranges::copy(steps, memory.planned.begin());
    // The limit is the plan's length, so think never reads past it. With no steps at all no game
    // starts, and the fault stays empty.
    live(memory, memory.plannedCount);
    return fault == memory.fault;
}

void shorten(Memory& memory) {
    const std::string fault = memory.fault;
    std::vector<Step> steps(memory.steps.begin(), memory.steps.begin() + memory.stepCount);
    // Leaves out ever smaller parts: of 8 steps first all, then 4 at a time, 2, and 1.
    for (std::size_t part = steps.size(); part > 0; part /= 2) {
        for (std::size_t first = 0; first < steps.size();) {
            std::vector<Step> fewer = steps;
            const std::size_t last = std::min(first + part, steps.size());
            fewer.erase(fewer.begin() + static_cast<long>(first), fewer.begin() + static_cast<long>(last));
            if (isStillWrong(memory, fewer, fault)) {
                // The place stays where it is, because the steps behind the gap have moved up to
                // it.
                steps = std::move(fewer);
                fmt::print("{} steps are enough\n", steps.size());
                std::fflush(stdout);
            } else {
                first += part;
            }
        }
    }
    // The last try may have been one without the fault. Living the shortest list once more fills
    // memory with what tell is to print.
    if (!isStillWrong(memory, steps, fault)) fmt::print("It does not come each time.\n");
}
}  // namespace

int main(int count, char** arguments) {
    const std::vector<std::string_view> words(arguments, arguments + count);
    const auto number = [&words](std::string_view name, int otherwise) {
        const auto at = std::ranges::find(words, name);
        // The distance is 0 if the name is missing and 1 if nothing follows it; both give the
        // default, as does a word that is no number.
        return words.end() - at > 1 ? parseInt(at[1]).value_or(otherwise) : otherwise;
    };
    Settings::load("quillmarch.toml");
    Settings::put("phone.device", "this-one");
    setenv("SDL_AUDIODRIVER", "dummy", 0);
    App::useFolders("");
    Memory& memory = shareMemory();
    // Looked at only between lives: with 0 seconds one life is still played, and a life under way
    // is finished.
    const Clock::time_point end = Clock::now() + std::chrono::seconds(number("--seconds", 10));
    int seed = number("--seed", 1);
    long steps = 0, starts = 0, battles = 0;
    do {
        begin(memory, static_cast<std::uint64_t>(seed++));
        live(memory, stepsOfLife);
        steps += memory.stepCount;
        starts += memory.starts;
        battles += memory.battles;
        // In a do loop this jumps to the condition, so the clock is still asked.
        if (!memory.fault[0]) continue;
        if (std::ranges::count(words, "--shorten")) shorten(memory);
        tell(memory);
        return 1;
    } while (Clock::now() < end);
    fmt::print("{} steps, {} battles, {} starts: nothing was wrong\n", steps, battles, starts);
}
