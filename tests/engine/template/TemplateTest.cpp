/*
 * Tests how XML templates become objects: filling the fields of controllers, building on other
 * templates, making families from rows, taking styles from the theme, and reporting broken
 * content. A test writes its files into the package, makes objects through create() or
 * Assets::get(), and compares the parts with what the text says. The components below exist to be
 * filled. Where the content is right the log has to stay empty, since a field that can't be filled
 * is reported there and not thrown.
 */
#include "engine/object/Layers.h"
#include "engine/template/Package.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"

namespace {
enum class Mood { Calm, Cross };

// Its fields differ in kind, so that one lamp can show numbers, texts, lists, parts, templates and
// a nested controller being filled.
class LampCtrl : public Component {
public:
    FIELDS(seconds, label, shine, colors, mood, prices, flames, buy, glass, post, cell, inner)
    float seconds = 1.5f;
    std::string label;
    Vec2 shine;
    std::array<Color, 2> colors;
    Mood mood = Mood::Calm;
    // Begins with a value, so a test can tell a replaced list from an untouched one.
    std::vector<int> prices{7};
    std::vector<Image*> flames;
    Button* buy = nullptr;
    // A fixed number of parts: two named glass have to be found, while flames takes as many as
    // there are.
    std::array<Text*, 2> glass{};
    Object* post = nullptr;
    // Holds the template itself, from which code makes objects when it wants them.
    const Template* cell = nullptr;
    LampCtrl* inner = nullptr;
    bool wasFilled = false;

private:
    // Notes whether the parts were there when the hook ran, because a look at them after create()
    // couldn't tell.
    void onCreated() override { wasFilled = buy && glass[1] && post; }
};
COMPONENT(LampCtrl);

// Comes onto an object through with="Wick" and gets its field from the prefixed attribute
// Wick.length.
class Wick : public Component {
public:
    FIELDS(length)
    int length = 0;
};
COMPONENT(Wick);

using TemplateTest = PackageTest;
}  // namespace

TEST_F(TemplateTest, FillsEveryKindOfFieldBeforeTheFirstHook) {
    // Parts are also looked for below other parts, inactive ones included, but not inside the
    // inner controller: the outer one gets two of the three flames, and its second glass is the
    // one that follows inner. The path shelf/post names a part exactly. The empty inner and cell
    // of the nested lamp ask for nothing, so their lack is no error.
    Object& lamp = create(R"(
        <Panel controller="LampCtrl" with="Wick" tag="Canvas" pos="10 20" seconds="0.5" label="a, b" shine="3" mood="cross"
               colors="#FF0000, white 0.5" prices="1 2 3" Wick.length="4" post="shelf/post">
          <Image name="flames" pos="1 0"/>
          <Object name="shelf" layer="glass" active="false"><Image name="flames" pos="2 0"/><Object name="post"/></Object>
          <Button name="buy"><Text name="glass"/></Button>
          <Panel name="inner" controller="LampCtrl" inner="" cell="">
            <Button name="buy"/><Text name="glass" repeat="2"/><Object name="post"/><Image name="flames"/>
          </Panel>
          <Text name="glass" text="{0} left"/>
          <Template name="cell"><Text text="cell"/></Template>
        </Panel>)");
    EXPECT_EQ(log.errors(), std::vector<std::string>());
    const LampCtrl& ctrl = *lamp.find<LampCtrl>();
    EXPECT_TRUE(ctrl.wasFilled);
    EXPECT_EQ(lamp.tag(), "Canvas");
    EXPECT_EQ(lamp.localPosition(), (Vec2{10, 20}));
    EXPECT_EQ(ctrl.seconds, 0.5f);
    EXPECT_EQ(ctrl.label, "a, b");
    // A single number fills both coordinates.
    EXPECT_EQ(ctrl.shine, (Vec2{3, 3}));
    EXPECT_EQ(ctrl.mood, Mood::Cross);
    // In a list of colours the comma separates, whereas the text field label keeps it as it
    // stands. Color() is white.
    EXPECT_EQ(ctrl.colors[1], Color().withAlpha(0.5f));
    EXPECT_EQ(ctrl.prices, (std::vector{1, 2, 3}));
    EXPECT_EQ(lamp.find<Wick>()->length, 4);
    ASSERT_EQ(ctrl.flames.size(), 2u) << "the inner controller keeps its own";
    EXPECT_EQ(ctrl.flames[1]->object().localPosition(), (Vec2{2, 0}));
    // {0} is no variable of the template, so it reaches the text unchanged.
    EXPECT_EQ(ctrl.glass[1]->text(), "{0} left");
    EXPECT_EQ(ctrl.post->parent()->name(), "shelf");
    // The layer was set on shelf, and the part below it has it too.
    EXPECT_EQ(Layers::name(ctrl.post->layer()), "glass");
    EXPECT_EQ(ctrl.inner->inner, nullptr);
    EXPECT_EQ(ctrl.inner->prices, std::vector{7}) << "what no attribute speaks of stays";
    EXPECT_EQ(ctrl.cell->create(&lamp).find<Text>()->text(), "cell");
}

