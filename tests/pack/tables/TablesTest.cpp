/*
 * Feeds small tables and texts through the steps that build the game's database, and compares the
 * complaints with the exact lines expected. A helper writes one text file per language into a
 * temporary folder and builds the content from it, while a list of problems gathers what went
 * wrong. The first test carries faultless content on into a database file and reads it back as the
 * game does; the others look at what the builder or a checker reports. Checkers append to the list
 * they are given, so cases that expect a single complaint start with a fresh one.
 */
#include <fmt/format.h>
#include <gtest/gtest.h>

#include <algorithm>
#include <filesystem>
#include <fstream>

#include "engine/platform/Settings.h"
#include "engine/storage/Files.h"
#include "engine/storage/TemporaryFolder.h"
#include "game/configdb/ExcelDB.h"
#include "game/configdb/dragonTables.h"
#include "game/configdb/equipTables.h"
#include "game/configdb/gemTables.h"
#include "game/configdb/itemTables.h"
#include "game/configdb/stageTables.h"
#include "pack/tables/Rules.h"
#include "pack/tables/askedTips.h"
#include "pack/tables/labels.h"
#include "pack/tables/translations.h"
#include "pack/tables/writeDatabase.h"

namespace {
struct Written {
    // The first argument holds one JSON array per line, with a table's name and its rows; the
    // other two are the English and the Chinese text file. Reading the texts and building the
    // content both report into problems, so a test sees the faults of both in one list.
    explicit Written(const std::string& lines, const std::string& english = "",
                     const std::string& chinese = "") {
        // Each stream is a temporary that closes at the end of its statement, so the files are
        // complete before Texts reads the folder. Languages other than en and zh get an empty file
        // and thus have no text of their own.
        for (const std::string_view language : languages)
            std::ofstream(folder.path(std::string(language) + ".tsv")) << (language == "en"   ? english
                                                                           : language == "zh" ? chinese
                                                                                              : "");
        content = std::make_unique<Content>(lines, Texts(folder.path(), problems), problems);
    }
    // Compares whole lines: the right cell with other words does not count.
    bool tells(const std::string& problem) const {
        return std::ranges::find(problems, problem) != problems.end();
    }

    TemporaryFolder folder;
    Problems problems;
    std::unique_ptr<Content> content;
};
}  // namespace

TEST(Tables, ReachTheGameAsTheyWereWritten) {
    // Row 57 has no Name cell and finds its text by its Id, while row 3 gives 57 as its Name and
    // so points to the same text. Tables with two key columns join them in the text's name, as in
    // SkinUpgradeTable.Des.1|1.
    const Written written(
        R"(["StageTable",[{"Id":57,"GoldReward":0.421,"Map":"","note":1},{"Id":3,"Name":57}]]
["DragonSkillTable",[{"Id":3,"Level":12,"UpgradeCost":"45|10"}]]
["SkinUpgradeTable",[{"Id":1,"Level":1}]]
["GemTable",[{"Id":5,"Des":"Gift.17=2.5"}]]
["IapPriceTable",[{"Id":3}]])",
        "StageTable.Name.57\tSaucer\\nLake\nSkinUpgradeTable.Des.1|1\tStars\nIapPriceTable.Price.3\t$4."
        "99\nGift.17\t+{0}% attack\n",
        "# Chinese\nStageTable.Name.57\t茶碟湖\n");
    // Stops here on a fault, since everything below reads a database made from this content.
    ASSERT_EQ(written.problems, Problems());
    const std::string file = written.folder.path("excel.ldb"), key = "nineteen characters";
    writeDatabase(*written.content, file, key);

    ExcelDB db;
    // Has to come before the load, which is not handed the key; it must be the one the file was
    // written with.
    Settings::put("secrets.database_key", key);
    ASSERT_TRUE(db.LoadExcelDB(file));
    EXPECT_EQ(db.StageTable().begin()->Id, 57) << "rows keep their order";
    EXPECT_EQ(db.StageTable(57)->GoldReward, 0.421f);
    // The text file holds a backslash and an n, which must arrive as a real line break.
    EXPECT_EQ(db.StageTable(3)->Name, "Saucer\nLake") << "two rows share a text";
    // The cell names the text before its equals sign and the value after it: Gift.17 is "+{0}%
    // attack", and 2.5 takes the place of {0}.
    EXPECT_EQ(db.GemTable(5)->Des, "+2.5% attack") << "a cell fills its text";
    EXPECT_EQ(written.content->texts.inCell("15", "Gift.17=2.5"), "+2,5% attack") << "as Germans write it";
    // Id 3 and Level 12 together make the key "3|12".
    EXPECT_EQ(db.DragonSkillTable("3|12")->UpgradeCost, "45|10");
    EXPECT_EQ(db.IapPriceTable(3)->Price, "$4.99");
    db.SetLanguage("22");
    EXPECT_EQ(db.StageTable(57)->Name, "Saucer\nLake") << "English stands in for Japanese";
    EXPECT_EQ(db.IapPriceTable(3)->Price, "$4.99");
    db.SetLanguage("zh");
    EXPECT_EQ(db.StageTable(57)->Name, "茶碟湖");
    // The Chinese file has no line for this text, so the English one is shown.
    EXPECT_EQ(db.SkinUpgradeTable(1, 1)->Des, "Stars");
    EXPECT_TRUE(db.Stage555Table().isEmpty()) << "a table without rows is there, too";
}

