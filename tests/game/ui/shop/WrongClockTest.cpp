/*
 * Plays a day of the game while the clock is wrong by 30 or 400 days in either direction, then
 * sets it right and checks that nothing stays locked. The error lives in TimeMng::deltaSeconds,
 * which is added to a fixed noon. Everything that stores a time runs under the wrong clock;
 * beginPeriods then has to mend the stored times, once on the right day and once on the day after.
 */
#include "game/configdb/PlayerSave.h"
#include "game/configdb/itemTables.h"
#include "game/configdb/saveTables.h"
#include "game/core/names/panels/gifts.h"
#include "game/core/names/settings/dailyGifts.h"
#include "game/core/names/settings/firstDay.h"
#include "game/core/names/settings/garden.h"
#include "game/core/names/settings/pets.h"
#include "game/core/names/settings/progress.h"
#include "game/growth/Pasture.h"
#include "game/player/ItemMng.h"
#include "game/player/SettingMng.h"
#include "game/player/TimeMng.h"
#include "game/player/storedTimes.h"
#include "game/rules/offers/DailyLimitMng.h"
#include "game/rules/offers/advertWheel.h"
#include "game/rules/offers/runningOffers.h"
#include "game/rules/offers/storeGoods.h"
#include "game/rules/offers/welcomeGifts.h"
#include "game/rules/tasks/firstWeek.h"
#include "game/rules/tasks/signIns.h"
#include "game/ui/PanelTest.h"

namespace {
constexpr int day = TimeMng::daySeconds, noon = 20000 * day + day / 2;

class WrongClockTest : public PanelTest {
protected:
    WrongClockTest() { TimeMng::SetServerTime(noon); }
    // The shift is static and would otherwise reach the tests that follow.
    ~WrongClockTest() override { TimeMng::deltaSeconds = 0; }

    // Whatever writes down when it was, or how long it lasts.
    void doEverything() {
        db.ownSave().clear();
        SettingMng::Set(settings::highestStageOrder, 40);
        SettingMng::Set(settings::petStar(1), 1);
        GameMng::OnCreateRole();
        SettingMng::Set(settings::firstEntry, TimeMng::Now());
        TimeMng::beginPeriods();
        for (const IapTable& offer : db.IapTable()) GameMng::IapBuyConfirm(offer.Id, false);
        for (const auto& treat : {storeGoods::gold(), storeGoods::diamondsOfDay()}) {
            treat.takeFree();
            treat.takeForAdvert();
        }
        signIns::sign();
        runningOffers::noteOpenedByItself();
        DailyLimitMng::IsShowDaily();
        DailyLimitMng::TakeFree();
        GameMng::IsGuanYingActive();
        ItemMng::renewMaterialOffer();
        Pasture::RequirePet(1);
        SettingMng::Set(settings::petStroke(1), 0);
        // One short of full, so that the single stroke below fills it up.
        SettingMng::Set(settings::petFavour(1), Pasture::fullFavour - 1);
        Pasture::StrokePet(1);
        show(panels::superGift);
        GameMng::ClearPanels();
    }
};
}  // namespace

TEST_F(WrongClockTest, BlocksNothingOnceItIsRight) {
    for (const int days : {30, 400, -30, -400}) {
        SCOPED_TRACE(days);
        TimeMng::deltaSeconds = days * day;
        // A fatal failure inside a helper only leaves the helper, so this wrapper is needed to end
        // the test as well.
        ASSERT_NO_FATAL_FAILURE(doEverything());
        TimeMng::deltaSeconds = 0;
        TimeMng::beginPeriods();
        EXPECT_GT(welcomeGifts::daysReady(0), 0);
        // A first entry that lies in the future has to start the week anew. With a clock that was
        // behind, the first entry is simply long ago, so nothing is expected of the week.
        if (days > 0) EXPECT_EQ(firstWeek::today(), 1);
        TimeMng::deltaSeconds = day;
        TimeMng::beginPeriods();

        const int now = TimeMng::Now(),
                  farthest = now + 32 * day;  // a month card and the day of its purchase
        for (const SaveSettingTable& one : db.SaveSettingTable()) {
            const int time = storedTimes::get(one.Id);
            // A time written 400 days ahead is now 399 days away and falls into this window, as
            // does a 30-day term that began 30 days ahead. Values from 500 days on are let pass.
            EXPECT_FALSE(time > farthest && time < now + 500 * day) << "setting " << one.Id;
        }
        EXPECT_TRUE(signIns::isDue());
        TimeMng::deltaSeconds += TimeMng::hourSeconds;  // his first hour may have begun anew
        EXPECT_TRUE(runningOffers::mayOpenByItself());
        EXPECT_TRUE(Pasture::canStroke(1));
        // Here now is still the moment before the added hour, so the free gold must have been open
        // by then.
        EXPECT_LE(storeGoods::gold().rule.opensAt(), now);
        EXPECT_EQ(SettingMng::Get(settings::dailyGift(0)), 0) << "tea";
        EXPECT_GT(SettingMng::Get(settings::dailyGiftsEnd), now);
        EXPECT_GT(advertWheel::turnsLeft(), 0);
    }
}
