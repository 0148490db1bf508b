/*
 * Runs the rules for gems and equipment on small tables written for each test: what is better,
 * what is worn, what boxes and shops give, what raising costs and what can be fused. The pieces
 * owned are rows of the save with id, kind, quality and a fourth number that is 0 here. Kinds,
 * costs and recipes come from the tables in the constructor, so most expected numbers can be
 * worked out from them. Fusing ties the parts together: it spends pieces, makes a new one and may
 * change what is worn. Random draws are judged by their frequencies or by the set of what came
 * out.
 */
#include <gtest/gtest.h>

#include <array>
#include <cmath>
#include <map>
#include <set>

#include "engine/object/World.h"
#include "engine/platform/Settings.h"
#include "engine/storage/Database.h"
#include "engine/storage/TemporaryFolder.h"
#include "game/configdb/ExcelDB.h"
#include "game/configdb/PlayerSave.h"
#include "game/configdb/equipTables.h"
#include "game/core/names/boxes.h"
#include "game/core/names/items.h"
#include "game/core/names/patterns.h"
#include "game/core/names/settings/gear.h"
#include "game/core/names/settings/shown.h"
#include "game/core/names/stats/growth.h"
#include "game/growth/EquipManager.h"
#include "game/growth/GemMng.h"
#include "game/growth/attrTable.h"
#include "game/growth/equipFusion.h"
#include "game/player/ItemMng.h"
#include "game/player/SettingMng.h"
#include "game/player/StatMng.h"

// What lies in the bag: weapons 1, 6, 13 and 15, hats 7 to 10 and 14. 6, 13 and 14 are special.

namespace {
// The same numbers as in the Type column of EquipTable, and 0 stands for every slot where a slot
// is asked for.
constexpr int weaponSlot = 1, hatSlot = 2;

struct GearTest : testing::Test {
    GearTest() {
        Settings::put("secrets.database_key", "key");
        // A Grade above 0 marks the special kinds, and kinds with Weight 0 are never expected from
        // a draw. Atk and Hp come in three sets, for grades 0, 1 and 2. An ordinary piece fuses
        // with two alike up to quality 3 and with one of the same slot from 4 on. For special ones
        // the two recipes are the other way round. Reaching level n costs 100 * n gold and n
        // patterns.
        Database(folder.path("gear.ldb"), Database::Mode::Write, "key").run(R"(
            create table EquipTable (Id integer primary key, Type, MinQuality, Grade, Attr, Weight, Value1, Value2, Value3);
            insert into EquipTable values (1, 1, 1, 0, 1, 5, '17|0.1', '22|0.5', '22|0.5'), (6, 1, 4, 2, 1, 0, '', '', ''),
                (7, 2, 1, 0, 2, 5, '', '', ''), (8, 2, 1, 0, 2, 0, '', '', ''), (9, 2, 1, 0, 2, 0, '119|1', '', ''), (10, 2, 1, 0, 2, 0, '174|11', '', ''),
                (13, 1, 4, 1, 1, 5, '', '', ''),
                (14, 2, 4, 1, 2, 5, '', '', ''), (15, 1, 1, 0, 1, 0, '', '', '');
            create table EquipQualityTable (Id integer primary key, UpQuality, MaxLevel, Atk, Hp, AtkA, HpA, AtkS, HpS,
                LevelBaseAtk, LevelBaseHp, CombineType, NeedCount, CombineTypeS, NeedCountS);
            insert into EquipQualityTable values (1, 1, 3, 40, 800, 80, 1600, 140, 2800, 4, 80, 1, 2, 2, 1),
                (2, 2, 9, 50, 900, 90, 1700, 150, 2900, 5, 90, 1, 2, 2, 1), (3, 3, 9, 60, 1000, 100, 1800, 160, 3000, 6, 100, 1, 2, 2, 1),
                (4, 4, 9, 70, 1100, 110, 1900, 170, 3100, 7, 110, 2, 1, 1, 2), (5, 5, 9, 80, 1200, 120, 2000, 180, 3200, 8, 120, 2, 1, 1, 2);
            create table EquipLevelUpTable (Id integer primary key, Gold, Print);
            insert into EquipLevelUpTable values (1, 100, 1), (2, 200, 2), (3, 300, 3), (4, 400, 4);
            create table ItemTable (Id integer primary key, Type, Quality);
            insert into ItemTable values (37, 12, 3), (38, 12, 4), (50, 12, 3), (60, 7, 1);)");
        Database(folder.path("gear.ldb"), Database::Mode::Write, "key").run(attrTable);
        db.LoadExcelDB(folder.path("gear.ldb"));
    }
    void own(std::initializer_list<SaveEquipTable> pieces) {
        for (const SaveEquipTable& piece : pieces) db.SaveEquipTable().Insert(piece);
    }