TEST_F(TemplateTest, BuildsOnOtherTemplates) {
    // {x} has to come from whoever uses the box, {title=Box} brings a default, and the price part
    // exists when price isn't empty.
    write(folder + "box.prefab", R"(
        <Panel size="300 100" pos="{x} 0">
          <Text name="title" text="{title=Box}" fontSize="30"/>
          <Object name="row"><Text name="count" text="1"/><Image name="icon"/></Object>
          <Text name="price" when="{price=}" text="{price=}"/>
        </Panel>)");
    const std::string box = folder.substr(7) + "box";  // without Assets/ and ending
    write(folder + "crate.prefab", "<Panel extends=\"" + box + "\" x=\"7\"/>");
    // A part inside Use changes the part of the same name, even deeper down, as count lies in row.
    // With another tag it replaces that part, as Text does with the Image icon, and under a new
    // name, like more, it is added. Attributes on Use fill variables, as x and title do, or change
    // the root, as size does.
    Object& list = create(R"(
        <Panel>
          <Use template=")" +
                          box + R"(" name="first" x="5" size="200 50"/>
          <Use template=")" +
                          box + R"(" name="second" x="6" title="Chest">
            <Text name="count" text="2"/><Text name="icon" text="star"/><Text name="more"/>
          </Use>
          <Use template=")" +
                          folder.substr(7) + R"(crate" name="third" title="Crate" price="3">
            <Object name="row"><Text name="stamp" text="a"/><Text name="stamp" text="b"/></Object>
          </Use>
          <Text name="{item}" repeat="gold ink" text="{number}: {item}" pos="5 0" step="0 -40"/>
        </Panel>)");
    EXPECT_EQ(log.errors(), std::vector<std::string>());
    const auto text = [&list](const char* path) { return list.child(path)->find<Text>()->text(); };
    EXPECT_EQ(list.child("first")->localPosition(), (Vec2{5, 0}));
    EXPECT_EQ(list.child("first")->find<UiRect>()->size(), (Vec2{200, 50}));
    EXPECT_EQ(text("first/title"), "Box");
    EXPECT_EQ(text("second/title"), "Chest");
    EXPECT_EQ(list.child("second/title")->find<Text>()->style().size, 30);
    EXPECT_EQ(text("second/row/count"), "2");
    EXPECT_EQ(text("second/row/icon"), "star");
    EXPECT_EQ(list.child("second/row/icon")->find<Image>(), nullptr) << "another tag takes its place";
    // Title is 0 and row is 1; the price part is left out for want of a price, so more is 2.
    EXPECT_EQ(list.child("second/more")->siblingIndex(), 2);
    EXPECT_EQ(text("third/title"), "Crate") << "passed on through the one in between";
    EXPECT_EQ(text("third/price"), "3");
    EXPECT_EQ(list.child("second/price"), nullptr);
    // These are count, icon and the two stamps.
    EXPECT_EQ(list.child("third/row")->childCount(), 4) << "new parts may share a name";
    EXPECT_EQ(text("ink"), "2: ink");
    // The start 5 0 plus one step of 0 -40, since ink is the second item.
    EXPECT_EQ(list.child("ink")->localPosition(), (Vec2{5, -40}));
}

TEST_F(TemplateTest, MakesFamiliesFromRows) {
    // The two blocks of rows are combined, each row of one with each of the other, which gives
    // bow_1, bow_2, fire_1 and fire_2.
    write(folder + "families.xml", R"(
        <Families>
          <Family name="{tower}_{look}">
            <Rows><Row tower="bow" sign="arrow"/><Row tower="fire" sign="flame"/></Rows>
            <Rows><Row look="1" width="80"/><Row look="2" width="90"/></Rows>
            <Text text="{sign} of {name}" size="{width} 10"/>
          </Family>
        </Families>)");
    // No fire_2.prefab is written; the name is found through the family. Its sign comes from the
    // row of fire, its width of 90 from the row with look 2.
    const Object& tower = Assets::get<Template>(folder + "fire_2.prefab")->create();
    EXPECT_EQ(log.errors(), std::vector<std::string>());
    EXPECT_EQ(tower.name(), "fire_2");
    EXPECT_EQ(tower.find<Text>()->text(), "flame of fire_2");
    EXPECT_EQ(tower.find<UiRect>()->size(), (Vec2{90, 10}));
    EXPECT_EQ(Assets::get<Template>(folder + "ice_1.prefab"), nullptr);
}

