/*
 * Checks how objects and components live: the order of their hooks, references to things that are
 * gone, errors in hooks, searches, places under parents and the change of scenes. Components named
 * Diarist write each hook into one shared diary, and the tests compare it with the expected order
 * after running the world. The fixture empties the diary before each test, as it outlives the
 * World.
 */
#include <gtest/gtest.h>

#include "engine/base/Log.h"
#include "engine/object/World.h"

namespace {
std::vector<std::string> diary;

class Diarist : public Component {
public:
    void init() { note("init"); }

protected:
    void onCreated() override { note("created"); }
    void onEnabled() override { note("enabled"); }
    void onStarted() override { note("started"); }
    void onPhysicsStep(float) override { note("step"); }
    void onFrame(float) override { note("frame"); }
    void onDisabled() override { note("disabled"); }
    void onDestroyed() override { note("destroyed"); }
    // Puts the object's name first, so that the order between parent and child can be read as
    // well.
    void note(const std::string& what) { diary.push_back(name() + " " + what); }
};

class Quiet : public Component {};

// Throws in each frame and counts first, so that frames tells how often the hook was really
// called.
class Clumsy : public Component {
    void onFrame(float) override {
        ++frames;
        throw std::runtime_error("slipped");
    }

public:
    int frames = 0;
};

struct FaultyPart : WorldPart {
    void afterFrame() override { throw std::runtime_error("a listener slipped"); }
};

class SceneTest : public testing::Test {
protected:
    SceneTest() { diary.clear(); }
    World world;
};
using ObjectTest = SceneTest;
}  // namespace

TEST_F(ObjectTest, LivesThroughItsHooksInOrder) {
    Object& parent = Object::create("parent");
    parent.setActive(false);
    parent.add<Diarist>();
    Object::create("child", &parent).add<Diarist>();
    parent.setActive(true);
    // Called by hand before the world runs: "init" stands between "enabled" and "started", so a
    // component can still be set up after it is enabled and before onStarted.
    parent.find<Diarist>()->init();
    world.run(0.02f);
    EXPECT_EQ(diary,
              (std::vector<std::string>{"parent created", "child created", "parent enabled", "child enabled",
                                        "parent init", "parent started", "child started", "parent step",
                                        "child step", "parent frame", "child frame"}));

    diary.clear();
    parent.setActive(false);
    parent.setActive(true);  // the next life of a pooled object
    // Only marks the parent. It still gets its step and its frame in the run below, and the hooks
    // for the end come after them.
    destroy(&parent);
    const Ref<Object> ref = &parent;
    world.run(0.02f);
    EXPECT_FALSE(ref);
    // Switching off and on repeats neither "created" nor "started"; these belong to the
    // component's first start.
    EXPECT_EQ(diary, (std::vector<std::string>{"parent disabled", "child disabled", "parent enabled",
                                               "child enabled", "parent step", "child step", "parent frame",
                                               "child frame", "parent disabled", "child disabled",
                                               "parent destroyed", "child destroyed"}));
}

TEST_F(ObjectTest, RefsReadNullOnceTheirTargetIsGone) {
    Object& object = Object::create("lamp");
    const Ref<Quiet> part = &object.add<Quiet>();
    const LifeRef<Object> life = &object;
    const Ref<Object> whole = &object;
    // Ends what a LifeRef points to but not the object itself, so plain Refs hold on. That is how
    // a pooled object can be told from its earlier use.
    object.beginNextLife();
    EXPECT_FALSE(life);
    EXPECT_TRUE(whole && part);
    destroyNow(&object);
    EXPECT_EQ(object.name(), "lamp") << "its own running code may still use it in this frame";
    EXPECT_FALSE(whole || part);
    world.run(0.02f);
    std::vector<Object*> reused;
    // Enough new objects to make it likely that the old memory is in use again. A Ref that only
    // looked at the address would then find a stranger.
    for (int i = 0; i < 100; ++i) reused.push_back(&Object::create("new"));
    EXPECT_FALSE(whole || part) << "its memory belongs to others now";
}

