
/*
 * Tries the building site and the tech panel by clicking the controls a player would use, then
 * reads levels from TowerMng or rows from the tables. The fixture grants stage progress and
 * materials before it opens the panel, so upgrades do not fail for want of them. Clicks and events
 * take effect while the world runs, which is why short runs stand between an action and its check.
 */
#include "engine/ui/Toggle.h"
#include "game/battle/towers/TowerMng.h"
#include "game/configdb/guideTables.h"
#include "game/configdb/saveTables.h"
#include "game/configdb/towerTables.h"
#include "game/core/names/events/city.h"
#include "game/core/names/features/growth.h"
#include "game/core/names/items.h"
#include "game/core/names/materials.h"
#include "game/core/names/panels/city.h"
#include "game/core/names/panels/towers.h"
#include "game/core/names/settings/progress.h"
#include "game/core/names/techs.h"
#include "game/player/ItemMng.h"
#include "game/player/SettingMng.h"
#include "game/ui/PanelTest.h"
#include "game/ui/guide/findControl.h"

namespace {
constexpr int quill = 1;

// The building site as it is packed, on the evening of the first day.
class BuildingTest : public PanelTest {
protected:
    BuildingTest() {
        SettingMng::Set(settings::highestStageOrder, 6);
        for (const int item : {items::gold, items::techStone}) ItemMng::SetItem(item, 100'000, false);
        GameMng::ShowPanelNoAdd(panels::buildings, {});
        world.run(1.0f);
    }
};
}  // namespace

TEST_F(BuildingTest, HasAllThatGuidesPointAtWhereAFingerReachesIt) {
    for (const GuidingTable& step : ExcelDB::Instance().GuidingTable()) {
        // A guide begins at step 1, so panels left by the one before are cleared. This stands
        // ahead of the filter below, because a guide may begin on some other panel.
        if (step.Seq == 1) {
            GameMng::ClearPanels();
            world.run(0.04f);
        }
        if (!step.FocusUi.starts_with(panels::buildings) && !step.FocusUi.starts_with(panels::tech)) continue;
        Object* const control = findControl(step.FocusUi);
        // An ASSERT, since the control is dereferenced right after. The steps are really carried
        // out in table order, and quill's level proves at the end that the clicks had an effect.
        ASSERT_TRUE(control && isKnownControl(step.FocusUi)) << step.FocusUi;
        EXPECT_TRUE(isFree(*control)) << step.FocusUi;
        if (Toggle* const tab = control->find<Toggle>()) tab->setOn(true);
        if (Button* const button = control->find<Button>()) button->click();
        world.run(1.0f);
    }
    EXPECT_GT(TowerMng::GetLevel(quill), 1) << "and it does what they say";
    EXPECT_TRUE(log.errors().empty());
}

TEST_F(BuildingTest, ShowsTheTowerThatIsAskedForBeforeThePageHasBeenSeen) {
    constexpr int nettle = 2;
    // No frame runs between the two events, so the page has to keep the chosen tower until it is
    // drawn. Otherwise the tap would upgrade another one.
    fire(events::growthShown, UnlockFuncIdx::Tower);
    fire(events::towerTouched, nettle);
    world.run(0.1f);
    tap("btnUpgrade");
    EXPECT_EQ(TowerMng::GetLevel(nettle), 2);
}

TEST_F(BuildingTest, LeadsFromAClosedIdeaToTheFirstThatCanBeHad) {
    constexpr int edgeOfPage = 9, moreWind = 7;  // 8 lies between them
    TowerMng::SetTechLevel(techs::tallerLadders, 1);
    TowerMng::SetLevel(quill, 50);
    open(panels::tech, edgeOfPage);
    // The first tap leads from 9 past 8 to 7, the second buys 7. If a tap led just one idea back,
    // both would be spent on the way and the level would stay 0.
    for (int taps = 0; taps < 2; ++taps) {
        world.run(1.0f);
        press(*findControl("Panel_TechUpgrade/btnUpgrade"));
    }
    EXPECT_EQ(TowerMng::GetTechLevel(moreWind), 1);
}

TEST_F(BuildingTest, FitsAllTowersAtOnce) {
    findControl("Panel_Building/toggTower")->find<Toggle>()->setOn(true);
    world.run(0.1f);
    EXPECT_FALSE(seen("btnFill")) << "there is nothing to fit";
    constexpr int fitsAll = 1;
    // The rows go straight into the table while the page is open, so the button has to appear from
    // the table's state. The third value alternates: 3 for id 1, 2 for id 2, three of each.
    for (int id = 1; id <= 6; ++id)
        db.SaveArtiTable().Insert({id, fitsAll, 2 + id % 2, 0, 1, "7|1|9,8|1|9", 0, 0, 0});
    world.run(0.1f);
    tap("btnFill");
    world.run(0.1f);
    EXPECT_FALSE(seen("btnFill"));
    for (const SaveArtiTable& artifact : db.SaveArtiTable()) EXPECT_GT(artifact.Belongs, 0) << artifact.Id;
}

TEST_F(BuildingTest, LeavesATowerThatCannotGrowAsItIs) {
    TowerMng::SetLevel(quill, db.TowerInfoTable(quill)->MaxLevel);
    findControl("Panel_Building/toggTower")->find<Toggle>()->setOn(true);
    world.run(0.1f);
    EXPECT_FALSE(seen("bigLevel"));
    EXPECT_TRUE(log.errors().empty()) << "nobody asks for the levels above";
}
