/*
 * Exercises the gem rules of GemMng against small tables made for the purpose: drawing, setting
 * into sockets, merging, rerolling, and the numbers and texts shown for them. The fixture writes a
 * database file, loads it through ExcelDB and fixes the random seed. A test then puts rows
 * straight into the save with set and own, calls GemMng or ItemMng, and reads the same save back
 * through owned and idsIn. Ids are handed out by counting, so many expectations depend on the
 * order in which gems are made.
 */
#include "game/growth/GemMng.h"

#include <gtest/gtest.h>

#include <set>

#include "engine/object/World.h"
#include "engine/platform/Settings.h"
#include "engine/storage/Database.h"
#include "engine/storage/TemporaryFolder.h"
#include "game/configdb/ExcelDB.h"
#include "game/configdb/PlayerSave.h"
#include "game/core/names/attributes/rates.h"
#include "game/core/names/materials/jewels.h"
#include "game/core/names/settings/shown.h"
#include "game/growth/PlayerAttr.h"
#include "game/growth/attrTable.h"
#include "game/player/ItemMng.h"
#include "game/player/SettingMng.h"
#include "game/player/rewards.h"

namespace {
constexpr int hat = 2, boots = 5;  // slots

struct GemMngTest : testing::Test {
    GemMngTest() {
        // LoadExcelDB is given nothing but a path, so the key the file is written with goes into
        // the settings first.
        Settings::put("secrets.database_key", "key");
        Database file(folder.path("gems.ldb"), Database::Mode::Write, "key");
        file.run(attrTable);
        // Lv0 to Lv6 are the values for qualities 0 to 6. The rows with weight 0 are there to be
        // owned or described, never drawn. Rows 11 to 13 name no attribute and serve as distinct
        // entries to fill sockets with; 30 and 31 are the pair that does not get along; 75 begins
        // at quality 4.
        file.run(R"(
            create table GemTable (Id integer primary key, Part, ValueWeight, Weight, Target, Attr, StartGrade,
                ValueType, Lv0, Lv1, Lv2, Lv3, Lv4, Lv5, Lv6, Des);
            insert into GemTable values
                (1, '1|2|3|4|5|6', 1.5, 100, 100, '1', 0, 1, 6, 12, 24, 48, 96, 192, 384, '+{0} attack.'),
                (2, '2', 1, 100, 100, '2', 0, 1, 60, 120, 240, 480, 960, 1920, 3840, '+{0} health.'),
                (10, '2', 1, 100, 100, '17', 0, 1, 10, 10, 10, 10, 10, 10, 10, ''),
                (11, '2', 1, 100, 100, '', 0, 1, 1, 2, 3, 4, 5, 6, 7, ''),
                (12, '2', 1, 100, 100, '', 0, 1, 1, 2, 3, 4, 5, 6, 7, ''),
                (13, '2', 1, 100, 100, '', 0, 1, 1, 2, 3, 4, 5, 6, 7, ''),
                (23, '2', 1, 0, 100, '', 0, 2, '60|5', '60|7', '60|10', '', '', '', '', '{0} s: +{1}%'),
                (30, '2', 1, 0, 100, '18|17', 0, 2, '', '', '', '', '', '-2|10', '0|12', '{0}%, +{1}%'),
                (31, '2', 1, 0, 100, '18|19', 0, 2, '', '', '', '', '', '', '', ''),
                (53, '2', 1, 0, 1, '145', 0, 1, 115, 120, 130, 140, 150, 160, 170, 'has {0}%'),
                (57, '4', 1, 0, 2, '147|149', 2, 2, '', '', '5|1', '5|1.4', '', '', '', '{1} for {0}'),
                (75, '3|5', 1, 100000, 10, '17', 4, 1, 0, 0, 0, 0, 5, 6, 7, '');
            create table GemBaseAttrTable (Id integer primary key, Attr, Lv0, Lv1, Lv2, Lv3, Lv4, Lv5, Lv6);
            insert into GemBaseAttrTable values (2, 2, 5, 11, 20, 30, 40, 50, 60), (5, 2, 5, 11, 20, 30, 40, 50, 60);)");
        db.LoadExcelDB(folder.path("gems.ldb"));
        ItemMng::chance = Random(1);  // rare ones are sure to come
    }
    // Those of the hat, in its sockets from the first on.
    struct Gem {
        int entry, quality;
    };
    // Starts from an empty save, so it can be called again for each case of a loop and ids begin
    // at 1 each time.
    void set(const std::vector<Gem>& gems) {
        db.ownSave().clear();
        for (const Gem& gem : gems) {
            // The id doubles as the socket number here. That works because the save was just
            // cleared and the lists hold at most five gems: the third gem gets id 3 and sits in
            // socket 3.
            const int id = own(gem);
            db.SaveRole1Table().Insert({GemMng::GetS2TTabIdx(hat, id), id});
        }
    }
    // Adds a loose gem. The id is the number of rows plus one, so this must not be called after a
    // gem was deleted or merged away: with ids 2 and 3 left it would give out 3 again.
    int own(const Gem& gem, int slot = hat) {
        const int id = static_cast<int>(owned.size()) + 1;
        owned.Insert({id, gem.entry, gem.quality, slot, 0});
        return id;
    }
    // One id for each socket in order, 0 where it is empty or names a gem that no longer exists.
    std::vector<int> idsIn(int slot) {
        std::vector<int> ids;
        for (int socket = 1; socket <= GemMng::sockets; ++socket) {
            const SaveGemTable* const gem = GemMng::gemIn(slot, socket);
            ids.push_back(gem ? gem->Id : 0);
        }
        return ids;
    }

