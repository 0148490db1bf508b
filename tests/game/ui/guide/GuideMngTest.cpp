/*
 * Plays guides, news and missions against a small database of its own, in a city made of bare
 * buttons. CheckGuide and CheckUnlock start what is due, world.run lets time pass and tap()
 * touches the screen. What came of it is read from CurrentGuide (guide and step, as in 1|2),
 * IsGuiding, the saved flags and the names gathered in pressed. What is due hangs on the saved
 * progress, so several tests set that before they ask.
 */
#include "game/ui/guide/GuideMng.h"

#include <gtest/gtest.h>

#include "engine/input/Input.h"
#include "engine/platform/Settings.h"
#include "engine/storage/Database.h"
#include "engine/storage/TemporaryFolder.h"
#include "engine/template/Package.h"
#include "engine/ui/Button.h"
#include "engine/ui/Canvas.h"
#include "game/configdb/ExcelDB.h"
#include "game/configdb/guideTables.h"
#include "game/core/names/events/cityPages.h"
#include "game/core/names/events/guide.h"
#include "game/core/names/events/panels.h"
#include "game/core/names/panels/guide.h"
#include "game/core/names/settings/flags.h"
#include "game/core/names/settings/guides.h"
#include "game/core/names/settings/progress.h"
#include "game/core/names/stats/growth.h"
#include "game/player/SettingMng.h"
#include "game/player/StatMng.h"
#include "game/rules/GameMng.h"
#include "game/ui/guide/GuideMissionMng.h"

namespace {
// Guide 4 points into a panel for which no prefab is written, and guide 8 is the only one with
// Force 0. UnlockFuncTable ties guides to progress: guide 4 opens at 3, guide 8 at 2 and guide 5
// at 6. Skills 8 and 9 share a name and a level, so they are one piece of news. The mission ids
// leave gaps, and 51, with NextId 0, ends the chain.
constexpr const char* tables = R"(
    create table GuidingTable (Id, Seq, Force, NextId, FocusUi, Tip, primary key (Id, Seq));
    insert into GuidingTable values
        (1, 1, 1, 2, 'btnStore', 'Go'), (1, 2, 1, 0, 'Panel_Store/btnGoldParcel', ''),
        (2, 1, 1, 3, 'btnRole', ''), (3, 1, 1, 4, 'btnRole', ''), (4, 1, 1, 5, 'Panel_Nowhere/btnLost', ''),
        (5, 1, 1, 8, 'btnRole', ''), (8, 1, 0, 0, 'btnMainCity', ''), (8, 2, 0, 0, 'Panel_Building/door', 'Knock');
    create table UnlockFuncTable (Id integer primary key, UnlockLevel, Unlockrolelv, ShowTip, 'Index', GuideId);
    insert into UnlockFuncTable values (4, 0, 0, 0, 0, 2), (5, 0, 0, 0, 0, 1), (6, 3, 0, 81, 3, 4),
        (7, 6, 0, 0, 0, 5), (8, 2, 0, 0, 0, 8), (9, 5, 0, 81, 4, 8), (10, 4, 0, 81, 5, 8),
        (21, 1, 0, 0, 0, 3), (50, 9, 0, 81, 10, 0);
    create table TowerInfoTable (Id integer primary key, UnlockLevel, Name, Des);
    insert into TowerInfoTable values (1, 0, 'Quill', ''), (2, 4, 'Nettle', '');
    create table SkillTable (Id integer primary key, Type, UnlockLevel, Name, Des);
    insert into SkillTable values (7, 1, 3, 'Snowball', ''), (8, 2, 4, 'Paperweight', ''), (9, 2, 4, 'Paperweight', '');
    create table PassiveSkillTable (Id integer primary key, AttrId, UnlockLevel, Name, Des);
    create table GuidedTasksTable (Id integer primary key, NextId, StatId, SetId, Value, PageId);
    insert into GuidedTasksTable values (1, 11, 0, 5, 1, 2), (11, 21, 0, 5005, 1, 0), (21, 31, 16, 0, 1, 0),
        (31, 41, 35, 0, 1, 1), (41, 51, 0, 5, 2, 2), (51, 0, 0, 0, 0, 0),
        (61, 71, 54, 0, 1, 3), (71, 51, 0, 5, 3, 2);
    create table TipsTable (Id integer primary key, Name);)";

