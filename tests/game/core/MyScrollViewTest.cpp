/*
 * Shows long lists in a scroll view and checks that a few cells are used again for whatever is in
 * sight. The fixture names each cell after its item, so seen can read from the cells' names and
 * places what the player would see. Each show hands the list over anew and runs a frame, after
 * which the tests scroll, show again or resize the window.
 */
#include "game/core/parts/MyScrollView.h"

#include <gtest/gtest.h>

#include <numeric>

#include "engine/object/World.h"
#include "engine/template/Template.h"
#include "engine/ui/ScrollView.h"
#include "game/core/element.h"

namespace {
// A cell of 100 and the rowDistance of 10.
constexpr float step = 110.0f;  // from one row to the next

class MyScrollViewTest : public testing::Test {
protected:
    MyScrollViewTest() {
        list = panel.create().find<MyScrollView>();
        view = list->find<ScrollView>();
    }
    void show(int count, int columns = 1, int first = 0) {
        // Item n has the value n, so that a cell's name is also its index.
        std::vector<int> items(static_cast<std::size_t>(count));
        std::iota(items.begin(), items.end(), 0);
        const auto setName = [this](Object& cell, int item) {
            cell.setName(std::to_string(item));
            ++fills;
        };
        list->SetParam(items, setName, columns, first);
        world.run(0.02f);
    }
    // The content is moved directly, and the tiny turn of the wheel lets the view take note of it.
    void scrollTo(float place) {
        view->content().setAnchoredPosition({0.0f, place});
        ScrollView::turnWheel(view->object(), {0.0f, -0.001f});
    }
    int cells() const { return view->content().object().childCount(); }
    // Which items stand in the window, in part at least; -1 for a gap.
    std::vector<int> seen() {
        const Rect window = view->viewport().bounds();
        std::vector<std::pair<float, int>> found;
        for (const Object* cell : view->content().object().children()) {
            const Rect area = cell->find<UiRect>()->bounds();
            // Sorts by rows from the top and within a row from the left. The factor 1000 keeps a
            // step of 110 between rows far above any x in a window 360 wide.
            if (cell->isActive() && area.overlaps(window))
                found.emplace_back(-area.max.y * 1000.0f + area.min.x, std::stoi(cell->name()));
        }
        std::sort(found.begin(), found.end());
        std::vector<int> items;
        for (const auto& [place, item] : found) items.push_back(item);
        return items;
    }
    static std::vector<int> from(int first, int last) {
        std::vector<int> items(static_cast<std::size_t>(last - first + 1));
        std::iota(items.begin(), items.end(), first);
        return items;
    }

    World world;
    // A window of 1000 units with cells of 100.
    const Template panel{
        "panel",
        element("MyScrollView", {{"size", "360 1000"}, {"rowDistance", "10"}, {"columnDistance", "10"}},
                {element("Template", {{"name", "itemPrefab"}}, {element("Panel", {{"size", "100 100"}})})})};
    MyScrollView* list = nullptr;
    ScrollView* view = nullptr;
    int fills = 0;
};
}  // namespace

TEST_F(MyScrollViewTest, ShowsTenThousandRowsWithTheCellsThatFit) {
    show(10'000);
    // At most ten rows can touch the window, (1000 + 100) / 110 = 10, and there is one row of
    // cells more.
    EXPECT_EQ(cells(), 11);
    EXPECT_EQ(seen(), from(0, 8));
    fills = 0;
    // 165 units push only row 0 out of sight, so its cell alone gets a new item.
    scrollTo(1.5f * step);
    EXPECT_EQ(fills, 1) << "only what comes into sight is filled";
    scrollTo(5000.5f * step);  // a fling
    EXPECT_EQ(seen(), from(5000, 5009));
    // Far beyond either end the list stops at its last or first item.
    scrollTo(1e9f);
    EXPECT_EQ(seen().back(), 9999);
    scrollTo(-500.0f);
    EXPECT_EQ(seen().front(), 0);
    EXPECT_EQ(cells(), 11);
}

TEST_F(MyScrollViewTest, StaysInPlaceWhenTheListIsShownAgain) {
    show(100, 3);
    EXPECT_EQ(cells(), 33);
    scrollTo(4.5f * step);
    // GetStartIndex gives the first item of a row, 4 * 3 = 12. The half row scrolled beyond it
    // must be kept each time, else the list would creep with every refresh.
    for (int again = 0; again < 3; ++again) show(100, 3, list->GetStartIndex());
    EXPECT_EQ(list->GetStartIndex(), 12);
    EXPECT_NEAR(view->content().anchoredPosition().y, 4.5f * step, 0.5f);
    EXPECT_EQ(list->GetItemByIdx(13)->name(), "13");
    // Item 90 is far outside the window and has no cell.
    EXPECT_EQ(list->GetItemByIdx(90), nullptr);

    // 50 / 3 is row 16, which begins with item 48.
    show(100, 3, 50);
    EXPECT_EQ(seen().front(), 48) << "the row of item 50";
    // Three cells need 3 * 100 + 2 * 10 = 320 of the 360 units, and a fourth would need 430.
    show(4, 9, list->GetStartIndex());
    EXPECT_EQ(seen(), from(0, 3)) << "only three columns fit, and the window returns to what is left";
    show(0);
    EXPECT_EQ(seen(), std::vector<int>());
}

TEST_F(MyScrollViewTest, FillsAWindowThatGrows) {
    show(0);
    EXPECT_EQ(seen(), std::vector<int>());
    show(100);
    // The window grows without another SetParam, and the list has to add cells by itself: row 13
    // begins near 1430, row 14 beyond 1500.
    list->rect().setHeight(1500.0f);
    world.run(0.02f);
    EXPECT_EQ(seen(), from(0, 13));
}
