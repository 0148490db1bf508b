/*
 * Runs an Animator on small machines written to a temporary folder and checks what its clips do to
 * parts, fields and marks. The fixture builds a figure with a listener, a body below it for the
 * Animator and a hat below the body. Clips change body and hat, while their marks call operations
 * on the figure above. The tests set parameters or play states and mostly let world.run pass some
 * frames before they look. The last one reads the game's own machines instead.
 */
#include "engine/animation/Animator.h"

#include <gtest/gtest.h>

#include <filesystem>
#include <fstream>

#include "engine/base/Log.h"
#include "engine/object/World.h"
#include "engine/storage/Files.h"
#include "engine/storage/TemporaryFolder.h"

namespace {
// A Part without a name is the body itself. Positions are offsets from where the part stands,
// scale and alpha are factors on what it has.
constexpr const char* walker = R"(<Machine ints="State" bools="Happy" triggers="hurt">
  <Clip name="march" loops="true"><Part position="0: 0 0, 0.2: 0 2, 0.4: 0 0"/><Mark at="0.4" call="tread"/></Clip>
  <Clip name="hit"><Part name="hat" scale="0: 2, 0.2: 1" alpha="0: 0.5"/><Mark at="0.2" call="healed"/></Clip>
  <Clip name="fall"><Part rotation="0: 0, 0.2: 90 in"/></Clip>
  <State name="march"/>
  <State name="hurt" clip="hit" when="hurt or State = 1"><Next to="march"/></State>
  <State name="dead" clip="fall" when="State > 8 and not Happy"/>
</Machine>)";

// Something that can fade.
class Hat : public Component {
public:
    float alpha() const { return shown; }
    void setAlpha(float alpha) { shown = alpha; }
    float shown = 0.8f;
};
CLIPS_CHANGE(Hat);

class Listener : public Component {
public:
    // Marks find these by name, so they must match the call attributes in walker.
    OPERATIONS(tread, healed)
    void tread() { heard += "t"; }
    void healed() { heard += "h"; }
    std::string heard;
};

class AnimatorTest : public testing::Test {
protected:
    AnimatorTest() {
        Files::setPackageFolder(folder.path());
        std::filesystem::create_directories(folder.path("Assets/animations"));
        write("walker", walker);
    }
    void write(const std::string& name, const std::string& text) {
        std::ofstream(folder.path("Assets/animations/" + name + ".xml")) << text;
    }
    Animator& start(Name machine) {
        Animator& made = body.add<Animator>();
        made.setMachine(machine);
        return made;
    }

    TemporaryFolder folder;
    World world;
    Object& figure = Object::create("figure");
    Listener& listener = figure.add<Listener>();
    Object& body = Object::create("body", &figure);
    Hat& hat = Object::create("hat", &body).add<Hat>();
};
}  // namespace

TEST_F(AnimatorTest, MovesPartsAroundWhereTheyStandAndCallsMarks) {
    body.setLocalPosition({5, 1});
    Animator& animator = start("walker");
    world.run(0.1f);
    // At 0.1 s the clip is halfway to its key at 0.2 s, so the offset is 1, on top of the body's
    // own 1.
    EXPECT_NEAR(body.localPosition().y, 2, 1e-3f);
    body.setLocalPosition({7, 3});  // somebody else moves it
    world.run(0.1f);
    // The new place has become the base: 3 plus the full offset of 2 at 0.2 s.
    EXPECT_NEAR(body.localPosition().y, 5, 1e-3f);
    world.run(0.6f);
    // 0.8 s in all are two rounds of 0.4 s with one tread at the end of each.
    EXPECT_EQ(listener.heard, "tt");
    animator.trigger("hurt");
    world.run(0.1f);
    EXPECT_EQ(animator.state(), "hurt");
    EXPECT_EQ(body.localPosition(), (Vec2{7, 3})) << "what the new clip leaves alone goes back";
    // Halfway from 2 to 1 the factor is 1.5, and alpha 0.5 of the hat's own 0.8 is 0.4.
    EXPECT_NEAR(hat.object().scale().x, 1.5f, 1e-3f);
    EXPECT_FLOAT_EQ(hat.shown, 0.4f);
    // The flip must outlive the clip. After 0.24 s hit is over and Next has led to march, so the
    // factor is gone but the minus sign stays.
    hat.object().setScale(hat.object().scale() * Vec2{-1, 1});  // turned round
    world.run(0.14f);
    EXPECT_EQ(animator.state(), "march");
    EXPECT_EQ(hat.object().scale(), (Vec2{-1, 1}));
    EXPECT_FLOAT_EQ(hat.shown, 0.8f);
    EXPECT_EQ(listener.heard, "tth");
}

TEST_F(AnimatorTest, FollowsParametersWhenTheyAreSet) {
    Animator& animator = start("walker");
    EXPECT_TRUE(animator.hasParameter("State", Machine::Kind::Int));
    EXPECT_FALSE(animator.hasParameter("State", Machine::Kind::Trigger));
    EXPECT_FALSE(animator.hasParameter("run", Machine::Kind::Trigger));
    // Parameters take effect in a frame, so one has to pass between the change and the look at the
    // state.
    const auto stateAfter = [&](auto set) {
        set();
        world.run(0.02f);
        return animator.state().text();
    };
    animator.setBool("Happy", true);
    // State 9 meets one half of the condition for dead, but Happy blocks the other.
    EXPECT_EQ(stateAfter([&] { animator.setInt("State", 9); }), "march");
    EXPECT_EQ(stateAfter([&] { animator.setBool("Happy", false); }), "dead");
    EXPECT_EQ(stateAfter([&] { animator.play("march"); }), "march") << "an old value does not count again";
    // The same value set again is enough to have the condition looked at anew.
    EXPECT_EQ(stateAfter([&] { animator.setInt("State", 9); }), "dead");
    EXPECT_EQ(stateAfter([&] { figure.setActive(false), figure.setActive(true); }), "dead");
    figure.setActive(false);
    figure.beginNextLife();
    EXPECT_EQ(stateAfter([&] { figure.setActive(true); }), "march") << "a new life";
}

