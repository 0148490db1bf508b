/*
 * Buys offers through a simulated phone and checks what reaches the player: items, counts,
 * statistics and the dates of longer offers. IapBuy starts a purchase, and the goods follow while
 * the world runs; the settings tell the phone whether to accept, refuse, cancel or ask first. What
 * changes between tap and payment must not alter the purchase. A payment stays with the phone
 * until its goods are delivered, so purchases::settle can take it up again after an interruption.
 */
#include <algorithm>
#include <limits>

#include "RulesTest.h"
#include "engine/platform/Device.h"
#include "engine/platform/Phone.h"
#include "engine/storage/KeyValueStore.h"
#include "engine/ui/Button.h"
#include "game/core/Config.h"
#include "game/core/names/events/offers.h"
#include "game/core/names/items.h"
#include "game/core/names/offers.h"
#include "game/core/names/offers/cards.h"
#include "game/core/names/offers/purses.h"
#include "game/core/names/panels/questions.h"
#include "game/core/names/settings/cards.h"
#include "game/core/names/settings/discounts.h"
#include "game/core/names/settings/offers.h"
#include "game/core/names/settings/recharges.h"
#include "game/core/names/stats/shop.h"
#include "game/net/ServerMng.h"
#include "game/rules/GameMng.h"
#include "game/rules/offers/purchases.h"
#include "game/rules/offers/storeGoods.h"

namespace {
class Witness : public Component {
public:
    using Component::listen;
};

struct OffersTest : RulesTest {
    OffersTest() {
        ServerMng::Uid = 7;
        Settings::put("phone.purchase", "accepted");
        Settings::put("phone.asks", "false");
    }

    // One second is enough for a purchase to finish here, so results can be checked at once. Tests
    // that act between tap and payment call IapBuy themselves.
    void buy(int offer) {
        GameMng::IapBuy(offer);
        world.run(1.0f);
    }
    int diamonds() const { return ItemMng::ItemCount(items::diamonds); }
};
}  // namespace

TEST_F(OffersTest, SellsOnceForEachPayment) {
    GameMng::IapBuy(1);
    GameMng::IapBuy(1);  // a second tap in the same frame ...
    world.run(0.2f);
    GameMng::IapBuy(2);  // ... and one before the first has been paid
    world.run(1.0f);
    // Offer 1 holds 100 diamonds: 200 for the first purchase and 100 for the next, so 300 in the
    // end.
    EXPECT_EQ(diamonds(), 200) << "twice as many the first time";
    EXPECT_EQ(SettingMng::GetIapCount(1), 1);
    EXPECT_EQ(SettingMng::GetIapCount(2), 0);
    EXPECT_EQ(StatMng::Get(stats::offerCents, StatType::Total), 99);
    EXPECT_TRUE(Phone::paid().empty());
    buy(1);
    EXPECT_EQ(diamonds(), 300);
    EXPECT_FALSE(GameMng::IsShowingLoading());
}

TEST_F(OffersTest, AsksBeforeAnythingIsPaid) {
    Settings::put("phone.asks", "true");
    const struct {
        const char *why, *button;
        int paid;
    } cases[] = {{"no", "btnCancel", 0}, {"closed without a word", nullptr, 0}, {"yes", "btnConfirm", 200}};
    // The order matters: the first two cases must leave no trace. The 200 after the yes is a
    // doubled first purchase, so a no has not used up the doubling.
    for (const auto& [why, button, paid] : cases) {
        buy(1);
        const Object* const sheet = GameMng::GetPanel(panels::messageBox);
        ASSERT_TRUE(sheet) << why;
        EXPECT_EQ(diamonds(), 0) << why;
        button ? sheet->descendant(button)->find<Button>()->click() : GameMng::GoBack(panels::messageBox);
        world.run(1.0f);
        EXPECT_EQ(diamonds(), paid) << why;
        EXPECT_FALSE(GameMng::IsShowingLoading()) << why;
    }
}

TEST_F(OffersTest, RemembersWhatWasWantedForAReport) {
    Settings::put("phone.purchase", "refused");
    const Device::Diary diary;
    buy(1);
    EXPECT_EQ(KeyValueStore::instance().number("lastIapId"), 1);
    // The tap is recorded once, under the Name of the price row, even though the payment was
    // refused.
    EXPECT_EQ(std::ranges::count(diary.lines, "record button_click name=内购-Hic"), 1);
}