TEST(Tables, TellEveryCellThatDoesNotFit) {
    const Written written(
        R"(["ItemTable",[{"Id":1,"Type":"two"},{"Id":1,"Type":1.5},{"Id":2,"Typ":1,"Quality":null}]]
["Itemtable",[{"Id":1}]])",
        "one\n");
    // One bad cell does not end the reading. The three rows of ItemTable give two, one and two
    // problems if the repeated Id is counted with the first row's bad Type and the second's 1.5 is
    // counted alone; the misspelt table and the line without a tab add one each.
    for (const char* problem :
         {"ItemTable 1, Type: \"two\" is not a whole number",
          "ItemTable 1, Type: \"1.5\" is not a whole number", "ItemTable 1 is there twice",
          "ItemTable 2: there is no column Typ", "ItemTable 2, Quality: is neither a number nor a text",
          "there is no table Itemtable", "texts/en.tsv: no text for one"})
        EXPECT_TRUE(written.tells(problem)) << problem << " in " << testing::PrintToString(written.problems);
    // Together with the seven lines above, this shows that nothing else was reported.
    EXPECT_EQ(written.problems.size(), 7u);
}

TEST(Tables, TellATranslatorWhatWentWrong) {
    // English, Chinese and the expected fault, empty if there is none. Placeholders may change
    // their order and be repeated. Numbers are compared by value, so 1,000.5 equals 1 000,5, and a
    // 4 may stand for the word Four. The 0 inside {0} is not taken for a number.
    const std::tuple<const char*, const char*, std::string> cases[] = {
        {"{1} of {0}", "{0}: {1}, {0}", ""},
        {"{0} of {1}", "{0}", "has lost {1}"},
        {"Level {0}", "{0}{1}", "has a new {1}"},
        {"Pay <u>1,000.5</u> now", "<u>1 000,5</u>付", ""},
        {"Pay <u>100</u> now", "100</u>", "has lost <u>"},
        {"Four in 24 hours", "24小时4个", ""},
        {"Level 3", "级", "has lost the number 3"},
        {"Level {0}", "{0} 34", "has a new number 34"},
        {"Hello", "𒀀", "no font has 𒀀"},
    };
    for (const auto& [english, chinese, fault] : cases) {
        Written written("", fmt::format("one\t{}\n", english), fmt::format("one\t{}\n", chinese));
        checkTranslation(written.content->texts, "zh", written.problems);
        const std::string line = fmt::format("texts/zh.tsv, one: {}: \"{}\"", fault, chinese);
        // Comparing the whole list also catches a second complaint about the same text, such as
        // one about </u> beside the lost <u>.
        EXPECT_EQ(written.problems, fault.empty() ? Problems() : Problems{line}) << english;
    }
}

