/*
 * Registers tour stops 65, 66 and 800 to 821, which bring up the piggy bank, the shortage panels,
 * single offers and the shelves of the store. A stop usually clears the panels, writes balances
 * and settings, and then opens a panel or asks for more than the player owns. Stops without
 * ClearPanels continue on the screen of the one before, so the order of the numbers matters.
 */
#include "engine/object/World.h"
#include "engine/ui/Button.h"
#include "engine/ui/ScrollView.h"
#include "game/core/names/items.h"
#include "game/core/names/offers/cards.h"
#include "game/core/names/offers/purses.h"
#include "game/core/names/panels/gifts.h"
#include "game/core/names/panels/shop.h"
#include "game/core/names/panels/stages.h"
#include "game/core/names/panels/tasks.h"
#include "game/core/names/patterns.h"
#include "game/core/names/settings/cards.h"
#include "game/core/names/settings/challenges.h"
#include "game/core/names/settings/clock.h"
#include "game/core/names/settings/offers.h"
#include "game/core/names/settings/progress.h"
#include "game/core/names/settings/shop.h"
#include "game/core/names/settings/tasks.h"
#include "game/core/names/stats.h"
#include "game/core/tour/Tour.h"
#include "game/core/tour/gallery.h"
#include "game/player/ItemMng.h"
#include "game/player/SettingMng.h"
#include "game/player/StatMng.h"
#include "game/player/TimeMng.h"
#include "game/rules/GameMng.h"
#include "game/rules/offers/storeGoods.h"

namespace {
// A missing object is passed over in silence, but one that is found must carry a Button.
void tapOn(const char* name) {
    if (Object* const found = sceneRoot().descendant(name)) found->find<Button>()->click();
}
}  // namespace

TOUR_STOP("piggy-bank-fills", 65, 0.6f) {
    GameMng::ClearPanels();
    SettingMng::Set(settings::piggyBank, 1350);
    open(panels::piggyBankFills, 450, {});
}
TOUR_STOP("piggy-bank", 66) {
    GameMng::ClearPanels();
    open(panels::piggyBank);
}

// ---- something runs short ----

TOUR_STOP("shop-few-diamonds", 800) {
    GameMng::ClearPanels();
    // Asking for 700 more than the balance makes exactly 700 missing, whatever the player owns:
    // with 100 diamonds the check is for 800.
    ItemMng::CheckItem(items::diamonds, ItemMng::ItemCount(items::diamonds) + 700, true);
}
TOUR_STOP("shop-few-diamonds-larger", 801) { tapOn("btnRight"); }
TOUR_STOP("shop-no-diamonds", 802) {
    GameMng::ClearPanels();
    SettingMng::Set(settings::purseDoubled(offers::largestPurse), 1);
    ItemMng::CheckItem(items::diamonds, 100'000'000, true);
}
TOUR_STOP("shop-few-gold", 803, 2.5f) {
    GameMng::ClearPanels();
    // The gold shortage panel compares the diamond balance with a price while it is being set up,
    // so the 60 diamonds must be there before the check.
    ItemMng::SetItem(items::diamonds, 60, false);
    // One gold more than is owned gives the smallest possible shortage.
    ItemMng::CheckItem(items::gold, ItemMng::ItemCount(items::gold) + 1, true);
}
TOUR_STOP("shop-stamina", 804) {
    GameMng::ClearPanels();
    ItemMng::SetItem(items::stamina, 3, false);
    SettingMng::Set(settings::staminaSince, TimeMng::Now() - 400);
    ItemMng::CheckItem(items::stamina, 5, true);
}
TOUR_STOP("shop-stamina-sold-out", 805) {
    // The stamina panel of the stop before stays open while both counts and the balance change
    // beneath it.
    StatMng::Record(stats::staminaForAdverts, 5);
    StatMng::Record(stats::staminaForDiamonds, 12);
    ItemMng::SetItem(items::stamina, 90, false);
}
TOUR_STOP("shop-item", 806) {
    GameMng::ClearPanels();
    GameMng::ShowItemBuy(items::weaponPattern, 15, "2|24000", {});
}
TOUR_STOP("shop-sweep", 807) {
    GameMng::ClearPanels();
    open(panels::sweep, 12);
}
// Changes only the saved count, with the sweep panel still open from the stop before.
TOUR_STOP("shop-sweep-advert", 808) { SettingMng::Set(settings::stageSweeps, 4); }

// ---- cards and presents ----

TOUR_STOP("shop-no-adverts", 809) {
    GameMng::ClearPanels();
    open(panels::noAdverts, true);
}
TOUR_STOP("shop-crown", 810) {
    GameMng::ClearPanels();
    open(panels::crownOffer, offers::crown(3));
}
TOUR_STOP("shop-online-gift", 811) {
    GameMng::ClearPanels();
    SettingMng::Set(settings::onlineGift, 3);
    SettingMng::Set(settings::onlineGiftSince, TimeMng::Now());
    open(panels::onlineGift);
}

// ---- the shelves of the store ----

namespace {
// Works only while the store is on screen, as neither the list nor the named part is checked for
// null. The part is sought inside "roll", so the same name elsewhere in the scene does not matter.
void showShelf(const char* name) {
    ScrollView& roll = *sceneRoot().descendant("roll")->find<ScrollView>();
    roll.showPart(*roll.object().descendant(name)->find<UiRect>());
}
}  // namespace

TOUR_STOP("shop-luggage", 812, 1.5f) {
    GameMng::ClearPanels();
    // The stage and the bought pack are written first, so the store finds them when the tap opens
    // it.
    SettingMng::Set(settings::highestStage, 22);
    SettingMng::Set(settings::stagePackBought(5), 1);
    tapOn("btnStore");
}
TOUR_STOP("shop-luggage-next", 813) { tapOn("btnRight"); }
TOUR_STOP("shop-shelf", 814) { showShelf("variety"); }
TOUR_STOP("shop-shelf-later", 815) {
    // The free portion goes before the one for an advert, the same order in which the store's cell
    // offers them.
    storeGoods::diamondsOfDay().takeFree();
    storeGoods::diamondsOfDay().takeForAdvert();
    // Slots 2 and 5 are goods for sale. Slot 0 would be wrong here, because it holds the day's
    // diamonds and does not use the sold marks.
    for (const int slot : {2, 5}) storeGoods::markSold(slot);
}
TOUR_STOP("shop-crowns", 816) { showShelf("crowns"); }
TOUR_STOP("shop-cards-owned", 817) {
    SettingMng::AddIapCount(offers::monthCard);
    // The card's end lies twelve days ahead of now, so it counts as running as well as bought.
    SettingMng::Set(settings::monthCardEnd, TimeMng::Now() + 12 * TimeMng::daySeconds);
    for (int crown = 1; crown <= 3; ++crown) SettingMng::AddIapCount(offers::crown(crown));
}
TOUR_STOP("shop-diamonds", 818) { showShelf("diamonds"); }
TOUR_STOP("shop-gold", 819) { showShelf("gold"); }
TOUR_STOP("shop-gold-later", 820) {
    SettingMng::Set(settings::goldBoughtToday, 4);
    SettingMng::Set(settings::purseDoubled(1), 1);
}
TOUR_STOP("shop-newcomer-packs", 821) {
    SettingMng::Set(settings::newGift(1), 1);
    openGallery("NewcomerPacks");
}