constexpr const char* guidePanel = R"(<Panel controller="PanelGuideCtrl">
    <Panel name="bg"><Image name="shade" repeat="4" color="#000000"/><Image name="rim" catchesTouches="false"/></Panel>
    <Button name="touch"/><Button name="btnSkip" anchor="1 1" with="BackKey"/><Panel name="hand"/>
    <Image name="tipBg" catchesTouches="false"><Text name="tip"/></Image></Panel>)";
constexpr const char* newsPanel =
    R"(<Panel controller="PanelGuideTipCtrl"><Button name="btnBack"/><Button name="btnShow"/>
    <Text name="txt_title"/><Text name="txt_itemName"/><Text name="txt_desc"/><Panel name="desBg"/><Image name="icon"/></Panel>)";

// A newcomer in a city whose pages hold a button or two.
class GuideMngTest : public PackageTest {
protected:
    GuideMngTest() {
        // A static local, so the tables are loaded for the first test only and shared by the rest,
        // while the data folder is new for each test.
        [[maybe_unused]] static const bool isLoaded = loadTables();
        Files::setDataFolder(data.path());
        write("Assets/prefabs/UIPanel/PanelGuide.prefab", guidePanel);
        write("Assets/prefabs/UIPanel/Panel_GuideTip.prefab", newsPanel);
        write("Assets/prefabs/UIPanel/Panel_Building.prefab", "<Panel/>");
        write("Assets/prefabs/UIPanel/Panel_Combat.prefab", "<Panel/>");
        write("Assets/prefabs/UIPanel/Panel_Store.prefab", "<Panel><Button name='btnGoldParcel'/></Panel>");
        button("Panel_MainMenu", "btnStore", {-300, -600});
        listener.listen(events::guideDrawsGold, [this] { pressed += "parcel "; });
    }

    // Notes when it is pressed.
    Button& button(const char* panel, const char* name, Vec2 place) {
        // The page fills its parent, so the same coordinates serve here and in tap(). A button at
        // {0, 0} takes touches from -50 to 50 each way. A page that exists already is added to,
        // not made twice.
        Object& pages = Canvas::at(0).object();
        Object* const page = pages.child(panel) ? pages.child(panel) : &Object::create(panel, &pages);
        page->findOrAdd<UiRect>().fillParent();
        Button& made = Object::create(name, page).add<Button>();
        made.rect().setSize({100, 100});
        made.object().setLocalPosition(place);
        made.onClick([this, name] { pressed += std::string(name) + " "; });
        return made;
    }
    // Frames run both while the finger is down and after it is lifted, so a tap takes 0.24 seconds
    // of the waits below.
    void tap(Vec2 place) {
        Input::current().press(place);
        world.run(0.04f);
        Input::current().release(place);
        world.run(0.2f);
    }
    static GuideMng& guide() { return GuideMng::Instance(); }
    static bool isDone(int guide) { return SettingMng::GetFlag(settings::guidesDone, guide); }
    // The new scene counts as the next visit, in which CheckGuide may start a guide again. Guides
    // 2, 3 and 5 point to btnRole, so it is put there afterwards.
    void comeBack() {
        world.changeScene(world.prepareScene("next"));
        world.run(0.1f);
        button("Panel_MainMenu", "btnRole", {0, 0});
    }

    const TemporaryFolder data;
    Component& listener = Object::create("listener", &world.keptRoot()).add<UiRect>();
    std::string pressed;

private:
    // The key goes into the settings as well as into the Database, because LoadExcelDB is handed
    // nothing but the path. The Database is a temporary that ends with its statement, before the
    // file is loaded, and the static folder keeps the file in place after the call.
    static bool loadTables() {
        static const TemporaryFolder folder;
        Settings::put("secrets.database_key", "key");
        Database(folder.path("guides.ldb"), Database::Mode::Write, "key").run(tables);
        return ExcelDB::Instance().LoadExcelDB(folder.path("guides.ldb"));
    }
};
}  // namespace

