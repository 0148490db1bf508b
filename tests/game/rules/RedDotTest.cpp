/*
 * Tests how a red dot follows those below it and how a control on screen asks for its own. The
 * first test changes the save and asks for the store's dot, which is on when one below is on and
 * its branch is open. The second gives dot 200 a rule that counts its calls, steered through two
 * variables of this file.
 */
#include "game/core/RedDot.h"

#include "RulesTest.h"
#include "game/core/names/drawTickets.h"
#include "game/core/names/events/redDots.h"
#include "game/core/names/features/growth.h"
#include "game/core/names/redDots/presents.h"
#include "game/core/names/settings/progress.h"
#include "game/core/names/settings/stages.h"
#include "game/rules/RedDotManager.h"
#include "game/rules/parts/RedDotReceiver.h"

// The store's dot hangs over those of the towers (closed up to stage 10), of a ticket and of the arena.

namespace {
struct RedDotTest : RulesTest {
    RedDotTest() {
        write("Assets/prefabs/UIPanel/Panel_Store.prefab", "<Panel/>");
        write("Assets/prefabs/UIPanel/Panel_Building.prefab", "<Panel/>");
    }
};

int timesAsked = 0;
bool hasNews = false;
RED_DOT(200, int key) {
    ++timesAsked;
    return hasNews && key == 3;
}
}  // namespace

TEST_F(RedDotTest, ShowsWhenOneBelowIsOnThatCanBeReached) {
    // The save is not cleared between cases, so each sets all three numbers. With 10 won, a mark
    // of 11 means that the next stage is still news and 12 that it was seen. With 12 won there is
    // none to announce, since the last order is 12.
    const std::tuple<const char*, int, int, int, bool> cases[] = {
        {"nothing waits", 0, 5, 0, false},
        {"a ticket does", 0, 5, 1, true},
        {"a new stage does, but its branch is closed", 9, 10, 0, false},
        {"it opens", 10, 11, 0, true},
        {"somebody has looked at the stage", 10, 12, 0, false},
        {"the road has ended", 12, 13, 0, false},
    };
    for (const auto& [why, won, marked, tickets, isOn] : cases) {
        SettingMng::Set(settings::highestStageOrder, won);
        SettingMng::Set(settings::newStageOrder, marked);
        ItemMng::SetItem(items::goldDrawTicket, tickets, false);
        EXPECT_EQ(RedDotManager::isShown(UnlockFuncIdx::Store, 0), isOn) << why;
    }
    EXPECT_FALSE(RedDotManager::GetRedDot(72)) << "a table that goes round in circles";
}

TEST_F(RedDotTest, LooksOnceAFrameAndOnlyWhileItIsShown) {
    Object& control =
        create(R"(<Panel controller="RedDotReceiver" redRotId="200" key="3"><Image name="dot"/></Panel>)");
    const Object& dot = *control.child("dot");
    world.run(0.1f);
    EXPECT_FALSE(dot.isActive());

    hasNews = true;
    timesAsked = 0;
    // Five events and a changed setting within one frame must lead to a single question.
    for (int i = 0; i < 5; ++i) fire(events::redDotChanged, redDots::mail);
    SettingMng::Set(4, 1);
    world.run(0.1f);
    EXPECT_TRUE(dot.isActive());
    EXPECT_EQ(timesAsked, 1);

    control.setActive(false);
    hasNews = false;
    SettingMng::Set(4, 2);
    // While hidden the control does not ask, so the count stays at 1. Showing it again makes it
    // look anew.
    world.run(0.1f);
    EXPECT_EQ(timesAsked, 1);
    control.setActive(true);
    world.run(0.1f);
    EXPECT_FALSE(dot.isActive()) << "it was taken meanwhile";
}
