/*
 * Checks that rewards of a pass are handed out once, to players who have reached the step and own
 * the tier. The tests set progress and purchases directly in the settings and then call the rules,
 * or press the button of the panel. An empty string from take() means that nothing was given, so
 * most checks compare against it.
 */
#include <algorithm>

#include "game/core/names/drawTickets.h"
#include "game/core/names/panels/gifts.h"
#include "game/core/names/redDots/shop.h"
#include "game/core/names/settings/levels.h"
#include "game/core/names/settings/passes.h"
#include "game/core/names/settings/progress.h"
#include "game/core/names/stats/battles.h"
#include "game/player/ItemMng.h"
#include "game/player/SettingMng.h"
#include "game/player/StatMng.h"
#include "game/player/TimeMng.h"
#include "game/rules/RedDotManager.h"
#include "game/rules/offers/passes.h"
#include "game/ui/PanelTest.h"

using passes::Free, passes::Plain, passes::Sugar;

class PassesTest : public PanelTest {};

TEST_F(PassesTest, GiveEachRewardOnceToWhoOwnsIt) {
    SettingMng::Set(settings::highestStageOrder, 60);
    SettingMng::Set(settings::playerLevel, 3);
    const passes::Step first = passes::stepsOf(passes::Level).front();
    // Dot 0 stands for the passes as a whole, so the dot of a single way sits at its number plus
    // one.
    EXPECT_TRUE(RedDotManager::isRedDotOn(redDots::passes, passes::Level + 1));
    EXPECT_EQ(passes::take(passes::Level, Plain, first), "") << "not bought";
    EXPECT_EQ(passes::take(passes::Level, Free, first), first.rewards[Free]);
    EXPECT_EQ(passes::take(passes::Level, Free, first), "") << "taken";
    EXPECT_FALSE(RedDotManager::isRedDotOn(redDots::passes, passes::Level + 1));

    SettingMng::Set(settings::levelPassTier1, 1);
    EXPECT_TRUE(RedDotManager::isRedDotOn(redDots::passes, 0)) << "also what lies behind";
    EXPECT_EQ(passes::take(passes::Level, Plain, first), first.rewards[Plain]);
    EXPECT_EQ(passes::take(passes::Level, Free, passes::stepsOf(passes::Level)[1]), "") << "not reached";
}

// Their marks in the save stand close together.
TEST_F(PassesTest, KeepTheirWaysApart) {
    // Progress is set far beyond need, so that a refusal below can't come from a step that was not
    // reached.
    SettingMng::Set(settings::playerLevel, 999);
    SettingMng::Set(settings::highestStage, 999);
    StatMng::Set(stats::artifactRuns, 99999);
    StatMng::Set(stats::petRuns, 99999);
    TimeMng::SetServerTime(20000 * 86400);
    for (int way = 0; way < passes::ways; ++way) {
        for (const passes::Tier tier : {Plain, Sugar})
            GameMng::IapBuyConfirm(passes::offerOf(static_cast<passes::Way>(way), tier), false);
    }
    // Takes each reward of each way and tier in one save. If two of them shared a mark, the later
    // one would look taken already and come back empty.
    for (int way = 0; way < passes::ways; ++way) {
        for (const passes::Step& step : passes::stepsOf(static_cast<passes::Way>(way))) {
            for (const passes::Tier tier : {Free, Plain, Sugar})
                ASSERT_NE(passes::take(static_cast<passes::Way>(way), tier, step), "")
                    << way << " " << step.id;
        }
    }
}

TEST_F(PassesTest, HandOutAllThatIsReadyAtOnce) {
    SettingMng::Set(settings::playerLevel, 12);
    show(panels::passes);
    tapTwice("btnTakeAll");
    const std::vector<passes::Step> steps = passes::stepsOf(passes::Level);
    const auto isTaken = [](const passes::Step& step) { return passes::isTaken(passes::Level, Free, step); };
    // Level 12 reaches four steps, and the single ticket shows that the second tap gave nothing
    // more.
    EXPECT_EQ(std::ranges::count_if(steps, isTaken), 4);
    EXPECT_EQ(ItemMng::ItemCount(items::normalDrawTicket), 1);
}
