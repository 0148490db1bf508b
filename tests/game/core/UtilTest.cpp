/*
 * Pins down the shared helpers: short texts for numbers and times, prices read from text, flags,
 * attribute sums, text patterns, plane geometry and files in the data folder. Most tests are
 * tables of input and expected result, with the edge cases among the rows. The file tests point
 * the data folder at a temporary one, and the last also sets the Util::account hook, which decides
 * whose folder a text goes to.
 */
#include "game/core/Util.h"

#include <gtest/gtest.h>

#include "engine/base/Log.h"
#include "engine/storage/Files.h"
#include "engine/storage/TemporaryFolder.h"
#include "game/core/language/GString.h"

TEST(Util, WritesNumbersShort) {
    // Numbers are shortened from 10000 on and cut, not rounded: 999999 gives 999K and not 1000K.
    // Millions keep two decimals, and negative numbers stay as they are.
    const std::pair<int, const char*> cases[] = {
        {9999, "9999"},     {10000, "10K"},     {999999, "999K"},        {1234567, "1.23M"},
        {-20000, "-20000"}, {1000000, "1.00M"}, {2147483647, "2147.48M"}};
    for (const auto& [number, text] : cases) EXPECT_EQ(Util::FormatNum(number), text);
}

TEST(Util, WritesTimes) {
    // 3725 seconds are 1 hour, 2 minutes and 5 seconds. Without hours the minutes run past 59,
    // giving 62:05, and hours may take three digits.
    EXPECT_EQ(Util::TimeString(3725, true), "01:02:05");
    EXPECT_EQ(Util::TimeString(3725, false), "62:05");
    EXPECT_EQ(Util::TimeString(360000, true), "100:00:00");
    EXPECT_EQ(Util::TimeString(-5, false), "00:00") << "a countdown that is over";
}

TEST(Util, ReadsPricesOfEveryShop) {
    // The currency may stand on either side, a comma only groups thousands, and a text without
    // digits counts as 0.
    const std::pair<const char*, float> cases[] = {{"$4.99", 4.99f},    {"US$1,234.56", 1234.56f},
                                                   {"12.99 €", 12.99f}, {"¥648", 648.0f},
                                                   {"free", 0.0f},      {"", 0.0f}};
    for (const auto& [text, price] : cases) EXPECT_FLOAT_EQ(Util::GetPriceFromString(text), price) << text;
}

TEST(Util, KeepsFlagsInANumber) {
    // Bits count from 1: 5 is binary 101, so bit 1 is set and bit 2 is not.
    EXPECT_TRUE(Util::GetBit(5, 1));
    EXPECT_FALSE(Util::GetBit(5, 2));
    // Bit 32 is the sign, so setting it alone gives the smallest int. That is written as a
    // difference because 2147483648 does not fit into an int.
    EXPECT_EQ(Util::SetBit(0, 32, true), -2147483647 - 1);
    EXPECT_EQ(Util::SetBit(-1, 1, false), -2);
    const Log::Catcher log;
    EXPECT_TRUE(Util::GetBit(1, 33)) << "wraps, as stored flags rely on it";
    EXPECT_EQ(log.errors().size(), 1u);
}

TEST(Util, AddsAttributesAndMultipliesTheFactor) {
    OrderedMap<int, float> sum, more;
    // Attribute 22 is a factor, so adding it twice gives 1.5 * 1.5 = 2.25 and not 3. A missing
    // factor counts as 1, a missing ordinary attribute as 0.
    more[22] = 1.5f;
    more[3] = 10.0f;
    Util::AttrAdd(sum, more);
    Util::AttrAdd(sum, more);
    EXPECT_FLOAT_EQ(sum[22], 2.25f);
    EXPECT_FLOAT_EQ(sum[3], 20.0f);
}

TEST(GString, FillsInWhatIsThere) {
    EXPECT_EQ(GString::Format("{0} of {1}: {0}%", 7, "Wren"), "7 of Wren: 7%");
    EXPECT_EQ(GString::Format("{0} {1} {x} {", 0.5f), "0.5 {1} {x} {")
        << "a server's text may ask for too much";
    // Doubled braces stand for single ones, and a text that was filled in is not searched for
    // places again.
    EXPECT_EQ(GString::Format("{{0}} {0}", std::string("{0}")), "{0} {0}");
}

// ---- geometry ----

TEST(Util, FindsAngles) {
    // Angles are in degrees, counted from the x axis towards y. Two equal points give -90, not 0.
    const std::pair<Vec2, float> cases[] = {
        {{1, 1}, 45}, {{0, 1}, 90}, {{0, -1}, -90}, {{0, 0}, -90}, {{-1, 0}, 180}};
    for (const auto& [to, angle] : cases)
        EXPECT_FLOAT_EQ(Util::getAngle2D({}, to), angle) << to.x << ' ' << to.y;
    const Vec2 turned = Util::VectorRotate({2, 0}, radians(90));
    // The cosine of 90 degrees is not exactly 0 in floats, so x needs a tolerance.
    EXPECT_NEAR(turned.x, 0.0f, 1e-6f);
    EXPECT_FLOAT_EQ(turned.y, 2.0f);
}

TEST(Util, PushesAsideToWhereTheOtherIs) {
    // The result is the third vector turned by a right angle with its length of 3 kept. The second
    // point decides the side: above the line gives (0, 3), below it (0, -3).
    EXPECT_EQ(Util::GetNormalDir({}, {1, 5}, {3, 0}), Vec2(0, 3));
    EXPECT_EQ(Util::GetNormalDir({}, {1, -5}, {3, 0}), Vec2(0, -3));
}

