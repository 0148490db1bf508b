/*
 * Checks what the night mode costs and when it can be entered. The fixture gives the player ten
 * nights, stamina and diamonds. The tests note what he owns, press the buttons, and compare the
 * difference once the time a sweep needs has passed.
 */
#include "game/battle/BaseGameCtrl.h"
#include "game/configdb/towerModeTables.h"
#include "game/core/names/items.h"
#include "game/core/names/panels/stages.h"
#include "game/core/names/settings/nights.h"
#include "game/core/names/settings/progress.h"
#include "game/core/names/sources/presents.h"
#include "game/player/ItemMng.h"
#include "game/player/SettingMng.h"
#include "game/ui/PanelTest.h"

namespace {
class NightShift : public PanelTest {
protected:
    NightShift() {
        SettingMng::Set(settings::towerModeStage, 10);
        ItemMng::AddItem(items::stamina, 100, sources::task, false);
        ItemMng::AddItem(items::diamonds, 1000, sources::task, false);
    }
};
}  // namespace

TEST_F(NightShift, SweepsForStaminaOnceADayAndThenForDiamonds) {
    show(panels::towerModeSweep);
    // Noted here and not taken from the constructor, which adds to whatever the player already
    // has.
    const int stamina = ItemMng::ItemCount(items::stamina), diamonds = ItemMng::ItemCount(items::diamonds);
    tapTwice("btnNormal");
    EXPECT_EQ(SettingMng::Get(settings::towerModeSweeps), 0) << "the broom has just begun";
    world.run(1.0f);
    EXPECT_EQ(ItemMng::ItemCount(items::stamina), stamina - 5);
    EXPECT_EQ(SettingMng::Get(settings::towerModeSweeps), 1);
    EXPECT_FALSE(seen("btnNormal"));
    tap("btnDiam");
    EXPECT_EQ(ItemMng::ItemCount(items::diamonds), diamonds) << "it asks first";
    world.run(0.1f);
    tap("btnConfirm");
    world.run(1.0f);
    // For ten nights that is 100 + 250 + 50 = 400.
    EXPECT_EQ(ItemMng::ItemCount(items::diamonds), diamonds - 400);  // 10 for each night, 250, and 50
    EXPECT_EQ(SettingMng::Get(settings::towerModeSweeps), 2);
}

TEST_F(NightShift, BeginsForOnePriceOnceTheRoadHasComeThere) {
    BaseGameCtrl::LastFightEntry = Fight::Night;  // opens its page
    show(panels::challenges);
    const int stamina = ItemMng::ItemCount(items::stamina);
    EXPECT_FALSE(seen("btnEnter"));
    EXPECT_TRUE(seen("opensWith"));
    // Stage 11 follows the ten that are done, and its row says how far the road must have come.
    // The open panel has to notice this by itself, and two taps must cost 5 stamina only once.
    SettingMng::Set(settings::highestStageOrder, db.TMStageTable(11)->MianLevelLock);
    world.run(0.1f);
    tapTwice("btnEnter");
    EXPECT_EQ(ItemMng::ItemCount(items::stamina), stamina - 5);
    EXPECT_EQ(BaseGameCtrl::stage(), 11);
}
