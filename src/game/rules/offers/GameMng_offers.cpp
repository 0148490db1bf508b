/*
 * Sells offers, delivers them and pays what owned ones bring each day. IapBuy checks an offer and
 * hands the order to purchases; deliverOrder counts it, turns it into a reward text and tells the
 * rest of the game. IapBuyConfirm goes to deliverOrder directly, without a payment. CheckProfit
 * pays daily items, also for missed days, and shares its marks with deliverOrder so that no day is
 * paid twice. The end of the code finds the current piggy bank and keeps giftList in step with the
 * running offers.
 */
#include <fmt/format.h>

#include <algorithm>
#include <cstdlib>

#include "engine/base/Log.h"
#include "engine/base/numbers.h"
#include "engine/storage/KeyValueStore.h"
#include "game/configdb/ExcelDB.h"
#include "game/configdb/itemTables.h"
#include "game/core/Config.h"
#include "game/core/EventRecord.h"
#include "game/core/SoundManager.h"
#include "game/core/Util.h"
#include "game/core/language/LocalLanguage.h"
#include "game/core/language/localNumbers.h"
#include "game/core/names/events/offers.h"
#include "game/core/names/features/presents.h"
#include "game/core/names/offers.h"
#include "game/core/names/offers/cards.h"
#include "game/core/names/offers/kinds.h"
#include "game/core/names/offers/purses.h"
#include "game/core/names/settings/cards.h"
#include "game/core/names/settings/discounts.h"
#include "game/core/names/settings/recharges.h"
#include "game/core/names/sounds/panels.h"
#include "game/core/names/sources/presents.h"
#include "game/core/names/sources/shop.h"
#include "game/core/names/stats/shop.h"
#include "game/core/names/tips/common.h"
#include "game/core/names/tips/gear.h"
#include "game/core/names/tips/payments.h"
#include "game/core/panels/orders.h"
#include "game/net/SdkMng.h"
#include "game/net/problemReport.h"
#include "game/player/ItemMng.h"
#include "game/player/SettingMng.h"
#include "game/player/StatMng.h"
#include "game/player/TimeMng.h"
#include "game/player/rewards.h"
#include "game/player/storedTimes.h"
#include "game/rules/GameMng.h"
#include "game/rules/UnlockFuncMng.h"
#include "game/rules/offers/DailyLimitMng.h"
#include "game/rules/offers/offerDelivery.h"
#include "game/rules/offers/purchases.h"
#include "game/rules/offers/rechargeWeek.h"
#include "game/rules/offers/runningOffers.h"
#include "game/rules/offers/storeGoods.h"

