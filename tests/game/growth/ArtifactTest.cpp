/*
 * Runs the artifact rules against a small database made for each test: fitting to towers, raising,
 * breaking up, boxes, searching and suit bonuses. The constructor writes the tables with a key,
 * loads them into the single ExcelDB and clears the player's save, and the tests then put
 * artifacts in with own and read the save back. An artifact's place is kept twice, in the table of
 * places and in its own Belongs, and both must agree. Time is simulated by moving stored
 * timestamps back. Switches such as Config::Testing outlive a test, so those who set them put them
 * back.
 */
#include <gtest/gtest.h>

#include "engine/object/World.h"
#include "engine/platform/Settings.h"
#include "engine/storage/Database.h"
#include "engine/storage/KeyValueStore.h"
#include "engine/storage/TemporaryFolder.h"
#include "game/configdb/ExcelDB.h"
#include "game/configdb/PlayerSave.h"
#include "game/configdb/artifactTables.h"
#include "game/configdb/saveTables.h"
#include "game/core/Config.h"
#include "game/core/names/attributes/towers.h"
#include "game/core/names/items.h"
#include "game/core/names/materials/jewels.h"
#include "game/core/names/offers.h"
#include "game/core/names/settings/artifacts.h"
#include "game/growth/ArtiManager.h"
#include "game/growth/artifactEffects.h"
#include "game/growth/artifactEntries.h"
#include "game/player/CacheUserData.h"
#include "game/player/ItemMng.h"
#include "game/player/SettingMng.h"
#include "game/player/TimeMng.h"
#include "game/player/rewards.h"

namespace {
struct ArtifactTest : testing::Test {
    ArtifactTest() {
        // The key must be known before LoadExcelDB opens the file, and it has to be the one the
        // file is written with below.
        Settings::put("secrets.database_key", "key");
        // Integer division puts three artifacts into each suit: 1 to 3 make suit 1, 13 to 15 make
        // suit 5. Qualities 1 to 5 have levels 0 to 9, where reaching level n costs 5 * n and
        // breaking up yields 25. The expected numbers in the tests come from these rows.
        Database(folder.path("artifacts.ldb"), Database::Mode::Write, "key").run(R"(
            create table numbers (n); 
            insert into numbers with recursive up(n) as (select 1 union all select n + 1 from up where n < 15)
                select n from up;
            create table ArtifactTable (Id integer primary key, Type, Value, Artt2Value, Artt4Value1);
            insert into ArtifactTable select n, (n + 2) / 3, 99, '1|0.15', 0.1 from numbers;
            create table ArtifactEntryTable (Id integer primary key, Value, Attack, Type);
            insert into ArtifactEntryTable select n, 10, 1, 0 from numbers where n <= 10;
            create table ArtifactUpgradeTable (Id, Level, Value1, SecondBase, Upgrade, DecomposeExp);
            insert into ArtifactUpgradeTable select q.n, l.n - 1, l.n, 1, 5 * (l.n - 1), 25
                from numbers q, numbers l where q.n <= 5 and l.n <= 10;)");
        db.LoadExcelDB(folder.path("artifacts.ldb"));
        // The ExcelDB is shared by the tests, so what an earlier one owned has to go.
        db.ownSave().clear();
    }
    // Returns the stored row and not the argument, so a test sees through it what the manager
    // changes later.
    SaveArtiTable& own(const SaveArtiTable& artifact) { return *db.SaveArtiTable().Insert(artifact); }
    // An artifact that is wrongly in two places gives a number like 1123, which matches no
    // expected place. 0 means that it is in none.
    int placeOf(int seq) {
        int found = 0;
        for (const Save2TowerArtiTable& place : db.Save2TowerArtiTable()) {
            if (place.Value == seq) found = found * 100 + place.Id;
        }
        return found;
    }

    const TemporaryFolder folder;
    World world;
    ExcelDB& db = ExcelDB::Instance();
};
}  // namespace

TEST_F(ArtifactTest, IsInOnePlaceOnly) {
    own({.Id = 1, .ArtiId = 13});
    own({.Id = 2, .ArtiId = 15});
    // The steps build on each other. Artifact 13 is the first of its suit: part 2 refuses it, part
    // 1 takes it, and part 3 takes both it and 15. Fitting the second where the first one is sends
    // the first back to the bag.
    const struct {
        const char* why;
        int tower, part, seq;
        bool isFitted;
        int place1, place2;  // tower * 10 + part; 0 for the bag
    } steps[] = {
        {"the second part takes another kind", 1, 2, 1, false, 0, 0},
        {"the first one takes it", 1, 1, 1, true, 11, 0},
        {"it is there", 1, 1, 1, false, 11, 0},
        {"within the tower", 1, 3, 1, true, 13, 0},
        {"to another tower", 2, 3, 1, true, 23, 0},
        {"it makes room for another", 2, 3, 2, true, 0, 23},
        {"nobody has that", 2, 4, 7, false, 0, 23},
    };
    for (const auto& [why, tower, part, seq, isFitted, place1, place2] : steps) {
        EXPECT_EQ(ArtiManager::SetTowerAtri(tower, part, seq), isFitted) << why;
        EXPECT_EQ(placeOf(1), place1) << why;
        EXPECT_EQ(placeOf(2), place2) << why;
        // A place is the tower times ten plus the part, so 23 / 10 gives tower 2, and an artifact
        // in the bag belongs to 0.
        EXPECT_EQ(db.SaveArtiTable(1)->Belongs, place1 / 10) << why;
        EXPECT_EQ(db.SaveArtiTable(2)->Belongs, place2 / 10) << why;
    }
}

