/*
 * Writes the same few numbers, a price and a day in several languages and compares them with the
 * customs of each. Config::Language is the shared state: it is set first, and the calls that
 * follow take their separators, signs and order from it.
 */
#include "game/core/language/localNumbers.h"

#include <gtest/gtest.h>

#include "game/core/Config.h"
#include "game/core/Util.h"
#include "game/core/language/GString.h"

TEST(LocalNumbers, AreWrittenAsTheLanguageDoes) {
    const std::tuple<const char*, const char*, const char*, const char*, const char*, const char*> cases[] = {
        {"15", "1.234.567", "-0,8\u00A0%", "0,99\u00A0$", "1,23M", "11.6.2024"},             // German
        {"14", "1\u00A0234\u00A0567", "-0,8\u00A0%", "0,99\u00A0$", "1,23M", "11/06/2024"},  // French
        {"1", "1,234,567", "-0.8%", "\u200F0.99\u00A0$", "1.23M", "11\u200F/6\u200F/2024"},  // Arabic
        {"37", "1.234.567", "-%0,8", "$0,99", "1,23M", "11.06.2024"},                        // Turkish
        {"36", "1,234,567", "-0.8%", "$0.99", "1.23M", "11/6/2567"},                         // Thai
        {"zh", "1,234,567", "-0.8%", "$0.99", "1.23M", "2024/6/11"},
        {"en", "1,234,567", "-0.8%", "$0.99", "1.23M", "11/06/2024"},
    };
    for (const auto& [language, power, share, price, amount, date] : cases) {
        Config::Language = language;
        EXPECT_EQ(Util::FormatPower(1'234'567), power) << language;
        EXPECT_EQ(localNumbers::percent(localNumbers::text(-0.8f)), share) << language;
        EXPECT_EQ(localNumbers::price("$0.99"), price) << language;
        EXPECT_EQ(Util::FormatNum(1'234'567), amount) << language;
        // This is midnight UTC, so a zone west of it would give the day before.
        EXPECT_EQ(localNumbers::date(1'718'064'000), date) << language;
    }
    // Three digits need no separator, and the minus must not count as a digit.
    EXPECT_EQ(Util::FormatPower(-123), "-123");
    EXPECT_EQ(Util::FormatPower(4821), Util::FormatNum(4821)) << "they stand beside each other";
}
