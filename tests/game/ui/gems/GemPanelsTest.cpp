
/*
 * Presses the buttons of the gem panels and then reads the saved gem table, GemMng and ItemMng to
 * see what has really changed. The gems come from own() or from a row put in by hand, and they
 * must be there before the panel is shown. Setting and fusing are each tapped twice, since the
 * second tap must do nothing more.
 */
#include "engine/ui/Text.h"
#include "game/configdb/saveTables.h"
#include "game/core/Util.h"
#include "game/core/names/materials/jewels.h"
#include "game/core/names/panels/gems.h"
#include "game/core/parts/MyScrollView.h"
#include "game/growth/GemMng.h"
#include "game/player/ItemMng.h"
#include "game/ui/PanelTest.h"

namespace {
constexpr int hat = 2;

struct GemPanelsTest : PanelTest {
    // Takes the id of the row that the walk through the table reaches last, so the gem just added
    // must stand at its end.
    int own(int quality) {
        GemMng::AddGems(GemMng::GetRandomGem(1, hat, quality), 0);
        int last = 0;
        for (const SaveGemTable& gem : db.SaveGemTable()) last = gem.Id;
        return last;
    }
};
}  // namespace

TEST_F(GemPanelsTest, SetsAGemOnceAndTakesItOut) {
    const int gem = own(4);
    show(panels::gem, gem, 0);
    tap("btnMosaic");
    tap("btnMosaic");
    EXPECT_EQ(GemMng::gemIn(hat, 1)->Id, gem);
    EXPECT_EQ(GemMng::gemIn(hat, 2), nullptr);
    world.run(0.04f);
    tap("btnQuickUnequip");
    EXPECT_FALSE(GemMng::IsGemWeared(gem));
}

TEST_F(GemPanelsTest, ForetellsWhatAGemDoesToAllPowerAndChangesNothing) {
    constexpr int lessHealth = 39;  // for something that has no power of its own
    db.SaveGemTable().Insert({7, lessHealth, 0, hat, 0});
    const std::int64_t before = GameMng::GetTotalPower();
    show(panels::gem, 7, 0);
    EXPECT_FALSE(GemMng::IsGemWeared(7));
    EXPECT_EQ(GameMng::GetTotalPower(), before);
    // The forecast is read before the gem is set and later held against the real difference. The
    // signs around the number make it match as a whole: -12 is not found within -123.
    const std::string told(seen("power")->find<Text>()->text());
    tap("btnMosaic");
    world.run(0.1f);
    const std::int64_t change = GameMng::GetTotalPower() - before;
    EXPECT_LT(change, 0);
    EXPECT_NE(told.find(">" + Util::FormatPower(change) + "<"), std::string::npos) << told << ' ' << change;
}

TEST_F(GemPanelsTest, PaysForEachIdeaAndKeepsTheOneThatIsChosen) {
    const int gem = own(4), before = db.SaveGemTable(gem)->Entry;
    ItemMng::SetItem(items::gemReroll, 7, false);
    show(panels::gemReroll, gem);
    // Three rolls take 6 of the 7 items, yet the saved entry stays as it was until btnReplace.
    for (const char* button : {"btnClear", "btnContinue", "btnContinue"}) tap(button);
    EXPECT_EQ(ItemMng::ItemCount(items::gemReroll), 1);
    EXPECT_EQ(db.SaveGemTable(gem)->Entry, before);
    EXPECT_FALSE(seen("btnContinue")->find<Button>()->isAwake()) << "he has not read the idea yet";
    tap("btnReplace");
    EXPECT_NE(db.SaveGemTable(gem)->Entry, before);
}

TEST_F(GemPanelsTest, FusesTheFiveThatAreChosenAndNoOthers) {
    for (int i = 0; i < 9; ++i) own(1);
    show(panels::gemMerge);
    const MyScrollView* const gems = sceneRoot().descendant("gems")->find<MyScrollView>();
    for (int i = 0; i < 6; ++i) gems->GetItemByIdx(i)->child("GemItem")->find<Button>()->click();
    Button* const merge = sceneRoot().descendant("btnMerge")->find<Button>();
    merge->click();
    merge->click();
    // Nine gems less the five fused, plus the one made, are five. Had the sixth been taken too,
    // four would be left.
    EXPECT_EQ(db.SaveGemTable().size(), 5u);
}
