/*
 * Checks the draws and purchases around the shop's treasures: the advert wheel, the treasure
 * board, its keys, and the gift codes that the game answers itself. Each test starts with a new
 * data folder, the clock at noon of the player's first day and a random source with a fixed start.
 * Tests of the rules write counters, flags or keys, call the rule and read the stored result. Two
 * others click the button of the treasure panel and let the world run, to compare what is stored
 * with what is seen.
 */
#include <gtest/gtest.h>

#include <algorithm>
#include <array>
#include <filesystem>
#include <numeric>
#include <set>

#include "engine/base/Random.h"
#include "engine/object/World.h"
#include "engine/platform/Settings.h"
#include "engine/storage/Files.h"
#include "engine/storage/KeyValueStore.h"
#include "engine/storage/TemporaryFolder.h"
#include "engine/ui/Button.h"
#include "game/configdb/ExcelDB.h"
#include "game/core/names/boxes.h"
#include "game/core/names/items.h"
#include "game/core/names/panels/draws.h"
#include "game/core/names/panels/gear.h"
#include "game/core/names/panels/rewards.h"
#include "game/core/names/settings/adverts.h"
#include "game/core/names/settings/firstDay.h"
#include "game/core/names/settings/progress.h"
#include "game/core/names/settings/shop.h"
#include "game/core/names/stats/shop.h"
#include "game/core/names/tickets.h"
#include "game/player/CacheUserData.h"
#include "game/player/ItemMng.h"
#include "game/player/SettingMng.h"
#include "game/player/StatMng.h"
#include "game/player/TimeMng.h"
#include "game/rules/GameMng.h"
#include "game/rules/events/giftCodes.h"
#include "game/rules/events/treasureBoard.h"
#include "game/rules/events/treasureKeys.h"
#include "game/rules/offers/advertWheel.h"

namespace {
// The spread of a share is widest at one half, where it is sqrt(0.25 / 4000), about 0.008. The
// tolerance is a little over three times that, so fewer draws would need a wider one.
constexpr int manyDraws = 4000;
constexpr float tolerance = 0.025f;  // of shares in so many draws

// A player in his first week, with the tables and panels as they are packed.
class TreasuresTest : public testing::Test {
protected:
    TreasuresTest() {
        setenv("SDL_AUDIODRIVER", "dummy", 0);
        const std::string package = std::filesystem::canonical("/proc/self/exe").parent_path() / "package";
        Settings::load("quillmarch.toml");
        Settings::put("phone.asks", "false");
        Files::setPackageFolder(package);
        Files::setDataFolder(device.path());
        // A static local is set up once in a program run, so the tests share these tables, while
        // LoadDataDB runs again for each test and its new folder.
        [[maybe_unused]] static const bool isLoaded = ExcelDB::Instance().LoadExcelDB(package + "/excel.ldb");
        ExcelDB::Instance().LoadDataDB();
        ServerMng::Uid = 7;
        TimeMng::SetServerTime(noon);
        SettingMng::Set(settings::firstEntry, noon);
    }

    static constexpr int noon = 20000 * 86400 + 43200;
    const TemporaryFolder device;
    World world;
    Random chance{5};
};
}  // namespace

TEST_F(TreasuresTest, BringsEachSliceAsOftenAsTheWheelSays) {
    std::array<int, advertWheel::slices> came{};
    for (int i = 0; i < manyDraws; ++i) {
        // Both counters go back before each turn. Otherwise a limit would soon leave turn()
        // without a value, and the arrow below would read an empty optional.
        SettingMng::Set(settings::wheelDraws, 0);
        SettingMng::Set(settings::wheelDrawsToday, 0);
        ++came.at(advertWheel::turn(chance)->slice);
    }
    for (int slice = 0; slice < advertWheel::slices; ++slice)
        EXPECT_NEAR(came[slice] / float{manyDraws}, advertWheel::chanceOf(slice), tolerance) << slice;
}

