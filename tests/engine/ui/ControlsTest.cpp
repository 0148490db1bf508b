/*
 * Touches buttons, toggles, sliders, a joystick, text fields and drop-downs as a player would and
 * checks what their handlers are told. Most handlers append to the fixture's `heard`, so one
 * string comparison covers how often they ran, in which order and with which values. Helpers from
 * ScreenTest let a frame pass after each event; tests that use `input` directly have to run the
 * world themselves.
 */
#include <utility>

#include "engine/ui/Button.h"
#include "engine/ui/DropDown.h"
#include "engine/ui/Image.h"
#include "engine/ui/InputField.h"
#include "engine/ui/Joystick.h"
#include "engine/ui/ScreenTest.h"
#include "engine/ui/Slider.h"
#include "engine/ui/Text.h"
#include "engine/ui/Toggle.h"
#include "engine/ui/touch/PressArea.h"

namespace {
constexpr Rect box{{-100, -50}, {100, 50}};

class ControlsTest : public ScreenTest {
protected:
    // The sound handler is static and holds `this`, so it must go before the fixture does, or a
    // later click would write into a destroyed string.
    ~ControlsTest() override { Pressable::setSound(nullptr); }
    std::string heard;
};
}  // namespace

TEST_F(ControlsTest, ButtonsDoWhatTheyWereLastToldAndCallWhoHasJoined) {
    Button& button = add<Button>("button", box);
    Image& listener = add<Image>("listener", {{200, 0}, {300, 100}});
    Pressable::setSound([this](const std::string& name) { heard += name + " "; });
    button.onClick([this] { heard += "never"; });
    button.alsoOnClick({&listener, [this] { heard += "2"; }});
    // Replaces the first onClick, so "never" is not heard, while what alsoOnClick added stays. It
    // even replaces itself while it runs: this tap still ends with "12", and "3" waits for the
    // next click.
    button.onClick([&] {
        heard += "1";
        button.onClick([this] { heard += "3"; });
    });
    tap({0, 0});
    EXPECT_EQ(heard, "click 12");
    // The added handler belongs to the listener and goes with it, so the next click gives "3"
    // without "2".
    destroyNow(&listener.object());
    heard.clear();
    button.click();
    EXPECT_EQ(heard, "3");
}

TEST_F(ControlsTest, ButtonsWakeOnTimeHoweverOftenTheyAreTapped) {
    Button& button = add<Button>("button", box);
    int used = 0;
    button.onClick([&] { ++used; });
    for (const float frames : {60.0f, 8.0f}) {  // a second
        // Two taps, each followed by a quarter of a second: 15 steps of 1/60 s or 2 steps of 1/8
        // s. The two rounds end 0.5 s and 1 s after the call, on either side of the 0.6 s.
        const auto tapForHalfASecond = [&] {
            for (int tapped = 0; tapped < 2; ++tapped) {
                input.press({0, 0});
                input.release({0, 0});
                for (int i = 0; i < static_cast<int>(frames / 4.0f); ++i) world.advance(1.0f / frames);
            }
        };
        tap({300, 0});  // what brings it
        button.wakeForNewTapsIn(0.6f);
        tapForHalfASecond();
        EXPECT_EQ(std::exchange(used, 0), 0) << frames;
        tapForHalfASecond();
        EXPECT_GE(std::exchange(used, 0), 1) << frames;
    }
}

