/*
 * Drives the item store on a small database in a temporary folder and reads the counts back.
 * Changing a count can do more: gold taken goes into the statistics, experience becomes levels,
 * and stamina starts a clock. The purchase goes through a panel and real taps. The last two tests
 * check how reward texts are summed and when statistics are reported.
 */
#include "game/player/ItemMng.h"

#include <algorithm>
#include <climits>

#include "engine/input/Input.h"
#include "engine/platform/Device.h"
#include "engine/platform/Settings.h"
#include "engine/storage/Database.h"
#include "engine/storage/TemporaryFolder.h"
#include "engine/template/Package.h"
#include "game/core/names/boxes.h"
#include "game/core/names/drawTickets.h"
#include "game/core/names/items.h"
#include "game/core/names/materials.h"
#include "game/core/names/panels/payments.h"
#include "game/core/names/patterns.h"
#include "game/core/names/points.h"
#include "game/core/names/settings/clock.h"
#include "game/core/names/settings/levels.h"
#include "game/core/names/stats.h"
#include "game/core/names/stats/shop.h"
#include "game/core/panels/PanelTipBoxCtrl.h"
#include "game/player/SettingMng.h"
#include "game/player/StatMng.h"
#include "game/player/TimeMng.h"
#include "game/player/rewards.h"

namespace {
class ItemMngTest : public PackageTest {
protected:
    ItemMngTest() {
        Files::setDataFolder(folder.path());
        Settings::put("secrets.database_key", "key");
        // The Database is a temporary, so it is gone at the end of this statement, before
        // LoadExcelDB opens the same file. Its key has to match the one in the settings.
        Database(folder.path("items.ldb"), Database::Mode::Write, "key").run(R"(
            create table ItemTable (Id integer primary key, Type integer); insert into ItemTable values (61, 20);
            create table MallExpTable (Id integer primary key, Exp integer);
            insert into MallExpTable values (1, 10), (2, 100), (3, 200);)");
        ExcelDB::Instance().LoadExcelDB(folder.path("items.ldb"));
        TimeMng::SetServerTime(5000);
    }

    const TemporaryFolder folder;
};

// In place of the one that shows the price, which a higher room has.
struct SpendQuestion : PanelTipBoxCtrl {
    void ask(std::string_view question, std::string_view price, OwnedCall<> yes) {
        // The test below lacks 5 - 2 = 3 tickets, at 300 diamonds each.
        EXPECT_EQ(price, "1|1|900");
        Init(MsgBoxType::Spending, question, "", std::move(yes), "", {});
    }
};
COMPONENT(SpendQuestion);
PANEL(panels::spending, &SpendQuestion::ask);
}  // namespace

// A count stays between 0 and INT_MAX: taking 3 from nothing gives 0. What is taken from gold
// counts as spent and what is added doesn't, so the day shows 20.
TEST_F(ItemMngTest, CountsWithinLimits) {
    EXPECT_EQ(ItemMng::AddItem(5, -3, 0, false), 0);
    EXPECT_EQ(ItemMng::AddItem(items::gold, INT_MAX, 0, false), INT_MAX);
    EXPECT_EQ(ItemMng::AddItem(items::gold, 500, 0, false), INT_MAX) << "riches don't turn into nothing";
    EXPECT_EQ(ItemMng::AddItem(items::gold, -20, 0, false), INT_MAX - 20);
    EXPECT_EQ(StatMng::Get(stats::goldSpent, StatType::Day), 20);
    EXPECT_EQ(ItemMng::AddItem(INT_MAX, 1, 0, false), 0) << "a mail with an id that can't be";
}

// A row holds what its level costs. From level 1, 350 pays 100 for level 2 and 200 for level 3 and
// leaves 50. The total includes the 10 of level 1: 10 + 100 + 200 + 50 = 360.
TEST_F(ItemMngTest, TurnsExperienceIntoLevels) {
    SettingMng::Set(settings::playerLevel, 1);
    int total = 0;
    ItemMng::levelReached = [&total](int, int experience) { total = experience; };
    ItemMng::AddItem(items::experience, 350, 0, false);
    ItemMng::levelReached = nullptr;
    EXPECT_EQ(SettingMng::Get(settings::playerLevel), 3) << "there is no fourth";
    EXPECT_EQ(ItemMng::ItemCount(items::experience), 50);
    EXPECT_EQ(total, 360);
}

// Without a booster the limit is 30. 40 - 5 = 35 is still full, so no time is noted; 35 - 6 = 29
// is below it, and growth counts from now.
TEST_F(ItemMngTest, GrowsStaminaFromWhenItIsNoLongerFull) {
    ItemMng::SetItem(items::staminaBooster, 7, false);
    EXPECT_EQ(ItemMng::GetTotalPowerLimit(), 60);
    ItemMng::SetItem(items::staminaBooster, 0, false);
    ItemMng::SetItem(items::stamina, 40, false);
    ItemMng::AddItem(items::stamina, -5, 0, false);
    EXPECT_EQ(SettingMng::Get(settings::staminaSince), 0);
    ItemMng::AddItem(items::stamina, -6, 0, false);
    EXPECT_NEAR(SettingMng::Get(settings::staminaSince), 5000, 1);
}

