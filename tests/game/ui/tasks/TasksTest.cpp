/*
 * Checks how tasks, chests, daily sign-ins and achievements pay out, partly by calling the rules
 * and partly by clicking pages in a simulated world. Tests write progress into shared stores
 * (settings, statistics, items), claim, then compare reward strings or item counts. The clock is a
 * fixed noon plus deltaSeconds, so another day is reached by adding seconds. Numbers such as 7, 19
 * or 24 are row ids in the config tables, so new table contents can break a test though no rule
 * has changed.
 */
#include "engine/template/Scenes.h"
#include "game/configdb/saveTables.h"
#include "game/configdb/taskTables.h"
#include "game/core/Config.h"
#include "game/core/names/arenaCoins.h"
#include "game/core/names/events/cityPages.h"
#include "game/core/names/events/guide.h"
#include "game/core/names/events/panels.h"
#include "game/core/names/materials.h"
#include "game/core/names/materials/pets.h"
#include "game/core/names/panels/guide.h"
#include "game/core/names/panels/tasks.h"
#include "game/core/names/patterns.h"
#include "game/core/names/points.h"
#include "game/core/names/settings/clock.h"
#include "game/core/names/settings/guides.h"
#include "game/core/names/settings/levels.h"
#include "game/core/names/settings/progress.h"
#include "game/core/names/settings/tasks.h"
#include "game/core/names/sources/battles.h"
#include "game/core/names/tickets.h"
#include "game/growth/ArtiManager.h"
#include "game/growth/EquipManager.h"
#include "game/player/ItemMng.h"
#include "game/player/SettingMng.h"
#include "game/player/StatMng.h"
#include "game/player/TimeMng.h"
#include "game/rules/events/keptRewards.h"
#include "game/rules/tasks/achievements.h"
#include "game/rules/tasks/signIns.h"
#include "game/rules/tasks/tasks.h"
#include "game/rules/whereFrom.h"
#include "game/ui/Newcomer.h"
#include "game/ui/PanelTest.h"
#include "game/ui/city/CityPopUps.h"
#include "game/ui/guide/GuideMng.h"
#include "game/ui/guide/findControl.h"
#include "game/ui/parts/offers/TreasureInfoPanelCtrl.h"

namespace {
// 20000 days and a half make 1,728,043,200, which still fits a 32-bit int. From noon, the few
// seconds a test simulates cannot slip into another UTC day.
constexpr int day = 86400, noon = 20000 * day + day / 2;

struct TasksTest : PanelTest {
    TasksTest() {
        TimeMng::SetServerTime(noon);
        SettingMng::Set(settings::highestStageOrder, 40);
        SettingMng::Set(settings::playerLevel, 20);
    }
    // deltaSeconds is static and outlives the fixture; without this reset, days skipped by one
    // test would shift the clock of the next.
    ~TasksTest() override { TimeMng::deltaSeconds = 0; }

    static const TaskRewardTable& row(int id) { return *ExcelDB::Instance().TaskRewardTable(id); }
    static const AchievementTable& step(int id) { return *ExcelDB::Instance().AchievementTable(id); }
    static int has(int item) { return ItemMng::ItemCount(item); }
    // Sets the statistic to exactly the task's goal and claims nothing. Tasks that share the
    // StatId move along with it.
    static void finish(const TaskRewardTable& task) { StatMng::Set(task.StatId, task.Value); }
};
}  // namespace

TEST_F(TasksTest, PayTogetherWithTheChestsThatOpenByIt) {
    const TaskRewardTable& lastChest = row(24);
    // The last chest lacks 15 marks, so takeAll() has to claim the tasks first and count their
    // marks before it looks at the chests.
    ItemMng::SetItem(items::dailyPoints, lastChest.Value - 15, false);
    EXPECT_EQ(tasks::take(lastChest), "") << "marks are missing";
    finish(row(7));
    EXPECT_EQ(tasks::take(row(8)), "") << "that one is not done";
    const std::string all = tasks::takeAll();
    EXPECT_TRUE(all.starts_with("1|7|25")) << "for coming to work, too: " << all;
    for (const TaskRewardTable* chest : tasks::chestsOf(tasks::Today)) {
        EXPECT_TRUE(tasks::isClaimed(*chest)) << chest->Id;
    }
    EXPECT_EQ(tasks::takeAll(), "");
    EXPECT_EQ(tasks::take(row(7)), "");
}

