
/*
 * Moves the clock through days, weeks and years and checks that timed offers open, renew, pay and
 * end as they should. Most tests start at a fixed noon, and passDays() jumps to a later or earlier
 * day and lets the daily resets run there; the days between are skipped and not played through.
 * Purchases are confirmed directly or through a phone that accepts them. State such as the login
 * check and the clock's offset is static and outlives a test, so it has to be put back.
 */
#include "engine/platform/Phone.h"
#include "engine/template/Scenes.h"
#include "game/configdb/itemTables.h"
#include "game/core/names/drawTickets.h"
#include "game/core/names/items.h"
#include "game/core/names/materials.h"
#include "game/core/names/offers.h"
#include "game/core/names/offers/cards.h"
#include "game/core/names/offers/purses.h"
#include "game/core/names/panels/gifts.h"
#include "game/core/names/panels/tasks.h"
#include "game/core/names/settings/cards.h"
#include "game/core/names/settings/dailyGifts.h"
#include "game/core/names/settings/firstDay.h"
#include "game/core/names/settings/offers.h"
#include "game/core/names/settings/progress.h"
#include "game/core/names/settings/recharges.h"
#include "game/player/ItemMng.h"
#include "game/player/SettingMng.h"
#include "game/player/StatMng.h"
#include "game/player/TimeMng.h"
#include "game/rules/events/keptRewards.h"
#include "game/rules/offers/DailyLimitMng.h"
#include "game/rules/offers/discounts.h"
#include "game/rules/offers/piggyBank.h"
#include "game/rules/offers/rechargeWeek.h"
#include "game/rules/offers/relayGifts.h"
#include "game/rules/offers/runningOffers.h"
#include "game/rules/offers/thankYouShelf.h"
#include "game/rules/offers/welcomeGifts.h"
#include "game/ui/PanelTest.h"
#include "game/ui/parts/Tabs.h"

namespace {
// A player who has come far enough for all offers, with the tables and panels as they are packed.
class TimedOffersTest : public PanelTest {
protected:
    TimedOffersTest() {
        Settings::put("phone.purchase", "accepted");
        ServerMng::Uid = 7;
        TimeMng::SetServerTime(noon);
        SettingMng::Set(settings::highestStageOrder, 40);
    }

    // passDays() sets this static check; left in place, it would make the next test look logged
    // in.
    ~TimedOffersTest() override { TimeMng::isLoggedIn = nullptr; }

    // The daily resets that come with the city.
    void passDays(int days) {
        // With 0 days the resets run for the present day, which several tests need before they
        // buy. A negative number turns the clock back.
        TimeMng::SetServerTime(TimeMng::Now() + days * 86400);
        TimeMng::isLoggedIn = [] { return true; };
        TimeMng::Instance().StartLoop();
        world.run(1.1f);
    }
    // A pack of each week is sold once in it.
    void buyPackOfThisWeek() {
        // The moment of the next renewal serves as the name of the week. While it equals
        // packBoughtUntil the pack must count as bought; once it moves on, the pack must be for
        // sale again.
        const int pack = offers::discountOfWeek(2), week = discounts::laidAnewAt(discounts::Week);
        ASSERT_EQ(discounts::isBought(discounts::Week, pack), week == packBoughtUntil);
        if (week != packBoughtUntil) GameMng::IapBuyConfirm(pack, false);
        packBoughtUntil = week;
    }
    // A battle a day. Each piggy bank is bought and emptied on the day on which it is full.
    void fillPiggyBank() {
        const IapTable* const bank = GameMng::currentPiggyBank();
        ASSERT_EQ(GameMng::GetActiveCunqianguanAddCount() > 0, bank != nullptr);
        if (!bank) return;
        SettingMng::Add(settings::piggyBank, GameMng::GetActiveCunqianguanAddCount());
        // Tried before the purchase, also on the day when the bank is full, so savings alone must
        // not open it.
        ASSERT_FALSE(piggyBank::open(*bank)) << "not bought";
        if (!piggyBank::isFull(*bank)) return;
        GameMng::IapBuyConfirm(bank->Id, false);
        const int before = ItemMng::ItemCount(items::diamonds);
        ASSERT_TRUE(piggyBank::open(*bank));
        // The payout is the size of the bank, even if the last battle brought in more than fitted.
        ASSERT_EQ(ItemMng::ItemCount(items::diamonds) - before, piggyBank::sizeOf(*bank));
    }
    static int bought(int offer) { return SettingMng::GetIapCount(offer); }

    static constexpr int noon = 20000 * 86400 + 43200;
    int packBoughtUntil = 0;
};
}  // namespace

