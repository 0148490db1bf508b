/*
 * Turns a bought offer into a reward text and into marks in the save. deliverOffer first has
 * markBought set the marks that depend on the type, then builds the text from the offer's Item and
 * what its type adds, with entries joined by commas. Some of the settings written here are read by
 * discounts to tell what is bought, resting or running, so both have to agree on flags and times.
 * Each call marks and answers anew, so one purchase needs exactly one call.
 */
#include "game/rules/offers/offerDelivery.h"

#include <algorithm>

#include "engine/base/numbers.h"
#include "game/configdb/ExcelDB.h"
#include "game/configdb/itemTables.h"
#include "game/configdb/stageTables.h"
#include "game/core/Config.h"
#include "game/core/names/items.h"
#include "game/core/names/materials/pets.h"
#include "game/core/names/offers.h"
#include "game/core/names/offers/cards.h"
#include "game/core/names/offers/kinds.h"
#include "game/core/names/offers/purses.h"
#include "game/core/names/settings/cards.h"
#include "game/core/names/settings/dailyGifts.h"
#include "game/core/names/settings/discounts.h"
#include "game/core/names/settings/offers.h"
#include "game/core/names/settings/progress.h"
#include "game/core/names/settings/recharges.h"
#include "game/core/names/settings/shop.h"
#include "game/growth/ArtiManager.h"
#include "game/player/SettingMng.h"
#include "game/player/TimeMng.h"
#include "game/player/rewards.h"
#include "game/player/storedTimes.h"
#include "game/rules/offers/passes.h"

namespace {
constexpr int cardSeconds = 29 * TimeMng::daySeconds;  // from the next day on

void mark(int setting) { SettingMng::Set(setting, 1); }
void markNow(int setting) { SettingMng::Set(setting, TimeMng::Now()); }

void addReward(std::string& reward, std::string_view more) {
    if (more.empty()) return;
    if (!reward.empty()) reward += ',';
    reward += more;
}

void extendMonthCard() {
    // A card renewed early adds to its old end, so no day is lost. Without a running card, one
    // bought at noon on day 1 reaches noon of day 30, and NextDay carries it to the start of day
    // 31: 30 days, the first included.
    const int from = std::max(storedTimes::get(settings::monthCardEnd), TimeMng::Now());
    SettingMng::Set(settings::monthCardEnd, TimeMng::NextDay(from + cardSeconds));
}

void endTriggered(int offer) {
    switch (offer) {
        case offers::failure:
            // Cleared, where the cases below are set to 1.
            return SettingMng::Set(settings::failureOffer, 0);
        case offers::goldDraws:
            return mark(settings::goldDrawOffer);
        case offers::gemDraws:
            return mark(settings::gemDrawOffer);
        case offers::rerolls:
            return mark(settings::rerollOffer);
        case offers::sweets:
            return mark(settings::shortageOffer);
    }
}

void passRelay(int offer) {
    if (offer == offers::failureAgain) return SettingMng::Set(settings::failureOfferAgain, 0);
    // No return here: a key offer is counted and then still goes through the flag check below.
    if (offer == offers::treasureKeyRing) SettingMng::Add(settings::treasureKeyRings, 1);
    if (offer == offers::treasureKeyBelt) SettingMng::Add(settings::treasureKeyBelts, 1);
    const int flag = offer - offers::relay(0);
    if (flag < 20 || flag > 27) return;
    SettingMng::SetFlag(settings::relayGifts, flag, true);
    SettingMng::Set(settings::lastRelayOffer, offer);
}

// All three together are each of them, too.
void markTea(int offer) {
    const int cup = offer - offers::tea(0);
    if (cup < 1 || cup > 4) return;
    // Cup 4 marks 1 to 4, itself included; cup 2 marks only 2.
    for (int one = cup == 4 ? 1 : cup; one <= cup; ++one) mark(settings::dailyGift(one));
}

// A week of discounts begins today, unless one of today's is bought already: then it holds nothing for today,
// and the others can still be bought.
std::string startDiscountWeek(const IapTable& offer) {
    const std::array flags{1, 2, 3};
    const bool isTodayBought = std::ranges::any_of(
        flags, [](int flag) { return SettingMng::GetFlag(settings::discountsBought, flag); });
    // NextDay of this time yesterday is the start of today. Bought on Monday at 15:00, the week
    // ends at the start of next Monday. If one of today's packs was bought before, it runs from
    // Tuesday to Tuesday, and weekDaysLeft gives 8 until midnight.
    const int start =
        isTodayBought ? TimeMng::NextDay() : TimeMng::NextDay(TimeMng::Now() - TimeMng::daySeconds);
    SettingMng::Set(settings::discountWeekEnd, start + 7 * TimeMng::daySeconds);
    if (isTodayBought) return "";
    for (const int flag : flags) SettingMng::SetFlag(settings::discountsBought, flag, true);
    return offer.DailyItem;
}

std::string startSevenDays(const IapTable& offer) {
    if (offer.Id == offers::discountWeek) return startDiscountWeek(offer);
    const int card = offer.Id - offers::sevenDayCard1;
    if (card == 0 || card == 1) {
        mark(settings::sevenDayCard(card));
        // discounts::onSaleFrom adds seven days to this time to learn when the card is sold again.
        markNow(settings::sevenDayCardTime(card));
    }
    return offer.DailyItem;
}

// Marks it as bought, and answers with what the player has chosen, if he could.
std::string markDiscount(int offer, const OfferOrder& order) {
    // The comparisons here rest on the order of the ids: packs of the day lowest, then those of
    // the week, then those from discountOfEver on.
    if (offer > offers::discountOfEver(0)) {
        SettingMng::SetFlag(settings::discountsBought, offer - offers::discountOfEver(0), true);
        return "";
    }
    const bool isOfWeek = offer > offers::discountOfDay(6);
    const int flag = offer - (isOfWeek ? offers::discountOfWeek(0) : offers::discountOfDay(0));
    SettingMng::SetFlag(isOfWeek ? settings::discountsOfWeek : settings::discountsOfDay, flag, true);
    std::string chosen;
    // A pack below this flag holds nothing to choose, so what the order carries is not read.
    if (flag < offers::firstChosenFlag) return chosen;
    for (const std::string& entry : order.chosen) addReward(chosen, entry);
    *Config::SelfChooseItems = {};
    return chosen;
}

void markNewcomer(int offer) {
    const int gift = offer - offers::newcomer(0);
    if (gift >= 0 && gift <= 6) mark(settings::newGift(gift));
    if (offer == offers::epicGem) mark(settings::epicGemBought);
    if (offer != offers::heroSword) return;
    mark(settings::heroSwordBought);
    // Starts the day of rest that discounts::onSaleFrom works out.
    markNow(settings::heroSwordTime);
}

// What the purchase changes, beside what the player is given.
void markBought(const IapTable& offer, int stage) {
    // Types without a case here, such as Purse, Card and Discount, make their changes in the
    // switch of deliverOffer.
    switch (offer.Type) {
        case offers::Plain:
            return markTea(offer.Id);
        case offers::StagePack:
            return mark(settings::stagePackBought(stage));
        case offers::LevelPass:
        case offers::ArtifactRunPass:
        case offers::ChapterPass:
        case offers::PetRunPass:
            return passes::own(offer.Id);
        case offers::Triggered:
            return endTriggered(offer.Id);
        case offers::Relay:
            return passRelay(offer.Id);
        case offers::Newcomer:
            return markNewcomer(offer.Id);
        case offers::FirstRecharge:
            return markNow(settings::firstRechargeStart(offer.Id - offers::firstRecharge(0)));
    }
}
}  // namespace