    const TemporaryFolder folder;
    World world;
    ExcelDB& db = ExcelDB::Instance();
    // Refers to the live table, not to a copy, so it shows what GemMng changes. It has to stay
    // below db, as members are initialised in the order they are declared.
    SaveTable<SaveGemTable>& owned = db.SaveGemTable();
};
}  // namespace

TEST_F(GemMngTest, DrawsWhatAGemOfItsSlotAndQualityCanDo) {
    // The last item is the exact set of entries that must turn up, so 2000 draws have to bring
    // even the rarest. For boots of quality 4 entry 1 weighs 100 against 100000: if weights count
    // in proportion, that is about two gems in 2000, and only the fixed seed makes it repeatable.
    const std::tuple<int, int, std::set<int>> cases[] = {
        {boots, 3, {1}}, {boots, 4, {1, 75}}, {hat, 6, {1, 2, 10, 11, 12, 13}}};
    for (const auto& [slot, quality, entries] : cases) {
        std::set<int> drawn, ids;
        for (const SaveGemTable& gem : GemMng::GetRandomGem(2000, slot, quality)) {
            EXPECT_EQ(std::pair(gem.Part, gem.Quality), std::pair(slot, quality));
            drawn.insert(gem.Entry);
            ids.insert(gem.Id);
        }
        EXPECT_EQ(drawn, entries) << slot << ' ' << quality;
        EXPECT_EQ(ids.size(), 2000u);
    }
}

TEST_F(GemMngTest, GrantsRewardsAndBoxes) {
    const auto grant = [](const char* text) {
        return ItemMng::grantGem(rewards::read(text).front(), 0).size();
    };
    EXPECT_EQ(grant("4|2|3|11"), 1u);
    EXPECT_EQ(grant("4|0|1|0"), 1u) << "any";
    // There is no slot 7 and no quality 9, so these two give nothing and leave no row behind: the
    // five gems counted below are one, one and the three from the box.
    EXPECT_EQ(grant("4|7|1|1"), 0u);
    EXPECT_EQ(grant("4|2|9|1"), 0u);
    EXPECT_EQ(ItemMng::openGemBox({90, 3, 3, 0, true}).size(), 3u);
    EXPECT_EQ(owned.size(), 5u);
    EXPECT_EQ(owned.find(2)->Entry, 11) << "the first one is number 2";
    EXPECT_EQ(owned.find(4)->Quality, 2);
}