TEST_F(TimedOffersTest, PayWelcomeGiftsOnThreeDays) {
    // What is ready is the days begun, at most three, less those taken: nine days later with one
    // taken it is 3 - 1 = 2.
    const struct {
        const char* why;
        int daysLater, taken, ready;
    } cases[] = {
        {"the day of the purchase", 0, 0, 1}, {"taken", 0, 1, 0},         {"after midnight", 1, 1, 1},
        {"nobody came for long", 9, 1, 2},    {"all are taken", 9, 3, 0},
    };
    EXPECT_EQ(welcomeGifts::daysReady(1), 0) << "not bought";
    SettingMng::Set(settings::firstRechargeStart(1), noon);
    for (const auto& [why, daysLater, taken, ready] : cases) {
        TimeMng::SetServerTime(noon + daysLater * 86400);
        SettingMng::Set(settings::firstRechargeDays(1), taken);
        EXPECT_EQ(welcomeGifts::daysReady(1), ready) << why;
    }
}

TEST_F(TimedOffersTest, GiveAWelcomeDayOnceHoweverOftenItIsTapped) {
    show(panels::firstRecharge);
    tap("btnBuy");
    world.run(1.0f);
    EXPECT_EQ(bought(offers::firstRecharge(0)), 1);
    const int before = ItemMng::ItemCount(items::normalDrawTicket);
    tap("btnTake");
    const int given = ItemMng::ItemCount(items::normalDrawTicket) - before;
    EXPECT_GT(given, 0);
    // Goes past the button straight to the rule, which has to refuse by itself.
    welcomeGifts::take(0);
    EXPECT_EQ(ItemMng::ItemCount(items::normalDrawTicket) - before, given);
}

TEST_F(TimedOffersTest, EndOneByOneAndCloseTheirPanelWithTheLast) {
    // One start serves here for two offers: after the rerolls are bought the sweets still run and
    // keep the panel open.
    SettingMng::Set(settings::triggerOfferStart(2), noon);
    show(panels::startedOffer, runningOffers::Rerolls);
    tap("price");
    world.run(1.0f);
    EXPECT_EQ(bought(offers::rerolls), 1);
    EXPECT_TRUE(runningOffers::isRunning(runningOffers::Sweets));
    EXPECT_TRUE(GameMng::GetPanel(panels::startedOffer));
    // One second more than three hours; the panel has to close by itself when time is up.
    TimeMng::SetServerTime(noon + 10801);
    world.run(1.1f);
    EXPECT_FALSE(GameMng::GetPanel(panels::startedOffer));
}

TEST_F(TimedOffersTest, HelpWhoLacksMuchButNotForTheLastFew) {
    // Fifteen sweets are needed. Who lacks 15 or 8 gets the offer, and who lacks 2 does not,
    // though the check fails for all three.
    for (const auto& [owned, isOffered] : {std::pair{0, true}, {7, true}, {13, false}}) {
        ItemMng::SetItem(items::dragonSweet, owned, false);
        EXPECT_FALSE(ItemMng::CheckItem(items::dragonSweet, 15, true));
        world.run(0.1f);
        EXPECT_EQ(GameMng::GetPanel(panels::startedOffer) != nullptr, isOffered) << owned;
        GameMng::ClearPanels();
    }
}

TEST_F(TimedOffersTest, SellAPackOnlyWithBothThingsOfChoice) {
    const int pack = offers::discountOfDay(offers::firstChosenFlag);
    const discounts::Choice chosen{"1|2|5", "1|1|7"};
    discounts::buy(pack, {chosen[0], ""});
    world.run(1.0f);
    EXPECT_EQ(bought(pack), 0);
    discounts::buy(pack, chosen);
    world.run(1.0f);
    EXPECT_TRUE(discounts::isBought(discounts::Today, pack));
    // The five come from "1|2|5", the first of the two chosen things.
    EXPECT_EQ(ItemMng::ItemCount(items::gold), 5);
}

TEST_F(TimedOffersTest, SellTheCupsOfOneTeaTimeOnce) {
    DailyLimitMng::OpenLimit();
    const auto isTaken = [](int cup) { return SettingMng::Get(settings::dailyGift(cup)) > 0; };
    GameMng::IapBuy(offers::tea(2));
    world.run(1.0f);
    EXPECT_FALSE(isTaken(1));
    EXPECT_TRUE(isTaken(2)) << "though no panel is open";
    // This offer covers the whole tea time, so it also marks cups 1 and 3, which were not bought
    // singly.
    GameMng::IapBuy(offers::tea(4));
    world.run(1.0f);
    for (int cup = 1; cup <= 4; ++cup) EXPECT_TRUE(isTaken(cup)) << cup;
}

