/*
 * Opens the arena after a login with three coupons and double-taps the fight button within one
 * frame: just one coupon may go, leaving two.
 */
#include "game/core/names/arenaCoins.h"
#include "game/core/names/panels/arena.h"
#include "game/player/ItemMng.h"
#include "game/ui/OnlinePanelTest.h"

using ClubTest = OnlinePanelTest;

TEST_F(ClubTest, TakesOneSlipForOneFight) {
    ASSERT_TRUE(logIn());
    ItemMng::SetItem(items::arenaCoupon, 3, false);
    show(panels::arena);
    ASSERT_TRUE(playUntil([] { return seen("btnFight") && !GameMng::IsShowingLoading(); }));
    tapTwice("btnFight");
    EXPECT_TRUE(playUntil([] { return !seen("btnFight"); }));
    EXPECT_EQ(ItemMng::ItemCount(items::arenaCoupon), 2);
}
