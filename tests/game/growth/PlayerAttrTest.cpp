/*
 * Checks how a hero's attributes add up, using a handful of table rows that the fixture writes to
 * a temporary database and loads. Lasting growth is read from settings and stage states and counts
 * only once RefreshAttr has run, while gifts of a battle come in through SetTempAttr or the battle
 * hook and count at once. Attack starts at 40, and the expected attacks are worked out from that.
 */
#include "game/growth/PlayerAttr.h"

#include <gtest/gtest.h>

#include "engine/object/World.h"
#include "engine/platform/Settings.h"
#include "engine/storage/Database.h"
#include "engine/storage/TemporaryFolder.h"
#include "game/configdb/ExcelDB.h"
#include "game/core/names/attributes.h"
#include "game/core/names/attributes/hero.h"
#include "game/core/names/attributes/rates.h"
#include "game/core/names/settings/progress.h"
#include "game/core/names/settings/skins.h"
#include "game/growth/attrTable.h"
#include "game/player/SettingMng.h"
#include "game/player/UserData.h"

namespace {
class PlayerAttrTest : public testing::Test {
protected:
    PlayerAttrTest() {
        // The file below is written with this same key, as LoadExcelDB is given nothing but a
        // path.
        Settings::put("secrets.database_key", "key");
        Database file(folder.path("growth.ldb"), Database::Mode::Write, "key");
        file.run(attrTable);
        file.run(R"(
            create table StageTable (Id integer primary key, ChallengeReward1, ChallengeReward2, ChallengeReward3);
            insert into StageTable values (5, '9|1|10', '9|1|20', '9|1|40'), (6, '9|2|75', '', '');
            create table ChallengeAttrTable (Id integer primary key, AttrId);
            insert into ChallengeAttrTable values (1, 1), (2, 17);
            create table SkinUpgradeTable (Id, Level, Attr);
            insert into SkinUpgradeTable values (2, 1, '17|25');)");
        ExcelDB::Instance().LoadExcelDB(folder.path("growth.ldb"));
    }
    // The hook is static, so one that a test has set would otherwise still be there for the next
    // test.
    ~PlayerAttrTest() override { PlayerAttr::battle = nullptr; }

    World world;
    const TemporaryFolder folder;
    PlayerAttr& hero = PlayerAttr::Instance();
};
}  // namespace

TEST_F(PlayerAttrTest, SumsWhatHasGrown) {
    EXPECT_EQ(hero.Attr(attributes::attack), 40.0f);
    SettingMng::Set(settings::skinStar(2), 1);
    SettingMng::Set(settings::highestStage, 5);
    SettingMng::SetStageState(5, 0, 2);
    SettingMng::SetStageState(5, 2, 2);  // behind a difficulty that was never won
    EXPECT_EQ(hero.Attr(attributes::attack), 40.0f) << "nothing is summed while reading";
    hero.RefreshAttr();
    // The first reward of stage 5 adds 10 to 40, and the skin's 25 % scales the sum to 62.5. The
    // third reward, worth 40, stays out because the second was not won.
    EXPECT_EQ(hero.Attr(attributes::attack), 50.0f * 1.25f);
    // Each point of attack is worth 20 and each point of the row that starts at 1600 is worth 1:
    // 62.5 * 20 + 1600 = 2850.
    EXPECT_EQ(PlayerAttr::Power, 50 * 25 + 1600);
    SettingMng::Set(settings::highestStage, 6);
    SettingMng::SetStageState(6, 0, 2);
    hero.RefreshAttr();
    // The gift of stage 6 goes to the rate and not to attack itself, so 25 % and 75 % make 100 %,
    // and 50 doubles.
    EXPECT_EQ(hero.Attr(attributes::attack), 50.0f * 2.0f) << "a gift of 75 % is no gift of 7500 %";
}

TEST_F(PlayerAttrTest, ScalesOnlyUpwardsInBattle) {
    hero.SetTempAttr(BattleGift::Pet, attributes::attackRate, -0.5f, 0, true);
    EXPECT_EQ(hero.Attr(attributes::attack), 40.0f);
    EXPECT_EQ(hero.GetAttr()[attributes::attack], 40.0f) << "a battle's gifts are none of his power";
    AttributeSet burden;
    burden.set(attributes::attackRate, -0.5f);
    // The same negative rate that a temporary gift could not bring to bear does count in a set
    // handed to GetAttr: 40 * (1 - 0.5) = 20.
    EXPECT_EQ(hero.GetAttr(burden)[attributes::attack], 20.0f);
    hero.SetTempAttr(BattleGift::Habit, attributes::attack, 0.25f);
    hero.SetTempAttr(BattleGift::Habit, attributes::attack, 0.5f);
    EXPECT_EQ(hero.Attr(attributes::attack), 60.0f) << "a higher level takes the place of a lower one";
    hero.SetTempAttr(BattleGift::SecondWind, attributes::attack, 0.1f);
    // Shares of different gifts are added before they scale: 40 * (1 + 0.5 + 0.1) = 64, where
    // scaling one after the other would give 66.
    EXPECT_EQ(hero.Attr(attributes::attack), 64.0f) << "a pickup takes nothing away";
    EXPECT_EQ(hero.Attr(attributes::attack, Values::Base), 40.0f);
    hero.ClearAllTempAttr();
    EXPECT_EQ(hero.Attr(attributes::attack), 40.0f);
}

TEST_F(PlayerAttrTest, AddsWhatABattleDoes) {
    PlayerAttr::battle = [](int) { return PlayerAttr::Battle{0.5f, 0.2f, 0.1f}; };
    // The first two shares multiply each other, which makes 72, and the third is taken off the
    // flying speed.
    EXPECT_FLOAT_EQ(hero.Attr(attributes::attack), 40.0f * 1.5f * 1.2f);
    EXPECT_FLOAT_EQ(hero.Attr(attributes::flyingSpeed), -0.1f);
}

TEST_F(PlayerAttrTest, GivesTimedAttackUntilItEnds) {
    TimedAttack bonuses;
    bonuses.SetTimeAtkAttr({30.0f, 10.0f});
    bonuses.SetTimeAtkAttr({10.0f, 20.0f});
    // A bonus still counts in the second in which it ends: at 10 both give 0.1 + 0.2, at 20 only
    // the one that lasts until 30 is left.
    const std::pair<float, float> cases[] = {{5.0f, 0.3f}, {10.0f, 0.3f}, {20.0f, 0.1f}, {31.0f, 0.0f}};
    for (const auto& [second, share] : cases) EXPECT_FLOAT_EQ(bonuses.at(second), share) << second;
}

TEST_F(PlayerAttrTest, ReadsOthersFromTheirLatestSave) {
    constexpr int uid = 7;
    EXPECT_EQ(hero.Attr(attributes::attack, Values::All, uid), 40.0f) << "never fetched";
    UserData::SaveUserData(uid, "Finch", Json::parse(R"({"set": [[5656, 1]]})"));
    EXPECT_EQ(hero.Attr(attributes::attack, Values::All, uid), 50.0f);
    EXPECT_EQ(hero.Attr(attributes::attack), 40.0f);
}

// Both start at 1 and each names the other as its rate, so following them without a stop would
// never end. One step gives 1 * (1 + 1) = 2.
TEST_F(PlayerAttrTest, SurvivesRatesThatScaleEachOther) { EXPECT_EQ(hero.Attr(202), 2.0f); }