    const TemporaryFolder folder;
    World world;
    ExcelDB& db = ExcelDB::Instance();
};
}  // namespace

TEST_F(GearTest, MergesFiveGemsThatNobodyNeeds) {
    // Five is just enough, so taking away a single gem by locking it or setting it must turn the
    // answer to no.
    for (int id = 1; id <= 5; ++id) db.SaveGemTable().Insert({id, id, 2, 1, 0});
    EXPECT_TRUE(GemMng::CheckHasGemCanMerge());
    db.SaveGemTable(3)->LockSelf = 1;
    EXPECT_FALSE(GemMng::CheckHasGemCanMerge());
    db.SaveGemTable(3)->LockSelf = 0;
    db.SaveRole1Table().Insert({11, 3});
    EXPECT_FALSE(GemMng::CheckHasGemCanMerge()) << "one is set";
}

// Three alike may include the piece that is worn: two are not enough, and the third one in the bag
// makes up the number.
TEST_F(GearTest, FindsBetterEquipmentAndThreeAlike) {
    own({{1, 1, 2, 0}, {2, 1, 2, 0}});
    EquipManager::ChangeRoleEquip(weaponSlot, 1);
    EXPECT_FALSE(EquipManager::HasBetterEquip(0));
    EXPECT_FALSE(EquipManager::HasRongheEquip());
    db.SaveEquipTable().Insert({3, 7, 1, 0});
    EXPECT_TRUE(EquipManager::HasBetterEquip(0)) << "nothing is worn there";
    // The hat is better for its own empty slot only. Asking for slot 1 must not see it.
    EXPECT_FALSE(EquipManager::HasBetterEquip(1));
    db.SaveEquipTable().Insert({4, 1, 2, 0});
    EXPECT_TRUE(EquipManager::HasRongheEquip());
}

TEST_F(GearTest, PutsOnWhatComesForAnEmptySlotOnly) {
    own({{1, 1, 1, 0}});
    EquipManager::ChangeRoleEquip(weaponSlot, 1);
    // Weapon 2 is better than the worn one and still stays in the bag, because a slot in use is
    // left alone. Of the two hats that compete for the empty slot, quality 3 wins.
    EquipManager::AddEquips({{2, 1, 2, 0}, {3, 7, 1, 0}, {4, 7, 3, 0}}, 0);
    EXPECT_EQ(EquipManager::wornIn(weaponSlot)->Id, 1);
    ASSERT_TRUE(EquipManager::wornIn(hatSlot));
    EXPECT_EQ(EquipManager::wornIn(hatSlot)->Id, 4) << "the best";
}