TEST_F(ObjectTest, AnErrorEndsOneHookAndIsSaidOnce) {
    const Log::Catcher log;
    Clumsy& clumsy = Object::create("waiter").add<Clumsy>();
    Diarist& other = Object::create("guest").add<Diarist>();
    world.run(1.0f);
    EXPECT_EQ(log.count("waiter, Clumsy, onFrame: slipped"), 1);
    EXPECT_EQ(log.count("switched off"), 1);
    // The tenth error switches the component off. The same message is logged just once for the
    // ten, and the guest goes on working.
    EXPECT_EQ(clumsy.frames, 10);
    EXPECT_FALSE(clumsy.isWorking());
    EXPECT_TRUE(other.isWorking());
    world.part<FaultyPart>();
    world.run(0.04f);
    EXPECT_EQ(log.count("a listener slipped"), 1) << "the world goes on";
}

TEST_F(ObjectTest, IsFoundByNamePathTagAndKind) {
    Object& panel = Object::create("panel");
    Object& list = Object::create("list", &Object::create("view", &panel));
    list.setTag("Canvas");
    list.add<Diarist>();
    EXPECT_EQ(panel.child("view/list"), &list);
    EXPECT_EQ(sceneRoot().descendant("list"), &list);
    EXPECT_EQ(findAllTagged("Canvas"), std::vector{&list});
    EXPECT_EQ(findInScene<Component>(), list.find<Diarist>()) << "by its base class";
    panel.setActive(false);
    // Searches by tag pass over what is inactive, and so does findInChildren() unless it is told
    // otherwise; a path finds it regardless.
    EXPECT_EQ(findAllTagged("Canvas"), std::vector<Object*>{});
    EXPECT_EQ(panel.child("view/list"), &list);
    EXPECT_EQ(panel.findInChildren<Diarist>(), nullptr);
    EXPECT_NE(panel.findInChildren<Diarist>(true), nullptr);
}

TEST_F(ObjectTest, KeepsItsPlaceWhenItMovesHouse) {
    Object& cart = Object::create("cart");
    cart.setPosition({10, 0});
    cart.setRotation(90);
    cart.setScale(2);
    Object& box = Object::create("box", &cart);
    box.setLocalPosition({1, 0});
    // The local (1, 0) is doubled to (2, 0), turned by 90 degrees to (0, 2) and moved by the cart
    // to (10, 2).
    EXPECT_NEAR(distance(box.position(), {10, 2}), 0, 1e-5);
    box.setParent(nullptr);
    EXPECT_NEAR(distance(box.position(), {10, 2}), 0, 1e-5);
    EXPECT_NEAR(box.scale().x, 2, 1e-5);
    cart.setPosition({0, 0});
    // With false the local numbers stay and the place changes: (10, 2) is doubled to (20, 4) and
    // turned to (-4, 20).
    box.setParent(&cart, false);
    EXPECT_NEAR(distance(box.position(), {-4, 20}), 0, 1e-4);
}

TEST_F(SceneTest, LoadsWithoutStartingAndReplacesTheOldOne) {
    Object::create("old").add<Diarist>();
    // Hangs under the kept root, outside the scene, and therefore survives the change.
    Object& lasting = Object::create("lasting", &world.keptRoot());
    Object& root = world.prepareScene("Battle");
    Object::create("new", &root).add<Diarist>();
    // The prepared scene exists during this run, but its components mustn't be created before
    // changeScene().
    world.run(0.02f);
    EXPECT_EQ(std::count(diary.begin(), diary.end(), "new created"), 0);
    world.changeScene(root);
    world.run(0.04f);
    EXPECT_EQ(sceneRoot().name(), "Battle");
    EXPECT_NE(sceneRoot().descendant("new"), nullptr);
    EXPECT_EQ(sceneRoot().descendant("old"), nullptr);
    EXPECT_EQ(keptRoot().descendant("lasting"), &lasting);
}
