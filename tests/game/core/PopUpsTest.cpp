/*
 * Shows tips, hints, speech and the loading cover, and reads from the scene what stands on the
 * screen at a given time. Most tests go through PanelMng, which takes requests at once and shows
 * them as the world runs. One drives Lines directly, to follow turn by turn how it weighs urgency,
 * kind and a covered screen. Time matters throughout: each run moves the lines on, and the
 * expected words depend on the sum of the runs before.
 */
#include "engine/render/Camera.h"
#include "engine/template/Package.h"
#include "engine/ui/Text.h"
#include "game/core/names/panels/questions.h"
#include "game/core/panels/Lines.h"
#include "game/core/panels/PanelMng.h"
#include "game/core/parts/ChatObjCtrl.h"

namespace {
class PopUpsTest : public PackageTest {
protected:
    PopUpsTest() {
        // Just the parts that the controllers need, without pictures or places.
        const std::pair<const char*, const char*> prefabs[] = {
            {"RewardTip", R"(<Panel controller="RewardTipCtrl"><Text name="text"/></Panel>)"},
            {"Hint", R"(<Panel controller="HintCtrl"><Text name="text"/></Panel>)"},
            {"ChatObj", R"(<Panel controller="ChatObjCtrl"><Image name="bg"/><Text name="text"/></Panel>)"},
            {"UIPanel/Panel_Loadingui",
             R"(<Panel controller="PanelLoadinguiCtrl"><Panel name="why"/><Panel name="noRoom"/></Panel>)"}};
        for (const auto& [name, content] : prefabs)
            write("Assets/prefabs/" + std::string(name) + ".prefab", content);
    }
    // All that is said on the screen.
    std::string shown() {
        std::string all;
        // Follows the order of the objects in the scene, so the order of the words can change when
        // a newer line joins.
        for (const Text* text : sceneRoot().findAllInChildren<Text>()) all += text->text() + " ";
        return all;
    }
};
}  // namespace

TEST_F(PopUpsTest, ShowsLinesOneAfterTheOther) {
    PanelMng::ShowHint("first", 1.0f);
    PanelMng::ShowHint("second", 1.0f);
    PanelMng::ShowRewardTip("news");
    PanelMng::ShowRewardTip("more");
    world.run(0.1f);
    // A tip and a hint may stand side by side, but the second of each has to wait for the first.
    EXPECT_EQ(shown(), "news first ");
    world.run(3.0f);
    EXPECT_EQ(shown(), "news second ");
    world.run(3.1f);
    EXPECT_EQ(shown(), "second more ") << "who had to wait stays for three seconds";
}

TEST_F(PopUpsTest, GoesOnInTheNextScene) {
    PanelMng::ShowHint("old");
    PanelMng::ShowRewardTip("news");
    PanelMng::ShowRewardTip("more");
    world.run(0.1f);
    // What is on the screen goes with its scene, while the tip that still waits is shown in the
    // next one.
    world.changeScene(world.prepareScene("Next"));
    world.run(0.1f);
    PanelMng::ShowHint("new");
    world.run(0.1f);
    EXPECT_EQ(shown(), "more new ");
}

TEST_F(PopUpsTest, CallsBackWhenSomebodyHasSpoken) {
    std::string told;
    Object& wren = Object::create("wren");
    const Ref<Object> monster = &Object::create("monster");
    const auto note = [&told](const char* who) {
        return OwnedCall<>(noOwner, [&told, who] { told += who; });
    };
    // The callback is due after the line has had its time: not yet at 1.2 seconds, but by 1.7.
    PanelMng::SpeakChat({.speaker = &wren, .content = "Next!", .lifeTime = 1.0f, .cb = note("wren ")});
    PanelMng::SpeakChat(
        {.speaker = monster.get(), .content = "Boots!", .lifeTime = 9.0f, .cb = note("monster ")});
    world.run(1.2f);
    EXPECT_EQ(told, "");
    world.run(0.5f);
    EXPECT_EQ(told, "wren ");
    EXPECT_EQ(shown(), "Boots! ");
    // The monster had most of its nine seconds left. Its callback must come all the same, or
    // whoever waits for the end of the speech would be stuck.
    destroyNow(monster);
    world.run(0.5f);
    EXPECT_EQ(told, "wren monster ") << "who is gone has nothing more to say";
}

