/*
 * Checks how pets dig for the player, grow fond of him, learn and rise by stars, all against small
 * tables and a clock the tests move by hand. The fixture loads the tables and gives three pets
 * their first star; wait then shifts TimeMng, and CheckCollectRes or another call of Pasture turns
 * the time gone by into finds, which inShed reads. Moving the clock alone books nothing, so a test
 * has to make such a call before it looks into the shed.
 */
#include <gtest/gtest.h>

#include "engine/object/World.h"
#include "engine/platform/Settings.h"
#include "engine/storage/Database.h"
#include "engine/storage/KeyValueStore.h"
#include "engine/storage/TemporaryFolder.h"
#include "game/configdb/ExcelDB.h"
#include "game/core/names/attributes.h"
#include "game/core/names/attributes/rates.h"
#include "game/core/names/items.h"
#include "game/core/names/materials.h"
#include "game/core/names/materials/pets.h"
#include "game/core/names/settings/garden.h"
#include "game/core/names/settings/pets.h"
#include "game/growth/Companion.h"
#include "game/growth/Pasture.h"
#include "game/growth/PetMng.h"
#include "game/growth/PlayerAttr.h"
#include "game/growth/attrTable.h"
#include "game/player/ItemMng.h"
#include "game/player/SettingMng.h"
#include "game/player/TimeMng.h"

namespace {
constexpr int hour = 3600, day = 24 * hour;

struct PetTest : testing::Test {
    PetTest() {
        Settings::put("secrets.database_key", "key");
        Database file(folder.path("pets.ldb"), Database::Mode::Write, "key");
        file.run(attrTable);
        // A find is one brick, item 40, and 30 of gold, item 2, scaled by the Collect percentage
        // of the pet: 100 for the first, 150 for the second.
        file.run(R"(
            create table ItemTable (Id integer primary key);
            insert into ItemTable values (2), (40), (63), (68);
            create table PetTable (Id integer primary key);
            insert into PetTable values (1), (2), (3);
            create table PetattrTable (Id, Level, Consume, Attr);
            insert into PetattrTable values (1, 1, '1|63|1', '17|10'), (1, 2, '1|63|20', '17|20');
            create table PastureCollectTable (Id integer primary key, Collect, Maxfeeling, Feeling, Efficiency);
            insert into PastureCollectTable values (1, 100, 100, 10, 20), (2, 150, 100, 10, 20), (3, 100, 100, 10, 20);
            create table PastureRandomTable (Id integer primary key, Type, Item, Weight);
            insert into PastureRandomTable values (1, 1, '40|1', 1), (2, 2, '40|1', 1), (4, 4, '68|20', 1),
                (16, 3, '2|30', 0);
            create table PastureUpgradeTable (Id integer primary key, Type, Lvl, Allattr, Consume);
            insert into PastureUpgradeTable values (1, 1, 1, '168|2,166|50', '68|5');)");
        ExcelDB::Instance().LoadExcelDB(folder.path("pets.ldb"));
        for (int pet = 1; pet <= 3; ++pet) SettingMng::Set(settings::petStar(pet), 1);
    }
    // The shift is static and outlives the fixture; without this the next test would begin days
    // ahead.
    ~PetTest() override { TimeMng::deltaSeconds = 0; }

    static void wait(int seconds) { TimeMng::deltaSeconds += seconds; }
    static int inShed(int item) {
        const OrderedMap<int, int> all = Pasture::found();
        return all.contains(item) ? *all.find(item) : 0;
    }

    World world;
    const TemporaryFolder folder;
};
}  // namespace

TEST_F(PetTest, DigsWhileThePlayerIsAwayUntilTheShedIsFull) {
    EXPECT_TRUE(Pasture::RequirePet(1));
    EXPECT_TRUE(Pasture::RequirePet(2));
    EXPECT_FALSE(Pasture::RequirePet(3)) << "the third place has to be bought";
    const struct {
        const char* why;
        // The waits add up from case to case, while the amounts are totals. Pet 2 brings 1.5
        // bricks an hour, rounded up at each find: after four hours it has 8, not 6. The shed
        // holds 24 hours of work, so nine days give no more than one.
        int waited, bricks, gold;
    } cases[] = {
        {"nothing in the first minutes", hour / 2, 0, 0},
        {"what was begun counts", hour / 2, 1 + 2, 30 + 45},
        {"both, each its own share", 3 * hour, 4 + 8, 120 + 180},
        {"no more than it holds", 9 * day, 24 + 48, 720 + 1080},
        {"they rest while it is full", day, 24 + 48, 720 + 1080},
    };
    for (const auto& [why, waited, bricks, gold] : cases) {
        wait(waited);
        Pasture::CheckCollectRes();
        EXPECT_EQ(inShed(items::techStone), bricks) << why;
        EXPECT_EQ(inShed(items::gold), gold) << why;
    }
    EXPECT_TRUE(Pasture::CanHasPetColRes());
    // The two pets are summed for each item: 720 and 1080 of gold, 24 and 48 bricks.
    EXPECT_EQ(Pasture::ReceiveCollectRes(), "1|2|1800,1|40|72");
    EXPECT_EQ(Pasture::ReceiveCollectRes(), "") << "nobody gets it twice";
    EXPECT_EQ(Pasture::secondsCollected(), 0) << "nothing was dug while it was full";
}

