#include "game/ui/guide/GuideMng.h"

#include <gtest/gtest.h>

#include "engine/base/Log.h"
#include "engine/input/Input.h"
#include "engine/platform/Settings.h"
#include "engine/storage/Files.h"
#include "engine/ui/Button.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Image.h"
#include "game/configdb/ExcelDB.h"
#include "game/core/App.h"
#include "game/core/names/events.h"
#include "game/core/names/stats.h"
#include "game/player/SettingMng.h"
#include "game/player/StatMng.h"
#include "game/rules/GameMng.h"
#include "game/ui/guide/GuideMissionMng.h"

namespace {
// A newcomer in a city whose pages hold a button or two.
class GuideMngTest : public testing::Test {
protected:
    static void SetUpTestSuite() {
        Settings::load("quillmarch.toml");
        App::useFolders(testing::TempDir() + "quillmarch-guide");
        ASSERT_TRUE(ExcelDB::Instance().LoadExcelDB(*Files::packagePath("excel.ldb")));
    }
    GuideMngTest() {
        ExcelDB::Instance().ownSave().clear();
        GuideMng::IsGuiding = false;
        button("Panel_MainMenu", "btnStore", {-300, -600});
        listener.listen(events::guideDrawsGold, [this] { pressed += "parcel "; });
    }

    // Notes when it is pressed.
    Button& button(const char* panel, const char* name, Vec2 place) {
        Object& pages = Canvas::at(0).object();
        Object* const page = pages.child(panel) ? pages.child(panel) : &Object::create(panel, &pages);
        page->findOrAdd<UiRect>().fillParent();
        Button& made = Object::create(name, page).add<Button>();
        made.rect().setSize({100, 100});
        made.object().setLocalPosition(place);
        made.onClick([this, name] { pressed += std::string(name) + " "; });
        return made;
    }
    void tap(Vec2 place) {
        Input::current().press(place);
        world.run(0.04f);
        Input::current().release(place);
        world.run(0.2f);
    }
    static GuideMng& guide() { return GuideMng::Instance(); }
    static int done() { return SettingMng::Get(settings::stageGuide); }

    World world;
    Component& listener = Object::create("listener", &world.keptRoot()).add<UiRect>();
    std::string pressed;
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
    EXPECT_EQ(pressed, "btnStore parcel ") << "a present: the button itself would ask for a ticket";
    world.run(1.0f);
    EXPECT_EQ(done(), 1);
    EXPECT_EQ(guide().CurrentGuide(), "2|1") << "the next one follows";
}

TEST_F(GuideMngTest, WaitsForWhatThePlayerReadsAndForRowsThatAreMadeAnew) {
    const Ref<Object> letter = &Object::create("letter", &GameMng::GetCanvas(orders::panel));
    letter->add<Image>().rect().fillParent();
    guide().CheckGuide(false);
    world.run(30.0f);
    EXPECT_EQ(GameMng::GetPanel(panels::guide), nullptr) << "it would point at what nobody sees";
    destroy(letter);
    world.run(0.2f);
    EXPECT_NE(GameMng::GetPanel(panels::guide), nullptr);

    destroy(Canvas::at(0).object().child("Panel_MainMenu"));
    world.run(0.2f);
    button("Panel_MainMenu", "btnStore", {200, 100});
    world.run(0.2f);
    tap({200, 100});
    EXPECT_EQ(pressed, "btnStore ");
}

TEST_F(GuideMngTest, GoesAwayWhenItsControlDoesNotComeOrThePlayerWantsItTo) {
    const Log::Catcher log;
    int timesFree = 0;
    listener.listen(events::panelsClosed, [&timesFree] { ++timesFree; });
    guide().CheckGuide(false);
    world.run(0.2f);
    tap({-300, -600});  // there is no store
    world.run(9.0f);
    EXPECT_TRUE(GuideMng::IsGuiding);
    world.run(2.0f);
    EXPECT_FALSE(GuideMng::IsGuiding);
    EXPECT_EQ(log.count("guide 1|2: there is no Panel_Store/btnGoldParcel"), 1);
    EXPECT_GE(timesFree, 1) << "the city's other news may come";
    EXPECT_FALSE(guide().CheckGuide(false)) << "one is enough for this visit";

    world.changeScene(world.prepareScene("next"));
    world.run(0.1f);
    button("Panel_MainMenu", "btnRole", {0, 0});
    ASSERT_TRUE(guide().CheckGuide(false));
    world.run(0.2f);
    Input::current().tapKey(Key::Back);
    world.run(0.2f);
    EXPECT_FALSE(GuideMng::IsGuiding);
    EXPECT_EQ(done(), 2);
}

TEST_F(GuideMngTest, BeginsAgainAfterARestartUnlessItHasBecomeNeedless) {
    guide().CheckGuide(false);
    world.run(0.2f);
    tap({-300, -600});
    world.changeScene(world.prepareScene("another"));
    world.run(0.2f);
    EXPECT_FALSE(GuideMng::IsGuiding) << "it does not follow the player into a battle";
    EXPECT_EQ(done(), 0);

    StatMng::Record(stats::equipGained(2), 1);  // the parcel was opened without it
    SettingMng::Set(settings::highestStageOrder, 1);
    ASSERT_TRUE(guide().CheckGuide(false));
    EXPECT_EQ(guide().CurrentGuide(), "3|1") << "the first stage is won, too";
}

TEST_F(GuideMngTest, TellsOfEachNewThingOnce) {
    SettingMng::Set(settings::highestStageOrder, 3);
    int news = 0;
    while (guide().CheckUnlock() && ++news < 50) {
        EXPECT_TRUE(GuideMng::IsGuiding);
        world.run(0.1f);
        Object* const panel = GameMng::GetPanel(panels::guideTip);
        ASSERT_NE(panel, nullptr);
        panel->descendant("btnBack")->find<Button>()->click();
        EXPECT_FALSE(GuideMng::IsGuiding);
        world.run(0.2f);
    }
    EXPECT_GT(news, 2);
    EXPECT_LT(news, 50);
}

TEST(GuideMission, FollowsItsChainAndBridgesWhatWasTakenOut) {
    ExcelDB::Instance().ownSave().clear();
    ASSERT_TRUE(GuideMissionMng::GetNowIdx());
    EXPECT_EQ(GuideMissionMng::GetNowIdx()->Id, 1);
    EXPECT_FALSE(GuideMissionMng::HasCompledMission());
    SettingMng::Set(settings::highestStage, 1);
    EXPECT_TRUE(GuideMissionMng::HasCompledMission());
    EXPECT_EQ(GuideMissionMng::UpdateMissionIdx()->Id, 11);
    SettingMng::Set(settings::missionIndex, 14);
    EXPECT_EQ(GuideMissionMng::GetNowIdx()->Id, 21);
    SettingMng::Set(settings::missionIndex, 651);
    EXPECT_FALSE(GuideMissionMng::GetNowIdx()) << "the last one only ends the chain";
}
