
/*
 * Opens a bought piggy bank from its panel and checks the payout, the emptied savings and the
 * change to another bank.
 */
#include "game/configdb/itemTables.h"
#include "game/core/names/items.h"
#include "game/core/names/panels/gifts.h"
#include "game/core/names/panels/rewards.h"
#include "game/core/names/settings/offers.h"
#include "game/player/ItemMng.h"
#include "game/player/SettingMng.h"
#include "game/ui/PanelTest.h"

using PiggyBankTest = PanelTest;

TEST_F(PiggyBankTest, PaysWhatItHoldsOnceAndMakesRoomForTheNext) {
    const IapTable* const bank = GameMng::currentPiggyBank();
    ASSERT_TRUE(bank);
    // Puts in 100 more than the bank pays. The player gets 1500 and the savings drop to 0, so the
    // surplus does not move on to the next bank.
    SettingMng::Set(settings::piggyBank, 1600);
    SettingMng::AddIapCount(bank->Id);

    show(panels::piggyBank);
    tap("btnConfirm");
    EXPECT_EQ(ItemMng::ItemCount(items::diamonds), 1500);
    EXPECT_EQ(SettingMng::Get(settings::piggyBank), 0);
    EXPECT_NE(GameMng::currentPiggyBank(), bank);
    world.run(0.1f);
    EXPECT_TRUE(GameMng::GetPanel(panels::rewards)) << "he sees them";
}
