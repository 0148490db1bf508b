/*
 * Checks that two sets of drawn shapes are compared shape by shape and that the areas reported are
 * those where something appeared, vanished or changed its place in the order. Letters stand for
 * squares in a row, and the areas are turned back into letters.
 */
#include "engine/render/DrawnShapes.h"

#include <gtest/gtest.h>

#include <string>

#include "engine/render/DrawList.h"

namespace {
// Squares stand 40 apart, so 'y' at 960 is the last that lies wholly on it.
constexpr Rect canvas{{0.0f, 0.0f}, {1000.0f, 1000.0f}};

// Each letter is a square at its place in the alphabet.
DrawnShapes shapes(const std::string& letters) {
    DrawList list;
    Picture picture;
    picture.page = 0;
    for (const char letter : letters)
        list.add(picture, {},
                 Rect::around({40.0f * static_cast<float>(letter - 'a'), 500.0f}, {10.0f, 10.0f}));
    return list.drawn();
}

std::vector<Rect> changes(const DrawnShapes& before, const DrawnShapes& now, const Rect& area = canvas) {
    std::vector<Rect> areas;
    before.changesTo(now, area, areas);
    return areas;
}

std::string changed(const std::string& before, const std::string& now) {
    std::string letters;
    for (const Rect& area : changes(shapes(before), shapes(now))) {
        // A width of 10 shows that areas of neighbours were not merged.
        EXPECT_FLOAT_EQ(area.width(), 10.0f);
        // Undoes the placing: a centre at 120 gives 3, which is 'd'.
        letters += static_cast<char>('a' + std::lround(area.centre().x / 40.0f));
    }
    // The order in which areas are reported is left open.
    std::ranges::sort(letters);
    return letters;
}
}  // namespace

TEST(DrawnShapes, TellWhereTheyDiffer) {
    EXPECT_EQ(changed("bcdefg", "bcdefg"), "");
    EXPECT_EQ(changed("bcdefg", "bcxefg"), "dx") << "where it was, and where it is now";
    EXPECT_EQ(changed("bcdefg", "bcdxefg"), "x") << "all others go on";
    EXPECT_EQ(changed("bcdefg", "cdefgh"), "bh");
    EXPECT_EQ(changed("bcd", "dbc"), "d") << "it lay above the others";
    // The square reaches from 35 to 45 and from 495 to 505, just within the given area.
    EXPECT_EQ(changes(shapes("b"), {}, {{30.0f, 490.0f}, {45.0f, 505.0f}}).size(), 1u);
}
