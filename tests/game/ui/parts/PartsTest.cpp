
/*
 * Tries single interface parts outside the panels they belong to: a price button, the upgrade
 * dialog, the claiming of rewards and a moving effect. The player starts with 100 diamonds and 100
 * gold, so the amounts left show exactly what a part took or gave. make() builds a part from its
 * template on the panel canvas, and the tests then drive it by clicks, by touches or by calls of
 * its own.
 */
#include "engine/input/Input.h"
#include "engine/template/Assets.h"
#include "engine/template/Template.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Image.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Text.h"
#include "game/core/names/items.h"
#include "game/core/names/panels/rewards.h"
#include "game/core/names/sources.h"
#include "game/core/names/sources/presents.h"
#include "game/core/panels/PanelMng.h"
#include "game/core/panels/orders.h"
#include "game/player/ItemMng.h"
#include "game/player/TimeMng.h"
#include "game/rules/parts/AwardItemView.h"
#include "game/ui/PanelTest.h"
#include "game/ui/parts/DynamicEffect.h"
#include "game/ui/parts/PriceButton.h"
#include "game/ui/parts/growth/UpgradeDialog.h"
#include "game/ui/parts/moves.h"

namespace {
// The parts as the game has them, before a player who owns what a test gives him.
class PartsTest : public PanelTest {
protected:
    PartsTest() {
        for (const int item : {items::diamonds, items::gold}) ItemMng::SetItem(item, 100, false);
    }
    // The template must carry a Part, for the result of find is used without a check. A short run
    // follows, so that a part has been through its first frames before a test touches it.
    template <class Part>
    Part& make(const char* path) {
        Part& part = *Assets::get<Template>(path)->create(&Canvas::at(orders::panel).object()).find<Part>();
        world.run(0.04f);
        return part;
    }
};
}  // namespace

TEST_F(PartsTest, PriceButtonGivesOnlyWhatIsThereAndPaidFor) {
    struct Case {
        const char* why;
        Price price;
        int left, opensIn;
        bool isGiven;
    };
    // A left of 0 means that none remain. An opensIn of 0 leaves the button open, and 60 keeps it
    // shut for now. As given counts the calls, isGiven also demands that one click gives no more
    // than once.
    const Case cases[]{{"free", Price::free(), 1, 0, true},
                       {"enough diamonds", Price::things(items::diamonds, 100), 1, 0, true},
                       {"one too few", Price::things(items::diamonds, 101), 1, 0, false},
                       {"sold out", Price::free(), 0, 0, false},
                       {"not yet", Price::free(), 1, 60, false}};
    for (const Case& one : cases) {
        PriceButton& button = make<PriceButton>("prefabs/parts/PriceButton");
        int given = 0;
        button.offer(one.price, [&given] { ++given; });
        button.limit(one.left);
        button.closeUntil(TimeMng::Now() + one.opensIn);
        button.find<Button>()->click();
        EXPECT_EQ(given, one.isGiven) << one.why;
    }
}

TEST_F(PartsTest, UpgradeDialogTakesAllThatTheNextLevelCostsOrNothing) {
    UpgradeDialog& dialog = make<UpgradeDialog>("prefabs/layouts/UpgradeDialog");
    int level = 1;
    // Level is captured by reference, so the dialog gets the new price when it asks again. Level 1
    // costs 40 of each and leaves 60 and 60. Level 2 costs 40 diamonds, which are there, and 80
    // gold, which are not; the diamonds must then stay at 60 as well.
    const auto facts = [&level] {
        UpgradeDialog::Facts now;
        now.cost = "1|1|40,1|2|" + std::to_string(40 * level);
        return now;
    };
    dialog.show(facts, sources::spent, [&level] { ++level; });
    Button& upgrade = *dialog.object().descendant("btnUpgrade")->find<Button>();
    for (int taps = 0; taps < 3; ++taps) upgrade.click();
    EXPECT_EQ(level, 2) << "the second one wants more gold than is left";
    EXPECT_EQ(ItemMng::ItemCount(items::diamonds), 60);
    EXPECT_EQ(ItemMng::ItemCount(items::gold), 60);
}

