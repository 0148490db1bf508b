/*
 * Plays through the store: purses and offers for a player who lacks something, stamina, sweeps,
 * daily goods, packs of the stages and the finger that points at parcels. The phone is steered
 * through settings, so a test decides whether a purchase or an advert succeeds, and the clock
 * stands still at noon except where a test or the running world moves it. Buttons are often tapped
 * twice, because the central rule is that a hasty second tap neither pays nor gives again. Some
 * tests call the rules directly, and the last one walks in from the city with touches alone.
 */
#include <set>

#include "game/core/Config.h"
#include "game/core/names/drawTickets.h"
#include "game/core/names/items.h"
#include "game/core/names/materials.h"
#include "game/core/names/offers/cards.h"
#include "game/core/names/offers/purses.h"
#include "game/core/names/panels/draws.h"
#include "game/core/names/panels/guide.h"
#include "game/core/names/panels/shop.h"
#include "game/core/names/panels/stages.h"
#include "game/core/names/settings/cards.h"
#include "game/core/names/settings/challenges.h"
#include "game/core/names/settings/firstDay.h"
#include "game/core/names/settings/guides.h"
#include "game/core/names/settings/offers.h"
#include "game/core/names/settings/progress.h"
#include "game/core/names/settings/shop.h"
#include "game/core/names/tickets.h"
#include "game/growth/EquipManager.h"
#include "game/player/ItemMng.h"
#include "game/player/SettingMng.h"
#include "game/player/TimeMng.h"
#include "game/rules/events/treasureBoard.h"
#include "game/rules/offers/offerDelivery.h"
#include "game/rules/offers/stagePacks.h"
#include "game/rules/offers/staminaShop.h"
#include "game/rules/offers/storeGoods.h"
#include "game/rules/tasks/sweeps.h"
#include "game/ui/Newcomer.h"
#include "game/ui/PanelTest.h"
#include "game/ui/parts/PriceButton.h"

namespace {
// A player with nothing, and the shop as it is packed.
struct StoreTest : PanelTest {
    StoreTest() {
        Settings::put("phone.purchase", "accepted");
        Settings::put("phone.advertisement", "rewarded");
        TimeMng::SetServerTime(noon);
    }

    // The three seconds after the taps give the purchase or the advert time to answer before
    // anything is checked.
    void pressTwice(const char* button) {
        tapTwice(button);
        world.run(3.0f);
    }
    static int count(int item) { return ItemMng::ItemCount(item); }

    // Midday of day 20000, far enough from midnight for the minutes added below to stay within one
    // day.
    static constexpr int noon = 20000 * 86400 + 43200;
};
}  // namespace