TEST_F(OffersTest, TakesNothingAndGivesNothingWithoutAPayment) {
    for (const char* const end : {"refused", "cancelled"}) {
        Settings::put("phone.purchase", end);
        buy(1);
        EXPECT_EQ(diamonds(), 0) << end;
        EXPECT_EQ(SettingMng::GetIapCount(1), 0) << end;
    }
    Settings::put("phone.purchase", "accepted");
    buy(46);
    buy(46);
    EXPECT_EQ(SettingMng::GetIapCount(46), 1) << "sold once only";
    EXPECT_EQ(StatMng::Get(stats::offersBought, StatType::Total), 1);
}

TEST_F(OffersTest, DeliversOnceWhateverIsLostOnTheWay) {
    constexpr std::string_view key = "phone.paid";
    std::string paid;
    const auto pay = [&] { paid = KeyValueStore::instance().text(key); };
    // The copy is taken during offerBought, when the goods are delivered but the phone still holds
    // the payment. Putting it back later stands for a game that ended at that moment.
    Object::create("witness").add<Witness>().listen(events::offerBought, [&](int) { pay(); });
    buy(1);
    ASSERT_EQ(diamonds(), 200);

    KeyValueStore::instance().set(key, paid);
    purchases::settle();
    EXPECT_EQ(diamonds(), 200) << "the game ended before it could tell the phone";
    EXPECT_TRUE(Phone::paid().empty());

    // Leaving drops the player's state, and with it the trace that this payment was delivered. The
    // entry may then deliver again, but for Uid 7; under Uid 8 it stays and waits. The 200 at the
    // end shows that the doubling is back as well.
    Player::leave();
    KeyValueStore::instance().set(key, paid);
    ServerMng::Uid = 8;
    purchases::settle();
    EXPECT_EQ(diamonds(), 0) << "somebody else paid for that";
    ServerMng::Uid = 7;
    purchases::settle();
    EXPECT_EQ(diamonds(), 200) << "the game ended before the server had the save";
}

TEST_F(OffersTest, KeepsItsPromisesForAWhile) {
    buy(offers::monthCard);
    // The card's 60 and the first daily 20 make 80.
    EXPECT_EQ(diamonds(), 80);
    EXPECT_TRUE(GameMng::IsMonthCardValid());
    EXPECT_FALSE(GameMng::CheckProfit()) << "the first day came with it";
    SettingMng::Set(settings::profitPaid, 0);
    EXPECT_TRUE(GameMng::CheckProfit());
    EXPECT_FALSE(GameMng::CheckProfit()) << "once a day";
    EXPECT_EQ(diamonds(), 100);

    SettingMng::Set(settings::profitPaid, 0);
    TimeMng::SetServerTime(now + 31 * 86400);
    EXPECT_FALSE(GameMng::IsMonthCardValid());
    EXPECT_TRUE(GameMng::CheckProfit()) << "29 days on which nobody came";
    // Missed days are paid together even after the card has run out: 29 x 20 = 580, so 100 becomes
    // 680. After that nothing is owed, even with profitPaid at 0.
    EXPECT_EQ(diamonds(), 100 + 29 * 20);
    SettingMng::Set(settings::profitPaid, 0);
    EXPECT_FALSE(GameMng::CheckProfit());
}

TEST_F(OffersTest, GivesWhatWasChosenAtTheTap) {
    *Config::SelfChooseItems = {"1|1|9", "1|3|2"};
    GameMng::BuyingStage = 12;
    // The tap fixes the chosen items, 9 diamonds and 2 stamina. The 9999 is written before the
    // payment arrives and must not be delivered.
    GameMng::IapBuy(106);
    *Config::SelfChooseItems = {"1|1|9999", ""};
    world.run(1.0f);
    EXPECT_EQ(diamonds(), 9);
    EXPECT_EQ(ItemMng::ItemCount(items::stamina), 2);
    EXPECT_TRUE(SettingMng::GetFlag(settings::discountsOfDay, 4));
    EXPECT_EQ(Config::SelfChooseItems->front(), "");

    // The stage is fixed by the tap too: it is 12 here, and the 13 comes too late to count.
    GameMng::IapBuy(9);
    GameMng::BuyingStage = 13;
    world.run(1.0f);
    EXPECT_EQ(SettingMng::Get(settings::stagePackBought(12)), 1);
    EXPECT_EQ(SettingMng::Get(settings::stagePackBought(13)), 0);
}