int goldByProgress(float amount) {
    // A highestStage of 0 is measured as stage 1. Without a table row the result is 0.
    const StageTable* const stage =
        ExcelDB::Instance().StageTable(std::max(SettingMng::Get(settings::highestStage), 1));
    return roundUp(stage ? stage->GoldReward * amount : 0.0f);
}

int goldInOffer(int offer) {
    // Shares of a thousand of what the stage is worth.
    constexpr std::array shares{0.53f, 1.07f, 2.67f, 7.82f, 14.93f, 29.16f, 57.6f};
    // An id outside the seven gold offers takes the nearest share instead of reading past the
    // array.
    const int index = std::clamp(offer - offers::firstGold, 0, static_cast<int>(shares.size()) - 1);
    const auto worth = static_cast<float>(goldByProgress(90000.0f));
    // Rounds up to whole thousands: a worth of 90000 with the share 0.53 makes 47700, which is
    // 47.7 thousands, so 48000 is paid.
    return cutToZero(roundUp(worth * shares[index] / 1000.0f) * 1000.0);
}

bool isDoubled(const IapTable& offer) {
    return offer.Type == offers::Purse && SettingMng::Get(settings::purseDoubled(offer.PriceId)) == 0;
}

int amountInOffer(int offer) {
    const IapTable* const row = ExcelDB::Instance().IapTable(offer);
    if (!row) return 0;
    if (row->Type == offers::Gold) return goldInOffer(offer);
    const std::vector<rewards::Entry> held = rewards::read(row->Item);
    // Only the first entry of Item counts; an empty Item gives 0.
    const int amount = held.empty() ? 0 : held[0].number(1);
    return isDoubled(*row) ? 2 * amount : amount;
}

// Ids are tried one by one, so first to last must be an unbroken run. With offers of 100, 300 and
// 800 and 250 needed, the second is taken. The last is returned without a look at its amount, so
// it may bring too little.
int smallestOffer(int first, int last, int needed) {
    while (first < last && amountInOffer(first) < needed) ++first;
    return first;
}

std::string deliverOffer(const IapTable& offer, const OfferOrder& order) {
    markBought(offer, order.stage);
    std::string reward = offer.Item;
    switch (offer.Type) {
        case offers::Purse:
            // Asked before the mark below, which ends the doubling for this PriceId.
            if (isDoubled(offer)) addReward(reward, offer.Item);
            mark(settings::purseDoubled(offer.PriceId));
            break;
        case offers::Card:
            if (offer.Id == offers::monthCard) extendMonthCard();
            addReward(reward, offer.DailyItem);
            break;
        case offers::PiggyBank:
            return "";  // its panel empties it once it is full
        case offers::ArtifactPoints:
            ArtiManager::buyBoxes();
            return "";
        case offers::Gold:
            // Replaces Item instead of adding to it: the amount follows the player's stage at
            // delivery.
            reward = rewards::text(items::gold, goldInOffer(offer.Id));
            break;
        case offers::SevenDayCard:
            addReward(reward, startSevenDays(offer));
            break;
        case offers::Discount:
            addReward(reward, markDiscount(offer.Id, order));
            break;
    }
    // Types that return above, PiggyBank and ArtifactPoints, do not get here and bring no token.
    if (offer.PetId > 0) addReward(reward, rewards::text(items::petToken(offer.PetId), 1));
    return reward;
}
