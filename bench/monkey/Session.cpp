/*
 * Plays one start of the game until the steps are used up, the game is left or a fault is found.
 * For each step play asks think, writes the answer into the shared Memory and lets perform carry
 * it out; look then examines log, phone, panels and possessions. Pulse ties both clocks to the
 * frames, which keeps a life repeatable. A step that leaves the game goes through end, which notes
 * what he owns, and the next start compares that on entering. The first fault told stays in Memory
 * and stops the life.
 */
#include "Session.h"

#include <fmt/format.h>

#include <algorithm>
#include <ctime>
#include <vector>

#include "engine/ui/CanvasGroup.h"
#include "engine/ui/touch/Pointers.h"
#include "game/battle/BaseGameCtrl.h"
#include "game/battle/trial/AutoPilot.h"
#include "game/configdb/itemTables.h"
#include "game/core/names/events/account.h"
#include "game/core/names/events/battleCourse.h"
#include "game/core/names/points.h"
#include "game/core/names/settings/levels.h"
#include "game/core/names/settings/progress.h"
#include "game/core/names/tickets.h"
#include "game/core/panels/BackKey.h"
#include "game/core/tour/screenFaults.h"
#include "game/net/SdkMng.h"
#include "game/player/ItemMng.h"
#include "game/player/SettingMng.h"

namespace {
constexpr float frame = 0.04f;
constexpr int hourSeconds = 3600;
constexpr double battleSeconds = 600.0;
constexpr float pleasureSeconds = 20.0f;
// With thinkSeconds between them, these are 400 seconds of the game's time before goHome gives up.
constexpr int mostTries = 1000;
constexpr float thinkSeconds = 0.4f;

// Time goes on with each frame, however fast those come, for the phone and the server alike. Every answer of
// the server takes one frame.
class Pulse : public WorldPart {
public:
    // Has to be called before the first frame, which already uses both pointers.
    void join(Memory& players, TestServer& his) {
        memory = &players;
        server = &his;
    }
    int order() const override { return -200; }
    void beforeFrame(float seconds) override {
        // Each frame winds the alarm again. If one hangs for longer, SIGALRM ends the process, and
        // startGame reports that as the fault.
        alarm(patience);
        memory->clocks.secondsSinceBoot += seconds;
        memory->clocks.unixMilliseconds += static_cast<std::int64_t>(seconds * 1000.0f);
    }
    void afterFrame() override {
        if (!Http::current().isBusy()) return;
        // The server keeps the right time even if the phone's clock was turned: with the phone 5
        // hours ahead, it is told a time 5 hours before the phone's.
        const std::int64_t now = memory->clocks.unixMilliseconds / 1000 - memory->hoursAhead * hourSeconds;
        server->get(fmt::format("/test/clock?offset={}", now - std::time(nullptr)));
        // Waits in real time while the game's clocks stand still, so a slow machine does not
        // change the course of a life.
        Http::current().waitForAnswers(patience);
    }

private:
    static constexpr unsigned patience = 120;  // seconds for one frame, however busy the machine is

