/*
 * Asks for single red dots against small saves made for the purpose. The tests list cases, and
 * check turns each into a save, asks RedDotManager for the dot with its key and compares the
 * answer. The limits come from the tables in RulesTest.h, so changing a row there can turn a case
 * round.
 */
#include "RulesTest.h"
#include "game/configdb/PlayerSave.h"
#include "game/core/names/offers/cards.h"
#include "game/core/names/points.h"
#include "game/core/names/redDots/battles.h"
#include "game/core/names/redDots/presents.h"
#include "game/core/names/redDots/shop.h"
#include "game/core/names/settings/draws.h"
#include "game/core/names/settings/firstDay.h"
#include "game/core/names/settings/progress.h"
#include "game/core/names/settings/recharges.h"
#include "game/core/names/settings/shop.h"
#include "game/core/names/settings/stages.h"
#include "game/core/names/settings/tasks.h"
#include "game/core/names/stats.h"
#include "game/core/names/stats/growth.h"
#include "game/core/names/stats/shop.h"
#include "game/core/names/tickets.h"
#include "game/rules/RedDotManager.h"

// When the red dots of tasks, presents and events are on.

namespace {
struct DueDotsTest : RulesTest {
    using Numbers = std::vector<std::pair<int, int>>;  // id and value
    // The lists come in the order settings, items, statistics, so a case that needs statistics
    // alone passes empty lists before them. A save with no entry at all is a case too: the daily
    // task's dot is on there.
    struct Case {
        const char* why;
        int dot, key = 0;
        bool isOn;
        Numbers set{}, had{}, done{};  // settings, items, statistics; nothing else is in the save
    };
    static void check(const std::vector<Case>& cases) {
        for (const Case& one : cases) {
            // Clearing comes before filling; otherwise an entry of one case, such as a paid task,
            // would still be there in the next and could decide its dot.
            ExcelDB::Instance().ownSave().clear();
            for (const auto& [id, value] : one.set) SettingMng::Set(id, value);
            for (const auto& [id, count] : one.had) ItemMng::SetItem(id, count, false);
            for (const auto& [id, count] : one.done) StatMng::Set(id, count);
            EXPECT_EQ(RedDotManager::isRedDotOn(one.dot, one.key), one.isOn) << one.why;
        }
    }
    // He plays his n-th day.
    static std::pair<int, int> day(int number) { return {settings::roleMade, now - (number - 1) * 86400}; }
};
}  // namespace

TEST_F(DueDotsTest, FollowTasksAndAchievements) {
    constexpr int fineGear = stats::equipGained(3);
    // Cents are rounded to whole units before they meet the achievement's value of 4: 349 gives 3
    // and falls short, 350 gives 4. The seven-day row for day 2 has the value 3, yet one piece
    // counted under equipGained(3) is enough, so that value is not the number of pieces needed.
    check({
        {"whoever is here has come to work", redDots::dailyTask, 0, true},
        {"that was paid", redDots::dailyTask, 0, false, {{settings::task(1), 2}}},
        {"the day's last chest is open", redDots::dailyTask, 0, false, {{settings::task(24), 1}}},
        {"a chest has its points", redDots::weeklyTask, 0, true, {}, {{items::weeklyPoints, 50}}},
        {"3.49 spent are 3", redDots::achievement, 0, false, {}, {}, {{stats::offerCents, 349}}},
        {"3.50 are 4", redDots::achievement, 0, true, {}, {}, {{stats::offerCents, 350}}},
        {"of gear one piece is enough", redDots::sevenDays, 2, true, {day(2)}, {}, {{fineGear, 1}}},
        {"that is a task of another day", redDots::sevenDays, 1, false, {day(2)}, {}, {{fineGear, 1}}},
        {"its day has not come", redDots::sevenDays, 0, false, {day(1)}, {}, {{fineGear, 1}}},
        {"the seven days are over", redDots::sevenDays, 0, false, {day(8)}, {}, {{fineGear, 1}}},
    });
}