TEST_F(ArtifactTest, IsRaisedForWhatItCostsAndNoHigherThanItGoes) {
    SaveArtiTable& artifact =
        own({.Id = 1, .ArtiId = 3, .Quality = 2, .SLevel = 2, .Entry = 4, .SubEntry = "7|1|1,7|1|1"});
    const auto give = [](int count) {
        // Both currencies are set to the same count because a raise takes the same amount of each.
        for (const int item : {items::gold, items::artifactPolish}) ItemMng::SetItem(item, count, false);
    };
    give(14);
    EXPECT_FALSE(ArtiManager::EntryUpgrade(1, 1)) << "it costs 15";
    EXPECT_EQ(artifact.SLevel, 2);
    give(16);
    // Going from level 2 to 3 costs 5 * 3 = 15 and leaves 1 of the 16, too little for the second
    // tap.
    EXPECT_TRUE(ArtiManager::EntryUpgrade(1, 1));
    EXPECT_FALSE(ArtiManager::EntryUpgrade(1, 1)) << "a second tap finds the money gone";
    EXPECT_EQ(ItemMng::ItemCount(items::gold), 1);
    EXPECT_EQ(ItemMng::ItemCount(items::artifactPolish), 1);
    EXPECT_EQ(furtherEntries(artifact.SubEntry).size(), 3u) << "each third level brings one";
    give(1000);
    // 3 + 4 = 7 is beyond the limit, and the whole request is refused: it is neither cut down to 6
    // nor charged.
    EXPECT_FALSE(ArtiManager::EntryUpgrade(1, 4)) << "quality 2 ends at level 6";
    EXPECT_EQ(ItemMng::ItemCount(items::gold), 1000);
    const std::string before = artifact.SubEntry;
    // Level 6 is a third level again, but the number of entries stays at three and the existing
    // ones change instead. The old text is copied beforehand because artifact refers to the stored
    // row.
    EXPECT_TRUE(ArtiManager::EntryUpgrade(1, 3));
    EXPECT_EQ(ItemMng::ItemCount(items::gold), 1000 - 20 - 25 - 30);
    EXPECT_EQ(furtherEntries(artifact.SubEntry).size(), 3u);
    EXPECT_NE(artifact.SubEntry, before) << "later ones grow";
}

TEST_F(ArtifactTest, IsBrokenUpOnceAndNeverForNothing) {
    own({.Id = 1, .ArtiId = 3, .Quality = 3, .SLevel = 4});
    own({.Id = 2, .ArtiId = 3, .Quality = 3, .LockState = 1});
    own({.Id = 3, .ArtiId = 3, .Quality = 9});
    ArtiManager::SetTowerAtri(1, 3, 1);
    // Artifact 1 is named twice and counts once, 2 is locked, and 3 has a quality without rows in
    // the upgrade table. The last two stay.
    const ArtiManager::Refund refund = ArtiManager::DecomposeArti({1, 1, 2, 3});
    EXPECT_EQ(refund.gold, 40) << "four fifths of 5, 10, 15 and 20";
    // The yield of 25 plus the 40 that come back from raising it. The refund is four fifths of 50.
    EXPECT_EQ(refund.polish, 65);
    EXPECT_EQ(ItemMng::ItemCount(items::artifactPolish), 65);
    // Artifact 1 was fitted to a tower when it was broken up, so its place must be emptied too.
    EXPECT_EQ(placeOf(1), 0);
    EXPECT_EQ(db.SaveArtiTable().size(), 2u);
}