TEST_F(OffersTest, BeginsAWeekOfDiscountsTodayOrTomorrow) {
    buy(offers::discountWeek);
    EXPECT_EQ(diamonds(), 7);
    // Today is the first of seven days, so six more follow the next midnight. Bought again while
    // today's is taken, the week runs from tomorrow and ends one day later, not seven.
    EXPECT_EQ(SettingMng::Get(settings::discountWeekEnd), TimeMng::NextDay() + 6 * 86400);
    buy(offers::discountWeek);
    EXPECT_EQ(diamonds(), 7) << "today's are taken";
    EXPECT_EQ(SettingMng::Get(settings::discountWeekEnd), TimeMng::NextDay() + 7 * 86400);

    SettingMng::SetFlag(settings::discountsBought, 2, false);
    buy(offers::discountWeek);
    EXPECT_FALSE(SettingMng::GetFlag(settings::discountsBought, 2)) << "still to be had today";
}

TEST_F(OffersTest, CountsTheDaysOfARechargeWeek) {
    SettingMng::Set(settings::rechargeWeekEnd, TimeMng::NextDay() + 6 * 86400);
    buy(1);
    EXPECT_EQ(SettingMng::Get(settings::rechargeWeekPaid(1)), 99);
    EXPECT_EQ(SettingMng::Get(settings::rechargeDays), 1);
    EXPECT_EQ(SettingMng::Get(settings::rechargeDaysHigh), 0);
    // Two payments of 499 bring the day to 99 + 998 = 1097 cents. That raises the higher count
    // once, while the plain count already has this day and stays at 1.
    buy(2);
    buy(2);
    EXPECT_EQ(SettingMng::Get(settings::rechargeDays), 1);
    EXPECT_EQ(SettingMng::Get(settings::rechargeDaysHigh), 1);
}

TEST_F(OffersTest, TurnsGoldOffersToTheStage) {
    buy(64);
    // 4770 becomes 5000; the 0.1 is the GoldReward of the first stage.
    EXPECT_EQ(ItemMng::ItemCount(items::gold), 5000) << "0.1 x 90000 x 0.53, in full thousands";
}

TEST_F(OffersTest, SellsNoGoldThatAFullPurseWouldLose) {
    constexpr int full = std::numeric_limits<int>::max();
    ItemMng::SetItem(items::diamonds, 100, false);
    ItemMng::SetItem(items::gold, full - 10, false);
    // The purse has room for 10 more: 11 is refused and no diamonds are taken, 10 fits exactly. A
    // plain sum of gold and 11 would overflow int, so the room left is what counts.
    storeGoods::BuyGold(60, 11);
    buy(offers::firstGold);
    EXPECT_EQ(diamonds(), 100);
    EXPECT_EQ(SettingMng::GetIapCount(offers::firstGold), 0);
    storeGoods::BuyGold(60, 10);
    EXPECT_EQ(diamonds(), 40);
    EXPECT_EQ(ItemMng::ItemCount(items::gold), full);
    ItemMng::SetItem(items::gold, 0, false);
    buy(offers::firstGold);
    EXPECT_GT(ItemMng::ItemCount(items::gold), 0);
}

TEST_F(OffersTest, CountsTheSameMoneyInEachLanguage) {
    EXPECT_EQ(GameMng::moneyText(499), "$4.99");
    EXPECT_EQ(GameMng::moneyText(600), "$6");
    // One price row asks ¥60 for 999 cents, so 1100 cents come to 1100 x 60 / 999 = 66.07, written
    // as 66.
    EXPECT_EQ(GameMng::moneyText(1100), "¥66") << "as the prices beside it are written";
    EXPECT_EQ(GameMng::IapInfo(46).cents, 999);
    EXPECT_EQ(GameMng::IapInfo(777).priceString, "");
}
