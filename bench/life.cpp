// How players live: a hasty, an average and a thorough one, each for 120 days by the game's own rules (see
// game/life). Only their battles are drawn by lot, with the chances that bench/balance has measured.
//     life          three lives of each
//     life 20       as many lives as you like
//     life 20 things   also what they were given, by the number of the item
//     life 20 gold     instead, how much stronger the pay of one more day makes them, on some evenings, and
//     how
//                      much power it gives to whoever spends all of it on gear, on towers or on Kettle
// Prints lines "name value unit". What they should lead to stands in assets/tables/balance.mjs.
#include <fmt/format.h>
#include <sys/wait.h>
#include <unistd.h>

#include <algorithm>
#include <array>
#include <cmath>
#include <cstdlib>
#include <filesystem>
#include <functional>
#include <map>

#include "barePackage.h"
#include "engine/object/World.h"
#include "engine/platform/Settings.h"
#include "engine/storage/Files.h"
#include "game/battle/dragon/DragonManager.h"
#include "game/battle/towers/TowerMng.h"
#include "game/battle/trial/winChance.h"
#include "game/configdb/ExcelDB.h"
#include "game/configdb/towerTables.h"
#include "game/core/App.h"
#include "game/core/names/items.h"
#include "game/core/names/patterns.h"
#include "game/core/names/rewards.h"
#include "game/core/names/settings/progress.h"
#include "game/core/names/sources/battles.h"
#include "game/growth/EquipManager.h"
#include "game/life/MachinePlayer.h"
#include "game/life/strengthen.h"
#include "game/player/ItemMng.h"
#include "game/player/SettingMng.h"
#include "game/player/rewards.h"
#include "game/rules/GameMng.h"