TEST_F(GemMngTest, PutsAGemWhereItBelongs) {
    const struct {
        const char* why;
        std::vector<Gem> set;
        Gem gem;
        // Socket 0 means the gem is refused. The rival is the id of the set gem that stands in the
        // way, and stays 0 when the sockets are merely full.
        int socket, rival;
    } cases[] = {
        {"the first free one", {{1, 1}, {2, 1}}, {11, 0}, 3, 0},
        {"in place of its like", {{1, 1}, {2, 1}, {10, 1}, {11, 1}, {12, 1}}, {2, 2}, 2, 0},
        {"not in place of an equal one", {{1, 1}, {2, 1}}, {2, 1}, 0, 2},
        {"not beside what does not get along", {{30, 1}}, {31, 6}, 0, 1},
        {"nowhere when all are taken", {{1, 1}, {2, 1}, {10, 1}, {11, 1}, {12, 1}}, {13, 6}, 0, 0},
    };
    for (const auto& [why, gems, gem, socket, rival] : cases) {
        set(gems);
        const int id = own(gem);
        EXPECT_EQ(GemMng::fitOf(*owned.find(id)).rival, rival) << why;
        // Taken before the change, so that a refused gem must leave all five sockets as they were
        // and an accepted one may alter only its own.
        std::vector<int> after = idsIn(hat);
        if (socket > 0) after[socket - 1] = id;
        // With -1 the gem is put in and finds its own socket; 0, used in the next test, takes it
        // out. Unlike PutIn, this call pushes out neither an unlike gem nor one that does not get
        // along with the new one.
        EXPECT_EQ(GemMng::ChangeRolePartGem(*owned.find(id), -1), socket > 0) << why;
        EXPECT_EQ(idsIn(hat), after) << why;
        EXPECT_EQ(GemMng::IsGemWeared(id), socket > 0) << why;
    }
}

// A save may name gems that are gone.
TEST_F(GemMngTest, TakesASocketWithoutItsGemForFree) {
    set({{1, 1}, {2, 1}});
    // Only the row goes; the socket still holds id 1. Gem 2 can take that first socket afterwards
    // because an id without a gem counts as free.
    owned.Delete(1);
    EXPECT_TRUE(GemMng::ChangeRolePartGem(*owned.find(2), 0));
    EXPECT_EQ(idsIn(hat), std::vector<int>(5));
    EXPECT_FALSE(GemMng::ChangeRolePartGem(*owned.find(2), 0)) << "it is out already";
    EXPECT_TRUE(GemMng::ChangeRolePartGem(*owned.find(2), -1));
    EXPECT_EQ(idsIn(hat), std::vector({2, 0, 0, 0, 0}));
}

TEST_F(GemMngTest, FillsAllSocketsAsWellAsItCan) {
    set({{1, 1}, {30, 1}});  // 1 and 2
    own({31, 0});            // 3 does not get along with the second one
    own({11, 1});            // 4
    own({11, 2});            // 5
    own({12, 3});            // 6
    own({1, 4});             // 7 is better than the first one
    own({13, 3}, boots);     // 8
    // Gem 7 takes the socket of 1, as both have entry 1 and it has the higher quality. Then the
    // free sockets are filled from the best quality down: 6 with quality 3, then 5 with quality 2.
    // Gem 4 stays out, being a weaker one of the same entry as 5. Gem 8 goes by its own slot,
    // though the table lists its entry for the hat.
    EXPECT_TRUE(GemMng::AutoMosaic());
    EXPECT_EQ(idsIn(hat), std::vector({7, 2, 6, 5, 0}));
    EXPECT_EQ(idsIn(boots), std::vector({8, 0, 0, 0, 0}));
    EXPECT_FALSE(GemMng::AutoMosaic());

    own({53, 1});  // does as much as the second one
    // Takes the last free socket ahead of the one added before it, which has quality 1 and gains
    // nothing by replacing its equal.
    const int best = own({10, 5});
    EXPECT_TRUE(GemMng::AutoMosaic());
    EXPECT_EQ(idsIn(hat), std::vector({7, 2, 6, 5, best}));
    own({2, 5});
    EXPECT_TRUE(GemMng::AutoMosaic()) << "the worst of five makes room";
    EXPECT_FALSE(GemMng::HasBetterGem(hat));
}

