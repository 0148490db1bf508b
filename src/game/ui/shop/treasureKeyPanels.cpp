/*
 * Lists the sources of treasure keys and sells a chosen number of them for diamonds. Each row is a
 * MizangKeyItemCtrl whose index decides which source it shows, with limits and prices taken from
 * treasureKeys. The row for diamonds sells nothing itself: it opens the panel in which
 * BuyMizangKeyCtrl turns a chosen number into a price and a purchase. Both redraw when the save
 * changes.
 */
#include <algorithm>
#include <array>

#include "engine/ui/Text.h"
#include "game/configdb/ExcelDB.h"
#include "game/configdb/itemTables.h"
#include "game/core/Util.h"
#include "game/core/language/LocalLanguage.h"
#include "game/core/names/adverts.h"
#include "game/core/names/items.h"
#include "game/core/names/offers.h"
#include "game/core/names/offers/cards.h"
#include "game/core/names/panels/draws.h"
#include "game/core/names/panels/gifts.h"
#include "game/core/names/tickets.h"
#include "game/core/names/tips/counts.h"
#include "game/core/names/tips/draws.h"
#include "game/core/names/tips/offers.h"
#include "game/player/firstHour.h"
#include "game/player/redrawWithSave.h"
#include "game/rules/GameMng.h"
#include "game/rules/events/treasureKeys.h"
#include "game/rules/parts/AwardItemView.h"
#include "game/ui/parts/HowMany.h"
#include "game/ui/parts/PriceButton.h"

// One of the places where keys for Lost Property come from.
class MizangKeyItemCtrl : public Component {
public:
    FIELDS(index, keys, title, words, price)

private:
    void onStarted() override;
    void RefreshUi();
    void showAdvert();
    void showCrown(int crown);
    void showDiamonds();
    void showOffer(int offer);
    void show(int count, std::string name, std::string explained);

    int index = 0;  // the advert, three crowns, diamonds, and what is sold for money
    AwardItemView* keys = nullptr;
    Text* title = nullptr;
    Text* words = nullptr;
    PriceButton* price = nullptr;
};
COMPONENT(MizangKeyItemCtrl);

namespace {
constexpr int lastCrown = 3, forDiamonds = 4;
// Rows from index 5 on take their offer from here by position: 5 gives the key ring, 7 gives 62
// and 10 gives 63. A new order would change what the rows sell, and at() throws for an index of
// 11.
constexpr std::array keyOffers{offers::treasureKeyRing, offers::treasureKeyBelt, 62, 133, 134, 63};
}  // namespace

void MizangKeyItemCtrl::onStarted() {
    // The advert and the diamonds cost no money, so those two rows stay even when the player may
    // not be asked for any.
    const bool takesMoney = index != 0 && index != forDiamonds;
    // Decided once at the start. A hidden row leaves before it is registered for redrawing.
    if (takesMoney && !mayAskForMoney()) return object().setActive(false);
    redrawWithSave(*this, &MizangKeyItemCtrl::RefreshUi);
}

void MizangKeyItemCtrl::RefreshUi() {
    // Index 0 must be caught first, since the test for crowns below would let it through, too.
    if (index == 0) return showAdvert();
    if (index <= lastCrown) return showCrown(index);
    if (index == forDiamonds) return showDiamonds();
    showOffer(keyOffers.at(index - forDiamonds - 1));
}

void MizangKeyItemCtrl::show(int count, std::string name, std::string explained) {
    keys->InitAwardItem(items::treasureKey, count);
    title->setText(name);
    words->setText(explained);
}

void MizangKeyItemCtrl::showAdvert() {
    show(1, LocalLanguage::GetTips(tips::keyUnderMat), LocalLanguage::GetTips(tips::oncePerDay));
    price->offer(Price::advert(), [] {
        GameMng::WatchAds({noOwner, &treasureKeys::takeAdvertKey}, adverts::treasureKey, false, true);
    });
    price->limit(treasureKeys::hasAdvertKey() ? 1 : 0);
}

// Whoever has no such card yet is shown what it does.
void MizangKeyItemCtrl::showCrown(int crown) {
    const std::string name = GameMng::GetIapName(offers::crown(crown));
    show(treasureKeys::ofCrown(crown), name, LocalLanguage::GetTipsFormat(tips::keysFrom, name));
    // The owner of a card takes the keys directly. Anyone else sees its price, but a tap opens the
    // panel of the crown and does not start the payment.
    if (treasureKeys::isCrownOwned(crown))
        price->offer(Price::free(), [crown] { treasureKeys::takeOfCrown(crown); });
    else
        price->offer(Price::money(offers::crown(crown)),
                     [crown] { open(panels::crownOffer, offers::crown(crown)); });
    price->limit(treasureKeys::isCrownTaken(crown) ? 0 : 1);
}

void MizangKeyItemCtrl::showDiamonds() {
    // The text names the keys already bought, so what is left is taken off the daily number: 30 a
    // day with 12 left reads as 18.
    const int left = treasureKeys::leftToday();
    show(1, LocalLanguage::GetTips(tips::keyCutAnew),
         LocalLanguage::GetTipsFormat(tips::keysBought, treasureKeys::soldADay,
                                      treasureKeys::soldADay - left));
    // The button shows the price of a single key; how many to buy is settled in the panel it
    // opens.
    price->offer(Price::things(items::diamonds, treasureKeys::diamondsEach),
                 [] { open(panels::treasureKeys); });
    price->limit(left);
}

void MizangKeyItemCtrl::showOffer(int offer) {
    const IapTable* const row = ExcelDB::Instance().IapTable(offer);
    // An offer missing from the table leaves the row as it is, without text or price from here.
    if (!row) return;
    const int left = treasureKeys::offersLeft(offer);
    // Without a limit the explanation stays empty, at zero it says sold out, and otherwise it
    // names how many times are left.
    show(1, GameMng::GetIapName(offer),
         left == treasureKeys::unlimited ? ""
         : left == 0                     ? LocalLanguage::GetTips(tips::keysSoldOut)
                                         : LocalLanguage::GetTipsFormat(tips::timesLeft, left));
    // Replaces the single key that show has just put there with the offer's real contents, so it
    // must come after it.
    keys->InitWithString(row->Item);
    price->offer(Price::money(offer));
    price->limit(left);
}

// How many keys somebody wants for his diamonds.
class BuyMizangKeyCtrl : public Component {
public:
    FIELDS(howMany, btnConfirm)

private:
    void onStarted() override;
    void Refresh();
    void OnConfirm();

    HowMany* howMany = nullptr;
    PriceButton* btnConfirm = nullptr;
};
COMPONENT(BuyMizangKeyCtrl);

void BuyMizangKeyCtrl::onStarted() {
    // A new number changes the price at once, without waiting for the next save.
    howMany->onChange([this] { Refresh(); });
    redrawWithSave(*this, &BuyMizangKeyCtrl::Refresh);
}

void BuyMizangKeyCtrl::Refresh() {
    // The limit is set before the count is read, so that the price belongs to a number chosen
    // within it.
    howMany->limit(treasureKeys::affordable());
    btnConfirm->offer(Price::things(items::diamonds, howMany->count() * treasureKeys::diamondsEach),
                      [this] { OnConfirm(); });
    // Follows what may still be bought today, not what the player can afford; that is the limit on
    // howMany.
    btnConfirm->limit(treasureKeys::leftToday());
}

void BuyMizangKeyCtrl::OnConfirm() {
    // Read before GoBack, because howMany belongs to the panel that is about to close.
    const int wanted = howMany->count();
    GameMng::GoBack(panels::treasureKeys);
    treasureKeys::buy(wanted);
}
