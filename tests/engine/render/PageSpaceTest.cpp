/*
 * Checks how strips of a given height are shared out among pages and when an emptied page is used
 * again.
 */
#include "engine/render/PageSpace.h"

#include <gtest/gtest.h>

TEST(PageSpace, FillsWhatIsLeftOfPagesBeforeItTakesNewOnes) {
    PageSpace space(100);
    const PageSpace::Strip first = space.take(60), second = space.take(70);
    const PageSpace::Strip small = space.take(30);
    // The first page has 40 left and the second 30, so a strip of 30 fits the second exactly.
    EXPECT_EQ(std::pair(small.page, small.y), std::pair(second.page, 70)) << "where the least is left over";
    space.giveBack(first);
    EXPECT_EQ(space.pagesInUse(), 1);
    space.take(100);
    EXPECT_EQ(space.pagesInUse(), 2) << "the free one has its turn again";
    space.giveBack(second);
    // The small strip still lies at 70, so the gap of 70 below it is filled again.
    EXPECT_EQ(space.take(70).page, second.page);
}