// Through a whole year with all its months, and a bit of the next.
TEST_F(TimedOffersTest, ComeBackEachDayFor400Days) {
    passDays(0);
    for (int day = 1; day <= 400; ++day) {
        passDays(1);
        ASSERT_EQ(discounts::freeTakesLeft(discounts::Today), discounts::freeTakes) << day;
        ASSERT_GT(SettingMng::Get(settings::dailyGiftsEnd), TimeMng::Now()) << day;
        ASSERT_EQ(SettingMng::Get(settings::dailyGift(0)), 0) << day;
        // Uses up free takes, so that the check on the next morning proves a renewal and not just
        // an untouched count.
        discounts::takeFree(discounts::Today);
        discounts::takeFree(discounts::Today);
        discounts::takeFree(discounts::Today);
        DailyLimitMng::TakeFree();
        ASSERT_GT(discounts::laidAnewAt(discounts::Week), TimeMng::Now()) << day;
        ASSERT_LE(discounts::onSaleFrom(offers::heroSword), TimeMng::Now()) << day;
        // The sword adds 1 to the sum while the shelf is active; otherwise the sum has to read 0.
        const int thanked = GameMng::IsLeichongActive() ? thankYouShelf::spent() + 1 : 0;
        GameMng::IapBuyConfirm(offers::heroSword, false);
        ASSERT_EQ(thankYouShelf::spent(), thanked) << day;
        ASSERT_GT(discounts::onSaleFrom(offers::heroSword), TimeMng::Now()) << day;
        // The purchase of the sword above is what makes today's present ready, so it has to come
        // before the take.
        const int today = rechargeWeek::today();
        // Days are counted from 1 and start again after the last one, without a gap, because
        // something is bought every day.
        ASSERT_EQ(today, (day - 1) % rechargeWeek::days + 1);
        ASSERT_FALSE(rechargeWeek::take(rechargeWeek::Small, today).empty()) << day;
        ASSERT_TRUE(rechargeWeek::take(rechargeWeek::Small, today).empty()) << day;
        ASSERT_EQ(rechargeWeek::daysReached(rechargeWeek::Small), today);
        // A failed ASSERT inside the helper leaves only the helper; this wrapper ends the test as
        // well.
        ASSERT_NO_FATAL_FAILURE(buyPackOfThisWeek()) << day;
        ASSERT_NO_FATAL_FAILURE(fillPiggyBank()) << day;
        GameMng::ClearPanels();
    }
    EXPECT_FALSE(GameMng::currentPiggyBank()) << "a year empties them all";
}

TEST_F(TimedOffersTest, ShowThatAllWasTakenWhileNobodyKnowsTheTime) {
    SettingMng::Set(settings::firstRechargeStart(0), noon);
    SettingMng::Set(settings::firstRechargeDays(0), welcomeGifts::days);
    // Moves the clock to a day before zero, a time that no login could have set.
    TimeMng::deltaSeconds -= TimeMng::Now() + 86400;
    show(panels::firstRecharge);
    EXPECT_FALSE(seen("btnBuy"));
    // The offset is static, so the next test would otherwise start with this clock.
    TimeMng::deltaSeconds = 0;
}

TEST_F(TimedOffersTest, GivePresentsForPoliteDaysBesideTheWheel) {
    passDays(0);
    GameMng::IapBuyConfirm(offers::smallestPurse, false);
    GameMng::ClearPanels();
    show(panels::events);
    EXPECT_FALSE(seen("btnGet")) << "the wheel comes first";
    // The presents lie behind the second tab, and their button can't be seen until it is open.
    seen("places")->descendant("togs")->find<Tabs>()->open(1);
    world.run(0.1f);
    tap("btnGet");
    EXPECT_EQ(rechargeWeek::stateOf(rechargeWeek::Small, 1), rechargeWeek::Taken);
    EXPECT_TRUE(log.errors().empty());
}

TEST_F(TimedOffersTest, KeepPresentsThatNobodyTookWhateverTheClockDoes) {
    const struct {
        const char* why;
        int days;
    } cases[] = {{"a week later", 7}, {"the clock went a month ahead", 30}};
    passDays(0);
    for (const auto& [why, days] : cases) {
        GameMng::IapBuyConfirm(offers::smallestPurse, false);
        ASSERT_EQ(rechargeWeek::stateOf(rechargeWeek::Small, rechargeWeek::today()), rechargeWeek::Ready)
            << why;
        // Empties what was kept so far, so that the reward found below must come from this round.
        keptRewards::takeReady();
        passDays(days);
        rechargeWeek::renew();
        EXPECT_EQ(rechargeWeek::today(), 1) << why;
        EXPECT_EQ(rechargeWeek::daysReached(rechargeWeek::Small), 0) << why;
        EXPECT_NE(keptRewards::takeReady().find(rechargeWeek::rewardOf(rechargeWeek::Small, 1)),
                  std::string::npos)
            << why;
    }
    // Now the clock goes back by a month, and a present that is ready has to stay ready.
    GameMng::IapBuyConfirm(offers::smallestPurse, false);
    passDays(-30);
    EXPECT_EQ(rechargeWeek::stateOf(rechargeWeek::Small, 1), rechargeWeek::Ready) << "and came back";
}

