
/*
 * Drives the artifact panels through their own buttons, then checks the save tables, item counts
 * and texts they leave behind. Several tests insert rows into the artifact save table, show a
 * panel for tower 1 and press buttons by name, with a moment of world time after each press so
 * that it takes effect before the next. Some keep a reference to the inserted row, so that their
 * checks read what the panel has made of it.
 */
#include "engine/input/Input.h"
#include "engine/ui/Text.h"
#include "game/configdb/artifactTables.h"
#include "game/configdb/saveTables.h"
#include "game/configdb/towerTables.h"
#include "game/core/language/LocalLanguage.h"
#include "game/core/names/boxes.h"
#include "game/core/names/items.h"
#include "game/core/names/materials/jewels.h"
#include "game/core/names/panels/artifacts.h"
#include "game/core/names/panels/guide.h"
#include "game/core/names/settings/bags.h"
#include "game/core/names/sources/draws.h"
#include "game/core/names/tips/artifacts.h"
#include "game/core/names/tips/common.h"
#include "game/growth/ArtiManager.h"
#include "game/growth/artifactEffects.h"
#include "game/player/ItemMng.h"
#include "game/player/SettingMng.h"
#include "game/ui/PanelTest.h"
#include "game/ui/artifacts/levelRows.h"

namespace {
struct ArtifactPanelsTest : PanelTest {
    void press(std::string_view name) {
        tap(name);
        world.run(0.1f);
    }
};
}  // namespace

TEST_F(ArtifactPanelsTest, BreaksUpWhatIsTickedAndNothingElse) {
    for (int seq = 1; seq <= 3; ++seq) db.SaveArtiTable().Insert({seq, 3, 2, 0, 1, "7|1|9,8|1|9", 0, 0, 0});
    show(panels::artifacts, 1, 3);
    press("btnDecompose");
    press("btnAllSelect");
    // The lock has to count when the button is pressed, not when the row was ticked: rows 1 and 3
    // are broken up and pay DecomposeExp each, row 2 stays.
    db.SaveArtiTable(2)->LockState = 1;  // after it was ticked
    press("btnConfimDec");
    const int polish = ItemMng::ItemCount(items::artifactPolish);
    EXPECT_EQ(polish, 2 * db.ArtifactUpgradeTable(2, 0)->DecomposeExp);
    EXPECT_TRUE(db.SaveArtiTable(2));
    EXPECT_EQ(db.SaveArtiTable().size(), 1u);
    press("btnConfimDec");
    EXPECT_EQ(ItemMng::ItemCount(items::artifactPolish), polish) << "once is enough";
}

TEST_F(ArtifactPanelsTest, KeepsWhatTheBagHidesAgain) {
    constexpr int fitsAll = 1, fitsLastParts = 3;
    // The same number serves as key and as kind, so the lookups below can go by kind.
    for (const int kind : {fitsAll, fitsLastParts})
        db.SaveArtiTable().Insert({kind, kind, 2, 0, 1, "7|1|9,8|1|9", 0, 0, 0});
    show(panels::artifacts, 1, 3);
    press("btnDecompose");
    press("btnAllSelect");
    // Narrows the bag to the first part. The artifact of kind 3 vanishes from view with its tick
    // still set, and must survive the button that breaks up the rest.
    press("artiBg");  // the first part
    press("btnConfimDec");
    EXPECT_FALSE(db.SaveArtiTable(fitsAll));
    EXPECT_TRUE(db.SaveArtiTable(fitsLastParts)) << "it was ticked, but nobody could see it";
}

TEST_F(ArtifactPanelsTest, SaysWhyThereIsNothingToTick) {
    for (const bool isWorn : {false, true}) {
        db.SaveArtiTable().Insert({1, 3, 2, 0, 1, "7|1|9,8|1|9", 0, 0, 1});
        // The artifact is locked in both rounds. In the second it is worn as well, and then being
        // in use is the reason that is given.
        if (isWorn) ArtiManager::SetTowerAtri(1, 3, 1);
        show(panels::artifacts, 1, 3);
        press("btnDecompose");
        press("btnAllSelect");
        EXPECT_EQ(seen("TipText")->findInChildren<Text>()->text(),
                  LocalLanguage::GetTips(isWorn ? tips::inUse : tips::artifactLocked));
        // Gives the first tip time to go, so that the second round doesn't read the old text.
        world.run(5.0f);
    }
}

TEST_F(ArtifactPanelsTest, StaysFittedAfterADoubleTap) {
    const SaveArtiTable& artifact = *db.SaveArtiTable().Insert({1, 3, 2, 0, 1, "7|1|9,8|1|9", 0, 0, 0});
    show(panels::artifacts, 1, 3);
    const Vec2 place = seen("btnRequire")->find<UiRect>()->centre();
    // Touches a place instead of clicking a button by name, so it hits whatever lies there at that
    // moment.
    const auto touch = [&] {
        Input::current().press(place);
        world.run(0.04f);
        Input::current().release(place);
        world.run(0.04f);
    };
    touch();
    // This press comes 0.08 seconds after the first and must be ignored. Once 0.3 seconds more
    // have passed, the same place does take the artifact off, and Belongs goes from 1 back to 0.
    touch();  // the button for taking it off has come into its place
    EXPECT_EQ(artifact.Belongs, 1);
    world.run(0.3f);
    touch();
    EXPECT_EQ(artifact.Belongs, 0);
}

