/*
 * Draws lists into a window without a display and checks the pixels that come back. The window and
 * the renderer are made once for all tests here, and the pages are shared as well, so figures are
 * added to what earlier tests left. Captured pixels begin at the canvas's left edge and count
 * downwards, while the canvas has 0 in its middle and counts upwards. Column 75 and row 133 are
 * therefore the middle.
 */
#include "engine/render/Renderer.h"

#include <gtest/gtest.h>

#include <cstdlib>

#include "engine/base/Log.h"

namespace {
// A window without a display and wider than a phone: of its pixels 150 show the canvas, five units each.
class RendererTest : public testing::Test {
protected:
    static void SetUpTestSuite() {
        // SDL chooses its driver when video starts, so this must come before the window is opened.
        setenv("SDL_VIDEODRIVER", "offscreen", 1);
        const Screen small{190, 267};
        window = Window::open("test", &small);
        if (window) renderer = std::make_unique<Renderer>(*window);
    }
    static void TearDownTestSuite() {
        // The renderer draws into the window and so has to go first.
        renderer.reset();
        window.reset();
    }
    // A failed assertion here keeps the test's body from running, where the missing renderer would
    // be used.
    void SetUp() override { ASSERT_TRUE(window) << "no OpenGL ES 3.0 here"; }

    // One colour with a dark outline, as all figures have.
    static Picture figure(const Color& color) {
        constexpr int side = 32;
        std::vector<std::uint8_t> pixels;
        for (int y = 0; y < side; ++y) {
            for (int x = 0; x < side; ++x) {
                // The distance to the nearest edge: 8 pixels of outline all round leave 16 by 16
                // of colour.
                const bool isOutline = std::min({x, y, side - 1 - x, side - 1 - y}) < 8;
                const Color& shown = isOutline ? Color::rgb(0x2A1633) : color;
                for (const float part : {shown.red, shown.green, shown.blue, 1.0f}) {
                    pixels.push_back(static_cast<std::uint8_t>(part * 255.0f));
                }
            }
        }
        Picture picture;
        picture.page = Pages::current().add(side).page;
        Pages::current().write(picture.page, 0, 0, side, side, pixels.data());
        constexpr float end = static_cast<float>(side) / Pages::size;
        // The lower corner has the greater y on the page, because the pixels were written from the
        // top row down.
        picture.area = {{0.0f, end}, {end, 0.0f}};
        picture.size = {side, side};
        return picture;
    }
    static float brightness(const Color& color) { return (color.red + color.green + color.blue) / 3.0f; }

    static inline std::unique_ptr<Window> window;
    static inline std::unique_ptr<Renderer> renderer;
};
}  // namespace

TEST_F(RendererTest, ShowsEachStateOfAFigure) {
    const Picture goblin = figure(Color::rgb(0x40B030));
    DrawList list;
    const Look all[]{looks::plain, looks::hit, looks::frozen, looks::grey};
    for (int i = 0; i < 4; ++i) {
        // 150 units apart are 30 pixels, so the centres lie in columns 30, 60, 90 and 120. A
        // figure is 28 pixels high, and its outline takes 7 of them at each edge.
        list.add(goblin, {}, Rect::around({-225.0f + 150.0f * static_cast<float>(i), 0.0f}, {140.0f, 140.0f}),
                 all[i]);
    }
    renderer->show(list);
    const Pixels seen = renderer->capture();
    const auto middle = [&seen](int column) { return seen.at(30 + 30 * column, 133); };
    // Row 124 is about 4 pixels inside the figure's edge, within the outline.
    const auto outline = [&seen](int column) { return seen.at(30 + 30 * column, 124); };
    EXPECT_NEAR(middle(0).green, 0.69f, 0.02f);
    EXPECT_LT(middle(0).blue, 0.3f);
    EXPECT_GT(brightness(middle(1)), 0.95f) << "a hit figure is nearly white";
    EXPECT_GT(middle(2).blue, middle(2).red + 0.2f) << "a frozen one is blue";
    EXPECT_FLOAT_EQ(middle(3).green, middle(3).red) << "a grey one has no colour";
    for (int column = 0; column < 4; ++column) EXPECT_LT(brightness(outline(column)), 0.25f) << column;
    // Saves the picture for a look by eye if the variable PICTURES names a folder.
    if (const char* folder = std::getenv("PICTURES")) seen.writePng(std::string(folder) + "/looks.png");
}

TEST_F(RendererTest, DrawsOnlyWhatIsNew) {
    // Takes a whole page before the figure is made; when it is removed below, the pages have
    // something to close up.
    const Pages::Strip other = Pages::current().add(Pages::size);
    const Picture red = figure(Color::rgb(0xFF0000));
    DrawList list;
    // Tells whether anything had to be drawn. The triangle stays the same in each call, so x alone
    // makes the difference.
    const auto show = [&](float x) {
        list.clear();
        list.add(red, {}, Rect::around({x, 0.0f}, {200.0f, 200.0f}));
        list.add(nullptr, {},
                 std::array<DrawList::Corner, 3>{
                     {{{300.0f, 0.0f}, {}}, {{375.0f, 0.0f}, {}}, {{375.0f, 75.0f}, {}}}});
        return renderer->show(list);
    };
    EXPECT_TRUE(show(0.0f));
    EXPECT_FALSE(show(0.0f));
    EXPECT_TRUE(show(5.0f));
    Pages::current().remove(other);
    Pages::current().fit({Pages::size, 64});  // pages move to another place and keep what they hold
    EXPECT_TRUE(show(6.0f));
    const Pixels seen = renderer->capture();
    EXPECT_EQ(seen.at(75, 133), Color(1.0f, 0.0f, 0.0f));
    EXPECT_EQ(seen.at(10, 10), Color(0.0f, 0.0f, 0.0f));
    // This pixel lies at about x = 362 and y = 15, inside the triangle, which is 62 high there.
    EXPECT_EQ(seen.at(147, 130), Color(1.0f, 1.0f, 1.0f)) << "a shape without a picture is white";
}

TEST_F(RendererTest, LeavesNoGapBesideWhatIsNew) {
    DrawList list;
    const auto addRect = [&list](const Rect& place, const Color& color) {
        // Goes round the rectangle, so that corners next to each other in the list share an edge.
        const Vec2 corners[]{place.min, {place.max.x, place.min.y}, place.max, {place.min.x, place.max.y}};
        std::array<DrawList::Corner, 4> shape;
        for (std::size_t i = 0; i < shape.size(); ++i) shape[i].place = corners[i];
        list.add(nullptr, {}, shape, {color});
    };
    // Two halves of a page meet within a row of pixels; what moves in the lower one ends in that row.
    for (const float x : {-50.0f, 0.0f}) {
        list.clear();
        addRect({{-375.0f, -0.5f}, {375.0f, 500.0f}}, Color::rgb(0xFF0000));
        addRect({{-375.0f, -500.0f}, {375.0f, -0.5f}}, Color::rgb(0xFF0000));
        addRect({{x, -100.0f}, {x + 50.0f, -1.5f}}, Color::rgb(0x00FF00));
        renderer->show(list);
    }
    // Row 133 spans y from 2.5 down to -2.5 and so holds both the seam at -0.5 and the green edge
    // at -1.5. Its middle, y = 0, belongs to the upper half and must stay pure red after only the
    // changed part was drawn again.
    EXPECT_EQ(renderer->capture().at(77, 133), Color(1.0f, 0.0f, 0.0f));
}