TEST_F(PartsTest, UpgradeDialogTakesOneDearLevelForADoubleTap) {
    UpgradeDialog& dialog = make<UpgradeDialog>("prefabs/layouts/UpgradeDialog");
    int level = 1;
    const auto facts = [] {
        UpgradeDialog::Facts now;
        // Ten diamonds a level would allow ten levels, so it is not the price that holds the
        // second tap back.
        now.cost = "1|1|10";
        return now;
    };
    dialog.show(facts, sources::spent, [&level] { ++level; });
    world.run(1.0f);
    const Vec2 place = dialog.object().descendant("btnUpgrade")->find<UiRect>()->centre();
    // The two taps of a pair begin 0.16 seconds apart and raise the level once. After a second's
    // pause the next pair counts again, so the button is held back only for a while.
    for (const int reached : {2, 3}) {
        for (int taps = 0; taps < 2; ++taps) {
            Input::current().press(place);
            world.run(0.06f);
            Input::current().release(place);
            world.run(0.1f);
        }
        EXPECT_EQ(level, reached);
        world.run(1.0f);
    }
}

// Under the thumb, however much a dialog has to say and whatever the phone looks like.
TEST_F(PartsTest, DialogKeepsItsButtonsAtOneHeightAndItselfBelowTheUpperBar) {
    for (const int height : {1000, 1334, 1624}) {
        Input::current().setScreen({.width = 750, .height = height});
        world.run(0.04f);
        for (const std::size_t lines : {1u, 40u}) {
            UpgradeDialog& dialog = make<UpgradeDialog>("prefabs/layouts/UpgradeDialog");
            UpgradeDialog::Facts facts;
            facts.changes.resize(lines);
            facts.cost = "1|1|40";
            dialog.show([facts] { return facts; }, sources::spent, [] {});
            world.run(0.5f);
            // The middle of the screen is 0, so its lower edge is at -height / 2. At a height of
            // 1000 the button belongs at -500 + 201 = -299, and the ribbon must end below 500 - 90
            // = 410. One line or forty must not change that.
            const float low = -0.5f * static_cast<float>(height);
            EXPECT_NEAR(dialog.object().descendant("btnUpgrade")->find<UiRect>()->centre().y, low + 201.0f,
                        1.0f);
            EXPECT_LT(dialog.object().descendant("ribbon")->find<UiRect>()->bounds().max.y, -low - 90.0f)
                << lines;
            destroy(&dialog.object());
        }
    }
}

TEST_F(PartsTest, ClaimingGrantsAtOnceAndShowsWhatNobodyCounts) {
    make<UiRect>("prefabs/parts/TopBar");
    Object& cell = make<UiRect>("prefabs/parts/AwardItem").object();
    moves::claim(cell, "1|2|50", sources::task);
    // Checked before any frame has run: the 50 gold are added by the call itself and not at the
    // end of a movement.
    EXPECT_EQ(ItemMng::ItemCount(items::gold), 150);
    world.run(1.0f);
    EXPECT_FALSE(PanelMng::GetPanel(panels::rewards)) << "gold has a counter";
    // One thing without a counter is enough to bring up the panel, which then shows both rewards,
    // the gold included.
    moves::claim(cell, "1|2|50,1|4|3", sources::task);
    EXPECT_EQ(ItemMng::ItemCount(4), 3);
    world.run(0.1f);
    ASSERT_TRUE(PanelMng::GetPanel(panels::rewards));
    EXPECT_EQ(PanelMng::GetPanel(panels::rewards)->findAllInChildren<AwardItemView>().size(), 2)
        << "also what has a counter";
}

TEST_F(PartsTest, WhatMovesAroundItsPlaceComesBackToIt) {
    Object& piggy = Object::create("piggy", &Canvas::at(orders::panel).object());
    piggy.add<Image>();
    DynamicEffect& effect = piggy.add<DynamicEffect>();
    const Vec2 place = piggy.localPosition();
    effect.SetState(true, true);
    world.run(0.2f);
    EXPECT_NE(piggy.localPosition(), place);
    // It may stray no more than 0.3 from its place while it moves. Once switched off it must be
    // back exactly, or each new start would shift it a little further.
    EXPECT_NEAR(distance(piggy.localPosition(), place), 0.0f, 0.3f);
    effect.SetState(false);
    world.run(0.2f);
    EXPECT_EQ(piggy.localPosition(), place);
}