TEST_F(PopUpsTest, FallsSilentRatherThanCoverWhomThePlayerWatches) {
    Object& wren = Object::create("wren");
    Camera& camera = Object::create("camera").add<Camera>();
    camera.follow(&wren);
    Object& monster = Object::create("monster");
    // So close to the one the camera follows that a line above it would cover her.
    monster.setPosition({0.3f, 0.5f});
    // The aside is dropped, the line that matters is shown regardless. The aside comes first, so
    // that the screen is still empty when it is checked.
    for (const auto& [isAside, seen] : {std::pair{true, ""}, {false, "Boots! "}}) {
        PanelMng::SpeakChat({.speaker = &monster, .content = "Boots!", .lifeTime = 2.0f, .isAside = isAside});
        world.run(1.0f);
        EXPECT_EQ(shown(), seen);
    }
}

TEST_F(PopUpsTest, LetsEverythingBeReadAndTheUrgentFirst) {
    Lines lines;
    const auto say = [&lines](const char* words, Urgency urgency, Lines::Kind kind = Lines::Kind::Speech) {
        // The line is made by a function and not handed over ready, because it may have to be made
        // again after it was taken away. The object's name is the words, so the scene's children
        // tell what is shown.
        lines.add(kind, urgency, [words] { return &Object::create(words); });
    };
    const auto after = [&](float seconds, bool isCovered = false) {
        // Time passes in small steps, as in frames. The run afterwards lets removed objects go
        // before the names are read.
        for (float left = seconds; left > 0.0f; left -= 0.1f) lines.takeTurns(0.1f, isCovered);
        world.run(0.1f);
        std::string all;
        for (const Object* child : sceneRoot().children()) all += child->name() + " ";
        return all;
    };
    say("hint", Urgency::Usual, Lines::Kind::Hint);
    say("lesson", Urgency::Usual);
    say("joke", Urgency::Chatter);
    EXPECT_EQ(after(1.0f), "hint joke ") << "nobody reads two lessons at once";
    // A cover takes the lines away but does not use them up: they come back when it is gone.
    EXPECT_EQ(after(1.0f, true), "") << "a page is open";
    EXPECT_EQ(after(1.0f), "hint joke ") << "nobody had read them";
    // An alarm pushes the others aside, and they return once it has had its time.
    say("alarm", Urgency::Alarm);
    EXPECT_EQ(after(3.0f), "alarm ");
    EXPECT_EQ(after(1.0f, true), "");
    EXPECT_EQ(after(1.0f), "hint joke ") << "the alarm has been read";
    // Enough for the hint and the joke to be read as well. Neither comes back after the short
    // cover, and the lesson has its turn.
    after(3.0f);
    after(0.1f, true);
    EXPECT_EQ(after(1.0f), "lesson ");
}

TEST_F(PopUpsTest, CoversTheScreenUntilTheLastAnswer) {
    const auto isCovered = [] { return PanelMng::GetPanel(panels::loading) != nullptr; };
    // The calls are counted: two requests need two answers before the cover goes.
    PanelMng::ShowLoadinguiPanel();
    PanelMng::ShowLoadinguiPanel();
    world.run(0.1f);
    PanelMng::HideLoading();
    EXPECT_TRUE(isCovered());
    PanelMng::HideLoading();
    EXPECT_FALSE(isCovered());
    PanelMng::HideLoading();

    PanelMng::ShowLoadinguiPanel();
    // Answered before a frame has run, so the cover that was asked for must not appear afterwards,
    // when nobody would take it away.
    PanelMng::HideLoading();
    world.run(0.1f);
    EXPECT_FALSE(isCovered()) << "the answer came before the cover";
}
