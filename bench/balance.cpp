// How the stages go for an average player who comes to them for the first time, with all that he owns then.
// Four of them live from their first day on by the rules of game/life, and each battle is played by itself
// with many seeds, three at a time.
//     balance                   stages 1 to 30, 20 seeds each
//     balance 7 10 100          stages 7 to 10, 100 seeds each
//     balance 10 310 20 10      every tenth stage
//     balance 10 310 20 10 5    the fifth after each of them, for which he is still too weak
//     balance --mode night 1 30 20    another kind of battle, as ./play --mode names it, at his first visit
//     balance --more kettle 2 5 12 20    for who has raised Kettle by two levels; or quill, clothes, towers
//     balance all 16 3 10 30    what is not on the road, 16 seeds each, after 3, 10 and 30 days
//     balance --holding 6 20 90 8    with another weapon than his own, a row of EquipTable
//     balance gold 16 3         one of them, see ways; careful and lazy players in turn, or the named one
//     balance --only lazy 7 10    not all six players, but those that are named: "careful,lazy"
//     balance --lives DIR 7 10    keeps their lives there for the next time, as they take minutes
// Each is played by a careful player, who plans his cards; by two who steer as well but take any card, or the
// one with the greatest number; by a lazy one, who takes any card and walks through the crowd; by a greedy
// one, who runs after every letter and forgets Kettle; and by nobody at all.
// Prints lines "name value unit". The numbers to turn stand in assets/tables/balance.mjs. What they should
// lead to: the first six stages are won; the first loss comes between stages 7 and 10, in the last minute,
// and a day later the same stage is won; from then on four of five. The first card comes within 15 s, then
// one at least every 45 s; ten levels of the hero and eight of his towers in a battle; and the boss who ends
// it lasts 30 to 50 s. Towers do 20 to 30 % of all damage, one that comes at half-time 4 to 6 %, and none of
// their kinds less than half of the others: the last lines tell.
#include <fmt/format.h>
#include <sys/wait.h>
#include <unistd.h>

#include <array>
#include <cctype>
#include <cstdlib>
#include <deque>
#include <filesystem>
#include <fstream>
#include <functional>
#include <map>
#include <memory>
#include <span>
#include <sstream>
#include <vector>

#include "barePackage.h"
#include "engine/object/World.h"
#include "engine/platform/Settings.h"
#include "engine/storage/Files.h"
#include "game/battle/towers/TowerMng.h"
#include "game/battle/trial/StageRun.h"
#include "game/battle/trial/winChance.h"
#include "game/configdb/ExcelDB.h"
#include "game/configdb/PlayerSave.h"
#include "game/configdb/towerTables.h"
#include "game/core/App.h"
#include "game/core/Config.h"
#include "game/core/names/features/battles.h"
#include "game/core/names/features/growth.h"
#include "game/core/names/road.h"
#include "game/core/names/settings/gear.h"
#include "game/core/names/settings/levels.h"
#include "game/core/names/settings/progress.h"
#include "game/growth/EquipManager.h"
#include "game/growth/PlayerAttr.h"
#include "game/life/MachinePlayer.h"
#include "game/player/SettingMng.h"
#include "game/rules/UnlockFuncMng.h"

namespace {
namespace fs = std::filesystem;
constexpr int atOnce = 3;
constexpr int lives = 4;  // no two players are alike
std::string_view moreOf;  // kettle, quill, clothes or towers: what he has raised besides ...
int moreLevels = 0;       // ... and how far
int heldWeapon = 0;       // instead of his own; 0: that one
const fs::path folder = fs::temp_directory_path() / fmt::format("quillmarch-balance-{}", getpid());
fs::path livesFolder = folder;

// ---- what he owns when he comes to a stage ----

// A table a line, one column after the other.
void keepSave(const fs::path& file) {
    std::ofstream text(file);
    ExcelDB::ownSave().visitTables([&text](const char*, auto& table) {
        for (auto& row : table)
            row.visitColumns([&text](const char*, const auto& column) { text << column << '\t'; });
        text << '\n';
    });
}

void read(const std::string& cell, int& column) { column = std::atoi(cell.c_str()); }
void read(const std::string& cell, std::string& column) { column = cell; }

void fetchSave(const fs::path& file) {
    std::ifstream text(file);
    ExcelDB::ownSave().visitTables([&text]<class Row>(const char*, SaveTable<Row>& table) {
        std::string line, cell;
        std::getline(text, line);
        std::istringstream cells(line);
        table.clear();
        while (cells.peek() != EOF) {
            Row row;
            row.visitColumns([&](const char*, auto& column) {
                std::getline(cells, cell, '\t');
                read(cell, column);
            });
            table.Insert(row);
        }
    });
}

struct Plan {
    const BattleKind* kind;
    std::string_view name;  // of such a battle in the lines
    int first = 1, last = 30, seeds = 20, every = 1, ahead = 0;
};

// ---- work for processes of their own: each has one world, and changes the save ----

template <class Answer>
struct Running {
    int answer = -1;  // the reading end of a pipe