TEST_F(GuideMngTest, LetsOnlyTheOneControlBeTouchedAndGoesOn) {
    button("Panel_MainMenu", "btnOther", {0, 0});
    ASSERT_TRUE(guide().CheckGuide(false));
    world.run(0.2f);
    tap({0, 0});
    EXPECT_EQ(pressed, "") << "all else is covered";
    tap({-300, -600});
    EXPECT_EQ(pressed, "btnStore ");
    EXPECT_EQ(guide().CurrentGuide(), "1|2");

    button("Panel_Store", "btnGoldParcel", {100, 200});
    world.run(0.2f);
    tap({100, 200});
    // The word parcel comes from the guideDrawsGold event. Had the button's own onClick run,
    // btnGoldParcel would stand here.
    EXPECT_EQ(pressed, "btnStore parcel ") << "a present: the button itself would ask for a ticket";
    world.run(1.0f);
    EXPECT_TRUE(isDone(1));
    EXPECT_FALSE(GuideMng::IsGuiding || guide().CheckGuide(false)) << "one is enough between two battles";
}

TEST_F(GuideMngTest, LeadsOnFromThePageThatIsOpen) {
    bool isSentAway = false;
    listener.listen(events::guideToMap, [&isSentAway] { isSentAway = true; });
    // A child named open marks a tab whose page is showing. Step 1 asks for nothing but a tap on
    // btnStore, so it is passed over without one.
    Object::create("open", Canvas::at(0).object().descendant("btnStore"));  // as its tab shows it
    guide().CheckGuide(false);
    world.run(0.2f);
    EXPECT_FALSE(isSentAway);
    EXPECT_EQ(guide().CurrentGuide(), "1|2");
}

TEST_F(GuideMngTest, WaitsForWhatThePlayerReadsAndForRowsThatAreMadeAnew) {
    write("Assets/prefabs/UIPanel/Panel_Letter.prefab", "<Image/>");
    guide().CheckGuide(false);
    world.run(0.2f);
    tap({-300, -600});
    GameMng::ShowPanel("Panel_Letter");
    world.run(0.1f);
    button("Panel_Store", "btnGoldParcel", {100, 200});
    // A missing control ends a guide within about 11 seconds. Thirty go by here, so time spent
    // under another panel must not count.
    world.run(30.0f);
    EXPECT_EQ(GameMng::GetPanel(panels::guide), nullptr) << "it would point at what nobody sees";
    GameMng::GoBack("Panel_Letter");
    world.run(0.2f);
    EXPECT_NE(GameMng::GetPanel(panels::guide), nullptr);
    GameMng::ShowPanel("Panel_Letter");
    world.run(0.1f);
    EXPECT_EQ(GameMng::GetPanel(panels::guide), nullptr) << "nor does it stay when something comes up";
    GameMng::GoBack("Panel_Letter");
    world.run(0.2f);

    // The page goes while the guide is pointing into it, and the new button lies elsewhere. The
    // tap is let through only if the guide has looked its control up again.
    destroy(Canvas::at(0).object().child("Panel_Store"));
    world.run(0.2f);
    button("Panel_Store", "btnGoldParcel", {200, 100});
    world.run(0.2f);
    tap({200, 100});
    EXPECT_EQ(pressed, "btnStore parcel ");
}

TEST_F(GuideMngTest, GoesAwayWhenItsControlDoesNotComeOrThePlayerWantsItTo) {
    int timesFree = 0;
    listener.listen(events::panelsClosed, [&timesFree] { ++timesFree; });
    guide().CheckGuide(false);
    world.run(0.2f);
    // Panel_Store is there, but without btnGoldParcel. The guide still waits 9.2 seconds after the
    // finger is lifted and is gone at 11.2, so its limit lies between.
    button("Panel_Store", "btnOther", {0, 0});
    tap({-300, -600});
    world.run(9.0f);
    EXPECT_TRUE(GuideMng::IsGuiding);
    world.run(2.0f);
    EXPECT_FALSE(GuideMng::IsGuiding);
    EXPECT_EQ(log.count("guide 1|2: there is no Panel_Store/btnGoldParcel"), 1);
    EXPECT_GE(timesFree, 1) << "the city's other news may come";
    EXPECT_FALSE(guide().CheckGuide(false)) << "one is enough for this visit";

    comeBack();
    ASSERT_TRUE(guide().CheckGuide(false));
    world.run(0.2f);
    Input::current().tapKey(Key::Back);
    world.run(0.2f);
    EXPECT_FALSE(GuideMng::IsGuiding);
    EXPECT_TRUE(isDone(2)) << "also after a restart";
}

