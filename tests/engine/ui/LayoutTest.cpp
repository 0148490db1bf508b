/*
 * Arranges rows, columns and grids of parts and compares the places or sizes that result. Changes
 * take effect when the world runs a frame or Layout::arrangeAll is called, so the expectations
 * come after one of these. Later tests nest layouts or leave too little room, where parent and
 * parts have to agree on sizes.
 */
#include "engine/ui/Layout.h"

#include "engine/ui/Image.h"
#include "engine/ui/ScreenTest.h"
#include "engine/ui/Text.h"

namespace {
class LayoutTest : public ScreenTest {
protected:
    // Lower left corners of the parts, seen from that of the layout.
    std::string placesIn(const Layout& layout) {
        // Inactive parts are left out, so the string lists what takes up room, in sibling order.
        std::string places;
        for (const Object* part : layout.object().children()) {
            if (!part->isActive()) continue;
            const Vec2 place = part->find<UiRect>()->bounds().min - layout.rect().bounds().min;
            places += std::to_string(std::lround(place.x)) + "," + std::to_string(std::lround(place.y)) + " ";
        }
        return places;
    }
    void addParts(Layout& layout, int count) {
        for (int i = 0; i < count; ++i) add<Image>("part", {{0, 0}, {100, 40}}, &layout.object());
    }
};
constexpr Rect room{{0, 0}, {400, 300}};
}  // namespace

TEST_F(LayoutTest, ArrangesAndFollowsChanges) {
    VerticalLayout& column = add<VerticalLayout>("column", room);
    column.setSpacing(10);
    // Left 5, bottom 6, right 7, top 8. The first part, 40 high, stands at 300 - 8 - 40 = 252, the
    // next 40 + 10 lower.
    column.setPadding(5, 6, 7, 8);
    column.setAlign(Align::Left, VerticalAlign::Top);
    addParts(column, 3);
    world.run(frame);
    EXPECT_EQ(placesIn(column), "5,252 5,202 5,152 ");
    column.object().child(0)->find<UiRect>()->setHeight(60);
    column.object().child(1)->setActive(false);
    world.run(frame);
    EXPECT_EQ(placesIn(column), "5,232 5,182 ");
    column.object().child(2)->setSiblingIndex(0);
    column.setAlign(Align::Right, VerticalAlign::Bottom);
    // Spare height is shared equally on top of each part's own: 300 - 14 - 10 - 40 - 60 = 176
    // gives 88 each, so heights of 128 and 148. The lower part stands at 6, the upper at 6 + 148 +
    // 10 = 164.
    column.setStretchesParts(false, true);
    world.run(frame);
    EXPECT_EQ(placesIn(column), "293,164 293,6 ");
    column.object().child(0)->setParent(&canvas.object());
    world.run(frame);
    EXPECT_EQ(placesIn(column), "293,6 ");

    GridLayout& grid = add<GridLayout>("grid", room);
    // Three columns take 340 of 400 and a fourth would not fit; the 60 left over are halved, hence
    // x = 30. Two rows need 90, the height the grid fits itself to.
    grid.setCells({100, 40}, {20, 10});
    grid.setFits(false, true);
    addParts(grid, 5);
    world.run(frame);
    EXPECT_EQ(placesIn(grid), "30,50 150,50 270,50 30,0 150,0 ");
}

TEST_F(LayoutTest, GivesBackWhatItTookWhenAnotherPartComes) {
    HorizontalLayout& row = add<HorizontalLayout>("row", room);
    row.setStretchesParts(true, false);
    addParts(row, 2);
    Object& second = *row.object().child(1);
    const auto widthOfFirst = [&] { return row.object().child(0)->find<UiRect>()->size().x; };
    world.run(frame);
    const float shared = widthOfFirst();
    // The first part grows from 200 to 400 and must return to 200, so its own width of 100 has to
    // outlast the stretching.
    second.setActive(false);
    world.run(frame);
    EXPECT_EQ(widthOfFirst(), 2 * shared);
    second.setActive(true);
    world.run(frame);
    EXPECT_EQ(widthOfFirst(), shared);
}

TEST_F(LayoutTest, GrowsWithItsTexts) {
    VerticalLayout& page = add<VerticalLayout>("page", room);
    page.setFits(false, true);
    page.setStretchesParts(true, false);
    HorizontalLayout& row = add<HorizontalLayout>("row", room, &page.object());
    row.setFits(false, true);
    row.setSizesParts(false, true);
    Text& text = add<Text>("text", {{0, 0}, {150, 10}}, &row.object());
    world.run(frame);
    text.setText("one");
    // Works without a frame: the text's new height must reach the page through the row in this one
    // call.
    Layout::arrangeAll();
    const float line = text.rect().size().y;
    EXPECT_GT(line, 20);
    EXPECT_EQ(page.rect().size(), Vec2(400, line));
    text.setText("many words that need more than one line for themselves");
    world.run(frame);
    EXPECT_EQ(text.rect().size().x, 150);
    EXPECT_GT(page.rect().size().y, 3 * line);
    EXPECT_EQ(page.rect().size().y, text.rect().size().y);
}

TEST_F(LayoutTest, LetsTheWidestPartGiveWayInARowWithoutRoom) {
    HorizontalLayout& row = add<HorizontalLayout>("row", {{0, 0}, {200, 40}});
    row.setSizesParts(true, false);
    row.setSpacing(10);
    Text& price = add<Text>("price", {{0, 0}, {10, 40}}, &row.object());
    Text& word = add<Text>("word", {{0, 0}, {10, 40}}, &row.object());
    price.setText("9");
    word.setText("so many letters that they never fit");
    world.run(frame);
    EXPECT_EQ(price.rect().size().x, price.preferredSize(0).x);
    EXPECT_FLOAT_EQ(word.rect().size().x, 190 - price.rect().size().x);
    EXPECT_FLOAT_EQ(word.rect().bounds().max.x, row.rect().bounds().max.x);

    // Two layouts set this row's width: its own fit wants that of the text, while the outer row
    // has less to give. The outer one has to win without the two taking turns.
    HorizontalLayout& prices = add<HorizontalLayout>("prices", {{0, 0}, {10, 40}}, &row.object());
    prices.setSizesParts(true, false);
    prices.setFits(true, false);
    add<Text>("many", {{0, 0}, {10, 40}}, &prices.object())
        .setText("so many prices that they never fit either");
    word.object().setActive(false);
    const Log::Catcher log;
    world.run(frame);
    EXPECT_FLOAT_EQ(prices.rect().size().x, 190 - price.rect().size().x);
    EXPECT_TRUE(log.errors().empty()) << "they come to rest";
}

TEST_F(LayoutTest, LetsTheHighestPartGiveWayInAColumnWithoutRoom) {
    VerticalLayout& column = add<VerticalLayout>("column", {{0, 0}, {200, 80}});
    column.setSizesParts(false, true);
    Text& advice = add<Text>("advice", {{0, 0}, {200, 10}}, &column.object());
    Text& price = add<Text>("price", {{0, 0}, {200, 10}}, &column.object());
    advice.setText("so many words that they would need more lines than there is room for above a price");
    price.setText("9");
    world.run(frame);
    // The price keeps the height it prefers at a width of 200; the advice above shrinks, so that
    // the price still ends at the lower edge.
    EXPECT_EQ(price.rect().size().y, price.preferredSize(200).y);
    EXPECT_FLOAT_EQ(advice.rect().size().y, 80 - price.rect().size().y);
    EXPECT_FLOAT_EQ(price.rect().bounds().min.y, column.rect().bounds().min.y);
}