TEST_F(TasksTest, AskForFusedGearOnlyWhereThereIsSomethingToFuse) {
    constexpr int bow = 1, common = 1;
    const TaskRewardTable& fuse = row(6);
    EXPECT_FALSE(tasks::canBeDone(fuse));
    EXPECT_TRUE(tasks::canBeDone(row(12))) << "there is a week for five";
    for (int i = 0; i < 3; ++i)
        EquipManager::AddEquip(EquipManager::CreateEquip(bow, common), sources::stage);
    EXPECT_TRUE(tasks::canBeDone(fuse));
    // Without gear nothing can be fused any more, yet a finished task must stay on offer, or its
    // reward would be out of reach.
    ExcelDB::Instance().SaveEquipTable().clear();
    finish(fuse);
    EXPECT_TRUE(tasks::canBeDone(fuse)) << "it waits to be claimed";
}

TEST_F(TasksTest, PayNothingForYesterday) {
    SettingMng::Set(settings::nextDay, TimeMng::NextDay());
    finish(row(8));
    show(panels::signInPage, 1);
    Object* const button = seen("btnTake");
    ASSERT_TRUE(button);
    TimeMng::deltaSeconds = day;
    TimeMng::beginPeriods();
    // The world does not run between the change of day and this click, so the button is still
    // yesterday's. The claim itself has to notice the new day.
    button->find<Button>()->click();  // the finger was quicker than the page
    EXPECT_EQ(has(items::dailyPoints), 0);
    EXPECT_FALSE(tasks::isClaimed(row(8)));
}

TEST_F(TasksTest, KeepYesterdaysChestsThatWereEarned) {
    SettingMng::Set(settings::nextDay, TimeMng::NextDay());
    // This is 15 marks short of chest 20 but enough for chest 19, which is claimed at once. The
    // unclaimed 15 of task 8 close the gap when the day changes, so chest 20 is kept, chest 19 is
    // not paid again, and takeReady() hands the reward out once.
    ItemMng::SetItem(items::dailyPoints, row(20).Value - 15, false);
    EXPECT_NE(tasks::take(row(19)), "");
    finish(row(8));  // and its 15 marks are not claimed
    const int boxes = ArtiManager::boxesLeft(ArtiManager::Level4);
    TimeMng::deltaSeconds = day;
    TimeMng::beginPeriods();
    EXPECT_EQ(has(items::dailyPoints), 0);
    EXPECT_EQ(ArtiManager::boxesLeft(ArtiManager::Level4), boxes + 1) << "they fill the attic's, too";
    EXPECT_EQ(keptRewards::takeReady(), "1|" + std::string(row(20).Reward));
    EXPECT_EQ(keptRewards::takeReady(), "");
}

TEST_F(TasksTest, ClaimOnceHoweverQuicklyOneTaps) {
    finish(row(8));
    show(panels::signInPage, 1);
    // One claim brings 15 marks; 30 would mean that both taps were paid. Claiming the rest adds
    // 10, hence 25 below.
    tapTwice("btnTake");
    EXPECT_EQ(has(items::dailyPoints), 15);
    world.run(0.1f);
    tapTwice("btnClaimAll");
    EXPECT_EQ(has(items::dailyPoints), 25);
    EXPECT_EQ(has(items::weeklyPoints), 0);
}