TEST_F(GearTest, CallsBetterWhatGivesMore) {
    // An ordinary hat of quality 4 gives 1100 health. A special one of quality 3 gives 1800 and
    // wins, an ordinary one of 3 gives 1000 and loses. Kind 9 has only 1000 too, and its
    // additional attribute makes the difference.
    const struct {
        const char* why;
        int kind, quality;  // of the hat in the bag; what is worn is an ordinary one of quality 4
        bool isBetter;
    } cases[] = {
        {"a better quality", 8, 5, true},
        {"the same", 8, 4, false},
        {"a special one of the same quality", 14, 4, true},
        {"a special one that is a little worse", 14, 3, true},
        {"an ordinary one that is", 7, 3, false},
        {"a worse one that gives more besides", 9, 3, true},
        {"the same, and something for Kettle", 10, 4, true},
    };
    for (const auto& [why, kind, quality, isBetter] : cases) {
        db.ownSave().clear();
        own({{1, 7, 4, 0}, {2, kind, quality, 0}});
        EquipManager::ChangeRoleEquip(hatSlot, 1);
        EXPECT_EQ(EquipManager::isBetterThanWorn(*db.SaveEquipTable(2)), isBetter) << why;
        EXPECT_EQ(EquipManager::HasBetterEquip(hatSlot), isBetter) << why;
    }
    // The last row left a better hat in the bag, so it is the power alone that turns the answer to
    // no.
    SettingMng::Set(settings::fightPower, 10'000'000);
    EXPECT_FALSE(EquipManager::HasBetterEquip(hatSlot)) << "nobody with so much power would feel it";
}

TEST_F(GearTest, FillsParcelsAsTheirChancesSay) {
    for (const auto& [isNormal, hasSpecial] : {std::pair(true, false), {false, false}, {false, true}}) {
        // So many draws keep the spread small, which lets the comparison below be strict.
        constexpr int draws = 50'000;
        std::map<std::pair<int, bool>, int> drawn;
        for (const SaveEquipTable& piece : EquipManager::GetRandomEquip(draws, isNormal, hasSpecial))
            ++drawn[{piece.Quality, EquipManager::isSpecial(*db.EquipTable(piece.EquipId))}];
        // The chances told to the player are checked twice: against what is really drawn, and
        // against a sum of 100 percent.
        float all = 0.0f;
        for (const EquipManager::Chance& told : EquipManager::chancesOf(isNormal, hasSpecial)) {
            const float seen = 100.0f * static_cast<float>(drawn[{told.quality, told.isSpecial}]) / draws;
            // The standard deviation of a share, in percent. A chance of 20 gives the root of 20 *
            // 80 / 50000, about 0.18, so up to 0.9 is allowed. Five deviations make a failure by
            // mere bad luck very rare.
            const float likely = std::sqrt(told.percent * (100.0f - told.percent) / draws);
            EXPECT_NEAR(seen, told.percent, 5.0f * likely) << "quality " << told.quality;
            all += told.percent;
        }
        EXPECT_NEAR(all, 100.0f, 0.001f);
    }
}

TEST_F(GearTest, OffersSevenThingsADay) {
    std::array<std::set<int>, 4> gear;  // the prices of each offer
    // Each call stands for a day. A hundred of them are enough for every price of an offer to turn
    // up.
    for (int day = 0; day < 100; ++day) {
        const std::vector<EquipManager::ShopItemStruct> offers = EquipManager::RandomShopItem();
        ASSERT_EQ(offers.size(), 7u);
        for (int i = 0; i < 7; ++i) {
            // The first three offers are sold for gold, the other four are equipment for diamonds,
            // with weapons at 3 and 5 and hats at 4 and 6.
            if (i >= 3) {
                EXPECT_EQ(offers[i].Currency, items::diamonds);
                EXPECT_EQ(db.EquipTable(offers[i].ItemId)->Type == weaponSlot, i % 2 == 1);
                gear[i - 3].insert(offers[i].Price);
            } else {
                EXPECT_EQ(offers[i].Currency, items::gold);
                EXPECT_EQ(offers[i].Price, offers[i].Count * 20 * offers[i].Discount);
            }
        }
    }
    // The sets must match in full, so both a missing price and an unexpected one fail. They run
    // from half the price to eight tenths: 250 gives 125, 150, 175 and 200.
    EXPECT_EQ(gear[0], (std::set{39, 47, 55, 63}));
    EXPECT_EQ(gear[1], (std::set{25, 30, 35, 40}));
    EXPECT_EQ(gear[2], (std::set{125, 150, 175, 200}));
    EXPECT_EQ(gear[3], (std::set{75, 90, 105, 120}));
}

