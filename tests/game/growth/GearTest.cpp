#include <gtest/gtest.h>

#include <set>

#include "engine/TemporaryFolder.h"
#include "engine/object/World.h"
#include "engine/platform/Settings.h"
#include "engine/storage/Database.h"
#include "game/configdb/ExcelDB.h"
#include "game/core/names/items.h"
#include "game/growth/EquipManager.h"
#include "game/growth/GemMng.h"
#include "game/player/ItemMng.h"

// What lies in the bag.

namespace {
struct GearTest : testing::Test {
    GearTest() {
        Settings::put("secrets.database_key", "key");
        Database(folder.path("gear.ldb"), Database::Mode::Write, "key").run(R"(
            create table EquipTable (Id integer primary key, Type, MinQuality, Weight);
            insert into EquipTable values (1, 1, 1, 5), (7, 2, 1, 5), (13, 1, 4, 5), (14, 2, 4, 5), (15, 1, 1, 0);
            create table ItemTable (Id integer primary key, Type, Quality);
            insert into ItemTable values (37, 12, 3), (38, 12, 4), (50, 12, 3);)");
        db.LoadExcelDB(folder.path("gear.ldb"));
    }
    const TemporaryFolder folder;
    World world;
    ExcelDB& db = ExcelDB::Instance();
};
}  // namespace

TEST_F(GearTest, FindsAGemThatFitsItsSlot) {
    struct Gem {
        int entry, quality;
    };
    const struct {
        const char* why;
        std::vector<Gem> set;
        Gem loose;
        bool isBetter;
    } cases[] = {
        {"a socket is free", {{5, 1}}, {6, 1}, true},
        {"its like is there", {{5, 1}}, {5, 6}, false},
        {"the other one does the same", {{30, 1}}, {32, 6}, false},
        {"none of the five is worse", {{1, 3}, {2, 3}, {3, 3}, {4, 3}, {5, 3}}, {6, 3}, false},
        {"one of them is", {{1, 3}, {2, 3}, {3, 2}, {4, 3}, {5, 3}}, {6, 3}, true},
    };
    constexpr int slot = 4;
    for (const auto& [why, set, loose, isBetter] : cases) {
        db.ownSave().clear();
        int id = 0;
        for (const Gem& gem : set) {
            db.SaveGemTable().Insert({++id, gem.entry, gem.quality, slot, 0});
            db.SaveRole1Table().Insert({slot * 10 + id, id});
        }
        db.SaveGemTable().Insert({++id, loose.entry, loose.quality, slot, 0});
        EXPECT_EQ(GemMng::HasBetterGem(slot), isBetter) << why;
        EXPECT_EQ(GemMng::HasBetterGem(0), isBetter) << why;
        EXPECT_FALSE(GemMng::HasBetterGem(slot + 1)) << why;
    }
}

TEST_F(GearTest, MergesFiveGemsThatNobodyNeeds) {
    for (int id = 1; id <= 5; ++id) db.SaveGemTable().Insert({id, id, 2, 1, 0});
    EXPECT_TRUE(GemMng::CheckHasGemCanMerge());
    db.SaveGemTable(3)->LockSelf = 1;
    EXPECT_FALSE(GemMng::CheckHasGemCanMerge());
    db.SaveGemTable(3)->LockSelf = 0;
    db.SaveRole1Table().Insert({11, 3});
    EXPECT_FALSE(GemMng::CheckHasGemCanMerge()) << "one is set";
}

TEST_F(GearTest, FindsBetterEquipmentAndThreeAlike) {
    db.SaveEquipTable().Insert({1, 1, 2, 0});
    db.SaveRole1Table().Insert({1, 1});
    db.SaveEquipTable().Insert({2, 1, 2, 0});
    EXPECT_FALSE(EquipManager::HasBetterEquip(0));
    EXPECT_FALSE(EquipManager::HasRongheEquip());
    db.SaveEquipTable().Insert({3, 7, 1, 0});
    EXPECT_TRUE(EquipManager::HasBetterEquip(0)) << "nothing is worn there";
    EXPECT_FALSE(EquipManager::HasBetterEquip(1));
    db.SaveEquipTable().Insert({4, 1, 2, 0});
    EXPECT_TRUE(EquipManager::HasRongheEquip());
}

TEST_F(GearTest, GivesEveryPieceOutOfABoxAnIdOfItsOwn) {
    SaveTable<SaveEquipTable>& owned = db.SaveEquipTable();
    owned.Insert({40, 7, 1, 0});  // from a save that remembers no last id
    const std::tuple<int, int, std::set<int>> boxes[] = {
        {items::weaponBox, 3, {1}}, {items::specialEquipBox, 4, {14}}, {50, 3, {1, 7}}};
    int last = 40;
    for (const auto& [box, quality, kinds] : boxes) {
        EXPECT_EQ(ItemMng::CheckChangeItem(box, 20, 0, true).size(), 20u);
        std::set<int> drawn;
        for (const int end = last + 20; last < end;) {
            const SaveEquipTable* const piece = owned.find(++last);
            ASSERT_TRUE(piece) << last;
            EXPECT_EQ(piece->Quality, quality);
            drawn.insert(piece->EquipId);
        }
        EXPECT_EQ(drawn, kinds) << box;
    }
    EXPECT_EQ(owned.size(), 61u);
}