    Memory* memory = nullptr;
    TestServer* server = nullptr;
};

// Marks are for a day or a week, and keys turn to gold with their event.
bool isForAWhile(int item) {
    // These may vanish by the rules, so their loss must not be told as a fault.
    return item == items::dailyPoints || item == items::weeklyPoints || item == items::treasureKey;
}

// What he would miss, each with its name.
Possessions possessions() {
    // The order has to be the same in each start: Memory keeps the counts alone, and compareOwned
    // matches them by their place in this list.
    ExcelDB& db = ExcelDB::Instance();
    Possessions all{
        {"stages", SettingMng::Get(settings::highestStage)},
        {"levels", SettingMng::Get(settings::playerLevel)},
        {"Kettle's levels", SettingMng::Get(settings::dragonLevel)},
        {"pieces of gear", static_cast<int>(db.SaveEquipTable().size())},
        {"jewels", static_cast<int>(db.SaveGemTable().size())},
        {"antiques", static_cast<int>(db.SaveArtiTable().size())},
    };
    for (const ItemTable& item : db.ItemTable()) {
        if (!isForAWhile(item.Id))
            all.emplace_back(fmt::format("{} (item {})", item.Name, item.Id), ItemMng::ItemCount(item.Id));
    }
    return all;
}

// What hangs on a canvas and holds this part.
Object* panelOf(Object* part) {
    while (part && part->parent() && !part->parent()->find<Canvas>()) part = part->parent();
    return part;
}

// Not one that is fading away.
bool isOpenPanel(const Object& part) {
    const CanvasGroup* const all = part.find<CanvasGroup>();
    // The name decides: a part without this ending is left out of all checks on panels.
    return part.isActive() && part.name().ends_with("(Clone)") && (!all || all->catchesTouches());
}

// The hindmost first.
std::vector<Ref<Object>> openPanels() {
    std::vector<Canvas*> sheets = Canvas::all();
    // The id settles equal orders, so the list comes out the same each time. look relies on the
    // last one lying on top.
    std::ranges::sort(sheets, {}, [](const Canvas* sheet) { return std::pair(sheet->order(), sheet->id()); });
    std::vector<Ref<Object>> panels;
    for (const Canvas* sheet : sheets) {
        if (sheet->isInWorld() || sheet->isInner()) continue;
        for (Object* part : sheet->object().children()) {
            if (isOpenPanel(*part)) panels.emplace_back(part);
        }
    }
    return panels;
}

bool isHome() { return Newcomer::reachable("btnCombat") && !GameMng::IsShowingLoading(); }

void setOutcomes(Random& chance) {
    // The good outcome stands there twice, which gives it half of the draws. One draw of each kind
    // holds for a whole start.
    constexpr const char *purchases[] = {"accepted", "accepted", "refused", "cancelled"},
                         *advertisements[] = {"rewarded", "rewarded", "closed", "unready"},
                         *accounts[] = {"", "wren", "finch", "lark"};
    Settings::put("phone.purchase", purchases[chance.below(4)]);
    Settings::put("phone.advertisement", advertisements[chance.below(4)]);
    Settings::put("phone.account", accounts[chance.below(4)]);
}

// What may go wrong between a game and its server, in the words of the latter.
std::string someTrouble(Random& chance) {
    constexpr const char *requests[] = {"datachange",     "login",          "linkaccount", "domail",
                                        "changename",     "usegift",        "likeuser",    "addfriend",
                                        "sendfrienditem", "recvfrienditem", "friendslist", "downloaddata",
                                        "pvpuser",        "pvpfight",       "pvpresult",   "itemchange"},
                         *answers[] = {"500", "rubbish", "over", "lost", "badsign", "oldrand", "refuse"};
    const std::string_view request = requests[chance.below(std::size(requests))];
    const bool canRefuse = request != "datachange";  // no server does that: the game takes it for stored
    // For "datachange" the range is one shorter, 6 instead of 7, which cuts off the last answer.
    // So "refuse" has to remain the last.
    return fmt::format("{}&answer={}", request, answers[chance.below(std::size(answers) - !canRefuse)]);
}

// What the game is right to complain of then.
bool isOfTrouble(std::string_view error) {
    constexpr std::string_view all[] = {"wished", "sign not match", "repeated rand", "makes no sense"};
    // Looks for these words anywhere in the error, whether or not this start has had trouble.
    return std::ranges::any_of(all, [error](std::string_view one) { return error.find(one) != error.npos; });
}
}  // namespace

Session::Session(Memory& memory, TestServer& server) : memory(memory), server(server) {
    // Each start has its own luck, and the same one when the life is repeated: seed 7 gives 7001
    // for its first start and 7002 for the second.
    Random luck(memory.seed * 1000 + static_cast<std::uint64_t>(memory.starts));
    setOutcomes(luck);
    world.part<Pulse>().join(memory, server);
    Component& life = Object::create("life", &world.keptRoot()).add<AutoPilot>();
    // His things are compared when the game is entered, not here, where his data is not there yet.
    life.listen(events::enterGame, [this] { compareOwned(); });
    life.listen(events::battleOver, [&memory](bool) { ++memory.battles; });
    Scenes::load("InitScene");
    // Both go on from the same state, which follows from the seed, so battles and items fall out
    // alike when the life is repeated.
    BaseGameCtrl::nextChance = ItemMng::chance = luck;
}

