/*
 * Tests whether the player can pay and, if not, finds something to offer. CheckItem compares the
 * counts; when it may show tips, it passes the missing number to help, which picks by item at most
 * one panel to open, and then says what is lacking. pay goes through CheckItem for each part of a
 * price. The material offers share two settings and one start time, which renewMaterialOffer
 * resets.
 */
#include <algorithm>
#include <array>
#include <cstdint>
#include <limits>

#include "game/configdb/itemTables.h"
#include "game/core/Util.h"
#include "game/core/language/LocalLanguage.h"
#include "game/core/names/drawTickets.h"
#include "game/core/names/items.h"
#include "game/core/names/materials.h"
#include "game/core/names/materials/jewels.h"
#include "game/core/names/materials/pets.h"
#include "game/core/names/offers.h"
#include "game/core/names/panels/gifts.h"
#include "game/core/names/panels/payments.h"
#include "game/core/names/panels/pets.h"
#include "game/core/names/panels/shop.h"
#include "game/core/names/panels/stages.h"
#include "game/core/names/patterns.h"
#include "game/core/names/settings/offers.h"
#include "game/core/names/settings/pets.h"
#include "game/core/names/sources.h"
#include "game/core/names/tips/draws.h"
#include "game/core/names/tips/payments.h"
#include "game/core/panels/PanelMng.h"
#include "game/core/panels/orders.h"
#include "game/player/ItemMng.h"
#include "game/player/SettingMng.h"
#include "game/player/TimeMng.h"
#include "game/player/firstHour.h"
#include "game/player/rewards.h"

// What the game offers a player who lacks an item.
namespace {
constexpr int ticketPrice = 300;                        // diamonds for a ticket of the limited draw
constexpr int triggerOfferKind = 2;                     // for gems; the next one has sweets
constexpr int triggerOfferPause = TimeMng::daySeconds;  // seconds until its two gifts can be bought again

void offerTickets(int missing, OwnedCall<> done) {
    // The price has to fit an int: at 300 each that ends at 7158278 tickets, and beyond it nothing
    // is offered.
    if (missing > std::numeric_limits<int>::max() / ticketPrice) return;
    const int price = ticketPrice * missing;
    const auto buy = [missing, price, done = std::move(done)] {
        // Checked when the player agrees, not when the question opens. If diamonds are short,
        // CheckItem turns to help again, now for diamonds, and done doesn't run.
        if (!ItemMng::CheckItem(items::diamonds, price, true)) return;
        ItemMng::AddItem(items::limitedDrawTicket, missing, sources::spent, true);
        ItemMng::AddItem(items::diamonds, -price, sources::spent, true);
        done();
    };
    open(panels::spending, LocalLanguage::GetTipsFormat(tips::buyTickets, missing, price),
         rewards::text(items::diamonds, price), {noOwner, buy});
}

std::int64_t secondsSince(int start) { return std::int64_t{TimeMng::Now()} - SettingMng::Get(start); }

void offerMaterial(int lacking) {
    if (SettingMng::Get(settings::rerollOffer) != 0 && SettingMng::Get(settings::shortageOffer) != 0) {
        return open(panels::dailyGiftsPage, 1);
    }
    // Once a day has passed, renewMaterialOffer frees the gifts and restarts the clock itself.
    // Before that, an offer that has run out starts again, but the settings of its gifts stay as
    // they are.
    const int start = settings::triggerOfferStart(triggerOfferKind);
    if (!ItemMng::renewMaterialOffer() && secondsSince(start) >= offers::runningSeconds)
        SettingMng::Set(start, TimeMng::Now());
    // The comparison adds 0 or 1: gemReroll opens kind 2, dragonSweet kind 3. Both go by the clock
    // of kind 2.
    open(panels::startedOffer, triggerOfferKind + (lacking == items::dragonSweet));
}

// The offer with which that pet comes, as long as it can be bought.
bool isPetOffered(int pet) {
    return SettingMng::Get(settings::petStar(pet)) == 0 &&
           std::ranges::any_of(ExcelDB::Instance().IapTable(), [pet](const IapTable& offer) {
               return offer.PetId == pet && SettingMng::GetIapCount(offer.Id) == 0;
           });
}

bool isSuperGiftOffered() {
    return std::ranges::any_of(
        std::array{0, 1, 2}, [](int pack) { return SettingMng::GetIapCount(offers::superGift(pack)) == 0; });
}

// Order matters: stamina and draw tickets come before mayAskForMoney, so they are offered whatever
// it answers. Diamonds and gold come before the comparison with what is owned, so they are offered
// however little is lacking. Only the ticket offer uses done.
void help(int id, int missing, OwnedCall<> done) {
    if (id == items::stamina) return open(panels::stamina.at(orders::popUp));
    if (id == items::limitedDrawTicket) return offerTickets(missing, std::move(done));
    if (!mayAskForMoney()) return;
    if (id == items::diamonds) return open(panels::lackDiamonds, missing);
    if (id == items::gold) return open(panels::lackGold, missing);
    // Owning 60 of 100 leaves 40 missing and no offer; owning 30 leaves 70 and goes on.
    if (missing <= ItemMng::ItemCount(id)) return;  // nobody is sold a heap for the last few
    if (id == items::dragonSweet || id == items::gemReroll) return offerMaterial(id);
    const bool isPattern = id >= items::weaponPattern && id <= items::bootPattern;
    if ((isPattern || id == items::techStone) && isSuperGiftOffered()) return open(panels::superGift);
    // Counts on tokens numbered in a row: petToken(3) gives pet 3. Ids above the tokens are
    // positive too; isPetOffered turns them down unless an offer has that PetId.
    const int pet = id - items::petToken(0);
    if (pet > 0 && isPetOffered(pet)) open(panels::petOffer, pet);
}

std::string lackText(int id, int missing) {
    const ItemTable* const item = ExcelDB::Instance().ItemTable(id);
    const std::string name = item ? std::string(item->Name) : "#" + std::to_string(id);
    const int text = id == items::petToken(5)                              ? tips::lackLastTag
                     : id >= items::petToken(1) && id < items::petToken(5) ? tips::lackTag
                                                                           : tips::lack;
    return LocalLanguage::GetTipsFormat(text, name, Util::FormatPower(missing));
}
}  // namespace

