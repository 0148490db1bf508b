/*
 * Opens, stacks and closes panels through PanelMng, with small prefabs written for the purpose.
 * ShowPanel only takes an order, and the panel appears when the world runs, so nearly every test
 * runs a frame before it looks. GoBack closes panels and shows what they had hidden, while message
 * boxes and the back key are tried with real taps and keys. The tests also check what happens when
 * panels, their scene or their prefab are gone.
 */
#include "game/core/panels/PanelMng.h"

#include "engine/input/Input.h"
#include "engine/platform/Device.h"
#include "engine/template/Package.h"
#include "engine/ui/Button.h"
#include "engine/ui/Canvas.h"
#include "game/core/LoadScene.h"
#include "game/core/language/LocalLanguage.h"
#include "game/core/names/events/panels.h"
#include "game/core/names/panels/arena.h"
#include "game/core/panels/BackKey.h"
#include "game/core/panels/PanelMsgBoxCtrl.h"
#include "game/core/panels/orders.h"

namespace {
// btnBack fills the whole screen behind the box of 600 by 400, so a tap beside the box lands on
// it. Cancel stands on the left, confirm on the right.
constexpr const char* messageBoxParts = R"(
<Panel controller="PanelMsgBoxCtrl">
  <Button name="btnBack" size="750 1334" with="BackKey"/>
  <Image name="bg" size="600 400">
    <Text name="txtTip"/>
    <Button name="btnCancel" pos="-150 0" with="BackKey"><Text name="txtNo"/></Button>
    <Button name="btnConfirm" pos="150 0" with="BackKey"><Text name="txtYes"/></Button>
  </Image>
</Panel>)";

// Panels without texts, so that no tips are needed.
class PanelMngTest : public PackageTest {
protected:
    PanelMngTest() {
        for (const char* name : {"Panel_Pvp", "Panel_PvpShop", "Panel_Mail"}) write(pathOf(name), "<Panel/>");
        write(pathOf("Panel_MsgBox"), messageBoxParts);
        // The listener hangs below the kept root, so the end of the scene's root does not take it
        // along.
        listener.listen(events::panelsClosed, [this] { ++timesClosed; });
    }
    static std::string pathOf(const std::string& name) {
        return "Assets/prefabs/UIPanel/" + name + ".prefab";
    }
    // Gives null if the panel did not open within the frame. The callback fills the variable
    // during run, so it must not be read earlier.
    Object* open(std::string_view name) {
        Ref<Object> panel;
        PanelMng::ShowPanel(name, {noOwner, [&panel](Object& opened) { panel = &opened; }});
        world.run(0.02f);
        return panel;
    }
    // Press and release without a frame between them, at a place counted from the middle of the
    // screen.
    void tap(Vec2 place) {
        Input::current().press(place);
        Input::current().release(place);
    }

    Component& listener = Object::create("listener", &world.keptRoot()).add<UiRect>();
    int timesClosed = 0;
};
// As most panels do, it begins to listen to its buttons when it starts.
class LateListener : public Component {
public:
    bool hasHeard = false;

private:
    // Before this has run, a tap on the button is lost to the listener.
    void onStarted() override {
        find<Button>()->onClick([this] { hasHeard = true; });
    }
};
}  // namespace

TEST_F(PanelMngTest, StacksPanelsInTheOrderOfTheCalls) {
    std::string order;
    // Notes each panel's name, with "!" if PanelMng already finds it under that name and a blank
    // if not.
    const OwnedCall<Object&> note{noOwner, [&order](Object& panel) {
                                      order += panel.name() + (PanelMng::GetPanel(panel.name()) ? "!" : " ");
                                  }};
    PanelMng::ShowPanel("Panel_Mail", note);
    // There is no such prefab. The failure is reported in its turn, between the panels asked for
    // before and after it.
    PanelMng::ShowPanel("Panel_Nowhere", note, orders::panel, false, false,
                        {noOwner, [&order] { order += "failed "; }});
    // The last argument asks to hide the panels below.
    PanelMng::ShowPanel("Panel_Pvp", note, panels::arena.order, true);
    EXPECT_EQ(order, "") << "never inside the call";
    world.run(0.02f);
    EXPECT_EQ(order, "Panel_Mail(Clone) failed Panel_Pvp(Clone) ") << "set up before they are on the stack";

    Object* const mail = PanelMng::GetPanel("Panel_Mail");
    EXPECT_EQ(PanelMng::GetPanel("Panel_Pvp")->parent()->find<Canvas>()->order(), panels::arena.order);
    EXPECT_FALSE(mail->isActive()) << "hidden by the one above";
    PanelMng::GoBack();
    EXPECT_TRUE(mail->isActive());
    EXPECT_EQ(timesClosed, 0);
    PanelMng::GoBack();
    // The event comes with the last panel only, not with each one that closes.
    EXPECT_EQ(timesClosed, 1);
    PanelMng::GoBack();
    EXPECT_EQ(timesClosed, 1) << "nothing was open";
}