TEST_F(PetTest, LosesNothingWhileNobodyKnowsTheTime) {
    Pasture::RequirePet(1);
    wait(5 * hour);
    KeyValueStore& device = KeyValueStore::instance();
    const int started = device.number("systemUpTime");
    device.set("systemUpTime", started + day);  // somebody has moved its clock
    // With the clock in doubt the pet stays where it is, in place 0, because taking it away now
    // would have to settle its hours by a wrong time.
    Pasture::UnRequirePet(1);
    EXPECT_EQ(Pasture::CheckCanReqIndex(1), 0);
    device.set("systemUpTime", started);
    // Taking a pet away books its finds first, so the five hours are not lost with it.
    Pasture::UnRequirePet(1);
    EXPECT_EQ(Pasture::CheckCanReqIndex(1), -1);
    EXPECT_EQ(inShed(items::techStone), 5);
}

TEST_F(PetTest, DigsOnlyForWhomItLikes) {
    Pasture::RequirePet(1);
    // Without any favour a pet keeps its place but digs nothing, so the five hours before the
    // stroke must not count later.
    SettingMng::Set(settings::petFavour(1), 0);
    wait(5 * hour);
    Pasture::StrokePet(1);
    EXPECT_EQ(Pasture::favour(1), 10);
    Pasture::StrokePet(1);
    EXPECT_EQ(Pasture::favour(1), 10) << "once a day";
    EXPECT_EQ(Pasture::secondsCollected(), 0) << "it begins now";
    wait(2 * hour);
    Pasture::CheckCollectRes();
    EXPECT_EQ(inShed(items::techStone), 2);
}

TEST_F(PetTest, DigsFasterUntilMidnightWhenAHappyOneIsStroked) {
    // Goes to eight hours before a midnight. The extra day keeps the wait above zero at whatever
    // hour the test is run.
    wait(TimeMng::NextDay() + day - 8 * hour - TimeMng::Now());
    Pasture::RequirePet(1);
    SettingMng::Set(settings::petFavour(1), 100);
    Pasture::StrokePet(1);
    wait(12 * hour);
    Pasture::endDay();
    // Efficiency 20 shortens the hour for a find to 48 minutes, and eight hours hold ten of those.
    // After midnight a find takes the full hour again, which gives four more.
    EXPECT_EQ(inShed(items::techStone), 10 + 4)
        << "ten in eight hours of the day, four in those of the night";
}

TEST_F(PetTest, BringsABoxThreeDaysAfterItIsHappy) {
    Pasture::RequirePet(1);
    // One stroke adds 10 and so reaches the 100 at which the three days start to run.
    SettingMng::Set(settings::petFavour(1), 90);
    Pasture::StrokePet(1);
    wait(2 * day);
    EXPECT_EQ(Pasture::ReceiveThreeBox(1), "");
    wait(day);
    EXPECT_TRUE(Pasture::hasBox(1));
    // A box once earned stays, even if the favour has dropped since.
    SettingMng::Set(settings::petFavour(1), 70);  // midnight, and the player still looks at the box
    EXPECT_EQ(Pasture::ReceiveThreeBox(1), "1|68|20");
    EXPECT_EQ(Pasture::ReceiveThreeBox(1), "");
}

TEST_F(PetTest, LearnsToDigFasterAndLonger) {
    Pasture::RequirePet(1);
    EXPECT_FALSE(PetMng::UpgradeTalent(1)) << "no biscuits";
    // The lesson costs five. It adds two hours to the 24 the shed holds and halves the time for a
    // find.
    ItemMng::SetItem(items::petFood, 9, false);
    EXPECT_TRUE(PetMng::UpgradeTalent(1));
    EXPECT_FALSE(PetMng::UpgradeTalent(1)) << "that was the last lesson";
    EXPECT_EQ(ItemMng::ItemCount(items::petFood), 4);
    EXPECT_EQ(Pasture::GetWareHouseColTime(), 26);
    wait(hour);
    EXPECT_EQ(Pasture::secondsCollected(), hour);
    Pasture::CheckCollectRes();
    EXPECT_EQ(inShed(items::techStone), 2);
    EXPECT_EQ(inShed(items::gold), Pasture::goldPerHour()) << "as the hut promises";
    // The shed fills by time and not by finds, so digging faster does not make it full any sooner.
    EXPECT_EQ(Pasture::secondsCollected(), hour) << "two finds, but no two hours";
}

TEST_F(PetTest, RisesForItsPriceAndMakesTheHeroStronger) {
    SettingMng::Set(settings::petStar(1), 0);
    const Companion pet = Companion::pet(1);
    EXPECT_FALSE(pet.raise());
    // Exactly the price of both stars, 1 and 20.
    ItemMng::SetItem(items::petToken(1), 21, false);
    EXPECT_TRUE(pet.raise());
    // The star adds 10 percent to a base of 40, and the second one makes it 20 percent of the same
    // base: 48, not 44 raised once more.
    EXPECT_FLOAT_EQ(PlayerAttr::Instance().Attr(attributes::attack), 44.0f);
    EXPECT_FLOAT_EQ(pet.changeByStar()[attributes::attackRate], 0.1f) << "20 percent instead of 10";
    EXPECT_TRUE(pet.raise());
    EXPECT_FALSE(pet.raise()) << "that was its last star";
    EXPECT_EQ(ItemMng::ItemCount(items::petToken(1)), 0);
    EXPECT_FLOAT_EQ(PlayerAttr::Instance().Attr(attributes::attack), 48.0f);
}
