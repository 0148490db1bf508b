/*
 * Checks the daily reset over several server days by reading back the settings it changes: the
 * length of the buying streak, the chests left over from it and the daily gifts. buyOnDay resets
 * before it buys, so that the new day has begun when the purchase counts.
 */
#include "game/rules/offers/DailyLimitMng.h"

#include "RulesTest.h"
#include "game/core/names/settings/dailyGifts.h"
#include "game/core/names/settings/progress.h"

namespace {
class DailyLimitMngTest : public RulesTest {
protected:
    DailyLimitMngTest() { SettingMng::Set(settings::highestStageOrder, 1); }
    void buyOnDay(int day) {
        TimeMng::SetServerTime(now + day * 86400);
        DailyLimitMng::CheckReset(TimeMng::Now());
        // Two purchases on one day must count once: three days give a streak of 3, not 6.
        DailyLimitMng::SetBuySucc();
        DailyLimitMng::SetBuySucc();
    }
    int streak() const { return SettingMng::Get(settings::streakDays); }
};
}  // namespace

TEST_F(DailyLimitMngTest, SendsTheChestsOfABrokenStreakByMail) {
    for (int day = 0; day < 3; ++day) buyOnDay(day);
    EXPECT_EQ(streak(), 3);
    SettingMng::Set(settings::streakChest(0), 1);
    DailyLimitMng::CheckReset(now + 3 * 86400);
    EXPECT_EQ(streak(), 3) << "this day can still go on with it";
    DailyLimitMng::CheckReset(now + 4 * 86400);
    EXPECT_EQ(streak(), 0);
    // There is one bit for a chest. Chest 0 was opened, so bit 1 is left: 1 << 1 = 2. Three
    // unopened ones give 1 + 2 + 4 = 7.
    EXPECT_EQ(SettingMng::Get(settings::streakLeftOver), 2) << "the second one; the first was opened";
}

TEST_F(DailyLimitMngTest, EndsAStreakAfterItsLastChest) {
    for (int day = 0; day < 4; ++day) buyOnDay(day);
    DailyLimitMng::CheckReset(TimeMng::Now() + 7200);
    EXPECT_EQ(streak(), 4) << "its last chest can be opened all day";
    buyOnDay(4);
    EXPECT_EQ(streak(), 1);
    EXPECT_EQ(SettingMng::Get(settings::streakLeftOver), 7);
}

TEST_F(DailyLimitMngTest, OpensTwoHoursOnceADay) {
    DailyLimitMng::CheckReset(now);
    EXPECT_EQ(SettingMng::Get(settings::dailyGiftsEnd), TimeMng::Now() + 7200);
    SettingMng::Set(settings::dailyGift(0), 1);
    // 10000 seconds are past the two hours but still on the same day, so the gift stays taken.
    DailyLimitMng::CheckReset(now + 10000);
    EXPECT_EQ(SettingMng::Get(settings::dailyGift(0)), 1);
    TimeMng::SetServerTime(now + 86400);
    DailyLimitMng::CheckReset(now + 86400);
    EXPECT_EQ(SettingMng::Get(settings::dailyGift(0)), 0);
}