// Asking changes the state: after a true answer the clock starts anew, so a second call right away
// answers false.
bool ItemMng::renewMaterialOffer() {
    const int start = settings::triggerOfferStart(triggerOfferKind);
    if (secondsSince(start) < triggerOfferPause) return false;
    SettingMng::Set(settings::rerollOffer, 0);
    SettingMng::Set(settings::shortageOffer, 0);
    SettingMng::Set(start, TimeMng::Now());
    return true;
}

bool ItemMng::canPay(std::string_view price) {
    const std::vector<rewards::Entry> parts = rewards::read(price);
    // all_of is true for an empty list, so emptiness needs its own test.
    return !parts.empty() && std::ranges::all_of(parts, [](const rewards::Entry& part) {
        return ItemCount(part.number(0)) >= part.number(1);
    });
}

bool ItemMng::pay(std::string_view price, int src) {
    const std::vector<rewards::Entry> parts = rewards::read(price);
    // Nothing is taken in this pass, so a gap in the second part leaves the first unpaid. It stops
    // at the first gap: one shortage is offered at a time.
    for (const rewards::Entry& part : parts) {
        if (!CheckItem(part.number(0), part.number(1), true)) return false;
    }
    for (const rewards::Entry& part : parts) AddItem(part.number(0), -part.number(1), src, true);
    return !parts.empty();
}

bool ItemMng::CheckItem(int id, int needCount, bool showTips, OwnedCall<> cb) {
    const int owned = ItemCount(id);
    // Here cb is dropped, not run: the caller goes on by itself.
    if (owned >= needCount) return true;
    if (showTips) {
        const int missing = needCount - owned;
        help(id, missing, std::move(cb));
        Util::ShowTip(lackText(id, missing));
        if (const std::string place = whereFrom(id); !place.empty()) Util::ShowTip(place);
    }
    return false;
}
