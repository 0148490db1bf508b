/*
 * Checks the small value types and number helpers of the engine at their edges: halves, overflow,
 * reversed ends, malformed text and erased keys.
 */
#include <gtest/gtest.h>

#include <climits>
#include <cmath>

#include "engine/base/Color.h"
#include "engine/base/OrderedMap.h"
#include "engine/base/Random.h"
#include "engine/base/numbers.h"

TEST(Numbers, RoundEachInItsWay) {
    // Columns after the value: half to even, down, up, towards zero. Halves go to the even
    // neighbour, so 2.5 gives 2 and 3.5 gives 4. What exceeds an int stops at INT_MAX.
    const std::tuple<double, int, int, int, int> cases[] = {
        {2.5, 2, 2, 3, 2},
        {3.5, 4, 3, 4, 3},
        {-2.5, -2, -3, -2, -2},
        {2.4999, 2, 2, 3, 2},
        {1e20, INT_MAX, INT_MAX, INT_MAX, INT_MAX},
    };
    for (const auto& [value, half, down, up, cut] : cases) {
        EXPECT_EQ(roundHalfEven(value), half) << value;
        EXPECT_EQ(roundDown(value), down) << value;
        EXPECT_EQ(roundUp(value), up) << value;
        EXPECT_EQ(cutToZero(value), cut) << value;
    }
    EXPECT_EQ(roundDown(std::nan("")), 0);
}

TEST(Numbers, ReadAsAPersonWritesThem) {
    // Seven digits count, so 0.79999995 reads as 0.8 and 1234567 stays whole, while 1e7 has eight
    // and gets an exponent.
    const std::pair<float, const char*> texts[] = {
        {0.79999995f, "0.8"}, {12.5f, "12.5"},         {-0.0f, "0"},
        {1e7f, "1E+07"},      {1234567.0f, "1234567"}, {0.0001f, "0.0001"}};
    for (const auto& [value, text] : texts) EXPECT_EQ(numberText(value), text);

    EXPECT_EQ(parseInt(" +12 "), 12);
    EXPECT_EQ(parseFloat("0.25"), 0.25f);
    for (const char* wrong : {"", "1,5", "12a", "99999999999", "+-3", "nan"}) {
        EXPECT_FALSE(parseInt(wrong)) << wrong;
    }
    EXPECT_FALSE(parseFloat("1,5"));
    EXPECT_FALSE(parseFloat("inf"));
}

TEST(Random, StaysWithinItsEndsAndRepeats) {
    Random random(7), again(7);
    bool sawFirst = false, sawLast = false;
    for (int i = 0; i < 1000; ++i) {
        // The ends may come in either order. The lower one is included and the upper one is not,
        // so -2 to 2 can come up.
        const int drawn = random.between(3, -2);
        EXPECT_EQ(drawn, again.between(3, -2));
        ASSERT_TRUE(drawn >= -2 && drawn < 3);
        sawFirst |= drawn == -2;
        sawLast |= drawn == 2;
    }
    EXPECT_TRUE(sawFirst && sawLast);
    EXPECT_EQ(random.below(0), 0);
}

TEST(OrderedMap, IsWalkedAsItWasFilled) {
    OrderedMap<int, int> map;
    for (const int key : {5, 1, 9, 3}) map[key] = key * 10;
    // A new value leaves key 1 in its place, but key 5, erased and put in again, moves to the end.
    map[1] = 11;
    EXPECT_TRUE(map.erase(5));
    map[5] = 0;
    std::vector<int> keys;
    for (const auto& [key, value] : map) keys.push_back(key);
    EXPECT_EQ(keys, (std::vector{1, 9, 3, 5}));
    EXPECT_EQ(*map.find(3), 30);
    EXPECT_EQ(map.find(7), nullptr);
}

TEST(Color, ReadsWhatTextsWrite) {
    EXPECT_EQ(Color::parse("#FF000080")->red, 1.0f);
    // The fourth pair is alpha: 0x80 is 128 of 255, about 0.502.
    EXPECT_NEAR(Color::parse("#FF000080")->alpha, 0.5f, 0.01f);
    EXPECT_EQ(Color::parse("green"), Color::rgb(0x008000));
    for (const char* wrong : {"", "#12345", "#GG0000", "greenish"})
        EXPECT_FALSE(Color::parse(wrong)) << wrong;
}