TEST_F(ControlsTest, ButtonsThatCostSomethingWaitForAFingerThatTapsOn) {
    Button& button = add<Button>("button", box);
    int bought = 0;
    // The button puts itself to sleep, and here taps prolong the wait: pauses of 0.3 s and then
    // 0.6 s buy nothing. It takes 0.3 s more, about 0.9 s after the last tap, to buy again.
    button.onClick([&] {
        ++bought;
        button.wakeForNewTapsIn(0.6f);
    });
    tap({0, 0});
    world.advance(5.0f);  // nothing can be read while the game hangs
    for (int taps = 0; taps < 12; ++taps) {
        tap({0, 0});
        world.run(taps < 6 ? 0.3f : 0.6f);
    }
    EXPECT_EQ(bought, 1);
    world.run(0.3f);
    tap({-45, 0});
    EXPECT_EQ(bought, 2) << "after a pause";
    drag({-45, 0}, {45, 0});
    world.run(1.0f);
    drag({-45, 0}, {45, 0});
    EXPECT_EQ(bought, 2) << "that was steering";
    for (const auto& [place, hears] : {std::pair{Vec2{}, false}, {Vec2{300, 0}, true}}) {
        world.run(1.0f);
        input.press(place);
        world.run(0.1f);
        button.wakeForNewTapsIn(0.6f);
        world.run(1.0f);
        EXPECT_EQ(button.isAwake(), hears) << "a thumb that rests at " << place.x;
        input.release(place);
    }
}

TEST_F(ControlsTest, TogglesTellChangesOnlyAndShareTheirGroup) {
    Object& row = add<ToggleGroup>("row", {{-300, -50}, {300, 50}}).object();
    Toggle* toggles[3];
    for (int i = 0; i < 3; ++i) {
        // The centres come out at -200, 0 and 200, so a tap at the origin meets toggle 1.
        const float x = static_cast<float>(i) * 200.0f;
        toggles[i] = &add<Toggle>("toggle", {{x - 280, -50}, {x - 120, 50}}, &row);
        toggles[i]->onChange([this, i](bool isOn) { heard += std::to_string(i) + (isOn ? "+" : "-"); });
    }
    ToggleGroup& group = *row.find<ToggleGroup>();
    toggles[0]->setOnQuietly(true);
    EXPECT_EQ(heard, "");
    // The first tap switches 1 on and 0 off, which is told first. The second would leave none
    // active and setOn(true) changes nothing, so both stay silent.
    tap({0, 0});
    tap({0, 0});
    toggles[1]->setOn(true);
    EXPECT_EQ(heard, "0-1+");
    EXPECT_EQ(group.firstActive(), toggles[1]);
    group.setMayAllBeOff(true);
    tap({0, 0});
    EXPECT_EQ(group.firstActive(), nullptr);
}

TEST_F(ControlsTest, SlidersFollowTheFingerWithinTheirEnds) {
    Slider& slider = add<Slider>("slider", box);
    slider.onChange([this](float value) { heard += std::to_string(static_cast<int>(value)) + " "; });
    slider.setEnds(0, 10);
    // 50 is cut to 10. The finger then lands in the middle, 5, and its two moves, to -150 and
    // -300, both lie beyond the left end, so 0 is told once.
    slider.setValue(50);
    drag({0, 0}, {-300, 40}, 2);
    EXPECT_EQ(heard, "10 5 0 ");
}

TEST_F(ControlsTest, PressAreasTellATapFromAHold) {
    PressArea& area = add<Image>("area", box).object().add<PressArea>();
    area.onTap([this] { heard += "tap "; });
    area.onHold([this] { heard += "hold "; });
    area.onHoldEnd([this] { heard += "end "; });
    world.setTimeScale(0);  // also while the game is paused
    tap({0, 0});
    press({0, 0});
    world.run(0.4f);
    EXPECT_EQ(heard, "tap ");
    world.run(0.2f);
    EXPECT_EQ(heard, "tap hold ");
    release({0, 0});
    EXPECT_EQ(heard, "tap hold end ");
}