TEST_F(GemMngTest, FillsAlsoWithWhatIsHardlyFelt) {
    // Beside so great a power a gem of quality 0 hardly counts. HasBetterGem passes over such a
    // gain, while AutoMosaic still takes it.
    SettingMng::Set(settings::fightPower, 1'000'000);
    own({11, 0});
    EXPECT_FALSE(GemMng::HasBetterGem(hat)) << "nobody is called for that";
    EXPECT_TRUE(GemMng::AutoMosaic());
    EXPECT_EQ(idsIn(hat), std::vector({1, 0, 0, 0, 0}));
    EXPECT_FALSE(GemMng::AutoMosaic());
    own({11, 1});
    EXPECT_TRUE(GemMng::AutoMosaic()) << "or it would call the worse one the best";
    EXPECT_EQ(idsIn(hat), std::vector({2, 0, 0, 0, 0}));
}

TEST_F(GemMngTest, FusesNoneThatWouldHelp) {
    set({{1, 1}});
    // A socket is free for it, so fusion must not count it. That leaves four loose gems of quality
    // 1, and the one that is set does not make up the fifth; only the next one added does.
    const int better = own({2, 1});
    for (int i = 0; i < 4; ++i) own({1, 1});
    EXPECT_FALSE(GemMng::CheckHasGemCanMerge());
    own({1, 1});
    EXPECT_TRUE(GemMng::CheckHasGemCanMerge());
    EXPECT_EQ(GemMng::DoQuickFusion().size(), 1u);
    EXPECT_TRUE(owned.find(better));
}

// Arrow, red dot, "Put in" and "Fill" agree on what makes Wren stronger.
TEST_F(GemMngTest, KnowsWhichGemsWouldHelp) {
    const struct {
        const char* why;
        std::vector<Gem> set;
        Gem loose;
        bool isBetter;
    } cases[] = {
        {"a socket is free", {{11, 1}}, {12, 1}, true},
        {"its like is weaker", {{11, 1}}, {11, 6}, true},
        {"its like is as good", {{11, 1}}, {11, 1}, false},
        {"what it can't stand is weaker", {{30, 1}, {2, 1}}, {31, 2}, true},
        {"what it can't stand is as good", {{30, 2}, {2, 1}}, {31, 2}, false},
        {"none of the five is worse", {{2, 3}, {10, 3}, {11, 3}, {12, 3}, {13, 3}}, {53, 3}, false},
        {"one of them is", {{2, 3}, {10, 3}, {11, 2}, {12, 3}, {13, 3}}, {53, 3}, true},
        {"one of the same quality gives less", {{53, 3}, {10, 3}, {11, 3}, {12, 3}, {13, 3}}, {2, 3}, true},
    };
    for (const auto& [why, gems, loose, isBetter] : cases) {
        // Both ways have to agree, so each case runs twice. The gems are set anew every time,
        // because the first pass has changed the sockets.
        for (const bool byHand : {true, false}) {
            set(gems);
            const int id = own(loose);
            // The gems went into the save behind the back of PlayerAttr, so Power has to be worked
            // out again before it can serve as the measure.
            PlayerAttr::Instance().RefreshAttr();
            const int power = PlayerAttr::Power;
            EXPECT_EQ(GemMng::wouldHelp(*owned.find(id)), isBetter) << why;
            // Slot 0 asks about all slots at once. The loose gem belongs to the hat, so the boots
            // must stay silent even when it would help.
            EXPECT_EQ(GemMng::HasBetterGem(0), isBetter) << why;
            EXPECT_FALSE(GemMng::HasBetterGem(boots)) << why;
            if (!isBetter) {
                EXPECT_FALSE(GemMng::AutoMosaic()) << why;
                continue;
            }
            EXPECT_TRUE(byHand ? GemMng::PutIn(*owned.find(id)) : GemMng::AutoMosaic()) << why;
            EXPECT_TRUE(GemMng::IsGemWeared(id)) << why;
            EXPECT_GT(PlayerAttr::Power, power) << why;
            EXPECT_FALSE(GemMng::HasBetterGem(0)) << why;
        }
    }
}