namespace {
constexpr int daysOfCard = 7;
constexpr int firstPiggyBankSetting = 57;

// If not, the player is told why.
bool canBeSold(int iapId) {
    const IapTable* const offer = ExcelDB::Instance().IapTable(iapId);
    if (!offer) {
        Log::errorOnce("There is no offer " + std::to_string(iapId));
        return false;
    }
    // Only a BuyCount of 1 sets a limit here; with another number the offer passes however often
    // it was bought.
    const bool isSoldOut = offer->BuyCount == 1 && SettingMng::GetIapCount(iapId) > 0;
    if (isSoldOut) Util::ShowTip(tips::boughtBefore);
    if (TimeMng::Now() <= 0) Util::ShowTip(tips::clockUnknown);  // many offers run for a time
    return !isSoldOut && TimeMng::Now() > 0;
}

void countPurchase(int iapId) {
    const int cents = GameMng::IapInfo(iapId).cents;
    StatMng::Record(stats::offerCents, cents);
    StatMng::Record(stats::offerListCents, cents);
    StatMng::Record(stats::offersBought, 1);
    rechargeWeek::count(cents);
    if (GameMng::IsLeichongActive()) {
        // Dividing by 100.0 keeps the fraction for roundUp. Whole division would make 4 of 499
        // cents before it could round.
        SettingMng::Add(settings::rechargeAmount, roundUp(cents / 100.0));
    }
    // From here on canBeSold and daysToPay see the offer as owned, so whatever must still treat it
    // as new has to run earlier.
    SettingMng::AddIapCount(iapId);
    DailyLimitMng::SetBuySucc();
}

// When a card ends that was bought for some days; 0: it pays for good, or never.
int endOfCard(const IapTable& offer) {
    const int card = offer.Id - offers::sevenDayCard1;
    if (card == 0 || card == 1) {  // the day of the purchase is the first, however late it began
        const int secondDay = TimeMng::NextDay(storedTimes::get(settings::sevenDayCardTime(card)));
        // Bought on Monday evening, the card has its second day from the start of Tuesday. Six
        // more days lead to the start of the next Monday, so seven calendar days are paid.
        return secondDay + daysOfCard * TimeMng::daySeconds - TimeMng::daySeconds;
    }
    if (offer.Id == offers::discountWeek) return storedTimes::get(settings::discountWeekEnd);
    return offer.Id == offers::monthCard ? storedTimes::get(settings::monthCardEnd) : 0;
}

// Today, and of a card for some days also those on which the player wasn't there.
int daysToPay(const IapTable& offer) {
    if (SettingMng::GetIapCount(offer.Id) <= 0) return 0;
    const int now = TimeMng::Now(), end = endOfCard(offer);
    // Without an end, a card pays one day at a time and missed days are lost; other types pay
    // nothing.
    if (end == 0) return offer.Type == offers::Card;
    if (now <= 0) return 0;
    const int paidUntil = SettingMng::Get(settings::profitPaidUntil);
    // paidUntil is the start of the first unpaid day. Paid on Monday and opened again on Thursday
    // noon, 2.5 days have passed, which gives 2 missed ones, and today makes 3. Once the card is
    // over, time counts only up to its end and today adds nothing. The lower bound of 0 covers a
    // clock that went back.
    const int missed =
        paidUntil > 0 ? std::max((std::min(now, end) - paidUntil) / TimeMng::daySeconds, 0) : 0;
    return missed + (now < end);
}

// A clock that goes back brings no day twice.
void markProfitPaid() {
    SettingMng::Set(settings::profitPaid, 1);
    SettingMng::Set(settings::profitPaidUntil,
                    std::max(SettingMng::Get(settings::profitPaidUntil), TimeMng::NextDay()));
}
}  // namespace

// ---- buying ----

ShopIapInfo GameMng::IapInfo(int iapId) {
    ExcelDB& tables = ExcelDB::Instance();
    const IapTable* const offer = tables.IapTable(iapId);
    const IapPriceTable* const price = offer ? tables.IapPriceTable(offer->PriceId) : nullptr;
    if (!price) {
        Log::errorOnce("There is no price for offer " + std::to_string(iapId));
        return {};
    }
    return {std::string(price->Name), localNumbers::price(price->Price), price->Cents};
}

// A language's prices are rounded each in its own way, so the nearest purse says what a cent is worth.
std::string GameMng::moneyText(int cents) {
    const IapPriceTable* nearest = nullptr;
    for (const IapPriceTable& price : ExcelDB::Instance().IapPriceTable()) {
        const bool isPurse = price.Id <= offers::largestPurse && price.Cents > 0;
        if (isPurse && (!nearest || std::abs(price.Cents - cents) < std::abs(nearest->Cents - cents)))
            nearest = &price;
    }
    if (!nearest) return "";
    const std::string price = nearest->Price;
    // Scales the purse's local price by cents. If the nearest purse has 499 cents and reads $4.99,
    // 250 cents give 4.99 * 250 / 499 = 2.5, written with two decimals as $2.50. Decimals are
    // dropped for full hundreds of cents and where the purse's own price has no point.
    const double sum = double{Util::GetPriceFromString(price)} * cents / nearest->Cents;
    const bool isWhole = cents % 100 == 0 || price.find('.') == price.npos;
    return localNumbers::price(price.substr(0, price.find_first_of("0123456789")) +
                               fmt::format("{:.{}f}", sum, isWhole ? 0 : 2));
}

void GameMng::IapBuy(int iapId) {
    KeyValueStore::instance().set(problemReport::lastOffer, iapId);
    SoundManager::Instance().PlaySound(sounds::button);
    EventRecord::TrackEvent("button_click", "name", "内购-" + GetIapName(iapId));
    if (!canBeSold(iapId)) return;
    // The row can be used without a check, because canBeSold has refused offers that have none.
    // Room for the gold must be asked for now, before the payment begins.
    const bool isGold = ExcelDB::Instance().IapTable(iapId)->Type == offers::Gold;
    if (isGold && !storeGoods::hasRoomForGold(goldInOffer(iapId))) return;
    purchases::buy({iapId, BuyingStage, *Config::SelfChooseItems});
}