    // Waits for it. The process stays to be reaped.
    Answer finish() const {
        Answer told;
        const bool isTold = ::read(answer, &told, sizeof told) == sizeof told;
        close(answer);
        if (isTold) return told;
        fmt::print(stderr, "A battle could not be played. Is the package complete?\n");
        std::exit(1);
    }
};

template <class Answer>
Running<Answer> begin(const std::function<Answer()>& work) {
    int ends[2];
    if (pipe(ends) != 0) return {};
    if (fork() == 0) {
        Files::setDataFolder(folder / std::to_string(getpid()));
        if (!ExcelDB::Instance().LoadExcelDB(*Files::packagePath("excel.ldb"))) _exit(1);
        const Answer answer = work();
        _exit(write(ends[1], &answer, sizeof answer) == sizeof answer ? 0 : 1);
    }
    close(ends[1]);
    return {ends[0]};
}

// Lives all of them at once.
template <class Answer>
std::vector<Answer> liveAll(const std::function<Answer(int life)>& live) {
    std::vector<Running<Answer>> living;
    for (int life = 0; life < lives; ++life)
        living.push_back(begin<Answer>([&live, life] { return live(life); }));
    std::vector<Answer> answers;
    for (const Running<Answer>& life : living) answers.push_back(life.finish());
    for (int life = 0; life < lives; ++life) wait(nullptr);
    return answers;
}

struct Arrival {
    int day = 0;
    int dragonLevel = 1;
    Strength strength;
};
using Arrivals = std::array<Arrival, road::lastStage + 1>;

fs::path saveAt(int stage, int life) { return livesFolder / fmt::format("life-{}-stage-{}", life, stage); }

Arrivals live(const Plan& plan, int life) {
    const World world;
    Arrivals arrivals;
    const fs::path diary = livesFolder / fmt::format("life-{}", life);
    if (fs::exists(diary)) {
        std::ifstream(diary, std::ios::binary).read(reinterpret_cast<char*>(&arrivals), sizeof arrivals);
        return arrivals;
    }
    const bool isForOnce = livesFolder == folder;
    const int last = isForOnce ? plan.kind->placeOnRoad(plan.last) : Config::StageCount;
    MachinePlayer player(MachinePlayer::kinds[1], static_cast<std::uint64_t>(life));
    player.comes = [&](int stage) {
        if (stage > Config::StageCount) return true;  // an errand beside the road
        const StageTable* const row =
            ExcelDB::Instance().StageTable(std::min(stage + plan.ahead, Config::StageCount));
        arrivals[stage] = {player.day, SettingMng::Get(settings::dragonLevel), strengthFor(*row)};
        keepSave(saveAt(stage, life));
        return stage < last;
    };
    player.live();
    std::ofstream(diary, std::ios::binary).write(reinterpret_cast<const char*>(&arrivals), sizeof arrivals);
    return arrivals;
}

void raiseMore() {
    if (moreOf == "kettle") SettingMng::Add(settings::dragonLevel, moreLevels);
    if (moreOf == "quill") SettingMng::Add(settings::equipSlotLevel(EquipManager::weaponSlot), moreLevels);
    for (int slot = 1; moreOf == "clothes" && slot <= EquipManager::slots; ++slot) {
        if (slot != EquipManager::weaponSlot) SettingMng::Add(settings::equipSlotLevel(slot), moreLevels);
    }
    for (const TowerInfoTable& tower : ExcelDB::Instance().TowerInfoTable()) {
        if (moreOf == "towers" && TowerMng::GetIsTowerUnlock(tower.Id))
            TowerMng::AddLevel(tower.Id, moreLevels);
    }
}

void takeOtherWeapon() {
    const SaveEquipTable* const worn = EquipManager::wornIn(EquipManager::weaponSlot);
    if (heldWeapon > 0 && worn) ExcelDB::ownSave().saveEquipTable.find(worn->Id)->EquipId = heldWeapon;
}

StageRun fight(StageRun run, const fs::path& save) {
    const World world;
    fetchSave(save);
    raiseMore();
    takeOtherWeapon();
    PlayerAttr::Init();
    run.play();
    return run;
}

// Battles of many stages, a few at once, whose ends are told in the order in which they began.
class Battles {
public:
    using Tell = std::function<void(const StageRun&)>;