TEST_F(TreasuresTest, TurnsTheWheelFiveTimesADayUntilTheCakeIsEaten) {
    int turns = 0;
    for (int day = 0; day < 8; ++day) {
        SettingMng::Set(settings::wheelDrawsToday, 0);
        // Six tries a day bring five turns. After seven days all 35 are used, so the eighth adds
        // nothing although its own counter is fresh: min(8 * 5, 35) is 35.
        for (int i = 0; i < 6; ++i) turns += advertWheel::turn(chance).has_value();
        EXPECT_EQ(turns, std::min((day + 1) * 5, 35)) << "day " << day;
    }
}

TEST_F(TreasuresTest, OpensEverythingOnTheBoardOnceForTheKeysThatItSays) {
    ItemMng::SetItem(items::treasureKey, 200, false);
    EXPECT_FALSE(treasureBoard::openNext(chance)) << "the chest may come, and nobody knows the wish";
    treasureBoard::wishFor("1|1|1000000");
    EXPECT_EQ(treasureBoard::contents(treasureBoard::chest), "") << "nobody may wish for that";
    treasureBoard::wishFor("1|48|1");
    std::set<int> places;
    while (const auto found = treasureBoard::openNext(chance)) {
        places.insert(found->place);
        if (found->place == treasureBoard::chest) EXPECT_EQ(ItemMng::ItemCount(items::chosenEquipBox), 1);
    }
    // The set counts different places, so one that came twice would be missed here. Opening the
    // whole board costs 121 keys.
    EXPECT_EQ(places.size(), 10u);
    EXPECT_EQ(ItemMng::ItemCount(items::treasureKey), 200 - 121);
    treasureBoard::refill();
    EXPECT_EQ(treasureBoard::placesLeft(), 10);
    EXPECT_EQ(treasureBoard::price(), 1);
}

TEST_F(TreasuresTest, OpensRowsAsOftenAsTheBoardSays) {
    const struct {
        const char* why;
        std::vector<int> open;
    } boards[] = {
        {"a fresh one", {}}, {"the lowest row is empty", {0, 1, 2, 3}}, {"the chest is open", {4, 7, 9}}};
    for (const auto& [why, open] : boards) {
        SettingMng::Set(settings::treasureBoard, 0);
        // Flags are numbered from 1 and places from 0. Together they are read back as one number,
        // which can restore the whole board later.
        for (const int place : open) SettingMng::SetMizangFlag(place + 1, true);
        const int flags = SettingMng::Get(settings::treasureBoard);
        const std::array<float, 4> said = treasureBoard::chances();
        std::array<int, 4> came{};
        for (int i = 0; i < manyDraws; ++i) {
            ItemMng::SetItem(items::treasureKey, 30, false);
            treasureBoard::wishFor("1|48|1");
            const int place = treasureBoard::openNext(chance)->place;
            // Places 0 to 3 form row 0, 4 to 6 row 1, 7 and 8 row 2, and 9 is the chest. Place 7
            // is not below 7 but below 9, so it counts for row 2.
            ++came[place < 4 ? 0 : place < 7 ? 1 : place < 9 ? 2 : 3];
            // Closes the place just opened, so that each draw meets the board for which the
            // chances were asked. Without it the board would be used up after a few draws.
            SettingMng::Set(settings::treasureBoard, flags);
        }
        for (int row = 0; row < 4; ++row)
            EXPECT_NEAR(came[row] / float{manyDraws}, said[row], tolerance) << why << ", row " << row;
    }
}

TEST_F(TreasuresTest, FillsABoardThatNoTableKnowsAnew) {
    const auto lookInside = [] {
        std::vector<std::string> things;
        for (int place = 0; place < treasureBoard::drawers; ++place)
            things.push_back(treasureBoard::contents(place));
        return things;
    };
    for (const char* stored :
         {"", "1|2|3", "9999|1|2|3|9|10|11|16|17", "1|2|3|4|9|10|11|16|17|18", "spoilt"}) {
        KeyValueStore::instance().set("mzitms" + CacheUserData::userId(), stored);
        const std::vector<std::string> things = lookInside();
        EXPECT_EQ(std::ranges::count(things, ""), 0) << stored;
        // The second look shows that the new filling is kept, and not drawn afresh whenever
        // somebody looks.
        EXPECT_EQ(lookInside(), things) << stored << ": they stay where they are";
    }
}