TEST_F(TemplateTest, TakesItsLookFromTheTheme) {
    // The theme has a fixed path, unlike the numbered folders, so the fixture has to forget it
    // after each test. The family in it gives two styles, primary and primary-74.
    write("Assets/theme.xml", R"(
        <Theme>
          <Color name="ink" value="#2A1633"/>
          <Text name="label" fontSize="30" color="ink" outline="0.1"/>
          <Image name="plate"><Text fontSize="12"/></Image>
          <Button name="stage"><Image style="plate"><Text fontSize="26"/></Image></Button>
          <Family name="{kind}{height}">
            <Rows><Row kind="primary" letters="#7D3309"/></Rows>
            <Rows><Row height=""/><Row height="-74"/></Rows>
            <Button size="200 {height=1}">
              <Text style="label" color="{letters}"/>
              <Image name="shine" color="ink 0.5"/>
            </Button>
          </Family>
        </Theme>)");
    Object& panel = create(R"(
        <Panel><Button style="primary" size="100 50"><Text name="yes"/><Text name="no" color="white"/></Button>
        <Button style="stage"><Image><Text/></Image></Button></Panel>)");
    EXPECT_EQ(log.errors(), std::vector<std::string>());
    const Object& button = *panel.child(0);
    // What a tag says itself wins over its style: 100 50 over the size given there, and white
    // further down over the colour of the letters.
    EXPECT_EQ(button.find<UiRect>()->size(), (Vec2{100, 50}));
    // The size of 30 comes from label, on which the Text of the style builds, and the colour from
    // the letters of the row, which win over the ink of label.
    EXPECT_EQ(button.child("yes")->find<Text>()->style().size, 30);
    EXPECT_EQ(button.child("yes")->find<Text>()->color(), Color::rgb(0x7D3309));
    EXPECT_EQ(button.child("no")->find<Text>()->color(), Color());
    // The image that the style adds comes before the button's own texts.
    EXPECT_EQ(button.child(0)->find<Image>()->color(), Color::rgb(0x2A1633, 0.5f));
    // Both buttons go by the name of their tag; the path has to reach the second, as the image in
    // the first is called shine.
    EXPECT_EQ(panel.child("Button/Image/Text")->find<Text>()->style().size, 26)
        << "the stage knows better than its plate";
}

TEST_F(TemplateTest, SaysOnceWhereContentIsBrokenAndRunsOn) {
    write(folder + "ring.prefab", "<Panel>\n<Use template=\"" + folder + "ring\"/></Panel>");
    const std::string broken = R"(<Panel controller="LampCtrl" seconds="soon" prices="1 x" cell="" inner="">
        <Lamp name="post"/>
        <Image name="buy" picture="nowhere/nothing" colour="red"/>
        <Text name="glass" style="grand"/>
        <Use template="../../secret"/>
        <Use template=")" + folder +
                               R"(ring"/>
        </Panel>)";
    const LampCtrl& ctrl = *create(broken).find<LampCtrl>();
    // buy is an Image and glass is there just once, yet a hook finds both fields filled and meets
    // no null.
    EXPECT_TRUE(ctrl.wasFilled) << "stand-ins are of the right kind";
    EXPECT_EQ(ctrl.seconds, 1.5f);
    const char* const said[] = {
        "top1.prefab:1: LampCtrl: seconds can't be 'soon'",
        "top1.prefab:1: LampCtrl: prices can't be 'x'",
        "top1.prefab:2: there is no component 'Lamp'",
        "top1.prefab:1: LampCtrl: 'buy' is no Button",
        "top1.prefab:3: nothing here has a field 'colour'",
        "top1.prefab:1: LampCtrl: no part 'glass' (Text)",
        "top1.prefab:4: there is no style 'grand' for Text",
        "top1.prefab:5: there is no Assets/../../secret.prefab",
        "ring.prefab contains itself",
        "top1.prefab:1: LampCtrl: no part 'flames' (Image)",
    };
    for (const char* text : said) EXPECT_EQ(log.count(text), 1) << text;
    const std::size_t count = log.errors().size();
    // The errors of this template have been told, so making a second object from it must add none.
    Assets::get<Template>(folder + "top1.prefab")->create();
    EXPECT_EQ(log.errors().size(), count);
}