    void begin(const StageRun& run, const fs::path& save, Tell tell) {
        if (going == atOnce) awaitOne();
        battles.push_back({::begin<StageRun>([run, save] { return fight(run, save); }), std::move(tell)});
        ++going;
        if (battles.size() > untold) tellFirst();
    }
    void finish() {
        while (!battles.empty()) tellFirst();
        while (going > 0) awaitOne();
    }

private:
    static constexpr std::size_t untold = 8 * atOnce;  // so that a long battle doesn't hold up the others

    void awaitOne() {
        wait(nullptr);
        --going;
    }
    void tellFirst() {
        const auto [running, tell] = std::move(battles.front());
        battles.pop_front();
        tell(running.finish());
    }

    struct Battle {
        Running<StageRun> running;
        Tell tell;
    };
    std::deque<Battle> battles;
    int going = 0;
};

// ---- what came of them ----

double allDamage(const StageRun& run) { return run.heroDamage + run.towerDamage + run.dragonDamage; }

void report(const std::string& battle, const std::vector<Arrivals>& arrivals, int stage) {
    const auto print = [&](const char* name, const char* unit,
                           const std::function<double(const Arrival&)>& value) {
        double sum = 0.0;
        for (const Arrivals& life : arrivals) sum += value(life[stage]);
        fmt::print("{}-{} {:.3f} {}\n", battle, name, sum / lives, unit);
    };
    print("day", "days", [](const Arrival& arrival) { return arrival.day; });
    print("dragon-level", "levels", [](const Arrival& arrival) { return arrival.dragonLevel; });
    print("strength-hero", "log", [](const Arrival& arrival) { return arrival.strength.hero; });
    print("strength-towers", "log", [](const Arrival& arrival) { return arrival.strength.towers; });
    print("strength-dragon", "log", [](const Arrival& arrival) { return arrival.strength.dragon; });
}

void report(const std::string& who, const std::vector<StageRun>& played) {
    const auto print = [&](const char* name, const char* unit,
                           const std::function<double(const StageRun&)>& value) {
        double sum = 0.0;
        for (const StageRun& run : played) sum += value(run);
        fmt::print("{}-{} {:.3g} {}\n", who, name,
                   sum / static_cast<double>(std::max<std::size_t>(played.size(), 1)), unit);
    };
    print("won", "%", [](const StageRun& run) { return run.isWon.value_or(false) ? 100.0 : 0.0; });
    print("length", "s", [](const StageRun& run) { return run.seconds; });
    print("hero-level", "levels", [](const StageRun& run) { return run.heroLevel; });
    print("tower-level", "levels", [](const StageRun& run) { return run.towerLevel; });
    print("towers", "towers", [](const StageRun& run) { return run.towers; });
    print("falls", "falls", [](const StageRun& run) { return run.falls; });
    print("early-falls", "falls", [](const StageRun& run) { return run.earlyFalls; });
    print("dragon-left", "%", [](const StageRun& run) { return 100.0 * run.dragonHealth; });
    print("dragon-lowest", "%", [](const StageRun& run) { return 100.0 * run.seen.dragonLowest; });
    print("kills", "monsters", [](const StageRun& run) { return run.kills; });
    print("unseen-kills", "%",
          [](const StageRun& run) { return 100.0 * run.seen.unseenKills / std::max(run.kills, 1); });
    print("first-monster", "s", [](const StageRun& run) { return run.seen.firstMonster; });
    print("longest-empty", "s", [](const StageRun& run) { return run.seen.longestEmpty; });
    print("quiet", "s", [](const StageRun& run) { return run.seen.quiet; });
    print("longest-thin", "s", [](const StageRun& run) { return run.seen.longestThin; });
    print("in-first-minute", "monsters", [](const StageRun& run) { return run.seen.inFirstMinute; });
    print("after-first-minute", "monsters", [](const StageRun& run) { return run.seen.afterIt; });
    print("before-the-boss", "monsters", [](const StageRun& run) { return run.seen.beforeTheBoss; });
    print("first-card", "s", [](const StageRun& run) { return run.seen.firstCard; });
    print("second-card", "s", [](const StageRun& run) { return run.seen.secondCard; });
    print("cards", "cards", [](const StageRun& run) { return run.seen.cards; });
    print("hurried-cards", "cards", [](const StageRun& run) { return run.seen.hurriedCards; });
    print("pauses", "pauses", [](const StageRun& run) { return run.seen.pauses; });
    print("hurried-pauses", "pauses", [](const StageRun& run) { return run.seen.hurriedPauses; });
    print("boss-pauses", "pauses", [](const StageRun& run) { return run.seen.bossPauses; });
    print("latest-card", "s", [](const StageRun& run) { return run.seen.latestCard; });
    print("longest-wait-for-cards", "s", [](const StageRun& run) { return run.seen.longestWait; });
    print("new-form", "%", [](const StageRun& run) { return run.seen.newForm > 0.0f ? 100.0 : 0.0; });
    print("early-new-form", "%", [](const StageRun& run) {  // by half-time
        return run.seen.newForm > 0.0f && run.seen.newForm < run.seconds / 2.0f ? 100.0 : 0.0;
    });
    print("last-form", "%", [](const StageRun& run) { return run.seen.lastForm > 0.0f ? 100.0 : 0.0; });
    print("first-wound", "s", [](const StageRun& run) { return run.seen.firstWound; });
    print("hero-lost", "healths", [](const StageRun& run) { return run.seen.heroLost; });
    print("hero-shocks", "times", [](const StageRun& run) { return run.seen.heroShocks; });
    print("dragon-shocks", "times", [](const StageRun& run) { return run.seen.dragonShocks; });
    print("boss-lasts", "s", [](const StageRun& run) { return run.seen.bossSeconds; });
    print("boss-alone", "s", [](const StageRun& run) { return run.seen.bossAlone; });
    print("boss-skills", "skills", [](const StageRun& run) { return run.seen.bossSkills; });
    print("other-bosses", "bosses", [](const StageRun& run) { return run.seen.guests; });
    print("other-boss-lasts", "s", [](const StageRun& run) {
        return run.seen.guestSeconds / static_cast<float>(std::max(run.seen.guests, 1));
    });
    print("weapon-share", "%",
          [](const StageRun& run) { return 100.0 * run.weaponDamage / std::max(run.heroDamage, 1.0); });
    print("hero-damage", "hits", [](const StageRun& run) { return run.heroDamage; });
    print("tower-damage", "hits", [](const StageRun& run) { return run.towerDamage; });
    print("tower-share", "%",
          [](const StageRun& run) { return 100.0 * run.towerDamage / std::max(allDamage(run), 1.0); });
    print("dragon-damage", "hits", [](const StageRun& run) { return run.dragonDamage; });
    std::fflush(stdout);
}

// What towers do of all damage: each kind, as if it had stood all the time, and those that come at half-time.
class TowerWork {
public:
    void add(const StageRun& run) {
        for (std::size_t type = 1; type < run.eachTower.size(); ++type) {
            const auto& [builtAt, damage] = run.eachTower[type];
            if (builtAt == 0.0f) continue;
            const double share = damage / std::max(allDamage(run), 1.0), stood = 1.0 - builtAt / run.seconds;
            kinds[type].add(share, stood);
            if (stood > 0.4 && stood < 0.6) late.add(share, 1.0);
        }
    }
    void report(std::string_view who) const {
        for (std::size_t type = 1; type < kinds.size(); ++type) kinds[type].report(who, std::to_string(type));
        late.report(who, "from-half-time");
    }

private:
    struct Work {
        double shares = 0.0, battles = 0.0;
        void add(double share, double stood) { shares += share, battles += stood; }
        void report(std::string_view who, const std::string& tower) const {
            if (battles > 0.0) fmt::print("{}-tower-{} {:.3g} %\n", who, tower, 100.0 * shares / battles);
        }
    };
    std::array<Work, std::tuple_size_v<decltype(StageRun::eachTower)>> kinds{};
    Work late;
};

struct Player {
    std::string_view name;
    AutoPilot::Care care;
    AutoPilot::Taste taste;
};
constexpr Player players[] = {{"careful", AutoPilot::Care::Careful, AutoPilot::choose},
                              {"greatest", AutoPilot::Care::Careful, AutoPilot::chooseGreatest},
                              {"random", AutoPilot::Care::Careful, AutoPilot::chooseAny},
                              {"lazy", AutoPilot::Care::Lazy, AutoPilot::chooseAny},
                              {"greedy", AutoPilot::Care::Greedy, AutoPilot::chooseAny},
                              {"absent", AutoPilot::Care::None, AutoPilot::chooseAny}};
std::string_view onlyThese;  // players; empty for all

// ---- what is not on the road ----

struct Way {
    const char* name;
    const char* mode;  // as ./play --mode has it
    int feature;       // opens it
    float along = 1;   // of the road that he has come: where he fights it
};
constexpr Way ways[] = {{"gold", "gold", UnlockFuncIdx::goldRun},
                        {"patterns", "patterns", UnlockFuncIdx::patternRun},
                        {"antiques", "antiques", UnlockFuncIdx::artifactRun},
                        {"biscuits", "biscuits", UnlockFuncIdx::petRun},
                        {"bad-day", "bad-day", UnlockFuncIdx::interestChallenge},
                        {"cross", "cross", UnlockFuncIdx::Challenge},
                        {"furious", "furious", UnlockFuncIdx::Challenge},
                        {"speechless", "speechless", UnlockFuncIdx::Challenge},
                        {"speechless-behind", "speechless", UnlockFuncIdx::Challenge, 0.75f},
                        {"speechless-halfway", "speechless", UnlockFuncIdx::Challenge, 0.5f}};
constexpr int firstWithDifficulties = 5;

struct Evening {
    int stage = 0;  // that he has won last
    std::array<bool, std::size(ways)> isOpen{};
};

fs::path saveOf(int life, int day) { return folder / fmt::format("life-{}-day-{}", life, day); }

Evening liveUntil(int day, int life) {
    const World world;
    MachinePlayer player(MachinePlayer::kinds[1], static_cast<std::uint64_t>(life));
    while (player.day < day) player.liveDay();
    keepSave(saveOf(life, day));
    Evening evening{SettingMng::Get(settings::highestStage)};
    std::ranges::transform(ways, evening.isOpen.begin(),
                           [](const Way& way) { return UnlockFuncMng::isOpen(way.feature); });
    return evening;
}

void playWays(std::string_view wanted, int day, int seeds) {
    Battles battles;
    const auto evenings = liveAll<Evening>([day](int life) { return liveUntil(day, life); });
    for (std::size_t i = 0; i < std::size(ways); ++i) {
        if (wanted != "all" && wanted != ways[i].name) continue;
        const auto played = std::make_shared<std::vector<StageRun>>();
        const std::string who = fmt::format("day-{}-{}", day, ways[i].name);
        for (int seed = 0; seed < seeds; ++seed) {
            const Evening& evening = evenings[static_cast<std::size_t>(seed % lives)];
            StageRun run;
            run.kind = BattleKind::find(ways[i].mode);
            run.stage = std::max(static_cast<int>(ways[i].along * static_cast<float>(evening.stage)),
                                 firstWithDifficulties);
            run.seed = static_cast<std::uint64_t>(seed + 1);
            const Player& player = *std::ranges::find(
                players, onlyThese.empty() ? seed / lives % 2 ? "lazy" : "careful" : onlyThese,
                &Player::name);
            run.taste = player.taste;
            run.care = player.care;
            if (!evening.isOpen[i]) continue;
            battles.begin(run, saveOf(seed % lives, day),
                          [played](const StageRun& ended) { played->push_back(ended); });
        }
        battles.finish();
        if (!played->empty()) report(who, *played);
    }
}

// ---- the road ----

void playStage(const Plan& plan, int number, const Player& player, Battles& battles, TowerWork& towerWork) {
    StageRun run;
    run.kind = plan.kind;
    run.stage = std::min(number + plan.ahead, Config::StageCount);
    run.care = player.care;
    run.taste = player.taste;
    const std::string who = fmt::format("{}-{}-{}", plan.name, run.stage, player.name);
    const auto played = std::make_shared<std::vector<StageRun>>();
    const auto tell = [&plan, &towerWork, who, played](const StageRun& ended) {
        played->push_back(ended);
        towerWork.add(ended);
        if (played->size() == static_cast<std::size_t>(plan.seeds)) report(who, *played);
    };
    const int arrived = plan.kind->placeOnRoad(number);
    for (run.seed = 1; run.seed <= static_cast<std::uint64_t>(plan.seeds); ++run.seed)
        battles.begin(run, saveAt(arrived, (number + static_cast<int>(run.seed)) % lives), tell);
}

bool playRoad(const Plan& plan) {
    const auto arrivals = liveAll<Arrivals>([&](int life) { return live(plan, life); });
    // Its tables know where on the road each battle belongs.
    if (!ExcelDB::Instance().LoadExcelDB(*Files::packagePath("excel.ldb"))) return false;
    Battles battles;
    std::map<std::string_view, TowerWork> towerWork;  // by player
    for (int number = plan.first; number <= plan.last; number += plan.every) {
        const int stage = std::min(number + plan.ahead, Config::StageCount);
        report(fmt::format("{}-{}", plan.name, stage), arrivals, plan.kind->placeOnRoad(number));
        for (const Player& player : players) {
            if (onlyThese.empty() || onlyThese.find(player.name) != std::string_view::npos)
                playStage(plan, number, player, battles, towerWork[player.name]);
        }
    }
    battles.finish();
    for (const auto& [player, work] : towerWork) work.report(player);
    return true;
}

bool play(Plan plan, std::span<char* const> words) {
    const auto take = [&words](int& value) {
        if (words.empty()) return;
        value = std::atoi(words.front());
        words = words.subspan(1);
    };
    if (!words.empty() && std::isalpha(static_cast<unsigned char>(*words.front()))) {
        const std::string_view way = words.front();
        words = words.subspan(1);
        int seeds = 16;
        take(seeds);
        for (const char* const day : words) playWays(way, std::atoi(day), seeds);
        return true;
    }
    for (int* const value : {&plan.first, &plan.last, &plan.seeds, &plan.every, &plan.ahead}) take(*value);
    return playRoad(plan);
}
}  // namespace