TEST_F(ArtifactTest, GoesByItselfWhenNobodyWantsIt) {
    Config::Testing = true;
    const int now = TimeMng::Now(), day = 86400;
    // Everything is put back before each case, because the case before has broken some of it up.
    const auto bringBack = [&] {
        db.ownSave().clear();
        own({.Id = 1, .Quality = 2, .Timestamp = now});
        own({.Id = 2, .Quality = 2, .Timestamp = now - 2 * day});
        own({.Id = 3, .Quality = 2, .Timestamp = now - 8 * day});
        own({.Id = 4, .Quality = 3, .Timestamp = now - 8 * day});
        own({.Id = 5, .Quality = 2, .SLevel = 1, .Timestamp = now - 8 * day});
        own({.Id = 6, .Quality = 2, .Timestamp = now - 8 * day, .Belongs = 1});
        own({.Id = 7, .Quality = 2, .Timestamp = now - 8 * day, .LockState = 1});
        own({.Id = 8, .Quality = 2});  // while nobody knew the time
    };
    // Mode 0 takes artifacts of any age, mode 1 those of two days and mode 2 only that of eight.
    // With quality 2 these are 1, 2, 3 and 8, then 2 and 3, then 3 alone. A raised, worn or locked
    // one stays, and one without a timestamp goes in mode 0 only. With every quality, mode 1 takes
    // 4 as well.
    const struct {
        int mode;
        unsigned qualities;
        std::size_t gone;
    } cases[] = {
        {0, 0, 0}, {0, QuaEum::of(2), 4}, {1, QuaEum::of(2), 2}, {2, QuaEum::of(2), 1}, {1, QuaEum::all, 3}};
    for (const auto& [mode, qualities, gone] : cases) {
        bringBack();
        CacheUserData::UpdateAutoDecompos(mode);
        CacheUserData::UpdateAutoDeQua(static_cast<int>(qualities));
        // Both ways of breaking up run in each case, so a mode is also checked against the one
        // that is not meant for it.
        ArtiManager::CheckCanDecImmediateAll();
        TimeMng::breakUpArtifacts();
        EXPECT_EQ(db.SaveArtiTable().size(), 8 - gone) << mode << " " << qualities;
    }
    CacheUserData::UpdateAutoDeQua(0);
    Config::Testing = false;
}

TEST_F(ArtifactTest, ComesAsPolishWhereNobodyWantsIt) {
    CacheUserData::UpdateAutoDecompos(0);
    CacheUserData::UpdateAutoDeQua(static_cast<int>(QuaEum::of(2)));
    const auto grant = [](const char* reward) {
        return ItemMng::grantArtifact(rewards::read(reward).front(), 0);
    };
    // Three artifacts of the unwanted quality 2 become a single reward of 3 * 25 = 75.
    EXPECT_EQ(grant("3|0|2|3"), std::vector<std::string>{"1|34|75"});
    // Quality 3 is not in the set, so both are kept, and they are the two rows found in the save.
    EXPECT_EQ(grant("3|0|3|2").size(), 2u);
    EXPECT_EQ(db.SaveArtiTable().size(), 2u);
    CacheUserData::UpdateAutoDeQua(0);
}

TEST_F(ArtifactTest, LiesInBoxesThatWereEarned) {
    Config::Testing = true;
    // These points pay for two boxes, so asking for ten opens two and leaves nothing for the next
    // call.
    SettingMng::Set(settings::artifactPoints, 44);
    SettingMng::Set(settings::artifactSuits(ArtiManager::Level4),
                    static_cast<int>(SuitEum::of(2) | SuitEum::of(4)));
    const std::vector<std::string> drawn = ArtiManager::OpenArtiGift(ArtiManager::Level4, 10);
    EXPECT_EQ(drawn.size(), 2u);
    EXPECT_TRUE(ArtiManager::OpenArtiGift(ArtiManager::Level4, 1).empty());
    EXPECT_EQ(db.SaveArtiTable().size(), 2u);
    // A draw is random, so what is checked is that no suit outside the chosen set turns up.
    for (const SaveArtiTable& artifact : db.SaveArtiTable()) {
        const int suit = db.ArtifactTable(artifact.ArtiId)->Type;
        EXPECT_TRUE(suit == 2 || suit == 4) << suit;
    }
    Config::Testing = false;
}

TEST_F(ArtifactTest, BringsBetterBoxesForWhatFillsInTheBoughtDaysAlone) {
    const auto fill = [](int boxes) { ArtiManager::AddArtiGiftPoints(boxes * Config::eachArtiGiftCost); };
    const auto left = [] { return ArtiManager::boxesLeft(ArtiManager::Level5); };
    SettingMng::Set(settings::artifactPoints, 20 * Config::eachArtiGiftCost);  // after many days
    // Boxes that filled up before the purchase count for Level4 but not for Level5, which starts
    // with the ten bought ones.
    EXPECT_EQ(left(), 0) << "no pile waits for a payment";
    ArtiManager::buyBoxes();
    EXPECT_EQ(left(), 10);
    EXPECT_EQ(ArtiManager::boxesLeft(ArtiManager::Level4), 20) << "the ten belong to the other track";
    KeyValueStore& device = KeyValueStore::instance();
    const int started = device.number("systemUpTime");
    // With the stored value moved by a day, Now() returns 0, which stands for an unknown time.
    // Points earned then still count for the bought days: 10 + 3 = 13.
    device.set("systemUpTime", started - TimeMng::daySeconds);  // it has been off since, and is offline
    EXPECT_EQ(TimeMng::Now(), 0);
    fill(3);
    EXPECT_EQ(left(), 13) << "also while nobody knows the time";
    device.set("systemUpTime", started);
    // Moves the start of the round back by 31 days, one more than a purchase lasts. The five boxes
    // filled after that add nothing to the better track.
    SettingMng::Add(settings::artifactRoundStart, -31 * TimeMng::daySeconds);
    fill(5);
    EXPECT_EQ(left(), 13) << "the days are over, and what they brought stays";
    EXPECT_EQ(ArtiManager::OpenArtiGift(ArtiManager::Level5, 20).size(), 13u);
}