TEST_F(ArtifactPanelsTest, TakesOneFromAnotherTower) {
    const SaveArtiTable& artifact = *db.SaveArtiTable().Insert({1, 3, 2, 0, 1, "7|1|9,8|1|9", 0, 0, 0});
    ArtiManager::SetTowerAtri(2, 3, 1);
    show(panels::artifacts, 1, 3);
    EXPECT_EQ(seen("owner")->find<Text>()->text(), "In use: " + std::string(db.TowerInfoTable(2)->Name));
    // The panel was opened for tower 1, but removing has to empty the slot of tower 2, where the
    // artifact is. Only then is it fitted here.
    press("btnRemove");
    EXPECT_FALSE(artifactIn(2, 3));
    press("btnRequire");
    EXPECT_EQ(artifact.Belongs, 1);
}

TEST_F(ArtifactPanelsTest, ExplainsThemselvesUntilTheReaderLeaves) {
    show(panels::artifactBoxes);
    press("btnHelp");
    for (const auto& [button, goesOn] : {std::pair("btnContinue", true), {"btnBack", false}}) {
        // Looked up anew in each round: the first button must leave a page open, the second must
        // close it.
        Object* const page = GameMng::GetPanel(panels::guideInside);
        ASSERT_TRUE(page) << button;
        page->descendant(button)->find<Button>()->click();
        world.run(0.1f);
        EXPECT_EQ(GameMng::GetPanel(panels::guideInside) != nullptr, goesOn) << button;
    }
}

TEST_F(ArtifactPanelsTest, TellsWhatAnotherOneWouldChange) {
    for (const int part : {1, 2}) {  // two of a suit
        db.SaveArtiTable().Insert({part, 6 + part, 2, 0, 3, "7|1|30,10|1|-0.4", 0, 0, 0});
        ArtiManager::SetTowerAtri(1, part, part);
    }
    // Never inserted into the table: it is only compared with what tower 1 wears in slot 1.
    const SaveArtiTable other{3, 1, 2, 0, 7, "7|1|4,10|1|-0.5", 0, 0, 0};
    std::vector<std::string> changes;
    for (const AttrRow::Facts& row : changeRows(other, 1, 1))
        changes.push_back(row.now + (row.isWorse ? " falls to " : " rises to ") + row.next);
    EXPECT_EQ(changes, (std::vector<std::string>{" falls to -11%", "270 rises to 274", "6.3 falls to 6.15",
                                                 "20 falls to 5", "19.2 rises to 19.1", "2 falls to 1"}));
}

TEST_F(ArtifactPanelsTest, PaysForTheLevelsThatWereChosen) {
    const SaveArtiTable& artifact = *db.SaveArtiTable().Insert({1, 3, 5, 2, 1, "7|3|9,8|3|9", 0, 0, 0});
    for (const int item : {items::gold, items::artifactPolish}) ItemMng::SetItem(item, 10'000, false);
    // Reckoned before the panel opens, because the row changes with the upgrade and would
    // afterwards give the price from level 6 on.
    const int price = ArtiManager::upgradePrice(artifact, 4);
    show(panels::artifactUpgrade, 1);
    // Children count from zero, so this is the button for four levels: 2 + 4 = 6.
    sceneRoot().descendant("numScroll")->child(3)->find<Button>()->click();
    world.run(0.5f);
    const auto height = [](std::string_view part) { return seen(part)->find<UiRect>()->centre().y; };
    EXPECT_NEAR(height("numScroll"), height("strip"), 1.0f) << "the panel has grown meanwhile";
    press("btnUpgrade");
    EXPECT_EQ(artifact.SLevel, 6);
    EXPECT_EQ(ItemMng::ItemCount(items::gold), 10'000 - price);
    EXPECT_EQ(ItemMng::ItemCount(items::artifactPolish), 10'000 - price);
}

TEST_F(ArtifactPanelsTest, GivesAWishedOneForEachItem) {
    ItemMng::SetItem(items::chosenArtifactBox, 2, false);
    show(panels::chooseArtifact);
    // Both clicks fall into one frame. There are two boxes, so a second click that counted would
    // be paid for and show up as a second artifact.
    tapTwice("btnConfirm");
    EXPECT_EQ(ItemMng::ItemCount(items::chosenArtifactBox), 1);
    ASSERT_EQ(db.SaveArtiTable().size(), 1u);
    const SaveArtiTable& artifact = *db.SaveArtiTable().begin();
    EXPECT_EQ(artifact.Quality, 5);
    EXPECT_EQ(artifact.Entry, db.ArtifactTable(artifact.ArtiId)->Value);
}

TEST_F(ArtifactPanelsTest, AreMarkedAlsoWhenSomeWereBrokenUpAtOnce) {
    // Number 2 is absent, so the two newest artifacts can't be found by counting back from the
    // last number, 3.
    for (const int seq : {1, 3}) db.SaveArtiTable().Insert({seq, 3, 2, 0, 1, "7|1|9,8|1|9", 0, 0, 0});
    SettingMng::Set(settings::lastArtifact, 3);
    show(panels::artifactBoxOpens, true, std::vector<std::string>{"3|3|2|1|0", "3|3|2|1|0", "1|34|5"});
    std::vector<bool> marks;
    for (Object* const thing : seen("cells")->children()) {
        const Object* const mark = thing->descendant("award")->child("Better");
        // A thing without such a mark counts as unmarked, which is what the polish comes to.
        marks.push_back(mark && mark->isSelfActive());
    }
    EXPECT_EQ(marks, (std::vector{true, true, false})) << "the last one is polish";
}

TEST_F(ArtifactPanelsTest, ComeWithRewardsOfEveryKind) {
    GameMng::ShowRewardPanel("61|1,1|39|2,3|2|4|2,3|15|5|9|0", sources::chest);
    EXPECT_EQ(db.SaveArtiTable().size(), 6u);
    // The four entries above make six artifacts in all. Nothing may stay behind as an item still
    // to be opened, so both counts have to be zero.
    EXPECT_EQ(ItemMng::ItemCount(items::artifactReward) + ItemMng::ItemCount(items::artifactBox4), 0);
}
