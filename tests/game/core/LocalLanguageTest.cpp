/*
 * Checks how ids turn into words in the language that the device or the player has chosen. The
 * fixture writes a small table of texts, loads it through ExcelDB and resets the language to
 * English, and each test then works through the static LocalLanguage. One test follows the choice
 * of the language, one the strings with an id and its arguments, and one the component that
 * replaces keys in the texts below its object.
 */
#include "game/core/language/LocalLanguage.h"

#include <gtest/gtest.h>

#include "engine/base/Log.h"
#include "engine/object/Object.h"
#include "engine/object/World.h"
#include "engine/platform/Settings.h"
#include "engine/storage/Database.h"
#include "engine/storage/Files.h"
#include "engine/storage/TemporaryFolder.h"
#include "engine/ui/Text.h"
#include "game/configdb/ExcelDB.h"
#include "game/core/Config.h"

namespace {
class LocalLanguageTest : public testing::Test {
protected:
    LocalLanguageTest() {
        Files::setDataFolder(folder.path());
        // The file below is written with this same key, since LoadExcelDB is given only a path.
        Settings::put("secrets.database_key", "dev_database_key_01");
        Database(file, Database::Mode::Write, "dev_database_key_01").run(R"(
            create table TipsTable (Id integer primary key, Name_en text, Name_zh text, Name_22 text);
            insert into TipsTable values (1, 'Yes', '好', 'はい'), (12, '{0} of {1}', '', ''), (13, '', '', '');)");
        ExcelDB::Instance().LoadExcelDB(file);
        Settings::put("phone.language", "en");
        // Comes after the setting, because the reset is what takes over the device's language.
        LocalLanguage::ResetLanguage();
    }

    // Stands before file, whose path is built from it.
    const TemporaryFolder folder;
    const std::string file = folder.path("texts.ldb");
    const Log::Catcher log;
};
}  // namespace

TEST_F(LocalLanguageTest, ChoosesTheDevicesLanguageIfItHasTextsUntilThePlayerDoes) {
    // There are columns for en, zh and 22 only: both zh regions share one, ja takes 22, and de-AT
    // and lv fall back to en.
    const std::pair<const char*, const char*> cases[] = {
        {"de-AT", "en"}, {"zh-CN", "zh"}, {"zh-TW", "zh"}, {"lv", "en"}, {"ja", "22"}};
    for (const auto& [device, language] : cases) {
        Settings::put("phone.language", device);
        LocalLanguage::ResetLanguage();
        EXPECT_EQ(Config::Language, language) << device;
    }
    // The last case, ja, still holds here.
    EXPECT_EQ(LocalLanguage::GetTips(1), "はい");
    LocalLanguage::choose(0);
    EXPECT_EQ(LocalLanguage::GetTips(1), "Yes");
    LocalLanguage::choose(1);
    EXPECT_EQ(LocalLanguage::GetTips(1), "好");
    EXPECT_EQ(LocalLanguage::GetCurrentLanguageIndex(), 1);
}

TEST_F(LocalLanguageTest, ReadsWhatServersSend) {
    // A # parts the id from its arguments: 12#3#7 puts 3 and 7 into "{0} of {1}". A placeholder
    // without an argument stays, surplus arguments are dropped, and 12# brings one empty argument.
    // Row 13 has only empty texts and is shown like the unknown id 99.
    const std::pair<const char*, const char*> cases[] = {
        {"abc", "abc"},     {"1", "Yes"},   {"12#3#7", "3 of 7"},   {"12#3", "3 of {1}"},
        {"12#", " of {1}"}, {"x#1", "x#1"}, {"1#p#q#r#s#t", "Yes"}, {"13", "#13"},
        {"99", "#99"},      {"", ""}};
    for (const auto& [sent, shown] : cases) EXPECT_EQ(LocalLanguage::GetTipsFromString(sent), shown) << sent;
}

TEST_F(LocalLanguageTest, PutsWordsInPlaceOfKeys) {
    World world;
    Object& panel = Object::create("Panel");
    const auto addText = [&panel](const char* words) {
        Text& text = Object::create("Label", &panel).add<Text>();
        text.setText(words);
        return &text;
    };
    Text* const broken = addText("#12a");
    Text* const unknown = addText("#77");
    Text* const plain = addText("Wren");
    Text* const hidden = addText("#1");
    hidden->object().setActive(false);
    // The labels have to exist by now, as their words are replaced while the component is added,
    // without a frame in between.
    panel.add<LocalLanguage>();
    EXPECT_EQ(broken->text(), "#12a");
    EXPECT_EQ(unknown->text(), "#77");
    EXPECT_EQ(plain->text(), "Wren");
    EXPECT_EQ(hidden->text(), "Yes") << "one broken key stops nobody else";
    EXPECT_EQ(log.count("tipId error: #12a"), 1);
}