TEST_F(GearTest, GivesEveryPieceOutOfABoxAnIdOfItsOwn) {
    SaveTable<SaveEquipTable>& owned = db.SaveEquipTable();
    owned.Insert({40, 7, 1, 0});  // from a save that remembers no last id
    // Each row names the box, the quality and the kinds that have to come out. Kind 15 is an
    // ordinary weapon as well, but its weight is 0.
    const std::tuple<int, int, std::set<int>> boxes[] = {
        {items::weaponBox, 3, {1}}, {items::specialEquipBox, 4, {14}}, {50, 3, {1, 7}}};
    // New ids have to follow the highest one owned: 41 to 60 from the first box, 61 to 80 from the
    // second and 81 to 100 from the third.
    int last = 40;
    for (const auto& [box, quality, kinds] : boxes) {
        EXPECT_EQ(ItemMng::CheckChangeItem(box, 20, 0, true).size(), 20u);
        std::set<int> drawn;
        // The counter moves on inside the loop, so last ends on the last id of this box and the
        // next box goes on from there.
        for (const int end = last + 20; last < end;) {
            const SaveEquipTable* const piece = owned.find(++last);
            ASSERT_TRUE(piece) << last;
            EXPECT_EQ(piece->Quality, quality);
            drawn.insert(piece->EquipId);
        }
        // Two kinds of equal weight both turn up in 20 draws but for about one run in 500,000.
        EXPECT_EQ(drawn, kinds) << box;
    }
    // The hat from the beginning and three times 20 pieces.
    EXPECT_EQ(owned.size(), 61u);
}

TEST_F(GearTest, ValuesAPieceByItsKindQualityAndSlot) {
    // The level belongs to the slot and not to a piece, so all weapons gain from it and the hat
    // does not.
    SettingMng::Set(settings::equipSlotLevel(weaponSlot), 10);
    // The value is the base for quality and grade plus the level times LevelBaseAtk. The special
    // weapon of quality 4 gets 110 + 10 * 7 = 180. A quality without a row gives 0.
    const std::tuple<const char*, int, int, int> cases[] = {
        {"an ordinary weapon", 1, 2, 50 + 10 * 5}, {"a special one", 13, 4, 110 + 10 * 7},
        {"the best one", 6, 4, 170 + 10 * 7},      {"a hat gives health", 7, 1, 800},
        {"of an unknown quality", 1, 77, 0},
    };
    for (const auto& [why, kind, quality, value] : cases)
        EXPECT_EQ(EquipManager::GetEquipAttrFromEquipId(kind, quality).value, value) << why;

    const AttributeSet extra = EquipManager::EquipAttr2(1, 3);
    EXPECT_FLOAT_EQ(extra[17], 0.1f);
    // Kind 1 has 22|0.5 twice, and factors multiply: 0.5 * 0.5 = 0.25.
    EXPECT_FLOAT_EQ(extra[22], 0.25f) << "a factor";
}

