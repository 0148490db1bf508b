
/*
 * Works the hero's gear panels by their buttons and then asks EquipManager, ItemMng and the saved
 * equipment table what came of it. The save is emptied first, so a test puts in the pieces or
 * items it needs before it shows a panel. A piece is a row that begins with its id, its kind and
 * its quality. Guides are started through the shared GuideMng, and the tests that start one also
 * finish it.
 */
#include "game/configdb/PlayerSave.h"
#include "game/configdb/equipTables.h"
#include "game/core/RedDot.h"
#include "game/core/names/boxes.h"
#include "game/core/names/items.h"
#include "game/core/names/panels/city.h"
#include "game/core/names/panels/gear.h"
#include "game/core/names/panels/gems.h"
#include "game/core/names/panels/payments.h"
#include "game/core/names/patterns.h"
#include "game/core/names/redDots/growth.h"
#include "game/core/names/settings/bags.h"
#include "game/growth/EquipManager.h"
#include "game/growth/equipFusion.h"
#include "game/player/ItemMng.h"
#include "game/player/SettingMng.h"
#include "game/ui/PanelTest.h"
#include "game/ui/guide/GuideMng.h"
#include "game/ui/parts/Tabs.h"

namespace {
// The hero's panels as they are packed.
class HeroPageTest : public PanelTest {
protected:
    HeroPageTest() { db.ownSave().clear(); }
    // A panel that merely logs an error would leave the test green, so each logged error is turned
    // into a failure here.
    ~HeroPageTest() override {
        for (const std::string& error : log.errors()) ADD_FAILURE() << error;
    }
    static std::size_t owned() { return ExcelDB::Instance().SaveEquipTable().size(); }
};
}  // namespace

TEST_F(HeroPageTest, PutsOnWhatHasBeenTapped) {
    ExcelDB::Instance().SaveEquipTable().Insert({7, 2, 1, 0});
    show(panels::role);
    seen("EquipItem")->find<Button>()->click();
    world.run(0.1f);
    tapTwice("btnPutOn");
    world.run(0.1f);
    EXPECT_FALSE(GameMng::GetPanel(panels::equip));
    EXPECT_EQ(EquipManager::slotOf(7), EquipManager::weaponSlot);
    EXPECT_FALSE(seen("EquipItem")) << "it has left the bag";
}

TEST_F(HeroPageTest, CallsNewWhatHasNotBeenSeen) {
    ExcelDB::Instance().SaveEquipTable().Insert({7, 2, 3, 0});
    EquipManager::ChangeRoleEquip(EquipManager::weaponSlot, 7);
    // Both pieces are of lower quality than the worn one, so it is being new, not being better,
    // that earns the mark. In the second round piece 8 is still in the bag, but it was shown in
    // the first, so 9 alone counts.
    for (const int piece : {8, 9}) {
        ExcelDB::Instance().SaveEquipTable().Insert({piece, 2, 1, 0});
        SettingMng::Set(settings::lastEquip, piece);
        show(panels::role);
        int fresh = 0;
        for (const Object* mark : findAllTagged("mark")) fresh += mark->name() == "Fresh" && mark->isActive();
        EXPECT_EQ(fresh, 1) << piece;
        GameMng::ClearPanels();
        world.run(0.1f);
    }
}

TEST_F(HeroPageTest, KnowsItsOpenBag) {
    const int worn = EquipManager::weaponSlot;
    // The quality is piece - 6: the worn piece 7 has 1, and piece 8 in the bag has 2, which is
    // what lights the red dot.
    for (const int piece : {7, 8}) ExcelDB::Instance().SaveEquipTable().Insert({piece, 2, piece - 6, 0});
    EquipManager::ChangeRoleEquip(worn, 7);
    show(panels::role);
    seen("tabs")->find<Tabs>()->open(1);
    EXPECT_TRUE(RedDot::isOn(redDots::equip, 0)) << "better gear waits, even while gems are shown";
    // Another panel opens above and closes again. The page must still know that the gem tab is
    // open, or the tap on slot1 would not lead to the gems.
    show(panels::equipMerge);  // as the advice leads there
    GameMng::GoBack(panels::equipMerge);
    world.run(0.1f);
    tap("slot1");
    world.run(0.1f);
    EXPECT_TRUE(GameMng::GetPanel(panels::gem)) << "the sockets of that slot";
}

TEST_F(HeroPageTest, GivesOneLevelAwayWhenTheGuideSaysSo) {
    ExcelDB::Instance().SaveEquipTable().Insert({7, 2, 1, 0});
    show(panels::equip, 7, 0, 0);
    seen("btnIntensify")->find<Button>()->click();
    EXPECT_EQ(EquipManager::GetEquipLevelOfType(EquipManager::weaponSlot), 0) << "it costs something";
    GuideMng::Instance().StartGuide(18);
    // The player still has nothing to pay with. Only with step 3 of this guide finished does the
    // same button give a level, and it gives just one.
    GuideMng::Instance().FinishStep(3);
    seen("btnIntensify")->find<Button>()->click();
    EXPECT_EQ(EquipManager::GetEquipLevelOfType(EquipManager::weaponSlot), 1);
    GuideMng::Instance().FinishGuide(18);
}

