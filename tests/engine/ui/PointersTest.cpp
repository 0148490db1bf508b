/*
 * Checks which control a touch reaches and which hooks it calls. Buttons made by addButton append
 * their names to `clicked`, and clickedAt empties that string before its tap, so it returns what
 * this one tap did. Plain taps go on appending, which lets the double tap test count across
 * several.
 */
#include "engine/ui/touch/Pointers.h"

#include "engine/base/Log.h"
#include "engine/ui/Button.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/Image.h"
#include "engine/ui/RectMask.h"
#include "engine/ui/ScreenTest.h"

namespace {
class PointersTest : public ScreenTest {
protected:
    Button& addButton(const char* name, const Rect& place, Object* parent = nullptr) {
        Button& button = add<Button>(name, place, parent);
        // Keeps the pointer, not a copy of the text, so the name must outlive the button, as a
        // literal does.
        button.onClick([this, name] { clicked += name; });
        return button;
    }
    std::string clickedAt(Vec2 place) {
        clicked.clear();
        world.run(0.4f);  // or it would be a double tap
        tap(place);
        return clicked;
    }
    std::string clicked;
};

constexpr Rect wide{{-200, -200}, {200, 200}};

class Listener : public Component {
public:
    std::string heard;

private:
    void onPointerEnter(const Pointer&) override { heard += "enter "; }
    void onPointerLeave(const Pointer&) override { heard += "leave "; }
    void onPointerDown(const Pointer& pointer) override {
        heard += "down" + std::to_string(pointer.finger) + " ";
    }
    void onPointerUp(const Pointer&) override { heard += "up "; }
    void onPointerClick(const Pointer&) override { heard += "click "; }
};
}  // namespace

TEST_F(PointersTest, ReachWhatIsInFront) {
    Button& back = addButton("back", wide);
    addButton("front", {{0, -200}, {200, 200}});
    EXPECT_EQ(clickedAt({-100, 0}), "back");
    EXPECT_EQ(clickedAt({100, 0}), "front");
    // 9 lies past the last sibling and counts as the end, which is in front.
    back.object().setSiblingIndex(9);
    EXPECT_EQ(clickedAt({100, 0}), "back");
    addButton("above", wide, &Canvas::at(300).object());
    EXPECT_EQ(clickedAt({100, 0}), "above");
    Canvas::at(300).setOrder(-1);
    EXPECT_EQ(clickedAt({100, 0}), "back");
    Image& cover = add<Image>("cover", wide, &Canvas::at(999).object());
    EXPECT_EQ(clickedAt({100, 0}), "");
    // The cover catches the tap although it has no handler; back, front and above are still listed
    // with it, which makes 4.
    EXPECT_EQ(Pointers::hitsAt({100, 0}).size(), 4u);
    cover.setCatchesTouches(false);
    EXPECT_EQ(clickedAt({100, 0}), "back");
}

TEST_F(PointersTest, PassWhatGroupsAndMasksLeaveOut) {
    Object& page = add<CanvasGroup>("page", wide).object();
    CanvasGroup& group = *page.find<CanvasGroup>();
    page.add<RectMask>();
    // Reaches from 100 to 300 while the page and its mask end at 200, so 190 meets it and 210 does
    // not.
    addButton("button", {{100, -50}, {300, 50}}, &page);
    EXPECT_EQ(clickedAt({190, 0}), "button");
    EXPECT_EQ(clickedAt({210, 0}), "") << "cut off by the mask";
    group.setInteractable(false);
    EXPECT_EQ(clickedAt({190, 0}), "");
    group.setCatchesTouches(false);
    EXPECT_EQ(clickedAt({190, 0}), "");
}

TEST_F(PointersTest, FindSmallButtonsWithAThickFinger) {
    addButton("row", wide);
    addButton("small", {{0, 0}, {40, 40}});
    addButton("next", {{50, 0}, {90, 40}});
    // The reach is 44 to each side of the centre at 20, so from -24 to 64. At 39 `next`, reaching
    // from 26, competes, but `small` itself contains the point.
    EXPECT_EQ(clickedAt({-20, 20}), "small") << "88 units wide for a finger";
    EXPECT_EQ(clickedAt({-30, 20}), "row");
    EXPECT_EQ(clickedAt({39, 20}), "small") << "on the one, although within reach of the other";
}

TEST_F(PointersTest, KeepDoubleTapsFromWhatComesToLight) {
    addButton("map", wide);
    Button& dialog = addButton("dialog", {{-50, -50}, {50, 50}});
    Button& same = addButton("same", {{100, -50}, {200, 50}});
    dialog.alsoOnClick({noOwner, [&dialog] { dialog.object().setActive(false); }});
    EXPECT_EQ(clickedAt({0, 0}), "dialog");
    // The dialog has just closed, so the map lies open here; a second tap so near and so soon must
    // not fall through to it.
    tap({10, 0});
    EXPECT_EQ(clicked, "dialog") << "meant the dialog";
    tap({150, 0});
    EXPECT_EQ(clicked, "dialogsame") << "another place is meant at once";
    tap({150, 0});
    EXPECT_EQ(clicked, "dialogsamesame") << "as often as it is tapped";
    same.object().setActive(false);
    EXPECT_EQ(clickedAt({150, 0}), "map");
}

TEST_F(PointersTest, TellHooksOfSeveralFingersInOrder) {
    Listener& listener = add<Image>("pad", wide).object().add<Listener>();
    add<Image>("label", wide, &listener.object());  // has no hooks: they stand above it
    press({0, 0});
    press({50, 0}, 1);
    release({50, 0}, 1);
    // Lifted outside the pad, so there is an up without a click. The leave comes with the next
    // move of this finger.
    release({900, 0});
    EXPECT_EQ(listener.heard, "enter down0 enter down1 up click up ");
    listener.heard.clear();
    move({900, 1});
    EXPECT_EQ(listener.heard, "leave ");
}

TEST_F(PointersTest, OutliveWhatTheyHold) {
    const Log::Catcher log;
    Button& button = addButton("button", wide);
    Button& doomed = addButton("doomed", wide);
    // Destroys the button in the middle of its own click, so the handlers being run have to
    // outlast it.
    doomed.onClick([&doomed] { destroyNow(&doomed.object()); });
    doomed.alsoOnClick({noOwner, [this] { clicked += "!"; }});
    EXPECT_EQ(clickedAt({0, 0}), "!") << "its handlers still run to the end";
    button.onClick([] { throw std::runtime_error("tripped"); });
    clickedAt({0, 0});
    EXPECT_EQ(log.count("tripped"), 1);
    // No expectation follows: the release must simply get through although the button it was
    // pressed on is gone.
    press({0, 0});
    destroyNow(&button.object());
    release({0, 0});
}