TEST_F(GuideMngTest, BeginsAgainAfterARestartUnlessItHasBecomeNeedless) {
    guide().CheckGuide(false);
    world.run(0.2f);
    tap({-300, -600});
    world.changeScene(world.prepareScene("another"));
    world.run(0.2f);
    EXPECT_FALSE(GuideMng::IsGuiding) << "it does not follow the player into a battle";
    EXPECT_FALSE(isDone(1));

    // Guide 1 was broken off by the change of scene and would begin again. This setting makes it
    // needless, so guide 2 is next.
    SettingMng::Set(settings::goldDrawGuided, 1);  // the parcel was opened without it
    ASSERT_TRUE(guide().CheckGuide(false));
    EXPECT_EQ(guide().CurrentGuide(), "2|1");
    guide().FinishGuide(2);
    SettingMng::SetFlag(settings::guidesDone, 3, true);
    comeBack();
    // At 5, guide 4 is open but has no panel, guide 3 is marked as done and guide 8 forces nobody,
    // so nothing begins. At 6, guide 5 opens. Both checks fall into one visit: a check that starts
    // nothing does not use it up.
    SettingMng::Set(settings::highestStageOrder, 5);
    EXPECT_FALSE(guide().CheckGuide(false)) << "nobody is led to a panel that is missing";
    SettingMng::Set(settings::highestStageOrder, 6);
    ASSERT_TRUE(guide().CheckGuide(false));
    EXPECT_EQ(guide().CurrentGuide(), "5|1") << "nor does it hold up the guide after it";
}

TEST_F(GuideMngTest, WaitsOnThePageThatItIsAboutAndForcesNobody) {
    SettingMng::Set(settings::stageGuide, 5);
    SettingMng::Set(settings::highestStageOrder, 2);
    Button& tab = button("Panel_MainMenu", "btnMainCity", {300, -600});
    button("Panel_Building", "door", {0, 200});
    button("Panel_Building", "other", {0, 0});
    EXPECT_FALSE(guide().CheckGuide(false)) << "nobody is dragged there";
    Object& open = Object::create("open", &tab.object());
    fire(events::pageChanged, 1);
    // Switched off before a single frame has run, so the event alone must not start the guide; the
    // page has to be open still when the guide looks.
    open.setActive(false);
    world.run(11.0f);
    EXPECT_FALSE(GuideMng::IsGuiding) << "he has left again";
    open.setActive(true);
    fire(events::pageChanged, 1);
    world.run(0.2f);
    // The open tab has settled step 1. As Force is 0, a tap beside the door still reaches the
    // other button, and the guide later ends without the door being touched.
    EXPECT_EQ(guide().CurrentGuide(), "8|2");
    tap({0, 0});
    EXPECT_EQ(pressed, "other ");
    world.run(11.0f);
    EXPECT_FALSE(GuideMng::IsGuiding || GameMng::GetPanel(panels::guide)) << "he has seen the door";
}