TEST_F(StoreTest, SellsTheSmallestPurseThatIsEnough) {
    const int first = amountInOffer(offers::smallestPurse);
    ItemMng::CheckItem(items::diamonds, first, true);
    world.run(0.5f);
    pressTwice("price");
    EXPECT_EQ(count(items::diamonds), first) << "one tap too many buys nothing";
    EXPECT_FALSE(GameMng::GetPanel(panels::lackDiamonds)) << "it has helped";
    // The first purchase has used up the doubling, so the same purse now holds less than this sum
    // and the next larger one is chosen.
    EXPECT_EQ(smallestOffer(offers::smallestPurse, offers::largestPurse, first), offers::smallPurse)
        << "only the first one of its size is doubled";
    // No gold offer reaches two billion; the search then falls back to the largest one.
    EXPECT_EQ(smallestOffer(offers::firstGold, offers::lastGold, 2'000'000'000), offers::lastGold);
    EXPECT_TRUE(log.errors().empty()) << log.errors().front();
}

TEST_F(StoreTest, AsksNobodyForMoneyInHisFirstHour) {
    SettingMng::Set(settings::firstEntry, noon);
    // Tries both sides of the limit: after 59 minutes the offer still stays away, and after
    // exactly 60 it comes.
    for (const int minutes : {0, 59, 60}) {
        TimeMng::SetServerTime(noon + minutes * 60);
        ItemMng::CheckItem(items::gold, 100, true);
        world.run(0.1f);
        EXPECT_EQ(GameMng::GetPanel(panels::lackGold) != nullptr, minutes == 60) << minutes;
    }
}

TEST_F(StoreTest, TakesNothingFromANervousFinger) {
    Settings::put("phone.asks", "true");
    SettingMng::Set(settings::firstEntry, noon);
    treasureBoard::wishFor("1|48|1");
    const struct {
        const char *why, *button;
        int item, owned;
        void (*offer)();
    } cases[] = {
        {"money", "btnConfirm", items::diamonds, 0, [] { GameMng::IapBuy(offers::smallPurse); }},
        {"gold", "btnConfirm", items::gold, 500,
         [] { GameMng::ShowItemBuy(items::techStone, 1, "2|500", {}); }},
        {"keys", "btnDraw", items::treasureKey, 1, [] { open(panels::treasure); }},
    };
    // Each round learns where the button stands, closes the panel, taps the empty spot and opens
    // the offer right under the finger. The taps that follow must not buy, but a calm one must.
    for (const auto& [why, button, item, owned, offer] : cases) {
        ItemMng::SetItem(item, owned, false);
        offer();
        world.run(0.2f);
        ASSERT_TRUE(seen(button)) << why;
        const auto tapAt = [&](Vec2 place, float pause) {
            Input::current().press(place);
            world.run(0.06f);
            Input::current().release(place);
            world.run(pause);
        };
        const auto place = [&] { return seen(button)->find<UiRect>()->centre(); };
        const Vec2 spot = place();
        Input::current().tapKey(Key::Back);
        world.run(0.5f);
        tapAt(spot, 0.0f);  // for what stood there before
        offer();
        // Six taps of 0.06 s with pauses of 0.3 s make 2.16 s of restless tapping. The half second
        // of calm after them has to be enough for the next tap to count.
        for (int taps = 0; taps < 6; ++taps) tapAt(spot, 0.3f);
        world.run(0.5f);
        EXPECT_EQ(count(item), owned) << why;
        // The place is asked for again, because the panel was opened anew since the spot was
        // measured.
        tapAt(place(), 3.0f);
        // Checks for a change and not for a direction: buying diamonds raises the count, while
        // gold and keys go down.
        EXPECT_NE(count(item), owned) << why << ": he has read it";
        GameMng::ClearPanels();
        world.run(0.1f);
    }
}

TEST_F(StoreTest, AsksMoreForEachTeaOfTheDay) {
    // Exactly enough for eleven cups: 100 to 1000 for the first ten add up to 5500, and the
    // eleventh stays at 1000.
    ItemMng::SetItem(items::diamonds, 6500, false);
    for (int cup = 1; cup <= 11; ++cup) {
        EXPECT_EQ(staminaShop::price(), std::min(100 * cup, 1000));
        staminaShop::buy();
    }
    EXPECT_EQ(count(items::diamonds), 0);
    // The twelfth cup finds no diamonds left and must not give stamina.
    staminaShop::buy();
    EXPECT_EQ(count(items::stamina), 11 * staminaShop::forDiamonds);

    world.run(0.5f);
    GameMng::ClearPanels();
    open(panels::stamina);
    world.run(0.5f);
    // An advert closed too early neither gives stamina nor uses up one of the five.
    Settings::put("phone.advertisement", "closed");
    pressTwice("btnBuyForAdvertising");
    EXPECT_EQ(staminaShop::advertsLeft(), 5);
    Settings::put("phone.advertisement", "rewarded");
    pressTwice("btnBuyForAdvertising");
    EXPECT_EQ(staminaShop::advertsLeft(), 4) << "one advert for two quick taps";
    EXPECT_EQ(count(items::stamina), 11 * staminaShop::forDiamonds + staminaShop::forAdvert);
}

TEST_F(StoreTest, SweepsAsOftenAsTheDayAllows) {
    constexpr int stage = 12;
    // Three sweeps a day are free, and three more cost an advert apiece. After 2 sweeps one free
    // one is left, after 3 there are three adverts, after 5 one, after 6 nothing. The month card
    // lifts the limit, so stamina decides: 100 at 5 for a sweep allows 20.
    const std::tuple<const char*, int, bool, int, int> cases[] = {
        {"three at once", 0, false, 3, 0},    {"one is left", 2, false, 1, 0},
        {"the first advert", 3, false, 1, 3}, {"the last one", 5, false, 1, 1},
        {"tomorrow again", 6, false, 0, 0},   {"the card asks for stamina alone", 6, true, 20, 0},
    };
    ItemMng::SetItem(items::stamina, 100, false);
    for (const auto& [why, today, hasCard, most, adverts] : cases) {
        SettingMng::Set(settings::stageSweeps, today);
        SettingMng::Set(settings::offerCount(offers::monthCard), hasCard);
        SettingMng::Set(settings::monthCardEnd, noon + 1000);
        EXPECT_EQ(sweeps::offer().most, most) << why;
        EXPECT_EQ(sweeps::offer().adverts, adverts) << why;
    }
    SettingMng::Set(settings::offerCount(offers::monthCard), 0);
    // With the free sweeps used up, the next one depends on the advert.
    SettingMng::Set(settings::stageSweeps, 3);
    Settings::put("phone.advertisement", "closed");
    open(panels::sweep, stage);
    world.run(0.5f);
    pressTwice("btnConfirm");
    EXPECT_EQ(count(items::stamina), 100) << "no advert, no sweep, nothing paid";
    Settings::put("phone.advertisement", "rewarded");
    pressTwice("btnConfirm");
    // Two taps still pay for a single sweep.
    EXPECT_EQ(count(items::stamina), 95);
    EXPECT_GT(count(items::gold), 0);
    EXPECT_EQ(SettingMng::Get(settings::stageSweeps), 4);
}

TEST_F(StoreTest, FillsItsShelfOnceADayAndSellsEachThingOnce) {
    storeGoods::ResetItems();
    const storeGoods::Goods goods = storeGoods::goodsIn(1);
    // A second reset on the same day has to leave the goods as they are.
    storeGoods::ResetItems();
    EXPECT_EQ(storeGoods::goodsIn(1).id, goods.id);
    // Gold for two, so that a second sale would show in the balance and not fail for lack of
    // money.
    ItemMng::SetItem(items::gold, 2 * goods.price, false);
    bool isSold = false;
    GameMng::ShowItemBuy(goods.id, goods.count, "2|" + std::to_string(goods.price),
                         {noOwner, [&] { isSold = true; }});
    world.run(0.5f);
    pressTwice("btnConfirm");
    EXPECT_TRUE(isSold);
    EXPECT_EQ(count(items::gold), goods.price);
    EXPECT_EQ(count(goods.id), goods.count);

    const std::set<int> firstPrices{39, 47, 55, 63};
    // The shelf is drawn by chance; fifty draws give a bad price or an empty place a fair chance
    // to show up.
    for (int day = 0; day < 50; ++day) {
        const std::vector<EquipManager::ShopItemStruct> shelf = EquipManager::RandomShopItem();
        // One less than the slots, since slot 0 holds the diamonds of the day.
        ASSERT_EQ(shelf.size(), storeGoods::slots - 1);
        EXPECT_TRUE(firstPrices.contains(shelf[3].Price)) << shelf[3].Price;
        for (const EquipManager::ShopItemStruct& one : shelf) EXPECT_GT(one.ItemId, 0);
    }
}

TEST_F(StoreTest, GivesATreatFreelyOnceAndThenForAdvertsWithAPause) {
    const storeGoods::Treat diamonds = storeGoods::diamondsOfDay();
    // While the free treat is still there, the advert uses it up. The two free takes after it
    // therefore add nothing, and no pause begins.
    diamonds.takeForAdvert();  // it began before midnight
    EXPECT_EQ(count(items::diamonds), diamonds.count);
    diamonds.takeFree();
    diamonds.takeFree();
    EXPECT_EQ(count(items::diamonds), diamonds.count);
    EXPECT_EQ(diamonds.rule.opensAt(), 0);
    // The second take in each round falls into the pause and gives nothing. Rounds 3, 2 and 1 give
    // one treat apiece and round 0 none, which makes four with the free one. A wait of 301 seconds
    // is enough to open the next.
    for (int left = 3; left >= 0; --left) {
        EXPECT_EQ(diamonds.rule.advertsLeft(), left);
        diamonds.takeForAdvert();
        diamonds.takeForAdvert();
        TimeMng::SetServerTime(TimeMng::Now() + 301);
    }
    EXPECT_EQ(count(items::diamonds), 4 * diamonds.count);
}

TEST_F(StoreTest, KeepsTheLuggageOfEachBossUntilItIsBought) {
    // Sets the mark of a purchase without delivering anything, as only the choice of packs matters
    // here.
    const auto buy = [](int stage) { SettingMng::Set(settings::stagePackBought(stage), 1); };
    EXPECT_EQ(stagePacks::onSale(), std::vector{5}) << "there is something to look forward to";
    SettingMng::Set(settings::highestStage, 8);
    buy(5), buy(7);
    EXPECT_EQ(stagePacks::onSale(), std::vector{6}) << "8 has the same in it, and follows";
    buy(6), buy(8);
    EXPECT_EQ(stagePacks::onSale(), std::vector{9}) << "that of the next stage";
    buy(9);
    EXPECT_TRUE(stagePacks::onSale().empty());
    SettingMng::Set(settings::highestStage, 40);
    EXPECT_EQ(stagePacks::onSale(), (std::vector{38, 19}))
        << "one of each boss who has fallen, from where he fell, the last one first";
    // Asks whether a like pack has been bought before: not yet for 38, but for 39 as soon as 38 is
    // owned.
    EXPECT_FALSE(stagePacks::hasOneLike(38));
    buy(38);
    EXPECT_EQ(stagePacks::onSale().front(), 39);
    EXPECT_TRUE(stagePacks::hasOneLike(39)) << "nobody buys it a second time without knowing";
}

TEST_F(StoreTest, PointsOnceAtSeveralParcelsAndNeverBeforeThePresent) {
    const struct {
        const char* why;
        int presentTaken, tickets;
        bool isPointed;
    } cases[] = {{"his present waits", 0, 10, false},
                 {"one ticket explains itself", 1, 1, false},
                 {"several", 1, 10, true},
                 {"he knows", 1, 10, false}};
    // The rows build on one save and must keep their order. The last two have the same input and
    // differ only because the finger has already been shown.
    for (const auto& [why, presentTaken, tickets, isPointed] : cases) {
        SettingMng::Set(settings::goldDrawGuided, presentTaken);
        ItemMng::SetItem(items::goldDrawTicket, tickets, false);
        open(panels::equipDraw);
        world.run(1.5f);
        EXPECT_EQ(GameMng::GetPanel(panels::finger) != nullptr, isPointed) << why;
        // The tap on the finger goes through to the parcels and spends all ten tickets.
        if (isPointed) tap("hitArea");
        world.run(0.5f);
        EXPECT_EQ(count(items::goldDrawTicket), isPointed ? 0 : tickets) << why;
        GameMng::ClearPanels();
        world.run(0.1f);
    }
}

TEST_F(StoreTest, LetsATapBesideTheFingerDoWhatItAlwaysDoes) {
    SettingMng::Set(settings::goldDrawGuided, 1);
    ItemMng::SetItem(items::goldDrawTicket, 10, false);
    open(panels::equipDraw);
    world.run(1.5f);
    ASSERT_TRUE(GameMng::GetPanel(panels::finger));
    // The button is looked up inside the draw panel, as the finger lies above it. One tap there
    // has to remove the finger and also close the panel beneath.
    const Vec2 back = GameMng::GetPanel(panels::equipDraw)->descendant("btnBack")->find<UiRect>()->centre();
    Input::current().press(back);
    world.run(0.1f);
    Input::current().release(back);
    world.run(0.5f);
    EXPECT_FALSE(GameMng::GetPanel(panels::finger));
    EXPECT_FALSE(GameMng::GetPanel(panels::equipDraw));
}

TEST_F(StoreTest, ServesWhoeverWalksIn) {
    Newcomer player{world};
    SettingMng::Set(settings::highestStageOrder, 15);
    SettingMng::Set(settings::goldDrawGuided, 1);  // no present waits
    ItemMng::SetItem(items::gold, 1'000'000, false);
    Config::hasCheckPop = true;  // nobody greets
    Scenes::load("MainCityScene");
    player.wait(1.0f);
    const auto isSold = [](int slot) { return storeGoods::goodsIn(slot).isSold; };
    ASSERT_TRUE(player.goOnUntil([] { return Newcomer::reachable("btnGoldParcel"); }, {"btnStore"}));
    // Takes the place of the fixture's tap() here. Goods further down can't be touched at first,
    // so it drags the list up, at most twenty times, until the button is reachable. The buttons
    // are taken in the order in which the scene holds them, which has to match the slots.
    const auto tap = [&](int slot) {
        PriceButton& price = *sceneRoot().descendant("variety")->findAllInChildren<PriceButton>()[slot];
        for (int i = 0; i < 20 && !price.find<Button>()->isReachable(); ++i) {
            player.drag({0.0f, -100.0f}, {0.0f, 100.0f});
            player.wait(1.0f);
        }
        player.tap(price.find<UiRect>()->centre());
        player.wait(0.5f);
    };
    tap(0);
    EXPECT_EQ(count(items::diamonds), storeGoods::diamondsOfDay().count) << player.screen();
    tap(1);
    EXPECT_TRUE(player.goOnUntil([&] { return isSold(1); }, {"btnConfirm"}, 10.0)) << player.screen();
    EXPECT_TRUE(log.errors().empty()) << log.errors().front();
}
