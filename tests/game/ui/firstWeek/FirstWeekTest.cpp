/*
 * Follows a new player through the first week by moving the server clock and setting statistics,
 * then claiming tasks, chests and presents. The fixture fixes the moment the role was made, and
 * the tests count days from there, including days after the week and before it. Some tests ask the
 * rules directly, while others keep a panel open and let the world run so that it can catch up
 * with the change.
 */
#include "game/rules/tasks/firstWeek.h"

#include <cstring>

#include "engine/ui/Toggle.h"
#include "game/configdb/taskTables.h"
#include "game/core/names/drawTickets.h"
#include "game/core/names/items.h"
#include "game/core/names/panels/tasks.h"
#include "game/core/names/points.h"
#include "game/core/names/settings/clock.h"
#include "game/core/names/settings/firstDay.h"
#include "game/core/names/settings/progress.h"
#include "game/core/names/settings/tasks.h"
#include "game/core/names/stats.h"
#include "game/core/names/stats/growth.h"
#include "game/core/parts/MyScrollView.h"
#include "game/player/ItemMng.h"
#include "game/player/SettingMng.h"
#include "game/player/StatMng.h"
#include "game/player/TimeMng.h"
#include "game/rules/tasks/newcomerPresents.h"
#include "game/ui/PanelTest.h"

namespace {
struct FirstWeekTest : PanelTest {
    FirstWeekTest() {
        SettingMng::Set(settings::roleMade, firstNoon);
        comeOnDay(1);
    }
    // Day 1 is firstNoon itself, so day 3 lies 2 * 86400 seconds later and day -400 lies 401 days
    // before it.
    static void comeOnDay(int day) { TimeMng::SetServerTime(firstNoon + (day - 1) * 86400); }
    static int marks() { return ItemMng::ItemCount(items::sevenDayPoints); }
    static int diamonds() { return ItemMng::ItemCount(items::diamonds); }
    // Of the first one that counts this.
    const SevenDayServiceTable& taskOf(int day, int statistic) {
        for (const SevenDayServiceTable* task : firstWeek::tasksOf(day)) {
            if (task->StatId == statistic) return *task;
        }
        // ASSERT macros need a void function, so this records a failure and returns the first row
        // just to have a valid reference; the table must not be empty.
        ADD_FAILURE() << "nothing on day " << day << " counts " << statistic;
        return *db.SevenDayServiceTable().begin();
    }

    // This comes to 1,728,043,200, which still fits a 32-bit int with room for the days added
    // here.
    static constexpr int firstNoon = 20000 * 86400 + 43200;
};
}  // namespace

TEST_F(FirstWeekTest, ATaskIsClaimedOnceFromItsDayOn) {
    StatMng::Set(stats::equipGained(3), 1);
    const SevenDayServiceTable& fineGear = taskOf(3, stats::equipGained(3));
    EXPECT_EQ(firstWeek::target(fineGear), 1) << "the row names its quality";
    comeOnDay(2);
    // The statistic is already reached, but a task of day 3 pays nothing on day 2.
    EXPECT_EQ(firstWeek::take(fineGear), "");
    comeOnDay(9);
    EXPECT_EQ(firstWeek::take(fineGear), fineGear.Reward) << "the week is over, but it is earned";
    EXPECT_EQ(firstWeek::take(fineGear), "");
}

TEST_F(FirstWeekTest, OneTapClaimsAllAndOpensTheChestsThatItReaches) {
    StatMng::Set(stats::daysPlayed, 1);
    StatMng::Set(stats::staminaSpent, 30);
    // Skips the first two characters of the reward; stoi then reads the digits up to the next
    // other character.
    const int inChest = std::stoi(firstWeek::chest(0).Reward.substr(2));
    // One mark short of the first chest, so the marks from the claimed tasks carry it over within
    // the same tap.
    ItemMng::SetItem(items::sevenDayPoints, firstWeek::chest(0).Value - 1, false);
    show(panels::sevenDays);
    const int before = diamonds(), marksBefore = marks();
    tapTwice("btnClaimAll");
    EXPECT_EQ(marks(), marksBefore + 40) << "two tasks";
    EXPECT_GE(diamonds() - before, inChest);
    EXPECT_TRUE(firstWeek::isOpened(0));
    EXPECT_FALSE(firstWeek::isOpened(1));
    const int paid = diamonds();
    // The marks now suffice for the second chest, but no finished task is left to claim.
    ItemMng::SetItem(items::sevenDayPoints, firstWeek::chest(1).Value, false);
    EXPECT_EQ(firstWeek::takeAll(), "") << "a chest alone is opened by hand";
    EXPECT_EQ(diamonds(), paid);
}