TEST_F(AnimatorTest, KeepsWhatWasSetBeforeItIsSwitchedOn) {
    figure.setActive(false);
    Animator& animator = start("walker");
    // Set while the figure is off, this must still count in the first frame after it is switched
    // on.
    animator.setInt("State", 9);
    figure.setActive(true);
    world.run(0.02f);
    EXPECT_EQ(animator.state().text(), "dead");
    figure.setActive(false);
    figure.beginNextLife();
    // This comes after beginNextLife and before the switch. That State 9 doesn't lead to dead
    // below shows that it was kept.
    animator.setBool("Happy", true);
    figure.setActive(true);
    world.run(0.02f);
    EXPECT_EQ(animator.state().text(), "march") << "a new life";
    animator.setInt("State", 9);
    world.run(0.02f);
    EXPECT_EQ(animator.state().text(), "march") << "still happy";
}

TEST_F(AnimatorTest, FreezesAndJumps) {
    Animator& animator = start("walker");
    // The 1 is a share of the clip's length, so this is the end of fall at 0.2 s.
    animator.play("dead", 1);
    EXPECT_EQ(body.rotation(), 90) << "seen at once";
    EXPECT_FLOAT_EQ(animator.stateSeconds(), 0.2f);
    animator.play("dead");
    animator.setSpeed(0);
    world.run(0.1f);
    EXPECT_EQ(body.rotation(), 0);
    animator.setSpeed(2);
    world.run(0.06f);
    // 0.06 s at double speed are 0.12 s of the clip, a share of 0.6, which the ease "in" squares
    // to 0.36.
    EXPECT_NEAR(body.rotation(), 90 * 0.36f, 1e-2f);
}

TEST_F(AnimatorTest, SpreadsACrowd) {
    write("crowd",
          R"(<Machine><Clip name="hop" loops="true" spread="true"><Part position="0: 0 0, 1: 0 1"/></Clip>
                      <State name="hop"/></Machine>)");
    std::vector<float> heights;
    for (int i = 0; i < 10; ++i) {
        Object& one = Object::create("one");
        one.add<Animator>().setMachine("crowd");
        // The clip rises by 1 in one second, so the height tells where in the clip this one began.
        // It is read before any frame has run.
        heights.push_back(one.position().y);
    }
    std::ranges::sort(heights);
    for (int i = 1; i < 10; ++i) EXPECT_GT(heights[i] - heights[i - 1], 0.02f);
}

TEST_F(AnimatorTest, InheritsAndSaysWhatIsBroken) {
    Log::Catcher log;
    write("broken", R"(<Machine extends="walker" triggers="wave">
  <Clip name="march" loops="true"><Part name="tail" rotation="0: 1"/><Mark at="0.1" call="moo"/></Clip>
  <Clip name="wave"><Part rotation="0: 1, 0.2: x, 0.1: 2, 0.3: 1 sideways" colour="red"/></Clip>
  <State name="wave" when="wave or Sate = 1"><Next to="sleep"/></State>
  <State name="odd"/>
</Machine>)");
    Animator& animator = start("broken");
    world.run(0.5f);
    for (const char* const said :
         {"broken.xml:2: body has no part 'tail'", "broken.xml:2: nobody above body has an operation 'moo'",
          "broken.xml:3: a key is 'time: value', one after the other, not ' 0.2: x'",
          "not ' 0.3: 1 sideways'", "broken.xml:3: nothing here has a field 'colour'",
          "'Sate = 1' is no condition", "no state 'sleep'", "broken.xml:5: there is no such clip"}) {
        // Exactly one message each, although the machine has run for half a second.
        EXPECT_EQ(log.count(said), 1) << said;
    }
    // What comes from walker must go on working in spite of the errors.
    animator.trigger("hurt");
    world.run(0.02f);
    EXPECT_EQ(animator.state(), "hurt");
    start("nothing");
    EXPECT_EQ(log.count("Assets/animations/nothing.xml"), 1);
}

TEST_F(AnimatorTest, ReadsAllMachinesOfTheGame) {
    Log::Catcher log;
    std::filesystem::remove_all(folder.path("Assets"));
    // The fixture's own Assets had to go first, since a link can't replace a folder. The target is
    // absolute because a relative one would be looked up from the temporary folder. The test needs
    // assets in the working directory.
    std::filesystem::create_symlink(std::filesystem::absolute("assets"), folder.path("Assets"));
    const std::filesystem::path all = "assets/animations";
    for (const auto& file : std::filesystem::recursive_directory_iterator(all)) {
        if (!file.is_regular_file()) continue;
        EXPECT_TRUE(
            world.part<Machines>().find(file.path().lexically_relative(all).replace_extension().string()));
    }
    EXPECT_EQ(log.errors(), std::vector<std::string>());
}