TEST(Tables, TellATextThatIsTooLongForItsLabel) {
    Written written("", "TipsTable.Name.1\tFree\nTipsTable.Name.2\tFree\nTipsTable.Name.3\tFree\n",
                    "TipsTable.Name.1\tFreeFreeFreeFree\nTipsTable.Name.2\tFreeFreeFreeFree\n"
                    "TipsTable.Name.3\tFreeFreeFreeFree\n");
    // The first label fills its button less 20, which leaves 120 - 20 = 100 in width. The second
    // is 20 wide, but stands in a layout that sizes widths and is expected to pass. The third has
    // 60 for sixteen letters without a space at size 10, and its height of 400 does not help.
    const std::string_view panel = R"(<Panel controller="StorePanelCtrl" size="400 400">
        <Button size="120 60"><Text text="#1" anchorMin="0 0" anchorMax="1 1" size="-20 0"/></Button>
        <HorizontalLayout size="400 60" sizesWidth="true" active="false"><Text text="#2" size="20 60"/></HorizontalLayout>
        <Template name="cell"><Text text="#3" size="60 400" fontSize="10"/></Template></Panel>)";
    std::filesystem::create_directories(written.folder.path("Assets/prefabs"));
    std::ofstream(written.folder.path("Assets/prefabs/Store.prefab")) << panel;
    // readLabels takes no folder, so the package folder must be set, and the prefab written,
    // before it is called.
    Files::setPackageFolder(written.folder.path());
    checkLengths(readLabels(), written.content->texts, "zh", written.problems);
    const Problems wanted{
        "texts/zh.tsv, TipsTable.Name.1: too long for Assets/prefabs/Store.prefab: \"FreeFreeFreeFree\"",
        "texts/zh.tsv, TipsTable.Name.3: too long for Assets/prefabs/Store.prefab: \"FreeFreeFreeFree\""};
    EXPECT_EQ(written.problems, wanted);
}

TEST(Tables, TellTipsThatNobodyAsksForOrThatAreMissing) {
    const Written written(
        "", "TipsTable.Name.1\tOK\nTipsTable.Name.3\tMap\nTipsTable.Name.4\tOld\nSkill.4\tBow\n");
    Problems problems;
    // The code asks for tips 1 and 2, a label shows 3, and the texts have 1, 3 and 4. That leaves
    // 2 without a text and 4 without a use.
    checkAskedTips("inline constexpr int confirm = 1;\ninline constexpr int buy = 2;  // {0}",
                   {{"TipsTable.Name.3", "", {}, {}}}, written.content->texts, problems);
    const auto tells = [&](const std::string& line) { return std::ranges::count(problems, line) == 1; };
    EXPECT_TRUE(tells("texts/en.tsv: TipsTable.Name.2 is missing"));
    EXPECT_TRUE(tells("texts/en.tsv: nothing shows TipsTable.Name.4"));
    // Further tips may be reported as missing, but a complaint that nothing shows 1 or 3 would
    // fail here.
    for (const std::string& line : problems)
        EXPECT_TRUE(line.ends_with("missing") || line.ends_with("4")) << line;
}