TEST_F(TasksTest, PayAChestOnceThatIsOpeningWhenAllIsClaimed) {
    const TaskRewardTable& sweets = row(22);
    // With chests 19 to 21 marked as claimed, chest 22 is the next to open, and its price is met
    // exactly. Its button has index 3, since 22 - 19 = 3.
    for (int before = 19; before < sweets.Id; ++before) SettingMng::Set(settings::task(before), 1);
    ItemMng::SetItem(items::dailyPoints, sweets.Value, false);
    show(panels::signInPage, 1);
    const std::vector<Button*> boxes = findControl("Panel_SignIn/way")->findAllInChildren<Button>();
    boxes.at(3)->click();
    world.run(0.1f);
    // Comes 0.1 seconds after the click on the chest, while that is still opening. Both ways lead
    // to the same reward, and three sweets are one payment.
    tap("btnClaimAll");
    world.run(2.0f);
    EXPECT_EQ(has(items::dragonSweet), 3);
    boxes.back()->click();
    world.run(0.1f);
    EXPECT_TRUE(sceneRoot().findInChildren<TreasureInfoPanelCtrl>()) << "the others can be asked again";
}

TEST_F(TasksTest, GoThroughSevenDaysHoweverLongTheyTake) {
    int brown = 0;
    // Seven sign-ins spread over 14 days. The wait of nine shows that missed days neither reset
    // the count nor move it on.
    for (const int wait : {0, 1, 9, 1, 1, 1, 1}) {
        TimeMng::deltaSeconds += wait * day;
        ASSERT_TRUE(signIns::isDue()) << wait;
        EXPECT_NE(signIns::sign(), "");
        EXPECT_EQ(signIns::sign(), "") << "once a day";
        ++brown;
        EXPECT_EQ(signIns::signedDays(), brown);
    }
    EXPECT_EQ(signIns::signedDays(), signIns::days) << "until tomorrow";
    TimeMng::deltaSeconds += day;
    EXPECT_EQ(signIns::signedDays(), 0);
    EXPECT_TRUE(signIns::isDue()) << "before anybody has looked";

    // The round starts anew with the eighth sign-in, but the chests go on counting: this one opens
    // at 8, so the first day's present and the chest's reward come joined by a comma.
    const SgininRewardTable& eighth = *signIns::chests().at(3);
    EXPECT_EQ(eighth.TimeValue, 8);
    EXPECT_EQ(signIns::sign(), signIns::present(1) + "," + eighth.Reward) << "its chest opens with it";
}

TEST_F(TasksTest, PayAchievementsStepByStepOrAllAtOnce) {
    const AchievementTable& first = step(1);
    // Reaching the goal of step 3 reaches steps 1 and 2 as well. Step 1 is claimed alone,
    // takeAll() pays 2 and 3 together, and step 4 still gives 0 and becomes the current one.
    StatMng::Set(first.StatId, step(3).Value);
    const int together = step(2).Reward + step(3).Reward;
    EXPECT_EQ(achievements::chains().front(), first.Type) << "what waits comes first";
    EXPECT_EQ(achievements::take(first), first.Reward);
    EXPECT_EQ(achievements::take(first), 0);
    EXPECT_EQ(achievements::take(step(4)), 0);
    EXPECT_EQ(achievements::takeAll({first.Type}), together);
    EXPECT_EQ(achievements::current(first.Type), &step(4));
}

TEST_F(TasksTest, NeverMentionMoneyWhereNothingIsSold) {
    static constexpr int ofMoney = 16;
    const auto isShown = [] { return std::ranges::count(achievements::chains(), ofMoney) > 0; };
    EXPECT_TRUE(isShown());
    Config::HideIap = true;
    EXPECT_FALSE(isShown());
    // HideIap is global, so it has to be put back for later tests. The check above is an EXPECT,
    // which lets a failing test get here, too.
    Config::HideIap = false;
}

TEST_F(TasksTest, AreShownToNewcomers) {
    constexpr int guide = 17;
    Newcomer newcomer(world);
    Config::hasCheckPop = true;  // nobody greets
    SettingMng::Set(settings::highestStageOrder, 9);
    SettingMng::Set(settings::playerLevel, 4);
    for (const int task : {4, 7, 8}) finish(row(task));
    Scenes::load("MainCityScene");
    newcomer.wait(1.0f);
    GuideMng::Instance().StartGuide(guide);
    const auto hasAll = [] { return tasks::isClaimed(row(7)) && tasks::isClaimed(row(19)); };
    EXPECT_TRUE(newcomer.goOnUntil(hasAll, {"touch", "btnClaimAll", "chest", "togDaily"}, 100.0))
        << GuideMng::Instance().CurrentGuide() << " " << newcomer.screen();
    EXPECT_TRUE(log.errors().empty()) << log.errors().front();
}