TEST_F(PanelMngTest, ClosesByPartsOfNames) {
    open("Panel_Mail");
    const Ref<Object> arena = open("Panel_Pvp"), shop = open("Panel_PvpShop");
    // The name is also a part of Panel_PvpShop, so both go, though the shop is on top.
    PanelMng::GoBack("Panel_Pvp");
    world.run(0.2f);
    EXPECT_FALSE(arena);
    EXPECT_FALSE(shop);
    EXPECT_TRUE(PanelMng::GetPanel("Panel_Mail"));
}

TEST_F(PanelMngTest, OpensAboveAllPanelsAndClosesTheOneThatIsMeant) {
    const Ref<Object> mail = open("Panel_Mail");
    PanelMng::ShowPanel("Panel_Pvp", {}, orders::popUp);
    world.run(0.02f);
    // Asked for with the usual order, but raised to that of the pop-up already open, else it would
    // open out of sight behind it.
    const Ref<Object> shop = open("Panel_PvpShop");
    EXPECT_EQ(shop->parent()->find<Canvas>()->order(), orders::popUp);
    // Given a component, GoBack closes the panel to which it belongs, even one at the bottom.
    PanelMng::GoBack(mail->findOrAdd<UiRect>());
    world.run(0.2f);
    EXPECT_FALSE(mail);
    EXPECT_TRUE(shop);
}

TEST_F(PanelMngTest, RemovesWhatWasPutAboveTheSceneButNotTheScenesOwnParts) {
    // A canvas that the scene made itself, not one from GetCanvas. What lies on it has to stay, as
    // does the page canvas, while the pop-ups are cleared.
    Canvas& battleScreen = Object::create("screen").add<Canvas>();
    battleScreen.setOrder(20);
    const Ref<Object> clock = &Object::create("clock", &battleScreen.object());
    const Ref<Object> page = &Object::create("page", &PanelMng::GetCanvas(orders::page));
    const Ref<Object> hint = &Object::create("hint", &PanelMng::GetCanvas(orders::popUp));
    const Ref<Object> mail = open("Panel_Mail");
    PanelMng::RemoveAllPanel();
    world.run(0.02f);
    EXPECT_TRUE(clock);
    EXPECT_TRUE(page);
    EXPECT_FALSE(hint);
    EXPECT_FALSE(mail);
}

TEST_F(PanelMngTest, PassesOverPanelsThatAreGone) {
    Object* const mail = open("Panel_Mail");
    Object* const arena = open("Panel_Pvp");
    PanelMng::ShowPanel("Panel_PvpShop", {}, orders::panel, true);
    world.run(0.02f);
    mail->setActive(false);
    // Destroyed behind PanelMng's back. When the shop closes, GoBack must step over this one and
    // show the mail below it.
    destroyNow(arena);
    PanelMng::GoBack();
    EXPECT_TRUE(mail->isActive());
}

TEST_F(PanelMngTest, OpensNothingInANewSceneThatTheOldOneWanted) {
    bool hasFailed = false;
    PanelMng::ShowPanel("Panel_Mail", {}, orders::panel, false, false,
                        {noOwner, [&hasFailed] { hasFailed = true; }});
    // The scene ends between the call and the frame in which the panel would open. The caller
    // still hears that it failed and need not wait for ever.
    destroyNow(&sceneRoot());
    world.run(0.02f);
    EXPECT_TRUE(hasFailed);
}

TEST_F(PanelMngTest, OpensOnceForADoubleTap) {
    Button& button = Object::create("button", &PanelMng::GetCanvas(0)).add<Button>();
    button.rect().setSize({200.0f, 100.0f});
    int taps = 0;
    button.onClick([&taps] {
        ++taps;
        PanelMng::ShowPanel("Panel_Mail");
    });
    world.run(0.02f);
    // Both taps come before the panel exists, so the mere request has to keep the second one from
    // the button.
    tap({});
    tap({});
    world.run(0.04f);
    EXPECT_EQ(taps, 1);
}