TEST_F(ItemMngTest, OpensBoxesOnce) {
    constexpr int ofALongSweep = 5230;
    const std::vector<std::string> entries =
        ItemMng::CheckChangeItem(items::patternBox, ofALongSweep, 0, true);
    // Which kinds come out is left open, but there must be one pattern for each box.
    int sum = 0;
    for (int id = items::weaponPattern; id <= items::bootPattern; ++id) sum += ItemMng::ItemCount(id);
    EXPECT_EQ(sum, ofALongSweep);
    EXPECT_FALSE(entries.empty());
    EXPECT_EQ(ItemMng::ItemCount(items::patternBox), 0);
    EXPECT_EQ(ItemMng::CheckChangeItem(424242, 2, 0, true), std::vector<std::string>{"1|424242|2"});
    EXPECT_EQ(ItemMng::ItemCount(424242), 2);
    ItemMng::CheckChangeItem(61, 2, 0, true);
    EXPECT_EQ(ItemMng::ItemCount(61), 2) << "nobody can open it yet";
}

TEST_F(ItemMngTest, SellsMissingTicketsOnce) {
    write("Assets/prefabs/UIPanel/Panel_Spend.prefab", R"(<Panel controller="SpendQuestion">
        <Text name="txtTip"/><Button name="btnCancel"><Text name="txtNo"/></Button>
        <Button name="btnConfirm" size="100 100"><Text name="txtYes"/></Button></Panel>)");
    ItemMng::SetItem(items::diamonds, 2000, false);
    ItemMng::SetItem(items::limitedDrawTicket, 2, false);
    int draws = 0;
    // The answer is no because the tickets aren't there yet; the call runs once they are bought.
    // CheckItem doesn't spend them, so 5 remain.
    EXPECT_FALSE(ItemMng::CheckItem(items::limitedDrawTicket, 5, true, {noOwner, [&draws] { ++draws; }}));
    world.run(2.0f);  // he reads what it costs
    // No frame runs between the taps, so the second may still find the button. It must not buy
    // again: 2000 - 900 = 1100, not 200.
    for (int tap = 0; tap < 2; ++tap) {
        Input::current().press({0, 0});
        Input::current().release({0, 0});
    }
    world.run(0.1f);
    EXPECT_EQ(ItemMng::ItemCount(items::diamonds), 1100);
    EXPECT_EQ(ItemMng::ItemCount(items::limitedDrawTicket), 5);
    EXPECT_EQ(draws, 1);
    PanelMng::ClearPanels();
}

// An entry is kind|id|count, or id|count alone. Equal ids add up, 100 + 50 = 150, and stop at
// INT_MAX. In 7:0#9:5 the number after the colon is a weight: 7 has none, so 9 comes out. Without
// any weight the count is 1.
TEST(Rewards, SumsPlainItems) {
    Random chance;
    const std::tuple<const char*, int, int> cases[] = {
        {"1|2|100,1|2|50,2|12|4,5|3|1", 2, 150},
        {"3|10", 3, 10},
        {"", 3, 0},
        {"1|3|7:0#9:0", 3, 1},
        {"1|3|7:0#9:5", 3, 9},
        {"1|3|", 3, 0},
        {"1|3|2147483647,3|5", 3, INT_MAX},
        {"|,,1|1|1|1,x|1", 0, 0},
    };
    for (const auto& [text, id, count] : cases) EXPECT_EQ(rewards::items(text, chance)[id], count) << text;
}

// A report goes out when a total reaches its mark, 59 + 1 = 60 seconds or 9999 + 1 = 10000, and
// the two steps after it send nothing.
TEST(StatMng, TellsOfTimeAndMoneyOnce) {
    const World world;
    const Device::Diary diary;
    const auto times = [&diary](const std::string& event) {
        return std::ranges::count_if(
            diary.lines, [&event](const std::string& line) { return line.starts_with("record " + event); });
    };
    StatMng::Record(stats::secondsPlayed, 59);
    for (int second = 0; second < 3; ++second) StatMng::Record(stats::secondsPlayed, 1);
    StatMng::Record(stats::advertRevenue, 9999);
    EXPECT_EQ(times("play_time"), 1);
    EXPECT_EQ(times("achievement_unlocked"), 0);
    for (int i = 0; i < 3; ++i) StatMng::Record(stats::advertRevenue, 1);
    EXPECT_EQ(times("achievement_unlocked"), 1);
}