TEST_F(HeroPageTest, AsksBeforeARaiseTakesMuchOfTheGold) {
    const auto level = [] { return EquipManager::GetEquipLevelOfType(EquipManager::weaponSlot); };
    ExcelDB::Instance().SaveEquipTable().Insert({7, 2, 1, 0});
    for (const int item : {items::gold, items::weaponPattern}) ItemMng::SetItem(item, 2000, false);
    show(panels::equip, 7, 0, 0);
    seen("btnTopIntensify")->find<Button>()->click();
    world.run(0.1f);
    EXPECT_EQ(level(), 0);
    ASSERT_TRUE(GameMng::GetPanel(panels::spending));
    GameMng::GetPanel(panels::spending)->descendant("btnConfirm")->find<Button>()->click();
    EXPECT_GT(level(), 1);

    // The patterns now bound the raise: 100 of them allow few levels, whose price is a small part
    // of two million gold, so it happens without a question.
    ItemMng::SetItem(items::gold, 2'000'000, false);  // now the same is a trifle
    ItemMng::SetItem(items::weaponPattern, 100, false);
    const int before = level();
    world.run(0.1f);
    seen("btnTopIntensify")->find<Button>()->click();
    EXPECT_GT(level(), before);
}

TEST_F(HeroPageTest, OffersNoOtherButtonBesideTheOneOfTheLesson) {
    ExcelDB::Instance().SaveEquipTable().Insert({7, 2, 1, 0});
    for (const int item : {items::gold, items::weaponPattern}) ItemMng::SetItem(item, 2000, false);
    // Stock and piece are the same in both rounds, so nothing but the lesson can be what hides the
    // button. The guide has to run before the panel is shown.
    for (const bool isLesson : {false, true}) {
        if (isLesson) GuideMng::Instance().StartGuide(3);
        if (isLesson) GuideMng::Instance().FinishStep(3);
        show(panels::equip, 7, 0, 0);
        EXPECT_EQ(seen("btnTopIntensify") != nullptr, !isLesson);
        GameMng::ClearPanels();
    }
    GuideMng::Instance().FinishGuide(3);
}

TEST_F(HeroPageTest, FusesOnceHoweverOftenItIsTapped) {
    for (int id = 1; id <= 6; ++id) ExcelDB::Instance().SaveEquipTable().Insert({id, 2, 1, 0});
    show(panels::equipMerge);
    for (int picked = 0; picked < 3; ++picked) {
        // The cells are looked up anew for each pick, and the first one without an active tick is
        // clicked. Clicking a ticked cell again would not add a third piece.
        for (Button* cell :
             GameMng::GetPanel(panels::equipMerge)->descendant("package")->findAllInChildren<Button>()) {
            if (cell->object().child("Ticked") && cell->object().child("Ticked")->isActive()) continue;
            cell->click();
            break;
        }
        world.run(0.1f);
    }
    tapTwice("btnDoFusion");
    EXPECT_EQ(owned(), 4u);
    world.run(3.0f);
    EXPECT_TRUE(GameMng::GetPanel(panels::equipMerged));
}

TEST_F(HeroPageTest, GoesOnWithTheNextFusionThatIsAdvised) {
    for (int id = 1; id <= 9; ++id) ExcelDB::Instance().SaveEquipTable().Insert({id, 2, 1, 0});
    show(panels::mergeThese, equipFusion::mostUseful().pieces);
    // Each fusion takes three pieces and adds one, so nine become 7, 5, 3 and 1. The last can only
    // use what earlier ones made. The panel is shown once and has to find each following fusion by
    // itself.
    for (const std::size_t left : {7u, 5u, 3u, 1u}) {
        tap("btnDoFusion");
        EXPECT_EQ(owned(), left);
        world.run(3.0f);
        GameMng::GoBack(panels::equipMerged);
        world.run(0.1f);
    }
}

TEST_F(HeroPageTest, GivesAWishForEachBox) {
    // Two boxes must give two pieces, although the panel is shown twice and its buttons are tapped
    // more often than needed.
    ItemMng::SetItem(items::chosenEquipBox, 2, false);
    show(panels::chooseEquip);
    show(panels::chooseEquip);
    tapTwice("btnMax");
    tapTwice("btnConfirm");
    tapTwice("btnConfirm");
    EXPECT_EQ(ItemMng::ItemCount(items::chosenEquipBox), 0);
    EXPECT_EQ(owned(), 2u);
}

TEST_F(HeroPageTest, AsksBeforeABetterPieceIsUsedUp) {
    constexpr int ordinary = 2, silver = 5, golden = 6, quality = 4;
    int id = 0;
    for (const int kind : {ordinary, silver, golden})
        ExcelDB::Instance().SaveEquipTable().Insert({++id, kind, quality, 0});
    // The first piece is the one that is kept, and the others are spent. In {1, 2} the ordinary
    // piece stays and the silver one is lost, so silver is named; in {2, 1} only the lesser one
    // goes, so the answer is null, written as 0. Of several better ones the best is named: {1, 2,
    // 3} gives golden.
    const std::tuple<std::vector<int>, int> cases[] = {{{1, 2}, silver},    {{2, 3}, golden},
                                                       {{1, 2, 3}, golden}, {{3, 2}, 0},
                                                       {{2, 1}, 0},         {{2, 1, 3}, golden}};
    for (const auto& [pieces, lost] : cases) {
        const EquipTable* const spent = equipFusion::betterSpent(pieces);
        EXPECT_EQ(spent ? spent->Id : 0, lost) << pieces.front() << pieces.back();
    }
}