int main(int count, char** arguments) {
    Settings::load("quillmarch.toml");
    setenv("SDL_AUDIODRIVER", "dummy", 0);  // nobody listens
    std::span<char*> words(arguments + 1, arguments + count);
    // The values of the option that comes next, if it is that one.
    const auto take = [&words](std::string_view option, std::size_t values = 1) -> char** {
        if (words.size() <= values || words.front() != option) return nullptr;
        char** const taken = &words[1];
        words = words.subspan(1 + values);
        return taken;
    };
    Plan plan{.kind = &BattleKind::road, .name = "stage"};
    if (char** const mode = take("--mode")) {
        plan.kind = BattleKind::find(*mode);
        if (!plan.kind) {
            fmt::print(stderr, "There is no mode {}.\n", *mode);
            return 2;
        }
        plan.name = plan.kind->name;
    }
    if (char** const more = take("--more", 2)) moreOf = more[0], moreLevels = std::atoi(more[1]);
    if (char** const weapon = take("--holding")) heldWeapon = std::atoi(*weapon);
    if (char** const names = take("--only")) onlyThese = *names;
    if (char** const kept = take("--lives")) fs::create_directories(livesFolder = *kept);
    App::useFolders(folder);
    useBarePackage(folder / "package");
    const bool isDone = play(plan, words);
    fs::remove_all(folder);
    return isDone ? 0 : 1;
}