// With show set to false no panel opens, and the caller has to grant the returned text itself, as
// grantRewards does for an offer inside a reward. Empty means that nothing was sold or that the
// offer holds nothing.
std::string GameMng::IapBuyConfirm(int iapId, bool show) {
    if (!canBeSold(iapId)) return "";
    return deliverOrder({iapId, BuyingStage, *Config::SelfChooseItems}, show);
}

// Doesn't ask canBeSold, so a caller that needs that check has to make it first, as IapBuy and
// IapBuyConfirm do.
std::string GameMng::deliverOrder(const OfferOrder& order, bool show) {
    const IapTable* const offer = ExcelDB::Instance().IapTable(order.offer);
    if (!offer) {
        Log::errorOnce("There is no offer " + std::to_string(order.offer));
        return "";
    }
    if (!offer->DailyItem.empty()) {  // it brings that of today: the others' comes before, and no more after
        CheckProfit();
        // Needed even when CheckProfit had nothing to pay: it moves profitPaidUntil to tomorrow.
        // Otherwise daysToPay could count days before the purchase for a new card. Both calls must
        // stay ahead of countPurchase, which makes the new offer count as owned.
        markProfitPaid();
    }
    countPurchase(order.offer);
    std::string reward = deliverOffer(*offer, order);
    const std::string thanks = LocalLanguage::GetTips(tips::thanksForBuying);
    if (show) ShowRewardPanel(reward, sources::offer, {}, orders::popUp, thanks);
    if (!show || reward.empty()) Util::ShowTip(thanks);  // it would lie over the goods
    SdkMng::Instance().ReqServerUploadData(true);
    fire(events::offerBought, order.offer);
    return reward;
}

// ---- what owned offers bring ----

bool GameMng::IsMonthCardValid() {
    const int now = TimeMng::Now();
    return SettingMng::GetIapCount(offers::monthCard) > 0 && now > 0 &&
           now < storedTimes::get(settings::monthCardEnd);
}

bool GameMng::CheckProfit() {
    if (SettingMng::Get(settings::profitPaid) > 0) return false;
    std::string all;
    for (const IapTable& offer : ExcelDB::Instance().IapTable()) {
        if (offer.DailyItem.empty()) continue;
        for (int days = daysToPay(offer); days > 0; --days) all += offer.DailyItem + ",";
    }
    const std::string sum = rewards::text(ItemMng::GetSureItem(all));
    // Nothing is marked when nothing was due, so a later call on the same day can still pay.
    if (sum.empty()) return false;
    markProfitPaid();
    ShowRewardPanel(sum, sources::regrowth, {}, orders::popUp, LocalLanguage::GetTips(tips::dailyProfit));
    return true;
}

// The first bank in table order whose setting is still 0 or less, so the order of the rows decides
// which comes next. Null once each of them is used up.
const IapTable* GameMng::currentPiggyBank() {
    for (const IapTable& offer : ExcelDB::Instance().IapTable()) {
        if (offer.Type == offers::PiggyBank && SettingMng::Get(offer.SetId) <= 0) return &offer;
    }
    return nullptr;
}

int GameMng::GetActiveCunqianguanAddCount() {
    const IapTable* const bank = currentPiggyBank();
    if (!bank || !UnlockFuncMng::IsUnlockByGameStage(UnlockFuncIdx::Cunqianguan)) return 0;
    // The settings of the banks follow one another from 57, so 58 reads the second amount. A
    // setting of 56 would give -1, which turns into a huge unsigned number and fails the same size
    // check as one beyond the end.
    const auto size = static_cast<std::size_t>(bank->SetId - firstPiggyBankSetting);  // huge below it
    return size < Config::CunqianguanGems.size() ? Config::CunqianguanGems[size] : 0;
}

// ---- offers that run for three hours ----

void GameMng::CheckGiftChange() {
    giftList->clear();
    for (int kind = 0; kind < runningOffers::kinds; ++kind) {
        if (runningOffers::isRunning(kind)) giftList->push_back(kind);
    }
}

bool GameMng::CheckHasGift() {
    CheckGiftChange();
    return !giftList->empty();
}

int GameMng::GetGiftMaxTimeId() {
    if (!CheckHasGift()) return -1;
    // Answers with the start of the offer that ends last, not with its kind; if two end together,
    // the lower kind wins. CheckHasGift has just refilled the list and ruled out an empty one, for
    // which max_element would have nothing to point at.
    return runningOffers::startOf(*std::ranges::max_element(*giftList, {}, runningOffers::endOf));
}