TEST_F(GearTest, RaisesASlotOnlyAsFarAsItIsPaidFor) {
    own({{1, 1, 1, 0}});
    const SaveEquipTable& bow = *db.SaveEquipTable(1);
    ItemMng::SetItem(items::gold, 350, false);
    ItemMng::SetItem(items::weaponPattern, 10, false);
    // Levels 1 and 2 cost 100 + 200 gold and 1 + 2 patterns. Level 3 would need 300 more gold, and
    // only 50 are left.
    const EquipManager::Raise most = EquipManager::largestRaise(bow);
    EXPECT_EQ(most.levels, 2);
    EXPECT_TRUE(EquipManager::buy(weaponSlot, most));
    // The offer was worked out before the first purchase, so buying it again must be refused, and
    // the counts below show that nothing more was taken.
    EXPECT_FALSE(EquipManager::buy(weaponSlot, most)) << "the second tap of a double one";
    EXPECT_EQ(EquipManager::GetEquipLevelOfType(weaponSlot), 2);
    EXPECT_EQ(ItemMng::ItemCount(items::gold), 50);
    EXPECT_EQ(ItemMng::ItemCount(items::weaponPattern), 7);
    // The statistic counts purchases and not levels.
    EXPECT_EQ(StatMng::Get(stats::equipStrengthened, Total), 1);

    ItemMng::SetItem(items::gold, 9'000, false);
    EXPECT_EQ(EquipManager::largestRaise(bow).levels, 1) << "its quality ends at level 3";
    // Raises the slot without payment to 3, the limit for quality 1, where no further raise is
    // offered.
    EquipManager::AddEquipLevel(weaponSlot, 1);
    EXPECT_EQ(EquipManager::nextRaise(bow).levels, 0);
}

TEST_F(GearTest, FusesWhatBelongsTogetherAndOnce) {
    // Fusing needs the right number of different pieces that are still owned, and a next quality
    // to reach. Below quality 4 the ordinary ones must be of one kind, at 4 two of one slot are
    // enough, and special ones of quality 4 again need three alike.
    const struct {
        const char* why;
        std::vector<SaveEquipTable> owned;
        std::vector<int> fused;
        int quality;  // of what comes out; 0: nothing does
    } cases[] = {
        {"three alike", {{1, 1, 1, 0}, {2, 1, 1, 0}, {3, 1, 1, 0}}, {1, 2, 3}, 2},
        {"one of them twice", {{1, 1, 1, 0}, {2, 1, 1, 0}}, {1, 2, 2}, 0},
        {"too few", {{1, 1, 1, 0}, {2, 1, 1, 0}}, {1, 2}, 0},
        {"another kind", {{1, 1, 1, 0}, {2, 1, 1, 0}, {3, 13, 1, 0}}, {1, 2, 3}, 0},
        {"two of a slot", {{1, 7, 4, 0}, {2, 8, 4, 0}}, {1, 2}, 5},
        {"another slot", {{1, 1, 4, 0}, {2, 8, 4, 0}}, {1, 2}, 0},
        {"special ones have their own recipe", {{1, 13, 4, 0}, {2, 13, 4, 0}, {3, 13, 4, 0}}, {1, 2, 3}, 5},
        {"nothing is better", {{1, 7, 5, 0}, {2, 7, 5, 0}}, {1, 2}, 0},
        {"something that is gone", {{1, 7, 4, 0}}, {1, 9}, 0},
    };
    for (const auto& [why, owned, fused, quality] : cases) {
        db.ownSave().clear();
        for (const SaveEquipTable& piece : owned) db.SaveEquipTable().Insert(piece);
        const int made = equipFusion::fuse(fused);
        EXPECT_EQ(made > 0, quality > 0) << why;
        // A fusion leaves just the new piece, and a refused one must not spend anything.
        EXPECT_EQ(db.SaveEquipTable().size(), quality > 0 ? 1 : owned.size()) << why;
        if (quality > 0 && made > 0) EXPECT_EQ(db.SaveEquipTable(made)->Quality, quality) << why;
        // The same list again must do nothing, since the pieces are either spent or were refused
        // before.
        EXPECT_EQ(equipFusion::fuse(fused), 0) << why;
    }
}

TEST_F(GearTest, PlansSeveralFusionsForWhatHelpsMost) {
    own({{1, 7, 4, 0}});
    EquipManager::ChangeRoleEquip(hatSlot, 1);
    // A worn hat alone has nothing to fuse with, so the plan is empty.
    EXPECT_TRUE(equipFusion::mostUseful().pieces.empty());
    own({{2, 8, 3, 0}, {3, 8, 3, 0}, {4, 8, 3, 0}, {5, 1, 1, 0}});
    // The plan looks two steps ahead: three hats of quality 3 make one of 4, and that one makes a
    // 5 with the worn hat. Its pieces are those of the first step, while its result is that of the
    // last.
    const equipFusion::Plan plan = equipFusion::mostUseful();
    EXPECT_EQ(std::set(plan.pieces.begin(), plan.pieces.end()), (std::set{2, 3, 4}))
        << "then what comes out goes with the worn one";
    EXPECT_EQ(plan.result.Quality, 5);
    EXPECT_EQ(equipFusion::resultOf(plan.pieces).Quality, 4) << "what comes out next";
    EXPECT_GT(equipFusion::fuse(plan.pieces), 0);
    // The second step has to be planned afresh, because the piece made by the first has an id that
    // the old plan could not know.
    EXPECT_GT(equipFusion::fuse(equipFusion::mostUseful().pieces), 0);
    EXPECT_EQ(EquipManager::wornIn(hatSlot)->Quality, 5);
}

TEST_F(GearTest, PlansToBetterWhatIsWornAndNeverToSpendIt) {
    own({{1, 8, 4, 0}, {2, 7, 4, 0}});
    EquipManager::ChangeRoleEquip(hatSlot, 2);
    const std::vector<int> pieces = equipFusion::mostUseful().pieces;
    // The order matters: the first piece decides the kind of the result. With the worn hat in
    // front its kind 7 survives, and the other one is used up.
    EXPECT_EQ(pieces, (std::vector{2, 1}));
    equipFusion::fuse(pieces);
    EXPECT_EQ(EquipManager::wornIn(hatSlot)->EquipId, 7);
}

TEST_F(GearTest, WearsTheBestThatComesOutOfWornGear) {
    own({{1, 7, 2, 0}, {2, 7, 2, 0}, {3, 7, 2, 0}, {4, 8, 3, 0}, {5, 8, 3, 0}, {6, 8, 3, 0}});
    own({{7, 1, 1, 0}, {8, 1, 1, 0}, {9, 1, 1, 0}, {10, 15, 1, 0}});
    EquipManager::ChangeRoleEquip(hatSlot, 2);
    EquipManager::ChangeRoleEquip(weaponSlot, 10);
    // The first group holds the worn hat and makes one of quality 3, while the second makes one of
    // quality 4. The better one goes on, although the worn piece was not part of its group. The
    // new weapon is better than number 10 too, but that slot lost nothing.
    const std::vector<SaveEquipTable> made = equipFusion::fuseGroups({{1, 2, 3}, {4, 5, 6}, {7, 8, 9}});
    EXPECT_EQ(EquipManager::slotOf(made[1].Id), hatSlot);
    EXPECT_EQ(EquipManager::slotOf(10), weaponSlot) << "it took no part";
}

TEST_F(GearTest, ListsTheBestFirstAndWhatCanBeFusedBeforeAll) {
    own({{1, 1, 1, 0}, {2, 7, 2, 0}, {3, 1, 3, 0}, {4, 1, 1, 0}, {5, 8, 2, 0}, {6, 1, 1, 0}});
    EquipManager::ChangeRoleEquip(weaponSlot, 3);
    // Joins the ids in their order, so one comparison covers both what is listed and where it
    // stands.
    const auto ids = [](const auto& pieces) {
        std::string all;
        for (const SaveEquipTable& piece : pieces) all += std::to_string(piece.Id) + " ";
        return all;
    };
    // Piece 3 is worn and missing here, and it appears once the third argument is true. Equal
    // qualities keep the weapons 1, 4 and 6 together.
    EXPECT_EQ(ids(EquipManager::GetEquipList(0, EquipManager::ByQuality, false, false)), "2 5 1 4 6 ");
    EXPECT_EQ(ids(EquipManager::GetEquipList(0, EquipManager::BySlot, true, false)), "3 1 4 6 2 5 ");
    EXPECT_EQ(ids(EquipManager::GetEquipList(weaponSlot, EquipManager::ByQuality, false, false)), "1 4 6 ");
    std::vector<SaveEquipTable> candidates;
    for (const equipFusion::Candidate& one : equipFusion::candidates()) candidates.push_back(one.piece);
    // The three weapons of quality 1 can be fused and come before the better ones. The rest
    // follows by slot.
    EXPECT_EQ(ids(candidates), "1 4 6 3 2 5 ");
}