namespace {
namespace fs = std::filesystem;
constexpr int days = 120;
bool tellsThings = false, tellsGold = false;

struct Diary {
    std::vector<int> stages;  // that were won, at the end of each day
    int longestWall = 0;      // days on which he played and won no new stage
    int firstLoss = 0;        // how far he had come, errands on the way counted
    double won = 0.0;         // share of the battles
    std::map<std::string, double> things;
};

Diary live(const MachinePlayer::Habits& habits, int life) {
    const World world;
    Diary diary;
    ItemMng::logChange = [&diary](int, int kind, const std::string& what, int count) {
        if (kind == rewards::Item && count > 0) diary.things[what] += count;
    };
    MachinePlayer player(habits, static_cast<std::uint64_t>(life));
    int wall = 0;
    while (player.day < days) {
        const std::size_t before = player.fights.size();
        const int stage = SettingMng::Get(settings::highestStage);
        player.liveDay();
        diary.stages.push_back(SettingMng::Get(settings::highestStage));
        if (player.fights.size() > before) wall = diary.stages.back() > stage ? 0 : wall + 1;
        diary.longestWall = std::max(diary.longestWall, wall);
    }
    const auto lost = std::ranges::find(player.fights, false, &MachinePlayer::Fight::isWon);
    diary.firstLoss = static_cast<int>(lost - player.fights.begin()) + 1;
    const auto won = std::ranges::count(player.fights, true, &MachinePlayer::Fight::isWon);
    diary.won =
        static_cast<double>(won) / static_cast<double>(std::max<std::size_t>(player.fights.size(), 1));
    return diary;
}

void report(const MachinePlayer::Habits& habits, int lives) {
    std::vector<Diary> diaries;
    for (int life = 1; life <= lives; ++life) diaries.push_back(live(habits, life));
    const auto print = [&](const std::string& name, const char* unit, auto value) {
        double sum = 0.0;
        for (Diary& diary : diaries) sum += value(diary);
        fmt::print("{}-{} {:.3g} {}\n", habits.name, name, sum / lives, unit);
    };
    for (const int day : {1, 2, 3, 4, 5, 6, 7, 14, 21, 30, 45, 60, 90, 120})
        print(fmt::format("day-{}", day), "stage",
              [day](const Diary& diary) { return diary.stages[day - 1]; });
    print("won", "%", [](const Diary& diary) { return 100.0 * diary.won; });
    print("first-loss", "stage", [](const Diary& diary) { return diary.firstLoss; });
    print("longest-wall", "days", [](const Diary& diary) { return diary.longestWall; });
    if (tellsThings) {
        for (const auto& [item, count] : diaries.front().things)
            print("item-" + item, "things", [&item](Diary& diary) { return diary.things[item]; });
    }
    std::fflush(stdout);
}

// ---- what a day's pay does ----

constexpr const char* mights[] = {"power", "hero-attack", "tower-attack", "kettle-health", "chance"};
using Might = std::array<double, std::size(mights)>;  // the last four in the next battle

Might might(const MachinePlayer::Habits& habits) {
    const StageTable& next = *GameMng::GetStageByOrder(SettingMng::Get(settings::highestStageOrder) + 1);
    const Strength strength = strengthFor(next);
    return {static_cast<double>(GameMng::GetTotalPower()), std::exp(strength.hero), std::exp(strength.towers),
            std::exp(strength.dragon), winChance(next, habits.care)};
}

constexpr std::array evenings{7, 14, 20, 30, 45, 60, 75, 90};

// How much more of each he has once he has spent as much again as this day has paid.
Might gainOf(const MachinePlayer::Habits& habits, const std::map<int, int>& pay) {
    strengthen();
    const Might before = might(habits);
    for (const auto& [item, count] : pay) ItemMng::AddItem(item, count, sources::stage, false);
    strengthen();
    Might gain = might(habits);
    for (std::size_t i = 0; i < gain.size(); ++i) gain[i] = 100.0 * (gain[i] / before[i] - 1.0);
    return gain;
}

// ---- and if all of it goes one way ----

bool raiseGear() {
    for (int slot = 1; slot <= EquipManager::slots; ++slot) {
        const SaveEquipTable* const worn = EquipManager::wornIn(slot);
        if (worn && EquipManager::buy(slot, EquipManager::nextRaise(*worn))) return true;
    }
    return false;
}

bool raiseLowestTower() {
    int lowest = 0;
    for (const TowerInfoTable& tower : ExcelDB::Instance().TowerInfoTable()) {
        const bool isLower = lowest == 0 || TowerMng::GetLevel(tower.Id) < TowerMng::GetLevel(lowest);
        if (isLower && TowerMng::CanUpgradeTower(tower)) lowest = tower.Id;
    }
    return lowest > 0 && TowerMng::BuyLevel(lowest);
}

struct Way {
    const char* name;
    bool (*raise)();
};
constexpr Way ways[]{
    {"on-gear", raiseGear},
    {"on-towers", raiseLowestTower},
    {"on-kettle", [] { return DragonManager::CanUpgradeDragon() && DragonManager::DragonUpgrade(); }}};

// Percent of power a day. It takes the pay of several, since one level may cost more than a day brings.
double gainOf(const Way& way, const std::map<int, int>& pay) {
    constexpr int daysOfPay = 4;
    strengthen();
    const auto before = static_cast<double>(GameMng::GetTotalPower());
    for (const auto& [item, count] : pay) ItemMng::AddItem(item, count * daysOfPay, sources::stage, false);
    while (way.raise()) {
    }
    return 100.0 * (static_cast<double>(GameMng::GetTotalPower()) / before - 1.0) / daysOfPay;
}

// In a process of its own: the life goes on without it.
double tryWay(const Way& way, const std::map<int, int>& pay) {
    int ends[2];
    if (pipe(ends) != 0) return 0.0;
    if (fork() == 0) {
        const double gain = gainOf(way, pay);
        _exit(write(ends[1], &gain, sizeof gain) == sizeof gain ? 0 : 1);
    }
    close(ends[1]);
    double gain = 0.0;
    if (read(ends[0], &gain, sizeof gain) != sizeof gain) fmt::print(stderr, "{} has failed.\n", way.name);
    close(ends[0]);
    wait(nullptr);
    return gain;
}

struct Gains {
    Might all{};
    std::array<double, std::size(ways)> oneWay{};
};

// On some evenings of one life, which goes on with what he got: that is little against all the days between.
std::array<Gains, evenings.size()> gainsOfGold(const MachinePlayer::Habits& habits, int life) {
    const World world;
    std::map<int, int> pay{{items::gold, 0}}, lastPay;  // gold, and the patterns that come with it
    for (int pattern = items::weaponPattern; pattern <= items::bootPattern; ++pattern) pay[pattern] = 0;
    ItemMng::logChange = [&pay](int, int kind, const std::string& what, int count) {
        const auto paid = kind == rewards::Item ? pay.find(std::atoi(what.c_str())) : pay.end();
        if (paid != pay.end() && count > 0) paid->second += count;
    };
    MachinePlayer player(habits, static_cast<std::uint64_t>(life));
    std::array<Gains, evenings.size()> gains{};
    for (std::size_t i = 0; i < evenings.size(); ++i) {
        while (player.day < evenings[i]) {
            for (auto& [item, count] : pay) count = 0;
            player.liveDay();
            if (pay[items::gold] > 0) lastPay = pay;  // else he stayed away
        }
        std::ranges::transform(ways, gains[i].oneWay.begin(),
                               [&lastPay](const Way& way) { return tryWay(way, lastPay); });
        gains[i].all = gainOf(habits, lastPay);
    }
    return gains;
}

void reportGold(const MachinePlayer::Habits& habits, int lives) {
    std::array<Gains, evenings.size()> sums{};
    for (int life = 1; life <= lives; ++life) {
        const auto gains = gainsOfGold(habits, life);
        for (std::size_t i = 0; i < evenings.size(); ++i) {
            std::ranges::transform(sums[i].all, gains[i].all, sums[i].all.begin(), std::plus());
            std::ranges::transform(sums[i].oneWay, gains[i].oneWay, sums[i].oneWay.begin(), std::plus());
        }
    }
    for (std::size_t i = 0; i < evenings.size(); ++i) {
        const auto print = [&](const char* name, double sum) {
            fmt::print("{}-gold-of-day-{}-{} {:.3g} %\n", habits.name, evenings[i], name, sum / lives);
        };
        for (std::size_t j = 0; j < std::size(mights); ++j) print(mights[j], sums[i].all[j]);
        for (std::size_t j = 0; j < std::size(ways); ++j) print(ways[j].name, sums[i].oneWay[j]);
    }
    std::fflush(stdout);
}
}  // namespace

int main(int count, char** arguments) {
    Settings::load("quillmarch.toml");
    setenv("SDL_AUDIODRIVER", "dummy", 0);  // nobody listens
    const fs::path folder = fs::temp_directory_path() / fmt::format("quillmarch-life-{}", getpid());
    App::useFolders(folder);
    useBarePackage(folder / "package");
    tellsThings = count > 2 && std::string_view(arguments[2]) == "things";
    tellsGold = count > 2 && std::string_view(arguments[2]) == "gold";
    const int lives = count > 1 ? std::atoi(arguments[1]) : 3;
    for (const MachinePlayer::Habits& habits : MachinePlayer::kinds) {
        if (fork() != 0) continue;
        Files::setDataFolder(folder / habits.name);
        if (!ExcelDB::Instance().LoadExcelDB(*Files::packagePath("excel.ldb"))) _exit(1);
        tellsGold ? reportGold(habits, lives) : report(habits, lives);
        _exit(0);
    }
    while (wait(nullptr) > 0) {
    }
    fs::remove_all(folder);
}
