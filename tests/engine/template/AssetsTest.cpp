/*
 * Tests what happens around templates over time: loading assets with a later answer, changing
 * scenes, and copying objects that code has altered. The tests share PackageTest, whose world
 * moves on when a test calls run(), so they can look at the state between a request and its
 * effect. Reader serves as owner of requests, as listener and as a controller with parts.
 */
#include "engine/template/Package.h"
#include "engine/template/Scenes.h"
#include "engine/template/copyOf.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"

namespace {
class Reader : public Component {
public:
    FIELDS(title, page)
    Text* title = nullptr;
    Object* page = nullptr;
    bool hasStarted = false;

private:
    void onStarted() override { hasStarted = true; }
};
COMPONENT(Reader);

using AssetsTest = PackageTest;
using ScenesTest = PackageTest;
using CopyTest = PackageTest;
}  // namespace

TEST_F(AssetsTest, AnswersInOrderAndOnlyToTheLiving) {
    write(folder + "a.prefab", "<Object/>");
    write(folder + "b.prefab", "<Object/>");
    std::string answers;
    Reader& reader = Object::create("reader").add<Reader>();
    Reader& other = Object::create("other").add<Reader>();
    const auto ask = [&](Reader& who, const std::string& name) {
        // The name is captured by value because the note may run after ask() has returned.
        const auto note = [&answers, name](const Template* found) {
            answers += found ? found->name() : "no " + name;
        };
        Assets::load<Template>(folder + name, {&who, note});
    };
    ask(reader, "b");
    ask(reader, "x");
    ask(other, "b");
    ask(reader, "a");
    EXPECT_EQ(answers, "") << "never inside the call";
    // The other reader dies before the world runs, so its "b" must not arrive: what remains is
    // "b", "no x" and "a", in the order asked.
    destroyNow(&other.object());
    world.run(0.02f);
    EXPECT_EQ(answers, "bno xa");
    ask(reader, "b");
    EXPECT_EQ(answers, "bno xab") << "at once when it is there";
    // Asking again for a missing file must not log a second error.
    ask(reader, "x");
    EXPECT_EQ(log.errors().size(), 1u);
}

TEST_F(ScenesTest, LoadWithoutStartingUntilTheyAreWanted) {
    write("Assets/Scenes/Library.prefab", R"(<Object controller="Reader" title="" page=""/>)");
    Object::create("old");
    std::string told;
    // Under the kept root the listener outlives the change of scene that it is to hear of.
    Object::create("listener", &world.keptRoot()).add<Reader>().listen(Scenes::loaded, [&](std::string name) {
        // Appends, so a second notice would show as "LibraryLibrary".
        told += name;
    });
    Scenes::prepare("Library");
    EXPECT_LT(Scenes::progress(), 1.0f);
    world.run(0.2f);
    // Ready but not yet shown: the old scene stays and the search still finds the listener, until
    // activate() is called and the world runs on.
    EXPECT_EQ(Scenes::progress(), 1.0f);
    EXPECT_NE(sceneRoot().descendant("old"), nullptr);
    EXPECT_EQ(findInScene<Reader>()->name(), "listener");
    Scenes::activate();
    world.run(0.04f);
    EXPECT_EQ(Scenes::active(), "Library");
    EXPECT_EQ(told, "Library");
    EXPECT_EQ(sceneRoot().descendant("old"), nullptr);
    EXPECT_TRUE(findInScene<Reader>()->hasStarted);

    EXPECT_FALSE(Scenes::load("Nowhere"));
    world.run(0.2f);
    EXPECT_EQ(Scenes::active(), "Library");
    EXPECT_EQ(log.count("there is no Assets/Scenes/Nowhere.prefab"), 1);
}

TEST_F(CopyTest, TakesAlongWhatCodeHasChanged) {
    Object& original = create(R"(
        <Panel controller="Reader" size="300 200">
          <Text name="title" text="one" pos="0 10"/><Object name="page"><Image color="#FF0000"/></Object>
        </Panel>)");
    Reader& reader = *original.find<Reader>();
    // These changes exist in the live objects alone, so a copy made anew from the template would
    // miss them.
    reader.title->setText("two");
    reader.title->rect().setPivot({0, 0});
    reader.title->rect().setSize({40, 20});
    reader.title->object().setScale(3);
    reader.page->child(0)->find<Image>()->setAlpha(0.25f);
    reader.page->setActive(false);
    Object& copy = copyOf(original, nullptr);
    const Reader& twin = *copy.find<Reader>();
    ASSERT_TRUE(twin.title && twin.page);
    EXPECT_EQ(&twin.title->object(), copy.child("title")) << "its own part, not the original's";
    EXPECT_EQ(twin.title->text(), "two");
    EXPECT_EQ(twin.title->rect().area(), reader.title->rect().area());
    EXPECT_EQ(twin.title->object().matrix(), reader.title->object().matrix());
    EXPECT_FALSE(twin.page->isActive());
    EXPECT_EQ(twin.page->child(0)->find<Image>()->color(), Color::rgb(0xFF0000, 0.25f));
    EXPECT_EQ(copy.find<UiRect>()->size(), (Vec2{300, 200}));
}