TEST_F(PanelMngTest, StartsAPanelBeforeItIsTouched) {
    for (const bool byKey : {false, true}) {
        LateListener* listener = nullptr;
        const auto listen = [&listener](Object& panel) {
            listener = &panel.descendant("btnBack")->add<LateListener>();
        };
        // No frame runs between the request and the touch. The panel must be opened and started
        // before the input is handed out, or the listener would not yet hear it.
        PanelMng::ShowPanel("Panel_MsgBox", {noOwner, listen});
        // 500 is above the box, which reaches up to 200, so the tap meets btnBack.
        byKey ? Input::current().tapKey(Key::Back) : tap({0, 500});
        world.run(0.02f);
        EXPECT_TRUE(listener->hasHeard) << (byKey ? "the back key" : "a tap") << " in its very first frame";
        // Otherwise the second round would begin with the box of the first still open.
        PanelMng::ClearPanels();
    }
}

TEST_F(PanelMngTest, AsksWithOneOrTwoButtons) {
    std::string answers;
    const auto ask = [&](MsgBoxType type) {
        PanelMng::ShowMsgBoxPanel(type, "Tea?", "Yes", {noOwner, [&answers] { answers += "yes "; }},
                                  orders::messageBox, "No", {noOwner, [&answers] { answers += "no "; }});
        world.run(0.02f);
    };
    // Each case has its reason, the kind of box, the place of the tap and the answer expected. In
    // a question the buttons are not where the prefab puts them: a tap at {150, 0} meets neither,
    // while one at {-150, 200} says no.
    const std::tuple<const char*, MsgBoxType, Vec2, const char*> cases[] = {
        {"a notice is confirmed", MsgBoxType::Notice, {150, 0}, "yes "},
        {"a question steps aside, so that a second tap there means nothing",
         MsgBoxType::Question,
         {150, 0},
         ""},
        {"it can be denied", MsgBoxType::Question, {-150, 200}, "no "},
        {"a tap beside it means nothing", MsgBoxType::Question, {0, 500}, ""},
        {"but closes a note", MsgBoxType::Dismissible, {0, 500}, ""},
        {"a note has one button: a tap on its other half means nothing",
         MsgBoxType::Dismissible,
         {-150, 0},
         ""},
    };
    for (const auto& [why, type, place, answer] : cases) {
        answers.clear();
        ask(type);
        tap(place);
        world.run(0.2f);
        EXPECT_EQ(answers, answer) << why;
        // The wording matters: a reason that ends with "nothing" also says that the box must still
        // be open.
        EXPECT_EQ(PanelMng::GetPanel("Panel_MsgBox") != nullptr, std::string_view(why).ends_with("nothing"))
            << why;
        PanelMng::ClearPanels();
    }
    ask(MsgBoxType::Question);
    // With nothing tapped, the key both answers no and closes the question.
    Input::current().tapKey(Key::Back);
    world.run(0.04f);
    EXPECT_EQ(answers, "no ") << "the back key is the way out";
    EXPECT_FALSE(PanelMng::GetPanel("Panel_MsgBox"));
}

TEST_F(PanelMngTest, ClosesANoteWithTheBackKeyBeforeThePanelBelowIt) {
    open("Panel_MsgBox");
    Button& note = Object::create("note", &PanelMng::GetCanvas(orders::popUp)).add<Button>();
    // With this part the back key reaches the button, whose click then removes the note.
    note.object().add<BackKey>();
    note.onClick([&note] { destroy(&note.object()); });
    // The first press takes the note and leaves the box, the second takes the box.
    for (const bool isPanelOpen : {true, false}) {
        Input::current().tapKey(Key::Back);
        world.run(0.2f);
        EXPECT_FALSE(PanelMng::GetCanvas(orders::popUp).child("note"));
        EXPECT_EQ(PanelMng::GetPanel("Panel_MsgBox") != nullptr, isPanelOpen);
    }
}

TEST_F(PanelMngTest, LeavesTheGameWithTheBackKeyWhenNothingElseIsOpen) {
    const Device::Diary diary;
    const auto pressBack = [this] {
        Input::current().tapKey(Key::Back);
        world.run(0.2f);
    };
    // Stands for words being at hand to ask with. The flag is static and so shared with other
    // tests, and it is false again at the end.
    LoadScene::m_DbLoaded = true;
    // Asking twice must not stack two boxes, or the one press of the key below would leave one
    // open.
    PanelMng::Exit();
    PanelMng::Exit();
    world.run(0.2f);
    pressBack();
    EXPECT_FALSE(PanelMng::GetPanel("Panel_MsgBox")) << "one box, and the key means no";
    // Nothing is open now, so the key brings up the question, and the tap on the right says yes.
    pressBack();
    tap({150, 0});
    world.run(0.2f);
    EXPECT_EQ(diary.lines, std::vector<std::string>{"quit"});

    LoadScene::m_DbLoaded = false;
    pressBack();
    // Without the database the key quits at once, which adds the second line.
    EXPECT_EQ(diary.lines.size(), 2u) << "without words it asks nothing";
}
