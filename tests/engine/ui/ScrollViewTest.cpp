/*
 * Scrolls lists by dragging and by setting positions and checks where their content comes to lie.
 * Distances are read through top(), which is 0 at the beginning and 1500 at the end, as 2000 units
 * of rows pass a window of 500. normalizedPosition runs the other way, from 1 at the beginning to
 * 0 at the end.
 */
#include "engine/ui/ScrollView.h"

#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Layout.h"
#include "engine/ui/ScreenTest.h"

namespace {
class ScrollViewTest : public ScreenTest {
protected:
    // 20 buttons, each 100 high, in a window of 500.
    ScrollViewTest() {
        VerticalLayout& rows = view.content().object().add<VerticalLayout>();
        rows.setFits(false, true);
        for (int i = 0; i < 20; ++i) {
            add<Button>("row", {{-200, -50}, {200, 50}}, &rows.object()).onClick([this, i] { clicked = i; });
        }
        // The layout sizes the content during a frame; before it there would be no 2000 units to
        // scroll.
        world.run(frame);
    }
    float top() { return view.content().object().localPosition().y - 250; }  // how far it is scrolled down

    ScrollView& view = add<ScrollView>("list", {{-200, -250}, {200, 250}});
    int clicked = -1;
};
}  // namespace

TEST_F(ScrollViewTest, ScrollsAlsoFromAButtonAndComesToRest) {
    EXPECT_EQ(view.content().size(), Vec2(400, 2000));
    drag({0, 0}, {0, 200}, 20);
    EXPECT_EQ(clicked, -1);
    const float atRelease = top();
    EXPECT_NEAR(atRelease, 200, 15);
    world.run(3.0f);
    const float atRest = top();
    EXPECT_GT(atRest, atRelease + 50) << "it rolls on";
    world.run(0.1f);
    EXPECT_EQ(top(), atRest);
    tap({0, 200});
    // The tap is 50 below the window's upper edge at 250. Scrolled to 280, for example, that is
    // 330 into the list, which is row 3.
    EXPECT_EQ(clicked, static_cast<int>((atRest + 50) / 100));
}

TEST_F(ScrollViewTest, GivesWayAtItsEdgesAndReturns) {
    press({0, 0});
    move({0, -100});
    // The finger goes down 400, but past the edge the list follows by less than 250.
    move({0, -400});
    EXPECT_LT(top(), -100);
    EXPECT_GT(top(), -250) << "less and less";
    EXPECT_GT(view.normalizedPosition().y, 1);
    world.run(0.5f);  // held still
    release({0, -400});
    world.run(1.0f);
    EXPECT_NEAR(top(), 0, 0.01f);
    view.setVerticalPosition(0);
    EXPECT_EQ(top(), 1500);
    // 1.5 times the 1500 that can be scrolled, so 750 past the end, from where it springs back.
    view.setVerticalPosition(-0.5f);
    EXPECT_EQ(top(), 2250);
    world.run(1.0f);
    EXPECT_NEAR(top(), 1500, 0.01f);
    view.content().object().child(0)->setActive(false);
    world.run(frame);
    EXPECT_NEAR(top(), 1400, 0.01f) << "the list has become shorter";
}

TEST_F(ScrollViewTest, ShowsTheBeginningOfWhatATemplateBringsWhileThatGrows) {
    Object& box = add<Image>("box", {{-200, -250}, {200, 250}}).object();
    add<Image>("rows", {{-200, -50}, {200, 50}}, &box);
    ScrollView& list = box.add<ScrollView>();
    list.content().setSize({400, 2000});
    world.run(frame);
    EXPECT_EQ(list.normalizedPosition().y, 1);
}

TEST_F(ScrollViewTest, LeavesTheOtherDirectionToTheViewAround) {
    Object& row = *view.content().object().child(1);
    ScrollView& strip = add<ScrollView>("strip", {{-200, -50}, {200, 50}}, &row);
    strip.setDirections(true, false);
    strip.content().setSize({1000, 100});
    strip.content().setAnchoredPosition({300, 0});
    drag({0, 100}, {0, 200}, 20);
    EXPECT_NEAR(top(), 100, 15);
    EXPECT_EQ(strip.normalizedPosition().x, 0);
    world.run(3.0f);
    // Back to the beginning, so that the strip lies at y = 100 again. The next drag covers 200 of
    // its 1000 - 400 = 600 units, a third and thus just above 0.3.
    view.setVerticalPosition(1);
    drag({100, 100}, {-100, 100}, 20);
    EXPECT_EQ(top(), 0);
    EXPECT_GT(strip.normalizedPosition().x, 0.3f);
}