TEST_F(FirstWeekTest, ItsDaysOpenOneAfterAnother) {
    // The open days are held between 1 and 7: day 12 gives 7 and day -400 gives 1. The latest open
    // day is the one selected.
    const struct {
        const char* why;
        int day, open;
    } cases[] = {{"the third day", 3, 3}, {"after the week", 12, 7}, {"a clock from before it", -400, 1}};
    for (const auto& [why, day, open] : cases) {
        comeOnDay(day);
        GameMng::ClearPanels();
        show(panels::sevenDays);
        const std::vector<Toggle*> days = seen("togDays")->findAllInChildren<Toggle>();
        for (int i = 0; i < firstWeek::days; ++i) {
            EXPECT_EQ(days[i]->isInteractable(), i < open) << why << i;
            EXPECT_EQ(days[i]->isOn(), i == open - 1) << why << i;
        }
    }
    // The panel from the last case is still open and has to move its selection from the first day
    // to the fourth by itself.
    comeOnDay(4);
    world.run(0.1f);
    EXPECT_TRUE(seen("togDays")->findAllInChildren<Toggle>()[3]->isOn()) << "the clock has been set right";
}

TEST_F(FirstWeekTest, ItsDoorStaysAsLongAsSomethingWaits) {
    SettingMng::Set(settings::highestStageOrder, 7);
    EXPECT_TRUE(firstWeek::isShown());
    comeOnDay(8);
    EXPECT_FALSE(firstWeek::isShown());
    // Enough for a task, so the door returns until the reward is taken.
    StatMng::Set(stats::staminaSpent, 30);
    EXPECT_TRUE(firstWeek::isShown());
    EXPECT_NE(firstWeek::takeAll(), "");
    EXPECT_FALSE(firstWeek::isShown());
    // Closes what is unclaimed on day 8, so the larger statistic set next earns nothing. Calling
    // it again on day 7 has to undo that.
    firstWeek::markMissed();
    StatMng::Set(stats::staminaSpent, 300'000);
    EXPECT_FALSE(firstWeek::isShown()) << "too late";
    comeOnDay(7);
    firstWeek::markMissed();
    EXPECT_TRUE(firstWeek::isShown()) << "the clock was ahead";
}

TEST_F(FirstWeekTest, CallsNothingClaimedThatWasMissedAsItEnds) {
    comeOnDay(7);
    SettingMng::Set(settings::nextDay, TimeMng::NextDay());
    show(panels::sevenDays);
    // The list is kept by reference across the change of day, so the open panel itself must drop
    // its rows.
    const MyScrollView& tasks = *seen("tasks")->find<MyScrollView>();
    EXPECT_TRUE(tasks.GetItemByIdx(0));
    comeOnDay(8);
    TimeMng::beginPeriods();
    firstWeek::markMissed();
    world.run(0.1f);
    EXPECT_FALSE(tasks.GetItemByIdx(0));
}

TEST_F(FirstWeekTest, PresentsWaitForTheirDay) {
    // r ready, t taken, m missed, - later
    const struct {
        const char* why;
        int day;
        const char *taken, *states;
    } cases[] = {
        {"the first day", 1, "", "r-------"},        {"its present waits for another day", 2, "", "rr------"},
        {"but no longer", 3, "2", "mtr----m"},       {"each one taken", 7, "123456", "ttttttr-"},
        {"and the last", 7, "1234567", "tttttttr"},  {"who forgot the trunk", 9, "1234567", "tttttttr"},
        {"all is taken", 9, "12345678", "tttttttt"}, {"the clock is behind", -400, "", "r-------"},
    };
    for (const auto& [why, day, taken, states] : cases) {
        comeOnDay(day);
        std::string found;
        // All reports are written before any state is read, since the last present depends on the
        // others and a previous case may have left its marks. The digit lookup works for present
        // numbers up to 9.
        for (int present = 1; present <= newcomerPresents::last; ++present) {
            const bool isTaken = std::strchr(taken, '0' + present) != nullptr;
            SettingMng::Set(settings::report(present), isTaken ? 1 : 0);
        }
        // The state serves as an index into the letters: 0 later, 1 ready, 2 taken, 3 missed.
        for (int present = 1; present <= newcomerPresents::last; ++present)
            found += "-rtm"[newcomerPresents::stateOf(present)];
        EXPECT_EQ(found, states) << why;
    }
}

TEST_F(FirstWeekTest, ThePresentsOfTwoDaysComeTogetherAndOnce) {
    // On day 2 the first present is still ready beside the second, and the extra tap must not pay
    // the tickets again.
    comeOnDay(2);
    show(panels::welcome);
    tapTwice("btnTake");
    EXPECT_EQ(ItemMng::ItemCount(items::gemDrawTicket), 10) << "of the second day";
    world.run(0.1f);
    EXPECT_FALSE(seen("btnTake"));
}
