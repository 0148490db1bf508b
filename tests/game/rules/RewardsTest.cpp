/*
 * Hands reward texts to ShowRewardPanel and checks what is granted at once, what is kept and when
 * the callback comes. Goods reach the save before the panel exists, so losing the panel loses
 * nothing. Entries that cannot be granted yet are kept, and keptRewards::takeReady gives out those
 * whose obstacle is gone, once.
 */
#include "RulesTest.h"
#include "engine/storage/KeyValueStore.h"
#include "game/configdb/saveTables.h"
#include "game/core/names/items.h"
#include "game/core/names/panels/rewards.h"
#include "game/core/names/sources/presents.h"
#include "game/growth/EquipManager.h"
#include "game/rules/GameMng.h"
#include "game/rules/events/keptRewards.h"

namespace {
struct RewardsTest : RulesTest {
    int calls = 0;
    const OwnedCall<> count{noOwner, [this] { ++calls; }};
};
}  // namespace

TEST_F(RewardsTest, GrantsBeforeAnythingIsShown) {
    // The short form 2|500 means 500 of item 2, gold. The long form puts a kind in front, so 1|1|7
    // and 1|1|3 add up to 10 diamonds.
    GameMng::ShowRewardPanel("2|500,1|1|7,1|1|3", sources::mail, count);
    EXPECT_EQ(ItemMng::ItemCount(items::gold), 500);
    EXPECT_EQ(ItemMng::ItemCount(items::diamonds), 10);
    EXPECT_EQ(calls, 0);
    world.run(0.1f);
    EXPECT_EQ(calls, 1);
    EXPECT_NE(GameMng::GetPanel(panels::rewards), nullptr);
    EXPECT_EQ(ItemMng::ItemCount(items::gold), 500) << "the panel only shows";
}

TEST_F(RewardsTest, CallsBackOnceWhateverBecomesOfThePanel) {
    GameMng::ShowRewardPanel("", sources::mail, count);
    EXPECT_EQ(calls, 1) << "there is nothing to show";
    GameMng::ShowRewardPanel("2|500", sources::mail, count);
    world.changeScene(world.prepareScene("Next"));
    world.run(0.1f);
    EXPECT_EQ(calls, 2);
    EXPECT_EQ(ItemMng::ItemCount(items::gold), 500);
}

TEST_F(RewardsTest, OpensOffersWithinRewards) {
    GameMng::ShowRewardPanel("99|9|2,2|1", sources::mail);
    // Offer 9 holds 700 gold, so 2 x 700 + 1 = 1401.
    EXPECT_EQ(ItemMng::ItemCount(items::gold), 1401);
    EXPECT_EQ(SettingMng::GetIapCount(9), 2);
    // The tables hold no offer 77, so its count of two billion must not lead to endless work. The
    // broken entries are passed over, and the diamond between them still arrives.
    GameMng::ShowRewardPanel("99|77|2000000000,1|1,rubbish,|||", sources::mail);
    EXPECT_EQ(ItemMng::ItemCount(items::diamonds), 1) << "mails may hold anything";
}

TEST_F(RewardsTest, KeepsOffersWhileNobodyKnowsTheTime) {
    KeyValueStore& device = KeyValueStore::instance();
    const int started = device.number("systemUpTime");
    device.set("systemUpTime", started + 86400);  // somebody has moved its clock
    GameMng::ShowRewardPanel("99|9|2,2|1", sources::mail);
    EXPECT_EQ(ItemMng::ItemCount(items::gold), 1);
    // The offer stays kept while the clock is in doubt; once the old value is back it comes out
    // unchanged.
    EXPECT_EQ(keptRewards::takeReady(), "");
    device.set("systemUpTime", started);
    EXPECT_EQ(keptRewards::takeReady(), "99|9|2");
}

TEST_F(RewardsTest, UsesUpWhatIsFused) {
    SaveTable<SaveEquipTable>& pieces = ExcelDB::Instance().SaveEquipTable();
    // Six pieces are alike, seq 1, 2, 3, 5, 6 and 7. Three make one, so two new ones arise and 8 -
    // 6 + 2 = 4 remain. Those two are too few for another round.
    for (int seq = 1; seq <= 8; ++seq) pieces.Insert({seq, seq == 4 ? 12 : 11, seq > 7 ? 4 : 1, 0});
    using Made = std::vector<std::string>;
    EXPECT_EQ(GameMng::doQuickFusion(false), Made{"2|11|2"});
    EXPECT_EQ(pieces.size(), 8u) << "only asked";
    EXPECT_EQ(GameMng::doQuickFusion(true), (Made{"2|11|2", "2|11|2"}));
    EXPECT_EQ(pieces.size(), 4u);
    EXPECT_EQ(GameMng::doQuickFusion(true), Made{});
}

TEST_F(RewardsTest, KeepsWhatNobodyCanHandOutYet) {
    const auto gemRule = ItemMng::grantGem, artifactRule = ItemMng::grantArtifact;
    ItemMng::grantGem = nullptr;
    ItemMng::grantArtifact = nullptr;
    const std::string artifact = "3|101|4|2|1|101|2.5";
    GameMng::ShowRewardPanel("4|1|2|30," + artifact + ",2|5,4|6|1|7", sources::mail);
    EXPECT_EQ(ItemMng::ItemCount(items::gold), 5);
    EXPECT_EQ(keptRewards::takeReady(), "");
    // It is enough that a rule exists: takeReady then gives out the entries of that kind in their
    // old order, while the artifact waits for its own rule.
    const auto grantsNothing = [](const rewards::Entry&, int) { return std::vector<std::string>(); };
    ItemMng::grantGem = grantsNothing;
    EXPECT_EQ(keptRewards::takeReady(), "4|1|2|30,4|6|1|7");
    ItemMng::grantArtifact = grantsNothing;
    EXPECT_EQ(keptRewards::takeReady(), artifact);
    EXPECT_EQ(keptRewards::takeReady(), "");
    // The rules are shared by all tests, so both have to be put back.
    ItemMng::grantGem = gemRule;
    ItemMng::grantArtifact = artifactRule;
}
