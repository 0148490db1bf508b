#include "game/rules/GameMng.h"

#include "RulesTest.h"
#include "game/configdb/ExcelDB.h"
#include "game/core/names/events.h"
#include "game/rules/stages.h"

using GameMngTest = RulesTest;

TEST_F(GameMngTest, EndsEventsOnce) {
    SettingMng::Set(settings::firstEntry, now - 8 * 86400);
    SettingMng::Set(settings::treasureKeysFound, 4);
    ItemMng::SetItem(items::treasureKey, 3, false);
    GameMng::SetMizangTime(now - 10, now + 10);
    EXPECT_TRUE(GameMng::IsMizangActive());
    GameMng::SetMizangTime(0, 0);
    EXPECT_FALSE(GameMng::IsMizangActive());
    EXPECT_FALSE(GameMng::IsMizangActive());
    EXPECT_EQ(ItemMng::ItemCount(items::gold), 30000);
    EXPECT_EQ(SettingMng::Get(settings::treasureKeysFound), 0);
}

TEST_F(GameMngTest, CountsThePlayersDays) {
    SettingMng::Set(settings::roleMade, now);
    EXPECT_EQ(GameMng::GetGameDay(), 1);
    TimeMng::SetServerTime(TimeMng::NextDay() + 1);
    EXPECT_EQ(GameMng::GetGameDay(), 2);
}

TEST_F(GameMngTest, FollowsTheRoadToItsEnd) {
    EXPECT_EQ(GameMng::GetStageByOrder(11)->Id, 901);
    EXPECT_EQ(GameMng::GetStageByOrder(99), nullptr) << "this one leads in a circle";
    EXPECT_EQ(stages::nameOfOrder(11), "2-1");
    EXPECT_EQ(stages::nameOfOrder(12), "1-2");
}

TEST_F(GameMngTest, LeavesOutGiftsThatNeverBegan) {
    EXPECT_FALSE(GameMng::CheckHasGift());
    SettingMng::Set(settings::triggerOfferStart(1), now - 100);
    SettingMng::Set(settings::failureOffer, now - 10);
    GameMng::CheckGiftChange();
    EXPECT_EQ(GameMng::GetGiftList(), (std::vector{1, 4}));
    EXPECT_EQ(GameMng::GetGiftMaxTimeId(), settings::failureOffer);
}