void Session::play(int mostSteps) {
    while (!memory.fault[0] && memory.stepCount < mostSteps) {
        const Step step = think(memory.stepCount);
        // Written down and counted before it is done: if the game crashes in it, the list ends
        // with the step to blame, and the next start goes on with the one after.
        memory.steps[memory.stepCount++] = step;
        perform(step);
        // The game may also close itself, after a tap for instance. That ends this start like a
        // quit.
        const bool hasLeft = std::ranges::count(phone.lines, "quit") > 0;
        if (step.endsGame() || hasLeft) return end(step);
    }
}

// ---- what comes to his mind ----

Step Session::think(int number) {
    // When a life is shortened, the steps come back just as they were written down, places and
    // all.
    if (memory.plannedCount > 0) return memory.planned[number];
    constexpr std::uint64_t apart = 1'000'003;
    // Each step has a generator of its own, so its choice does not depend on how many numbers
    // earlier steps drew. Step 12 of seed 7 gets 7,000,033; seeds lie further apart than a life
    // has steps, so no two lives share a number.
    Random chance(memory.seed * apart + static_cast<std::uint64_t>(number));
    const Rect screen = Input::current().screen().canvas();
    const auto anywhere = [&] {
        return Vec2{chance.between(screen.min.x, screen.max.x), chance.between(screen.min.y, screen.max.y)};
    };
    const auto at = [](Step::Kind kind, Vec2 place, Vec2 to, int amount) {
        Step step{kind,
                  static_cast<int>(place.x),
                  static_cast<int>(place.y),
                  static_cast<int>(to.x),
                  static_cast<int>(to.y),
                  amount};
        const Object* const met =
            Pointers::touchedAt({static_cast<float>(step.x), static_cast<float>(step.y)});
        if (met) fmt::format_to_n(step.met, sizeof step.met - 1, "{}", partName(*met));
        return step;
    };
    const bool isStart = number == 0 || memory.steps[number - 1].endsGame();
    // After a start, four times out of five the mood is 999, which is GoHome below; else it is
    // drawn like any other.
    const int mood = isStart && chance.below(5) > 0 ? 999 : chance.below(1000);
    constexpr int pauses[] = {0, 0, 1, 3, 8, 15};
    // The moods are thousandths, and each limit ends the range begun by the one before: 40 for
    // trouble, 600 for a tap on a control, 100 for a tap anywhere, down to 7 for going home. The
    // limits have to rise.
    if (mood < 40) {
        Step step{.kind = Step::Trouble};
        fmt::format_to_n(step.met, sizeof step.met - 1, "{}", someTrouble(chance));
        return step;
    }
    if (mood < 640) return at(Step::Tap, somethingToTap(chance), {}, pauses[chance.below(6)]);
    if (mood < 740) return at(Step::Tap, anywhere(), {}, pauses[chance.below(6)]);
    if (mood < 810) return at(Step::Drag, anywhere(), anywhere(), 0);
    if (mood < 850) return {.kind = Step::BackKey};
    if (mood < 920) return {.kind = Step::Wait, .amount = chance.between(1, 20)};
    if (mood < 935) return {.kind = Step::Aside, .amount = chance.between(1, 600)};
    if (mood < 943) return {.kind = Step::Clock, .amount = chance.between(-72, 72)};
    if (mood < 955) return {.kind = Step::Sleep, .amount = chance.between(1, 60)};
    if (mood < 970) return {.kind = Step::Quit};
    if (mood < 982) return {.kind = Step::Kill};
    if (mood < 993) return {.kind = Step::SetOut};
    return {.kind = Step::GoHome};
}

// Rather what he has not tried yet.
Vec2 Session::somethingToTap(Random& chance) {
    std::vector<Pressable*> all;
    for (const Canvas* canvas : Canvas::all()) {
        if (canvas->isInWorld() || canvas->isInner()) continue;
        for (Pressable* control : canvas->object().findAllInChildren<Pressable>()) {
            if (control->isReachable()) all.push_back(control);
        }
    }
    // With nothing in reach the tap goes to a default place, so that the step still takes place.
    if (all.empty()) return {};
    // Counted by name, so controls of the same name share one count.
    const auto timesTapped = [this](Pressable* control) { return tapped[partName(control->object())]; };
    Pressable* chosen = all[chance.below(static_cast<int>(all.size()))];
    // The first draw and three more, of which the least tapped wins; a tie keeps the earlier one.
    // With 5, 2, 2 and 0 taps the last is taken. A control tapped often can still come up.
    for (int look = 0; look < 3; ++look) {
        Pressable* const other = all[chance.below(static_cast<int>(all.size()))];
        if (timesTapped(other) < timesTapped(chosen)) chosen = other;
    }
    ++tapped[partName(chosen->object())];
    return chosen->rect().centre();
}