TEST_F(TreasuresTest, SellsKeysUpToTheLimitOfTheDay) {
    ItemMng::SetItem(items::diamonds, 1000, false);
    // With 27 bought, 3 are left of 30. The diamonds would pay for 10 at 100 each, so the limit of
    // the day decides. An order for 4 is refused as a whole.
    SettingMng::Set(settings::treasureKeysBought, 27);
    EXPECT_EQ(treasureKeys::affordable(), 3);
    treasureKeys::buy(4);
    EXPECT_EQ(ItemMng::ItemCount(items::diamonds), 1000);
    treasureKeys::buy(3);
    EXPECT_EQ(ItemMng::ItemCount(items::diamonds), 700);
    EXPECT_EQ(ItemMng::ItemCount(items::treasureKey), 3);
    EXPECT_EQ(treasureKeys::leftToday(), 0);
}

// Two taps, and the way out while the eye still wanders: it was paid once, and what it brought is there.
TEST_F(TreasuresTest, LosesNothingWhenTheCabinetIsLeftWhileItChooses) {
    ItemMng::SetItem(items::treasureKey, 4, false);
    treasureBoard::wishFor("1|48|1");
    open(panels::treasure);
    world.run(0.1f);
    Button& draw = *sceneRoot().descendant("btnDraw")->find<Button>();
    draw.click();
    // No time passes between the click and these checks: the key is gone and the place is open
    // before the choosing has been shown.
    EXPECT_EQ(treasureBoard::placesLeft(), 9);
    EXPECT_EQ(ItemMng::ItemCount(items::treasureKey), 3);
    GameMng::GoBack(panels::treasure);
    world.run(5.0f);
    EXPECT_EQ(treasureBoard::placesLeft(), 9);
    EXPECT_TRUE(GameMng::GetPanel(panels::rewards) || GameMng::GetPanel(panels::chooseEquip)) << "untold";
}

TEST_F(TreasuresTest, BetraysNothingWhileTheCabinetChooses) {
    for (int place = 0; place < treasureBoard::drawers; ++place)
        SettingMng::SetMizangFlag(place + 1, true);  // the chest comes next
    ItemMng::SetItem(items::treasureKey, 30, false);
    treasureBoard::wishFor("1|48|1");
    open(panels::treasure);
    world.run(0.1f);
    sceneRoot().descendant("btnDraw")->find<Button>()->click();
    const Object& wish = *sceneRoot().descendant("wish");
    world.run(0.1f);
    EXPECT_TRUE(wish.isActive());
    world.run(5.0f);
    EXPECT_FALSE(wish.isActive());
}

TEST_F(TreasuresTest, TakesEachOfTheGamesOwnCodesOnce) {
    using enum giftCodes::Answer;
    // The cases build on each other: a used code stays used, and the purchase recorded for STAR92
    // still counts in the last case. Spaces and small letters do not matter, so "pri ze47" uses up
    // PRIZE47.
    const struct {
        const char *why, *typed;
        int stage, bought;
        giftCodes::Answer answer;
    } cases[] = {
        {"as somebody types it", "pri ze47", 0, 0, Given},    {"again", "PRIZE47", 0, 0, Used},
        {"too early", "BONUS52", 4, 0, NeedsStage},           {"now", "BONUS52", 5, 0, Given},
        {"nothing bought", "STAR92", 5, 0, NeedsPurchase},    {"something bought", "STAR92", 5, 1, Given},
        {"the server may know it", "TUESDAY", 5, 1, NotOurs},
    };
    for (const auto& [why, typed, stage, bought, answer] : cases) {
        SettingMng::Set(settings::highestStage, stage);
        if (bought > 0) StatMng::Record(stats::offersBought, bought);
        EXPECT_EQ(giftCodes::tryOwn(typed), answer) << why;
    }
    // Only the three answers that are Given may have paid, so this is their sum.
    EXPECT_EQ(ItemMng::ItemCount(items::gold), 10000 + 30000);
}
