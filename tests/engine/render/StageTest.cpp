/*
 * Checks what the stage draws in a frame: the order of sprites and groups, the news of coming into
 * view and leaving it, the handling of components that throw, and the camera. Sprites are marked
 * by the blue byte of their colour. A helper advances the world by a frame of no length and reads
 * the marks from back to front.
 */
#include "engine/render/Stage.h"

#include <gtest/gtest.h>

#include "engine/base/Log.h"
#include "engine/input/Input.h"
#include "engine/object/Object.h"
#include "engine/render/Camera.h"
#include "engine/render/SortingGroup.h"
#include "engine/render/Sprite.h"

namespace {
// Notes a plus for coming into view and a minus for leaving it, so repeated news would show.
class Watcher final : public Component {
public:
    std::string notes;

private:
    void onVisible(bool isVisible) override { notes += isVisible ? '+' : '-'; }
};

// Leaves the scopes out of balance in both ways: the end takes away a scope that the beginning
// never opened, and the drawing opens an invisible one and throws before closing it. The stage has
// to restore the list, or the next sprite would suffer.
class Faulty final : public Component {
    void onDrawBegin(DrawList&) override { throw std::runtime_error("no scope today"); }
    void onDrawEnd(DrawList& list) override { list.pop(); }
    void onDraw(DrawList& list) override {
        list.push().alpha = 0.0f;
        throw std::runtime_error("no picture today");
    }
};

class StageTest : public testing::Test {
protected:
    StageTest() {
        Input::current().setScreen({750, 1000});
        Stage::current();
        square.page = 0;
        square.size = {100.0f, 100.0f};
    }
    Sprite& sprite(char mark, Vec2 place, Object* parent = nullptr) {
        Object& object = Object::create(std::string(1, mark), parent);
        object.setLocalPosition(place);
        Sprite& made = object.add<Sprite>();
        // The sprites get a pointer to the one picture of the fixture.
        made.setPicture(&square);
        made.setColor(Color::rgb(static_cast<unsigned>(mark)));
        return made;
    }
    std::string seen() {
        world.advance(0.0f);
        std::string marks;
        DrawList& list = Stage::current().list();
        for (const DrawList::Vertex& corner : list.drawn().vertices) {
            const char mark = static_cast<char>(corner.tint[2]);
            if (marks.empty() || marks.back() != mark) marks += mark;
        }
        return marks;
    }

    World world;
    Picture square;
};
}  // namespace

TEST_F(StageTest, CreaturesFurtherDownAreNearerAndFiguresStayTogether) {
    Object& figure = Object::create("figure");
    figure.add<SortingGroup>().setSorting("creature", 0);
    figure.setPosition({0.0f, -1.0f});
    sprite('d', {0.0f, 0.5f}, &figure).setOrder(2);
    sprite('c', {0.0f, 3.0f}, &figure);
    sprite('e', {0.0f, -2.0f}).setSorting("creature", 0);
    sprite('b', {0.0f, 2.0f}).setSorting("creature", 0);
    sprite('a', {0.0f, -3.0f}).setSorting("ground", 5);
    // The ground layer puts a behind the rest despite its order and place. Among the creatures a
    // greater y is further back: b at 2, the figure at -1, e at -2. Within the figure the order
    // puts c before d, and c's own height of 3 does not move it out of the group.
    EXPECT_EQ(seen(), "abcde");
}

TEST_F(StageTest, TellsWhoComesIntoViewAndWhoLeavesIt) {
    Sprite& runner = sprite('a', {0.0f, 0.0f});
    Watcher& watcher = runner.object().add<Watcher>();
    // Two frames but a single plus: staying in view is not reported again.
    seen(), seen();
    EXPECT_EQ(watcher.notes, "+");
    runner.setPosition({50.0f, 0.0f});
    seen(), seen();
    EXPECT_EQ(watcher.notes, "+-");
    // The runner stays where it is; moving the view is enough to bring it back.
    Object::create("camera").add<Camera>().setPosition({50.0f, 0.0f});
    seen();
    EXPECT_EQ(watcher.notes, "+-+");
}

TEST_F(StageTest, OneThatFailsLeavesTheOthersAsTheyAre) {
    const Log::Catcher log;
    Object::create("faulty").add<Faulty>();
    sprite('a', {});
    EXPECT_EQ(seen(), "a");
    EXPECT_EQ(log.count("no picture today"), 1);
}

TEST_F(StageTest, TheCameraFollowsWithinItsBounds) {
    Camera& camera = Object::create("camera").add<Camera>();
    camera.setSize(5.0f);
    // The size is half the height: 5 makes 10 units high and, on a screen of 750 by 1000, 7.5
    // wide. That is 100 canvas units to one of the world.
    EXPECT_EQ(camera.visible(), Rect::around({}, {7.5f, 10.0f}));
    EXPECT_EQ(camera.toCanvas({1.0f, 2.0f}), Vec2(100.0f, 200.0f));
    EXPECT_EQ(camera.toWorld({100.0f, 200.0f}), Vec2(1.0f, 2.0f));
    Object& hero = Object::create("hero");
    camera.follow(&hero);
    camera.setBounds({{-10.0f, -4.0f}, {10.0f, 4.0f}});
    hero.setPosition({9.0f, 3.0f});
    world.advance(0.01f);
    // The hero is at 9, but the view is 3.75 wide to each side and must end at 10, which gives
    // 6.25. Its height of 10 does not fit into bounds of 8.
    EXPECT_EQ(camera.position(), Vec2(6.25f, 0.0f)) << "a view higher than its bounds stays in their middle";
}