TEST(Util, FindsWhereEnemiesComeFrom) {
    const Rect view{{-10, -5}, {10, 5}};
    // The strips are 5 deep and lie just outside the view. Going (1, 1) leaves the view at (5, 5),
    // so the strip above is centred there and spans x from -5 to 15. Those at the sides do not
    // shift: (-2, 0.5) still covers the whole height. A way through the corner, like (2, 1),
    // counts as a side.
    const std::tuple<const char*, Vec2, Rect> cases[] = {
        {"right", {1, 0}, {{10, -5}, {15, 5}}},  {"left", {-2, 0.5f}, {{-15, -5}, {-10, 5}}},
        {"above", {0, 1}, {{-10, 5}, {10, 10}}}, {"below", {0, -3}, {{-10, -10}, {10, -5}}},
        {"aside", {1, 1}, {{-5, 5}, {15, 10}}},  {"a corner", {2, 1}, {{10, -5}, {15, 5}}},
    };
    for (const auto& [why, direction, strip] : cases) {
        const std::optional<Rect> found = Util::GetSpawnRect(direction, view);
        ASSERT_TRUE(found) << why;
        EXPECT_EQ(*found, strip) << why;
        // Moving the view must move the strip by the same amount, so nothing may depend on the
        // view lying around the origin.
        const Vec2 away{100, 50};
        EXPECT_EQ(Util::GetSpawnRec2(direction, {view.min + away, view.max + away}),
                  (Rect{strip.min + away, strip.max + away}))
            << why;
    }
    EXPECT_FALSE(Util::GetSpawnRect({0, 0}, view));
}

TEST(Util, FindsTheBorderOnTheWayOut) {
    const Rect border{{0, 0}, {4, 2}};
    EXPECT_EQ(Util::GetIntersectPoint({2, 1}, {2, 9}, border), Vec2(2, 2));
    EXPECT_EQ(Util::GetIntersectPoint({2, 1}, {-2, 1}, border), Vec2(0, 1));
    // Both ends are inside, so the border is not crossed and there is no point to return.
    EXPECT_FALSE(Util::GetIntersectPoint({1, 1}, {2, 1}, border));
}

TEST(Util, CopiesFindsAndDeletesFilesOfTheDataFolder) {
    const TemporaryFolder folder;
    const Log::Catcher log;
    Files::setDataFolder(folder.path());
    Files::writeData("album/2026/wren", "a picture");
    EXPECT_TRUE(Util::Copy2Persistent("album/2026/wren", "album/finch"));
    // A copy whose source does not exist must leave the earlier target as it was, which the next
    // line checks.
    EXPECT_FALSE(Util::Copy2Persistent("album/nobody", "album/finch"));
    EXPECT_EQ(Files::readData("album/finch"), "a picture");
    EXPECT_TRUE(Util::DirectoryContainsPrefix("album", "20"));
    EXPECT_FALSE(Util::DirectoryContainsPrefix("album", "fin")) << "a file";
    EXPECT_TRUE(Util::DeleteAllFile("album"));
    EXPECT_FALSE(Files::readData("album/2026/wren"));
    // DeleteAllFile removes files at any depth but keeps the folders, while DeleteCacheRoot takes
    // the folder as well.
    EXPECT_TRUE(Util::DirectoryContainsPrefix("album", "2026"));
    EXPECT_TRUE(Util::DeleteCacheRoot("album"));
    for (const char* gone : {"album", "../elsewhere"}) {
        EXPECT_FALSE(Util::DeleteAllFile(gone));
        EXPECT_FALSE(Util::DeleteCacheRoot(gone));
        EXPECT_FALSE(Util::DirectoryContainsPrefix(gone, ""));
    }
}

TEST(Util, KeepsEncryptedTextsForEachAccount) {
    const TemporaryFolder folder;
    const Log::Catcher log;
    Files::setDataFolder(folder.path());
    std::optional<Util::Account> who;
    // The hook reads the local variable by reference, so the test can switch accounts by changing
    // who. It has to be taken out again before the function ends.
    Util::account = [&who] { return who; };
    EXPECT_FALSE(Util::WriteFile("notes", "Wren"));
    EXPECT_EQ(log.count("尚未登录"), 1);

    who = {3, "77"};
    // Lengths of 0, 15 and 16 bytes lie at the edges of a 16 byte block, and the last text has
    // three bytes to a character.
    for (const char* text : {"", "fifteen letters", "sixteen letters!", "羽毛笔"}) {
        EXPECT_TRUE(Util::WriteFile("notes", text));
        EXPECT_EQ(Util::ReadDecryptedText("notes"), text);
    }
    // The file lies in a folder named after both parts of the account, 3-77, so user 78 finds
    // nothing there.
    EXPECT_EQ(Files::readData("3-77/notes")->find("羽"), std::string::npos);
    EXPECT_TRUE(Util::SaveFileExists("notes"));
    who->user = "78";
    EXPECT_EQ(Util::ReadDecryptedText("notes"), std::nullopt);
    EXPECT_FALSE(Util::SaveFileExists("notes"));

    // The user becomes part of a path, so an empty name, a step upwards and a backslash are all
    // refused. The same goes for the file name below.
    for (const char* user : {"", "77/..", "7\\7"}) {
        who->user = user;
        EXPECT_FALSE(Util::WriteFile("notes", "Wren")) << user;
    }
    who->user = "77";
    EXPECT_FALSE(Util::WriteFile("../notes", "Wren"));
    Util::account = nullptr;
}