TEST_F(GemMngTest, MergesFiveAlikeOnce) {
    set({{1, 2}});  // 1: one that is set may go, too
    // Alike means of the same quality: gem 1 has another entry than these and still merges with
    // them.
    for (int i = 0; i < 6; ++i) own({11, 2});
    own({11, 3});  // 8
    owned.find(7)->LockSelf = 1;
    // Each list breaks a single rule, and a refusal must not use up any of the gems.
    const std::pair<const char*, std::vector<int>> refused[] = {{"four", {1, 2, 3, 4}},
                                                                {"one of them twice", {1, 2, 3, 4, 4}},
                                                                {"another quality", {1, 2, 3, 4, 8}},
                                                                {"a locked one", {1, 2, 3, 4, 7}},
                                                                {"a lost one", {1, 2, 3, 4, 99}}};
    for (const auto& [why, gems] : refused) EXPECT_TRUE(GemMng::MergeGems(gems).empty()) << why;
    EXPECT_EQ(owned.size(), 8u);

    const std::vector<int> five{1, 2, 3, 4, 5};
    ASSERT_EQ(GemMng::MergeGems(five).size(), 1u);
    // Eight less five, plus the new one. It gets id 9, the number after the highest, though only
    // four rows are left.
    EXPECT_EQ(owned.size(), 4u);
    EXPECT_EQ(owned.find(9)->Quality, 3);
    EXPECT_EQ(idsIn(hat), std::vector<int>(5));
    EXPECT_TRUE(GemMng::MergeGems(five).empty()) << "a second tap";
}

TEST_F(GemMngTest, MergesAllThatNobodyNeeds) {
    const struct {
        const char* why;
        // The count is that of loose gems; one more of the same quality is set and must survive.
        // 31 of quality 0 make six of quality 1 with one over, and those six make one of quality 2
        // with one over.
        int quality, count;
        std::vector<int> left;  // qualities
    } cases[] = {
        {"six leave one over", 2, 6, {2, 3}},
        {"what comes out is merged, too", 0, 31, {0, 1, 2}},
        {"the best ones stay", 5, 25, {6, 6, 6, 6, 6}},
    };
    for (const auto& [why, quality, count, left] : cases) {
        set({{1, quality}});
        for (int i = 0; i < count; ++i) own({1, quality});
        const std::size_t made = GemMng::DoQuickFusion().size();
        std::vector<int> qualities;
        for (const SaveGemTable& gem : owned) {
            if (gem.Id != 1) qualities.push_back(gem.Quality);
        }
        std::ranges::sort(qualities);
        EXPECT_EQ(qualities, left) << why;
        // Only what is still there at the end is reported: in the second case two gems, not the
        // seven that were made on the way. Quality 6 is the highest, so five of those are not
        // merged further.
        EXPECT_EQ(made,
                  static_cast<std::size_t>(std::ranges::count_if(left, [=](int q) { return q > quality; })))
            << why;
        EXPECT_TRUE(GemMng::IsGemWeared(1)) << why;
        EXPECT_TRUE(GemMng::DoQuickFusion().empty()) << why;
    }
}