TEST_F(GuideMngTest, TellsOfEachNewThingOnce) {
    SettingMng::Set(settings::highestStageOrder, 4);
    int news = 0;
    // Each pass closes one piece of news. At 4 these are row 10, the tower Nettle and Paperweight,
    // whose two rows count once. Rows 9 and 50 need more progress, Snowball came earlier, at 3,
    // and row 6 belongs to guide 4, which has no panel to lead to. The limit of 9 ends the loop
    // should the same news keep coming.
    for (; guide().CheckUnlock() && news < 9; ++news) {
        EXPECT_TRUE(GuideMng::IsGuiding);
        world.run(0.1f);
        GameMng::GetPanel(panels::guideTip)->descendant("btnBack")->find<Button>()->click();
        EXPECT_FALSE(GuideMng::IsGuiding);
        world.run(0.2f);
    }
    EXPECT_EQ(news, 3) << "a feature, a tower and a skill with all its levels; he has met the older one";
    EXPECT_EQ(SettingMng::Get(settings::unlockSeen(6)), 0) << "that one waits until he can be led there";
}

TEST_F(GuideMngTest, LeadsFromTheNewsToWhatTheyAreAbout) {
    SettingMng::Set(settings::highestStageOrder, 5);
    // With row 6 marked as seen, the features left to tell of are rows 9 and 10, and both lead to
    // guide 8.
    SettingMng::Set(settings::unlockSeen(6), 1);
    Button& tab = button("Panel_MainMenu", "btnMainCity", {300, -600});
    button("Panel_Building", "door", {0, 200});
    ASSERT_TRUE(guide().CheckUnlock());
    world.run(0.1f);
    GameMng::GetPanel(panels::guideTip)->descendant("btnShow")->find<Button>()->click();
    EXPECT_TRUE(GuideMng::IsGuiding) << "what else is due waits until he has been there";
    world.run(0.2f);
    // No tap was sent: btnShow has the tab pressed for the player, whereas guide 8 otherwise waits
    // until he opens the page himself.
    EXPECT_EQ(pressed, "btnMainCity ") << "he has asked for it: nobody makes him look for the page";
    EXPECT_EQ(guide().CurrentGuide(), "8|2");
    EXPECT_TRUE(GameMng::GetPanel(panels::guide));

    int interruptions = 0;
    // Counts a panelsClosed only if no guide is running, for that is when other news could come
    // up.
    listener.listen(events::panelsClosed, [&] { interruptions += !GuideMng::IsGuiding; });
    world.run(11.0f);
    EXPECT_FALSE(GuideMng::IsGuiding || GameMng::GetPanel(panels::guide));
    EXPECT_EQ(interruptions, 0) << "nothing else jumps in for who is still reading";
    Object::create("open", &tab.object());
    fire(events::pageChanged, 1);
    world.run(0.1f);
    EXPECT_TRUE(GuideMng::IsGuiding) << "it has waited there";
}

TEST_F(GuideMngTest, FollowsTheMissionsAndBridgesWhatWasTakenOut) {
    EXPECT_EQ(GuideMissionMng::GetNowIdx()->Id, 1);
    EXPECT_FALSE(GuideMissionMng::HasCompledMission());
    // Mission 1 asks for a Value of 1, so this fulfils it, and UpdateMissionIdx follows its NextId
    // to 11.
    SettingMng::Set(settings::highestStage, 1);
    EXPECT_TRUE(GuideMissionMng::HasCompledMission());
    EXPECT_EQ(GuideMissionMng::UpdateMissionIdx()->Id, 11);
    // No mission has the id 14, so the next one that exists is taken, which is 21.
    SettingMng::Set(settings::missionIndex, 14);
    EXPECT_EQ(GuideMissionMng::GetNowIdx()->Id, 21);
    SettingMng::Set(settings::missionIndex, 61);
    EXPECT_EQ(GuideMissionMng::GetNowIdx()->Id, 71) << "there are no five gems to fuse";
    // GetNowIdx passed over 61 without storing that. Once a fusion is counted, the same
    // missionIndex gives 61 again, and its Value of 1 is already reached, so the update moves on
    // to 71.
    StatMng::Set(stats::gemsMerged, 1);
    EXPECT_EQ(GuideMissionMng::GetNowIdx()->Id, 61) << "there were some later";
    EXPECT_EQ(GuideMissionMng::UpdateMissionIdx()->Id, 71);
    SettingMng::Set(settings::missionIndex, 51);
    EXPECT_FALSE(GuideMissionMng::GetNowIdx()) << "the last one only ends the chain";
}