TEST_F(TimedOffersTest, FillTheThankYouShelfAgainOnceAllIsTaken) {
    SettingMng::Set(settings::firstEntry, noon);
    SettingMng::Set(settings::rechargeAmount, thankYouShelf::wholeSum());
    // Goes from the last present down to the first, so the shelf fills again only with present 1.
    // For that one the second take is not judged, since it already meets the new shelf.
    for (int present = thankYouShelf::presents; present >= 1; --present) {
        EXPECT_FALSE(thankYouShelf::take(present).empty()) << present;
        EXPECT_TRUE(thankYouShelf::take(present).empty() || present == 1) << present;
    }
    EXPECT_EQ(thankYouShelf::spentOnThis(), 0);
    EXPECT_FALSE(thankYouShelf::isReady(1));
    // The total stays as it was; only the part that counts for the current shelf goes back to 0.
    EXPECT_EQ(thankYouShelf::spent(), thankYouShelf::wholeSum());
}

TEST_F(TimedOffersTest, BringWhatWasLeftOnTheThankYouShelf) {
    SettingMng::Set(settings::firstEntry, noon);
    // Exactly enough for the first present, which is then left lying for eight days.
    SettingMng::Set(settings::rechargeAmount, thankYouShelf::GetLeichongMoney(1));
    passDays(8);
    GameMng::Instance();
    const int before = ItemMng::ItemCount(items::diamonds);
    EXPECT_TRUE(GameMng::GiveKeptRewards());
    EXPECT_EQ(ItemMng::ItemCount(items::diamonds), before + 20);
}

TEST_F(TimedOffersTest, KeepAPaidCardWhenTheClockWasYearsBehindAtMidnight) {
    passDays(0);
    GameMng::IapBuyConfirm(offers::monthCard, false);
    const int end = SettingMng::Get(settings::monthCardEnd),
              paid = SettingMng::Get(settings::profitPaidUntil);
    // The resets run once far in the past and once more a day later. Neither may shorten the card
    // or move back the day up to which it was paid.
    passDays(-4000);
    passDays(1);
    EXPECT_EQ(SettingMng::Get(settings::monthCardEnd), end);
    EXPECT_EQ(SettingMng::Get(settings::profitPaidUntil), paid) << "or all days since then would be paid";
    // The jumps add up to a single day after the purchase, so the card has to be valid.
    passDays(4000);
    EXPECT_TRUE(GameMng::IsMonthCardValid());
}

TEST_F(TimedOffersTest, PayAllSevenDaysHoweverRarelyThePlayerComes) {
    // The first player comes daily and once more after the last payment, which must bring nothing
    // extra; the second comes with gaps, and the third only after a month.
    const std::vector<int> pauses[] = {{1, 1, 1, 1, 1, 1, 1, 1}, {4, 1, 1, 5}, {30}};
    for (const int offer : {offers::sevenDayCard1, offers::discountWeek}) {
        for (const std::vector<int>& days : pauses) {
            // Thirty days between the rounds let the card of the round before run out.
            passDays(30);
            const int before = ItemMng::ItemCount(items::diamonds);
            GameMng::IapBuyConfirm(offer, true);
            // The first day is paid with the purchase, which gives the daily sum; six more
            // payments make the seven.
            const int daily = ItemMng::ItemCount(items::diamonds) - before;
            ASSERT_GT(daily, 0) << offer;
            for (const int pause : days) {
                passDays(pause);
                GameMng::CheckProfit();
                GameMng::ClearPanels();
            }
            EXPECT_EQ(ItemMng::ItemCount(items::diamonds) - before, 7 * daily) << offer << ", " << days[0];
        }
    }
}

TEST_F(TimedOffersTest, PassGiftsOnOneByOne) {
    for (const relayGifts::Step& step : relayGifts::all()) {
        ASSERT_TRUE(relayGifts::CheckGiftUnlock(step)) << step.id;
        // Exactly one gift is open at a time, so finishing a step has to open the next and close
        // itself.
        ASSERT_EQ(std::ranges::count_if(relayGifts::all(), relayGifts::CheckGiftUnlock), 1) << step.id;
        if (step.kind == relayGifts::Step::Offer) {
            GameMng::IapBuyConfirm(step.id, false);
        } else {
            relayGifts::take(step);
        }
        ASSERT_TRUE(relayGifts::isDone(step)) << step.id;
    }
}