TEST_F(GemMngTest, PaysForAnotherIdeaAndKeepsTheOldOneUntilItIsTaken) {
    const int gem = own({1, 5}, boots);
    // One try costs six, so eight pay for a single one and the two left over are not touched by
    // the next.
    ItemMng::SetItem(items::gemReroll, 8, false);
    EXPECT_EQ(GemMng::GetGemNewEntryBySeq(gem), 75) << "the only other one";
    EXPECT_EQ(ItemMng::ItemCount(items::gemReroll), 2);
    EXPECT_EQ(owned.find(gem)->Entry, 1);
    EXPECT_EQ(GemMng::GetGemNewEntryBySeq(gem), 0) << "too few are left";
    EXPECT_EQ(ItemMng::ItemCount(items::gemReroll), 2);
    EXPECT_EQ(GemMng::paidEntry(gem), 75) << "it waits, whatever becomes of the panel";
    // Until this call the gem keeps its old entry, and the paid one is only remembered.
    GemMng::ReplaceEntry(gem, 75);
    EXPECT_EQ(owned.find(gem)->Entry, 75);

    ItemMng::SetItem(items::gemReroll, 99, false);
    EXPECT_EQ(GemMng::GetGemNewEntryBySeq(own({1, 3}, boots)), 0) << "too common";
    // Entry 1 is the only row that lists slot 1. This refusal, like the ones around it, must cost
    // nothing, which the full 99 at the end prove.
    EXPECT_EQ(GemMng::GetGemNewEntryBySeq(own({1, 4}, 1)), 0) << "it can do nothing else";
    owned.find(gem)->LockSelf = 1;
    EXPECT_EQ(GemMng::GetGemNewEntryBySeq(gem), 0);
    EXPECT_EQ(ItemMng::ItemCount(items::gemReroll), 99);
}

TEST_F(GemMngTest, TellsWhatItGives) {
    const GemMng::Base base = GemMng::GemBaseAttr(1, 1, hat);
    EXPECT_EQ(std::pair(base.attribute, base.value), std::pair(2, 17)) << "1.5 times 11, rounded up";
    GemEffects effects;
    // Two times 10 percent add up to 0.2. Entry 23 reads 60|10 at quality 2, and arrives under the
    // key 1.0 as 0.1.
    for (const int entry : {10, 10, 23}) GemMng::GemAttr(entry, 2, effects);
    EXPECT_FLOAT_EQ(effects.attributes[attributes::attackRate], 0.2f) << "the table has percent";
    EXPECT_FLOAT_EQ(effects.timedAttack.at(1.0f), 0.1f);

    // The texts do not always show the raw value: 120 at quality 1 of entry 53 reads as 20%, and
    // 5|1.4 of entry 57 as 7 for 5, the second number times the first. An unknown entry gives an
    // empty text.
    const std::tuple<int, int, const char*> texts[] = {
        {1, 6, "+384 attack."}, {23, 1, "60 s: +7%"}, {30, 5, "-2%, +10%"}, {30, 6, "-0%, +12%"},
        {53, 0, "has 15%"},     {57, 3, "7 for 5"},   {99, 0, ""}};
    for (const auto& [entry, quality, text] : texts) EXPECT_EQ(GemMng::GetGemDes(entry, quality), text);

    set({{1, 1}, {2, 0}, {53, 1}});
    std::vector<std::string> all;
    for (const GemMng::Line& line : GemMng::TotalGemAttr()) all.push_back(line.words);
    // Base values and entries of the same attribute are summed into one line: 60 from entry 2, and
    // from the bases 17, 5 and 11, make 93.
    EXPECT_EQ(all, (std::vector<std::string>{" +12", " +93", "has 20%"}));
}