// ---- what he does ----

void Session::perform(const Step& step) {
    // Taken before the step, so that look can tell new panels from old ones.
    const std::vector<Ref<Object>> before = openPanels();
    const Vec2 place{static_cast<float>(step.x), static_cast<float>(step.y)};
    switch (step.kind) {
        case Step::Tap:
            tap(place, step.amount);
            break;
        case Step::Drag:
            player.drag(place, {static_cast<float>(step.toX), static_cast<float>(step.toY)});
            break;
        case Step::BackKey:
            Input::current().tapKey(Key::Back);
            player.wait(3 * frame);
            break;
        case Step::Wait:
            player.wait(static_cast<float>(step.amount));
            break;
        case Step::Aside:
            putAside(step.amount);
            break;
        case Step::Clock:
            // Turning the clock moves the phone's date but not the time since boot. The hours are
            // remembered so that Pulse can take them off again for the server.
            memory.hoursAhead += step.amount;
            memory.clocks.unixMilliseconds += step.amount * hourSeconds * 1000LL;
            player.wait(2.0f);
            break;
        case Step::GoHome:
            goHome();
            break;
        case Step::SetOut:
            setOut();
            break;
        case Step::Trouble:
            // Here met holds no name but the rest of the query, such as "login&answer=lost".
            server.get(std::string("/test/next?request=") + step.met);
            break;
        case Step::Sleep:
        case Step::Quit:
        case Step::Kill:
            // These are done by end, which play calls next; there is no screen left to look at.
            return;
    }
    look(before);
}

// The X of a panel closes that panel and no other one.
void Session::tap(Vec2 place, int framesAfter) {
    Object* const touched = Pointers::nearestWith(Pointers::touchedAt(place), ComponentType::Press);
    const bool isWayOut = touched && touched->find<BackKey>() && touched->find<Pressable>()->isInteractable();
    // Found before the press, since the press may take the touched part off its panel or destroy
    // it.
    const Ref<Object> panel = isWayOut ? panelOf(touched) : nullptr;
    const std::vector<Ref<Object>> before = openPanels();
    Input::current().press(place);
    player.wait(frame);
    Input::current().release(place);
    player.wait(frame * static_cast<float>(1 + framesAfter));
    // If the panel has gone, its X has worked, and others may have closed along with it. Only if
    // it stays is the loss of another one a fault.
    if (!panel || !isOpenPanel(*panel) || std::ranges::count(before, panel) == 0) return;
    const std::vector<Ref<Object>> now = openPanels();
    for (const Ref<Object>& other : before) {
        // The reference is empty once its object is gone, and then there is no name to tell.
        if (std::ranges::count(now, other) == 0)
            tell(panel->name() + " stays, and its X closes " + (other ? other->name() : "another panel"));
    }
}

// Moves both clocks in one leap, with no frame in between, as for a game that does not run.
void Session::pass(int seconds) {
    memory.clocks.unixMilliseconds += seconds * 1000LL;
    memory.clocks.secondsSinceBoot += seconds;
}

void Session::putAside(int seconds) {
    const auto tellAll = [this](bool isAway) {
        world.tell("onFocus", [isAway](Component& one) { one.onFocus(!isAway); });
        world.tell("onPaused", [isAway](Component& one) { one.onPaused(isAway); });
    };
    // The time has to pass between the two calls, so that the game finds it gone on its return.
    tellAll(true);
    pass(seconds);
    tellAll(false);
    player.wait(frame);
}

// Whatever is open, something on the screen leads to the map: he plays as he should, gives up what is lost,
// and if that doesn't help he tries all that he can.
void Session::goHome() {
    // The proper way comes first and has time for a whole battle; trying at random begins only if
    // that fails.
    if (player.goOnUntil(isHome, {"btnCancel"}, battleSeconds)) return;
    Random chance(memory.seed);
    for (int tries = 0; tries < mostTries; ++tries) {
        // One try in three is the back key, for screens where no control leads out.
        if (chance.below(3) == 0) {
            Input::current().tapKey(Key::Back);
        } else {
            player.tap(somethingToTap(chance));
        }
        player.wait(thinkSeconds);
        if (isHome()) return;
    }
    tell("nothing leads to the map");
}