TEST_F(ControlsTest, TheJoystickFollowsThumbOrKeys) {
    Joystick& stick = add<Joystick>("stick", {{-375, -600}, {375, 0}});
    press({100, -300}, 1);
    // Measured from where the thumb landed, not from the middle of the area: 45 units give half
    // the full deflection.
    move({100, -255}, 1);
    EXPECT_EQ(stick.direction(), Vec2(0, 0.5f));
    move({-900, -300}, 1);
    EXPECT_EQ(stick.direction(), Vec2(-1, 0));
    release({-900, -300}, 1);
    EXPECT_EQ(stick.direction(), Vec2());
    input.keyDown(Key::W);
    input.keyDown(Key::Right);
    world.run(frame);
    EXPECT_NEAR(distance(stick.direction(), direction(45)), 0, 1e-5);
}

TEST_F(ControlsTest, InputFieldsTakeAnyScript) {
    InputField& field = add<InputField>("field", box);
    field.onEditingEnded([this](const std::string& text) { heard = text; });
    field.setLimit(6);
    input.type("lost");
    tap({0, 0});
    // The line break is not kept and does not end the editing. Left puts the cursor before b, and
    // Backspace takes 勇 as one character.
    input.type("añ勇b\n");
    input.tapKey(Key::Left);
    input.tapKey(Key::Backspace);
    input.type("é");
    world.run(frame);
    EXPECT_EQ(field.text(), "añéb");
    // The limit counts characters, not bytes: four are there, so 3 is dropped.
    input.type("123");
    world.run(frame);
    EXPECT_EQ(field.text(), "añé12b");
    EXPECT_TRUE(input.isTyping());
    tap({0, 300});
    EXPECT_EQ(heard, "añé12b");
    EXPECT_FALSE(field.isEditing() || input.isTyping());
    field.setPassword(true);
    EXPECT_EQ(field.object().descendant("text")->find<Text>()->text(), "••••••");
}

TEST_F(ControlsTest, LinksInTextsCanBeTapped) {
    Text& text = add<Text>("text", box);
    text.setText("<link=help>a long link over the middle</link>");
    text.object().add<TextLinks>().onLink([this](const std::string& id) { heard += id; });
    tap({0, 0});
    tap({0, 49});
    EXPECT_EQ(heard, "help");
}

TEST_F(ControlsTest, DropDownsOpenCloseAndTellTheChoice) {
    DropDown& drop = add<DropDown>("drop", box);
    drop.onChange([this](int index) { heard += std::to_string(index); });
    drop.setOptions({"one", "<color=#D92525>two</color>", "three"});
    tap({0, 0});
    ASSERT_TRUE(drop.isOpen());
    tap({300, 300});
    EXPECT_FALSE(drop.isOpen());
    tap({0, 0});
    // The list hangs from the lower edge at -50 in rows of 72, so y = -158 is the middle of the
    // second option, index 1.
    tap({0, -50 - 72 * 1.5f});
    EXPECT_EQ(drop.selected(), 1);
    EXPECT_FALSE(drop.isOpen());
    drop.setSelected(7);
    EXPECT_EQ(heard, "12");
}

TEST_F(ControlsTest, StandOnTheOtherSideForWhoReadsFromTheRight) {
    Button& first = add<Button>("first", {{-300, -50}, {-100, 50}});
    Slider& slider = add<Slider>("slider", {{-100, -300}, {100, -200}});
    first.onClick([this] { heard = "first"; });
    Canvas::setMirrored(true);
    Object& map = add<AsDrawn>("map", {{-300, 100}, {300, 300}}).object();
    add<Button>("place", {{-300, -50}, {-100, 50}}, &map).onClick([this] { heard = "place"; });
    world.run(frame);
    tap({200, 0});
    EXPECT_EQ(heard, "first");
    tap({-200, 200});
    EXPECT_EQ(heard, "place") << "on a map";
    // 160 of 200 units from the right end make 0.8.
    tap({-60, -250});
    EXPECT_NEAR(slider.value(), 0.8f, 0.01f) << "it grows towards the left";
    // The switch is static and would leave later tests mirrored. An ASSERT that fails above would
    // skip this line, an EXPECT does not.
    Canvas::setMirrored(false);
}