TEST_F(ArtifactTest, LosesNoDayWhenItsBoxesAreBoughtAgain) {
    for (const int days : {30, 50}) {
        // The first purchase gives 30 days. Ten pass, 20 are left, and the second one adds 30 to
        // make 50.
        SettingMng::AddIapCount(offers::artifactBoxes);
        ArtiManager::buyBoxes();
        // The clock runs on during the test, hence the tolerance of a minute.
        EXPECT_NEAR(ArtiManager::CheckArtiGiftTimes(), days * TimeMng::daySeconds, 60);
        SettingMng::Add(settings::artifactRoundStart, -10 * TimeMng::daySeconds);
    }
}

TEST_F(ArtifactTest, IsFoundByWhatItGives) {
    own({.Id = 1, .ArtiId = 1, .Quality = 5, .Entry = 7, .SubEntry = "7|3|1,8|5|1"});
    own({.Id = 2, .ArtiId = 3, .Quality = 5, .SLevel = 3, .Entry = 1, .SubEntry = "7|3|1,7|4|1,2|3|1"});
    own({.Id = 3, .ArtiId = 6, .Quality = 2, .Entry = 4, .SubEntry = "4|1|1,4|1|1"});
    // Artifacts 1 and 2 share quality 5, and level 3 puts 2 first. An unset filter lets everything
    // pass, while a set of 0 lets nothing pass. The numbers count from zero: subNumMin1 = 1 asks
    // for two such entries, and subQua1 = 3 accepts the 7|4 of artifact 2 but not the 7|3 of
    // artifact 1.
    const struct {
        const char* why;
        ArtiChoosenValues values;
        int part;
        std::vector<int> found;
    } cases[] = {
        {"all, the best first", {}, 3, {2, 1, 3}},
        {"what fits the first part", {}, 1, {1}},
        {"of a suit", {.suit = SuitEum::of(2)}, 3, {3}},
        {"of no quality", {.mainQua = 0}, 3, {}},
        {"with a first entry", {.mainEntry = EntryEum::of(7) | EntryEum::of(4)}, 3, {1, 3}},
        {"two that add attack", {.subEntry1 = EntryEum::of(7), .subNumMin1 = 1}, 3, {2}},
        {"one of them good", {.subEntry1 = EntryEum::of(7), .subQua1 = 3}, 3, {2}},
        {"and another rule", {.subEntry1 = EntryEum::of(7), .subEntry2 = EntryEum::of(8)}, 3, {1}},
    };
    for (const auto& [why, values, part, found] : cases) {
        std::vector<int> seqs;
        // The order is part of the result, so the ids are compared as a list and not as a set.
        for (const SaveArtiTable* artifact : ArtiManager::GetArtiList(values, part))
            seqs.push_back(artifact->Id);
        EXPECT_EQ(seqs, found) << why;
    }
}

TEST_F(ArtifactTest, MakesASuitOfFour) {
    const struct {
        int suit;
        float value;
    } cases[] = {{2, 0.1f}, {3, 10.0f}};  // great hits count in percent
    for (const auto& [suit, value] : cases) {
        for (int part = 1; part <= 4; ++part) {
            // suit * 3 - 2 is the first artifact of the suit, 4 for suit 2 and 7 for suit 3. The
            // second round uses ids 1 to 4 again, so its rows have to replace those of the first.
            own({.Id = part, .ArtiId = suit * 3 - 2, .Quality = 2, .Entry = 7, .SubEntry = "7|1|1"});
            // Written straight into the table, because SetTowerAtri would refuse the same kind in
            // the second part.
            db.Save2TowerArtiTable().Insert({artifactPlace(1, part), part});
        }
        EXPECT_EQ(ArtiManager::GetMatchTimesBySuit(1, suit), 4);
        // Both suits have 0.1 in their row. Suit 3 has to return it as 10.
        EXPECT_FLOAT_EQ(RefreshArtiAttrValue(artifactsOf(db.ownSave(), 1))[attributes::suitValue1], value)
            << suit;
    }
}