void Session::setOut() {
    goHome();
    // The stage after the highest one won: with 11 won he looks for "lv12".
    const std::string stage = fmt::format("lv{}", SettingMng::Get(settings::highestStage) + 1);
    // Whether a battle has begun is not asked: if the way is barred, he just waits, and the next
    // step goes on from there.
    player.goOnUntil(PoolMng::GetGameCtrl, {"btnPlayerGame", stage, "btnCombat"}, pleasureSeconds);
    player.wait(pleasureSeconds);  // his pilot fights
}

void Session::end(const Step& step) {
    // Noted before onQuit, while the game is still whole.
    noteOwned(step.kind == Step::Kill);
    // Ends the process on the spot: no onQuit, no destructors, and nothing that still waits to be
    // stored.
    if (step.kind == Step::Kill) std::_Exit(0);
    world.tell("onQuit", [](Component& component) { component.onQuit(); });
    // The hours pass after the game has been told to quit, so it is the next start that finds them
    // gone.
    if (step.kind == Step::Sleep) pass(step.amount * hourSeconds);
}

// ---- what he notices ----

void Session::look(const std::vector<Ref<Object>>& before) {
    for (const std::string& error : log.errors()) {
        if (!isOfTrouble(error)) tell("the log says: " + error);
    }
    for (const std::string& line : phone.lines) {
        // Nothing after the colon means that the text is empty.
        if (line.starts_with("notify") && line.ends_with(": "))
            tell("the phone shows a reminder without words");
    }
    const std::vector<Ref<Object>> now = openPanels();
    const auto wasThere = [&before](const Ref<Object>& panel) {
        return std::ranges::count(before, panel) > 0;
    };
    // A new panel under an old topmost one is hidden from him. If the topmost is new too, they
    // came together, and that is allowed. Written as i + 1 so that an empty list ends the loop at
    // once.
    for (std::size_t i = 0; i + 1 < now.size(); ++i) {
        if (!wasThere(now[i]) && wasThere(now.back()))
            tell(now[i]->name() + " has opened beneath " + now.back()->name());
    }
    if (!SdkMng::IsLogin) return;
    const Possessions all = possessions();
    for (const auto& [name, count] : all) {
        if (count < 0) tell(fmt::format("he owns {} of {}", count, name));
    }
    // Kept only while all is saved, so stored is what a kill must not take from him.
    if (SdkMng::IsSaved()) stored = all;
}

// Whoever kills the game may lose its last second, with what he has won in it and what he has paid.
void Session::noteOwned(bool isKilled) {
    if (!SdkMng::IsLogin) return;
    const Possessions all = possessions();
    // The account may be another one at the next start, so the note says whose things these are.
    memory.owner = ServerMng::Uid;
    // Memory has room for 600; what lies beyond is not compared.
    memory.ownedCount = static_cast<int>(std::min(all.size(), memory.owned.size()));
    for (int i = 0; i < memory.ownedCount; ++i)
        memory.owned[i] = isKilled ? std::min(all[i].second, stored[i].second) : all[i].second;
}

void Session::compareOwned() {
    // Fills stored too, so that a kill before the next save has something to be measured by.
    const Possessions all = stored = possessions();
    // The note is used up by the first comparison. If someone else is playing, it is left as it
    // is.
    const int count = memory.owner == ServerMng::Uid ? std::exchange(memory.ownedCount, 0) : 0;
    for (int i = 0; i < count; ++i) {
        // Having more than before is no fault, since gifts may have come in the meantime.
        if (all[i].second < memory.owned[i])
            tell(fmt::format("after a new start he owns {} {} and no longer {}", all[i].second, all[i].first,
                             memory.owned[i]));
    }
}

void Session::tell(const std::string& fault) {
    // The first fault stays, for later ones may just follow from it, and the screen has to be the
    // one that belongs to it.
    if (memory.fault[0]) return;
    // One byte less than there is room for: the last stays the zero that begin has put there, so a
    // long text is cut off but still ends.
    fmt::format_to_n(memory.fault, sizeof memory.fault - 1, "{}", fault);
    fmt::format_to_n(memory.screen, sizeof memory.screen - 1, "{}", Newcomer::screen());
}