TEST_F(DueDotsTest, FollowPresentsForComingBack) {
    // The next sign-in lies 600 seconds ahead, so signing in cannot turn the dot on. With two
    // sign-ins counted, the reward row whose TimeValue is 2 does.
    const std::pair soon{settings::nextSignIn, now + 600};
    // Day 7 has two rows, 7 and 8. With rows 1 to 7 marked, row 8 keeps the dot on.
    DueDotsTest::Numbers allReports{day(7)};
    for (int row = 1; row <= 7; ++row) allReports.push_back({settings::report(row), 1});
    check({
        {"the first present waits for two days", redDots::loginReport, 0, true, {day(2)}},
        {"who has missed it still gets the third", redDots::loginReport, 0, true, {day(3)}},
        {"nothing is left for who has missed one", redDots::loginReport, 0, false, {day(8)}},
        {"all seven bring the last one", redDots::loginReport, 0, true, allReports},
        {"nobody has signed in", redDots::signIn, 0, true},
        {"not twice a day", redDots::signIn, 0, false, {soon}},
        {"a chest for having come so often", redDots::signIn, 0, true, {soon}, {}, {{stats::signIns, 2}}},
    });
}

TEST_F(DueDotsTest, FollowOffersAndEvents) {
    // firstEntry at now puts the player in the first week, which keeps the treasure event open;
    // the case without it has keys enough and is still off. With oneDrawn the next drawer costs
    // two keys.
    const std::pair inFirstWeek{settings::firstEntry, now}, oneDrawn{settings::treasureBoard, 1};
    // 7 << 18 sets bits 18, 19 and 20 of the claims. The dot is on all the same, so these three do
    // not cover the last chest. For the harder stages it takes all three states of stage 5 at 2 to
    // put the dot out.
    check({
        {"4.99 paid are 4.99", redDots::rechargeWeek(1), 0, true, {{settings::rechargeWeekPaid(3), 499}}},
        {"a cent is missing", redDots::rechargeWeek(1), 0, false, {{settings::rechargeWeekPaid(3), 498}}},
        {"seven days open the last chest",
         redDots::rechargeWeek(1),
         0,
         true,
         {{settings::rechargeDaysHigh, 7}, {settings::rechargeWeekClaims, 7 << 18}}},
        {"the second drawer takes two keys",
         redDots::treasureDraw,
         0,
         false,
         {inFirstWeek, oneDrawn},
         {{items::treasureKey, 1}}},
        {"here they are", redDots::treasureDraw, 0, true, {inFirstWeek, oneDrawn}, {{items::treasureKey, 2}}},
        {"the event is over", redDots::treasureDraw, 0, false, {oneDrawn}, {{items::treasureKey, 2}}},
        {"a crown's keys",
         redDots::treasureCrown(1),
         0,
         true,
         {inFirstWeek, {settings::offerCount(offers::crown(1)), 1}}},
        {"the day of the purchase",
         redDots::firstRecharge(0),
         0,
         true,
         {{settings::firstRechargeShown, 1}, {settings::firstRechargeStart(0), now}}},
        {"once a day",
         redDots::firstRecharge(0),
         0,
         false,
         {{settings::firstRechargeShown, 1},
          {settings::firstRechargeStart(0), now},
          {settings::firstRechargeDays(0), 1}}},
        {"no draw for an advert is left", redDots::storeAdvert, 2, false, {{settings::normalDrawsToday, 3}}},
        {"but something else", redDots::storeAdvert, 0, true, {{settings::normalDrawsToday, 3}}},
        {"a harder stage",
         redDots::difficulties,
         0,
         true,
         {{settings::highestStage, 5}, {settings::highestStageOrder, 10}}},
        {"all of them have paid, and those before have none",
         redDots::difficulties,
         0,
         false,
         {{settings::highestStage, 5},
          {settings::highestStageOrder, 10},
          {settings::stageState(5, 0), 2},
          {settings::stageState(5, 1), 2},
          {settings::stageState(5, 2), 2}}},
    });
}