TEST(Tables, RefuseWhatBreaksARule) {
    // Most rules below are tried on these three rows: Ids 1, 2, 4 with Types 1, 1, 2 and
    // Conditions 5, 5, 4. Cells that are left out count as empty or 0.
    const Written written(
        R"(["TokenTable",[{"Id":1,"Type":1,"Condition":5},)"
        R"({"Id":2,"Type":1,"Condition":5,"Reward1":"1|25|3,2|0"},{"Id":4,"Type":2,"Condition":4,"FreeReward":"25|3"}]])"
        "\n"
        R"(["ItemTable",[{"Id":25,"Type":4}]])");
    ASSERT_EQ(written.problems, Problems());
    // Set by hand, so that Type 1 has its picture and Type 2 has none.
    written.content->pictures = {"Ticket 1.png"};
    using Rule = std::function<void(const Rows&)>;
    // Each rule is paired with the one complaint it should cause, or with none. In exactly, {1, 4}
    // within the outer braces is a range and so wants a 3. The Conditions 5, 5 break rises but not
    // neverFalls, which objects to the 4 after them. Reward1 has two parts, which is within 0 to
    // 2, so it is a part itself that fails.
    const std::tuple<Rule, std::string> cases[] = {
        {[](const Rows& rows) { rows.exactly("Id", {{1, 2}, 4}); }, ""},
        {[](const Rows& rows) { rows.exactly("Id", {{1, 4}}); }, "TokenTable: no Id 3"},
        {[](const Rows& rows) { rows.exactly("Id", {1, 2}); },
         "TokenTable 4, Id: this row should not be there"},
        {[](const Rows& rows) { rows.countsUp("Id"); }, "TokenTable 4, Id: 3 is due here"},
        {[](const Rows& rows) { rows.where("Type", is(1)).rises("Condition"); },
         "TokenTable 2, Condition: 5 is not above 5"},
        {[](const Rows& rows) { rows.neverFalls("Condition"); }, "TokenTable 4, Condition: 4 is below 5"},
        {[](const Rows& rows) { rows.isUnique("Condition"); },
         "TokenTable 2, Condition: another row has \"5\", too"},
        {[](const Rows& rows) { rows.isSame("Type"); }, "TokenTable 4, Type: \"2\" is not \"1\""},
        {[](const Rows& rows) { rows.sumIsAbove("Price1", 0); },
         "TokenTable: the sum of Price1 is 0, not above 0"},
        {[](const Rows& rows) { rows.where("Type", is(1)).number(3, 4); },
         "TokenTable with Type 1: 2 rows, not 3 to 4"},
        {[](const Rows& rows) { rows.forEach("Type", [](const Rows& pass) { pass.number(2); }); },
         "TokenTable with Type 2: 1 rows, not 2"},
        {[](const Rows& rows) { rows.column("Type", between(0, 1)); },
         "TokenTable 4, Type: \"2\" is not between 0 and 1"},
        {[](const Rows& rows) { rows.column("Type", oneOf({1, 3})); },
         "TokenTable 4, Type: \"2\" is not one of 1, 3"},
        {[](const Rows& rows) { rows.column("Type", picture("Ticket {}.png")); },
         "TokenTable 4, Type: \"2\" is not the name of a picture Ticket {}.png"},
        {[](const Rows& rows) { rows.column("FreeReward", rewards(0, 1)); }, ""},
        {[](const Rows& rows) { rows.column("Reward1", rewards(0, 2)); },
         "TokenTable 2, Reward1: \"1|25|3,2|0\" is not 0 to 2 rewards"},
        {[](const Rows& rows) { rows.where("Id", is(4)).column("Id", noneOr(idIn("ItemTable"))); },
         "TokenTable 4, Id: \"4\" is not none or in ItemTable"},
        {[](const Rows& rows) { rows.column("Id", idIn("EnemyTable")); }, ""},  // that table is still empty
        {[](const Rows& rows) { rows.where("Id", is(4)).column("Condition", valueOf("ItemTable", "Type")); },
         ""},
        {[](const Rows& rows) {
             // The function tells what must hold, while the words beside it name the fault
             // reported when it returns false, here for Id 1.
             rows.each("is odd", [](const Rows::Row& row) { return row[0].number != 1; });
         },
         "TokenTable 1: is odd"}};
    for (const auto& [rule, wanted] : cases) {
        Problems problems;
        Rules rules(*written.content, problems);
        rule(rules.table("TokenTable"));
        EXPECT_EQ(problems, wanted.empty() ? Problems() : Problems{wanted});
    }
}
