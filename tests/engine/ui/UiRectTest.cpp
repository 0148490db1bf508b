/*
 * Checks how anchors, pivot and offsets give a rectangle its size and place, and what it keeps
 * when the window or its parent changes.
 */
#include "engine/ui/UiRect.h"

#include "engine/ui/ScreenTest.h"

namespace {
using UiRectTest = ScreenTest;

UiRect& rectBelow(UiRect& parent) { return Object::create("part", &parent.object()).add<UiRect>(); }
}  // namespace

TEST_F(UiRectTest, HangsOnItsParent) {
    UiRect& sheet = canvas.rect();
    EXPECT_EQ(sheet.size(), Vec2(750, 1334));
    UiRect& bar = rectBelow(sheet);
    bar.setAnchors({0, 1}, {1, 1});
    bar.setPivot({0.5f, 1});
    // Spans the upper edge: 750 - 16 - 16 = 718 wide and 100 high, with its pivot at 1334 / 2 =
    // 667.
    bar.setOffsets({16, -100}, {-16, 0});
    EXPECT_EQ(bar.size(), Vec2(718, 100));
    EXPECT_EQ(bar.object().localPosition(), Vec2(0, 667));
    UiRect& corner = rectBelow(bar);
    corner.setAnchor({1, 0});
    corner.setAnchoredPosition({-10, 5});
    // The bar's lower right corner is at (359, 567), to which (-10, 5) is added.
    EXPECT_EQ(corner.object().position(), Vec2(349, 572));

    // The width stays 750, so the height becomes 750 * 800 / 375 = 1600.
    input.setScreen({375, 800});  // the window has another shape
    world.run(frame);
    EXPECT_EQ(sheet.size(), Vec2(750, 1600));
    EXPECT_EQ(corner.object().position(), Vec2(349, 705));
    EXPECT_EQ(corner.anchoredPosition(), Vec2(-10, 5));
    corner.object().setLocalPosition({0, -50});  // a tween moves the object itself
    // The anchor lies at (359, -100) from the bar's pivot, so (0, -50) is (-359, 50) from the
    // anchor.
    EXPECT_EQ(corner.anchoredPosition(), Vec2(-359, 50));
}

TEST_F(UiRectTest, TakesItsNewParentsMeasure) {
    UiRect& left = rectBelow(canvas.rect());
    left.setSize({200, 200});
    left.setAnchoredPosition({-100, 0});
    UiRect& right = rectBelow(canvas.rect());
    right.setSize({400, 100});
    right.setAnchoredPosition({100, 0});
    UiRect& part = rectBelow(left);
    part.fillParent();
    // With false the part is fitted anew to its new parent; without it, as for the label below,
    // the place in the world is kept.
    part.object().setParent(&right.object(), false);
    EXPECT_EQ(part.bounds(), (Rect{{-100, -50}, {300, 50}}));
    UiRect& label = rectBelow(left);
    label.object().setParent(&right.object());
    EXPECT_EQ(label.object().position(), Vec2(-100, 0)) << "it stays where it was seen";
}