// The page opens by itself for whoever has come back, and never in somebody's way.
TEST_F(TasksTest, GreetThoseWhoComeBack) {
    SettingMng::Set(settings::stageGuide, 99);  // all guides are done
    SettingMng::Set(settings::levelGuide, 99);
    const struct {
        const char* why;
        int won;
        bool comesFromBattle, opens;
    } cases[] = {{"a newcomer", 0, false, false},
                 {"somebody has a result to look at", 9, true, false},
                 {"the next start of the game", 9, false, true},
                 {"once is enough", 9, false, false}};
    // The order of the cases matters: the third one opens the page, and the fourth expects that to
    // be remembered although hasCheckPop is set back each time.
    for (const auto& [why, won, comesFromBattle, opens] : cases) {
        SettingMng::Set(settings::highestStageOrder, won);
        GameMng::IsBackFromSucc = comesFromBattle;
        Config::hasCheckPop = false;
        bool hasOpened = false;
        for (int news = 0; news < 20; ++news) {
            news == 0 ? CityPopUps::begin() : CityPopUps::CheckPopUp();
            world.run(0.04f);
            // Has to be read before ClearPanels() below, which would remove the page that is
            // looked for.
            hasOpened |= GameMng::GetPanel(panels::signIn) != nullptr;
            if (Object* const told = GameMng::GetPanel(panels::guideTip))
                told->descendant("btnBack")->find<Button>()->click();
            world.run(0.2f);
            GameMng::ClearPanels();
        }
        EXPECT_EQ(hasOpened, opens) << why;
    }
}

TEST_F(TasksTest, GreetNobodyWhoUpgradesSomething) {
    for (const int guides : {settings::stageGuide, settings::levelGuide}) SettingMng::Set(guides, 99);
    SettingMng::Set(settings::highestStageOrder, 9);
    // Keeps the greeting away while the city loads; each pass below sets it back to false.
    Config::hasCheckPop = true;
    Scenes::load("MainCityScene");
    Newcomer(world).wait(1.0f);
    // The buildings go first. After the map the page would have been shown once already, and its
    // absence would prove nothing about upgrading.
    for (const bool isOnMap : {false, true}) {
        Config::hasCheckPop = false;
        fire(isOnMap ? events::guideToMap : events::showBuildings);
        bool hasOpened = false;
        for (int news = 0; news < 5; ++news) {
            fire(events::panelsClosed);
            world.run(0.2f);
            hasOpened |= GameMng::GetPanel(panels::signIn) != nullptr;
            GameMng::ClearPanels();
        }
        EXPECT_EQ(hasOpened, isOnMap);
    }
}

TEST_F(TasksTest, AreNamedWhereTheirRewardsAreShort) {
    const std::tuple<int, int, const char*> cases[] = {
        {40, items::petFood, "Daily Errands: Feeding Time"},
        {40, items::hatPattern, "Daily Errands: Lost Patterns"},
        {40, items::techStone, "Town: Worse Days"},
        {40, items::dragonSweet, "Tasks: Today"},
        {40, items::treasureKey, "Tasks: This week"},
        {40, items::petToken(2), "Debate Club: Tuck Shop"},
        {40, items::arenaCoins, ""},
        {1, items::dragonSweet, ""},
    };
    // The answer depends on progress as well as on the item: dragonSweet leads to today's tasks
    // after stage 40 and to no place after stage 1.
    for (const auto& [won, item, place] : cases) {
        SettingMng::Set(settings::highestStageOrder, won);
        EXPECT_EQ(whereFrom(item), place) << item << " after " << won;
    }
}
