/*
 * Drags through a story of three pages and checks where it comes to rest, which pages have been
 * made and which were reported. A page is made one step ahead of the player, and a drag that is
 * too short springs back.
 */
#include "game/core/parts/PageView.h"

#include "engine/template/Template.h"
#include "engine/ui/ScreenTest.h"
#include "engine/ui/ScrollView.h"
#include "game/core/element.h"

using PageViewTest = ScreenTest;

TEST_F(PageViewTest, EndsOnAPageAndMakesTheNextOne) {
    const Template story(
        "story",
        element("PageView", {{"size", "400 600"}},
                {element("Template", {{"name", "defPage"}}, {element("Image", {{"size", "400 600"}})})}));
    PageView& view = *story.create(&canvas.object()).find<PageView>();
    std::vector<int> made, reached;
    // Set before InitPage, so that page 0 is reported as well.
    view.onPageChanged([&reached](int index) { reached.push_back(index); });
    view.InitPage(3, [&made](Object&, int index) { made.push_back(index); });
    // The content moves to the left as the pages go on, hence the minus.
    const auto shown = [&view] { return -view.find<ScrollView>()->content().anchoredPosition().x; };
    EXPECT_EQ(made, (std::vector{0, 1}));

    drag({150.0f, 0.0f}, {-150.0f, 0.0f});
    world.run(1.0f);
    EXPECT_FLOAT_EQ(shown(), 400.0f);
    EXPECT_EQ(made, (std::vector{0, 1, 2}));
    drag({0.0f, 0.0f}, {-100.0f, 0.0f});
    world.run(1.0f);
    EXPECT_FLOAT_EQ(shown(), 400.0f) << "not far enough";
    view.SetPageIndex(2);
    drag({150.0f, 0.0f}, {-150.0f, 0.0f});
    world.run(1.0f);
    EXPECT_FLOAT_EQ(shown(), 800.0f) << "the last one";
    // Neither the short drag nor the one beyond the end reports a page again.
    EXPECT_EQ(reached, (std::vector{0, 1, 2}));
}
