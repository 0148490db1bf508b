/*
 * Counts how often a component draws itself while the save changes. redrawWithSave ties draw to
 * the settings, and the drawing waits until the world runs, so three changes in a row cost one.
 */
#include "game/player/redrawWithSave.h"

#include <gtest/gtest.h>

#include "engine/object/World.h"
#include "game/core/names/settings/account.h"
#include "game/core/names/stats.h"
#include "game/player/SettingMng.h"
#include "game/player/StatMng.h"

namespace {
class Price : public Component {
public:
    void onStarted() override { redrawWithSave(*this, &Price::draw); }
    void draw() {
        shown = SettingMng::Get(settings::headIcon);
        ++times;
    }
    int shown = 0, times = 0;
};
COMPONENT(Price);
}  // namespace

TEST(RedrawWithSave, ShowsWhatIsTrueAndNoOftenerThanItHasTo) {
    World world;
    Price& price = Object::create("price").add<Price>();
    // Returns how many draws a tenth of a second brought, after checking what was shown last.
    const auto timesUntil = [&](int shown) {
        const int before = price.times;
        world.run(0.1f);
        EXPECT_EQ(price.shown, shown);
        return price.times - before;
    };
    EXPECT_EQ(timesUntil(0), 1);
    EXPECT_EQ(timesUntil(0), 0);
    for (int head = 1; head <= 3; ++head) SettingMng::Set(settings::headIcon, head);
    EXPECT_EQ(timesUntil(3), 1);
    StatMng::Record(stats::secondsPlayed, 1);
    EXPECT_EQ(timesUntil(3), 0) << "else all is drawn every second";

    price.object().setActive(false);
    SettingMng::Set(settings::headIcon, 4);
    EXPECT_EQ(timesUntil(3), 0) << "nobody sees it";
    price.object().setActive(true);
    EXPECT_EQ(timesUntil(4), 1);
    // Emptying the save counts as a change too.
    ExcelDB::ownSave().clear();
    EXPECT_EQ(timesUntil(0), 1);

    // A change must not reach a component that is gone; the run just has to get through.
    destroyNow(&price.object());
    SettingMng::Set(settings::headIcon, 5);
    world.run(0.1f);
}
