/*
 * Checks how ExcelDB reads its tables from a locked file: rows by key, texts by language, the
 * waves of a stage, and files that can't be opened. For each test the fixture writes a small
 * database with the key that it also puts into the settings. The tables answer only after
 * LoadExcelDB has succeeded.
 */
#include <gtest/gtest.h>

#include "engine/base/Log.h"
#include "engine/platform/Settings.h"
#include "engine/storage/Database.h"
#include "engine/storage/TemporaryFolder.h"
#include "game/configdb/ExcelDB.h"
#include "game/configdb/allTables.h"

namespace {
constexpr const char* pass = "dev_database_key_01";

// A small file of its own for each test.
class ExcelDBTest : public testing::Test {
protected:
    ExcelDBTest() {
        Settings::put("secrets.database_key", pass);
        // This object ends with the constructor, so the file is complete and closed before a test
        // loads it.
        Database database(file, Database::Mode::Write, pass);
        // The rows bring the odd cases along: a column name in capitals, the key 3|12 twice, ids
        // of -1, texts in one language only, and waves whose ids run backwards.
        database.run(R"(
            create table StageTable ("Id" integer primary key, "ORDER" integer, Name_en text, Name_22 text, Extra text);
            insert into StageTable values (7, 2, 'Owl Hollow', 'ふくろう', ''), (-1, 1, 'Nowhere', 'どこ', '');
            create table DragonSkillTable (Id integer, Level integer, Damage real);
            insert into DragonSkillTable values (3, 12, 0.5), (3, 12, 9.0), (-1, 2, 1.0);
            create table PastureCollectTable (Id integer, Name_zh text);
            insert into PastureCollectTable values (1, '早');
            create table SkinUpgradeTable (Id integer, Level integer, Des text, Des_22 text);
            insert into SkinUpgradeTable values (1, 1, 'plain', 'えり');
            create table Stage7Table (Id integer, Time integer); insert into Stage7Table values (2, 10), (1, 0);)");
    }

    // The order of these members counts: the path needs the folder, and the folder is removed only
    // after db is gone.
    const TemporaryFolder folder;
    const std::string file = folder.path("excelTest.ldb");
    ExcelDB db;
};
}  // namespace

TEST_F(ExcelDBTest, FindsRowsByEveryKindOfKey) {
    ASSERT_TRUE(db.LoadExcelDB(file));
    ASSERT_NE(db.StageTable(7), nullptr);
    EXPECT_EQ(db.StageTable(7)->Order, 2) << "the case of column names does not matter";
    EXPECT_EQ(db.StageTable(7)->Gold, 0) << "a column that the file lacks";
    EXPECT_EQ(db.StageTable(8), nullptr);
    EXPECT_EQ(db.StageTable().size(), 2u);

    EXPECT_FLOAT_EQ(db.DragonSkillTable("3|12")->Damage, 0.5f) << "the first row of a key wins";
    // Compares pointers: both spellings of the key lead to the same row, not to equal copies.
    EXPECT_EQ(db.DragonSkillTable(3, 12), db.DragonSkillTable("3|12"));
    EXPECT_NE(db.DragonSkillTable("-1|2"), nullptr);
    // A key in text form must match to the letter. "03|12" means the same numbers, but finds
    // nothing.
    for (const char* wrong : {"03|12", "3|012", "3,12", "3| 12", "", "3|"}) {
        EXPECT_EQ(db.DragonSkillTable(wrong), nullptr) << wrong;
    }
}

TEST_F(ExcelDBTest, SpeaksTheChosenLanguage) {
    ASSERT_TRUE(db.LoadExcelDB(file));
    const StageTable* stage = db.StageTable(7);
    EXPECT_EQ(stage->Name, "Owl Hollow");
    EXPECT_EQ(stage->GetParam("name"), "Owl Hollow");
    // Unlike the columns in the file, the names given to GetParam depend on case.
    EXPECT_EQ(stage->GetParam("NAME"), "");
    EXPECT_EQ(db.SkinUpgradeTable(1, 1)->Des, "plain");
    // The file has this name only in a column for another language, and nothing steps in for it.
    EXPECT_EQ(db.PastureCollectTable(1)->Name, "");
    db.SetLanguage("22");
    EXPECT_EQ(stage->Name, "ふくろう") << "rows that are held change with it";
    EXPECT_EQ(db.SkinUpgradeTable(1, 1)->Des, "えり");
}

TEST_F(ExcelDBTest, ChoosesTheWavesOfAStageInTheOrderOfTheFile) {
    ASSERT_TRUE(db.LoadExcelDB(file));
    const Table<StageXTable>* waves = db.InitStage(7);
    ASSERT_NE(waves, nullptr);
    // The file lists wave 2 before wave 1, and no sorting may change that.
    EXPECT_EQ(waves->begin()->Id, 2);
    EXPECT_EQ(waves, &db.Stage7Table());
    for (const int none : {0, 311, 555, 900, 919, 10000, 10005})
        EXPECT_EQ(db.InitStage(none), nullptr) << none;
}

TEST_F(ExcelDBTest, SurvivesWhatIsNoDatabase) {
    const Log::Catcher log;
    EXPECT_EQ(db.StageTable(7), nullptr) << "not opened yet";
    EXPECT_FALSE(db.LoadExcelDB(file + ".missing"));
    Settings::put("secrets.database_key", "another key");
    EXPECT_FALSE(db.LoadExcelDB(file));
    // One message for the missing file and one for the wrong key.
    EXPECT_EQ(log.count("missing, damaged or has another key"), 2);
    Settings::put("secrets.database_key", pass);
    ASSERT_TRUE(db.LoadExcelDB(file));
    EXPECT_TRUE(db.ItemTable().isEmpty());
    EXPECT_EQ(db.ItemTable(1), nullptr);
    // The table was asked for twice, but the complaint comes once.
    EXPECT_EQ(log.count("can't read the table ItemTable"), 1);
}
